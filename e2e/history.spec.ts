/*
 * Drives the history screen in a browser against a simulated home and compares it with fixed dates
 * and with the simulator's own figures. Before each test both clocks, the simulator's and the
 * page's, are set to the same moment and the page is signed in. A test then reaches the history
 * through the statistics or through a link, pages or drags, and waits on the date label, which
 * tells which window is on show. Tests about midnight move one clock or both, and which of them
 * moves is part of the case.
 */
import { readFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import type { Totals } from '../simulator/steering/totals';
import { holdChart } from './chartCursor';
import { dragBy } from './drag';
import { loseRequests } from './loseRequests';
import { expect, type Simulator, signIn, test } from './simulator';

// On the phone it is a day later than at the home. The history goes by the home's days.
test.use({ timezoneId: 'Asia/Tokyo', expectedErrors: [/503|RequestError|ERR_FAILED/] });
/**
 * This moment is 02:00 UTC on June 19, and so 11:00 on June 19 in Tokyo. A label that reads June
 * 18 can therefore only come from the home's time zone.
 */
const NOW = '2026-06-18T19:00:00-07:00';

test.beforeEach(async ({ page, simulator }) => {
  await simulator.setClock(NOW, 0);
  // The page's clock has to be in place before the app loads, so that the app's timers are created
  // on it. A later test fast-forwards those timers.
  await page.clock.install({ time: NOW });
  await signIn(page);
});

const history = (page: Page) => page.getByTestId('dive-deeper');
const label = (page: Page) => page.getByTestId('date-selector-label');
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const choose = (page: Page, name: string) => history(page).getByRole('tab', { name }).click();

/**
 * Tabs of the same name may be in the page more than once, and a click on several matches would
 * fail, so the last one is taken. It returns only once the history is visible.
 */
async function openFromStatistics(page: Page, tab: string) {
  await page.getByRole('tab', { name: 'Stats' }).click();
  await page.getByRole('tab', { name: tab, exact: true }).last().click();
  await button(page, 'View History').click();
  await expect(history(page)).toBeVisible();
}

async function openByLink(page: Page, simulator: Simulator, filters: object) {
  // The link needs the identifier of a circuit, which the simulator knows: the first circuit of
  // the first home. It does not wait for the chart, so callers wait on the label.
  const [home] = await simulator.state();
  const spaceId = home?.circuits[0]?.spaceId;
  const query = new URLSearchParams({
    destinationKey: 'CIRCUIT_CONSUMPTION',
    buildingId: 'CURRENT',
    filters: JSON.stringify({ spaceId, ...filters }),
  });
  await page.goto(`/destination?${query}`);
}

/** The figures that the chart tells a screen reader: first its total, then each bar. */
async function figuresOfChart(page: Page): Promise<number[][]> {
  // This reads the images that are there at once, without waiting, so the chart has to be settled
  // before the call. One image gives one inner list, with as many numbers as its label has kWh
  // figures: two for the grid, one for a circuit.
  const names = await history(page)
    .getByRole('img', { name: /kWh/ })
    .evaluateAll((all) => all.map((one) => one.getAttribute('aria-label') ?? ''));
  return names.map((name) => [...name.matchAll(/([\d.]+) kWh/g)].map(([, value]) => Number(value)));
}

test("the home's history is paged back to its end, and read under a finger", async ({ page }) => {
  // Triples the time limit, as the loop below makes 30 + 3 + 23 + 1 = 57 steps back.
  test.slow();
  await openFromStatistics(page, 'Home');
  await expect(label(page)).toHaveText('June 18, 2026');
  await expect(button(page, 'Next day')).toBeHidden();

  // The position is a share of the chart's width: 0.503 of 24 hours is just past 12, so the noon
  // bar is the one being read.
  const finger = await holdChart(page, 0.503);
  await expect(label(page)).toHaveText('12:00pm on June 18');
  await expect(page.getByTestId('origin-bar-solar')).toHaveText('100% from the sun');
  await expect(history(page).getByTestId('bar-chart-held-value')).toHaveText(/^[1-9][\d,]+W$/);
  // The finger leaves the chart and moves down, which must not pull the page to refresh.
  for (const step of [1, 2, 3, 4]) await finger.moveTo(0.5 - 0.15 * step, { down: 50 * step });
  // The last step asks for 0.5 - 0.6 = -0.1, which is left of the chart, and 200 down. The reading
  // has to stop at the first bar of the day instead of vanishing.
  await expect(label(page)).toHaveText('12:00am on June 18');
  await expect(page.getByTestId('origin-bar-solar')).toHaveText('0% from the sun');
  // A cancelled touch has to end the reading as well, or the label would go on naming an hour.
  await finger.lift('touchCancel');
  await expect(label(page)).toHaveText('June 18, 2026');

  // Each row holds the tab, the word in the button's name, the steps to the oldest window and that
  // window's label. Thirty days before June 18 is May 19, and 23 months before June 2026 is July
  // 2024.
  for (const [period, window, steps, oldest] of [
    ['Today', 'day', 30, 'May 19, 2026'],
    ['Week', 'week', 3, 'May 25-31'],
    ['Month', 'month', 23, 'July'],
    ['Year', 'year', 1, '2025'],
  ] as const) {
    await choose(page, period);
    // No check is needed between the clicks, since each one waits until the button is enabled.
    for (let step = 0; step < steps; step++) await button(page, `Previous ${window}`).click();
    await expect(label(page)).toHaveText(oldest);
    await expect(button(page, `Previous ${window}`)).toBeHidden();
  }

  // The End key picks the last bar of the year on show, which is December. The week chosen next is
  // still the one paged to before, so a period keeps its place until the refresh below brings back
  // the current week.
  await history(page).getByTestId('bar-chart-plot').press('End');
  await expect(label(page)).toHaveText('December');
  await choose(page, 'Week');
  await expect(label(page)).toHaveText('May 25-31');
  await dragBy('finger', label(page), { y: 200 });
  await expect(label(page)).toHaveText('June 15-21');
});

test("the grid's file holds the chart that is shown, also while an older one loads", async ({
  page,
}) => {
  // The older charts' requests are held back in the browser: in the simulator they would keep all
  // of the browser's connections busy, and leave none for the file.
  await page.route('**/graphql', async (route) => {
    // A matching request is neither continued nor answered, so it stays pending and the older week
    // never arrives.
    if (!route.request().postData()?.includes('getDiveDeeperPaginationGrid'))
      await route.continue();
  });
  await openFromStatistics(page, 'Grid');
  await choose(page, 'Week');
  await button(page, 'Previous week').click();
  // A disabled button shows that the older week is being loaded. The label still names the current
  // week, and the file has to agree with the label, hence a name that begins with Monday, June 15.
  await expect(button(page, 'Previous week')).toBeDisabled();
  await expect(label(page)).toHaveText('June 15-21');

  await button(page, 'Download data').click();
  // The wait starts before the click, otherwise a quick download could be over before anyone
  // listens.
  const downloaded = page.waitForEvent('download');
  await page.getByTestId('share-or-download-data-sheet-share-button').click();
  const file = await downloaded;
  expect(file.suggestedFilename()).toBe('20260615_grid_data_week.csv');

  const [header, ...rows] = (await readFile(await file.path(), 'utf8')).trim().split('\n');
  expect(header).toBe('start,returning (kWh),consuming (kWh)');
  // Adds up one column over the rows whose start time begins with the given text: "2026" takes the
  // whole file, "2026-06-15" a single day. A day without rows gives 0.
  const sumOf = (column: number, start: string) =>
    rows
      .filter((row) => row.startsWith(start))
      .reduce((sum, row) => sum + Number(row.split(',')[column]), 0);
  // Eight prefixes in the order of the chart's images: the whole week first, then its seven days.
  const starts = ['2026', ...[15, 16, 17, 18, 19, 20, 21].map((day) => `2026-06-${day}`)];
  // Column 2, consuming, comes before column 1, returning, because the chart names them in that
  // order. The tolerance is 0.05 kWh, which leaves room for the rounding of the labels.
  expect(await figuresOfChart(page)).toEqual(
    starts.map((start) => [expect.closeTo(sumOf(2, start), 1), expect.closeTo(sumOf(1, start), 1)]),
  );
  await expect(history(page).getByTestId('bar-chart-total')).toHaveText(
    [2, 1].map((column) => `${Math.round(sumOf(column, '2026'))}kWh`),
  );
});

test('past midnight a day is still itself, until the new one is there', async ({
  page,
  simulator,
}) => {
  await openFromStatistics(page, 'Home');
  await expect(label(page)).toHaveText('June 18, 2026');
  // Only the simulator passes midnight here. The page's clock is still on the evening of June 18,
  // so the day on show and its file have to stay June 18.
  await simulator.setClock('2026-06-19T00:02:00-07:00', 0);

  await button(page, 'Download data').click();
  const downloaded = page.waitForEvent('download');
  await page.getByTestId('share-or-download-data-sheet-share-button').click();
  const file = await downloaded;
  expect(file.suggestedFilename()).toBe('20260618_energy_data_day.csv');
  const [, firstRow] = (await readFile(await file.path(), 'utf8')).split('\n');
  expect(firstRow).toMatch(/^2026-06-18/);

  for (const day of [17, 16, 15, 14]) {
    await button(page, 'Previous day').click();
    await expect(label(page)).toHaveText(`June ${day}, 2026`);
  }
  for (const day of [15, 16, 17, 18]) {
    await button(page, 'Next day').click();
    await expect(label(page)).toHaveText(`June ${day}, 2026`);
  }
  // From 19:00 this leads to 00:02 on the page's clock too, and fires the timers that fell due.
  // The label has to move on without a click.
  await page.clock.fastForward('05:02:00');
  await expect(label(page)).toHaveText('June 19, 2026');
});

test("a link opens a circuit's history at its date, from where it pages on to today", async ({
  page,
  simulator,
}) => {
  // Noon at the home is already June 16 in Tokyo, so the label again shows whose days count. The
  // period "decade" still ends in the view of a day.
  await openByLink(page, simulator, { anchorDate: '2026-06-15T12:00:00-07:00', period: 'decade' });
  await expect(label(page)).toHaveText('June 15, 2026');
  for (const day of [16, 17, 18]) {
    await button(page, 'Next day').click();
    await expect(label(page)).toHaveText(`June ${day}, 2026`);
  }
  await expect(button(page, 'Next day')).toBeHidden();

  const midnight = '2026-06-19T00:02:00-07:00';
  await simulator.setClock(midnight, 0);
  // Sets the time without firing timers, so it is the drag below that has to bring in the new day.
  // It also returns to the date of the link, June 15, from where paging now reaches June 19.
  await page.clock.setSystemTime(midnight);
  await dragBy('finger', label(page), { y: 200 });
  for (const day of [15, 16, 17, 18]) {
    await expect(label(page)).toHaveText(`June ${day}, 2026`);
    await button(page, 'Next day').click();
  }
  await expect(label(page)).toHaveText('June 19, 2026');

  await simulator.fail({ service: 'graphql', operation: 'getMeasurementHistoryCsv', status: 503 });
  await button(page, 'Download data').click();
  await expect(page.getByText('Something went wrong')).toBeVisible();

  // A date that can't be read still opens the history, at the current month.
  await openByLink(page, simulator, { anchorDate: 'soon', period: 'month' });
  await expect(label(page)).toHaveText('June');
});

test('a failed load says so and is tried again, and a failed refresh leaves the chart', async ({
  page,
  simulator,
}) => {
  // One refusal only, so that the next attempt gets through.
  const refuseOnce = () =>
    simulator.fail({
      service: 'graphql',
      operation: 'getDiveDeeperDataHome',
      status: 503,
      times: 1,
    });
  const alert = page.getByTestId('generic-error-alert-modal');
  // Waits until the alert is gone, so that a later call can't take the old alert for a new one.
  const closeAlert = async () => {
    await alert.getByRole('button').click();
    await expect(alert).toBeHidden();
  };

  await refuseOnce();
  await page.getByRole('tab', { name: 'Stats' }).click();
  await button(page, 'View History').click();
  await closeAlert();
  await expect(page.getByText('Your history could not be loaded.')).toBeVisible();
  await button(page, 'Try Again').click();
  await button(page, 'Previous day').click();
  await expect(label(page)).toHaveText('June 17, 2026');

  await refuseOnce();
  await dragBy('finger', label(page), { y: 200 });
  await closeAlert();
  await expect(page.getByLabel('Refreshing')).toBeHidden();
  // A refresh that succeeds would lead back to the current day, so June 17 shows that the failed
  // one left everything in place.
  await expect(label(page)).toHaveText('June 17, 2026');

  const older = { service: 'graphql', operation: 'getDiveDeeperPaginationHome' };
  await simulator.fail({ ...older, status: 503 });
  await choose(page, 'Week');
  await closeAlert();
  await button(page, 'Previous week').click();
  await closeAlert();
  await expect(label(page)).toHaveText('June 15-21');
  await simulator.fail(older);
  await loseRequests(page, older.operation);
  await button(page, 'Previous week').click();
  await closeAlert();
  // Takes the browser's handlers for this address away, after which the same click finally loads
  // the older week.
  await page.unroute('**/graphql');
  await button(page, 'Previous week').click();
  await expect(label(page)).toHaveText('June 8-14');
});

test('the days on which the clocks change have 23 and 25 bars', async ({ page, simulator }) => {
  // The offsets of the two midnights differ: from 08:00 UTC to 07:00 UTC the next day is 23 hours,
  // and from 07:00 to 08:00 it is 25.
  for (const [since, until, name, hours] of [
    ['2026-03-08T00:00-08:00', '2026-03-09T00:00-07:00', 'March 8, 2026', 23],
    ['2025-11-02T00:00-07:00', '2025-11-03T00:00-08:00', 'November 2, 2025', 25],
  ] as const) {
    await openByLink(page, simulator, { anchorDate: since });
    await expect(label(page)).toHaveText(name);
    const [home] = await simulator.state();
    const { circuits } = await simulator.steer<Totals>('totals', { since, until });
    const [total, ...bars] = (await figuresOfChart(page)).flat();
    expect(bars).toHaveLength(hours);
    // A circuit without a total gives NaN, which is close to no number, so the test fails instead
    // of passing on a missing value.
    expect(total).toBeCloseTo(circuits[home?.circuits[0]?.name ?? ''] ?? Number.NaN, 1);
  }
});
