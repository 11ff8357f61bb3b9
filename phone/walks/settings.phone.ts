/*
 * Changes the Wi-Fi network, the always-on circuits and the second step of the sign-in. One
 * account stays signed in for all tests, and each ends where the next can find its entry in the
 * settings. Codes are not fixed: one is asked of the simulator, the other is computed from the key
 * that the app copies.
 */
import { totp } from '../../simulator/identity/totp';
import { goBack, gone, host, openSettings, press, see, signIn, simulator, type } from '..';

test('the panel moves to another Wi-Fi network, but to no open one', async () => {
  await signIn();
  await openSettings('Internet Connection');
  await press('WiFi Network');
  await press('wifi-network-Guest');
  await see('Unsecured Wi-Fi not Available');
  await press('Go Back');

  await press('wifi-network-Neighbours');
  await type('wifi-password-input', 'long enough');
  await press('Connect to WiFi');
  // The form closes once the panel has joined, and the list of networks is shown again.
  await gone('wifi-password-input');
  await see('wifi-network-Maple-5G');
  await goBack();
  // Only the screen before the list names the network in use.
  await see('wifi-connection', /Neighbours/);
  await goBack();
});

test('always-on circuits are saved', async () => {
  await press('always-on-circuits');
  await press('Freezer');
  await press('Save circuits');
  await see('Done!');
});

test('codes by text message are turned on and off', async () => {
  await press('2-step-verification');
  await press('security-option-sms');
  await see('setup-sms-phone-input', /0132/);
  await press('Send Code');
  await see('Resend code');
  // 'Resend code' shows that a code has been sent, so the simulator has one to give by now.
  await type('otp-input', await simulator.code('sunny@example.com'));
  // Taking it away again leaves the account without a second step for the next test.
  await press('Remove SMS Authenticator');
  await press('Remove');
});

test('an authenticator app is set up', async () => {
  await press('security-option-totp');
  await press('security-key');
  await see('Copied to clipboard');
  await press('Continue');
  // The copied key and the present time give the code that an authenticator app would show. Typing
  // it is enough, as no button follows.
  await type('otp-input', totp(host.clipboard ?? '', Date.now()));
  await see('Authenticator App Active');
});
