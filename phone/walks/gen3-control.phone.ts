/*
 * Follows a load event from its banner to the chart, to a paused breaker and to its end, then
 * opens the page that explains Kindra. The simulator starts and stops the event while the app is
 * open, and the second test continues on the page where the first one ended.
 */
import { LATE_MORNING } from '../../simulator/remoteControl';
import { gone, press, see, signIn, simulator } from '..';

const account = 'gen3@example.com';

test('an event leads from its banner to the chart and to the paused breaker', async () => {
  await simulator.steer('draw', { account, name: 'EV charger', watts: 7200 });
  await simulator.setClock(LATE_MORNING, 1);
  await signIn(account);
  const names = ['EV charger', 'Dryer'];
  await simulator.steer('load-management', { account, isActive: true, names });
  await press('Dryer paused');
  await see('kindra-electricity-flow', /Main panel: Active event/);
  await see('kindra-event-breakers', /1,440W/);

  await press('breaker-card-circuit-item-dryer');
  await see('breaker-details', /Dryer/);
  await press('Back');

  // No press ends the event: the open page has to notice the change and drop its list of breakers.
  await simulator.steer('load-management', { account, isActive: false });
  await see('All breakers available');
  await gone('kindra-event-breakers');
});

test('About Kindra plays its example', async () => {
  await press('Learn more');
  await see('kindra-example', /Example: WEXO panel/);
  await see('kindra-example', /Very rarely/);
  await press('Back');
  await gone('about-kindra');
});
