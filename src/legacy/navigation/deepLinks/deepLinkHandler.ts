/*
 * Takes a link's parameters through a series of gates and then to the code that serves its path.
 * An outdated app stops first; next, a link may be stored for the restart into an update; what
 * remains goes by path to sign-in, password reset, the simulated homes, a destination or a waiting
 * account linking. The branches answer with a boolean, and false makes the entry point leave the
 * loading guard. A destination can also be put off until after sign-in, and then its parameters
 * live on in a callback.
 */
import { SentryService } from '@/core/crashReports';
import { LaunchDarklyService, LDFlags } from '@/core/featureFlags';
import { getDeepLinkPath, getDestinationParams, type LinkParams } from '@/shell/deepLinkFormats';
import { ExternalRoutes, RoutesWithCodePushAvailable } from '@/shell/routes';
import { getUserId } from '@/shell/services/auth';
import { NavigationService } from '@/shell/services/navigation';
import { CodePushService, UpdateState } from '@/shell/services/updates';
import { areTermsAhead } from '@/shell/termsOfService';
import { store } from '@/store';
import { setLoading, updateConfigData } from '@/store/app';
import { destinationHandler } from '../destinations';
import { leaveLoadingGuard } from '../redirectUser';
import { isAppOutToDate } from '../requiredVersion';
import { deliverLinkingAnswer } from './accountLinking';
import { followAfterSignIn, followAgainIfSessionEnded } from './afterSignIn';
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
  // Without its URL a link can't be stored and read again after the restart, so it is followed at
  // once.
  if (!url || !RoutesWithCodePushAvailable.includes(path)) return false;
  try {
    const [isPending, isAvailable] = await Promise.all([
      CodePushService.getUpdateMetadata(UpdateState.PENDING),
      CodePushService.checkUpdateAvailability(),
    ]);
    if (isPending) {
      // Stored before the install begins, because the restart would otherwise lose the link.
      await storeDeeplinkForNextAppRestart(url, true);
      CodePushService.installPendingUpdate();
      return true;
    }
    // For a destination the mark `fromBackground=true` decides. With an update available and
    // `isOpeningLink` false, a destination without the mark still goes on to the sync, while one
    // with the mark, or a link to another path, is followed at once.
    const cameWhileInUse =
      path !== ExternalRoutes.DEEPLINK_DESTINATION || params.fromBackground === 'true';
    if (!isAvailable || (!isOpeningLink && cameWhileInUse)) return false;

    // Turns true only when the sync gets as far as installing. If it ends without that, the link
    // is followed now and doesn't wait for a restart that isn't coming.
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
    // A failed update check must not cost the user the link: false lets the running version follow
    // it.
    SentryService.captureExceptionWithScope(error, { action: 'Deeplink handler' });
    return false;
  }
}

async function openDestination(params: LinkParams, url: string): Promise<boolean> {
  if (!LaunchDarklyService.getFlagValue(LDFlags.GEN3_ACCESS_ENABLED)) {
    return destinationHandler(getDestinationParams(params), url);
  }
  const { getGen3DestinationParams } = await import('../gen3Destinations');
  const destination = getGen3DestinationParams(params);
  NavigationService.navigateToApp({ ...destination, navigationFromDeeplink: true });
  return true;
}

/** Opens a link's destination. If the user has to sign in or to accept changed terms, it opens after that. */
async function followDestination(params: LinkParams, url: string): Promise<boolean> {
  // Runs later, when no caller awaits it any more, so it has to report its own errors.
  const followLater = () => {
    openDestination(params, url).catch((error) => SentryService.captureException(error));
  };
  if (store.getState().app.isDemoMode || (!areTermsAhead() && (await getUserId()))) {
    followAgainIfSessionEnded(followLater);
    return openDestination(params, url);
  }
  followAfterSignIn(followLater);
  // False although the link is kept, so that the caller leaves the loading guard while the link
  // waits.
  return false;
}

/** Returns whether the link led anywhere. */
async function follow({ path, params, isOpeningLink, url = '' }: Link): Promise<boolean> {
  const { dispatch } = store;
  const { app, building } = store.getState();
  const { user, email, code, error, error_description: errorDescription, state } = params;
  const answer = { code, error, errorDescription, state };

  switch (path) {
    case ExternalRoutes.DEEPLINK_LOGIN:
      if (!user || !email || !code) return false;
      // A second sign-in with the link would cancel the account creation that is in progress.
      if (app.loading.creatingAccount) return true;
      await firstLogin(dispatch, app.isDemoMode, user, email, code, building.buildingId, () =>
        // The link's sign-in has replaced that of the form, which would wait for its own for ever.
        dispatch(setLoading({ signingIn: false })),
      );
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
      return followDestination(params, url);
    case ExternalRoutes.DEEPLINK_ALEXA:
      await alexaDeepLinkHandler(dispatch, isOpeningLink, answer);
      // True even if no linking took the answer, because the Alexa handler chooses the screen
      // itself in that case.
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
  const link = { path: getDeepLinkPath(params), params, isOpeningLink, url };
  if (await isHeldForUpdate(link)) return;

  // An exception counts as a link that led nowhere, so it also ends in leaving the loading guard.
  const isFollowed = await follow(link).catch((error) => {
    SentryService.captureException(error);
    return false;
  });
  // A link that leads nowhere must not leave the user in front of the logo.
  if (!isFollowed) await leaveLoadingGuard(store.dispatch);
  // Comes after the link has been followed or has failed. An outdated app and a link held for an
  // update return earlier and leave the flag as it was.
  store.dispatch(updateConfigData({ freshStart: false }));
}
