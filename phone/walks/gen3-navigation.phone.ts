/*
 * Checks where links lead in an account with two homes: to the other home, and to one that isn't
 * its own. The last test relies on the home that the second one switched to.
 */
import { LATE_MORNING } from '../../simulator/remoteControl';
import { gone, openLink, press, see, signIn, simulator } from '..';
import { openSettings, seeTab } from '../gen3';

const account = 'gen3-two-homes@example.com';

const follow = (siteId?: string) =>
  openLink(
    `destination?siteId=${siteId}&destinationKey=DESTINATION_KEY_KINDRA_EVENT_INFO&parameters={}`,
  );

test('the data tab is an empty page', async () => {
  await simulator.setClock(LATE_MORNING, 1);
  await signIn(account);
  await see('Harbor View');
  await press('Data');
  await see('home-page');
  await press('Home');
});

test('a link closes the settings and opens the control tab of the other home', async () => {
  // The app opens in the first home, so the link names the second to prove the switch.
  const [, cedarLane] = await simulator.state(account);
  await openSettings();
  await follow(cedarLane?.buildingId);
  await gone('settings-dashboard');
  await seeTab('Control');
  await press('Home');
  await see('Cedar Lane');
});

test("a link to somebody else's home leads to the home tab and changes nothing", async () => {
  await press('Data');
  await follow('elsewhere');
  await press('Try Again');
  await seeTab('Home');
  // Still the home from the previous test: the failed link must not change the choice.
  await see('Cedar Lane');
});
