/*
 * Checks when a scroll changes the title's visibility, with fake timers and a mocked navigation
 * service. An undefined change means that no parameter may be set.
 */
import { NavigationService } from '@/shell/services/navigation';
import { handleTransparentHeaderScroll } from './transparentHeader';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');

test.each([
  [false, 80, true],
  [false, 69, undefined],
  [true, 40, false],
  [true, 71, undefined],
  [false, 70, true],
  [true, 70, false],
])('a title that is shown (%s) and a scroll that rests at %s: %s', (isVisible, offset, change) => {
  jest.useFakeTimers();
  jest.spyOn(NavigationService, 'getParam').mockReturnValue(isVisible);
  const setParams = jest.spyOn(NavigationService, 'setParams').mockReset().mockReturnValue();
  // This far offset must leave no trace: the next call comes within the pause and replaces it.
  handleTransparentHeaderScroll(500, 70);
  handleTransparentHeaderScroll(offset, 70);
  expect(setParams).not.toHaveBeenCalled();
  jest.advanceTimersByTime(100);
  expect(setParams.mock.calls).toEqual(change === undefined ? [] : [[{ titleVisible: change }]]);
});
