/*
 * A sample home whose single panel is completely full. Each room gives one circuit for lights and
 * one for outlets, and its place in the list sets their power.
 */
import type { HomeDefinition } from './define';
import { circuit } from './defineCircuit';
import { mapleStreet } from './maple-street';

/**
 * The 24 rooms fill 48 tabs. Lights run from 90 down to 44 watts and outlets from 330 down to 100,
 * so no two are equal. A 25th room's outlets would draw 90 watts, like the kitchen lights.
 */
const ROOMS = [
  'Kitchen',
  'Pantry',
  'Dining room',
  'Living room',
  'Media room',
  'Library',
  'Study',
  'Office',
  'Hallway',
  'Stairs',
  'Main bedroom',
  'East bedroom',
  'West bedroom',
  'Guest room',
  'Main bathroom',
  'East bathroom',
  'West bathroom',
  'Attic',
  'Basement',
  'Gym',
  'Garage',
  'Workshop',
  'Patio',
  'Garden',
];

/** A full panel of 48 breakers. Each draws a different power, at any hour. */
export const summitHouse: HomeDefinition = {
  ...mapleStreet,
  name: 'Summit House',
  street: '48 Summit Road',
  rooms: {},
  sourceGroup: 'above',
  panels: [
    {
      name: 'Main panel',
      serialNumber: 'nt-2348-s4mmt',
      mainBreaker: 200,
      tabs: 48,
      circuits: ROOMS.flatMap((room, index) => [
        circuit(`${room} lights`, 90 - 2 * index, { amps: 15 }),
        circuit(`${room} outlets`, 330 - 10 * index, { priority: 'LOW' }),
      ]),
    },
  ],
};
