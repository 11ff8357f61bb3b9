/*
 * Sends links into the app while something stands in their way: unsaved changes, an open menu or
 * terms that are not yet accepted. A screen with changes asks first, and one without them closes
 * at once. The link must still reach its destination afterwards. The first four tests pass one
 * running app along, so each begins on the screen that the one before it has left open.
 */
import {
  enterPassword,
  expectErrors,
  fire,
  goBack,
  gone,
  logOut,
  openLink,
  press,
  see,
  signIn,
  simulator,
  type,
} from '..';
import { panelsReport } from '../kindraPanels';

const account = 'kindra-welcome@example.com';

/**
 * The key goes into the query unescaped, so a caller can append parameters to it, as the second
 * test does with its filters.
 */
const follow = (destinationKey: string) =>
  openLink(`destination?destinationKey=${destinationKey}&buildingId=CURRENT&fromBackground=true`);

test('a link into a tab asks before it closes a screen with changes above the tabs', async () => {
  await signIn(account);
  await panelsReport(2);
  await press('Welcome to WEXO Kindra™');
  await press('Get Started');
  // The action of a screen reader moves the row without a drag. The new order is not saved, which
  // is what makes the link ask below.
  await fire('Priority of Heat Strip', 'accessibilityAction', {
    nativeEvent: { actionName: 'increment' },
  });
  await see('Save Changes');
  await follow('NOTIFICATIONS');
  await press('Continue without saving');
  await see('Account Notifications');
  await gone('Event preferences');
});

test('a screen without changes gives way at once, and the link arrives whole', async () => {
  await follow('SUPPORT');
  await gone('Account Notifications');
  const [home] = await simulator.state(account);
  const spaceId = home?.circuits.find(({ name }) => name === 'Kitchen')?.spaceId;
  // The encoding keeps the quotes, braces and colon of the JSON within one parameter. A link that
  // lost its filters on the way would not have the Kitchen behind the consumption screen.
  await follow(`CIRCUIT_CONSUMPTION&filters=${encodeURIComponent(JSON.stringify({ spaceId }))}`);
  await see('Energy use over time');
  await goBack();
  await see('editable-text-input', 'Kitchen');
});

test('a battery calibration that is not saved is asked about, too', async () => {
  await goBack();
  await logOut();
  await signIn('calibrating@example.com');
  await press('Battery calibration in progress');
  await press('calibrate-battery-mode');
  await press('Savings mode');
  await press('calibrate-battery-charge');
  // The 15 is typed but not saved, so the link that follows has to ask.
  await type('calibrate-battery-charge-input', '15');
  await follow('NOTIFICATIONS');
  await see('Are you sure?');
  // In this question 'Go back' agrees to leave the calibration, and the waiting link then goes on
  // to its screen.
  await press('Go back');
  await see('Account Notifications');
});

test('a menu gives way to the form of a reset link, and to the sign-in screen', async () => {
  await press('tab-bar-settings-stack-button');
  await see('more-menu');
  await openLink('reset_password?email=sunny@example.com&code=123456');
  await see('reset-password-input');
  await goBack();
  await press('tab-bar-settings-stack-button');
  await see('more-menu');
  // A request to the panel may be under way.
  expectErrors(/RenewalFailed/);
  // The sessions end at the service while the menu is open. The app has to notice this by itself,
  // as nothing is pressed before the sign-in screen is expected.
  await simulator.steer('revoke-sessions', { account: 'calibrating@example.com' });
  await see('login-button');
  await gone('more-menu');
});

test('no link leads past the terms, and what it asked for opens after the yes', async () => {
  await enterPassword('terms@example.com');
  await see('terms-check');
  // Two links arrive before the terms are accepted. This one has to wait, while the reset form
  // opens at once. Going back from the form leads to the terms again, and the first link must have
  // outlasted that detour.
  await follow('NOTIFICATIONS');
  await openLink('reset_password?email=sunny@example.com&code=123456');
  await see('reset-password-input');
  await goBack();
  await press('checkbox');
  await press('Continue');
  await see('Account Notifications');
});
