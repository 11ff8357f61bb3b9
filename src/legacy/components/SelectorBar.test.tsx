/*
 * Checks that a pressed option is highlighted before the owner is told, and that a later change of
 * `selected` from outside is shown as well.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { SelectorBar } from './SelectorBar';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
// Resolves without waiting, but still asynchronously, which leaves a moment to look at the bar
// before `setSelected` runs.
jest.mock('@/platform/idle', () => ({ whenIdle: async () => {} }));
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  // Stands in for the focus hook, which needs a navigation screen around it. The effect runs again
  // whenever its callback changes, as it does with a new `selected`.
  useFocusEffect: (effect: () => void) => jest.requireActual('react').useEffect(effect, [effect]),
}));

const chosen = () => screen.getByRole('tab', { selected: true }).props.testID;

test('a choice shows before the screen hears of it, and a choice made elsewhere shows too', async () => {
  const setSelected = jest.fn();
  const bar = (selected: 'thisWeek' | 'today') => (
    <SelectorBar
      contents={{ today: 'Today', thisWeek: 'Week' }}
      highlightContents={{ today: '', thisWeek: 'Beta' }}
      selected={selected}
      setSelected={setSelected}
    />
  );
  render(bar('today'));
  expect(screen.queryByTestId('highlight-text-today')).toBeNull();
  screen.getByTestId('highlight-text-this-week');

  fireEvent.press(screen.getByText('Week'));
  expect(chosen()).toBe('selector-bar-this-week');
  expect(setSelected).not.toHaveBeenCalled();
  // Lets the pending promise settle, so that `choose` continues past its `await`.
  await act(async () => {});
  expect(setSelected).toHaveBeenCalledWith('thisWeek');

  // The detour matters: until here `selected` was still `today`, so passing `today` again would
  // change nothing and the bar would keep its own choice.
  screen.rerender(bar('thisWeek'));
  screen.rerender(bar('today'));
  expect(chosen()).toBe('selector-bar-today');
});
