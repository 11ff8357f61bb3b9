import type { Dispatch } from '@reduxjs/toolkit';
import type { PhoneNumber } from 'libphonenumber-js';
import { ANON_USER_ID } from '@/core/constants';
import { SentryService } from '@/core/crashReports';
import { LaunchDarklyService } from '@/core/featureFlags';
import { clearLastDeepLink } from '@/platform/deepLinks';
import { getSelectedEnvironment, isProductionOrPrereleaseEnv } from '@/platform/environment';
import { configureIdentity, getUserName, identity, type PoolUser } from '@/platform/identity';
import { AlertModalTypes, ModalButtonType, showAlertModal } from '@/shell/alertModal';
import { cleanThrottleTimeStamps } from '@/shell/graphql/throttling';
import { ModalHandler } from '@/shell/modals';
import { Routes } from '@/shell/routes';
import { closeRealtimeClients } from '@/shell/signOut';
import type { RootState } from '@/store';
import { showDropdown } from '@/store/alert';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { logout } from '@/store/app';
import { batchActions } from '@/store/batchActions';
import { setSelectedBuilding } from '@/store/building';
import { setUserData } from '@/store/user';
import { i18n } from '@/texts/legacy';
import { demoSession, getAccessToken } from './accessToken';
import { AnalyticsService } from './analytics';
import { CustomerIOService } from './customerMessaging';
import { exitDemoMode } from './demoModeService';
import { NavigationService } from './navigation';
import { PushNotificationService } from './push';
import { AppStorage, StorageKeys } from './storage';
import { getThirdPartyApiKeys } from './thirdPartyKeys';
import { getSupportPhone, getUserInfo } from './userInfo';

export type { PoolUser } from '@/platform/identity';
export { getSupportPhone, getUserInfo, type UserIdentifyInfo } from './userInfo';

export enum MfaTypes {
  NOMFA = 'NOMFA',
  TOTP = 'SOFTWARE_TOKEN_MFA',
  SMS = 'SMS_MFA',
}

/** The challenges of a sign-in that a second-factor code answers. */
export const VALID_CHALLENGE_NAMES: readonly string[] = [MfaTypes.SMS, MfaTypes.TOTP];

/** The identity provider's exceptions that the second-factor screens tell apart. */
export enum MfaErrorCodes {
  CODE_MISMATCH = 'CodeMismatchException',
  SETUP_CODE_MISMATCH = 'EnableSoftwareTokenMFAException',
  EXPIRED = 'ExpiredCodeException',
  INVALID_SESSION = 'NotAuthorizedException',
}

export const resetPasswordSuccessDropdownParams = {
  type: 'success',
  title: i18n.t('screens.ResetPassword.successBannerTitle'),
  message: i18n.t('screens.ResetPassword.successBannerSubtitle'),
} as const;

const PHONE_NUMBER = 'phone_number';

interface KnownIdentity {
  userId?: string;
  type?: string;
  panelId?: string;
  serialNumber?: string | null;
}

interface Store {
  getState(): RootState;
}

/** Called once at the start of the app, before anybody signs in. */
export function setupAmplify(): void {
  const environment = getSelectedEnvironment();
  const { AWS_COGNITO_USER_POOL_ID, AWS_COGNITO_CLIENT_ID, AWS_COGNITO_ENDPOINT } = environment;
  if (!AWS_COGNITO_USER_POOL_ID || !AWS_COGNITO_CLIENT_ID) return;
  configureIdentity({
    userPoolId: AWS_COGNITO_USER_POOL_ID,
    clientId: AWS_COGNITO_CLIENT_ID,
    endpoint: AWS_COGNITO_ENDPOINT,
  });
}

/** The signed-in user's name at the identity provider, or the empty text. */
export const getUserId = (): Promise<string> => getUserName().catch(() => '');

/** What registers the device for push messages once the outside services' keys are there. */
export const registerOnNotificationServices =
  (
    isPushAllowed: boolean,
    isDemoMode: boolean,
    user: { userId: string; email: string },
    isStillSignedIn?: () => boolean,
  ) =>
  async (): Promise<void> => {
    const { IS_AUTOMATION_BUILD } = getSelectedEnvironment();
    if (!isPushAllowed || isDemoMode || IS_AUTOMATION_BUILD) return;
    if (await PushNotificationService.canRegister()) {
      await PushNotificationService.registerDevice(user, isStillSignedIn);
    }
  };

function showLogoutAlert(): void {
  showAlertModal(
    AlertModalTypes.ALERT_ERROR,
    { title: i18n.t('errors.logout.title'), text: i18n.t('errors.logout.message') },
    'auth-service-logout-failed-error-alert-modal',
    [
      {
        text: i18n.t('common.buttons.goBack'),
        buttonType: ModalButtonType.PRIMARY,
        callback: () => ModalHandler.close(),
      },
    ],
  );
}

/** Asks for another invitation. Answers with the reason when it was refused. */
async function requestInvitation(email: string): Promise<string | undefined> {
  const { RESEND_INVITATION_KEY = '', RESEND_INVITATION_URL = '' } = getSelectedEnvironment();
  const response = await fetch(RESEND_INVITATION_URL, {
    method: 'POST',
    headers: { 'x-api-key': RESEND_INVITATION_KEY, 'Content-Type': 'application/json' },
    body: JSON.stringify({ email, source: 'HOMEOWNER' }),
  });
  const { resendInvite } = await response.json();
  if (!response.ok && !resendInvite) {
    throw new Error(`The invitation was not sent: status ${response.status}`);
  }
  return resendInvite || undefined;
}

/** Sign-in, the token of every request, who the user is towards the other services, and logout. */
class Authentication {
  private dispatch: Dispatch = (action) => action;
  private reduxStore?: Store;

  init(dispatch: Dispatch, store: Store): void {
    this.dispatch = dispatch;
    this.reduxStore = store;
  }

  setDemoModeState(isDemoMode: boolean, token?: string): void {
    Object.assign(demoSession, { isActive: isDemoMode, token });
  }

  /** Answers with the pool user when a second factor is due. */
  async logIn(
    email: string,
    password: string,
    selectedBuildingId?: string,
  ): Promise<PoolUser | null> {
    if (getSelectedEnvironment().USE_AWS_AUTH) {
      const user = await identity.signIn(email, password);
      // The sign-in screen knows this message and lets the user choose a password.
      if (user.challengeName === 'NEW_PASSWORD_REQUIRED') throw new Error('newUserFlow');
      if (VALID_CHALLENGE_NAMES.includes(user.challengeName ?? '')) return user;
    } else if (isProductionOrPrereleaseEnv) {
      throw new Error('Nobody can sign in without a password: USE_AWS_AUTH is off');
    } else {
      await AppStorage.set(StorageKeys.TOKEN, email);
    }
    await this.prepareUserData(email, selectedBuildingId);
    return null;
  }

  async signIn(
    userName: string,
    password: string,
    email: string,
    selectedBuildingId?: string,
    skipIdentification = false,
  ): Promise<PoolUser> {
    const user = await identity.signIn(userName, password);
    if (!skipIdentification) await this.identifyUser(email, selectedBuildingId, true);
    return user;
  }

  async confirmSignIn(
    code: string,
    mfaType: string,
    user: PoolUser,
    email: string,
    selectedBuildingId?: string,
  ): Promise<void> {
    try {
      await identity.confirmSignIn(user, code, mfaType);
      const id = await getUserId();
      SentryService.setUser({ id });
      AnalyticsService.identifyUser(id);
      AnalyticsService.trackEvent(AnalyticsObject.USER, AnalyticsAction.LOGGED_IN);
      await this.prepareUserData(email, selectedBuildingId);
    } catch (error) {
      SentryService.captureExceptionWithScope(error, { mfaType, email, selectedBuildingId });
      throw error;
    }
  }

  completeNewPassword(
    user: PoolUser,
    password: string,
    phoneNumber: Pick<PhoneNumber, 'number'>,
  ): Promise<PoolUser> {
    return identity.completeNewPassword(user, password, { [PHONE_NUMBER]: phoneNumber.number });
  }

  async forgotPassword(email: string): Promise<void> {
    await identity.forgotPassword(email.toLowerCase());
    const { PASSWORD_CHANGE } = AnalyticsObject;
    AnalyticsService.trackEvent(PASSWORD_CHANGE, AnalyticsAction.REQUESTED, { email });
  }

  async forgotPasswordSubmit(email: string, code: string, password: string): Promise<void> {
    await identity.forgotPasswordSubmit(email, code, password);
    const { PASSWORD } = AnalyticsObject;
    AnalyticsService.trackEvent(PASSWORD, AnalyticsAction.UPDATED, { user: email });
    clearLastDeepLink().catch((error) => SentryService.captureException(error));
    // A reset link signs nobody out before its code has proved right.
    if (demoSession.isActive || (await getUserId())) await this.logOut();
    this.dispatch(showDropdown(resetPasswordSuccessDropdownParams));
    NavigationService.navigateToAuth();
  }

  async changePassword(currentPassword: string, newPassword: string): Promise<void> {
    await identity.changePassword(await identity.getCurrentUser(), currentPassword, newPassword);
  }

  async checkPassword(password: string): Promise<boolean> {
    const user = await identity.getCurrentUser();
    return identity.checkPassword(user.getUsername(), password);
  }

  silentSignOut = (): Promise<void> => identity.signOut().catch(() => {});

  /** Rejects when nobody is signed in. */
  getCurrentUser = identity.getCurrentUser;
  getPreferredMFA = identity.getPreferredMFA;
  setPreferredMFA = identity.setPreferredMFA;
  setupTOTP = identity.setupTOTP;
  verifyTotpToken = identity.verifyTotpToken;

  /** The number to which the identity provider sends its codes. */
  getUserPhoneNumber = (user: PoolUser): Promise<string | undefined> =>
    identity.getAttribute(user, PHONE_NUMBER);

  updateUserPhoneNumber = (user: PoolUser, phoneNumber: string): Promise<string> =>
    identity.updateAttribute(user, PHONE_NUMBER, phoneNumber);

  initiateUserPhoneNumberVerification = (): Promise<void> =>
    identity.sendAttributeCode(PHONE_NUMBER);

  verifyUserPhoneNumber = (code: string): Promise<string> =>
    identity.submitAttributeCode(PHONE_NUMBER, code);

  generateTOTPLinkForAuthenticatorApp = (
    userName: string,
    secret: string,
    issuerSuffix: string,
  ): string => `otpauth://totp/AWSCognito:${userName}?secret=${secret}&issuer=WEXO+${issuerSuffix}`;

  getToken = getAccessToken;

  async resendInvite(
    email: string,
    fromManual: boolean,
    onLoading?: (isLoading: boolean) => void,
    onResult?: (text: string) => void,
  ): Promise<void> {
    const refuse = (reason: string) => {
      if (fromManual && onResult) return onResult(reason);
      const params = { hideBackButton: true };
      NavigationService.navigate(Routes.AUTH, { screen: Routes.REQUEST_INVITE_LOGIN, params });
    };

    if (fromManual) onLoading?.(true);
    try {
      const refusal = await requestInvitation(email);
      if (refusal) refuse(refusal);
      else NavigationService.navigate(Routes.REQUEST_INVITE, { _email: email, fromManual });
    } catch (error) {
      SentryService.captureException(error);
      refuse(i18n.t('errors.general'));
    } finally {
      if (fromManual) onLoading?.(false);
    }
  }

  /** Tells every service who the user is. A complete `known` identity saves the query. */
  async identifyUser(
    email: string,
    selectedBuildingId?: string,
    isPushAllowed = true,
    known: KnownIdentity = {},
  ): Promise<void> {
    const isDemoMode = Boolean(this.reduxStore?.getState().app.isDemoMode);
    let { userId = this.storedUserId(), type, panelId } = known;
    if (!userId || !type || !panelId) {
      const info = await getUserInfo(selectedBuildingId);
      const { buildingId, mostUpstreamPanelId } = info;
      // Without an answer the user stays who they were.
      if (info.userId) {
        userId = info.userId;
        this.dispatch(setUserData({ userId }));
      }
      if (buildingId && mostUpstreamPanelId) {
        this.dispatch(setSelectedBuilding({ buildingId, mostUpstreamPanelId }));
      }
      ({ type, mostUpstreamPanelId: panelId } = info);
    }

    SentryService.setUser({ id: userId });
    await LaunchDarklyService.aliasAnonymousUser(isDemoMode ? ANON_USER_ID : userId);
    if (userId) AnalyticsService.identifyUser(userId, panelId, type);

    const signedInUser = this.storedUserId();
    const register = registerOnNotificationServices(
      isPushAllowed,
      isDemoMode,
      { userId, email },
      () => this.storedUserId() === signedInUser,
    );
    this.dispatch(getThirdPartyApiKeys({ onSuccess: register, onError: register }));
  }

  private storedUserId = (): string => this.reduxStore?.getState().user.userId ?? '';

  /** What follows every successful sign-in. */
  async prepareUserData(email: string, selectedBuildingId?: string): Promise<true> {
    const info = await getUserInfo(selectedBuildingId);
    const { userId = '', buildingId, mostUpstreamPanelId: panelId, type, serialNumber } = info;
    if (!buildingId || !panelId || !type) throw new Error('No user found');

    this.dispatch(
      batchActions([
        setSelectedBuilding({ buildingId, mostUpstreamPanelId: panelId }),
        setUserData({ userId, email }),
      ]),
    );
    await getSupportPhone(this.dispatch, panelId);
    await this.identifyUser(email, buildingId, true, { userId, type, panelId, serialNumber });
    await PushNotificationService.requestAndroidNotificationsIfNeeded();
    AnalyticsService.trackEvent(AnalyticsObject.USER, AnalyticsAction.LOGGED_IN, {
      userId,
      panelId,
      panelType: type,
    });
    return true;
  }

  /** Undoes the identification, service by service. A failure ends it with an alert. */
  async logOut(
    toLoadingGuardOnly = false,
    resetNavigation = true,
    deregisterDevice = true,
    keepMessagingIdentity = false,
  ): Promise<void> {
    try {
      const isDemo = Boolean(demoSession.token && demoSession.isActive);
      if (resetNavigation) NavigationService.resetNavigationLogOut(toLoadingGuardOnly, isDemo);
      this.dispatch(batchActions([logout(), cleanThrottleTimeStamps()]));
      SentryService.cleanUser();
      await closeRealtimeClients();
      if (deregisterDevice) {
        if (!keepMessagingIdentity) CustomerIOService.clearIdentify();
        await PushNotificationService.unregisterDevice();
      }
      if (!demoSession.token) {
        await identity.signOut();
        AnalyticsService.trackEvent(AnalyticsObject.USER, AnalyticsAction.LOGGED_OUT);
      } else if (isDemo) {
        await exitDemoMode(demoSession.token, this.dispatch);
      }
      AnalyticsService.reset();
      await AppStorage.clear();
      await LaunchDarklyService.identifyUser();
    } catch (error) {
      SentryService.captureException(error);
      showLogoutAlert();
    }
  }

  /** For a simulated home that has been withdrawn: ends demo mode and nothing else. */
  async logoutOnRevokeSWHCodeOrFlag(): Promise<void> {
    try {
      SentryService.cleanUser();
      const { isActive: isDemoMode } = demoSession;
      if (demoSession.token) {
        await closeRealtimeClients();
        await exitDemoMode(demoSession.token, this.dispatch);
        if (isDemoMode) {
          AnalyticsService.reset();
          await AppStorage.clear();
        }
      }
      await LaunchDarklyService.identifyUser();
    } catch (error) {
      SentryService.captureException(error);
      showLogoutAlert();
    }
  }

  async getCurrentUserInfo(): Promise<{ currentUsername?: string; currentEmail?: string }> {
    try {
      const user = await identity.getCurrentUser();
      const currentEmail = user.attributes?.email;
      return currentEmail ? { currentUsername: user.getUsername(), currentEmail } : {};
    } catch {
      return {};
    }
  }
}

export const AuthService = new Authentication();
