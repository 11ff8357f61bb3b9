/*
 * Checks the date arithmetic and the labels of windows, the naming of downloads and the shares of
 * the origin bars, without rendering or requests. The zone and the present moment are fixed for
 * the whole file, so the expected distances hold on whatever day and machine it runs.
 */
import { DateTime, Settings } from 'luxon';
import { getDownloadedCsvFileName, getUTCDateISOString } from './csvExport';
import { groupRows } from './DiveDeeperCardBars';
import { getOriginBars } from './originBars';
import { createLabel, getTimeDiffFromAnchor, readableAnchor, windowsAround } from './windows';

Settings.defaultZone = 'America/Los_Angeles';
// A Monday evening, on which it is Tuesday in UTC already.
Settings.now = () => Date.parse('2024-03-18T21:00:00-07:00');

/**
 * Text without an offset is read in the zone set above.
 */
const date = (iso: string) => DateTime.fromISO(iso);

// Distances are whole units cut toward zero, not calendar steps. March 8 is 10 days back, about
// 1.4 weeks, so -1. March 17 lies in the calendar week before, yet one day is less than a week, so
// 0.
test.each([
  ['2024-03-18T08:00:00-07:00', 'today', 0],
  ['2024-03-08', 'today', -10],
  ['2024-03-08', 'week', -1],
  ['2024-03-08', 'month', 0],
  ['2024-03-17', 'week', 0],
  ['2024-02-07', 'month', -1],
  [undefined, 'year', 0],
] as const)('the anchor %s is, by %s, %d from today', (anchor, period, distance) => {
  expect(getTimeDiffFromAnchor(anchor, period)).toBe(distance);
});

test.each(['yesterday', '', '2024-13-45', 20240304, {}])('%j is no anchor', (anchor) => {
  expect(readableAnchor(anchor)).toBeUndefined();
});

// Around -9 the newer windows would be -10 and -11, but -11 lies past today at -10. By week,
// window 4 is dropped, as there are just four, numbered 0 to 3.
test.each([
  ['today', 0, 0, [0, 1, 2]],
  ['today', -1, -10, [-3, -2, -1, 0, 1]],
  ['today', -9, -10, [-10, -9, -8, -7]],
  ['week', 2, 0, [2, 3]],
] as const)('by %s at window %d, with now at %d, %j load', (period, index, now, windows) => {
  expect(windowsAround(index, now, period).sort((a, b) => a - b)).toEqual(windows);
});

test.each([
  ['today', '2024-03-04T15:05', 'March 4, 2024', '3:05pm on March 4'],
  ['week', '2024-03-04', 'March 4-10', 'March 4'],
  ['week', '2024-02-26', 'February 26-March 3', 'February 26'],
  ['month', '2024-03-01', 'March', 'March 1'],
  ['year', '2024-01-01', '2024', 'January'],
] as const)('by %s, %s reads "%s" and as a bar "%s"', (period, start, window, bar) => {
  expect([createLabel[period](date(start)), createLabel[period](date(start), true)]).toEqual([
    window,
    bar,
  ]);
});

// 22:00 on March 4 in Los Angeles is already March 5 in UTC. Both results keep the local day, and
// the second puts a Z after the local clock time without converting it.
test("a download is named and recorded by the home's own date", () => {
  const isoDateString = date('2024-03-04T22:00');
  expect(getDownloadedCsvFileName({ isoDateString, variant: 'space', period: 'today' })).toBe(
    '20240304_energy_data_day.csv',
  );
  expect(getUTCDateISOString(isoDateString)).toBe('2024-03-04T22:00:00.000Z');
});

// The first value of each row is for the whole window: 1 out and 3 in make 25 and 75. The first
// bar has 9 and 1, hence 90 and 10. The second has no point in the double series, so it repeats 25
// and 75.
test("a bar's origins follow its series, and are the window's where one has no point", () => {
  const points = (...values: number[]) => values.map((y) => ({ x: date('2024-03-04'), y }));
  const bars = getOriginBars(
    'battery',
    { in: 3, out: 1, total: -2 },
    { basic: points(9, 5), double: points(1) },
    false,
  );
  const shares = groupRows(bars).map((rows) => [
    rows[0].task,
    ...rows.map((row) => row.energyValue),
  ]);
  expect(shares).toEqual([
    ['Discharged', 25, 90, 25],
    ['Charged', 75, 10, 75],
  ]);
});
