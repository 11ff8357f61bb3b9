/*
 * Walks the app's ways in against a simulated identity service: passwords, an invitation link, a
 * reset link, an authenticator code and the simulated home. The tests run in order on one app,
 * which the first starts, so each picks up on the screen that the last one left.
 */
import { totp } from '../../simulator/identity/totp';
import {
  enterPassword,
  expectErrors,
  goBack,
  gone,
  logOut,
  openLink,
  press,
  see,
  simulator,
  startApp,
  TAB_BAR,
  type,
} from '..';

const NEW_PASSWORD = 'My-New-Home-2';

test('a wrong password is told', async () => {
  startApp();
  await enterPassword('sunny@example.com', 'wrong');
  await see(/Incorrect email or password/);
});

test('a form that an invitation has found at work is free once its link has failed', async () => {
  expectErrors(/Network error/);
  // One identity request is held for 60 seconds, which keeps the form at work while the link is
  // opened.
  await simulator.fail({ service: 'identity', delayMs: 60_000, times: 1 });
  // Not awaited, since `press` waits until the request that it starts has ended.
  void enterPassword('sunny@example.com');
  await gone('login-button');
  // From here identity requests answer 503, so the sign-in that the link starts fails.
  await simulator.fail({ service: 'identity', status: 503 });
  await openLink('first_login?user=new@example.com&email=new@example.com&code=Welcome-Home-1');
  await press('Go Back');
  // Zero times ends the failures. The wrong password below can then get a real refusal.
  await simulator.fail({ service: 'identity', times: 0 });
  await enterPassword('sunny@example.com', 'wrong');
  await see(/Incorrect email or password/);
});

test('a lost invitation is sent again', async () => {
  await press(/Resend Access Link/);
  await type(/Enter your email address/, 'new@example.com');
  await press('Resend Link');
  await see(/If the email new@example.com is linked/);
  await goBack();
});

test('a forgotten password is replaced through the link of an e-mail', async () => {
  await press(/Forgot password/);
  await type(/Enter your email address/, 'sunny@example.com');
  await press('Send Email');
  await see(/An email has been sent to sunny@example.com/);

  // The simulator hands out the code that the e-mail would carry, so it is asked for after the
  // e-mail is sent.
  const code = await simulator.code('sunny@example.com');
  await openLink(`reset_password?email=sunny@example.com&code=${code}`);
  await type(/New password/i, NEW_PASSWORD);
  await type(/Confirm Password/i, NEW_PASSWORD);
  await press('Save Password');
  await see(/New password saved/);
});

test('a code of the authenticator app follows the password', async () => {
  await enterPassword('code@example.com');
  await see(/Enter the 6-digit code from the authenticator app/);
  await type('otp-input', totp('JBSWY3DPEHPK3PXPJBSWY3DPEHPK3PXP', Date.now()));
  await see(TAB_BAR);
  // The next test needs the signed-out screen.
  await logOut();
});

test('an outage can be tried in a simulated home', async () => {
  await press(/Explore a Simulated WEXO Home/);
  await press('The Devav Ezuduvizo');
  await press('tab-bar-settings-stack-button');
  await press('Initiate Outage');
  await see('Power Outage!');
});
