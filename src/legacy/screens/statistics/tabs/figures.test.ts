/*
 * Checks when a comparison is worded and when it is left out.
 */
import { comparisonOf } from './figures';

const startTime = '2026-06-17T07:00:00Z';

test.each([
  ['is told', 516, 361, startTime, 'About 43% more than this time yesterday'],
  ['leaves out a panel that was installed yesterday', 12, 10, '2026-06-17T18:00:00Z', undefined],
])('the comparison with yesterday %s', (_, today, yesterday, firstDataTime, text) => {
  // 516 / 361 is about 1.43, hence 43% more. In the second row, recording began 11 hours into the
  // period.
  const before = { value: yesterday, startTime, firstDataTime };
  expect(comparisonOf('today', { value: today }, before)).toBe(text);
});
