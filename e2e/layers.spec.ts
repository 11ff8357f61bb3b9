/*
 * Checks how dialogs and screens lie over each other: which one holds the focus, what is inert
 * beneath, and what a single step back takes away. The tests open a layer, mostly through the more
 * menu, and then go back from a stated history depth. That depth is an assertion too, since a
 * layer that adds too many entries or leaves one behind makes the poll fail.
 */
import type { Page } from '@playwright/test';
import { expect, signIn, test } from './simulator';

const tabBar = (page: Page) => page.getByTestId('app-bottom-tab-bar');
/**
 * Matches only while something around the tab bar is inert, so a count of 1 means that it is
 * covered and 0 that it is free again.
 */
const inertTabBar = (page: Page) => page.locator('[inert]').getByTestId('app-bottom-tab-bar');
const settingsTab = (page: Page) => page.getByTestId('tab-bar-settings-stack-button');

/** Waits for the home's circuits first: until then the tabs ignore a press. */
async function openMoreMenu(page: Page) {
  await expect(page.getByTestId(/^space-status-button-/).first()).toBeVisible();
  // The press focuses the tab before it sends the key, so this is where the focus has to return
  // when the menu closes.
  await settingsTab(page).press('Enter');
}

/** Goes back once the browser's history, which lags a moment behind the app, has this depth. */
async function goBackFrom(page: Page, depth: number) {
  await expect.poll(() => page.evaluate(() => history.state?.depth ?? 0)).toBe(depth);
  await page.goBack();
}

test('the more menu has a name and the keyboard, and gives both back', async ({ page }) => {
  await signIn(page);
  await openMoreMenu(page);
  await expect(page.getByRole('dialog', { name: 'More' })).toBeFocused();
  await expect(inertTabBar(page)).toHaveCount(1);

  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(inertTabBar(page)).toHaveCount(0);
  await expect(settingsTab(page)).toBeFocused();
  // Depth 0 shows that Escape left no entry of the menu behind. One step back therefore leaves the
  // app.
  await goBackFrom(page, 0);
  expect(page.url()).toBe('about:blank');
});

test('back closes the list of homes and stays in the app', async ({ page }) => {
  await signIn(page, 'two-panels@example.com');
  await openMoreMenu(page);
  await page.getByText('Switch panel').click();
  const homes = page.getByRole('dialog', { name: 'Switch panel' });
  await expect(homes).toBeVisible();
  await expect(inertTabBar(page)).toHaveCount(1);

  await goBackFrom(page, 1);
  await expect(homes).toHaveCount(0);
  await openMoreMenu(page);
  await expect(page.getByRole('dialog', { name: 'More' })).toBeVisible();
});

test('an alert goes by its title, and back closes it but not the screen', async ({ page }) => {
  await signIn(page);
  await openMoreMenu(page);
  await page.getByText('All settings').click();
  await page.getByText('Internet Connection').click();
  await page.getByText('WiFi Network').click();
  await page.getByText('Guest').click();
  const alert = page.getByRole('dialog', { name: 'Unsecured Wi-Fi not Available' });
  await expect(alert).toBeFocused();
  await expect(page.locator('[inert]').getByText('Guest')).toHaveCount(1);

  // Depth 4 fits the three screens opened since the menu plus the alert, so one step removes the
  // alert alone.
  await goBackFrom(page, 4);
  await expect(alert).toHaveCount(0);
  await page.getByText('Guest').click();
  await expect(alert).toBeVisible();
});

test('back leads out of a simulated home step by step, not out of the app', async ({ page }) => {
  await page.goto('/');
  await page.getByText('Explore a Simulated WEXO Home').click();
  await page.getByText('The Devav Ezuduvizo', { exact: true }).click();
  await openMoreMenu(page);
  // The first step, from 2, closes just the menu. The second, from 1, leaves the simulated home.
  await goBackFrom(page, 2);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(tabBar(page)).toBeVisible();

  await goBackFrom(page, 1);
  await expect(page.getByText('Have a Code?')).toBeInViewport();
  await expect(tabBar(page)).toHaveCount(0);
});
