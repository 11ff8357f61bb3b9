/*
 * Checks the age texts against a faked clock that starts at `NOW`, both at the borders between
 * units and on a hook that stays mounted.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useTimeStampString } from './useTimeStampString';

const NOW = 1_800_000_000;
const show = (seconds: number) =>
  renderHook(() => useTimeStampString({ seconds: String(seconds), nanos: 0 })).result;

beforeEach(() => jest.useFakeTimers({ now: NOW * 1000 }));
afterEach(() => jest.useRealTimers());

// An age of -300 lies in the future and is raised to 1 minute. An age of `NOW` makes the timestamp
// 0, which reads as no time at all.
test.each([
  [-300, '1 min ago'],
  [86_399, '23 hours ago'],
  [86_400, '1 day ago'],
  [3 * 86_400, '3 days ago'],
  [NOW, ''],
])('%d seconds old: "%s"', (age, text) => {
  expect(show(NOW - age).current).toBe(text);
});

test('an insight grows older while it is shown', () => {
  // 3599 s are 59 whole minutes; one tick later, 3659 s are 60, thus 1 hour.
  const text = show(NOW - 3599);
  expect(text.current).toBe('59 min ago');
  act(() => jest.advanceTimersByTime(60_000));
  expect(text.current).toBe('1 hour ago');
});
