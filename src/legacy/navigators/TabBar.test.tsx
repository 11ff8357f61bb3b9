/*
 * Checks the tab bar in two ways: `getTabColor` as a plain function over a table of states, and
 * the rendered bar through presses on its buttons. The rendered tests use the real store and
 * replace methods of `NavigationService` with spies, so no navigator is needed. The spies live on
 * a shared object and outlast a test, which is why those that are counted are reset before use.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { CustomIconKey } from '@/legacy/components/CustomIcon';
import { PaletteTavelin } from '@/legacy/components/theme';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { SCROLL_TO_TOP_EVENT, TabBarEventEmitter } from '@/shell/tabBarEvents';
import { store } from '@/store';
import type { AppsNavigatorConfig } from './appsNavigatorConfig';
import { getTabColor, TabBar } from './TabBar';

// Jest hoists these mocks above the imports, so the store is already loaded with the mocked
// storage.
jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');

/**
 * Three kinds of tab: one that works without data, one that waits for it, and one without an icon
 * or label, which gets no button.
 */
const config: AppsNavigatorConfig = {
  tabs: {
    [Routes.FLOW_STACK]: {
      initialScreen: Routes.FLOW,
      label: 'Flow',
      icon: CustomIconKey.FLOW,
      disabledWhenNoData: false,
      // Passes the press straight on, so the tests reach the bar's own `jumpToTab`.
      onPress: (jumpToTab) => jumpToTab(),
    },
    [Routes.FEED_STACK]: {
      initialScreen: Routes.FEED,
      label: 'Feed',
      icon: CustomIconKey.FEED,
      disabledWhenNoData: true,
      // Repeats the wait for data in the handler, in addition to the disabled state of the button.
      onPress: (jumpToTab, hasData) => hasData && jumpToTab(),
    },
    [Routes.SETTINGS_STACK]: { initialScreen: Routes.SETTINGS, disabledWhenNoData: true },
  },
  extraScreens: {},
  hiddenTabBarScreens: [],
  hiddenOffGridScreens: [],
  initialTabRoute: Routes.FLOW_STACK,
};

const insets = { top: 0, right: 0, bottom: 0, left: 0 };
/**
 * `initialMetrics` gives the provider its insets at once; without them it would wait for a native
 * measurement that does not come in a test. The position is a stub with just the `get` that the
 * bar calls, and its 0 keeps the bar in sight.
 */
const showBar = () =>
  render(
    <Provider store={store}>
      <SafeAreaProvider initialMetrics={{ insets, frame: { x: 0, y: 0, width: 390, height: 844 } }}>
        <TabBar
          config={config}
          animatedYPosition={{ get: () => 0 } as never}
          selectedTabRoute={Routes.FLOW_STACK}
        />
      </SafeAreaProvider>
    </Provider>,
  );

/**
 * Renames the palette's shades by the state they stand for, so the table below reads as states
 * rather than colours.
 */
const { gray2100: disabled, white100: focused, gray1600: enabled } = PaletteTavelin;

// The rows cover the order of the rules: missing data greys out a tab, a failed first load does
// not change that for the feed, but it does enable the settings.
test.each([
  // tab, focused, has data, first load failed
  [Routes.FLOW_STACK, true, false, false, focused],
  [Routes.FEED_STACK, false, false, false, disabled],
  [Routes.FEED_STACK, false, false, true, disabled],
  [Routes.FEED_STACK, false, true, false, enabled],
  [Routes.SETTINGS_STACK, false, false, false, disabled],
  [Routes.SETTINGS_STACK, false, false, true, enabled],
] as const)(
  '%s (focused %s) with data %s and failure %s has its colour',
  (tab, isFocused, hasData, hasError, color) => {
    expect(
      getTabColor(config, tab, {
        isFocused,
        finishedFirstDataLoad: hasData,
        errorOnFirstDataLoad: hasError,
      }),
    ).toBe(color);
  },
);

// The first row reports the tab's own first screen as active and expects the scroll event. The
// second reports a deeper screen and expects a return instead. Checking both counts shows that one
// press does not trigger both.
test.each([
  ['scrolls its first screen to the top', Routes.FLOW, 1, 0],
  ['returns from a deeper screen', Routes.BATTERY, 0, 1],
])('the tab that is shown, pressed again, %s', (_, name, scrolls, returns) => {
  const scrollToTop = jest.fn();
  TabBarEventEmitter.once(SCROLL_TO_TOP_EVENT, scrollToTop);
  // The bar asks for the active route to choose between scrolling and returning, so this mock
  // decides which branch runs.
  jest.spyOn(NavigationService, 'getActiveRoute').mockReturnValue({ key: '', name, params: {} });
  // `spyOn` gives back the existing spy when the method is already mocked. Without the reset,
  // calls from an earlier row would be counted again.
  const popToTop = jest.spyOn(NavigationService, 'popToTop').mockReset().mockReturnValue();
  // Stubbed without being checked: after scrolling or returning, the bar still goes on to call
  // `navigate`.
  jest.spyOn(NavigationService, 'navigate').mockReturnValue();

  showBar();
  fireEvent.press(screen.getByTestId('tab-bar-flow-stack-button'));
  expect(scrollToTop).toHaveBeenCalledTimes(scrolls);
  expect(popToTop).toHaveBeenCalledTimes(returns);
  // In the second row the event is not emitted, so its `once` listener is still registered and
  // would leak into later tests.
  TabBarEventEmitter.removeAllListeners();
});

// Relies on a store that has not finished its first data load. With data, the press on the feed
// would go through to `navigate`.
test('a tab that waits for data leads nowhere yet, and one without a label has no button', () => {
  // The reset drops the calls that the rows above made, which would otherwise break the
  // expectation of none.
  const navigate = jest.spyOn(NavigationService, 'navigate').mockReset().mockReturnValue();
  showBar();
  fireEvent.press(screen.getByTestId('tab-bar-feed-stack-button'));
  expect(navigate).not.toHaveBeenCalled();
  expect(screen.queryByTestId('tab-bar-settings-stack-button')).toBeNull();
});
