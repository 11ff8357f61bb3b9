/*
 * Defines two homes on top of harborView, one with varied kinds of circuits and one with very
 * many, and an account for each. Their own panels and rooms replace those of harborView, while
 * fields they don't mention are inherited. The large home is generated by crossing wings, rooms
 * and uses, which gives 200 circuits.
 */
import { habits } from '../home/habits';
import type { HomeDefinition } from './define';
import { type AccountDefinition, person } from './defineAccount';
import { circuit } from './defineCircuit';
import { harborView } from './harbor-view';

/** Solar and battery on breakers, circuits upstream and downstream of the panel, no Areas yet. */
const orchardRoad: HomeDefinition = {
  ...harborView,
  name: 'Orchard Road',
  street: '31 Orchard Road',
  rooms: {},
  sourceTabs: { solar: 9, battery: 12 },
  panels: [
    {
      name: 'House',
      serialNumber: 'nt-2230-h2rcd',
      mainBreaker: 200,
      circuits: [
        circuit('Heat pump', 1400, { amps: 40, twoPole: true, category: 'heating_cooling' }),
        circuit('Kitchen', 310),
        circuit('Living room and hallway lights', 95, { amps: 15 }),
        circuit('Laundry', 0),
        circuit('Television', 6, { amps: 15, standbyBelow: 10 }),
        circuit('Well house', 520, { location: 'UPSTREAM' }),
        circuit('Cider barn', 240, { location: 'DOWNSTREAM' }),
      ],
    },
    {
      name: 'Cottage',
      serialNumber: 'nt-2230-c8tge',
      mainBreaker: 100,
      circuits: [circuit('Cottage kitchen', 120), circuit('Cottage lights', 45, { amps: 15 })],
    },
  ],
};

/**
 * A wing's position goes into its panel's serial number, from which the panel's id is hashed.
 * Reordering the wings therefore changes ids, and those of their circuits too.
 */
const WINGS = ['North', 'East', 'South', 'West', 'Garden', 'Lake', 'Guest', 'Staff'];
/**
 * The one Area of the large home looks up circuits called "North kitchen" plus a use. Renaming
 * that wing or room here alone would leave the Area empty.
 */
const ROOMS = ['hall', 'kitchen', 'lounge', 'bedroom', 'study'];
/**
 * Each habit is a function still to be called with a size, which grows by wing and room: 20 for
 * the North hall, 20 + 28 + 76 = 124 for the Staff study.
 */
const USES = [
  { use: 'lights', habit: habits.lights },
  { use: 'outlets', habit: habits.outlets },
  { use: 'fan', habit: habits.steady },
  { use: 'media', habit: habits.office },
  { use: 'cooler', habit: habits.fridge },
];

/** Eight panels with 25 circuits each. */
const lakeManor: HomeDefinition = {
  ...harborView,
  name: 'Lake Manor',
  street: '1 Lake Drive',
  // Computing years of history for so many circuits would hold up the first sign-in for seconds.
  daysOnRecord: 90,
  rooms: { 'North kitchen': USES.map(({ use }) => `North kitchen ${use}`) },
  panels: WINGS.map((wing, wingIndex) => ({
    name: `${wing} wing`,
    serialNumber: `nt-2240-m${wingIndex}nor`,
    mainBreaker: 200,
    circuits: ROOMS.flatMap((room, roomIndex) =>
      USES.map(({ use, habit }) =>
        circuit(`${wing} ${room} ${use}`, 0, { habit: habit(20 + 4 * wingIndex + 19 * roomIndex) }),
      ),
    ),
  })),
};

export const accounts: AccountDefinition[] = [
  {
    ...person,
    email: 'breakers@example.com',
    homes: [orchardRoad],
    flags: { ENABLE_SEND_BREAKER_MAP: true },
  },
  { ...person, email: 'manor@example.com', homes: [lakeManor] },
];
