/*
 * Tests the hook that loads a circuit's figures, with the network, the store and the app's
 * visibility replaced by mocks. The first test lets one request fail and then loads again; the
 * second moves the clock and brings the screen back to the front to see when figures are reused,
 * reloaded or dropped. Empty async act calls let the pending answers arrive before anything is
 * checked.
 */
import { act, renderHook } from '@testing-library/react-native';
import { DateTime, Settings } from 'luxon';
import { GET_SPACE, GET_WEXO_DRIVE_STATS } from '@/legacy/components/cards/spaceStatistics';
import { makeRequest } from '@/shell/graphql/request';
import { useCircuitHistory } from './useCircuitHistory';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/core/crashReports');
jest.mock('@/shell/graphql/request', () => ({ makeRequest: jest.fn() }));
jest.mock('@/store/hooks', () => ({ useAppSelector: () => 'home' }));
/**
 * Jest lifts the mock calls above the imports and lets their factories use outer variables only if
 * the name begins with "mock". The value is read at each render, so a test can change it between
 * renders.
 */
let mockIsInFront = true;
jest.mock('@/shell/hooks', () => ({ useIsInFront: () => mockIsInFront }));

test.each([
  ['its history', GET_SPACE],
  ['what it charged', GET_WEXO_DRIVE_STATS],
])('a charger stops waiting when %s fails, and asks again', async (_, failing) => {
  // Counts only the requests for the failing document, because the comparison comes before the
  // increment. The first of them fails and the second one succeeds.
  let asked = 0;
  (makeRequest as jest.Mock).mockImplementation(async ({ document, onError }) => {
    await Promise.resolve();
    if (document === failing && ++asked === 1) onError(new Error('Unavailable'));
  });
  const { result } = renderHook(() => useCircuitHistory('panel', 'charger', true));
  await act(async () => {});
  expect(result.current.hasFailed).toBe(true);

  await act(async () => result.current.loadAgain());
  expect(asked).toBe(2);
  expect(result.current.hasFailed).toBe(false);
});

test("figures are loaded again once they are old, and yesterday's are gone at once", async () => {
  const space = { todayAggregation: { value: 14 } };
  (makeRequest as jest.Mock).mockImplementation(async ({ document }) =>
    document === GET_SPACE ? space : undefined,
  );
  const { result, rerender } = renderHook(() => useCircuitHistory('panel', 'oven', false));
  await act(async () => {});
  const start = DateTime.fromISO('2026-06-18T22:30');
  /** Whether there are figures at once, and whether new ones were asked for. */
  const comeBackAt = async (now: DateTime) => {
    // Forgets earlier calls, so that the count below covers this return alone.
    (makeRequest as jest.Mock).mockClear();
    // The hook loads when it comes to the front, so it has to be rendered once in the background
    // first. The clock is set before it returns.
    mockIsInFront = false;
    rerender({});
    Settings.now = () => now.toMillis();
    mockIsInFront = true;
    rerender({});
    // Read before the answers arrive, to show what the user sees at once.
    const { isComplete } = result.current;
    await act(async () => {});
    return [isComplete, (makeRequest as jest.Mock).mock.calls.length > 0];
  };
  // Sets the starting point: figures loaded at 22:30. Four minutes later they are reused, and at
  // six they stay visible while new ones load. A day later they are cleared first, so isComplete
  // is false until the answers come.
  await comeBackAt(start);
  expect(await comeBackAt(start.plus({ minutes: 4 }))).toEqual([true, false]);
  expect(await comeBackAt(start.plus({ minutes: 6 }))).toEqual([true, true]);
  expect(await comeBackAt(start.plus({ days: 1 }))).toEqual([false, true]);
  expect(result.current.isComplete).toBe(true);
});
