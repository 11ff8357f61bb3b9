import { invitationsOf } from '../homes/members';
import type { Steering } from '../steering';

export const steering: Steering = {
  invitations: (_, { home }) => invitationsOf(home),

  /** Accepts the invitation to the home, as the user would on another phone. */
  'accept-invitation'(_, { home }) {
    home.accepted = true;
  },
};
