import { i18n } from '@/texts/legacy';

/** The last is the provider's answer to what can't be an address at all. */
const REFUSALS = ['NotAuthorizedException', 'UserNotFoundException', 'InvalidParameterException'];

/** Why a sign-in failed. The password is blamed only when the identity provider refused it. */
export function signInFailureText(error: unknown): string {
  const { code = '', message } = (error ?? {}) as { code?: string; message?: string };
  if (message === i18n.t('errors.temporaryPasswordExpired')) return message;
  if (message === 'Password attempts exceeded') return i18n.t('errors.limitExceeded');
  return i18n.t(REFUSALS.includes(code) ? 'errors.login' : 'errors.loginUnavailable');
}
