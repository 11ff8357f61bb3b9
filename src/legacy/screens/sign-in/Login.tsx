import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { ENV, Environment } from '@/platform/environment';
import { removeFirstScreen } from '@/platform/firstScreen';
import { useBackHandler, useStatusBarStyle } from '@/shell/hooks/focus';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { CodePushService } from '@/shell/services/updates';
import { getEarlySignIn } from './earlySignIn';
import { type LoginFields, LoginForm, type LoginRequest } from './LoginForm';
import { useSignIn } from './useSignIn';

const TEST_EMAIL = 'account.creation@example.com';

/** Opens account creation in its testing mode, where that is meant to be tested. */
export function hiddenAccess(): void {
  if (ENV !== Environment.INTEGRATION) return;
  NavigationService.navigate(Routes.AUTH, {
    screen: Routes.ONBOARDING_STACK,
    params: {
      screen: Routes.CREATE_ACCOUNT,
      params: { hiddenAccess: true, _email: TEST_EMAIL },
    },
  });
}

export async function navigateToSimulatedWexoHomeStack(): Promise<void> {
  const update = await CodePushService.getUpdateMetadata();
  const comesFromUpdate = Boolean(update?.isFirstRun);
  NavigationService.navigate(Routes.SIMULATED_WEXO_HOME_STACK, {}, comesFromUpdate);
}

export function Login() {
  const { submit, ...form } = useSignIn();
  const { change } = form;

  const answers: Record<LoginRequest, () => void> = {
    signIn: submit,
    resetPassword: () => NavigationService.navigate(Routes.FORGOT_PASSWORD_REQUEST),
    resendInvitation: () => NavigationService.navigate(Routes.REQUEST_INVITE_LOGIN),
    openSimulatedHomes: navigateToSimulatedWexoHomeStack,
    testAccountCreation: hiddenAccess,
  };
  const answer = (request: LoginRequest) => answers[request]();
  const shownAt = useEarlySignIn(change, answer);

  useBackHandler(true);
  useStatusBarStyle('dark-content');
  // What was typed goes with the screen.
  useFocusEffect(useCallback(() => () => change({ email: '', password: '' }), [change]));

  return <LoginForm {...form} shownAt={shownAt} onRequest={answer} />;
}

/** Goes on where the form stood that a browser showed before. Returns when that one appeared. */
function useEarlySignIn(
  change: (fields: Partial<LoginFields>) => void,
  answer: (request: LoginRequest) => void,
): number | undefined {
  const [shownAt] = useState(() => getEarlySignIn()?.shownAt);
  const [request, setRequest] = useState<LoginRequest>();
  const answerLate = useEffectEvent(answer);

  useLayoutEffect(() => {
    const { email = '', password = '', request: pressed } = getEarlySignIn() ?? {};
    change({ email, password });
    setRequest(pressed);
    removeFirstScreen();
  }, [change]);
  useEffect(() => {
    if (request) answerLate(request);
  }, [request]);
  return shownAt;
}
