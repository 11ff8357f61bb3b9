import type { Steering } from '../steering';
import { expireTokens, revokeSignIn, signInsOf } from '../tokens';

export const steering: Steering = {
  'expire-tokens': (_, { account }) => expireTokens(account),

  /** Signs the account out everywhere: its tokens are refused and can't be renewed. */
  'revoke-sessions': (_, { account }) => signInsOf(account).forEach(revokeSignIn),

  /** The account's sign-ins that are still valid. */
  sessions: (_, { account }) => signInsOf(account).map(({ renewals }) => ({ renewals })),
};
