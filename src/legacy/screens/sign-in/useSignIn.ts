/*
 * Holds the sign-in form and leads the user on from each outcome. `submit` checks and tidies the
 * input, then `signIn` asks `AuthService`: a user who still has a challenge to answer goes to the
 * MFA screen, a finished sign-in goes on into the app. Anything thrown on the way lands in
 * `followFailure`, which starts a first login, asks for a new invitation or shows a text. The
 * `signingIn` flag in the store spans all of this and blocks a second submit.
 */
import { Keyboard } from 'react-native';
import { storeDeeplinkForNextAppRestart } from '@/legacy/navigation/deepLinks/cachedLink';
import { firstLogin, getTemporaryPasswordDeeplink } from '@/legacy/navigation/deepLinks/firstLogin';
import { loginHapticResponse } from '@/platform/haptics';
import { useMergeState } from '@/shell/hooks/state';
import { Routes } from '@/shell/routes';
import { AuthService } from '@/shell/services/auth';
import { signInFailureText } from '@/shell/services/authentication/signInFailure';
import { endDemoMode } from '@/shell/services/demoModeService';
import { NavigationService } from '@/shell/services/navigation';
import { CodePushService, UpdateState } from '@/shell/services/updates';
import type { AppDispatch } from '@/store';
import { setLoading } from '@/store/app';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import {
  buildingIdSelector,
  demoModeTokenSelector,
  isDemoModeSelector,
  loadingSelector,
} from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import { useAuthContext } from './AuthContext';

/** Ends the demo session that was fetched in advance, if there is one: the user has signed in. */
export function discardDemoModeToken(demoModeToken: string, dispatch: AppDispatch): void {
  if (demoModeToken) endDemoMode(demoModeToken, true, dispatch);
}

const initialForm = { email: '', password: '', error: '' };

/** The sign-in form, and where each outcome of a sign-in leads. */
export function useSignIn() {
  const dispatch = useAppDispatch();
  const demoModeToken = useAppSelector(demoModeTokenSelector);
  const isDemoMode = useAppSelector(isDemoModeSelector);
  const selectedBuildingId = useAppSelector(buildingIdSelector);
  const { setCognitoUser } = useAuthContext();
  const loading = !!useAppSelector(loadingSelector('signingIn'));
  const [form, change] = useMergeState(initialForm);

  async function signIn(email: string, password: string) {
    const awaitingUser = await AuthService.logIn(email, password, selectedBuildingId);
    // Set on each sign-in, also to `undefined`, so that a user left from an earlier challenge
    // doesn't stay in the context. It comes before the navigation because the MFA screen reads it
    // there.
    setCognitoUser(awaitingUser ?? undefined);
    if (awaitingUser) {
      const { challengeName } = awaitingUser;
      return NavigationService.navigate(Routes.MFA, {
        challengeName,
        _email: email,
        _password: password,
        selectedBuildingId,
      });
    }
    // Reached only when no challenge is left. A user who still has to enter a code keeps the demo
    // session for now.
    discardDemoModeToken(demoModeToken, dispatch);
    await CodePushService.installUpdateIfAvailableOrNavigateToApp();
    loginHapticResponse();
  }

  async function followFailure(error: unknown, email: string, password: string) {
    // Something thrown that isn't an `Error` has no message to compare and ends at the general
    // text below.
    const message = error instanceof Error ? error.message : '';
    if (message === 'newUserFlow') return startFirstLogin(email, password);
    // Compared with the translated text, so this branch works only if the error was made from the
    // same key in the same language.
    if (message === i18n.t('errors.temporaryPasswordExpired')) {
      // The expired password is of no more use, but the address stays in the form and goes along
      // to the next screen.
      change({ password: '' });
      return NavigationService.navigate(Routes.AUTH, {
        screen: Routes.REQUEST_INVITE_LOGIN_AUTO,
        params: { hideBackButton: true, email },
      });
    }
    change({ error: signInFailureText(error) });
  }

  /**
   * Starts the first sign-in with the typed temporary password. It is stored only while the app
   * restarts into an update.
   */
  async function startFirstLogin(email: string, password: string) {
    // A waiting update goes first: the link is stored before the install, since the restart would
    // lose the typed password. The first login isn't started here as well.
    if (await CodePushService.getUpdateMetadata(UpdateState.PENDING)) {
      await storeDeeplinkForNextAppRestart(getTemporaryPasswordDeeplink(email, password), false);
      await CodePushService.installPendingUpdate();
      return;
    }
    // The address is passed twice, as the user name and as the email.
    await firstLogin(dispatch, isDemoMode, email, email, password, selectedBuildingId);
  }

  async function submit() {
    // `loading` comes from the store, so a sign-in under way also holds back another form that
    // uses this hook.
    if (loading) return;
    Keyboard.dismiss();
    change({ error: '' });
    if (!form.email || !form.password) return change({ error: i18n.t('errors.login') });
    // This takes the place of an account creation whose sign-in has had no answer yet.
    dispatch(setLoading({ signingIn: true, creatingAccount: false }));
    // A locale's own lower case would change letters that the address needs.
    const email = form.email.trim().toLowerCase();
    // `catch` stands before `finally`, so the flag stays up while a first login is being started
    // and goes down even if that fails too. A failure after `logIn`, such as one while installing
    // an update, takes the same way through `followFailure`.
    await signIn(email, form.password)
      .catch((error) => followFailure(error, email, form.password))
      .finally(() => dispatch(setLoading({ signingIn: false })));
  }

  return { ...form, loading, change, submit };
}
