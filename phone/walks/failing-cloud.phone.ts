/*
 * Lets the query for the home fail, retries by hand, and then checks that the app recovers once
 * the query works.
 */
import { gone, host, press, see, signIn, simulator, startApp } from '..';

test('a home that doesn\'t load says so again after every "Try Again", until it comes', async () => {
  await startApp({ keys: { POLL_INTERVAL: '200' } });
  const home = { service: 'graphql', operation: 'CurrentUser' };
  await simulator.fail({ ...home, status: 503 });
  await signIn('sunny@example.com');
  await press('Try Again');
  for (let times = 1; times <= 2; times += 1) {
    await press('Contact WEXO');
    expect(host.openedOutside).toHaveLength(times);
    await press('Try Again');
    await gone('Contact WEXO');
  }
  await see('Contact WEXO');
  // Zero times ends the failure. Nobody presses "Try Again" after this, so the home has to come by
  // itself.
  await simulator.fail({ ...home, times: 0 });
  await gone('Contact WEXO');
  await see(/^Currently powered by/);
});
