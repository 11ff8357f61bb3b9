/*
 * Gathers the sign-in, second-factor, password, invitation and log-out functions into one object,
 * so that callers need a single import. Most entries are the functions themselves, and a few come
 * straight from the identity platform. Some that change the account go through a wrapper that
 * checks the connection first. `init` has to run early: until it hands over the store, the
 * functions behind this object dispatch into nothing and read no state, so a sign-in would leave
 * no user or home in the store.
 */
import { identity } from '@/platform/identity';
import { requireConnection } from '@/shell/connection';
import { getAccessToken } from './accessToken';
import { init } from './authentication/appStore';
import { identifyUser, prepareUserData } from './authentication/identification';
import { resendInvite } from './authentication/invitation';
import {
  endLeftSession,
  logOut,
  logoutOnRevokeSWHCodeOrFlag,
  silentSignOut,
} from './authentication/logout';
import {
  changePassword,
  checkPassword,
  completeNewPassword,
  forgotPassword,
  forgotPasswordSubmit,
} from './authentication/passwords';
import {
  generateTOTPLinkForAuthenticatorApp,
  getUserPhoneNumber,
  initiateUserPhoneNumberVerification,
  updateUserPhoneNumber,
  verifyUserPhoneNumber,
} from './authentication/secondFactor';
import { getCurrentUserInfo, setDemoModeState } from './authentication/session';
import { confirmSignIn, logIn, signIn } from './authentication/signIn';

export type { PoolUser } from '@/platform/identity';
export { registerOnNotificationServices } from './authentication/identification';
export { resetPasswordSuccessDropdownParams } from './authentication/passwords';
export { MfaErrorCodes, MfaTypes, VALID_CHALLENGE_NAMES } from './authentication/secondFactor';
export { getUserId, setupAmplify } from './authentication/session';
export { getSupportPhone, getUserInfo, type UserIdentifyInfo } from './userInfo';

/** Refuses a change to the account at the identity provider while the phone has no internet. */
const whileOnline =
  <Args extends unknown[], Result>(change: (...args: Args) => Promise<Result>) =>
  async (...args: Args): Promise<Result> => {
    // Comes first, so a rejection here reaches the caller and `change` is not called.
    // `forgotPasswordSubmit` and `resendInvite` stay unwrapped because they make this check
    // themselves, inside `untilSignOut`.
    await requireConnection();
    // The arguments, the result and a rejection of `change` pass through untouched, so a wrapped
    // function keeps its signature for callers.
    return change(...args);
  };

/** Sign-in and log-out, the token of every request, and telling the other services who the user is. */
export const AuthService = {
  init,
  setDemoModeState,
  getCurrentUserInfo,
  /** Rejects when nobody is signed in. */
  getCurrentUser: identity.getCurrentUser,
  getToken: getAccessToken,

  logIn,
  signIn,
  confirmSignIn,
  leaveSignIn: identity.leaveSignIn,

  getUserPhoneNumber,
  updateUserPhoneNumber: whileOnline(updateUserPhoneNumber),
  initiateUserPhoneNumberVerification: whileOnline(initiateUserPhoneNumberVerification),
  verifyUserPhoneNumber: whileOnline(verifyUserPhoneNumber),
  generateTOTPLinkForAuthenticatorApp,
  getPreferredMFA: identity.getPreferredMFA,
  setPreferredMFA: whileOnline(identity.setPreferredMFA),
  setupTOTP: identity.setupTOTP,
  verifyTotpToken: whileOnline(identity.verifyTotpToken),

  completeNewPassword,
  forgotPassword: whileOnline(forgotPassword),
  forgotPasswordSubmit,
  changePassword: whileOnline(changePassword),
  checkPassword,

  resendInvite,

  identifyUser,
  prepareUserData,

  logOut,
  logoutOnRevokeSWHCodeOrFlag,
  endLeftSession,
  silentSignOut,
};
