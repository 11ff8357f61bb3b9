/*
 * Accounts for the statistics: a home without history or rate plan, and one with dollars and
 * energy sources turned off by flags.
 */
import { type AccountDefinition, person } from './defineAccount';
import { mapleStreet } from './maple-street';

export const accounts: AccountDefinition[] = [
  {
    ...person,
    email: 'just-installed@example.com',
    homes: [{ ...mapleStreet, ratePlan: undefined, daysOnRecord: 0 }],
  },
  {
    ...person,
    email: 'energy-only@example.com',
    homes: [mapleStreet],
    flags: { DOLLARS_IN_THE_APP_ENABLED: false, ENERGY_SOURCES_ENABLED: false },
  },
];
