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
export const submitErrorText = (failure: unknown): string =>
  i18n.t(keyFor(submitErrors, failure) ?? 'errors.generalLinkError') as string;
