/*
 * Runs the search bar on fake timers to pin down when `setSearch` is called: after the wait that
 * follows mounting, after a pause in typing, and after a press on the search icon.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { WexoThemeProvider } from '../theme';
import { SearchBar } from './SearchBar';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('it searches once the typing pauses, and again when asked to', () => {
  const setSearch = jest.fn();
  render(<SearchBar testID="circuits" setSearch={setSearch} debounceMs={300} showSearchIcon />, {
    wrapper: WexoThemeProvider,
  });
  const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));
  // Mounting alone leads to one search for the empty text.
  wait(300);
  expect(setSearch.mock.calls).toEqual([['']]);

  for (const text of ['h', 'he', 'hea', 'heat']) {
    fireEvent.changeText(screen.getByTestId('circuits-text-input'), text);
    // Shorter than the 300 ms wait, so each new text cancels the search for the one before.
    wait(200);
  }
  expect(setSearch).toHaveBeenCalledTimes(1);
  // 200 + 100 ms since the last change completes the wait.
  wait(100);
  expect(setSearch.mock.calls).toEqual([[''], ['heat']]);

  // The text is unchanged, yet a third call must follow.
  fireEvent.press(screen.getByLabelText('Search'));
  wait(300);
  expect(setSearch.mock.calls).toEqual([[''], ['heat'], ['heat']]);
});
