/*
 * Checks how typed prices and chosen hours become a stored time-of-use plan and come back as a
 * form. The functions under test are called directly, with no screen, store or request. The first
 * tests cover single prices and hours, the later ones whole plans, where a form goes through
 * `timePeriods` and its result through `parseTimeOfUseRatePlan`. Most plan tests start from
 * `evenings` and change only the fields they are about.
 */
import { formatPeakPeriodTime, isFromAndToTimeRangeValid, isToHour } from './hours';
import { parseCentValue, validateOffPeakRate, validateOnPeakRate } from './prices';
import {
  DaySelectedType,
  isTimeOfUseRateInputsValid,
  parseTimeOfUseRatePlan,
  timePeriods,
} from './timeOfUse';

const { EVERY_DAY, WEEKDAY, NOT_SELECTED } = DaySelectedType;
const evenings = {
  fromHour: 16,
  toHour: 20,
  offPeakRate: '0.10',
  onPeakRate: '0.30',
  daysSelection: WEEKDAY,
};
const period = (
  fromDay: number,
  toDay: number,
  fromHour: number,
  toHour: number,
  rate: number,
) => ({
  fromDay,
  toDay,
  fromHour,
  toHour,
  rate,
});

// Every digit counts, wherever the point stands: "$0.053" leaves 0053, then 53 cents, so "0.53".
// "$1.234" leaves four digits, one more than is accepted, and gives "".
test.each([
  ['', ''],
  ['$', ''],
  ['007', '0.07'],
  ['$0.053', '0.53'],
  ['120', '1.20'],
  ['$1.2', '0.12'],
  ['$0.0', '0.00'],
  ['$1.234', ''],
])('typing "%s" gives the price "%s"', (typed, price) => {
  expect(parseCentValue(typed)).toBe(price);
});

test('a price lies between a cent and two dollars', () => {
  expect(['', '0.00', '0.01', '2.00', '2.01'].filter(validateOffPeakRate)).toEqual([
    '0.01',
    '2.00',
  ]);
});

// The order of the two prices is checked before the range, so an on-peak "0.00" under "0.10" is
// reported as too low. An empty off-peak price parses to NaN, which fails that comparison and
// leaves only the range check.
test.each([
  ['0.10', '0.10', 'OFF_PEAK_GREATER_THAN_ON_PEAK_ERROR'],
  ['0.10', '0.00', 'OFF_PEAK_GREATER_THAN_ON_PEAK_ERROR'],
  ['0.10', '2.00', 'NO_ERROR'],
  ['0.10', '2.01', 'OUT_OF_RANGE_ERROR'],
  ['', '0.00', 'OUT_OF_RANGE_ERROR'],
  ['', '0.01', 'NO_ERROR'],
  ['0.10', '', 'NO_ERROR'],
])('off-peak "%s" with on-peak "%s" is %s', (offPeak, onPeak, verdict) => {
  expect(validateOnPeakRate(offPeak, onPeak)).toBe(verdict);
});

test('midnight and noon are named by the clock, and a last hour by its end', () => {
  // The undefined hour gives an empty text, hence the leading comma in both joined results.
  const hours = [undefined, 0, 11, 12, 23];
  expect(hours.map((hour) => formatPeakPeriodTime(hour)).join()).toBe(
    ',12:00 am,11:00 am,12:00 pm,11:00 pm',
  );
  expect(hours.map((hour) => formatPeakPeriodTime(hour, isToHour)).join()).toBe(
    ',1:00 am,12:00 pm,1:00 pm,12:00 am',
  );
});

test.each([
  [{}, true],
  [{ fromHour: 5, toHour: 5 }, true],
  [{ fromHour: 0, toHour: 22 }, true],
  [{ fromHour: 1, toHour: 23 }, true],
  [{ fromHour: 0, toHour: 23 }, false],
  [{ fromHour: 21 }, false],
  [{ toHour: undefined }, false],
  [{ offPeakRate: '0.00' }, false],
  [{ onPeakRate: '0.10' }, false],
  [{ onPeakRate: undefined }, false],
  [{ daysSelection: NOT_SELECTED }, false],
])('a plan with %j may be saved: %s', (changes, isValid) => {
  expect(isTimeOfUseRateInputsValid({ ...evenings, ...changes })).toBe(isValid);
});

test('on-peak weekdays leave the weekend off-peak, and an unfinished form has no periods', () => {
  expect(timePeriods(evenings)).toEqual([
    period(1, 5, 0, 15, 0.1),
    period(1, 5, 16, 20, 0.3),
    period(1, 5, 21, 23, 0.1),
    period(6, 7, 0, 23, 0.1),
  ]);
  expect(timePeriods({ ...evenings, daysSelection: NOT_SELECTED })).toEqual([]);
});

test.each([WEEKDAY, EVERY_DAY])('any %s plan prices each hour once and reads back', (days) => {
  const hours = [...Array(24).keys()];
  const forms = hours
    .flatMap((fromHour) =>
      hours.map((toHour) => ({ ...evenings, fromHour, toHour, daysSelection: days })),
    )
    .filter(({ fromHour, toHour }) => isFromAndToTimeRangeValid(fromHour, toHour));
  // There are 24 * 25 / 2 = 300 pairs whose first hour is not after the last, less the one that
  // fills the whole day.
  expect(forms).toHaveLength(299);
  for (const form of forms) {
    const periods = timePeriods(form);
    // The first and last day of each group: 1 and 5 for the weekdays, 6 and 7 for the weekend.
    for (const day of [1, 5, 6, 7]) {
      const priced = periods
        .filter(({ fromDay, toDay }) => fromDay <= day && day <= toDay)
        .flatMap(({ fromHour, toHour }) => hours.slice(fromHour, toHour + 1));
      // Comparing with the ordered list catches a gap, an overlap and periods out of order alike.
      expect(priced).toEqual(hours);
    }
    expect(parseTimeOfUseRatePlan({ periods })).toEqual(form);
  }
});

test('plans that were written elsewhere are read by their Monday and their Saturday', () => {
  const weekend = [period(6, 7, 0, 15, 0.1), period(6, 7, 16, 23, 0.3)];
  const weekdays = [period(1, 5, 0, 15, 0.1), period(1, 5, 16, 23, 0.3)];
  expect(parseTimeOfUseRatePlan({ periods: [...weekdays, ...weekend] })).toEqual({
    ...evenings,
    toHour: 23,
    daysSelection: EVERY_DAY,
  });
  // Without a period that starts on Monday there is nothing to read the peak from.
  expect(parseTimeOfUseRatePlan({ periods: weekend })).toEqual({ daysSelection: NOT_SELECTED });
  expect(parseTimeOfUseRatePlan(null)).toEqual({ daysSelection: NOT_SELECTED });
});

test('a price of half a cent is still the same when the hours change', () => {
  const form = parseTimeOfUseRatePlan({
    periods: [period(1, 7, 0, 15, 0.185), period(1, 7, 16, 23, 0.3)],
  });
  expect(timePeriods({ ...form, toHour: 20 }).map(({ rate }) => rate)).toEqual([0.185, 0.3, 0.185]);
});
