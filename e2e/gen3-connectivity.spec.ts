/*
 * Drives the Connectivity screen of a simulated home in a browser: the cards for cable, Wi-Fi and
 * cellular, the warnings on leaving, devices that come back, and the joining of a Wi-Fi network.
 * Tests put the home into a state with `simulator.steer`, before signing in or while the page is
 * open, and then check what the page makes of it. `openNetworks` leads to the list of networks and
 * `join` from that list through the password form. Neither waits for an outcome, so the caller has
 * to check it.
 */
import type { Page } from '@playwright/test';
import { LATE_MORNING } from '../simulator/remoteControl';
import { openSettings } from './gen3';
import { goBack } from './goBack';
import { expect, signIn, test } from './simulator';

test.beforeEach(({ simulator }) => simulator.setClock(LATE_MORNING, 1));

const account = 'gen3@example.com';
const WIFI_PASSWORD = 'Simulated-Wifi-1';

/**
 * Without `exact`, Playwright accepts a part of the name in any case: "Connect" would also find
 * "Maple-5G, connected", and a click fails when several buttons match.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
const card = (page: Page, kind: string) => page.getByTestId(`${kind}-card`);
const password = (page: Page) => page.getByLabel('Wi-Fi Network Password');

/**
 * `last` picks one button where a dialog has two of the same name. Waiting until the dialog is
 * gone keeps the next step from acting on a sheet that is still closing, and a later check for "no
 * dialog" from seeing this one.
 */
async function closeSheetWith(page: Page, name: string) {
  await page.getByRole('dialog').getByRole('button', { name, exact: true }).last().click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

/**
 * Needs a home with a Wi-Fi connection: without one the card offers "Set up" instead of "Change".
 * Whatever the scan is to answer has to be arranged before this call.
 */
async function openNetworks(page: Page) {
  await signIn(page, account);
  await openSettings(page, 'Connectivity');
  await button(page, 'Change').click();
}

/**
 * Starts from the list and takes a network that isn't the connected one, whose button has ",
 * connected" in its name.
 */
async function join(page: Page, network: string, secret: string) {
  await button(page, network).click();
  // A click waits until the screen has slid in, which `fill` doesn't do.
  await password(page).click();
  await password(page).fill(secret);
  await button(page, 'Connect').click();
}

test('leaving with cellular alone is warned of, until a cable brings the internet', async ({
  page,
  simulator,
}) => {
  const warning = heading(page, 'Using only a cellular connection is not recommended');
  await simulator.steer('connections', { account, wifi: null });
  await signIn(page, account);
  await openSettings(page, 'Connectivity');
  await expect(heading(page, 'Main panel (gateway)')).toBeVisible();
  await expect(card(page, 'ethernet')).toHaveText(/Wired connection\s*Not connected/);
  await expect(card(page, 'wifi')).toHaveText(/Wi-Fi\s*Not connected\s*Set up/);
  await expect(card(page, 'cellular')).toHaveText(/Cellular\s*Good/);
  await goBack(page);
  await expect(warning).toBeVisible();
  // This choice stays on the Connectivity screen, where the next check looks for the card.
  await closeSheetWith(page, 'Go back to set up connections');

  // A cable that is plugged in but has no internet doesn't count as a way out, so the warning has
  // to come a second time.
  await simulator.steer('connections', { account, ethernet: 'no-internet' });
  await expect(card(page, 'ethernet')).toContainText('No internet');
  await goBack(page);
  await expect(warning).toBeVisible();
  await closeSheetWith(page, 'Close');

  await simulator.steer('connections', { account, ethernet: 'connected' });
  await expect(card(page, 'ethernet')).toContainText('Connected');
  await goBack(page);
  await expect(heading(page, 'Settings')).toBeVisible();
  // Checked after the heading, because a count of zero would pass at once, before a warning had
  // the time to open.
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('a poor Wi-Fi is warned of, and a fair one is not', async ({ page, simulator }) => {
  // 24 is the highest signal that still reads "Poor"; the second half of the test takes 25, the
  // lowest that reads "Fair" and lets one leave unasked.
  await simulator.steer('connections', { account, wifiSignal: 24 });
  await signIn(page, account);
  await openSettings(page, 'Connectivity');
  await expect(card(page, 'wifi')).toHaveText(/Maple-5G\s*Poor\s*Change/);
  await goBack(page);
  await expect(page.getByRole('dialog')).toContainText(
    /The Wi-Fi connection is poor\s*Move the router closer.*\s*Alternatively/,
  );
  // Unlike "Close" in the test above, "Continue" does leave the screen.
  await closeSheetWith(page, 'Continue');
  await expect(heading(page, 'Settings')).toBeVisible();

  await simulator.steer('connections', { account, wifiSignal: 25 });
  await button(page, 'Connectivity').click();
  await expect(card(page, 'wifi')).toContainText('Fair');
  await goBack(page);
  await expect(heading(page, 'Settings')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('a battery and a charger come back, and there is help meanwhile', async ({
  page,
  simulator,
}) => {
  const account = 'gen3-trouble@example.com';
  // One text is expected for the battery and the charger together: the checks below fail if two
  // elements match.
  const hint = page.getByText(/Please ensure the .+ is powered on/);
  await signIn(page, account);
  await openSettings(page, 'Connectivity');
  await expect(card(page, 'drive-connection')).toContainText('Not connected');
  await expect(card(page, 'backup-connection')).toHaveText(/Battery connection\s*Not connected/);
  await expect(hint).toBeVisible();

  await button(page, 'Connection help').click();
  await expect(page.getByRole('dialog').getByRole('listitem')).toHaveCount(6);
  await closeSheetWith(page, 'Close');

  await simulator.steer('reachable', { account, battery: true, charger: true });
  await expect(card(page, 'drive-connection')).toHaveText(/Wired connection\s*Connected/);
  // The title changes too: "Battery connection" while the battery is away, "Wired connection" once
  // it is back.
  await expect(card(page, 'backup-connection')).toHaveText(/Wired connection\s*Connected/);
  await expect(hint).toBeHidden();

  // With the whole home offline nothing is known of the two devices. The cards must say so instead
  // of "Not connected", and the hint to power something on must stay away.
  await simulator.steer('offline', { account, isOffline: true });
  await expect(card(page, 'drive-connection')).toContainText('Unknown');
  await expect(card(page, 'backup-connection')).toContainText('Unknown');
  await expect(hint).toBeHidden();
  await simulator.steer('offline', { account, isOffline: false });

  // "(gateway)" is added by the page and is no part of the name: saving "Cellar" gives the heading
  // "Cellar (gateway)".
  await button(page, 'Edit House panel (gateway)').click();
  await page.getByRole('textbox', { name: 'Panel name' }).fill('Cellar');
  await closeSheetWith(page, 'Save');
  await expect(heading(page, 'Cellar (gateway)')).toBeVisible();
});

test('a network is joined once its password is right; 5 GHz is advised against', async ({
  page,
}) => {
  await openNetworks(page);
  // This click waits for the list to arrive; before that, the absence of "Guest" below would prove
  // nothing.
  await button(page, 'Maple-5G, connected').click();
  // The network "Guest" has no password, so the list leaves it out.
  await expect(page.getByTestId(/-wifi-network$/).filter({ hasText: 'Guest' })).toHaveCount(0);
  await closeSheetWith(page, 'Switch to a different network');
  await button(page, 'Maple-5G, connected').click();
  await closeSheetWith(page, 'Continue with 5GHz network');
  await expect(page.getByText('Enter credentials for Maple-5G')).toBeVisible();
  await expect(button(page, 'Connect')).toBeDisabled();
  await goBack(page);

  await join(page, 'Upstairs', 'not-the-one');
  await expect(page.getByText('Incorrect password')).toBeVisible();
  await expect(password(page)).toHaveValue('not-the-one');
  // Editing alone takes the message away, before anything is sent again.
  await password(page).fill(WIFI_PASSWORD);
  await expect(page.getByText('Incorrect password')).toBeHidden();
  await password(page).press('Enter');
  await expect(button(page, 'Upstairs, connected')).toBeVisible();
  await goBack(page);
  await expect(card(page, 'wifi')).toHaveText(/Upstairs\s*Good/);
});

test.describe(() => {
  // The nameless `describe` limits this allowance to the one test inside it.
  test.use({ expectedErrors: [/Failed to get list of wifi networks/] });

  test('a scan that has failed can be tried again', async ({ page, simulator }) => {
    // Set before the list opens, since opening it starts the scan. Only that one command is
    // refused, so "Try again" gets an answer.
    await simulator.nextCommand('refused', { name: 'WiFiTrait' });
    await openNetworks(page);
    await closeSheetWith(page, 'Close');
    await expect(page.getByText('We couldn’t get any networks')).toBeVisible();
    await button(page, 'Try again').click();
    await expect(button(page, 'Maple-5G, connected')).toBeVisible();
    await expect(button(page, 'Try again')).toHaveCount(0);
  });
});

test('a slow join is waited for, longer than any other command', async ({ page }) => {
  // Triples the time limit of the test, as the wait for the join may take 30 seconds by itself.
  test.slow();
  await openNetworks(page);
  await join(page, 'Garden shed', WIFI_PASSWORD);
  // Seeing this text first places the two immediate checks below in the middle of the join.
  await expect(page.getByText('Connecting to Garden shed')).toBeVisible();
  // Checked without waiting: the field and the button go anyway when the join has ended.
  expect(await password(page).isVisible()).toBe(false);
  expect(await button(page, 'Connect').isVisible()).toBe(false);
  await expect(button(page, 'Garden shed, connected')).toBeVisible({ timeout: 30_000 });
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('a failed join is told, also to someone who has left; a late success moves nobody', async ({
  page,
}) => {
  const failure = page.getByRole('dialog', { name: /went wrong/ });
  // Makes the answer come late without relying on timing: the request that carries the password is
  // held back until the list is on screen again, and only then let through. Other messages pass at
  // once.
  async function joinAndLeave(network: string, secret: string) {
    // The promise runs its function immediately, so `letThrough` is the real release before anyone
    // can call it; the empty function only gives it a first value.
    let letThrough = () => {};
    const left = new Promise<void>((resolve) => {
      letThrough = resolve;
    });
    await page.route('**/SendMessages', async (route) => {
      if (route.request().postDataBuffer()?.includes(secret)) await left;
      // `fallback` hands the request to handlers registered earlier. On the second call that
      // includes the one from the first, whose promise is already resolved and holds nothing up.
      await route.fallback();
    });
    await join(page, network, secret);
    await expect(page.getByText(`Connecting to ${network}`)).toBeVisible();
    await goBack(page);
    await expect(heading(page, 'Select a Wi-Fi network')).toBeVisible();
    letThrough();
  }

  await openNetworks(page);
  await join(page, 'Neighbours', WIFI_PASSWORD);
  await expect(failure).toBeVisible();
  await closeSheetWith(page, 'Close');
  // After a failure the form stays open and filled in, so going back is a step of its own here.
  await expect(password(page)).toHaveValue(WIFI_PASSWORD);
  await goBack(page);

  await joinAndLeave('Upstairs', 'not-the-one');
  await expect(failure).toBeVisible();
  await closeSheetWith(page, 'Close');

  await joinAndLeave('Upstairs', WIFI_PASSWORD);
  await expect(button(page, 'Upstairs, connected')).toBeVisible();
  await expect(page.getByRole('progressbar', { name: 'Loading' })).toHaveCount(0);
  // A join that succeeds in front of the user returns from the form to the list. Done once more
  // for someone already on the list, that step would leave it.
  await expect(heading(page, 'Select a Wi-Fi network')).toBeVisible();
});
