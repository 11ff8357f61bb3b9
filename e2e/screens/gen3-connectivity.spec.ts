/*
 * Walks through the connectivity settings of a home, once with working connections and once with
 * failing ones, and looks at the sheets that appear on the way. The second test changes the
 * simulated connections while the app is open, so each change has to show on its card before the
 * walk goes on. Both tests reach the page through openSettings after signing in.
 */
import type { Page } from '@playwright/test';
import { LATE_MORNING } from '../../simulator/remoteControl';
import { holdCommands, openSettings } from '../gen3';
import { goBack } from '../goBack';
import { look } from '../look';
import { expect, signIn, test } from '../simulator';

// The arrow function returns the promise, so the clock is set before a test's own steps, signing
// in included.
test.beforeEach(({ simulator }) => simulator.setClock(LATE_MORNING, 1));

/** The colours of the tags "Connected", "No internet" and "Poor". */
const TAGS = { given: ['#ffffff on #3b9df7', '#ffffff on #f7483b'] };

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/**
 * Checks the title first, so a different sheet cannot pass for the expected one. The last matching
 * button is clicked because the page beneath may have one of the same name earlier in the
 * document.
 */
async function lookAtSheet(page: Page, title: string, name: string, close = 'Close') {
  await expect(page.getByRole('dialog', { name: title })).toBeVisible();
  await look(page, name);
  await button(page, close).last().click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

test('connections that work, and another network', async ({ page }) => {
  await signIn(page, 'gen3@example.com');
  await openSettings(page, 'Connectivity');
  await expect(page.getByTestId('wifi-card')).toContainText('Good');
  await look(page, 'gen3-connectivity-list', TAGS);
  await button(page, 'Change').click();
  await expect(button(page, 'Upstairs')).toBeVisible();
  await look(page, 'gen3-connectivity-networks');
  // Choosing the network already in use opens advice about it instead of a password field.
  await button(page, 'Maple-5G, connected').click();
  await lookAtSheet(
    page,
    'A 2.4GHz network is the most reliable',
    'gen3-sheets-unreliable-network',
  );

  await button(page, 'Upstairs').click();
  await page.getByLabel('Wi-Fi Network Password').fill('not-the-one');
  await button(page, 'Connect').click();
  await expect(page.getByText('Incorrect password')).toBeVisible();
  await look(page, 'gen3-connectivity-password');
  // Commands are held before the second Connect, so that the connecting state lasts long enough to
  // be looked at.
  await holdCommands(page);
  await button(page, 'Connect').click();
  await expect(page.getByText('Connecting to Upstairs')).toBeVisible();
  await look(page, 'gen3-connectivity-connecting');
});

test('connections in trouble, and the warnings on leaving', async ({ page, simulator }) => {
  const account = 'gen3-trouble@example.com';
  await signIn(page, account);
  await openSettings(page, 'Connectivity');
  await expect(page.getByTestId('ethernet-card')).toContainText('No internet');
  await look(page, 'gen3-connectivity-trouble', TAGS);
  await page.getByText(/Please ensure the .+ is powered on/).scrollIntoViewIfNeeded();
  await look(page, 'gen3-connectivity-trouble-end', TAGS);
  await button(page, 'Connection help').click();
  await lookAtSheet(page, 'Connection help', 'gen3-sheets-connection-help');

  await goBack(page);
  await lookAtSheet(page, 'The Wi-Fi connection is poor', 'gen3-sheets-poor-wifi');
  // Leaving brings a different warning depending on the connections. The card must read Not
  // connected before going back again, or the app might still judge by the poor Wi-Fi.
  await simulator.steer('connections', { account, wifi: null });
  await expect(page.getByTestId('wifi-card')).toContainText('Not connected');
  await goBack(page);
  await lookAtSheet(
    page,
    'Using only a cellular connection is not recommended',
    'gen3-sheets-only-cellular',
  );
});
