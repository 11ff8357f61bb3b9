/*
 * Starts the app from a notification for the account's second home and expects the tab and the
 * home that it names.
 */
import { appLink, press, see, simulator, startApp } from '..';
import { seeTab } from '../gen3';

const account = 'gen3-two-homes@example.com';

test('a notification that starts the app opens its tab, in its home', async () => {
  // Asked before the app starts, since the notification has to carry the id of the home.
  const [, cedarLane] = await simulator.state(account);
  const destination = appLink(
    `destination?siteId=${cedarLane?.buildingId}&destinationKey=DESTINATION_KEY_KINDRA_EVENT_INFO&parameters={}`,
  );
  await startApp({
    keys: { GOOGLE_SERVICES_IOS: 'x', GOOGLE_SERVICES_ANDROID: 'x' },
    notification: { destination: encodeURIComponent(destination) },
    account,
  });
  await seeTab('Control');
  await press('Home');
  await see('Cedar Lane');
});
