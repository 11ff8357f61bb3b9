/*
 * Follows breakers from the panel view to their details: renaming, switching off, an outage, a
 * pause by Kindra and the way from the charger. The simulator changes the home's state while the
 * app is open, and the walk waits for the screen to follow. The first test ends on the panel view,
 * the second goes back to the carousel, and the third starts there.
 */
import { LATE_MORNING } from '../../simulator/remoteControl';
import { fire, gone, press, see, signIn, simulator, type } from '..';
import { goBack } from '../gen3';

const account = 'gen3-trouble@example.com';

test('the panel shows its breakers and feeders, and takes a new name', async () => {
  // The load is set before the sign-in; it is the 4,000W that panel-breaker-1 has to show.
  await simulator.steer('draw', { account, name: 'Water heater', watts: 4000 });
  await simulator.steer('reachable', { account, charger: true });
  await simulator.setClock(LATE_MORNING, 1);
  await signIn(account);
  await press('Hardware');
  await press('Open the panel');
  await see('panel-breaker-1', /Water heater.*4,000W.*On/);
  await see('solar-battery-feeder');
  await see('empty-breaker');

  await press('panel-view-header-more-button');
  await press('Edit panel name');
  await type(/-input-field/, 'Cellar panel');
  await press('Save');
  await see('panel-view', /Cellar panel/);
  await press('panel-view-header-more-button');
  await press('Send breaker map');
  await press('send-breaker-map-sheet-footer-send-breaker-map-button');
  await press('breaker-map-sent-sheet-footer-close-button');
});

test('a breaker is turned off, and one that Kindra paused is turned on', async () => {
  await press('panel-breaker-13');
  await see('Space 13 & 15');
  await press('breaker-toggle');
  await press('I understand');
  await see('breaker-status', 'Off');
  await press('breaker-details-header-more-button');
  await type('edit-circuit-name-sheet-third-circuit', 'Cellar lights');
  await press('Save');
  await see('breaker-circuit', /Cellar lights/);
  // During the outage the toggle only leads to "Off for now". Once the outage is over the breaker
  // must go on by itself, without another press.
  await simulator.setOutage(true, { account, batteryPercent: 40 });
  await press('breaker-toggle');
  await see(/^Off for now/);
  await simulator.setOutage(false, { account });
  await see('breaker-status', /On$/);
  await goBack();

  await simulator.steer('load-management', { account, isActive: true, names: ['Water heater'] });
  await see('panel-breaker-1', /Paused/);
  await press('panel-breaker-1');
  await press('breaker-toggle');
  // A paused breaker needs this second consent; pressing the toggle alone isn't enough.
  await press('Turn on anyway');
  await see('breaker-status', /4,000W.*On/);
  await goBack();
  await gone('breaker-details');
  // The second step back leaves the panel view for the carousel, where the next test begins.
  await goBack();
});

test('the charger leads to its breaker', async () => {
  // Tests have no layout, so the carousel is told its width: 4 pages of 390. Scrolling to x = 390
  // then means page 390 / 390 = 1, the second one, which is the charger's.
  await fire('device-carousel', 'contentSizeChange', 4 * 390, 600);
  await fire('device-carousel', 'scroll', { nativeEvent: { contentOffset: { x: 390, y: 0 } } });
  await press('Open the charger’s breaker');
  await see('Space 9 & 11');
});
