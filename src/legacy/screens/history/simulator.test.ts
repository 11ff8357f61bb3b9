/** @jest-environment node */

import { Settings } from 'luxon';
import { DiveDeeperVariants } from '@/legacy/navigation/historyNavigation';
import { currentEnv } from '@/platform/environment';
import { asDocument } from '@/shell/graphql/gql';
import { makeRequest } from '@/shell/graphql/request';
import { TimePeriods } from '@/store/enums';
import { Simulator } from '@/trait-client/testing/simulator';
import { getDataDownloadQueryVariablesFromDisplayedData } from './csvExport';
import { GET_MEASUREMENT_HISTORY_CSV } from './documents';
import type { HistoryPage } from './pages';
import { type HistorySubject, loadNewestPages, loadPage } from './queries';

// Jest hoists both calls above the imports, so the request code already meets the mocks when it is
// first loaded.
jest.mock('@/platform/storage');
jest.mock('@/shell/alerts');
// The simulated home first has to live through two years of history.
jest.setTimeout(120_000);

const context = { alerts: 'never' } as const;

/**
 * The part of a panel that the query in beforeAll selects; a field added here has to be added to
 * that query as well.
 */
type Panel = { panelId: string; spaces: { spaceId: string; category: string }[] };

let simulator: Simulator;
let panel: Panel;

/**
 * Whatever field is asked for gets the alias data, so one document type fits queries of different
 * fields. Callers receive the value under that alias, or nothing, hence their optional chaining.
 */
const ask = <Data>(field: string) =>
  makeRequest({ document: asDocument<{ data: Data }>(`{ data: ${field} }`), context });

// The zone and the API address have to be set before the first request. The chosen evening lies
// two days after the clocks went forward on March 8, 2026, so window 2 is the day with 23 hours.
// Speed 0 keeps the time fixed, on which the exact start times expected below depend.
beforeAll(async () => {
  Settings.defaultZone = 'America/Los_Angeles';
  simulator = await Simulator.start('sunny@example.com');
  await simulator.steer('clock', { now: '2026-03-10T19:00:00-07:00', speed: 0 });
  currentEnv.API_BASE_URL = `${simulator.address}/graphql`;
  currentEnv.USE_AWS_AUTH = true;
  const user = await ask<{ buildings: { multiPanels: Panel[] }[] }>(
    'currentUser { buildings { multiPanels { panelId spaces { spaceId category } } } }',
  );
  panel = user?.buildings[0]?.multiPanels[0] ?? fail('No panel');
});
afterAll(() => simulator.stop());

/**
 * The two comparisons must agree: for drive the first circuit of category car is taken, for the
 * other variants the first one that isn't a car. Without an anchor date, window 0 is the simulated
 * today.
 */
function subjectOf(variant: DiveDeeperVariants, anchorDate?: string): HistorySubject {
  const circuit = panel.spaces.find(
    ({ category }) => (category === 'car') === (variant === 'drive'),
  );
  return { variant, panelId: panel.panelId, spaceId: circuit?.spaceId, anchorDate };
}

/**
 * The default makes a missing series count as 0, so netOf also works for charts without a second
 * series.
 */
const sum = (points: readonly { y: number }[] = []) => points.reduce((all, { y }) => all + y, 0);
const netOf = ({ graphData }: HistoryPage) => sum(graphData.basic) - sum(graphData.double);
/**
 * The round trip through JSON turns luxon dates into ISO strings and drops undefined fields, so
 * two pages compare by their values and not by their date objects.
 */
const plain = (page: unknown) => JSON.parse(JSON.stringify(page));

describe.each(Object.values(DiveDeeperVariants))('the history of %s', (variant) => {
  test('has bars that add up to their total, by either query', async () => {
    const subject = subjectOf(variant, '2026-03-04T12:00:00-08:00');
    const pages = await loadNewestPages(subject, context);
    expect(pages?.today[0]?.date.toISODate()).toBe('2026-03-04');
    for (const period of Object.values(TimePeriods)) {
      const page = pages?.[period][0] ?? fail('No page');
      expect(sum(page.graphData.basic)).toBeGreaterThan(0);
      expect(netOf(page)).toBeCloseTo(page.aggregationData.total);
      expect(!!page.graphData.deeperView).toBe(period === 'today');
      expect(plain(await loadPage(subject, period, 0, context))).toEqual(plain(page));
    }
  });

  test('gives a file with the figures of its chart, on the day that the clocks change', async () => {
    const subject = subjectOf(variant);
    const page = (await loadPage(subject, 'today', 2, context)) ?? fail('No page');
    expect(page.graphData.basic).toHaveLength(23);
    const file = await makeRequest({
      document: GET_MEASUREMENT_HISTORY_CSV,
      context,
      variables: getDataDownloadQueryVariablesFromDisplayedData({
        ...subject,
        measurableId: page.measurableId,
        timeWindowArgs: { period: 'today', windows: 2 },
      }),
    });
    // The file arrives in base64. Its first line holds the column names and is left out of the
    // sums.
    const [, ...rows] = atob(String(file)).trim().split('\n');
    const column = (at: number) => sum(rows.map((row) => ({ y: Number(row.split(',')[at]) })));
    const { basic, double } = page.graphData;
    // Six rows stand for each hourly bar, one per ten minutes, so the short day has 138 rows and
    // not 144.
    expect(rows).toHaveLength(23 * 6);
    // The series below the chart's zero line comes first in the file.
    expect(column(double ? 2 : 1)).toBeCloseTo(sum(basic));
    if (double) expect(column(1)).toBeCloseTo(sum(double));
  });
});

/**
 * Reads panel when called, so it may be used inside tests but not while they are being declared.
 */
const askPanel = <Data>(fields: string) =>
  ask<Data>(`getPanel(panelId: "${panel.panelId}") { ${fields} }`);

test("the battery's level is that of the last 24 hours, each at its start", async () => {
  const answer = await askPanel<{
    battery: { level: { measurements: { startTime: string; value: number }[] } };
  }>(
    'battery { level: measurementHistory(type: STATE_OF_ENERGY, window: { duration: DAY }) { measurements { startTime value } } }',
  );
  const levels = answer?.battery.level.measurements ?? [];
  const [anHourAgo, now] = levels.slice(-2);
  expect(levels).toHaveLength(24);
  // 02:00 UTC on March 11 is 19:00 on March 10 in Los Angeles, the simulated now. The last level
  // therefore belongs to the hour that is just beginning.
  expect(now?.startTime).toBe('2026-03-11T02:00:00.000Z');
  // In the evening the battery runs the home.
  expect(anHourAgo?.value).toBeGreaterThan((now?.value ?? 0) + 0.1);
});

test.each([
  'CHARGE_BY_SPEED',
  'CHARGE_BY_SCHEDULE',
  'CHARGE_BY_SOURCE',
  'SOLAR',
  'BATTERY',
  'GRID',
])('the charger has a past under %s', async (subtype) => {
  const answer = await askPanel<{ hardware: { wexoDrive?: { year: { value: number } } }[] }>(
    `hardware { wexoDrive { year: measurementAggregation(type: ENERGY_OVER_TIME, subtype: ${subtype}, window: { duration: YEAR }) { value } } }`,
  );
  // Hardware without a wexoDrive is passed over. If none has one, the value is undefined and the
  // matcher fails, so a missing charger can't pass unnoticed.
  expect(
    answer?.hardware.find(({ wexoDrive }) => wexoDrive)?.wexoDrive?.year.value,
  ).toBeGreaterThan(1);
});

/**
 * The return type never lets `?? fail(...)` strip undefined from the value before it. As a
 * function declaration it is hoisted, so the code above can call it.
 */
function fail(message: string): never {
  throw new Error(message);
}
