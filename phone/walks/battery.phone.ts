/*
 * Follows four sample accounts through battery calibration and the gateway password. One running
 * app serves them all, so each test after the first logs out before it signs in with an account
 * whose battery is in another state. Steps check the screen, apart from the web portal, which is
 * read from the links handed to the system.
 */
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { goBack, gone, host, logOut, openSettings, press, see, signIn, type } from '..';

test('a battery is calibrated with the help of its own app', async () => {
  await signIn('calibrating@example.com');
  await press('Battery calibration in progress');
  await press('How do I find this information?');
  await press('Web portal');
  expect(host.openedOutside.at(-1)).toContain('enlighten');
  await press('Go back');

  await press('calibrate-battery-mode');
  await press('Savings mode');
  await press('calibrate-battery-charge');
  // A letter between the digits mustn't stop the calibration from going through.
  await type('calibrate-battery-charge-input', '1a5');
  // Going back with a mode and a charge entered asks for confirmation, and the calibration is sent
  // from that question.
  await goBack();
  await see('Are you sure?');
  await press('Calibrate WEXO');
  await see('Battery Calibration Complete');
  await gone('calibrate-battery-save-button');
});

test('a forgotten gateway password has its help, and the grid is switched meanwhile', async () => {
  await logOut();
  await signIn('gateway@example.com');
  await openSettings('Tesla Powerwall');
  await see('Not connected to Tesla');
  await press('Change or forgot password');
  await see('TEG-4K7');
  await press('Done');

  await type('powerwall-password-input', 'a guess');
  await press('Update');
  await press('Go to settings');
  await gone('powerwall-password-input');

  // The password is still outstanding here, so the last two checks belong together: the grid was
  // switched, and the battery goes on asking for its password.
  await press('tesla-powerwall');
  await press('Manually go off-grid');
  await press('Go off-grid');
  await see('Your home is off-grid');
  await see('Your battery needs its password');
});

test('the first gateway has an address of its own', async () => {
  await logOut();
  await signIn('first-gateway@example.com');
  await openSettings('Tesla Powerwall');
  await see('Connected to Tesla');
  await press('Change or forgot password');
  await see('TEG-2B9');
  await see('powerwall-forgot-change-gateway1-local-button');
  await press('Done');
  await goBack();
});

test('without a battery the calibration is empty, and lets the homeowner go', async () => {
  await logOut();
  await signIn('plain@example.com');
  NavigationService.navigate(Routes.CALIBRATE_BATTERY);
  // The pattern is anchored at both ends, so a charge figure beside the label would fail it. That
  // proves the field starts empty.
  await see('calibrate-battery-charge', /^Current charge level$/);
  await press('calibrate-battery-charge');
  await type('calibrate-battery-charge-input', '50');
  // Only the charge is filled in, and going back leaves at once, without the question that the
  // first test answers.
  await goBack();
  await gone('calibrate-battery-save-button');
});
