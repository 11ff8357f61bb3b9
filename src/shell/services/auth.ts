import { identity } from '@/platform/identity';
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

/** Sign-in, the token of every request, who the user is towards the other services, and logout. */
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
  updateUserPhoneNumber,
  initiateUserPhoneNumberVerification,
  verifyUserPhoneNumber,
  generateTOTPLinkForAuthenticatorApp,
  getPreferredMFA: identity.getPreferredMFA,
  setPreferredMFA: identity.setPreferredMFA,
  setupTOTP: identity.setupTOTP,
  verifyTotpToken: identity.verifyTotpToken,

  completeNewPassword,
  forgotPassword,
  forgotPasswordSubmit,
  changePassword,
  checkPassword,

  resendInvite,

  identifyUser,
  prepareUserData,

  logOut,
  logoutOnRevokeSWHCodeOrFlag,
  endLeftSession,
  silentSignOut,
};
