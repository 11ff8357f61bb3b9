/*
 * Signs a user in with the temporary password of an invitation and opens the screen that fits the
 * outcome. A current user is signed out on the way, but not before the link's password has been
 * tried. One flag, `isSomebodyIn`, follows the session through these steps, and the error handling
 * reads it to choose between a message for the current user and a sign-in screen. Failures are
 * handled here, so the caller doesn't learn of them from an exception.
 */
import type { Dispatch } from '@reduxjs/toolkit';
import { SentryService } from '@/core/crashReports';
import { emptyCallback } from '@/core/utilities';
import { identity } from '@/platform/identity';
import { NonBranchBaseLinks } from '@/shell/deepLinkFormats';
import type { AuthParamList, Nested } from '@/shell/routeParams';
import { Routes } from '@/shell/routes';
import { AnalyticsService } from '@/shell/services/analytics';
import { AuthService } from '@/shell/services/auth';
import { signInFailureText } from '@/shell/services/authentication/signInFailure';
import { NavigationService } from '@/shell/services/navigation';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { i18n } from '@/texts/legacy';
import { redirectUser } from '../redirectUser';
import { AlreadyLogged } from './AlreadyLogged';

/** An invitation's link for a typed temporary password, to keep while the app restarts into an update. */
export function getTemporaryPasswordDeeplink(email: string, code: string): string {
  // Encoding keeps a password such as `a&b` in one piece: it becomes `a%26b` and can't start
  // another parameter.
  const [address, password] = [email, code].map(encodeURIComponent);
  return `${NonBranchBaseLinks.DEEP_BASE_URL}?email=${address}&path=first_login&code=${password}&user=${address}`;
}

/** Signs the current user out for the link's user, but only if the link's password is right. */
async function signOutFor(user: string, code: string): Promise<void> {
  // Rejects for a wrong password, which skips the log-out and leaves the current session as it
  // was.
  await identity.tryPassword(user, code);
  await AuthService.logOut({ toLoadingGuardOnly: true, keepMessagingIdentity: true });
}

const openAuth = (target: Nested<AuthParamList>): void =>
  NavigationService.navigate(Routes.AUTH, target);

/** Follows an invitation, whose code is a temporary password. */
export async function firstLogin(
  dispatch: Dispatch,
  isDemoMode: boolean,
  user: string,
  email: string,
  code: string,
  buildingId: string,
  /** Called if the sign-in fails and nobody is signed in, before the user is told. */
  onFailure = emptyCallback,
): Promise<void> {
  let isSomebodyIn = false;
  try {
    const { currentUsername } = await AuthService.getCurrentUserInfo();
    // The visitor of a simulated home has no username.
    isSomebodyIn = Boolean(currentUsername || isDemoMode);
    // Has to come before the log-out, or a user who opens an old invitation again would lose the
    // running session.
    if (currentUsername === user) throw new AlreadyLogged();
    if (isSomebodyIn) {
      await signOutFor(user, code);
      // From here on a failure finds nobody signed in, so it calls `onFailure` and may open a
      // sign-in screen.
      isSomebodyIn = false;
    }
    const { challengeName } = await AuthService.signIn(user, code, email, {
      selectedBuildingId: buildingId,
      skipIdentification: true,
    });
    AnalyticsService.trackEvent(AnalyticsObject.USER, AnalyticsAction.SIGNED_IN, { user, email });
    if (challengeName === 'NEW_PASSWORD_REQUIRED') {
      // The account screen gets the temporary password along with the user, because the challenge
      // asks for a new one.
      const params = { _user: user, _code: code, _email: email };
      openAuth({
        screen: Routes.ONBOARDING_STACK,
        params: { screen: Routes.CREATE_ACCOUNT, params },
      });
    } else {
      openAuth({ screen: Routes.REQUEST_INVITE_LOGIN, params: { hideBackButton: true } });
    }
  } catch (error) {
    if (!isSomebodyIn) onFailure();
    SentryService.captureExceptionWithScope(error, {
      deep_linking: 'first_login',
      userId: user,
      codeLength: code.length,
      code: '<redacted>',
    });
    const { code: reason, message } = error as Error & { code?: string };
    // A refused password opens a sign-in screen only if nobody is signed in. In the other cases,
    // such as a network error, `redirectUser` gets the reason.
    if (isSomebodyIn || reason !== 'NotAuthorizedException') {
      // `AlreadyLogged` keeps its own message; other errors are put into the app's words.
      const told = error instanceof AlreadyLogged ? error : new Error(signInFailureText(error));
      await redirectUser(dispatch, { deepLinkError: told });
    } else if (message === i18n.t('errors.temporaryPasswordExpired')) {
      openAuth({
        screen: Routes.REQUEST_INVITE_LOGIN_AUTO,
        params: { hideBackButton: true, email },
      });
    } else {
      openAuth({ screen: Routes.REQUEST_INVITE_LOGIN, params: { hideBackButton: true } });
    }
  }
}
