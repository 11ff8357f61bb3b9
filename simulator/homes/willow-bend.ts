/*
 * Describes one simulated home as plain data. It starts as a copy of mapleStreet and then replaces
 * the name, street, rooms, source tabs and panels, so what isn't named here follows any change
 * made there. The small helpers fill in what the breakers have in common, and each entry states
 * where it differs.
 */
import { habits } from '../home/habits';
import type { CircuitDefinition, CircuitLabel, HomeDefinition } from './define';
import { circuit } from './defineCircuit';
import { mapleStreet } from './maple-street';

/**
 * The entry's own values are spread last and win over these defaults. The washer, for example,
 * turns 30 amps into 20 and heating_cooling into appliances, but keeps two poles and LOW priority.
 */
const large = (name: string, watts: number, more: Partial<CircuitDefinition> = {}) =>
  circuit(name, watts, {
    amps: 30,
    twoPole: true,
    category: 'heating_cooling',
    priority: 'LOW',
    ...more,
  });

/**
 * Names a further circuit on a shared breaker. It carries no watts, as only the breaker's own
 * entry has a load.
 */
const label = (name: string, amps = 20): CircuitLabel => ({
  name,
  amps,
  category: 'lighting_outlets',
});

/**
 * Spread after the defaults of large, so its priority replaces LOW. The const assertion keeps the
 * priority a literal instead of widening it to string.
 */
const neverBackup = { priority: 'NON_ESSENTIAL', isNeverBackup: true } as const;

/**
 * Breakers of every shape. Solar and battery share one, and heating and cooling are in the order that load
 * management requires. Most draw steadily, so that an event can pause them at any hour.
 */
export const willowBend: HomeDefinition = {
  ...mapleStreet,
  name: 'Willow Bend',
  street: '31 Willow Bend',
  rooms: {},
  sourceTabs: { solar: 26, battery: 26 },
  panels: [
    {
      name: 'House panel',
      serialNumber: 'nt-2307-w1lbd',
      mainBreaker: 100,
      setPoint: 60,
      circuits: [
        large('Water heater', 600),
        large('Heat strip', 900, { amps: 40, ...neverBackup }),
        large('Air handler', 350, { amps: 15 }),
        large('Heat pump', 1100, { amps: 40 }),
        large('EV charger', 0, {
          amps: 50,
          category: 'car',
          priority: 'NON_ESSENTIAL',
          charger: true,
        }),
        large('Oven', 240, {
          amps: 40,
          category: 'appliances',
          priority: 'NON_ESSENTIAL',
          shared: { shape: 'quad', inside: label('Cooktop', 30) },
        }),
        large('Washer', 180, {
          amps: 20,
          category: 'appliances',
          shared: {
            shape: 'tandemQuad',
            inside: label('Dryer', 30),
            bottom: label('Basement lights', 15),
          },
        }),
        large('Sauna', 0, {
          habit: habits.runs(4500, 19, 20),
          category: 'leisure',
          ...neverBackup,
        }),
        circuit('Kitchen', 320, { shared: { shape: 'tandem', bottom: label('Pantry', 15) } }),
        circuit('Refrigerator', 0, {
          habit: habits.fridge(190),
          category: 'appliances',
          alwaysOn: true,
        }),
        circuit('Internet and alarm', 32, { amps: 15, alwaysOn: true }),
        circuit('Smoke detectors', 4, { amps: 15, category: 'unknown', alwaysOn: true }),
        circuit('Sump pump', 45, { category: 'appliances', alwaysOn: true }),
        circuit('Living room', 110, { amps: 15 }),
        circuit('Bedrooms', 70, { amps: 15, priority: 'LOW' }),
        circuit('Garage', 25, { priority: 'NON_ESSENTIAL' }),
      ],
    },
  ],
};
