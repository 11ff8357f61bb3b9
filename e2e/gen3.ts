import type { Page } from '@playwright/test';
import { expect } from './simulator';

/** From the home tab to the settings, and on to one of their rows. */
export async function openSettings(page: Page, row?: string): Promise<void> {
  await page.getByTestId('home-tab-header-settings-icon-touchable').click();
  const dashboard = page.getByTestId('settings-dashboard');
  if (row) await dashboard.getByRole('button', { name: row, exact: true }).click();
  else await expect(dashboard).toBeVisible();
}

/** From the home tab to the sign-in form. */
export async function logOut(page: Page): Promise<void> {
  await openSettings(page, 'Log out');
  await expect(page.getByRole('button', { name: 'Log in' })).toBeVisible();
}

/** Chooses an entry of the developer menu, which is there once the tabs are. */
export async function openDevEntry(page: Page, title: string): Promise<void> {
  await page.keyboard.press('F2');
  await page
    .getByRole('dialog', { name: 'Developer menu' })
    .getByRole('button', { name: title })
    .click();
}

/** Delivers a push message to the open app, such as the one that the steering "insight" returns. */
export const receivePush = (page: Page, message: object): Promise<boolean> =>
  page.evaluate(
    (detail) => window.dispatchEvent(new CustomEvent('push-message', { detail })),
    message,
  );

/** Keeps all commands from the panel until the returned function is called. */
export async function holdCommands(page: Page): Promise<() => void> {
  let letThrough = () => {};
  const isLetThrough = new Promise<void>((resolve) => {
    letThrough = resolve;
  });
  await page.route('**/SendMessages', (route) => isLetThrough.then(() => route.continue()));
  return letThrough;
}
