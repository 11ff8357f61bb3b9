/*
 * Goes through the forms of the settings, with most care for what happens when one is left before
 * or during a save. Slow answers from the simulator open the gap in which the user types on or
 * goes back. The tests return to the list of settings at their end, where the next one begins;
 * only the last signs in anew, because it needs an account with two panels.
 */
import { goBack, gone, host, logOut, openSettings, press, see, signIn, simulator, type } from '..';

test('the profile asks before it is left with changes', async () => {
  await signIn();
  await openSettings('Profile');
  await type('profile-name-input', 'Sam Rivera');
  await press('profile-save-button');
  await see('Your account information has been updated.');
  // The first name is already saved, so the question below can only concern this second one.
  await type('profile-name-input', 'Somebody else');
  await goBack();
  await press("Don't Save Changes");
  await gone('Exit without saving?');
  await gone('profile-name-input');
});

test('the home is renamed, also for whoever leaves before it is done', async () => {
  await press('name-of-home');
  await type('home-name-input', 'The Cottage');
  // Three seconds leave time to go back while the save is under way. 'Done!' then has to appear
  // over the list, after the form has closed.
  await simulator.fail({
    service: 'graphql',
    operation: 'updateBuilding',
    delayMs: 3000,
    times: 1,
  });
  await press('home-name-save-button');
  await goBack();
  await gone('home-name-input');
  await see('Done!');
});

// Each row names the entry in the settings, its field, its save button and the request that the
// save sends, which is the one to slow down.
test.each([
  ['profile', 'profile-name-input', 'profile-save-button', 'updateUser'],
  ['name-of-home', 'home-name-input', 'home-name-save-button', 'updateBuilding'],
])('what is typed into %s while it saves is asked about', async (row, field, save, operation) => {
  await press(row);
  await type(field, 'The Cabin');
  // The second save is slow, too, because the arrow ignores another press within a second.
  await simulator.fail({ service: 'graphql', operation, delayMs: 3000, times: 2 });
  await press(save);
  // The save that is running carries The Cabin. The Lodge comes after it, so going back must still
  // ask.
  await type(field, 'The Lodge');
  await goBack();
  await press('Save Changes');
  await see(save);
  // The question has saved The Lodge by now, and this press leaves the form without asking again.
  await goBack();
  await gone(field);
  // Opening the form anew shows which name was kept: the later one, not the one that was saved
  // first.
  await press(row);
  await see(field, 'The Lodge');
  await goBack();
});

test('a member is invited', async () => {
  await press('home-members');
  await press('add-member-button');
  await type('add-member-email-input', 'kim@example.com');
  await press('Send invite');
  await see('home-member-kim@example.com', /Pending Invite/);
  // The dialog closes by itself after the invitation, so a single step back leaves the list of
  // members.
  await gone('add-member-modal');
  await goBack();
});

test('a serial number is copied', async () => {
  await press('software-and-serial');
  await press('charger-serial-number-0');
  await see('Copied to clipboard');
  expect(host.clipboard).toBe('dr-2231-c04k0');
  await goBack();
});

test('the password is changed', async () => {
  await press('update-password');
  await type('current-password-input', 'Simulated-Home-1');
  await type('new-password-input', 'Another-Home-2');
  await type('repeated-password-input', 'Another-Home-2');
  await press('update-password-button');
  await see('Your password has been updated.');
  // A successful change closes the form, so there is no step back here.
  await gone('current-password-input');
});

test('the second of two panels is renamed and reconnected', async () => {
  await logOut();
  await signIn('two-panels@example.com');
  await openSettings('Software and Serial');
  await press('editable-text-edit-button');
  await type('editable-text-input', 'Barn');
  await press('editable-text-save-button');
  await gone('editable-text-save-button');
  await goBack();

  await press('emergency-reconnect');
  // The panel is chosen by the name it was given above, which shows that the change has reached
  // this screen, too.
  await press('Barn');
  await press('copy-network-password');
  // The password is ten hexadecimal digits in lower case; the pattern allows nothing around them.
  expect(host.clipboard).toMatch(/^[0-9a-f]{10}$/);
});
