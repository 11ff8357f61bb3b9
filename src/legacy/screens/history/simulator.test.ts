import { request } from 'node:http';
import { text } from 'node:stream/consumers';
import { Settings } from 'luxon';
import { GET_MEASUREMENT_HISTORY_CSV } from '@/legacy/api/historyDocuments';
import { DiveDeeperVariants } from '@/legacy/navigation/historyNavigation';
import { makeRequest } from '@/shell/graphql/request';
import { TimePeriods } from '@/store/enums';
import { type Simulator, startSimulator } from '../../../../simulator/server';
import { issueToken } from '../../../../simulator/tokens';
import { getDataDownloadQueryVariablesFromDisplayedData } from './csvExport';
import type { HistoryPage } from './pages';
import { type HistorySubject, loadNewestPages, loadPage } from './queries';

jest.mock('@/shell/graphql/request');
// A home lives through two years of history first.
jest.setTimeout(120_000);

let simulator: Simulator;
const owner = () => simulator.world.find('sunny@example.com') ?? fail('No account');
const home = () => owner().homes()[0] ?? fail('No home');

function ask(query: string, variables?: unknown): Promise<Record<string, never>> {
  const headers = { authorization: issueToken(owner()) };
  const address = `http://127.0.0.1:${simulator.port}/graphql`;
  return new Promise<string>((resolve) =>
    request(address, { method: 'POST', headers }, (answer) => resolve(text(answer))).end(
      JSON.stringify({ query, variables }),
    ),
  ).then((body) => {
    const { data, errors } = JSON.parse(body);
    expect(errors).toBeUndefined();
    return data.data;
  });
}

beforeAll(async () => {
  Settings.defaultZone = 'America/Los_Angeles';
  simulator = await startSimulator();
  simulator.world.clock.set(Date.parse('2026-03-10T19:00:00-07:00'), 0);
  simulator.world.live(owner());
  jest
    .mocked(makeRequest)
    .mockImplementation(({ document, variables }) => ask(document, variables));
});
afterAll(() => simulator.close());

function subjectOf(variant: DiveDeeperVariants, anchorDate?: string): HistorySubject {
  const panel = home().panels[0] ?? fail('No panel');
  const circuit = panel.circuits.find(({ load }) => !!load.charger === (variant === 'drive'));
  return { variant, panelId: panel.id, spaceId: circuit?.id, anchorDate };
}

const sum = (points: readonly { y: number }[] = []) => points.reduce((all, { y }) => all + y, 0);
const netOf = ({ graphData }: HistoryPage) => sum(graphData.basic) - sum(graphData.double);
const plain = (page: unknown) => JSON.parse(JSON.stringify(page));

describe.each(Object.values(DiveDeeperVariants))('the history of %s', (variant) => {
  test('has bars that add up to their total, by either query', async () => {
    const subject = subjectOf(variant, '2026-03-04T12:00:00-08:00');
    const pages = await loadNewestPages(subject);
    expect(pages?.today[0]?.date.toISODate()).toBe('2026-03-04');
    for (const period of Object.values(TimePeriods)) {
      const page = pages?.[period][0] ?? fail('No page');
      expect(sum(page.graphData.basic)).toBeGreaterThan(0);
      expect(netOf(page)).toBeCloseTo(page.aggregationData.total);
      expect(!!page.graphData.deeperView).toBe(period === 'today');
      expect(plain(await loadPage(subject, period, 0))).toEqual(plain(page));
    }
  });

  test('gives a file with the figures of its chart, on the day that the clocks change', async () => {
    const subject = subjectOf(variant);
    const page = (await loadPage(subject, 'today', 2)) ?? fail('No page');
    expect(page.graphData.basic).toHaveLength(23);
    const file = await ask(
      GET_MEASUREMENT_HISTORY_CSV,
      getDataDownloadQueryVariablesFromDisplayedData({
        ...subject,
        measurableId: page.measurableId,
        timeWindowArgs: { period: 'today', windows: 2 },
      }),
    );
    const [, ...rows] = atob(String(file)).trim().split('\n');
    const column = (at: number) => sum(rows.map((row) => ({ y: Number(row.split(',')[at]) })));
    const { basic, double } = page.graphData;
    expect(rows).toHaveLength(23 * 6);
    // What hangs below the zero line comes first in the file.
    expect(column(double ? 2 : 1)).toBeCloseTo(sum(basic));
    if (double) expect(column(1)).toBeCloseTo(sum(double));
  });
});

test("the battery's level ends at the running hour", async () => {
  const { battery } = await ask(`{ data: getPanel(panelId: "${subjectOf('battery').panelId}") {
    battery { measurementHistory(type: STATE_OF_ENERGY, window: { duration: DAY }) {
      measurements { value }
    } } } }`);
  expect(battery).toHaveProperty('measurementHistory.measurements.length', 20);
});

test('the charger has a past in every mode and from every source', () => {
  const { model } = home();
  const charger = model.loads.find((load) => load.charger)?.charger ?? fail('No charger');
  const idle = charger.meterNames.filter(
    (meter) => model.energy(meter, Date.parse('2026-01-01'), model.now) < 1,
  );
  expect(idle).toEqual([charger.meter('CHARGE_DURING_OUTAGE')]);
});

function fail(message: string): never {
  throw new Error(message);
}
