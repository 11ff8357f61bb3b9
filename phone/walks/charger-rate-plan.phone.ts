/*
 * Takes an account from its first charging schedule to a saved rate plan and on to removing it.
 * The tests share one session and build on each other: the plan removed at the end is the one
 * saved in the second test.
 */
import { goBack, gone, openLink, openSettings, press, see, signIn, simulator, type } from '..';

test('the first schedule begins with a welcome, and can be set by hand', async () => {
  await signIn('grid-charger@example.com');
  await see('source-button-home', /W/);
  await openLink('destination?destinationKey=WEXO_DRIVE&buildingId=CURRENT&fromBackground=true');
  await press('charge-option-schedule');
  await see(/^Welcome to Charge/);
  await press('Find Your Rate Plan');
  await see('zipcode-input');
  // Leaving the search for a plan raises a dialog first, and its "Back" button closes the search.
  await goBack();
  await see('cos-funnel-back-arrow-alert-modal');
  await press('Back');
  await gone('zipcode-input');
  await press('Schedule Manually');
  await press('Set Schedule');
  await see(/set to Charge on schedule mode/);
  await press('dropdown-alert');
});

test('a rate plan is added from the settings', async () => {
  await openSettings('Utility Rate Plan');
  await press('Find Your Rate Plan');
  await type('zipcode-input', '80205');
  await press('Next');
  await press('Bay Electric');
  // The search ignores case: "weekday" keeps "TOU-D (Weekday Nights)" and drops "EV2-A (Home
  // charging)".
  await type('search-bar-input', 'weekday');
  await gone('EV2-A (Home charging)');
  await press('TOU-D (Weekday Nights)');
  await see('recommended-schedule', /9 pm - 7 am/);
  await press('Save Rate Plan');
  await see('saved-rate-plan', /80205.*Bay Electric.*TOU-D/);
});

test('a removed plan makes way for another', async () => {
  // The update is held up for 2000 ms and then succeeds. With a try about every 50 ms, that leaves
  // time to catch the loading indicator.
  await simulator.fail({ service: 'graphql', operation: 'updateBuilding', delayMs: 2000 });
  await press('Remove Rate Plan');
  // The row and the dialog's button have the same text. A press takes the topmost match, so the
  // dialog must be open before the second press.
  await see('remove-rate-plan-alert-modal');
  await press('Remove Rate Plan');
  await see('utility-rate-plan-loading-indicator');
  await see('Add your rate plan');
});
