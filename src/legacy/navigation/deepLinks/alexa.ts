import type { Dispatch } from '@reduxjs/toolkit';
import { ScreenKeys } from '@/shell/deepLinkFormats';
import { ExternalRoutes, Routes } from '@/shell/routes';
import { AuthService } from '@/shell/services/auth';
import { NavigationService } from '@/shell/services/navigation';
import { setDestinationData } from '@/store/app';
import { takeUserToDestination } from '../otherActions';
import { redirectUser } from '../redirectUser';
import { deliverLinkingAnswer, type LinkingAnswer } from './accountLinking';

/** False while the Alexa screen is open: a stranger's link must not disturb a linking there. */
const isAlexaScreenWanted = () =>
  NavigationService.getRootState()?.routes.at(-1)?.name === Routes.APP &&
  NavigationService.getActiveRoute()?.name !== Routes.ALEXA;

/**
 * Follows the redirect that ends the linking of an Alexa account. If no linking waits for its
 * answer any more, the Alexa screen opens, where the user can begin again.
 */
export async function alexaDeepLinkHandler(
  dispatch: Dispatch,
  isOpeningLink: boolean,
  answer: LinkingAnswer & { state?: string },
): Promise<void> {
  const isSignedIn = await AuthService.getCurrentUser().then(
    () => true,
    () => false,
  );
  const alexaScreen = { destinationKey: ScreenKeys.ALEXA, navigationParams: {} };
  if (isSignedIn && !isOpeningLink) {
    const isAwaited = deliverLinkingAnswer(ExternalRoutes.DEEPLINK_ALEXA, answer);
    if (!isAwaited && isAlexaScreenWanted()) dispatch(takeUserToDestination(alexaScreen));
    return;
  }
  dispatch(setDestinationData(alexaScreen));
  await redirectUser(dispatch);
}
