/*
 * A small sample home in which nearly every circuit stands for another case of switching. The pool
 * pump is an ordinary one, the barn's breaker is outside the panel, the cellar's has no relay, and
 * the internet is always on. The television's 6 watts are under its limit of 10, so it is reported
 * as on standby.
 */
import type { HomeDefinition } from './define';
import { type AccountDefinition, person } from './defineAccount';
import { circuit } from './defineCircuit';
import { mapleStreet } from './maple-street';

/** Few enough circuits for the home screen to list them all, each with a switch of another kind. */
const alderCourt: HomeDefinition = {
  ...mapleStreet,
  name: 'Alder Court',
  street: '5 Alder Court',
  rooms: {},
  panels: [
    {
      name: 'Main panel',
      serialNumber: 'nt-2211-s5wch',
      mainBreaker: 200,
      circuits: [
        circuit('Pool pump', 900, { priority: 'NON_ESSENTIAL' }),
        circuit('Barn', 420, { location: 'UPSTREAM' }),
        circuit('Cellar', 260, { isOnBottomTabs: true }),
        circuit('Internet', 40, {
          alwaysOn: true,
          appliances: [{ name: 'Router', icon: 'internet' }],
        }),
        circuit('Television', 6, {
          standbyBelow: 10,
          appliances: [{ name: 'Television', icon: 'tv' }],
        }),
      ],
    },
  ],
};

export const accounts: AccountDefinition[] = [
  {
    ...person,
    email: 'switches@example.com',
    homes: [alderCourt],
    flags: { ENABLE_KINDRA_EVENTS: true },
  },
];
