/*
 * Varies mapleStreet for accounts that show its charger with fewer sources or a flag turned off.
 * Keys set to undefined override the values that the spread brings along.
 */
import type { HomeDefinition } from './define';
import { type AccountDefinition, person } from './defineAccount';
import { mapleStreet } from './maple-street';

/** A home with a charger, but without solar, battery or rate plan. */
const gridOnly: HomeDefinition = {
  ...mapleStreet,
  solar: undefined,
  battery: undefined,
  ratePlan: undefined,
};

/**
 * The islanded home has neither grid, solar nor battery.
 */
export const accounts: AccountDefinition[] = [
  { ...person, email: 'grid-charger@example.com', homes: [gridOnly] },
  { ...person, email: 'dark-charger@example.com', homes: [{ ...gridOnly, islanded: true }] },
  {
    ...person,
    email: 'no-sunshine@example.com',
    homes: [mapleStreet],
    flags: { DRIVE_ON_SUNSHINE_ENABLED: false },
  },
];
