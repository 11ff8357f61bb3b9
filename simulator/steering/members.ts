import { invitationsOf } from '../homes/members';
import type { Steering } from '../steering';

export const steering: Steering = {
  invitations: (_, { home }) => invitationsOf(home),
};
