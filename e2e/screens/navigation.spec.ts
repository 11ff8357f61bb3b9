/*
 * Takes the app through the ways into it and through what can stand in between: a refused sign-in,
 * a forgotten password, an expired invitation, a second factor, new terms, an outdated app or a
 * lost connection. It also covers the first steps of a new account, the panel's WiFi and the
 * simulated homes. The helpers act on the last match in the document, and `see` wants a text
 * within the viewport, which holds a look back until its screen has come into view. Groups that
 * provoke failures declare the errors they expect, so these allowances do not reach the other
 * tests.
 */
import type { Page } from '@playwright/test';
import { totp } from '../../simulator/identity/totp';
import { LATE_MORNING } from '../../simulator/remoteControl';
import { goBack } from '../goBack';
import { look } from '../look';
import { expect, fillInSignIn, signIn, test } from '../simulator';

/**
 * Screens that were left can still be in the document, so a name may match more than once. The
 * last match is the one pressed.
 */
const press = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).last().click();
const field = (page: Page, label: string) => page.getByLabel(label, { exact: true }).last();
/**
 * Stricter than visibility, which an element scrolled or moved off the screen would still satisfy.
 * The check is retried until the text is there or the time runs out.
 */
const see = (page: Page, text: string | RegExp) =>
  expect(page.getByText(text).last()).toBeInViewport();

async function openSettings(page: Page, account: string, row: string) {
  await signIn(page, account);
  await page.getByRole('tab', { name: 'Settings' }).click();
  await page.getByTestId('more-menu').getByText('All settings').click();
  await page.getByText(row, { exact: true }).click();
}

test.beforeEach(({ simulator }) => simulator.setClock(LATE_MORNING, 1));

test.describe('with refusals', () => {
  test.use({ expectedErrors: [/status of 400/] });

  test('the sign-in and its forms', async ({ page, simulator }) => {
    await page.goto('/');
    await see(page, 'Forgot password');
    await look(page, 'navigation-sign-in');
    // Pressed with both fields still empty, which is enough to be refused.
    await press(page, 'Log in');
    await see(page, 'Incorrect email or password');
    await look(page, 'navigation-sign-in-refused');

    await page.getByText('Forgot password').click();
    await press(page, 'Send Email');
    await see(page, 'Please enter an email');
    await look(page, 'navigation-forgot-password');
    await goBack(page);
    await page.getByText('Resend Access Link').click();
    await field(page, 'Enter your email address').fill('new@example.com');
    await look(page, 'navigation-resend-invitation');
    await press(page, 'Resend Link');
    await see(page, 'If the email new@example.com is linked');
    await look(page, 'navigation-invitation-sent');

    // Opens the page as the link in a reset message would, with the address and the code in the
    // query. The password is too short on purpose, to bring out the requirements.
    await page.goto('/reset_password?email=sunny@example.com&code=123456');
    await field(page, 'New password').fill('short');
    await press(page, 'Save Password');
    await see(page, 'Password does not meet requirements');
    await look(page, 'navigation-new-password');

    // Nine days (777,600,000 ms) after the real time of the test process, not after the time set
    // in `beforeEach`. By then the invitation has run out, so even its right password leads to the
    // notice.
    await simulator.setClock(new Date(Date.now() + 9 * 24 * 3600_000).toISOString());
    await page.goto('/');
    await fillInSignIn(page, 'new@example.com', 'Welcome-Home-1');
    await see(page, 'Check email for new invite');
    await look(page, 'navigation-invitation-expired');
  });

  test('a code at the sign-in', async ({ page }) => {
    await page.goto('/');
    await fillInSignIn(page, 'code@example.com');
    await see(page, 'Enter the 6-digit code');
    // No button is pressed after this: filling in the sixth digit is enough to have the code
    // checked and turned down.
    await field(page, 'Enter Code').fill('000000');
    await see(page, 'Code does not match.');
    await look(page, 'navigation-second-factor');
  });

  test('the second factor', async ({ page }) => {
    await openSettings(page, 'sunny@example.com', '2-step verification');
    await expect(page.getByTestId('security-option-totp')).toBeInViewport();
    await look(page, 'navigation-security');
    await page.getByTestId('security-option-sms').click();
    await expect(page.getByTestId('setup-sms-phone-input')).toHaveValue(/0132/);
    await look(page, 'navigation-security-phone');
    await press(page, 'Send Code');
    await see(page, 'Resend code');
    await look(page, 'navigation-security-phone-code');
    // Once from the code to the phone number, and once more to the list of options, where the
    // authenticator app is chosen next.
    await goBack(page);
    await goBack(page);

    await page.getByTestId('security-option-totp').click();
    await expect(page.getByRole('img', { name: 'Authenticator App' })).toBeVisible();
    await look(page, 'navigation-security-key');
    // Picks the key out of the surrounding text as groups of four base32 characters, each followed
    // by white space, the last one included. 'ABCD EFGH' and a line break give both groups, and
    // `totp` gets 'ABCDEFGH' once the white space is removed. Without a match the key is empty.
    const [key = ''] =
      (await page.getByTestId('security-key').innerText()).match(/([A-Z2-7]{4}\s)+/) ?? [];
    await press(page, 'Continue');
    await field(page, 'Enter Code').fill(totp(key.replace(/\s/g, ''), Date.now()));
    await see(page, 'Authenticator App Active');
    await look(page, 'navigation-security-active');
    await page.getByTestId('mfa-enabled-remove-button').click();
    await expect(page.getByRole('dialog')).toBeInViewport();
    await look(page, 'navigation-security-remove');
  });
});

test('an invitation, up to the home', async ({ page }) => {
  await page.goto('/first_login?user=new@example.com&email=new@example.com&code=Welcome-Home-1');
  await page.getByTestId('create-account-name-input').fill('Alex Rivera');
  await look(page, 'navigation-create-account');
  await page.getByTestId('create-account-phone-input').fill('4155550132');
  await page.getByTestId('create-account-password-input').fill('My-New-Home-42');
  // Leaves out the '-42' of the password above, so the look at the end of the form shows two that
  // differ. The full one is filled in afterwards, before the form is saved.
  await page.getByTestId('create-account-repeat-password-input').fill('My-New-Home');
  await page.getByRole('checkbox').press('Space');
  await look(page, 'navigation-create-account-end');
  await page.getByTestId('create-account-repeat-password-input').fill('My-New-Home-42');
  await press(page, 'Save Changes');
  await expect(page.getByTestId('name-your-home-input')).toHaveValue('14 Maple Street');
  await look(page, 'navigation-name-your-home');
  await press(page, 'Next');
  await see(page, 'Save circuits');
  await look(page, 'navigation-always-on-circuits');
});

test("the panel's connection", async ({ page }) => {
  await openSettings(page, 'sunny@example.com', 'Internet Connection');
  await page.getByText('WiFi Network').click();
  await expect(page.getByTestId('wifi-network-Maple-5G')).toBeVisible();
  await look(page, 'navigation-wifi-networks');
  await page.getByTestId('wifi-network-Neighbours').click();
  // An empty password sent with Enter is enough for the 'Wrong password' message, so no real
  // attempt with a guess is needed.
  await page.getByTestId('wifi-password-input').fill('');
  await page.getByTestId('wifi-password-input').press('Enter');
  await see(page, 'Wrong password');
  await look(page, 'navigation-wifi-password');
});

test('a panel without a connection', async ({ page }) => {
  await openSettings(page, 'offline@example.com', 'Internet Connection');
  await page.getByText('WiFi Network').click();
  await see(page, 'We cannot connect to the panel');
  await look(page, 'navigation-panel-offline');
});

test('a simulated home', async ({ page }) => {
  await page.goto('/');
  await page.getByText('Explore a Simulated WEXO Home').click();
  await see(page, 'Have a Code?');
  await look(page, 'navigation-simulated-homes');
  await page.getByText('Have a Code?').click();
  await expect(page.getByPlaceholder('CODE')).toBeInViewport();
  await look(page, 'navigation-code', { given: ['#c1c1c1 on #f2f2f2'] });
  await page.getByPlaceholder('CODE').fill('nope');
  await press(page, 'Access Simulations');
  await see(page, 'Your code is invalid.');
  await look(page, 'navigation-code-refused');
  await goBack(page);
  await page.getByText('The Ziraz Uravuveda', { exact: true }).click();
  await see(page, /^Currently powered/);
  await look(page, 'navigation-demo-banner');
  await page.getByTestId('demoMode.banner.droplet').click();
  // The banner takes a moment to leave. Waiting for its title to be out of view keeps it from
  // being caught halfway in the next look.
  await expect(page.getByTestId('demoMode.banner.title')).not.toBeInViewport();
  await look(page, 'navigation-demo-banner-closed');
  await page.getByRole('tab', { name: 'Feed' }).click();
  await look(page, 'navigation-demo-feed');
});

test('an outage', async ({ page }) => {
  await signIn(page, 'outage@example.com');
  // Waits for the frame to be fully opaque, since it would already count as visible while still
  // fading in.
  await expect(page.getByTestId('off-grid-frame')).toHaveCSS('opacity', '1');
  await look(page, 'navigation-off-grid');
});

test('new terms', async ({ page }) => {
  await page.goto('/');
  // Fills in the form without expecting the home, because the new terms come up in its place.
  await fillInSignIn(page, 'terms@example.com');
  await expect(page.getByRole('heading', { name: 'We have updated' })).toBeInViewport();
  await look(page, 'navigation-terms');
});

test.describe('an app that has to wait', () => {
  test.use({ expectedErrors: [/Failed to load resource/] });

  test('for a newer version, or for the internet', async ({ page, simulator }) => {
    await page.goto('/');
    await see(page, 'Forgot password');
    // The app is cut off in two ways: its reachability request fails, and the browser says that it
    // is offline. Setting `onLine` alone notifies nobody, so the event has to be sent as well.
    await page.route('**/reachability', (route) => route.abort());
    await page.evaluate(() => {
      Object.defineProperty(navigator, 'onLine', { value: false, configurable: true });
      window.dispatchEvent(new Event('offline'));
    });
    await see(page, 'You have lost connection to the internet.');
    await look(page, 'navigation-no-connection');

    const body = { homeowner: '99.0.0' };
    // A `fail` with status 200 is a normal answer with a body of its own. Version 99.0.0 is far
    // above the app's, which makes the app count as out of date.
    await simulator.fail({ service: 'required-version', status: 200, body });
    await page.goto('/');
    await see(page, 'Your App is Out of Date');
    await look(page, 'navigation-out-of-date');
    // The property set earlier through `evaluate` was lost with its document when the page was
    // loaded again. An init script runs in each new document before the page's own code, so the
    // next load finds itself offline from the start.
    await page.addInitScript(() => {
      Object.defineProperty(navigator, 'onLine', { get: () => false });
    });
    await page.goto('/');
    await see(page, 'No Network Connection');
    await look(page, 'navigation-offline');
  });
});
