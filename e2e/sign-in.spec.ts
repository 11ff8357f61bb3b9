/*
 * Drives the ways into an account through the real forms: password, second factor, forgotten
 * password, invitation and new terms. Each test starts on the simulator's page, which beforeEach
 * opens, and most end when the tab bar of the home appears. Codes that a user would get by text
 * message or e-mail are read from the simulator with readCode, after the step that sends them.
 * Tests that provoke refusals sit in groups with expectedErrors, because the page fixture fails a
 * test on any other console error.
 */
import type { Page } from '@playwright/test';
import { totp } from '../simulator/identity/totp';
import { holdBack } from './holdBack';
import { expect, type Simulator, test } from './simulator';

const PASSWORD = 'Simulated-Home-1';
const NEW_PASSWORD = 'My-New-Home-2';

const home = (page: Page) => page.getByTestId('app-bottom-tab-bar');
const signInButton = (page: Page) => page.getByRole('button', { name: 'Log in' });
const press = (page: Page, name: string) => page.getByRole('button', { name }).click();

async function signIn(page: Page, email: string, password = PASSWORD) {
  await page.getByLabel('Email address').fill(email);
  // Labels match by substring unless exact is set, so a longer label that contains "Password"
  // would match as well.
  await page.getByLabel('Password', { exact: true }).fill(password);
  await signInButton(page).click();
}

async function readCode(simulator: Simulator, account: string): Promise<string> {
  const answer = await fetch(`${simulator.url}/simulator/codes?account=${account}`);
  return (await answer.json()).code;
}

/** Everything that the page sends, writes to the console, keeps or shows in its address. */
function listen(page: Page) {
  const heard: string[] = [];
  // Only requests made after listen was called are heard, so it has to be called before the
  // sign-in. A request without a body adds an empty string.
  page.on('request', (request) => heard.push(request.url(), request.postData() ?? ''));
  page.on('console', (message) => heard.push(message.text()));
  return async () => {
    // Storage is read when the returned function is called, not when listening starts, so it shows
    // what the sign-in left behind.
    const kept = await page.evaluate(() => JSON.stringify({ ...localStorage, ...sessionStorage }));
    return [...heard, kept, page.url()].join('\n');
  };
}

test.beforeEach(({ page, simulator }) => page.goto(simulator.url));

test('a password opens the home, and stays between the user and the provider', {
  tag: '@tour',
}, async ({ page }) => {
  const hear = listen(page);
  await signIn(page, ' Sunny@Example.com ');
  await expect(home(page)).toBeVisible();
  const heard = await hear();
  // This shows that the sign-in traffic was really heard. Without it, the next check would also
  // pass on an empty record.
  expect(heard).toContain('PASSWORD_CLAIM_SIGNATURE');
  expect(heard).not.toContain(PASSWORD);
});

test('the keyboard alone signs in', async ({ page }) => {
  await page.getByLabel('Email address').focus();
  await page.keyboard.type('sunny@example.com');
  // Enter in the first field must move the focus on, since the password is then typed to whatever
  // has the focus.
  await page.keyboard.press('Enter');
  await expect(page.getByLabel('Password', { exact: true })).toBeFocused();
  await page.keyboard.type(PASSWORD);
  await page.keyboard.press('Enter');
  await expect(home(page)).toBeVisible();
});

test.describe('refused by the provider', () => {
  // The browser reports refused requests as console errors, and these two statuses are the ones
  // that the tests below cause.
  test.use({ expectedErrors: [/status of (400|503)/] });

  test('a wrong or missing password is told beside its field', async ({ page }) => {
    const error = page.getByRole('alert').filter({ hasText: 'Incorrect email or password' });
    // Both fields are still empty here. Typing an address has to hide the message again, so that
    // its next appearance can only come from the wrong password.
    await signInButton(page).click();
    await expect(error).toBeVisible();
    await page.getByLabel('Email address').fill('sunny@example.com');
    await expect(error).toBeHidden();
    await signIn(page, 'sunny@example.com', 'wrong');
    await expect(error).toBeVisible();
    await signIn(page, 'sunny@example.com');
    await expect(home(page)).toBeVisible();
  });

  test('a code of the authenticator app follows the password', async ({ page, simulator }) => {
    await signIn(page, 'code@example.com');
    await expect(page.getByText('Enter the 6-digit code from the authenticator app')).toBeVisible();
    const code = totp('JBSWY3DPEHPK3PXPJBSWY3DPEHPK3PXP', Date.now());
    // The wrong code must differ from the right one: if that happens to be 000000, 111111 is typed
    // instead.
    await page.keyboard.type(code === '000000' ? '111111' : '000000');
    await expect(page.getByText('Code does not match.')).toBeVisible();
    await expect(page.getByLabel('Enter Code')).toHaveValue('');

    // The identity provider accepts a code only once, so "Try Again" loads only the home again.
    await simulator.fail({
      service: 'graphql',
      operation: 'GetUserIdentifyInfo',
      status: 503,
      times: 1,
    });
    // Typed without clicking the field, so the refused attempt must have left it both empty and
    // focused.
    await page.keyboard.type(code);
    await expect(page.getByText('Your home could not be loaded.')).toBeVisible();
    await press(page, 'Try Again');
    await expect(home(page)).toBeVisible();
  });

  test('a code sent again replaces the one before', async ({ page, simulator }) => {
    const resend = page.getByRole('button', { name: 'Resend code' });
    const field = page.getByLabel('Enter Code');
    await signIn(page, 'text@example.com');
    await expect(page.getByText('Enter the 6-digit code sent to your phone')).toBeVisible();
    const first = await readCode(simulator, 'text@example.com');
    const wrong = first === '000000' ? '111111' : '000000';

    // The app checks no code while a new one is being sent, and sends none during a check.
    const check = await holdBack(page, '**/cognito', 'SMS_MFA_CODE');
    // Filling in the sixth digit is enough to start the check; there is no button to press.
    // Resending must be impossible until the check has ended.
    await field.fill(wrong);
    await expect(resend).toBeDisabled();
    check();
    await expect(page.getByText('Code does not match.')).toBeVisible();
    const send = await holdBack(page, '**/cognito', 'SRP_A');
    await resend.click();
    // Entered while the new code is still on its way. The field must be empty once the sending is
    // over, and the code must not have been checked.
    await field.fill(wrong);
    send();
    await expect(page.getByText('Code has been resent')).toBeVisible();
    await expect(field).toHaveValue('');
    await expect(resend).toBeDisabled();

    // Read only after the page has confirmed the resend; earlier, the simulator might still give
    // the first code.
    const second = await readCode(simulator, 'text@example.com');
    await field.fill(first);
    await expect(field).toHaveValue('');
    // The message about the last wrong code may still be fading out.
    await expect(page.getByText('Code does not match.').last()).toBeVisible();
    await field.focus();
    // insertText puts the whole text in at once, as pasting does. A code 123456 arrives as "123
    // 456", and the space must not make it fail.
    await page.keyboard.insertText(`${second.slice(0, 3)} ${second.slice(3)}`);
    await expect(home(page)).toBeVisible();
  });

  test('a forgotten password is replaced through the link of an e-mail', async ({
    page,
    simulator,
  }) => {
    await page.getByText('Forgot password').click();
    const email = page.getByLabel('Enter your email address');
    // Four attempts follow in order: an empty field, a malformed address, one without an account,
    // and a good one. Only the last leads back to the sign-in form.
    await press(page, 'Send Email');
    await expect(page.getByText('Please enter an email')).toBeVisible();
    await email.fill('sunny');
    await press(page, 'Send Email');
    await expect(page.getByText('You have entered an invalid email address.')).toBeVisible();
    await email.fill('nobody@example.com');
    await press(page, 'Send Email');
    await expect(page.getByText('No account has been fully set up')).toBeVisible();
    await email.fill('sunny@example.com');
    await press(page, 'Send Email');
    await expect(page.getByText('An email has been sent to sunny@example.com')).toBeVisible();
    await expect(signInButton(page)).toBeVisible();

    const code = await readCode(simulator, 'sunny@example.com');
    // The address is relative to baseURL, which is the simulator of this worker.
    await page.goto(`/reset_password?email=sunny@example.com&code=${code}`);
    const [password, repeated] = [page.getByLabel('New password'), page.getByLabel('Confirm Pass')];
    await password.fill('too-short');
    await press(page, 'Save Password');
    await expect(page.getByText('Password does not meet requirements')).toBeVisible();
    await password.fill(NEW_PASSWORD);
    // The second field is still empty, which counts as a mismatch and not as a password that is
    // too weak.
    await press(page, 'Save Password');
    await expect(page.getByText('Passwords do not match')).toBeVisible();
    await repeated.fill(NEW_PASSWORD);
    await press(page, 'Save Password');
    await expect(page.getByText('New password saved')).toBeVisible();
    // The message alone would not prove the change; signing in with the new password does.
    await signIn(page, 'sunny@example.com', NEW_PASSWORD);
    await expect(home(page)).toBeVisible();
  });

  test('a used reset link says so, and leads back to the sign-in', async ({ page }) => {
    await page.goto('/reset_password?email=sunny@example.com&code=123456');
    await page.getByLabel('New password').fill(NEW_PASSWORD);
    await page.getByLabel('Confirm Password').fill(NEW_PASSWORD);
    await press(page, 'Save Password');
    await expect(page.getByText('Reset password link expired')).toBeVisible();
    await press(page, 'Back');
    await expect(signInButton(page)).toBeVisible();
  });

  test('an expired invitation is sent again by itself', async ({ page, simulator }) => {
    // 9 × 24 × 3,600,000 ms is 777,600,000 ms. The simulator's clock is moved, not the browser's.
    const inNineDays = new Date(Date.now() + 9 * 24 * 3600_000);
    await simulator.setClock(inNineDays.toISOString());
    await signIn(page, 'new@example.com', 'Welcome-Home-1');
    await expect(page.getByText('Check email for new invite')).toBeVisible();
    await press(page, 'Return to login');
    // The same address and password are refused the first time and accepted now, because the first
    // attempt had the invitation renewed.
    await signIn(page, 'new@example.com', 'Welcome-Home-1');
    await expect(page.getByText('Create your Account')).toBeVisible();
  });
});

// This stands outside the group above, so no console error is expected: even an address without an
// invitation must be answered without one.
test('a lost invitation is sent again to who has one', async ({ page }) => {
  await page.getByText('Resend Access Link').click();
  const email = page.getByLabel('Enter your email address');
  await email.fill('new');
  await press(page, 'Resend Link');
  await expect(page.getByText('Please enter a valid email')).toBeVisible();
  await email.fill('sunny@example.com');
  await press(page, 'Resend Link');
  await expect(page.getByText('There is no invitation for this address.')).toBeVisible();
  await email.fill('new@example.com');
  await press(page, 'Resend Link');
  await expect(page.getByText('If the email new@example.com is linked')).toBeVisible();
  await page.goBack();
  await expect(signInButton(page)).toBeVisible();
});

test('an invitation leads from its link to the home screen', async ({ page, simulator }) => {
  await page.goto('/first_login?user=new@example.com&email=new@example.com&code=Welcome-Home-1');
  await expect(page.getByText('new@example.com')).toBeVisible();
  const save = page.getByRole('button', { name: 'Save Changes' });
  const phone = page.getByLabel('Enter your phone number');
  await page.getByLabel('Name').fill('Robin Rivera');
  await phone.fill('555 0132');
  // The number is seven digits long, without an area code. The field is left before the message is
  // expected, as a user would do before reading it.
  await phone.blur();
  await expect(page.getByText('Please enter a valid phone number')).toBeVisible();
  await phone.fill('415 555 0132');
  await expect(phone).toHaveValue('+1 (415) 555 0132');
  await page.getByLabel('Choose a password').fill(NEW_PASSWORD);
  await page.getByLabel('Confirm your password').fill(NEW_PASSWORD);
  // Everything is filled in except the checkbox, so that alone must keep the button disabled.
  await expect(save).toBeDisabled();
  await page.getByRole('checkbox').click();

  // When this request is refused, the identity provider already has the new password: the second
  // try has to go on from there.
  await page.route('**/graphql', (route) =>
    route.request().postData()?.includes('mutation UpdateUser')
      ? route.fulfill({ json: { data: null, errors: [{ message: 'Refused' }] } })
      : route.fallback(),
  );
  // The refusal arrives as an ordinary 200 answer with an errors list, so the browser logs no
  // failed load and the test needs no expectedErrors.
  await save.click();
  await expect(page.getByText("We can't log you in right now.")).toBeVisible();
  await press(page, 'Try Again');
  // Has to go before the second save, which would otherwise be refused like the first.
  await page.unroute('**/graphql');
  await save.click();

  const name = page.getByPlaceholder('Name your home');
  // The street is proposed once it is known.
  await expect(name).toHaveValue('14 Maple Street');
  // Typed only after the proposal has arrived, so that a late proposal can't overwrite the name.
  await name.fill('Rivera House');
  await press(page, 'Next');
  await press(page, 'Save circuits');
  await expect(home(page)).toBeVisible();
  // Asks the simulator itself, since the page could show a name that was never saved. With no
  // building, the name is undefined and the check fails.
  const [building] = await simulator.state('new@example.com');
  expect(building?.name).toBe('Rivera House');
});

test('new terms are accepted before the app opens', async ({ page }) => {
  const terms = page.getByRole('heading', { name: 'We have updated' });
  await signIn(page, 'terms@example.com');
  await expect(terms).toBeVisible();
  // Neither a reload nor going back and signing in again may get round the terms.
  await page.reload();
  await expect(terms).toBeVisible();
  await page.goBack();
  await signIn(page, 'terms@example.com');
  await expect(terms).toBeVisible();
  await expect(page.getByRole('button', { name: 'Continue' })).toBeDisabled();
  await page.getByRole('checkbox').click();
  await press(page, 'Continue');
  await expect(home(page)).toBeVisible();
  // The acceptance has to outlast the page, or the terms would come up again here.
  await page.reload();
  await expect(home(page)).toBeVisible();
});

test.describe('a sign-in that fails for another reason neither blames the password nor lasts', () => {
  test.use({ expectedErrors: [/Failed to load resource/] });

  for (const service of ['identity', 'graphql']) {
    test(`with ${service} down`, async ({ page, simulator }) => {
      await simulator.fail({ service, status: 503 });
      await signIn(page, 'sunny@example.com');
      await expect(page.getByText("We can't log you in right now.")).toBeVisible();
      // The fault is lifted before the reload, so that the sign-in form appears because no session
      // was kept and not because the service is still down.
      await simulator.fail({ service, times: 0 });
      await page.reload();
      await expect(signInButton(page)).toBeVisible();
    });
  }
});
