/*
 * Compares what the statistics screens show with the simulator's own meter totals. A test opens
 * the screen, asks the simulator for the totals since the start of a period and turns them into
 * the expected text with whole or figure; expectBarsOf then holds the chart to the same sum.
 * Screen and meters must stand at the same moment, so a test that moves the clock refreshes or
 * reopens the screen before it compares. Other tests cover failed loads, two panels, missing
 * history or costs, and a charger's miles.
 */
import type { Page } from '@playwright/test';
import type { Totals } from '../simulator/steering/totals';
import { openChargerDemo } from './chargerDemo';
import { dragBy } from './drag';
import { goBack } from './goBack';
import { expect, signIn, test } from './simulator';

/**
 * In Tokyo this moment is 1:07 pm on June 19, so a title worked out in the phone's time zone would
 * name the wrong day.
 */
const NOW = '2026-06-18T21:07:00-07:00';
/**
 * Each since is midnight at the home, and January's has the offset of winter time, -08:00. Tests
 * take entries by position (0 is today, 1 the week, 3 the year), so the order matters.
 */
const periods = [
  { name: 'Today', since: '2026-06-18T00:00-07:00', title: 'June 18, as of 9:07pm' },
  { name: 'Week', since: '2026-06-15T00:00-07:00', title: 'Monday to Thursday this week' },
  { name: 'Month', since: '2026-06-01T00:00-07:00', title: 'June 1 to 18' },
  { name: 'Year', since: '2026-01-01T00:00-08:00', title: 'January 1 to June 18, 2026' },
] as const;
const CHARGER = 'EV charger';
const MILES_PER_KWH = 3.5;

// The phone is a day ahead of the home.
test.use({ timezoneId: 'Asia/Tokyo', expectedErrors: [/503/] });
test.beforeEach(({ simulator }) => simulator.setClock(NOW, 0));

/**
 * A screen that was left can stay in the page with the same test ids, so the filter keeps only
 * what is on display.
 */
const shown = (page: Page, testId: string) =>
  page.getByTestId('quantified-home').getByTestId(testId).filter({ visible: true });
const choose = (page: Page, name: string) =>
  page.getByRole('tab', { name, exact: true }).filter({ visible: true }).click();
const whole = (value: number) => Math.round(value).toLocaleString('en-US');
/**
 * Below 1 it keeps one decimal: 0.34 gives 0.3, while 12.6 gives 13. The choice is made before
 * rounding, so 0.97 gives 1 and not 1.0.
 */
const figure = (value: number) => (value < 1 ? `${Math.round(value * 10) / 10}` : whole(value));
/**
 * What flows into the home from its three sources. Energy that goes into the battery or out to the
 * grid is not use, and is left out.
 */
const usedOf = (meters: Totals) => meters.solarToHome + meters.batteryToHome + meters.gridToHome;

async function openStatistics(page: Page, email?: string) {
  await signIn(page, email);
  await expect(page.getByRole('heading', { name: 'Maple Street' })).toBeVisible();
  await page.getByTestId('tab-bar-stats-stack-button').click();
}

/** What a screen reader is told of the chart's upper bars adds up to the total. */
const expectBarsOf = (page: Page, total: number) =>
  expect
    .poll(async () => {
      const names = await shown(page, 'history-card')
        .getByTestId('bar-chart-simple-chart-bar')
        .evaluateAll((bars) => bars.map((bar) => bar.closest('[aria-label]')?.ariaLabel ?? ''));
      // A label without a kWh figure turns the sum into NaN, which never matches, so the poll goes
      // on until every bar has its label or time runs out. The sum may be off by less than 0.5.
      return names.reduce((sum, name) => sum + Number(name.match(/([\d.]+) kWh/)?.[1]), 0);
    })
    .toBeCloseTo(total, 0);

test("every tab and period agrees with the home's meters", async ({ page, simulator }) => {
  test.slow();
  await openStatistics(page);
  for (const { name, since, title } of periods) {
    const meters = await simulator.steer<Totals>('totals', { since });
    const used = usedOf(meters);
    // The period is chosen on the Home tab alone. The Grid, Solar and Battery tabs below are held
    // to the same totals, so the choice has to carry over to them.
    await choose(page, 'Home');
    await choose(page, name);
    await expect(shown(page, 'collapsible-date')).toHaveText(title);
    await expect(shown(page, 'energy-used')).toHaveText(`${whole(used)}kWh used`);
    // The share of the use that didn't come from the grid: with 5 of 20 kWh from the grid, 100 -
    // 25 gives 75%.
    await expect(shown(page, 'self-sufficient-gauge')).toHaveAccessibleName(
      `${Math.round(100 - (meters.gridToHome / used) * 100)}%`,
    );
    await expectBarsOf(page, used);

    await choose(page, 'Grid');
    const taken = meters.gridToHome + meters.gridToBattery;
    const sent = meters.solarToGrid + meters.batteryToGrid;
    await expect(shown(page, 'left-total')).toHaveText(`${figure(taken)}kWhFrom the grid`);
    await expect(shown(page, 'right-total')).toHaveText(`${figure(sent)}kWhTo the grid`);
    await expectBarsOf(page, taken);

    await choose(page, 'Solar');
    const made = meters.solarToHome + meters.solarToBattery + meters.solarToGrid;
    // The text goes on with a comparison whose amount can't be worked out from these totals, so
    // the pattern leaves it open.
    await expect(shown(page, 'card-data-flow-card').first()).toHaveText(
      new RegExp(`^${whole(made)}kWhAbout .* this (time|point)`),
    );
    await expectBarsOf(page, made);

    await choose(page, 'Battery');
    const given = meters.batteryToHome + meters.batteryToGrid;
    const charged = meters.solarToBattery + meters.gridToBattery;
    await expect(shown(page, 'left-total')).toHaveText(`${whole(given)}kWhDischarged`);
    await expect(shown(page, 'right-total')).toHaveText(`${whole(charged)}kWhCharged`);
    await expectBarsOf(page, given);
  }
});

test('a year chosen on the battery tab is loaded, and a screen left behind still refreshes', async ({
  page,
  simulator,
}) => {
  await openStatistics(page);
  // Makes sure that the statistics screen has loaded once, so that it is the one left behind when
  // the year is chosen elsewhere.
  await expect(shown(page, 'energy-used')).toBeVisible();
  await page.getByTestId('tab-bar-flow-stack-button').click();
  await page.getByTestId('source-button-battery').click();
  await choose(page, 'Year');
  const year = await simulator.steer<Totals>('totals', periods[3]);
  await expect(shown(page, 'left-total').last()).toContainText(
    whole(year.batteryToHome + year.batteryToGrid),
  );
  await goBack(page);

  await page.getByTestId('tab-bar-stats-stack-button').click();
  // The year chosen on the battery screen must show here too, though it was never chosen on this
  // tab.
  await expect(shown(page, 'energy-used')).toContainText(whole(usedOf(year)));
  await simulator.setClock('2026-06-20T12:00:00-07:00', 0);
  await dragBy('mouse', shown(page, 'energy-used'), { y: 240 });
  const later = await simulator.steer<Totals>('totals', periods[3]);
  await expect(shown(page, 'energy-used')).toContainText(whole(usedOf(later)));

  await page.getByRole('button', { name: 'Go to Circuits' }).click();
  await expect(page.getByTestId('tab-bar-circuits-stack-button')).toHaveAttribute(
    'aria-selected',
    'true',
  );
});

test('a failed load says so, and a failed refresh leaves the figures', async ({
  page,
  simulator,
}) => {
  // Answers one getPanel request with 503. The fault is then used up, so the next refresh can show
  // the recovery.
  const refuseCharts = () =>
    simulator.fail({ service: 'graphql', operation: 'getPanel', status: 503, times: 1 });
  // The home screen's own request for the panel must not use up the fault.
  const settled = page.waitForResponse((response) =>
    Boolean(response.request().postData()?.includes('GetSpacesPriority')),
  );
  // The wait for the response is set up before sign-in, because waitForResponse misses a response
  // that has already arrived.
  await signIn(page);
  await settled;
  await expect(page.getByText('Transport')).toBeAttached();
  await refuseCharts();
  await page.getByTestId('tab-bar-stats-stack-button').click();
  await dragBy('mouse', page.getByText('Your stats could not be loaded.'), { y: 240 });
  // Also the expected figure at the end of the test, where the refused refresh must change
  // nothing.
  const used = usedOf(await simulator.steer<Totals>('totals', periods[0]));
  await expect(shown(page, 'energy-used')).toHaveText(`${whole(used)}kWh used`);
  await expect(page.getByLabel('Refreshing')).toBeHidden();

  // A refresh that worked would now give a title as of 11:50pm, so the old title below proves that
  // the refused one left the screen alone.
  await simulator.setClock('2026-06-18T23:50:00-07:00', 0);
  await refuseCharts();
  await dragBy('mouse', shown(page, 'energy-used'), { y: 240 });
  await page.getByTestId('generic-error-alert-modal').getByRole('button').click();
  await expect(page.getByLabel('Refreshing')).toBeHidden();
  await expect(shown(page, 'collapsible-date')).toHaveText(periods[0].title);
  await expect(shown(page, 'energy-used')).toHaveText(`${whole(used)}kWh used`);
  await expectBarsOf(page, used);
});

test('who comes back hours later sees the figures of now', async ({ page, simulator }) => {
  // Gives the page a clock that the test can move, before the app loads, so that hours pass
  // without waiting.
  await page.clock.install({ time: NOW });
  await openStatistics(page);
  await expect(shown(page, 'collapsible-date')).toHaveText(periods[0].title);

  // The second moment lies past midnight, so since moves on to June 19 and the totals of the day
  // start again.
  for (const [time, since, title] of [
    ['2026-06-18T23:30:00-07:00', '2026-06-18T00:00-07:00', 'June 18, as of 11:30pm'],
    ['2026-06-19T07:00:00-07:00', '2026-06-19T00:00-07:00', 'June 19, as of 7:00am'],
  ] as const) {
    // The simulator's clock and the page's clock are separate and have to be moved together, or
    // the title and the meters would speak of different moments.
    await simulator.setClock(time, 0);
    await page.clock.setSystemTime(time);
    // The card of the home screen opens the same figures, and brings newer totals.
    await page.getByTestId('tab-bar-flow-stack-button').click();
    await page.getByText('Transport').first().click();
    await page.getByRole('tab', { name: 'Today' }).first().click();
    await expect(page.getByText(title)).toBeVisible();
    await goBack(page);

    await page.getByTestId('tab-bar-stats-stack-button').click();
    await expect(shown(page, 'collapsible-date')).toHaveText(title);
    const used = usedOf(await simulator.steer<Totals>('totals', { since }));
    await expect(shown(page, 'energy-used')).toHaveText(`${figure(used)}kWh used`);
    await expectBarsOf(page, used);
  }

  await simulator.fail({ service: 'graphql', operation: 'getPanel', status: 503 });
  // Only the page's clock moves on, by a day. The figures of June 19 are then out of date, so the
  // failed load has to show its message in their place.
  await page.clock.setSystemTime('2026-06-20T07:00:00-07:00');
  await page.getByTestId('tab-bar-flow-stack-button').click();
  await page.getByTestId('tab-bar-stats-stack-button').click();
  await expect(page.getByText('Your stats could not be loaded.')).toBeVisible();
});

test('in a home with two panels the circuits of both count', async ({ page, simulator }) => {
  const account = 'guest-charger@example.com';
  // Without animations: otherwise the test would read the share while it still counts up from 0.
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await signIn(page, account);
  const transport = page.getByText('Transport').filter({ visible: true });
  await expect(transport).not.toHaveText(/^0%/);
  const share = await transport.innerText();
  await page.getByTestId('tab-bar-stats-stack-button').click();
  await choose(page, 'Week');
  await expect(shown(page, 'quantified-home-home-stats')).toContainText(share);

  const { circuits } = await simulator.steer<Totals>('totals', { account, ...periods[1] });
  // From most to least, so the first is the largest circuit: 30, 15 and 5 kWh give 30 of 50, or
  // 60%. The default of 0 and the start value of the sum keep an empty list from throwing.
  const [most = 0, ...others] = Object.values(circuits).sort((a, b) => b - a);
  const all = others.reduce((sum, used) => sum + used, most);
  await shown(page, 'energy-space-state-data').first().click();
  await choose(page, 'Week');
  await expect(page.getByTestId('animated-card-data').filter({ visible: true })).toContainText(
    `${whole((most / all) * 100)}%`,
  );
});

test('a new home has nothing to compare, and no costs without a rate plan', async ({ page }) => {
  await openStatistics(page, 'just-installed@example.com');
  await expect(shown(page, 'energy-used')).toHaveText(/^0(\.\d)?kWh used/);
  await expect(page.getByText('this time yesterday')).toBeHidden();
  await page.getByRole('tab', { name: 'Cost ($)' }).click();
  await goBack(page);
  await expect(page.getByRole('tab', { name: 'Energy (kWh)', selected: true })).toBeVisible();
  await expect(page.getByTestId('energy-cost')).toBeHidden();
});

test("without costs and sources the home screen's card leads to a plain week", async ({
  page,
  simulator,
}) => {
  const account = 'energy-only@example.com';
  await signIn(page, account);
  await page.getByText('Transport').click();
  const week = await simulator.steer<Totals>('totals', { account, since: periods[1].since });
  const home = page.getByTestId('quantified-home-home-stats');
  await expect(home.getByTestId('card-data-flow-card')).toContainText(`${whole(usedOf(week))}kWh`);
  // The first pair after sorting is the circuit that used most, which the card must list first.
  const [name, most] = Object.entries(week.circuits).sort((a, b) => b[1] - a[1])[0] ?? ['', 0];
  await expect(home.getByTestId('space-state-data').first()).toHaveText(
    new RegExp(`^${name}\\d+%${whole(most)}kWh`),
  );
  await expect(page.getByRole('tab', { name: 'Cost ($)' })).toBeHidden();

  await page.getByRole('button', { name: 'View History' }).click();
  await expect(page.getByTestId('app-bottom-tab-bar')).toBeHidden();
  await expect(page.getByRole('tab', { name: 'Week', selected: true })).toBeVisible();
});

test("the charger's miles, share and history agree with its meter", async ({ page, simulator }) => {
  test.slow();
  await openChargerDemo(page);
  await page.getByTestId('tab-bar-stats-stack-button').click();
  await choose(page, 'Drive');

  const account = 'multi_drive_ev_simulated_home_panel@visitors.example.com';
  let charged = 0;
  for (const { name, since } of periods) {
    const { circuits } = await simulator.steer<Totals>('totals', { account, since });
    const all = Object.values(circuits).reduce((sum, used) => sum + used);
    // Without a meter for the charger the expected text becomes "NaNmi.", which fails, whereas a 0
    // could match an empty screen.
    charged = circuits[CHARGER] ?? Number.NaN;
    await choose(page, name);
    await expect(shown(page, 'card-data-flow-card').first()).toHaveText(
      `${figure(charged * MILES_PER_KWH)}mi.`,
    );
    // Rounds twice, first to a tenth: 12.46 of 100 kWh gives 12.5 and then 13%, where rounding
    // once would give 12%.
    await expect(shown(page, 'animated-card-data')).toContainText(
      `${figure(Math.round((charged / all) * 1000) / 10)}%`,
    );
    await expectBarsOf(page, charged);
  }

  // The demo has an account of its own, so the clock is set for that account by name.
  await simulator.steer('clock', { account, now: '2026-06-20T12:00:00-07:00', speed: 0 });
  await dragBy('mouse', shown(page, 'card-data-flow-card').first(), { y: 240 });
  const { circuits } = await simulator.steer<Totals>('totals', { account, ...periods[3] });
  charged = circuits[CHARGER] ?? Number.NaN;
  await expect(shown(page, 'collapsible-date')).toHaveText('January 1 to June 20, 2026');
  await expect(shown(page, 'card-data-flow-card').first()).toHaveText(
    `${figure(charged * MILES_PER_KWH)}mi.`,
  );

  await page.getByRole('button', { name: 'View History' }).click();
  await expect(page.getByRole('heading', { name: 'Drive use over time' })).toBeVisible();
  // The history is opened while the year is chosen, so its total must be the year's charge.
  await expect(page.getByTestId('bar-chart-total')).toHaveText(`${whole(charged)}kWh`);
  await expect(page.getByRole('button', { name: 'Download data' })).toBeHidden();
});
