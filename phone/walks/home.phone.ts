/*
 * Checks that the home screen shows the live power of the home that is open, and that the app can
 * move to another home by the menu or by an invitation. Expected values come from the simulator's
 * state for the account, so no reading is written down here. The tests share one signed-in app:
 * the first opens home 0, the second moves to home 1, and the third returns to home 0.
 */
import { PanelSelectorEvents, panelSelectorEvent } from '@/legacy/navigation/panelSelectorEvent';
import { gone, openLink, press, see, signIn, simulator, type } from '..';

const ACCOUNT = 'two-panels@example.com';

/**
 * Rounds to a tenth of a kilowatt: 1234 W becomes 12 / 10 and reads 1.2kW, while 2000 W reads 2kW
 * without a decimal. A missing home gives NaNkW.
 */
async function seeHomePower(home: number) {
  const watts = (await simulator.state(ACCOUNT))[home]?.homePower ?? Number.NaN;
  await see('source-button-home', `${Math.round(watts / 100) / 10}kW`);
}

test('the home screen follows the home', async () => {
  await simulator.setClock('2026-06-21T11:00:00-07:00', 0);
  await signIn(ACCOUNT);
  await see('Harbor View');
  await seeHomePower(0);
  await simulator.setClock('2026-06-21T19:00:00-07:00', 0);
  await seeHomePower(0);
});

test('the more menu leads to another home', async () => {
  await press('tab-bar-settings-stack-button');
  await press('Switch panel');
  await press(/Cedar Lane/);
  await gone('Harbor View');
  await seeHomePower(1);
});

test('an accepted invitation leads to its home, and leaves no search of the one before', async () => {
  await press('Circuits');
  await type('search-bar-input', 'laundry');
  await see('Results for laundry');
  const home = (await simulator.state(ACCOUNT))[0];
  // The event is sent from outside the screens, while the search for laundry is still open in the
  // other home.
  panelSelectorEvent.emit(PanelSelectorEvents.SELECT_NEW_PANEL, home?.buildingId ?? '');
  await press('panel-selector-close');
  await see('Harbor View');
  await press('Circuits');
  // The circuits have to be on screen first, or the next check could pass merely because the list
  // hasn't opened yet.
  await see('activities-screen-scroll-view', /Heat pump/);
  await gone('Results for laundry');
});

test("a chat that can't open says so in a sheet", async () => {
  await openLink('destination?destinationKey=WEXO_CHAT&buildingId=CURRENT');
  await see('Something went wrong');
  await press('Continue');
  await gone('generic-error-sheet');
});
