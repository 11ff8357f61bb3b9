import { SentryService } from '@/core/crashReports';
import { LaunchDarklyService } from '@/core/featureFlags';
import { identity } from '@/platform/identity';
import { AlertModalTypes, ModalButtonType, showAlertModal } from '@/shell/alertModal';
import { cleanThrottleTimeStamps } from '@/shell/graphql/throttling';
import { ModalHandler } from '@/shell/modals';
import { closeRealtimeClients } from '@/shell/signOut';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { logout, updateConfigData } from '@/store/app';
import { batchActions } from '@/store/batchActions';
import { i18n } from '@/texts/legacy';
import { AnalyticsService } from '../analytics';
import { CustomerIOService } from '../customerMessaging';
import { exitDemoMode } from '../demoModeService';
import { demoSession } from '../demoSession';
import { NavigationService } from '../navigation';
import { PushNotificationService } from '../push';
import { AppStorage } from '../storage';
import { ZendeskMessagingService } from '../supportChat';
import { appStore } from './appStore';
import { getUserId } from './session';

interface LogOutOptions {
  /** Ends on the loading guard, without the sign-in screen above it. */
  toLoadingGuardOnly?: boolean;
  resetNavigation?: boolean;
  deregisterDevice?: boolean;
  /** Customer messaging goes on knowing the user although the device is deregistered. */
  keepMessagingIdentity?: boolean;
  /** False for a session that the identity provider has ended already. */
  hasToken?: boolean;
}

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

let logOuts: Promise<unknown> = Promise.resolve();

/** Settles when every log-out that has begun has ended. */
export const logOutsToEnd = (): Promise<unknown> => logOuts;

/**
 * Ends the session and undoes the identification, with an alert if that fails. The sign-in screen
 * is shown before the services are told. Only a simulated home's log-out waits for their answers.
 */
export function logOut(options: LogOutOptions = {}): Promise<void> {
  const ended = undoIdentification(options);
  logOuts = Promise.all([logOuts, ended]);
  return ended;
}

async function undoIdentification({
  toLoadingGuardOnly = false,
  resetNavigation = true,
  deregisterDevice = true,
  keepMessagingIdentity = false,
  hasToken = true,
}: LogOutOptions): Promise<void> {
  const { token: demoToken } = demoSession;
  const isDemo = Boolean(demoToken && demoSession.isActive);
  try {
    const left = demoToken ? undefined : identity.leave();
    if (resetNavigation) {
      NavigationService.resetNavigationLogOut({
        toGuardOnly: toLoadingGuardOnly,
        withSimulatedHome: isDemo,
      });
    }
    // A log-out also ends a start that the loading guard hasn't finished yet.
    const isPastStart = updateConfigData({ freshStart: false });
    appStore.dispatch(batchActions([logout(), cleanThrottleTimeStamps(), isPastStart]));
    SentryService.cleanUser();
    ZendeskMessagingService.endSession();
    if (deregisterDevice && !keepMessagingIdentity) CustomerIOService.clearIdentify();
    const goodbyes = closeRealtimeClients({
      hasToken,
      async tellOthers() {
        // A simulated home has never registered the phone.
        if (deregisterDevice && hasToken && left) await PushNotificationService.unregisterDevice();
      },
    });
    if (left) {
      AnalyticsService.trackEvent(AnalyticsObject.USER, AnalyticsAction.LOGGED_OUT);
    } else if (isDemo) {
      await goodbyes;
      exitDemoMode(demoToken, appStore.dispatch);
    }
    AnalyticsService.reset();
    const [endSession] = await Promise.all([left, AppStorage.clear()]);
    goodbyes.then(endSession);
    LaunchDarklyService.identifyUser();
  } catch (error) {
    SentryService.captureException(error);
    showLogoutAlert();
  }
}

/** Called by the sign-in screen: logs out a user who is still signed in behind it. */
export async function endLeftSession(): Promise<void> {
  await logOuts;
  if (await getUserId()) await logOut();
}

/** For a session that the identity provider has ended. A simulated home needs none and stays open. */
export const logOutOfDeadSession = async (): Promise<void> => {
  if (!demoSession.isActive) await logOut({ hasToken: false });
};

/** For a withdrawn simulated home: ends demo mode, but resets neither the screens nor the store. */
export async function logoutOnRevokeSWHCodeOrFlag(): Promise<void> {
  try {
    SentryService.cleanUser();
    const { isActive: isDemoMode } = demoSession;
    if (demoSession.token) {
      await closeRealtimeClients();
      await exitDemoMode(demoSession.token, appStore.dispatch);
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

export const silentSignOut = (): Promise<void> => identity.signOut().catch(() => {});
