/*
 * Walks the insights and the page of current use. A new insight arrives once by push message, and
 * once while the app is in the background and no message is delivered. The tests share a session,
 * and the load set at the beginning is still needed by the last one.
 */
import {
  eventually,
  gone,
  press,
  receivePush,
  see,
  setAppState,
  signIn,
  simulator,
  startApp,
} from '..';

const account = 'gen3@example.com';

test('the insights, and a new one by push message', async () => {
  await simulator.setClock('2026-06-21T11:00:00-07:00', 0);
  await simulator.steer('draw', { account, name: 'Oven', watts: 9000 });
  await startApp({ keys: { GOOGLE_SERVICES_IOS: 'x', GOOGLE_SERVICES_ANDROID: 'x' } });
  await signIn(account);
  await press('insights-notifications-button-touchable');
  await see('insights-item-0', /came from your own solar/);

  // The simulator creates the insight and returns the message, which is then handed to the phone.
  await receivePush(await simulator.steer('insight', { account }));
  await see('insights-item-0', /longer than usual/);
  // Items count from 0, so this is the fifth. After one is dismissed four remain, and number 4
  // must be gone.
  await see('insights-item-4');
  await press('Dismiss');
  await gone('insights-item-4');
  await press('Hide insights');
});

test('an insight that came while the phone lay aside is there when it is taken up', async () => {
  // The list that follows a dismissal may still be on its way, and would come without the new insight.
  const { queryClient } = require('@/shell/queryClient');
  const { listDispatchesQueryKey: queryKey } = require('@/trait-client/gen3');
  await eventually(() => expect(queryClient.isFetching({ queryKey })).toBe(0));

  setAppState('background');
  await simulator.steer('insight', { account, text: 'The heat pump ran all night.' });
  // No push is received this time, so becoming active is what has to bring the new insight.
  setAppState('active');
  await press('insights-notifications-button-touchable');
  await see('insights-item-0', /ran all night/);
  await press('Hide insights');
});

test('what’s on now leads to the largest breaker', async () => {
  await press('energy-flow-diagram-home-icon-touchable');
  // The 9000 W from the first test, shown as 9.00 kW; name and figure are joined without a space.
  await see('energy-consumption-breaker-cards-section-top5-breaker-1', /^Oven9\.00 kW/);
  await press('energy-consumption-breaker-cards-section-top5-breaker-1');
  await see('Space 6 & 8');
  await press('breaker-details-header-back-button');
  await press('energy-consumption-header-close-icon-touchable');
  await gone('What’s on now');
  await see('Maple Street');
});
