/*
 * Walks one account's circuits through search, Areas, the panel view and the breaker map. Only the
 * first test signs in; each later one takes up the running app on the screen where the one before
 * left it, so the order of the tests matters and none of the later ones can run alone.
 */
import { expectErrors, fire, goBack, gone, press, see, signIn, simulator, type } from '..';

const ACCOUNT = 'breakers@example.com';

test('the search finds a circuit of the second panel', async () => {
  await signIn(ACCOUNT);
  await press('Circuits');
  await see('activities-screen-scroll-view', /^Heat pump/);
  await type('search-bar-input', 'cottage l');
  await see('Results for cottage l');
  await see('activities-screen-scroll-view', /^Cottage lights/);
  await gone('Heat pump');
  // The next test starts from this tab, so the search must not stay behind.
  await press('search-bar-clear');
});

test('an Area that was refused is made at the second try, then renamed and deleted', async () => {
  await press('By Area');
  await press('Add an Area');
  await press('Laundry');
  expectErrors(/createRoom/i);
  await simulator.nextCommand('refused', { name: 'createRoom' });
  await press('Save Changes');
  await press('Try Again');
  // The chosen circuit outlives the refusal, so Laundry isn't pressed a second time.
  await see('1 circuit selected');
  await press('Save Changes');
  await see('room-name-info', 'Area 1');

  await press('room-edit-name-button');
  await press('editable-text-edit-button');
  await type('editable-text-input', 'Cellar');
  await fire('editable-text-input', 'submitEditing');
  await see('Cellar have been updated.');
  await press('Delete Area');
  await see('Are you sure?');
  await press('Delete Area');
  await see('Areas make energy personal');
});

test('the panel shows its sources, and the battery leads to its statistics', async () => {
  await press('In Panel');
  await see('Upstream Loads');
  await see('panel-breaker-9', /^Solar/);
  await press('panel-breaker-12');
  await gone('Panel Breakers');
  await goBack();
  await see('Downstream Loads');
});

test('the breaker map is sent', async () => {
  await press(/^Send breaker map/);
  await press('yes-send-breaker-map-button');
  await see('New breaker map sent');
  // Counts the maps in the simulator, as the message on the screen alone wouldn't prove that one
  // arrived.
  expect(await simulator.steer('breaker-maps', { account: ACCOUNT })).toHaveLength(2);
});
