import { i18n } from '@/texts/legacy';

/** What the identity provider answers to a wrong name, password, code or invitation. */
const REFUSALS = [
  'NotAuthorizedException',
  'UserNotFoundException',
  'InvalidParameterException',
  'InvalidPasswordException',
  'CodeMismatchException',
];

/** The message of an error about an account without a home. */
export const NO_HOME = 'No user found';

export const hasNoHome = (error: unknown): boolean => (error as Error)?.message === NO_HOME;

/** Whether the identity provider has said no. A server that is down has said nothing. */
export const isRefused = (error: unknown): boolean =>
  REFUSALS.includes((error as { code?: string } | undefined)?.code ?? '');

/** Why a sign-in failed. The password is blamed only when the identity provider refused it. */
export function signInFailureText(error: unknown): string {
  const { message } = (error ?? {}) as { message?: string };
  if (message === i18n.t('errors.temporaryPasswordExpired')) return message;
  if (hasNoHome(error)) return i18n.t('errors.noHome');
  if (message === 'Password attempts exceeded') return i18n.t('errors.limitExceeded');
  return i18n.t(isRefused(error) ? 'errors.login' : 'errors.loginUnavailable');
}
