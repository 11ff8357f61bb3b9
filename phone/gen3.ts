// The ways through the second generation's screens.
import { all, eventually, press, see, type Target, textOf } from '.';

/** From the home tab to the settings, and on to one of their rows. */
export async function openSettings(row?: Target): Promise<void> {
  await press('home-tab-header-settings-icon-touchable');
  await see('settings-dashboard');
  if (row) await press(row);
}

/** Waits until this tab is the one in front. */
export const seeTab = (name: string) =>
  eventually(() => {
    const selected = all('tab').filter(({ props }) => props.accessibilityState?.selected);
    expect(selected.map(textOf)).toEqual([name]);
  });

/** The arrow in a settings screen's header. */
export const goBack = () => press(/-header-back-button/);

/** From the home tab to the sign-in form. */
export async function logOut(): Promise<void> {
  await openSettings('Log out');
  await see('login-button');
}
