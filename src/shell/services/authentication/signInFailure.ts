import { i18n } from '@/texts/legacy';

/** What the identity provider answers to a wrong name, password, code or invitation. */
const REFUSALS = [
  'NotAuthorizedException',
  'UserNotFoundException',
  'InvalidParameterException',
  'InvalidPasswordException',
  'CodeMismatchException',
];

/** Whether the identity provider has said no. A server that is down has said nothing. */
export const isRefused = (error: unknown): boolean =>
  REFUSALS.includes((error as { code?: string } | undefined)?.code ?? '');

/** Why a sign-in failed. The password is blamed only when the identity provider refused it. */
export function signInFailureText(error: unknown): string {
  const { message } = (error ?? {}) as { message?: string };
  if (message === i18n.t('errors.temporaryPasswordExpired')) return message;
  if (message === 'Password attempts exceeded') return i18n.t('errors.limitExceeded');
  return i18n.t(isRefused(error) ? 'errors.login' : 'errors.loginUnavailable');
}
