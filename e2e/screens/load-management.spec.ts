/*
 * Follows the load management screens: an event and its recap, the order of the circuits, the
 * welcome with several panels, and the pairing of a mini-split. The simulator decides which of
 * these the app meets, through an event switched on and off or through the state or search outcome
 * of the mini-split. Apart from the welcome, which has its own account, the tests share one. They
 * wait for something particular to a screen before many of the looks, as the changes arrive from
 * outside the page.
 */
import type { Page } from '@playwright/test';
import { dragBy } from '../drag';
import { goBack } from '../goBack';
import { look } from '../look';
import { outsidePage, pressOutside } from '../outsidePage';
import { expect, signIn, test } from '../simulator';

const account = 'kindra@example.com';

test.beforeEach(({ simulator }) => {
  test.slow();
  return simulator.setClock('2026-06-21T13:00:00-07:00', 1);
});

/**
 * A text name matches any part of a button's name here, in either case, since `exact` is not set.
 * Where several match, the last in the document is pressed.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last();
const link = (page: Page, name: string) => page.getByRole('link', { name });

async function openSetting(page: Page, name: string) {
  await page.getByTestId('tab-bar-settings-stack-button').click();
  await page.getByTestId('more-menu-all-settings').click();
  await page.getByText(name, { exact: true }).click();
}

test('an event, its recap and the settings behind it', async ({ page, simulator }) => {
  await signIn(page, account);
  await simulator.steer('load-management', { account, isActive: true });
  await button(page, /WEXO Kindra™ event/).click();
  await expect(page.getByTestId('kindra-event-sentence')).toBeVisible();
  await look(page, 'load-management-event');
  // Moves the clock from 13:00 to 13:07 before the event ends, so the recap has seven minutes to
  // report on.
  await simulator.setClock('2026-06-21T13:07:00-07:00', 1);
  await simulator.steer('load-management', { account, isActive: false });
  await expect(link(page, 'Visit Kindra settings')).toBeVisible();
  await look(page, 'load-management-recap');

  await link(page, 'Visit Kindra settings').click();
  const heatStrip = page.getByRole('slider', { name: 'Priority of Heat Strip' });
  await expect(heatStrip).toBeVisible();
  await look(page, 'load-management-order');
  // One key press changes the order without saving it. That is what makes Back ask about unsaved
  // changes, and Escape then dismisses the question and stays on the page.
  await heatStrip.press('ArrowUp');
  await look(page, 'load-management-order-changed');
  await button(page, 'Back').click();
  await look(page, 'load-management-order-unsaved');
  await page.keyboard.press('Escape');
  // Drags the heat strip by 261 (3 * 87) along y, far enough for the app to refuse the new place.
  // 'Close & Reset' then clears the error, so the rest of the page can be visited.
  await dragBy('finger', heatStrip, { y: 3 * 87 });
  await expect(page.getByText('Heat strip priority error')).toBeVisible();
  await look(page, 'load-management-order-refused');
  await button(page, 'Close & Reset').click();
  await link(page, 'Manage Always-on Circuits').scrollIntoViewIfNeeded();
  await look(page, 'load-management-order-end');
  await button(page, 'About Kindra').click();
  await look(page, 'load-management-about');
});

test('the welcome, several panels and the overload protection', async ({ page }) => {
  await signIn(page, 'kindra-welcome@example.com');
  await button(page, /Welcome to WEXO Kindra™/).click();
  await look(page, 'load-management-welcome');
  await button(page, 'Get Started').click();
  await expect(page.getByRole('slider').first()).toBeVisible();
  await look(page, 'load-management-panels');
  await button(page, 'Select a panel view').click();
  await look(page, 'load-management-panel-choice');
  await page.keyboard.press('Escape');
  await goBack(page);
  await openSetting(page, 'Backup overload protection');
  await look(page, 'load-management-overload-protection');
});

test('a mini-split is chosen, signed in, and not found', async ({ page, simulator }) => {
  // Settled before the sign-in, so that the search started much later, after access is allowed,
  // ends without a result.
  await simulator.steer('mini-split-search', { account, outcome: 'none' });
  await signIn(page, account);
  await page.getByText('Mini-split detected').click();
  await expect(page.getByText('Connect to WEXO')).toBeInViewport();
  await look(page, 'load-management-mini-split');
  await page.getByText('Connect to WEXO').click();
  await look(page, 'load-management-mini-split-choice');
  await button(page, /^Mitsubishi/).click();
  await expect(outsidePage(page).getByText('A simulated page.')).toBeVisible();
  await look(page, 'load-management-mini-split-sign-in');
  // Closing the browser before allowing access brings up the question about leaving. 'Continue
  // sign in' returns to the outside page, where the sign-in can still be completed.
  await page.getByTestId('kumo-cloud-browser-header-close-button').click();
  await look(page, 'load-management-mini-split-exit');
  await button(page, 'Continue sign in').click();
  await pressOutside(page, 'Allow');
  // Three stages follow each other: the connecting screen goes, the search shows its indicator,
  // and the link appears once the search has given up. That last wait gets 30 seconds, where
  // Playwright's own default is five.
  await expect(page.getByTestId('connect-to-mini-split')).toHaveCount(0);
  await expect(page.getByTestId('kindra-settings-loading-indicator')).toBeVisible();
  await look(page, 'load-management-mini-split-search');
  await expect(link(page, 'Troubleshoot')).toBeVisible({ timeout: 30_000 });
  await look(page, 'load-management-mini-split-not-found');
  await link(page, 'Troubleshoot').click();
  await expect(page.getByText('Troubleshoot compatibility')).toBeVisible();
  await look(page, 'load-management-mini-split-pairing');
});

test('a mini-split that has lost its connection', async ({ page, simulator }) => {
  await simulator.steer('mini-split', { account, state: 'no-response' });
  await signIn(page, account);
  await page.getByText('Mini-split lost connection').click();
  await look(page, 'load-management-mini-split-lost');
  await page.getByText('Reconnect to WEXO').click();
  await expect(page.getByText('Mitsubishi lost connection')).toBeVisible();
  await look(page, 'load-management-mini-split-reconnect');
});
