// The ways through the second generation's screens.
import { press, see, type Target } from '.';

/** From the home tab to the settings, and on to one of their rows. */
export async function openSettings(row?: Target): Promise<void> {
  await press('home-tab-header-settings-icon-touchable');
  await see('settings-dashboard');
  if (row) await press(row);
}

/** The arrow in a settings screen's header. */
export const goBack = () => press(/-header-back-button/);

/** From the home tab to the sign-in form. */
export async function logOut(): Promise<void> {
  await openSettings('Log out');
  await see('login-button');
}
