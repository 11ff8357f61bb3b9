/*
 * Walks the pages of the hardware carousel and the ways that lead to them: from the tab, from a
 * source on the home tab, and from a lost connection. The simulator sets loads and takes the panel
 * offline. The last test changes to another account, whose carousel offers an upgrade.
 */
import { fire, gone, host, press, see, signIn, simulator } from '..';
import { logOut } from '../gen3';

const account = 'gen3@example.com';

test('the devices tell what they are doing', async () => {
  // Midday in June, as the solar page below has to say that it is producing.
  await simulator.setClock('2026-06-21T12:00:00-07:00');
  await simulator.steer('draw', { account, name: 'EV charger', watts: 7200 });
  await signIn(account);
  await press('Hardware');
  await see('carousel-title', 'Main panel');
  await see('Open the panel');
  await see('panel-page', /EV charger/);
  await see('drive-page', /Drive charging/);
  await see('battery-page', /Battery charge/);
  await see('solar-page', /Solar producing/);
});

test('the home tab opens the page of a source', async () => {
  await press('Home');
  await press('energy-flow-diagram-home-battery-icon');
  await see('carousel-title', 'Tesla Powerwall 3');
  await see('Open the battery’s data');
});

test('a panel without a connection leads to the instructions', async () => {
  await simulator.steer('offline', { account, isOffline: true });
  await press('Troubleshoot');
  await see('WEXO is not connected to internet');
  await press('Back');
  // The button must vanish as soon as the panel is back, and the last test needs it connected.
  await simulator.steer('offline', { account, isOffline: false });
  await gone('Troubleshoot');
});

test('an upgrade opens the web site', async () => {
  await press('Home');
  await logOut();
  await signIn('gen3-plain@example.com');
  await press('Hardware');
  await see('carousel-title', 'Panel');
  await fire('device-carousel', 'contentSizeChange', 4 * 390, 600);
  // With 4 pages of 390, x = 3 * 390 = 1170 is the last page, counted as 3 from zero.
  await fire('device-carousel', 'scroll', { nativeEvent: { contentOffset: { x: 3 * 390, y: 0 } } });
  await press('UPGRADE');
  expect(host.openedOutside).toEqual(['https://www.wexo.example/']);
});
