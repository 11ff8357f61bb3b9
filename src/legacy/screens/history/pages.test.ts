/*
 * Checks that a page without a `minTime` takes its date from the first measurement.
 */
import { paginationAliases } from './documents';
import { parsePaginationQueryData } from './pages';
import { createLabel } from './windows';

test('a window without a time of its own is named after its first bar', () => {
  // The parser builds its aliases with the same function, so both agree on this key.
  const bars = paginationAliases({ ofCircuit: true }).bars('');
  const measurements = [{ startTime: '2026-06-15T07:00:00Z', value: 1 }];
  const page = parsePaginationQueryData('space', { [bars]: { minTime: null, measurements } });
  expect(page && createLabel.week(page.date)).toBe('June 15-21');
});
