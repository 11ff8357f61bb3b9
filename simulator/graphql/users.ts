/*
 * Maps an account record to the user fields that GraphQL answers with, putting null where an empty
 * phone number or missing acceptance of the terms leaves nothing to show.
 */
import type { Account } from '../world';

export function userFields(account: Account) {
  return {
    userId: account.id,
    email: account.email,
    fullName: account.fullName,
    shortName: account.fullName.split(' ')[0],
    phoneNumber: account.phoneNumber || null,
    alexaEnabled: account.alexaEnabled,
    cognitoUserStatus: account.definition.temporaryPassword ? 'FORCE_CHANGE_PASSWORD' : 'CONFIRMED',
    acceptedHomeownerTos: {
      valid: account.acceptedTermsAt !== null,
      acceptedAt: account.acceptedTermsAt && new Date(account.acceptedTermsAt).toISOString(),
    },
    // As a function, it lets graphql-js build the list only when a query selects it.
    notificationPreferences: () =>
      [...account.preferences].map(([notificationCategoryId, preference]) => ({
        notificationCategoryId,
        slug: notificationCategoryId,
        preference,
      })),
  };
}
