import type { Steering } from '../steering';
import { expireTokens, revokeSignIn, signInsOf } from '../tokens';

export const steering: Steering = {
  'expire-tokens': (_, { account }) => expireTokens(account),

  /** As when the password is changed on another phone. */
  'revoke-sessions': (_, { account }) => signInsOf(account).forEach(revokeSignIn),

  /** The account's sign-ins that are still good. */
  sessions: (_, { account }) => signInsOf(account).map(({ renewals }) => ({ renewals })),
};
