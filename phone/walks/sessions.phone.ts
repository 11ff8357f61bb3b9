/*
 * Signs in, leaves and signs out at awkward moments, to check that a late answer never opens a
 * screen or a session for the wrong user. Delays in the simulator hold an answer back while the
 * walk goes on, and a wait then lets it arrive before the last look. The first test starts the
 * app, and the others go on from the sign-in screen or the session that the one before has left.
 */
import { totp } from '../../simulator/identity/totp';
import {
  enterPassword,
  eventually,
  expectErrors,
  goBack,
  gone,
  logOut,
  press,
  see,
  simulator,
  startApp,
  TAB_BAR,
  type,
} from '..';

const account = 'two-panels@example.com';

/**
 * The code is made at the moment of typing, because it is valid only for a short time.
 */
const typeCode = () => type('otp-input', totp('JBSWY3DPEHPK3PXPJBSWY3DPEHPK3PXP', Date.now()));

/** Whether the app would find a session if it started again right now. */
const isSignedIn = async () => Boolean(await require('@/platform/identity').getUserName());

/**
 * Goes back through the app's own navigation, without a button on the screen. The module is asked
 * for only when this is called.
 */
const pressBack = () => require('@/shell/services/navigation').NavigationService.goBack();

const pass = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

test('the answer to a request that was left opens nothing', async () => {
  startApp({ keys: { GOOGLE_SERVICES_IOS: 'x', GOOGLE_SERVICES_ANDROID: 'x' } });
  await simulator.fail({ service: 'resend-invitation', delayMs: 1000 });
  await press(/Resend Access Link/);
  await type(/Enter your email address/, 'new@example.com');
  // Not awaited, since `press` waits until the request that it starts has ended.
  void press('Resend Link');
  await pass(200);
  await goBack();
  // Together with the 200 ms before, this outlasts the delay of 1000 ms, so the answer has come by
  // the time of the check.
  await pass(1500);
  await see('login-button');
});

test('a code whose check was left opens no home over that of the next user', async () => {
  await enterPassword('code@example.com');
  await see('otp-input');
  // Only the check of the code is slow. The sign-in of the next user must not wait as well, hence
  // the single time.
  await simulator.fail({ service: 'identity', delayMs: 4000, times: 1 });
  await typeCode();
  await pass(200);
  await goBack();
  await enterPassword(account);
  await see('Harbor View');
  // The late answer has arrived after this wait. The home is looked at twice, since the first look
  // may come too early to catch a change.
  await pass(4000);
  await see('Harbor View');
});

test('a log-out is over before the services have answered', async () => {
  await simulator.fail({ service: 'graphql', operation: 'DeregisterDevice', delayMs: 10_000 });
  // Not awaited yet: the sign-in screen has to appear while the service still holds its answer
  // back for ten seconds.
  const end = logOut();
  await see('login-button');
  expect(await isSignedIn()).toBe(false);
  // Waits for the rest of the log-out, so that it doesn't run on into the next test.
  await end;
});

test('after a right code only the home is asked for again, and whoever goes back is signed out', async () => {
  expectErrors(/No answer/);
  await enterPassword('code@example.com');
  await see('otp-input');
  const home = { service: 'graphql', operation: 'GetUserIdentifyInfo' };
  // Without a number of times the fault stays until it is lifted below, so it meets both sign-ins.
  await simulator.fail({ ...home, status: 503 });
  await typeCode();
  await see('Your home could not be loaded.');
  await gone('otp-input');
  await goBack();
  await see('login-button');
  // The sign-in screen may show before the session has ended, so this is asked repeatedly.
  await eventually(async () => expect(await isSignedIn()).toBe(false));

  await enterPassword('code@example.com');
  await see('otp-input');
  await typeCode();
  await see('Your home could not be loaded.');
  // The code was right, so once the fault is gone 'Try Again' has to reach the home without a new
  // code.
  await simulator.fail({ ...home, times: 0 });
  await press('Try Again');
  await see(TAB_BAR);
  await logOut();
});

test('whoever goes back from new terms is signed out', async () => {
  await enterPassword('terms@example.com');
  await see(/We have updated our Terms/);
  pressBack();
  await see('login-button');
  await eventually(async () => expect(await isSignedIn()).toBe(false));
});

test('what is still asked about a user who has left gives nobody else their session', async () => {
  const { identity } = require('@/platform/identity');
  await enterPassword(account);
  await see(TAB_BAR);
  // Keeps the first user's object beyond the log-out, as a request that is still running would.
  const left = await identity.getCurrentUser();
  // The first user's session ends at the identity provider only after this answer.
  await simulator.fail({ service: 'graphql', operation: 'DeregisterDevice', delayMs: 10_000 });
  await logOut();
  await enterPassword('plain@example.com');
  await see(TAB_BAR);
  // The second user's token is the measure: after the questions about the first user it must be
  // unchanged.
  const token = await identity.getAccessToken();
  // Left alone, the provider's library would renew the last user's session on the second call, and store
  // it as the current one.
  for (let times = 0; times < 2; times += 1) await identity.getPreferredMFA(left);
  expect(await identity.getAccessToken()).toBe(token);
});
