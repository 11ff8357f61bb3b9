/*
 * Reads and updates the account that the request's context carries. A userId in the arguments is
 * only compared with that account and never used to look one up, so these operations reach no
 * other account.
 */
import { ApiError, type Context } from '../context';
import { userOf } from '../graph';

export const operations = {
  currentUser: (_: unknown, { account }: Context) => userOf(account),

  getUser({ userId }: { userId: string }, { account }: Context) {
    if (userId !== account.id) throw new ApiError('User not found', 'NOT_FOUND');
    return userOf(account);
  },

  // No real support chat accepts these keys. With them the phone walks set up a stand-in for the chat.
  getThirdPartyApiKey: (_: unknown, { account }: Context) =>
    account.flags.ENABLE_ZENDESK_MESSAGING
      ? ['IOS_ZENDESK', 'ANDROID_ZENDESK'].map((provider) => ({ provider, apiKey: 'simulated' }))
      : [],

  updateUser(
    args: {
      userId: string;
      acceptedTos?: boolean;
      email?: string;
      phoneNumber?: string;
      fullName?: string;
    },
    { account, world }: Context,
  ) {
    if (args.userId !== account.id) throw new ApiError('Not allowed', 'FORBIDDEN');
    // Missing or null arguments keep the stored values; an empty string overwrites them.
    account.fullName = args.fullName ?? account.fullName;
    account.phoneNumber = args.phoneNumber ?? account.phoneNumber;
    account.email = args.email ?? account.email;
    // Only true records a time, so false leaves an earlier acceptance standing.
    if (args.acceptedTos) account.acceptedTermsAt = world.clock.now();
    return userOf(account);
  },
};
