/*
 * Opens one invitation link at two later dates and expects the way back to the login each time.
 */
import { gone, openLink, press, see, simulator, startApp } from '..';

const link = 'first_login?user=new@example.com&email=new@example.com&code=Welcome-Home-1';

test('every expired invitation brings a new one', async () => {
  // Both offsets count from this moment: goOn(20) means day 20, not day 29.
  const today = Date.now();
  const goOn = (days: number) =>
    simulator.setClock(new Date(today + days * 86_400_000).toISOString());

  await goOn(9);
  startApp({ link });
  await press('Return to login');
  await gone('Return to login');
  await goOn(20);
  await openLink(link);
  await see('Return to login');
});
