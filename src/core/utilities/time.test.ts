/*
 * Checks the conversions between durations, hours of the day, dates and the texts shown for them.
 * Most cases sit on a boundary, where rounding or the 12-hour clock could go wrong. The time zone
 * case depends on the current time and therefore freezes the clock.
 */
import { DateTime, Duration } from 'luxon';
import {
  convert24hToString,
  convertMsToMinutes,
  convertStringTo24h,
  getMinutesDifferenceBetweenDates,
  getPredictionValues,
  getRandomDate,
  getTimeNumbers,
  getTimezoneFormat,
} from '.';

const HOUR = 3_600_000;

test('a duration is told in days, hours and minutes', () => {
  // The 59,999 ms beyond 25 hours are just short of a minute, so they are dropped.
  expect(getTimeNumbers(25 * HOUR + 59_999)).toEqual({ days: 1, hours: 1, minutes: 0 });
  expect(getTimeNumbers(Duration.fromObject({ minutes: 61 }))).toMatchObject({
    hours: 1,
    minutes: 1,
  });
  expect(getTimeNumbers(undefined)).toEqual({ days: 0, hours: 0, minutes: 0 });
});

test('circuits of high priority outlast the others', () => {
  const prediction = { lowPriorityTime: HOUR, highPriorityTime: 2 * HOUR };
  expect(getPredictionValues(prediction, false)).toEqual({
    lowPriorityTimeValues: { days: 0, hours: 1, minutes: 0 },
    highPriorityTimeValues: { days: 0, hours: 3, minutes: 0 },
  });
  // The prediction has no remaining times, and missing ones count as 0.
  expect(getPredictionValues(prediction, true).highPriorityTimeValues.hours).toBe(0);
});

// Twelve is taken modulo 12 before the afternoon adds its 12 hours: 12AM gives 0 and 12PM gives 0
// + 12.
test.each([
  ['12AM', 0, '12 am'],
  ['3AM', 3, '3 am'],
  ['12PM', 12, '12 pm'],
  ['3 pm', 15, '3 pm'],
])('%s is hour %d of the day, shown as %s', (text, hour, shown) => {
  expect(convertStringTo24h(text)).toBe(hour);
  expect(convert24hToString(hour)).toBe(shown);
});

test('elapsed minutes are rounded down, durations to the nearest minute', () => {
  const from = DateTime.fromISO('2026-06-21T13:00:00Z');
  expect(getMinutesDifferenceBetweenDates(from, from.plus({ minutes: 75 }))).toBe(75);
  // 299 seconds are 4.98 minutes, and a minute that has not fully passed does not count.
  expect(getMinutesDifferenceBetweenDates(from, from.plus({ seconds: 299 }))).toBe(4);
  expect(getMinutesDifferenceBetweenDates(undefined, from)).toBe(0);
  // 90,000 ms are exactly 1.5 minutes and round up; one millisecond less rounds down.
  expect([convertMsToMinutes(90_000), convertMsToMinutes(89_999)]).toEqual([2, 1]);
});

test('a time zone is shown with its place and its time', () => {
  // In June Los Angeles is seven hours behind UTC, so 22:05 reads as 03:05 PM. The frozen clock
  // also gives the random date a fixed upper limit.
  jest.useFakeTimers({ now: Date.parse('2026-06-21T22:05:00Z') });
  expect(getTimezoneFormat('America/Los_Angeles')).toBe('America: Los Angeles - 03:05 PM');
  expect(getTimezoneFormat('')).toBe('');
  expect(Date.parse(getRandomDate())).toBeLessThanOrEqual(Date.now());
  jest.useRealTimers();
});
