import { SentryService } from '@/core/crashReports';
import { LaunchDarklyService } from '@/core/featureFlags';
import { identity } from '@/platform/identity';
import { AlertModalTypes, ModalButtonType, showAlertModal } from '@/shell/alertModal';
import { cleanThrottleTimeStamps } from '@/shell/graphql/throttling';
import { ModalHandler } from '@/shell/modals';
import { closeSheet } from '@/shell/sheets';
import { closeRealtimeClients } from '@/shell/signOut';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { logout } from '@/store/app';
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

/** A log-out goes on behind the sign-in screen, and would end a session that began meanwhile. */
export const logOutsToEnd = (): Promise<unknown> => logOuts;

/** Undoes the identification, service by service. A failure ends it with an alert. */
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
  try {
    const isDemo = Boolean(demoSession.token && demoSession.isActive);
    if (resetNavigation) {
      // A sheet stands outside the navigation, and would stay over the sign-in screen.
      closeSheet();
      NavigationService.resetNavigationLogOut({
        toGuardOnly: toLoadingGuardOnly,
        withSimulatedHome: isDemo,
      });
    }
    appStore.dispatch(batchActions([logout(), cleanThrottleTimeStamps()]));
    SentryService.cleanUser();
    // Nobody waits for the chat's server.
    ZendeskMessagingService.endSession();
    await closeRealtimeClients({ hasToken });
    if (deregisterDevice) {
      if (!keepMessagingIdentity) CustomerIOService.clearIdentify();
      if (hasToken) await PushNotificationService.unregisterDevice();
    }
    if (!demoSession.token) {
      await identity.signOut();
      AnalyticsService.trackEvent(AnalyticsObject.USER, AnalyticsAction.LOGGED_OUT);
    } else if (isDemo) {
      await exitDemoMode(demoSession.token, appStore.dispatch);
    }
    AnalyticsService.reset();
    await AppStorage.clear();
    await LaunchDarklyService.identifyUser();
  } catch (error) {
    SentryService.captureException(error);
    showLogoutAlert();
  }
}

/** For a session that the identity provider has ended. A simulated home needs none and stays open. */
export const logOutOfDeadSession = async (): Promise<void> => {
  if (!demoSession.isActive) await logOut({ hasToken: false });
};

/** For a simulated home that has been withdrawn: ends demo mode and nothing else. */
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
