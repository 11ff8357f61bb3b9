/*
 * Follows a user between the app's screens: into and out of a simulated home, and between the tabs
 * with the browser's back button. It also checks the glow that marks a home without the grid. Many
 * checks ask whether an element is in the viewport, because one that has slid away can still be in
 * the document and count as visible.
 */
import type { Page } from '@playwright/test';
import { expect, signIn, test } from './simulator';

const banner = (page: Page) => page.getByTestId('demoMode.banner.content');
const tabBar = (page: Page) => page.getByTestId('app-bottom-tab-bar');
const edgeGlow = (page: Page) => page.getByTestId('off-grid-frame');

/**
 * Moves in ten small steps, so that the app sees a gesture and not one jump. From 130 to 60 is 70
 * pixels upwards.
 */
async function drag(page: Page, from: number, to: number) {
  await page.mouse.move(195, from);
  await page.mouse.down();
  await page.mouse.move(195, to, { steps: 10 });
  await page.mouse.up();
}

test('a visitor enters a simulated home, pushes its banner away and leaves by it', async ({
  page,
}) => {
  await page.goto('/');
  await page.getByText('Explore a Simulated WEXO Home').click();
  await page.getByText('The Devav Ezuduvizo', { exact: true }).click();
  await expect(tabBar(page)).toBeVisible();

  const exit = page.getByTestId('demoMode.banner.content.exitButton');
  await expect(banner(page)).toContainText('The Devav Ezuduvizo');
  await expect(exit).toBeInViewport();
  // Hovering waits until the button stands still, so the drag doesn't begin while the banner is
  // still sliding in.
  await exit.hover();
  await drag(page, 130, 60);
  await expect(exit).not.toBeInViewport();
  await page.getByTestId('demoMode.banner.droplet').click();
  await expect(exit).toBeInViewport();

  await exit.click();
  await expect(page.getByText('Have a Code?')).toBeVisible();
  await expect(banner(page)).toHaveCount(0);
  await page.getByTestId('navigation-back-button').click();
  await expect(page.getByTestId('login-button')).toBeInViewport();
});

test("the screen's edges glow while the home is off the grid", async ({ page }) => {
  await signIn(page, 'outage@example.com');
  await expect(edgeGlow(page)).toHaveCSS('opacity', '1');
});

test('a home on the grid has no glow', async ({ page }) => {
  await signIn(page);
  // The heading shows that the home has loaded. Without it, an opacity of 0 could be read before
  // the app knows the grid's state.
  await expect(page.getByRole('heading', { name: 'Maple Street' })).toBeVisible();
  await expect(edgeGlow(page)).toHaveCSS('opacity', '0');
});

test('the tab bar leads to the settings and makes room for the screens behind them', async ({
  page,
}) => {
  await signIn(page);
  const settingsTab = page.getByTestId('tab-bar-settings-stack-button');
  await settingsTab.click();
  await page.getByTestId('more-menu-all-settings').click();
  await expect(settingsTab).toHaveAttribute('aria-selected', 'true');
  // The last row to join the list, which then stays as it is.
  await expect(page.getByText('Backup overload protection')).toBeVisible();

  await page.getByText('Always-on circuits').click();
  await expect(page.getByRole('heading', { name: 'Always-on Circuits' })).toBeInViewport();
  await expect(settingsTab).toBeHidden();

  await page.goBack();
  await expect(settingsTab).toBeInViewport();
  await page.getByText('Internet Connection').click();
  await page.getByTestId('navigation-back-button').click();
  await page.getByTestId('tab-bar-flow-stack-button').click();
  await expect(page.getByRole('heading', { name: 'Maple Street' })).toBeInViewport();

  // Back crosses from one tab to the other and finds the settings list, since the connection
  // screen was closed before the switch.
  await page.goBack();
  await expect(page.getByText('Internet Connection')).toBeInViewport();
});
