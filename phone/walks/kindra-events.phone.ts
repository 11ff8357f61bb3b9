/*
 * Takes a home through an event that manages its load, then through the switch for overload
 * protection, and last through the welcome of a new account. In the first test the simulator
 * changes the event while its screen stays open, so the screen has to follow without a press. The
 * second test goes on in the same session; the third logs out because the welcome needs another
 * account.
 */
import { goBack, gone, logOut, openSettings, press, see, signIn, simulator } from '..';

const account = 'kindra@example.com';

test('an event is followed until it is a recap', async () => {
  await signIn(account);
  await simulator.steer('load-management', { account, isActive: true });
  await press('WEXO Kindra™ event');
  await see('Kindra Event');
  await see('kindra-event-sentence', /Water heater/);
  // The held circuit joins an event that is already on screen, so the list must grow while it is
  // being shown.
  await simulator.steer('held-circuit', { account, name: 'Pool pump', isHeld: true });
  await see('managed-appliance-item-card', /Pool pump/);
  await simulator.steer('load-management', { account, isActive: false });
  await see('Kindra Event Recap');
  await see('Need to make changes?');
  await press('Close');
  await gone('kindra-event-info');
});

test('overload protection is switched off', async () => {
  await openSettings('Backup overload protection');
  await press('button-switch-touchable');
  // This text answers the switch alone; the change is confirmed as saved only after the button
  // below is pressed.
  await see('Overload protection disabled');
  await press('kindra-off-grid-save-button');
  await see('Your change has been saved.');
  await goBack();
});

test('the welcome leads to the settings, and they to the guidelines', async () => {
  await logOut();
  await signIn('kindra-welcome@example.com');
  await press('Welcome to WEXO Kindra™');
  await press('Get Started');
  await press('About Kindra');
  await see('Appliances with internal clocks');
});
