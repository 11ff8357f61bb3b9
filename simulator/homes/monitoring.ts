/*
 * A sample home for the appliance monitoring programme, and the account that owns it. Two small
 * helpers build its circuits: `eligible` marks an appliance as able to take part, and `circuit`
 * puts one or more appliances on a breaker. The microwave is written out by hand, as it must lack
 * that mark.
 */
import { habits } from '../home/habits';
import { cedarLane } from './cedar-lane';
import type { ApplianceDefinition, CircuitDefinition, HomeDefinition } from './define';
import { type AccountDefinition, person } from './defineAccount';

/**
 * Unlike the shared helper of this name, it takes a habit instead of watts, and every further
 * argument is an appliance. Several appliances on one circuit, such as washer and dryer, thus
 * share a single load.
 */
const circuit = (
  name: string,
  habit: CircuitDefinition['habit'],
  ...appliances: ApplianceDefinition[]
): CircuitDefinition => ({
  name,
  habit,
  appliances,
  amps: 20,
  category: 'appliances',
});

/**
 * The state is what lets an appliance take part: `ApplianceDefinition` treats one without
 * `monitoring` as unable to.
 */
const eligible = (name: string, icon: string, type: string): ApplianceDefinition => ({
  name,
  icon,
  type,
  monitoring: 'ELIGIBLE_NOT_STARTED',
});

/** Every type that can be monitored, one of them twice, and a microwave that can't. */
const birchRow: HomeDefinition = {
  ...cedarLane,
  name: 'Birch Row',
  street: '12 Birch Row',
  panels: [
    {
      name: 'Main panel',
      serialNumber: 'nt-2304-m0ntr',
      mainBreaker: 200,
      circuits: [
        circuit('Kitchen', habits.steady(180), eligible('Fridge', 'fridge', 'FRIDGE'), {
          name: 'Microwave',
          icon: 'microwave',
          type: 'MICROWAVE',
        }),
        circuit(
          'Garage',
          habits.fridge(220),
          eligible('Garage Fridge', 'fridge', 'FRIDGE'),
          eligible('Freezer', 'fridge', 'FREEZER'),
        ),
        circuit(
          'Dishes',
          habits.runs(1200, 20, 21.5),
          eligible('Dishwasher', 'dishwasher', 'DISHWASHER'),
        ),
        circuit(
          'Laundry',
          habits.runs(1900, 18, 19.5),
          eligible('Washer', 'clothes', 'WASHER'),
          eligible('Dryer', 'clothes', 'DRYER'),
        ),
        circuit(
          'Hot water',
          habits.runs(1800, 6, 8),
          eligible('Water Heater', 'shower', 'WATER_HEATER'),
        ),
      ],
    },
  ],
};

export const accounts: AccountDefinition[] = [
  {
    ...person,
    email: 'monitoring@example.com',
    homes: [birchRow],
    flags: { ENABLE_APPLIANCE_MONITORING_BETA_PROGRAM: true },
  },
];
