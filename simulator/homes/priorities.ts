/*
 * Sample homes for ordering circuits by backup priority, and an account for entering the grid's
 * state by hand. The local `circuit` wraps the shared helper so that each call has to name a
 * priority. One home mixes circuits whose priority is fixed with ordinary ones, and the other
 * tests a long list. The last account raises its battery fault once its home is built.
 */
import { habits } from '../home/habits';
import type { Priority } from '../home/model';
import type { CircuitDefinition, HomeDefinition } from './define';
import { type AccountDefinition, person } from './defineAccount';
import { circuit as steadyCircuit } from './defineCircuit';
import { raiseFault } from './faults';
import { mapleStreet } from './maple-street';

/**
 * `more` is spread last, so it can replace the habit: the lights of `oakManor` do, while their
 * outlets keep the default.
 */
const circuit = (
  name: string,
  watts: number,
  priority: Priority,
  more: Partial<CircuitDefinition> = {},
): CircuitDefinition =>
  steadyCircuit(name, watts, { habit: habits.outlets(watts), priority, ...more });

/**
 * `as const` keeps 'car' a literal type; as a plain string it would not fit `Category`.
 */
const charger = { amps: 40, twoPole: true, category: 'car', charger: true } as const;
/**
 * Seven rooms, which with Internet and Well pump make the nine circuits of high priority.
 */
const rooms = ['Kitchen', 'Living room', 'Study', 'Hall', 'Bedroom', 'Nursery', 'Bathroom'];

/** Nine must-haves, two chargers, and three circuits of fixed priority, each for its own reason. */
const birchRoad: HomeDefinition = {
  ...mapleStreet,
  name: 'Birch Road',
  street: '8 Birch Road',
  rooms: {},
  panels: [
    {
      name: 'Main panel',
      serialNumber: 'nt-2219-b1rch',
      mainBreaker: 200,
      circuits: [
        circuit('Garage charger', 0, 'LOW', charger),
        circuit('Driveway charger', 0, 'NON_ESSENTIAL', charger),
        ...rooms.map((room) => circuit(room, 60, 'HIGH')),
        circuit('Internet', 30, 'HIGH', { alwaysOn: true }),
        circuit('Well pump', 120, 'HIGH', { location: 'UPSTREAM' }),
        circuit('Television', 140, 'LOW'),
        circuit('Laundry', 300, 'LOW'),
        circuit('Sauna', 900, 'NON_ESSENTIAL', { amps: 60, twoPole: true, isNeverBackup: true }),
        circuit('Pool pump', 400, 'NON_ESSENTIAL'),
      ],
    },
  ],
};

/**
 * Together with the studio these are eight rooms with two circuits each, so 16 are added to a
 * panel.
 */
const moreRooms = ['Attic', 'Basement', 'Guest room', 'Library', 'Pantry', 'Patio', 'Playroom'];

/** Forty circuits in one panel, and a charger that can't run on the battery. */
const oakManor: HomeDefinition = {
  ...mapleStreet,
  name: 'Oak Manor',
  street: '1 Oak Drive',
  rooms: {},
  panels: mapleStreet.panels.map((panel) => ({
    ...panel,
    tabs: 48,
    circuits: [
      ...panel.circuits.map((one) => (one.charger ? { ...one, isNeverBackup: true } : one)),
      ...[...moreRooms, 'Studio'].flatMap((room) => [
        circuit(`${room} lights`, 20, 'LOW', { habit: habits.lights(20) }),
        circuit(`${room} outlets`, 35, 'NON_ESSENTIAL'),
      ]),
    ],
  })),
};

export const accounts: AccountDefinition[] = [
  { ...person, email: 'priorities@example.com', homes: [birchRoad] },
  { ...person, email: 'forty-circuits@example.com', homes: [oakManor] },
  {
    ...person,
    email: 'manual-grid@example.com',
    homes: [mapleStreet],
    flags: { ENABLE_MANUAL_GRID_STATE_UPDATES: true, ENABLE_LINK_PATH_USAGE: true },
    prepare({ panels: [panel] }) {
      const linkPath = '?destinationKey=BACKUP_COMMUNICATION_LOST&buildingId=CURRENT';
      // Messages are found by the beginning of a code, so this one gets the text of
      // PT_BATTERY_CONNECTION_LOST and also counts for `isBatteryLost`. The given link replaces
      // the usual null. `clearFault` needs the full code, with its ending.
      if (panel) raiseFault(panel, { code: 'PT_BATTERY_CONNECTION_LOST_V2', linkPath });
    },
  },
];
