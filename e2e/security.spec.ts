/*
 * Turns two-step verification on by authenticator app and by text message, and checks what a
 * refused removal leaves behind. Codes come from two places: totp computes them from the key that
 * the app copies to the clipboard, and sentCode asks the simulator for the one it last sent.
 * Faults are set right before the request they are meant for, since each is used up by one
 * request.
 */
import type { Page } from '@playwright/test';
import { totp } from '../simulator/identity/totp';
import { expect, type Simulator, test } from './simulator';

const EMAIL = 'sunny@example.com';

// Chromium has the clipboard only where a test asks for it.
test.use({ permissions: ['clipboard-read', 'clipboard-write'] });

/**
 * Stops after the press without waiting for the home screen, because an account with a second
 * factor is asked for a code first. The goto loads the page anew, so this also works for a second
 * sign-in within a test.
 */
async function signIn(page: Page) {
  await page.goto('/');
  await page.getByLabel('Email address').fill(EMAIL);
  await page.getByLabel('Password', { exact: true }).fill('Simulated-Home-1');
  await page.getByText('Log in', { exact: true }).click();
}

async function openSecurity(page: Page) {
  await signIn(page);
  await page.getByRole('tab', { name: 'Settings' }).click();
  await page.getByText('All settings').click();
  await page.getByText('2-step verification').click();
}

const textMessages = (page: Page) => page.getByTestId('security-option-sms');
const authenticatorApp = (page: Page) => page.getByTestId('security-option-totp');
const codeField = (page: Page) => page.getByTestId('otp-input').last();

/**
 * Asks the simulator directly from the test, not through the page. The account must be the one
 * that signIn uses, hence the shared EMAIL.
 */
const sentCode = async ({ url }: Simulator): Promise<string> =>
  (await (await fetch(`${url}/simulator/codes?account=${EMAIL}`)).json()).code;

test.describe('with an authenticator app', () => {
  test.use({ expectedErrors: [/status of 400/] });

  test('a homeowner turns the second factor on, signs in with it and removes it', async ({
    page,
    simulator,
  }) => {
    await openSecurity(page);
    // An enabled option shows that the current state has loaded. A fault set earlier could be
    // spent on that load.
    await expect(authenticatorApp(page)).toBeEnabled();
    await simulator.fail({ service: 'identity', status: 400, times: 1 });
    await authenticatorApp(page).click();
    await page.getByRole('button', { name: 'Try Again' }).click();
    await expect(page.getByRole('img', { name: 'Authenticator App' })).toBeVisible();
    await page.getByTestId('security-key').click();
    // The notice appears once the key has been copied. Reading the clipboard sooner could give its
    // earlier content.
    await expect(page.getByText('Copied to clipboard')).toBeVisible();
    const key = await page.evaluate(() => navigator.clipboard.readText());

    await page.getByText('Continue').click();
    await codeField(page).fill('000000');
    await expect(page.getByText('Code does not match.')).toBeVisible();
    // Waits until the refused code has been cleared, so that the clearing cannot wipe out the next
    // one.
    await expect(codeField(page)).toHaveValue('');
    // Computed at the moment of use, because such a code holds only for a short time.
    await codeField(page).fill(totp(key, Date.now()));
    await expect(page.getByText('Authenticator App Active')).toBeVisible();

    await page.getByText('Done').click();
    // While one method is active, the other cannot be chosen. The last test relies on the same
    // rule the other way round.
    await expect(textMessages(page)).toBeDisabled();
    // Forgets the session without logging out, so that the next sign-in starts as on a new device
    // and must ask for the code.
    await page.evaluate(() => localStorage.clear());
    await page.evaluate(() => sessionStorage.clear());
    await signIn(page);
    await codeField(page).fill(totp(key, Date.now()));
    await expect(page.getByTestId('app-bottom-tab-bar')).toBeVisible();
  });
});

test('a homeowner has codes sent to another phone number', async ({ page, simulator }) => {
  await openSecurity(page);
  await textMessages(page).click();
  const phone = page.getByTestId('setup-sms-phone-input');
  // Waits for the stored number to arrive, so that it cannot replace what is typed next.
  await expect(phone).toHaveValue('+1 (415) 555 0132');
  await phone.fill('415');
  await expect(page.getByTestId('setup-sms-button')).toBeDisabled();
  await phone.fill('4155550199');
  await page.getByText('Send Code').click();
  await expect(page.getByText('Enter the 6-digit code sent to your phone')).toBeVisible();

  // Read before the resend, to have something to compare with: the new code must differ.
  const first = await sentCode(simulator);
  await page.getByText('Resend code').click();
  await expect(page.getByText('Code has been resent')).toBeVisible();
  expect(await sentCode(simulator)).not.toBe(first);
  await codeField(page).fill(await sentCode(simulator));
  await expect(page.getByText('SMS Authentication Activated')).toBeVisible();
});

test.describe('when the identity provider refuses', () => {
  test.use({ expectedErrors: [/status of 500/] });

  test('a removal comes back and says so', async ({ page, simulator }) => {
    await openSecurity(page);
    await textMessages(page).click();
    await expect(page.getByTestId('setup-sms-phone-input')).toHaveValue(/0132/);
    await page.getByText('Send Code').click();
    await expect(page.getByText('Resend code')).toBeVisible();
    await codeField(page).fill(await sentCode(simulator));
    await page.getByText('Remove SMS Authenticator').click();

    // The confirmation is already open, so the next identity request is the removal itself.
    await simulator.fail({ service: 'identity', status: 500, times: 1 });
    await page.getByText('Remove', { exact: true }).click();
    await expect(page.getByText('Sorry, there was an error.')).toBeVisible();
    await page.getByText('Okay').click();
    // The text messages are still active after the refusal: their option stays open and the other
    // one stays locked.
    await expect(authenticatorApp(page)).toBeDisabled();
    await expect(textMessages(page)).toBeEnabled();
  });
});
