/*
 * Links and unlinks the user's account with Alexa, with one step value that says how far a linking
 * has come. A linking first waits for answers by deep link and then opens the browser. The first
 * code leads on to Amazon, in the Alexa app or the same browser, and the second is saved along
 * with the first. Failures go through one cancel, which ends the wait, closes the browser and
 * makes the hook idle again.
 */
import { randomUUID } from 'expo-crypto';
import { useEffect, useRef, useState } from 'react';
import { AppState, Linking } from 'react-native';
import type { EmbeddedBrowserHandle } from '@/legacy/components/EmbeddedBrowser';
import {
  awaitLinkingAnswer,
  type LinkingAnswer,
} from '@/legacy/navigation/deepLinks/accountLinking';
import { isAppInstalled } from '@/platform/installedApps';
import type { RequestError } from '@/shell/graphql/request';
import { isUnanswered, tellUnanswered } from '@/shell/graphql/requestErrors';
import { useBusyAction } from '@/shell/hooks';
import { ExternalRoutes } from '@/shell/routes';
import { showDropdown } from '@/store/alert';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { userSelector } from '@/store/selectors';
import { updateAlexaEnabled } from '@/store/user';
import { i18n } from '@/texts/legacy';
import {
  ALEXA_AUTH_CODE_FORMAT,
  ALEXA_PACKAGE_NAME,
  ALEXA_URL_HANDLER,
  amazonAddress,
  authorisationAddress,
  COGNITO_AUTH_CODE_FORMAT,
} from './alexaLinks';
import {
  disableAlexaRequest,
  enableAlexaRequest,
  onAlexaEnableRequestError,
} from './alexaRequests';

/**
 * Any step but 'idle' counts as busy for the caller.
 */
type Step = 'idle' | 'inBrowser' | 'inAlexaApp' | 'saving';

/**
 * Linking takes two sign-ins in a row: with the app's identity provider, then with Amazon. Anybody
 * can make the link that brings a code, so a code counts only during a linking, with that linking's
 * `state`, and once.
 */
export function useAlexaLinking(
  { openBrowser, goTo, closeBrowser }: EmbeddedBrowserHandle,
  readBack: () => void,
) {
  const dispatch = useAppDispatch();
  const { alexaApp, lwaFallback } = useAppSelector(userSelector);
  const [step, setStep] = useState<Step>('idle');
  const endWaiting = useRef<() => void>(undefined);
  // The ref is read at unmount, so this ends the wait of the latest linking, not one from the
  // first render.
  useEffect(() => () => endWaiting.current?.(), []);

  // A user who comes back from the Alexa app without having answered there can begin again.
  useEffect(() => {
    if (step !== 'inAlexaApp') return;
    const listener = AppState.addEventListener('change', (state) => {
      // An answer may have moved the step on to 'saving' by now, and that must stay. The wait
      // itself goes on, so a late answer still counts.
      if (state === 'active') setStep((current) => (current === 'inAlexaApp' ? 'idle' : current));
    });
    return () => listener.remove();
  }, [step]);

  const cancel = () => {
    endWaiting.current?.();
    closeBrowser();
    setStep('idle');
  };

  const fail = (message?: string) => {
    cancel();
    dispatch(
      showDropdown({
        type: 'error',
        title: i18n.t('errors.unknownError'),
        message: message || i18n.t('errors.general'),
      }),
    );
  };

  // Without an answer nobody knows whether the service made the change, so the state is read back
  // instead of reported as failed.
  const failRequest = (error: RequestError) => {
    if (!isUnanswered(error)) return fail(error.message);
    cancel();
    readBack();
    tellUnanswered();
  };

  const finish = (isLinked: boolean) => {
    readBack();
    dispatch(updateAlexaEnabled(isLinked));
    setStep('idle');
  };

  // Ends the wait before saving, so that a further code can't start a second request.
  const enable = (wexoAuthCode: string, amazonAuthCode: string) => {
    endWaiting.current?.();
    closeBrowser();
    setStep('saving');
    enableAlexaRequest({
      variables: { amazonAuthCode, wexoAuthCode },
      onComplete: () => finish(true),
      onError(error) {
        failRequest(error);
        onAlexaEnableRequestError(error);
      },
    });
  };

  // Passes on the linking's own state, so the wait that is already running accepts Amazon's answer
  // too.
  const loginWithAlexa = async (state: string) => {
    if (!(await isAppInstalled({ android: ALEXA_PACKAGE_NAME, ios: ALEXA_URL_HANDLER }))) {
      return goTo(amazonAddress(lwaFallback ?? '', state));
    }
    closeBrowser();
    setStep('inAlexaApp');
    Linking.openURL(amazonAddress(alexaApp ?? '', state)).catch(() => fail());
  };

  const link = () => {
    const state = randomUUID();
    const seenCodes = new Set<string>();
    let wexoAuthCode = '';
    const onAnswer = ({ code, error, errorDescription }: LinkingAnswer) => {
      if (error) return fail(errorDescription);
      if (!code) return cancel();
      // A link that is delivered twice would otherwise open Amazon twice.
      if (seenCodes.has(code)) return;
      seenCodes.add(code);
      // The first code is kept whatever its format. A later one in the Cognito format replaces it
      // and starts the Amazon sign-in again.
      if (!wexoAuthCode || COGNITO_AUTH_CODE_FORMAT.test(code)) {
        wexoAuthCode = code;
        loginWithAlexa(state);
      } else if (ALEXA_AUTH_CODE_FORMAT.test(code)) enable(wexoAuthCode, code);
      else cancel();
    };
    endWaiting.current = awaitLinkingAnswer(ExternalRoutes.DEEPLINK_ALEXA, { state, onAnswer });
    setStep('inBrowser');
    openBrowser(authorisationAddress(state));
  };

  const [unlink] = useBusyAction(async () => {
    setStep('saving');
    await disableAlexaRequest({ onComplete: () => finish(false), onError: failRequest });
  });

  // Both addresses are needed, because only the check for the installed app decides which one is
  // used.
  const canLink = Boolean(alexaApp && lwaFallback);
  return { isBusy: step !== 'idle', canLink, link, unlink, cancel };
}
