/*
 * Covers setting up a home and changing that setup later: the account, the home's name, the
 * always-on circuits and the panel's Wi-Fi. `createAccount` goes from an invitation to the step
 * that names the home, while `openSetting` logs in to an existing home and opens one entry of its
 * settings. The offline tests then use `comeBack`, which makes the app believe that its page was
 * hidden and is in view again.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './simulator';

const home = (page: Page) => page.getByTestId('app-bottom-tab-bar');

async function createAccount(page: Page) {
  // The address and the code come with the link, so only the name, the phone number and a password
  // are left to fill in.
  await page.goto('/first_login?user=new@example.com&email=new@example.com&code=Welcome-Home-1');
  await page.getByTestId('create-account-name-input').fill('Alex Rivera');
  await page.getByTestId('create-account-phone-input').fill('4155550132');
  await page.getByTestId('create-account-password-input').fill('My-New-Home-42');
  await page.getByTestId('create-account-repeat-password-input').fill('My-New-Home-42');
  await page.getByRole('checkbox').press('Space');
  await page.getByRole('button', { name: 'Save Changes' }).press('Enter');
}

async function openSetting(page: Page, email: string, name: string) {
  await page.goto('/');
  await page.getByLabel('Email address').fill(email);
  await page.getByLabel('Password', { exact: true }).fill('Simulated-Home-1');
  await page.getByText('Log in', { exact: true }).click();
  await home(page).getByRole('tab', { name: 'Settings' }).click();
  await page.getByText('All settings').click();
  // The exact match keeps the name from also matching a longer text that contains it.
  await page.getByText(name, { exact: true }).click();
}

test('an invited homeowner names the home, picks the always-on circuits and is in the app', async ({
  page,
}) => {
  await createAccount(page);
  const name = page.getByTestId('name-your-home-input');
  // The suggested address has to be there first, so that the text typed next replaces it.
  await expect(name).toHaveValue('14 Maple Street');
  // A lone space counts as no name, so Enter brings up the alert and the step stays open.
  await name.fill(' ');
  await name.press('Enter');
  await expect(page.getByRole('alert')).toHaveText('Please enter your name');
  await name.fill('Maple House');
  await page.getByText('Next').click();

  await page.getByRole('checkbox', { name: 'Bathrooms' }).click();
  await page.getByText('Save circuits').click();
  await expect(home(page)).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Maple House' })).toBeVisible();
});

test('the back button of the last step leads into the app, which reminds of it', async ({
  page,
}) => {
  await createAccount(page);
  await expect(page.getByTestId('name-your-home-input')).toHaveValue('14 Maple Street');
  await page.getByText('Next').click();
  await expect(page.getByText('Save circuits')).toBeVisible();
  await page.getByTestId('navigation-back-button').click();
  await expect(home(page)).toBeVisible();
  // The reminder leads back to the step that was left, where the circuits can still be saved.
  await page.getByText('Locate Router/Modem').click();
  await expect(page.getByText('Save circuits').last()).toBeInViewport();
});

test('always-on circuits are kept, and a refused one says why', async ({ page }) => {
  await openSetting(page, 'sunny@example.com', 'Always-on circuits');
  const circuits = page.getByRole('checkbox');
  await expect(circuits.nth(0)).toHaveAccessibleName('Internet and alarm');
  // This circuit is turned down as soon as it is picked, with the reason on the screen. The next
  // one can still be chosen and saved.
  await page.getByRole('checkbox', { name: 'EV charger' }).click();
  await expect(page.getByText('WEXO Drive cannot be selected')).toBeVisible();
  await page.getByRole('checkbox', { name: 'Freezer' }).click();
  await page.getByText('Save circuits').click();
  await expect(page.getByText('Done!')).toBeVisible();

  await page.getByTestId('always-on-circuits').click();
  await expect(page.getByRole('checkbox', { name: 'Freezer' })).toBeChecked();
  // "Internet and alarm" came first before. Now the circuit that was just saved does, so the
  // choice also shows in the order of the list.
  await expect(circuits.nth(0)).toHaveAccessibleName('Freezer');
});

test('the panel moves to another Wi-Fi network, unless the network refuses', async ({ page }) => {
  await openSetting(page, 'sunny@example.com', 'Internet Connection');
  await page.getByText('WiFi Network').click();
  const network = (name: string) => page.getByTestId(`wifi-network-${name}`);
  // The network in use can't be picked. After the move at the end of this test, the two networks
  // have swapped these states.
  await expect(network('Maple-5G')).toBeDisabled();

  await network('Guest').click();
  await expect(page.getByText('Unsecured Wi-Fi not Available')).toBeVisible();
  await page.getByText('Go Back').click();

  await network('Neighbours').click();
  const password = page.getByTestId('wifi-password-input');
  // An empty password is turned down at the field itself, whereas "short" gets as far as a result
  // that offers another try.
  await password.fill('');
  await password.press('Enter');
  await expect(page.getByRole('alert')).toHaveText('Wrong password');
  await password.fill('short');
  await page.getByText('Connect to WiFi').click();
  await expect(page.getByText('Your panel connection has not been updated.')).toBeVisible();
  await page.getByText('Try Again').click();

  await network('Neighbours').click();
  // The password that failed isn't kept for the next attempt.
  await expect(password).toHaveValue('');
  await password.fill('long enough');
  await password.press('Enter');
  await expect(network('Neighbours')).toBeDisabled();
  await expect(network('Maple-5G')).toBeEnabled();
});

test('an offline panel is brought back over its own access point', async ({ page }) => {
  await openSetting(page, 'offline@example.com', 'Internet Connection');
  await page.getByText('WiFi Network').click();
  await expect(page.getByText('We cannot connect to the panel')).toBeVisible();
  await expect(page.getByText('Wexo-').first()).toBeVisible();

  // The wait starts before the click, or the new window could open unnoticed.
  const opened = page.waitForEvent('popup');
  await page.getByText('Next', { exact: true }).click();
  const panelPage = await opened;
  await panelPage.getByLabel('Password').fill('long enough');
  await panelPage.getByRole('button', { name: 'Connect' }).click();
  await expect(panelPage.getByText('The panel is connected.')).toBeVisible();
  await panelPage.close();

  // On its return the app looks for the panel again and shows the networks in place of the steps.
  await comeBack(page);
  await expect(page.getByTestId('wifi-network-Maple-5G')).toBeDisabled();
});

test.describe(() => {
  // Cutting the connection makes the page's requests and its socket fail, and these are the errors
  // to expect from it.
  test.use({ expectedErrors: [/INTERNET_DISCONNECTED|WebSocket/] });

  test('a phone without internet still finds the way to an offline panel', async ({ page }) => {
    const steps = page.getByText('We cannot connect to the panel');
    const wifi = page.getByTestId('wifi-connection');
    await openSetting(page, 'offline@example.com', 'Internet Connection');
    await wifi.click();
    await expect(steps).toBeVisible();

    // The return now happens without a network, so the app can't learn anything new about the
    // panel and has to keep the steps on the screen.
    await page.context().setOffline(true);
    await comeBack(page);
    await expect(steps).toBeVisible();
    await page.getByTestId('navigation-back-button').last().click();
    // The app treats the phone as offline only after a few failed tries.
    await expect(page.getByTestId('cellular-connection')).toHaveCount(0, { timeout: 20_000 });
    // The label and the state are separate pieces of text that are read without a space between
    // them.
    await expect(wifi).toHaveText('WiFi NetworkDisconnected');
    await wifi.click();
    await expect(steps).toBeVisible();
  });
});

/** Sends the events of a page that is left and opened again: Playwright never hides a page. */
async function comeBack(page: Page) {
  for (const state of ['hidden', 'visible']) {
    // The property has to be configurable because the loop defines it twice. Otherwise the second
    // definition, with another value, would throw.
    await page.evaluate((visibility) => {
      Object.defineProperty(document, 'visibilityState', { value: visibility, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }, state);
  }
}

test("the browser's back button stays on the step that names the home", async ({ page }) => {
  await createAccount(page);
  const name = page.getByTestId('name-your-home-input');
  await expect(name).toHaveValue('14 Maple Street');
  await name.fill('Maple House');
  // Each press uses up a history entry, and the poll waits until the app has put one back. Without
  // it, a quick second press could leave the page. The typed name also has to survive every press.
  for (const _press of [1, 2, 3]) {
    await expect.poll(() => page.evaluate(() => history.state?.depth)).toBeGreaterThan(0);
    await page.goBack();
    await expect(name).toHaveValue('Maple House');
  }
});
