/*
 * Sample homes with load management, and accounts that show it with past events, before its first
 * setup, and across several panels. `appliance` and `circuit` build the panel `house`, which both
 * homes share, so a change to it reaches all three accounts. Past events can't be part of a
 * definition; `addPastEvents` adds them to the built home, and only for the first account.
 */
import { habits } from '../home/habits';
import { addPastEvent } from '../traits/loadManagement';
import type { Home } from './build';
import type { CircuitDefinition, HomeDefinition, PanelDefinition } from './define';
import { type AccountDefinition, person } from './defineAccount';
import { circuit } from './defineCircuit';
import { mapleStreet } from './maple-street';

/** A two-pole circuit for one appliance, both with the same name. */
const appliance = (
  name: string,
  watts: number,
  [icon, type]: [icon: string, type: string],
  category: CircuitDefinition['category'] = 'heating_cooling',
) =>
  circuit(name, watts, { amps: 30, twoPole: true, category, appliances: [{ name, icon, type }] });

/** Heating and cooling are in the order that load management requires, and always draw power. */
const house: PanelDefinition = {
  name: 'House',
  serialNumber: 'nt-2251-a1der',
  mainBreaker: 100,
  circuits: [
    circuit('EV charger', 0, { amps: 50, twoPole: true, category: 'car', charger: true }),
    appliance('Water heater', 600, ['water', 'WATER_HEATER']),
    appliance('Heat Strip', 900, ['heating', 'HEAT_STRIP']),
    appliance('Air Handler', 350, ['fanDevice', 'AIR_HANDLER']),
    appliance('Heat Pump (HP)', 1100, ['cooling', 'HEAT_PUMP_HP']),
    appliance('Pool pump', 450, ['waterPumpDevice', 'PUMP'], 'leisure'),
    appliance('Studio mini-split', 520, ['airConditionerDevice', 'MINI_SPLIT_AC_HP']),
    { ...appliance('Oven', 0, ['oven', 'OVEN'], 'appliances'), habit: habits.cooking(2400) },
    circuit('Kitchen', 0, { habit: habits.outlets(320) }),
    circuit('Living room', 0, { habit: habits.lights(110), amps: 15 }),
    circuit('Bedrooms', 0, { habit: habits.lights(70), amps: 15 }),
    circuit('Internet and alarm', 32, { amps: 15, alwaysOn: true }),
    circuit('Well house', 180, { location: 'UPSTREAM' }),
  ],
};

/** Much heating and cooling behind a small service, and a mini-split that isn't connected yet. */
export const alderCourt: HomeDefinition = {
  ...mapleStreet,
  name: 'Alder Court',
  street: '5 Alder Court',
  rooms: {},
  panels: [house],
};

/** The same house with two more panels, of which one manages no loads. */
const alderFarm: HomeDefinition = {
  ...alderCourt,
  name: 'Alder Farm',
  street: '7 Alder Court',
  panels: [
    house,
    {
      name: 'Barn',
      serialNumber: 'nt-2251-b2arn',
      mainBreaker: 60,
      circuits: [
        appliance('Trough heater', 400, ['heating', 'OTHER']),
        circuit('Workbench', 140),
        circuit('Barn lights', 60, { amps: 15 }),
      ],
    },
    {
      name: 'Cottage',
      serialNumber: 'nt-2251-c3tge',
      mainBreaker: 60,
      withoutLoadManagement: true,
      circuits: [circuit('Cottage kitchen', 120), circuit('Cottage lights', 45, { amps: 15 })],
    },
  ],
};

/**
 * One object for all three accounts, so that they differ in homes and events but not in what the
 * app enables.
 */
export const kindraFlags = {
  ENABLE_KINDRA_EVENTS: true,
  ENABLE_VELMAR_UI: true,
  ENABLE_ABLY_SUBSCRIBE: true,
};

const MINUTE = 60_000;

/** Two events of the last 24 hours: a short one, and three hours ago a longer one. */
function addPastEvents({ panels: [panel], model }: Home): void {
  // Only the first panel gets events, and a home without panels is left as it is.
  if (!panel) return;
  // Times count back from the model's clock, not the system's. `past(3, 12, ...)` starts 180
  // minutes ago and ends 12 minutes later, so 168 minutes ago.
  const past = (hoursAgo: number, minutes: number, names: string[]) => {
    const start = model.now - hoursAgo * 60 * MINUTE;
    // Circuits are found by their exact names. A name that the panel doesn't have is dropped
    // without an error, so renaming a circuit in `house` means changing it below too.
    const circuits = panel.circuits.filter(({ name }) => names.includes(name));
    addPastEvent(panel, { start, end: start + minutes * MINUTE, circuits });
  };
  // The older event is added first. It lasts from 20 hours ago to 19 hours and 56 minutes ago.
  past(20, 4, ['Pool pump']);
  past(3, 12, ['EV charger', 'Water heater']);
}

/**
 * The second account spreads `alderFarm` to mark load management as new, which leaves the same
 * home in the third account already set up.
 */
export const accounts: AccountDefinition[] = [
  {
    ...person,
    email: 'kindra@example.com',
    homes: [alderCourt],
    flags: kindraFlags,
    prepare: addPastEvents,
  },
  {
    ...person,
    email: 'kindra-welcome@example.com',
    homes: [{ ...alderFarm, loadManagementIsNew: true }],
    flags: kindraFlags,
  },
  { ...person, email: 'kindra-panels@example.com', homes: [alderFarm], flags: kindraFlags },
];
