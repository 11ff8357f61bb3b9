/*
 * Follows an invitation from its link through the account form and the setup of the home to the
 * home screen. It is a single test because each step needs the screen that the step before it
 * opened.
 */
import { openLink, press, see, startApp, TAB_BAR, type } from '..';

const link = 'first_login?user=new@example.com&email=new@example.com&code=Welcome-Home-1';

test('an invitation leads from its link to the home screen', async () => {
  startApp({ link });
  await type('create-account-name-input', 'Alex Rivera');
  await type('create-account-phone-input', '4155550132');
  await type('create-account-password-input', 'My-New-Home-42');
  await type('create-account-repeat-password-input', 'My-New-Home-42');
  await press('checkbox');
  await press('Save Changes');
  // Saving takes a while, so the homeowner opens the link in the mail once more.
  await openLink(link);

  // The field comes filled with the address. Waiting for it keeps a late default from replacing
  // the typed name.
  await see('name-your-home-input', '14 Maple Street');
  await type('name-your-home-input', 'Maple House');
  await press('Next');
  await press('Bathrooms');
  await press('Save circuits');
  await see(TAB_BAR);
  await see('Maple House');
});
