import type { Dispatch } from '@reduxjs/toolkit';
import { ScreenKeys } from '@/shell/deepLinkFormats';
import { ExternalRoutes } from '@/shell/routes';
import { AuthService } from '@/shell/services/auth';
import { setDestinationData } from '@/store/app';
import { redirectUser } from '../redirectUser';
import { deliverLinkingAnswer, type LinkingAnswer } from './accountLinking';

/**
 * Follows the redirect that ends the linking of an Alexa account. An app that started with it waits
 * for no answer any more, so the user gets to the Alexa screen and can begin again.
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
  if (isSignedIn && !isOpeningLink) {
    deliverLinkingAnswer(ExternalRoutes.DEEPLINK_ALEXA, answer);
    return;
  }
  dispatch(setDestinationData({ destinationKey: ScreenKeys.ALEXA, navigationParams: {} }));
  await redirectUser(dispatch);
}
