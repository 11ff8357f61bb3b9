/*
 * Checks the life of a developer menu entry against a mocked menu, where choosing an entry means
 * calling the callback that was registered for it.
 */
import { renderHook } from '@testing-library/react-native';
import { DevSettings } from 'react-native';
import { useDevSettings } from './useDevSettings';

jest.mock('react-native/Libraries/Utilities/DevSettings', () => ({
  default: { addMenuItem: jest.fn() },
}));

test('an entry is offered once, runs its newest callback, and does nothing once its owner has gone', () => {
  const addMenuItem = jest.mocked(DevSettings.addMenuItem);
  const [first, second] = [jest.fn(), jest.fn()];
  const { rerender, unmount } = renderHook(
    (callback: () => void) => useDevSettings([{ title: 'Show banner', callback }]),
    { initialProps: first },
  );
  rerender(second);
  expect(addMenuItem.mock.calls.map(([title]) => title)).toEqual(['Show banner']);

  // Taken from the first registration, so a call that reaches the second function proves that the
  // callback is looked up when chosen.
  const choose = addMenuItem.mock.calls[0]?.[1];
  choose?.();
  unmount();
  choose?.();
  expect(first).not.toHaveBeenCalled();
  expect(second).toHaveBeenCalledTimes(1);
});
