/*
 * Visits the statistics by tab and by link, then breaks the battery's connection and looks for the
 * notice. The later tests stay in the session that the first signs in to, so they depend on its
 * order.
 */
import { gone, openLink, press, see, signIn, simulator } from '..';

test('the statistics show energy and cost for every source', async () => {
  // The clock is set before the sign-in, because the dates below follow from it: 21:07 becomes
  // 9:07pm, and the year runs to June 18.
  await simulator.setClock('2026-06-18T21:07:00-07:00', 0);
  await signIn();
  await see('Maple Street');
  await press('tab-bar-stats-stack-button');
  await see('June 18, as of 9:07pm');
  await see('What used the most energy?');
  await press('Cost ($)');
  await see('energy-cost', /\$\d+\.\d\d total/);
  await press('Year');
  await see('January 1 to June 18, 2026');
  await see('What cost the most?');

  await press('quantified-home-tab-grid');
  await see('How the grid got its energy');
  await press('quantified-home-tab-solar');
  await see('Carbon emissions avoided');
  await press('quantified-home-tab-battery');
  await see('Battery use over time');
  await gone('Solar energy generated');
});

test("a link opens the charger's tab", async () => {
  // The filters are JSON inside a query, so their braces and quotes have to be escaped.
  const filters = encodeURIComponent(JSON.stringify({ category: 'Drive' }));
  await openLink(
    `destination?destinationKey=STATS&buildingId=CURRENT&filters=${filters}&fromBackground=true`,
  );
  await see('Charged with Sunshine');
  await see('Of your total home consumption');
});

test('a battery that lost its connection says so', async () => {
  await simulator.raiseFault({ code: 'PT_BATTERY_CONNECTION_LOST' });
  await press('tab-bar-flow-stack-button');
  await see('No connection to your battery');
  await press('tab-bar-stats-stack-button');
  await press('quantified-home-tab-battery');
  await see('Storage system disconnected');
  // Number, unit and label are matched as one run of text, without spaces between them.
  await see('left-total', '0kWhDischarged');
});
