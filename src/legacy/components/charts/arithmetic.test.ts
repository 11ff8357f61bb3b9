/*
 * Checks the calculations behind the charts without rendering a component: scale, labels, options,
 * bar heights, cursor positions and spoken texts. The expected numbers fix how these behave at
 * their limits, such as no bars, a single bar or a finger beside the plot.
 */
import { DateTime } from 'luxon';
import { barAt, cursorOffsetAt, shownOfBar, spacingOf } from './layout';
import { optionsOf } from './options';
import { getYAxisSeparator, ticksOf } from './scale';
import { describeChart } from './wording';
import { getLabelsValues, xAxisLabelShuffleAlgorithm } from './xLabels';

const midnight = DateTime.fromISO('2024-03-04');
/**
 * One point per hour from midnight on: `hours(1, 2)` has 1 at 12am and 2 at 1am.
 */
const hours = (...values: number[]) => values.map((y, hour) => ({ x: midnight.plus({ hour }), y }));

test.each([
  [0, 0.4],
  [0.4, 0.4],
  [0.41, 1],
  [8, 8],
  [8.01, 20],
  [20, 20],
  [21, 40],
  [100, 100],
  [101, 200],
  [999, 1000],
  [1001, 2000],
])('a largest bar of %d stands under a top line of %d', (largest, top) => {
  expect(getYAxisSeparator(hours(0, largest), true)[0][0]).toBe(top);
});

test('an empty chart has lines too, and two series share those of the larger', () => {
  // Four intervals need five lines. The comparison is exact, so a tick such as 0.30000000000000004
  // would fail.
  expect(ticksOf({ upper: [] }, 4)).toEqual([0.4, 0.3, 0.2, 0.1, 0]);
  // The 7 in the lower series sets the top line to 8 for both.
  expect(ticksOf({ upper: hours(1), lower: hours(7) }, 2)).toEqual([8, 4, 0]);
});

// The labels are evenly spaced but needn't start at the first bar: 30 bars get steps of 9 from 1
// to 28, with one bar left over at either end. Three bars or none get no labels.
test.each([
  [31, [0, 6, 12, 18, 24, 30]],
  [30, [1, 10, 19, 28]],
  [29, [0, 7, 14, 21, 28]],
  [28, [0, 9, 18, 27]],
  [24, [1, 8, 15, 22]],
  [5, [0, 2, 4]],
  [3, []],
  [0, []],
])('%d bars are labelled at %j', (count, positions) => {
  const labels = xAxisLabelShuffleAlgorithm(Array(count).fill('x'), 6, 3);
  expect(labels.map(({ pos }) => pos)).toEqual(positions);
});

test('a day is labelled by the hours of its clock, also when that skips one', () => {
  // On this day the clocks go from 2am straight to 3am, so the day has 23 hours.
  const start = DateTime.fromISO('2026-03-08', { zone: 'America/Los_Angeles' });
  const day = Array.from({ length: 23 }, (_, hour) => ({ x: start.plus({ hour }), y: 0 }));
  const labels = getLabelsValues(optionsOf('day').xAxisOptions?.xLabels ?? [], 23, day);
  expect(labels.filter(Boolean)).toEqual(['4am', '8am', 'Noon', '4pm', '8pm']);
  // The skipped hour puts noon at position 11; counting bars instead of reading the clock would
  // label position 12.
  expect(labels.indexOf('Noon')).toBe(11);
});

test("a caller's options add to the variant's, and can clear the unit", () => {
  // The key `unit` is present with the value undefined, which has to clear the variant's unit.
  // `yAxisOptions` is merged a level deeper, so the variant's `parseFunction` survives beside
  // `adjustTop`.
  const options = optionsOf('dayBattery', { unit: undefined, yAxisOptions: { adjustTop: true } });
  expect(options.unit).toBeUndefined();
  expect(options.yAxisOptions?.parseFunction?.(50)).toBe('50%');
});

// Half of the box shows 45 and not 50, and the full box 95. A small value of 0.05 still shows 2,
// so it can be told from 0, which shows nothing.
test.each([
  [0, 0],
  [0.05, 2],
  [0.5, 45],
  [1, 95],
])('a bar of %d shows %d of a box of 100', (value, shown) => {
  // The value is passed both as the height reached so far and as the target, which is the state
  // after the animation.
  expect(shownOfBar(value, value, 100)).toBe(shown);
});

test.each([
  [7, 16],
  [31, 4],
  [144, 1],
])('a finger on one of %d bars selects that bar, and beside them the nearest', (count, width) => {
  const spacing = spacingOf(332, count, width);
  const bars = [...Array(count).keys()];
  // Goes from bar to offset and back: a finger 8 to the right of the cursor's offset has to find
  // the same bar, even with 144 bars on a width of 332.
  expect(bars.map((bar) => barAt(cursorOffsetAt(bar, spacing) + 8, spacing))).toEqual(bars);
  // Positions outside the plot are held to the first and the last bar.
  expect([barAt(-50, spacing), barAt(900, spacing)]).toEqual([0, count - 1]);
});

// A single bar has no neighbour and thus no distance from which an index could be worked out.
test('a single bar is selected wherever the finger is', () => {
  expect(barAt(200, spacingOf(332, 1, 16))).toBe(0);
});

test('a screen reader hears the total and each bar', () => {
  // The lower series is one point shorter, and its missing hour is read as 0. The total is rounded
  // after adding: 1.234 and 2 give 3.23.
  const series = { upper: hours(1.234, 2), lower: hours(0.5) };
  expect(describeChart(series, { variant: 'day', unit: 'kWh', isGrid: true })).toEqual({
    summary: 'Bar chart. Total: From the grid 3.23 kWh, To the grid 0.5 kWh',
    bars: [
      '12am: From the grid 1.23 kWh, To the grid 0.5 kWh',
      '1am: From the grid 2 kWh, To the grid 0 kWh',
    ],
  });
});
