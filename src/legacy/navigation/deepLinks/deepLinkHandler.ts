import { SentryService } from '@/core/crashReports';
import { LaunchDarklyService, LDFlags } from '@/core/featureFlags';
import { getDeepLinkPath, getDestinationParams, type LinkParams } from '@/shell/deepLinkFormats';
import { ExternalRoutes, RoutesWithCodePushAvailable } from '@/shell/routes';
import { AuthService } from '@/shell/services/auth';
import { NavigationService } from '@/shell/services/navigation';
import { CodePushService, UpdateState } from '@/shell/services/updates';
import { store } from '@/store';
import { updateConfigData } from '@/store/app';
import { destinationHandler } from '../destinations';
import { isLoadingGuardInFront, redirectUser } from '../redirectUser';
import { isAppOutToDate } from '../requiredVersion';
import { deliverLinkingAnswer } from './accountLinking';
import { alexaDeepLinkHandler } from './alexa';
import { storeDeeplinkForNextAppRestart } from './cachedLink';
import { firstLogin } from './firstLogin';
import { resetPassword } from './resetPassword';
import { simulatedWexoHomeEntryPoint } from './secretMenu';

interface Link {
  path: string;
  params: LinkParams;
  isOpeningLink: boolean;
  url?: string;
}

/** Whether the link waits for the restart into an update, because it may need the newest screens. */
async function isHeldForUpdate({ path, params, isOpeningLink, url }: Link): Promise<boolean> {
  if (!url || !RoutesWithCodePushAvailable.includes(path)) return false;
  try {
    const [isPending, isAvailable] = await Promise.all([
      CodePushService.getUpdateMetadata(UpdateState.PENDING),
      CodePushService.checkUpdateAvailability(),
    ]);
    if (isPending) {
      await storeDeeplinkForNextAppRestart(url, true);
      CodePushService.installPendingUpdate();
      return true;
    }
    const cameWhileInUse =
      path !== ExternalRoutes.DEEPLINK_DESTINATION || params.fromBackground === 'true';
    if (!isAvailable || (!isOpeningLink && cameWhileInUse)) return false;

    let isStored = false;
    await CodePushService.sync({
      useTimeout: true,
      installAfterDownload: true,
      beforeInstallCallback: async () => {
        await storeDeeplinkForNextAppRestart(url, true);
        isStored = true;
      },
    });
    return isStored;
  } catch (error) {
    SentryService.captureExceptionWithScope(error, { action: 'Deeplink handler' });
    return false;
  }
}

async function openGen3Destination(params: LinkParams): Promise<boolean> {
  const { isDemoMode } = store.getState().app;
  const isAllowed = isDemoMode || (await AuthService.getCurrentUserInfo()).currentUsername;
  if (!isAllowed) return false;
  const { getGen3DestinationParams } = await import('../gen3Destinations');
  const destination = getGen3DestinationParams(params);
  NavigationService.navigateToApp({ ...destination, navigationFromDeeplink: true });
  return true;
}

/** Answers whether the link led anywhere. */
async function follow({ path, params, isOpeningLink, url = '' }: Link): Promise<boolean> {
  const { dispatch } = store;
  const { app, building } = store.getState();
  const { user, email, code, error, error_description: errorDescription, state } = params;
  const answer = { code, error, errorDescription, state };

  switch (path) {
    case ExternalRoutes.DEEPLINK_LOGIN:
      if (!user || !email || !code) return false;
      await firstLogin(dispatch, app.isDemoMode, user, email, code, building.buildingId);
      return true;
    case ExternalRoutes.DEEPLINK_RESET_PASSWORD:
      if (!email || !code) return false;
      await resetPassword(dispatch, email, code);
      return true;
    case ExternalRoutes.DEEPLINK_SECRET_MENU:
      if (!code) return false;
      await simulatedWexoHomeEntryPoint(dispatch, code, app.isDemoMode);
      return true;
    case ExternalRoutes.DEEPLINK_DESTINATION:
      if (LaunchDarklyService.getFlagValue(LDFlags.GEN3_ACCESS_ENABLED)) {
        return openGen3Destination(params);
      }
      return destinationHandler(getDestinationParams(params), url);
    case ExternalRoutes.DEEPLINK_ALEXA:
      await alexaDeepLinkHandler(dispatch, isOpeningLink, answer);
      return true;
    case ExternalRoutes.SMART_CAR:
    case ExternalRoutes.VELMAR:
      return deliverLinkingAnswer(path, answer);
    default:
      return false;
  }
}

/** Takes the user to where a link leads. */
export async function deepLinkHandler(
  params: LinkParams,
  isOpeningLink: boolean,
  url?: string,
): Promise<void> {
  if (await isAppOutToDate()) return NavigationService.navigateToOutToDateScreen();
  // A link that was kept over an update's restart still says that it reached a running app.
  const current = isOpeningLink ? { ...params, fromBackground: 'false' } : params;
  const link = { path: getDeepLinkPath(params), params: current, isOpeningLink, url };
  if (await isHeldForUpdate(link)) return;

  const isFollowed = await follow(link).catch((error) => {
    SentryService.captureException(error);
    return false;
  });
  // A link that leads nowhere must not leave the user in front of the logo.
  if (!isFollowed && isLoadingGuardInFront()) return redirectUser(store.dispatch);
  store.dispatch(updateConfigData({ freshStart: false }));
}
