import type { Dispatch } from '@reduxjs/toolkit';
import { MINUTE_TO_MILLISECONDS } from '@/core/constants';
import { SentryService } from '@/core/crashReports';
import { sleep } from '@/core/utilities';
import { whenIdle } from '@/platform/idle';
import { AlertModalTypes, ModalButtonType, showAlertModal } from '@/shell/alertModal';
import { ModalHandler } from '@/shell/modals';
import { Routes } from '@/shell/routes';
import { AuthService, getUserId, type PoolUser } from '@/shell/services/auth';
import { NavigationService } from '@/shell/services/navigation';
import { sendNotificationOSAnalytics } from '@/shell/services/notificationPermission';
import { CodePushService } from '@/shell/services/updates';
import { getUserNumber } from '@/shell/signOut';
import { navigateToAcceptAppPoliciesOrFlowScreen } from '@/shell/termsOfService';
import { type RootState, store } from '@/store';
import { updateConfigData } from '@/store/app';
import { i18n } from '@/texts/legacy';
import { getDemoModeToken, goToDemoMode } from './demoMode';

const ThirdPartyErrorResponses = {
  BRANCH_COGNITO_NOT_SIGNED_IN: 'Pending sign-in attempt already in progress',
};

/** The loading guard has no controls, so a user in front of it can't go on without the app's help. */
const isLoadingGuardInFront = (): boolean =>
  (NavigationService.getActiveRoute()?.name ?? Routes.APP_LOADING_GUARD) ===
  Routes.APP_LOADING_GUARD;

function openSignIn(): void {
  if (isLoadingGuardInFront()) NavigationService.navigateToAuth();
}

/** The update service's answer; nothing while offline or when it failed. */
async function syncFirstUpdate(installAfterDownload: boolean, failure: string) {
  try {
    return await CodePushService.sync({ useTimeout: true, installAfterDownload });
  } catch (error) {
    SentryService.captureExceptionWithScope(error, { message: failure });
  }
}

/**
 * Opens the app, unless a link has led the user elsewhere meanwhile. A simulated home is open
 * already, so the loading guard isn't in front there.
 */
async function openApp({ app }: RootState): Promise<void> {
  if (app.isDemoMode || isLoadingGuardInFront()) await navigateToAcceptAppPoliciesOrFlowScreen();
}

async function enterApp(dispatch: Dispatch, state: RootState): Promise<void> {
  const status = await syncFirstUpdate(true, 'Codepush first sync failed');
  if (status) await reportNotificationPermission(dispatch, state.app);
  await openApp(state);
}

const reportNotificationPermission = (dispatch: Dispatch, app: RootState['app']): Promise<void> =>
  sendNotificationOSAnalytics(
    dispatch,
    app.deviceNotificationStatus,
    app.lastTimeOSNotificationStateSent,
  );

async function resumeDemoMode(dispatch: Dispatch, state: RootState): Promise<boolean> {
  const { activeFlag } = state.app.simulatedWexoHome;
  const isResumed = await goToDemoMode(
    dispatch,
    activeFlag,
    state.auth.demoModeToken,
    (isUpdateInstalled) => {
      if (!isUpdateInstalled) NavigationService.navigateToApp();
    },
  );
  if (isResumed) await enterApp(dispatch, state);
  else openSignIn();
  return Boolean(isResumed);
}

/**
 * Asks the service for the user's home until one is known, in case the phone has lost the stored
 * one. Until then the app shows no home.
 */
async function findHome(email: string, isStillSignedIn: () => boolean): Promise<void> {
  const hasHome = () => Boolean(store.getState().building.buildingId);
  for (let pause = 5000; !hasHome(); pause = Math.min(2 * pause, MINUTE_TO_MILLISECONDS)) {
    await sleep(pause);
    if (!isStillSignedIn()) return;
    await AuthService.identifyUser(email).catch((error) => SentryService.captureException(error));
  }
}

async function takeUserIn(
  dispatch: Dispatch,
  state: RootState,
  user: PoolUser | null,
): Promise<void> {
  const userNumber = getUserNumber();
  const isStillSignedIn = () => getUserNumber() === userNumber;
  const email = user?.attributes?.email ?? state.user.email ?? '';
  try {
    await AuthService.identifyUser(email, { selectedBuildingId: state.building.buildingId });
  } catch {
    // The app opens all the same: it has only failed to tell the other services who the user is.
    await syncFirstUpdate(false, i18n.t('errors.codepushTimeout'));
    await reportNotificationPermission(dispatch, state.app);
    return openApp(state);
  }
  // The request may have found that the session has ended. The sign-in screen is then open already.
  if (!isStillSignedIn()) return;
  findHome(email, isStillSignedIn);
  await enterApp(dispatch, state);
}

async function receiveVisitor(dispatch: Dispatch, { app, auth }: RootState): Promise<void> {
  await syncFirstUpdate(false, i18n.t('errors.codepushTimeout'));
  dispatch(updateConfigData({ isSlideAnimationAllowed: false }));
  openSignIn();
  if (auth.demoModeToken) return;
  // Fetched in advance, so that a simulated home opens at once.
  whenIdle().then(() => getDemoModeToken(dispatch, app.simulatedWexoHome.activeFlag));
}

function showDeepLinkError({ title, message }: Error & { title?: string }): void {
  if (message === ThirdPartyErrorResponses.BRANCH_COGNITO_NOT_SIGNED_IN) return;
  showAlertModal(
    AlertModalTypes.ALERT_ERROR,
    { title, text: message },
    'redirect-user-deeplink-error-alert-modal',
    [
      {
        text: i18n.t('common.buttons.goBack'),
        buttonType: ModalButtonType.PRIMARY,
        callback: () => ModalHandler.close(),
      },
    ],
  );
}

/** Leads the user from the start-up screen to where they belong: a simulated home, their own, or sign-in. */
export async function redirectUser(
  dispatch: Dispatch,
  { deepLinkError }: { deepLinkError?: Error } = {},
): Promise<void> {
  const state = store.getState();
  let isErrorDue = true;
  if (state.app.isDemoMode) {
    isErrorDue = await resumeDemoMode(dispatch, state);
  } else {
    const user = await AuthService.getCurrentUser().catch(() => null);
    // Without a network the session can't be renewed, but the user is still signed in.
    const isSignedIn = user || (await getUserId());
    await (isSignedIn ? takeUserIn(dispatch, state, user) : receiveVisitor(dispatch, state));
  }
  dispatch(updateConfigData({ freshStart: false }));
  if (deepLinkError && isErrorDue) showDeepLinkError(deepLinkError);
}

/** Leads the user on from the loading guard if nothing else has done so. */
export async function leaveLoadingGuard(dispatch: Dispatch): Promise<void> {
  if (isLoadingGuardInFront()) await redirectUser(dispatch);
}
