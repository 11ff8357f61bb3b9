import { isRefused } from '@/shell/services/authentication/signInFailure';
import { i18n, type TextKey } from '@/texts/legacy';

type Reasons = Record<string, TextKey>;

const requestErrors: Reasons = {
  UserNotFoundException: 'errors.notAuthorized',
  NotAuthorizedException: 'errors.notAuthorized',
  LimitExceededException: 'errors.limitExceeded',
};

const submitErrors: Reasons = {
  LimitExceededException: 'errors.limitExceeded',
  ExpiredCodeException: 'errors.expiredCodeExpection',
};

const keyFor = (reasons: Reasons, failure: unknown): TextKey | undefined =>
  reasons[(failure as Error)?.name];

/** Why no reset link was sent. */
export const requestErrorText = (failure: unknown): string =>
  i18n.t(keyFor(requestErrors, failure) ?? 'errors.general') as string;

/** Why the new password was not taken. */
export function submitErrorText(failure: unknown): string {
  const other = isRefused(failure) ? 'errors.generalLinkError' : 'errors.infoNotUpdated';
  return i18n.t(keyFor(submitErrors, failure) ?? other) as string;
}
