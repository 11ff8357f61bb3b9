/*
 * Enrolls an appliance by hand, from a link to the list through the questions about the appliance
 * to its entry as enrolled. The second test starts on the screen where the first one ended and
 * follows the way out.
 */
import { goBack, gone, openLink, press, see, signIn, type } from '..';

test('a link leads to the appliances, and one is enrolled by hand', async () => {
  await signIn('monitoring@example.com');
  await see(/^Enroll/);
  await openLink(
    'destination?destinationKey=QUALIFIED_APPLIANCES_LIST&buildingId=CURRENT&fromBackground=true',
  );
  await press('Freezer');
  await press('None of these');
  await press('Lid');
  await press('Basement');
  await type(/how old/, '4');
  await press('Continue');

  await press('Other');
  await type('Brand Name', 'North Wind');
  await press('Continue');
  await see('Freezer, enrolled');
});

test('the thanks lead back to the list, which asks before it is left', async () => {
  await press('Continue');
  await see('Thank you for enrolling');
  // Back from the thanks must show the list, not the form that has just been completed.
  await press('navigation-back-button');
  await see('Freezer, enrolled');
  // The list itself doesn't close at once: it asks, and only 'Exit' leaves it.
  await goBack();
  await see('Your enrolled appliances will be saved.');
  await press('Exit');
  await gone('Freezer, enrolled');
  await see(/FAQ/);
});
