/*
 * Merges the given flags into those of an account or of the world's visitors; flags not named
 * stay.
 */
import type { Flags } from '../homes/defineAccount';
import type { Steering } from '../steering';

export const steering: Steering = {
  flags({ flags }: { flags: Flags }, { account }) {
    Object.assign(account.flags, flags);
  },

  'visitor-flags'({ flags }: { flags: Flags }, { world }) {
    Object.assign(world.visitorFlags, flags);
  },
};
