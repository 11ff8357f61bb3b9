/*
 * Checks that the history keeps showing a loaded window while others fail to load. The queries are
 * replaced by mocks, and openHistory renders the hook on an anchored day and returns a function
 * that moves to a window and tells which one is shown afterwards. The array of lost windows is
 * shared with the mock, so a test can change it between moves.
 */
import { act, renderHook } from '@testing-library/react-native';
import { DateTime } from 'luxon';
import { DiveDeeperVariants } from '@/legacy/navigation/historyNavigation';
import { TimePeriods } from '@/store/enums';
import { loadNewestPages, loadPage } from './queries';
import { useHistoryPages } from './useHistoryPages';

jest.mock('./queries', () => ({ loadNewestPages: jest.fn(), loadPage: jest.fn() }));
// Outside a navigator there is no focus to wait for, so a plain effect takes its place.
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useFocusEffect: jest.requireActual('react').useEffect,
}));

const page = { date: DateTime.now().startOf('day') };

/** The history of a day three days ago, with today three windows after it. */
async function openHistory(lost: number[]) {
  const newest = { today: { 0: page }, week: {}, month: {}, year: {} };
  (loadNewestPages as jest.Mock).mockResolvedValue(newest);
  (loadPage as jest.Mock).mockImplementation(async (_, __, window) => {
    // The array is read at each call, so emptying it later lets the same window load on the next
    // attempt.
    if (lost.includes(window)) throw new Error('No answer');
    return page;
  });
  const anchorDate = DateTime.now().minus({ days: 3 }).toISO();
  const subject = { variant: DiveDeeperVariants.HOME, panelId: 'panel', anchorDate };
  const { result } = renderHook(() => useHistoryPages(subject, TimePeriods.TODAY));
  // Lets the first load and the loading ahead settle before a test moves.
  await act(async () => {});
  return async (today: number) => {
    await act(async () => result.current.move({ today }));
    return result.current.shown?.index;
  };
}

test('a window is shown though its neighbour gave no answer', async () => {
  const moveTo = await openHistory([2]);
  expect(await moveTo(1)).toBe(1);
});

test.each([1, -1])('while window %d gives no answer, the one before it stays', async (window) => {
  const lost = [window];
  const moveTo = await openHistory(lost);
  expect(await moveTo(window)).toBe(0);
  lost.pop();
  expect(await moveTo(window)).toBe(window);
});
