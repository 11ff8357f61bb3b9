import type { Dispatch } from '@reduxjs/toolkit';
import { SentryService } from '@/core/crashReports';
import { Routes } from '@/shell/routes';
import { AuthService } from '@/shell/services/auth';
import { NavigationService } from '@/shell/services/navigation';
import { redirectUser } from '../redirectUser';
import { AlreadyLogged } from './AlreadyLogged';

/**
 * Follows the link of a password-reset e-mail. The service checks its code only along with the new
 * password, so the current user stays signed in until then.
 */
export async function resetPassword(
  dispatch: Dispatch,
  email: string,
  code: string,
): Promise<void> {
  try {
    const { currentEmail } = await AuthService.getCurrentUserInfo();
    if (currentEmail === email) throw new AlreadyLogged();
    const params = { _email: email, _code: code };
    const screen = { screen: Routes.FORGOT_PASSWORD, params } as const;
    // `navigate` would go back to sign-in screens beneath an open app, and so close the app.
    if (NavigationService.isAppOpen()) NavigationService.push(Routes.AUTH, screen);
    else NavigationService.navigate(Routes.AUTH, screen);
  } catch (error) {
    SentryService.captureExceptionWithScope(error, {
      deep_linking: Routes.RESET_PASSWORD,
      codeLength: code.length,
    });
    await redirectUser(dispatch, { deepLinkError: error as Error });
  }
}
