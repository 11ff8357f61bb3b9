/*
 * Renders the real header configurations with the real store and checks titles, later updates and
 * the bar's size in demo mode. The active route is mocked to the route being drawn, because
 * `updateHeader` without a name sends to the active route. Demo mode lives in the shared store, so
 * it is ended after each test.
 */
import { act, render, screen } from '@testing-library/react-native';
import { StyleSheet, Text } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { store } from '@/store';
import { removeDemoModeToken, setDemoModeTokenAndStartDemoMode } from '@/store/auth';
import { DROPLET_HEIGHT } from '../droplet';
import { updateHeader } from './headerEvents';
import { DetachedHeader, type headerGenerator } from './headerGenerator';
import { feedHeader, securityHeader, settingsHeader } from './screenHeaders';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');

/**
 * Given at the start because the provider draws its children only once it knows the insets, and no
 * native side reports them in a test.
 */
const metrics = {
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
  frame: { x: 0, y: 0, width: 390, height: 844 },
};
const show = (header: React.ReactNode) =>
  render(
    <Provider store={store}>
      <SafeAreaProvider initialMetrics={metrics}>{header}</SafeAreaProvider>
    </Provider>,
  );
/**
 * The drawn route and the active route must have the same name, or updates would go out under an
 * event that this header doesn't listen to.
 */
const showFor = (header: ReturnType<typeof headerGenerator>, name: string, params?: object) => {
  jest.spyOn(NavigationService, 'getActiveRoute').mockReturnValue({ key: name, name, params: {} });
  return show(header({ route: { key: name, name, params } }));
};
const Wait = () => <Text>Wait</Text>;
/**
 * Reads the raw child, not the visible text, so that an empty title can be compared as well.
 */
const title = () => screen.getByRole('heading').props.children;
/**
 * `queryBy` gives null for a missing button, where `getBy` would throw.
 */
const backButton = () => screen.queryByTestId('navigation-back-button');

afterEach(() => void store.dispatch(removeDemoModeToken()));

// The lobby has no title of its own: with a target route it takes that route's title, without one
// the title stays empty.
test.each([
  [Routes.ALWAYS_ON_CIRCUITS, undefined, 'Always-on Circuits'],
  [
    Routes.MULTI_PANELS_LOBBY,
    { targetRoute: Routes.PANEL_CONNECTION_SETTINGS },
    'Internet Connection',
  ],
  [Routes.MULTI_PANELS_LOBBY, undefined, ''],
])('%s with %j is titled "%s"', (route, params, text) => {
  showFor(settingsHeader, route, params);
  expect(title()).toBe(text);
});

test('a screen changes its header bit by bit, and takes its back button away', () => {
  showFor(settingsHeader, Routes.ALWAYS_ON_CIRCUITS);
  act(() => updateHeader({ title: 'Saving' }));
  // This update has no title, so 'Saving' has to survive it.
  act(() => updateHeader({ RightComponent: Wait }));
  expect(title()).toBe('Saving');
  expect(screen.getByText('Wait')).toBeTruthy();
  expect(backButton()).toBeTruthy();

  act(() => updateHeader({ displayLeftComponent: false }));
  expect(backButton()).toBeNull();
  // Undefined brings the flag's default of true back, so the button returns.
  act(() => updateHeader({ displayLeftComponent: undefined }));
  expect(backButton()).toBeTruthy();
  // A component has no default, so here undefined takes the button away.
  act(() => updateHeader({ LeftComponent: undefined }));
  expect(backButton()).toBeNull();
});

test('an update reaches only the screen in front', () => {
  showFor(settingsHeader, Routes.ALWAYS_ON_CIRCUITS);
  show(<DetachedHeader title="Alone" />);
  // Without an active route `updateHeader` has no name to send to, and emits nothing.
  jest.spyOn(NavigationService, 'getActiveRoute').mockReturnValue(null);
  act(() => updateHeader({ title: 'Lost' }));
  expect(screen.queryByText('Lost')).toBeNull();
});

// The feed sets its own height, 50 + 35 = 85, over that of the demo bar and keeps the margin of
// 20. The security bar doesn't depend on demo mode.
test.each([
  ['settings', settingsHeader, { height: 50 + DROPLET_HEIGHT, marginTop: 20 }],
  ['feed', feedHeader, { height: 85, marginTop: 20 }],
  ['security', securityHeader, { height: 50 }],
])('in a simulated home the %s header leaves room for the banner', (_, header, bar) => {
  // Started before the header is drawn, so that its first render already has the demo bar.
  store.dispatch(setDemoModeTokenAndStartDemoMode('token'));
  showFor(header, Routes.SETUP_SMS);
  const drawn = screen.getByTestId('screen-header').props.style;
  expect(StyleSheet.flatten(drawn)).toEqual({ ...bar, backgroundColor: '#0A0A0A' });
});
