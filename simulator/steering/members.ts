import { invitationsOf } from '../homes/members';
import type { Steering } from '../steering';

export const steering: Steering = {
  invitations: (_, { home }) => invitationsOf(home),

  /** The user accepts the invitation to the home, as on another phone. */
  'accept-invitation'(_, { home }) {
    home.accepted = true;
  },
};
