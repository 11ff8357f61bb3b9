import { describeLostConnection } from '@/shell/graphql/requestErrors';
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

function textFor(reasons: Reasons, failure: unknown, otherwise: TextKey): string {
  const reason = reasons[(failure as Error)?.name] ?? otherwise;
  return describeLostConnection(failure) ?? (i18n.t(reason) as string);
}

/** Why no reset link was sent, or that it may have been. */
export const requestErrorText = (failure: unknown): string =>
  textFor(requestErrors, failure, 'errors.general');

/** Why the new password was not taken, or that it may have been. */
export const submitErrorText = (failure: unknown): string =>
  textFor(
    submitErrors,
    failure,
    isRefused(failure) ? 'errors.generalLinkError' : 'errors.infoNotUpdated',
  );
