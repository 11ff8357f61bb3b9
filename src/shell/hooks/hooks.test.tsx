/*
 * Tests the shared hooks on a fake clock, so that delays pass only when a test advances them.
 * Hooks that need no screen run alone through `renderHook`. Those that depend on the focus run
 * through `showScreen`, in a real stack of two screens with a stub store, and `leave` takes the
 * focus away by opening the second screen. The tests share `dispatch` and `navigation`, so
 * recorded calls are cleared before each test.
 */
import 'react-native-gesture-handler/jestSetup';
import {
  createNavigationContainerRef,
  NavigationContainer,
  StackActions,
} from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, render, renderHook } from '@testing-library/react-native';
import { BackHandler, Platform } from 'react-native';
import { Provider } from 'react-redux';
import { NavigationService } from '@/shell/services/navigation';
import { SCROLL_TO_TOP_EVENT, TabBarEventEmitter } from '@/shell/tabBarEvents';
import { setStatusBarStyle } from '@/store/app';
import {
  useBackHandler,
  useBusyAction,
  useInterval,
  useMergeState,
  useSafeFocusEffect,
  useScrollToTop,
  // biome-ignore lint/suspicious/noDeprecatedImports: its own test
  useStateSafe,
  useStatusBarStyle,
  useTimeoutCount,
} from '.';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');

const dispatch = jest.fn();
/**
 * Holds the `app` slice alone and never changes: `subscribe` notifies nobody, and `dispatch` only
 * records the action.
 */
const storeWith = (app: object) => ({
  dispatch,
  getState: () => ({ app }),
  subscribe: () => () => {},
});

const navigation = createNavigationContainerRef<Record<string, object | undefined>>();
const Stack = createStackNavigator();
const Using = ({ hook: useHook }: { hook: () => void }) => {
  useHook();
  return null;
};

/** Two screens, the first of which uses the hook. */
function showScreen(hook: () => void, app: object = {}, initialRouteName = 'First') {
  render(
    <Provider store={storeWith(app) as never}>
      <NavigationContainer ref={navigation}>
        <Stack.Navigator initialRouteName={initialRouteName}>
          <Stack.Screen name="First">{() => <Using hook={hook} />}</Stack.Screen>
          <Stack.Screen name="Second">{() => null}</Stack.Screen>
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
}
/**
 * The first screen stays mounted beneath the second, so whatever stops now does so because the
 * focus is lost, not because of an unmount.
 */
const leave = () => act(() => navigation.navigate('Second'));

beforeEach(() => {
  jest.useFakeTimers();
  // Clears recorded calls but keeps mock implementations, so a test that replaces one has to
  // restore it itself.
  jest.clearAllMocks();
});

test('a late answer changes nothing on a screen that is gone', () => {
  const { result, unmount } = renderHook(() => useStateSafe(0));
  const [, setValue] = result.current;
  act(() => setValue((value) => value + 1));
  expect(result.current[0]).toBe(1);
  unmount();
  setValue(5);
  expect(result.current[0]).toBe(1);
});

test('two presses in one tick run an action once, and a later press runs it again', async () => {
  const action = jest.fn((_name: string) => new Promise((resolve) => setTimeout(resolve, 100)));
  const { result } = renderHook(() => useBusyAction(action));
  // Both presses use the function of the same render, in which `isBusy` is still false. Only the
  // hook's ref can stop the second one.
  const [press] = result.current;
  act(() => {
    press('first');
    press('second');
  });
  expect(result.current[1]).toBe(true);

  await act(() => jest.advanceTimersByTimeAsync(100));
  expect(result.current[1]).toBe(false);
  // `void` keeps the promise from `act`, which would otherwise wait for an action whose 100 ms
  // never pass here.
  act(() => void result.current[0]('third'));
  expect(action.mock.calls).toEqual([['first'], ['third']]);
});

test('an action that fails passes its failure on and frees the button', async () => {
  // Only the first call fails. The next one returns undefined, which the hook awaits just as well.
  const action = jest.fn().mockRejectedValueOnce(new Error('refused'));
  const { result } = renderHook(() => useBusyAction(action));
  await act(() => expect(result.current[0]()).rejects.toThrow('refused'));
  expect(result.current[1]).toBe(false);
  await act(() => result.current[0]());
  expect(action).toHaveBeenCalledTimes(2);
});

test('merged fields add up', () => {
  const { result } = renderHook(() => useMergeState<{ a?: number; b?: number }>({}));
  const [, merge] = result.current;
  // Both calls come before the next render, so the second must build on the first one's result,
  // not on the rendered state.
  act(() => {
    merge({ a: 1 });
    merge({ b: 2 });
  });
  expect(result.current[0]).toEqual({ a: 1, b: 2 });
});

test('five quick taps count once, slow ones never', () => {
  const onReached = jest.fn();
  const { result } = renderHook(() => useTimeoutCount(5, onReached));
  const tap = (times: number) => {
    for (let tap = 0; tap < times; tap++) result.current();
  };
  // The fifth tap brings the count to the target. The sixth makes it 6, which no longer equals 5,
  // so nothing is called again.
  tap(6);
  expect(onReached).toHaveBeenCalledTimes(1);
  jest.advanceTimersByTime(1000);
  tap(4);
  // Without a reset here, the next taps would count on from 4, and the first of them would reach
  // 5.
  jest.advanceTimersByTime(1000);
  tap(4);
  expect(onReached).toHaveBeenCalledTimes(1);
});

test.each([
  ['Connected', 'light-content'],
  ['Disconnected', 'dark-content'],
] as const)('while %s the status bar asked to be light is %s', (lastConnectionStatus, style) => {
  showScreen(() => useStatusBarStyle('light-content'), { lastConnectionStatus });
  expect(dispatch).toHaveBeenCalledWith(setStatusBarStyle(style));
});

test("Android's back button is used up only while the screen is shown", () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  const listeners = new Set<Parameters<typeof BackHandler.addEventListener>[1]>();
  // Keeps the listeners in a set in place of React Native's own registry. `remove` really deletes,
  // so a hook that unsubscribes on blur is no longer called by `press`.
  jest.spyOn(BackHandler, 'addEventListener').mockImplementation((_, listener) => {
    listeners.add(listener);
    return { remove: () => void listeners.delete(listener) };
  });
  const handler = jest.fn();
  showScreen(() => useBackHandler(true, handler));
  let isUsedUp = false;
  const press = () =>
    act(() => {
      // A listener that returns true has used up the press, and `some` then asks no further ones,
      // much as React Native does.
      isUsedUp = [...listeners].some((listener) => listener({} as never) === true);
    });
  press();
  expect(isUsedUp).toBe(true);
  expect(handler).toHaveBeenCalledTimes(1);
  leave();
  press();
  expect(handler).toHaveBeenCalledTimes(1);
  // Puts back the platform and `addEventListener`, which `clearAllMocks` would leave replaced for
  // the next tests.
  jest.restoreAllMocks();
});

test('a timer runs only while its screen is shown', () => {
  const callback = jest.fn();
  showScreen(() => useInterval(callback, 1000));
  act(() => jest.advanceTimersByTime(2000));
  expect(callback).toHaveBeenCalledTimes(2);
  leave();
  // If the interval survived the blur, five more ticks would bring the count from 2 to 7.
  act(() => jest.advanceTimersByTime(5000));
  expect(callback).toHaveBeenCalledTimes(2);
});

test('a screen that slides in runs its effect again at the end, one returned to runs it once', () => {
  const cleanUp = jest.fn();
  const effect = jest.fn(() => cleanUp);
  const getParams = jest.spyOn(NavigationService, 'getParams');
  const setParams = jest.spyOn(NavigationService, 'setParams').mockReturnValue();
  const settle = () => act(() => jest.advanceTimersByTime(5000));

  // Starts on the second screen, so that the first one is opened later and has a transition that
  // can end.
  showScreen(() => useSafeFocusEffect(effect), {}, 'Second');
  getParams.mockReturnValue({ fromStackNavigation: true });
  act(() => navigation.navigate('First'));
  expect(setParams).toHaveBeenCalledWith({ fromStackNavigation: false });
  expect(effect).toHaveBeenCalledTimes(1);
  settle();
  expect(effect).toHaveBeenCalledTimes(2);

  // `setParams` is mocked and stores nothing, so the test itself has to turn the flag off, as the
  // hook asked for.
  getParams.mockReturnValue({ fromStackNavigation: false });
  // `push` adds another second screen on top. Going back to the one below would remove the first
  // screen instead of just taking its focus.
  act(() => navigation.dispatch(StackActions.push('Second')));
  expect(cleanUp).toHaveBeenCalledTimes(1);
  act(() => navigation.goBack());
  settle();
  // Two runs come from sliding in and one from the return. With the flag off the hook doesn't
  // listen for `transitionEnd`, so the slide back adds no fourth.
  expect(effect).toHaveBeenCalledTimes(3);
});

test('pressing the shown tab scrolls its list or view to the top', () => {
  const view = { current: { scrollTo: jest.fn() } };
  const list = { current: { scrollToLocation: jest.fn() } };
  const hooks = [view, list].map((ref) => renderHook(() => useScrollToTop(ref as never)));
  TabBarEventEmitter.emit(SCROLL_TO_TOP_EVENT);
  for (const { unmount } of hooks) unmount();
  // Comes after both hooks have been unmounted, so the counts stay at one only if they have
  // stopped listening.
  TabBarEventEmitter.emit(SCROLL_TO_TOP_EVENT);
  expect(view.current.scrollTo.mock.calls).toEqual([[{ x: 0, y: 0, animated: true }]]);
  expect(list.current.scrollToLocation).toHaveBeenCalledTimes(1);
});
