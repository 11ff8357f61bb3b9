/*
 * Pins Luxon's zone and clock so that the texts of the periods come out the same on every machine.
 * The cases then cover comparisons and titles, with and without data.
 */
import { Settings } from 'luxon';
import { getComparativeText, getPeriodTitle } from './periods';

beforeAll(() => {
  Settings.defaultZone = 'America/Los_Angeles';
  // In Los Angeles this instant is 8pm on April 30, so the month before is March, not April.
  Settings.now = () => Date.parse('2024-05-01T03:00:00Z');
});

test.each([
  ['today', 112, 100, 'About 12% more than this time yesterday'],
  ['week', 99.6, 100, 'About the same as this point last week'],
  // In the home's time zone it is still April.
  ['month', 50, 80, 'About 37% less than this point in March'],
  ['year', 5, 0, 'Much more than this point in 2023'],
  ['today', 0, 0, 'About the same as this time yesterday'],
  ['today', 5, undefined, ''],
] as const)('%s: %d beside %d reads "%s"', (period, current, previous, text) => {
  expect(getComparativeText(period, current, previous)).toBe(text);
});

test.each([
  ['today', 'March 5, as of 8:07pm', 'March 4'],
  ['week', 'Monday to Tuesday this week', 'March 4'],
  ['month', 'March 1 to 5', 'March'],
  ['year', 'January 1 to March 5, 2024', '2024'],
] as const)('%s is titled "%s", and without data "%s"', (period, reach, name) => {
  // Midnight on March 4 in Los Angeles. The last data time below is 8:07pm on March 5 there,
  // though its UTC date is March 6.
  const startTime = '2024-03-04T08:00:00Z';
  expect(getPeriodTitle(period, { startTime, lastDataTime: '2024-03-06T04:07:00Z' })).toBe(reach);
  expect(getPeriodTitle(period, { startTime })).toBe(name);
});
