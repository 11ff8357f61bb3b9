/*
 * Drives the navigation service through a real `NavigationContainer` and checks where the user
 * ends up, which routes remain and what is reported. The navigators use the library's own stack
 * router but draw only their top screen, so pushes, resets and nested routes behave as in an app
 * without any native views. Each test calls `open` to mount the tree, except that the first one
 * makes its requests before that. Feature flags are off unless a test turns them on.
 */
import {
  createNavigatorFactory,
  NavigationContainer,
  StackActions,
  StackRouter,
  useNavigationBuilder,
} from '@react-navigation/native';
import { act, render } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { LaunchDarklyService } from '@/core/featureFlags';
import { ModalHandler } from '../modals';
import { openSheet, sheetState } from '../sheets';
import { AnalyticsService } from './analytics';
import { NavigationService } from './navigation';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/core/crashReports');
jest.mock('./analytics', () => ({ AnalyticsService: { trackScreenNavigation: jest.fn() } }));
// With the flag off, `navigateToApp` leads to `AppLegacy`; with it on, to `App`.
jest.mock('@/core/featureFlags', () => ({
  LDFlags: {},
  LaunchDarklyService: { getFlagValue: jest.fn(() => false) },
}));

/** A stack that shows its top screen and nothing around it. */
function BareStack(props: { children: ReactNode }) {
  // The router supplies the real stack behaviour; this component only decides what is drawn.
  const { state, descriptors, NavigationContent } = useNavigationBuilder(StackRouter, props);
  const top = state.routes[state.index];
  // Screens below the top one are not rendered, so a navigator nested in one of them is not
  // mounted while it is covered.
  return <NavigationContent>{top && descriptors[top.key]?.render()}</NavigationContent>;
}
const createStack = createNavigatorFactory(BareStack as never) as unknown as () => {
  Navigator: typeof BareStack;
  Screen: (props: { name: string; component: () => ReactNode }) => null;
};

const Nothing = () => null;
const onScreen = jest.fn();
const stackOf = (...names: string[]) => {
  // Created once per stack, outside the returned component. Created inside it, each render would
  // make a new navigator type, and React would remount it and lose its state.
  const { Navigator, Screen } = createStack();
  return () => (
    <Navigator>
      {names.map((name) => (
        <Screen key={name} name={name} component={Nothing} />
      ))}
    </Navigator>
  );
};
/**
 * The navigators nest as in the app: `Root` holds `Auth` and `AppLegacy`, which hold stacks of
 * their own, and the simulated home lies one level deeper still.
 */
const Root = createStack();
const SimulatedHome = stackOf('SimulatedWexoHomeEntryPoint');
const Auth = createStack();
const AuthScreens = () => (
  <Auth.Navigator>
    <Auth.Screen name="LoginStack" component={Nothing} />
    <Auth.Screen name="SimulatedWexoHomeStack" component={SimulatedHome} />
  </Auth.Navigator>
);
const LegacyApp = stackOf('Flow', 'UIGallery', 'PanelConnections');

const dispatch = jest.fn();

async function open() {
  render(
    <NavigationContainer
      ref={(navigator) => NavigationService.setTopLevelNavigator(navigator)}
      onReady={() => NavigationService.onReadyNavigation()}
      onStateChange={() => NavigationService.onStateChange(dispatch)}
    >
      <Root.Navigator>
        <Root.Screen name="AppLoadingGuard" component={Nothing} />
        <Root.Screen name="Auth" component={AuthScreens} />
        <Root.Screen name="AppLegacy" component={LegacyApp} />
        <Root.Screen name="App" component={Nothing} />
      </Root.Navigator>
    </NavigationContainer>,
  );
  // Lets effects and promises that the first render started finish, so the tests begin with a
  // navigator that is ready.
  await act(async () => {});
}

/**
 * The name of the innermost active route, not of the root route around it.
 */
const here = () => NavigationService.getActiveRoute()?.name;

beforeEach(() => {
  // Clears recorded calls but keeps return values, so a test that sets one for good has to set it
  // back.
  jest.clearAllMocks();
  NavigationService.init(dispatch, onScreen);
});

test('of the requests made before there is a navigator, the last one is followed', async () => {
  // None of these can be carried out yet. Only the last may be followed after mounting, including
  // its nested screen.
  NavigationService.navigate('Auth');
  NavigationService.navigate('App');
  NavigationService.navigate('AppLegacy', { screen: 'PanelConnections' });
  await open();
  expect(here()).toBe('PanelConnections');
});

test('the newer generation of the app opens where its flag is on', async () => {
  await open();
  // Applies to the next reading of a flag only, so the tests that follow find it off again.
  jest.mocked(LaunchDarklyService.getFlagValue).mockReturnValueOnce(true as never);
  act(() => NavigationService.navigateToApp());
  expect(here()).toBe('App');
});

test('a start that ends after a link was followed leaves the place of the link alone', async () => {
  await open();
  jest.mocked(LaunchDarklyService.getFlagValue).mockReturnValue(true as never);
  const destination = { navigationFromDeeplink: true, siteId: 'cabin' };
  act(() => NavigationService.navigateToApp(destination as never));
  // Stands for the start that ends late: it has no parameters, and the ones from the link must
  // survive it.
  act(() => NavigationService.navigateToApp());
  expect(NavigationService.getParams()).toMatchObject(destination);

  // With the sign-in screens above the app, `navigateToApp` goes back to the app.
  act(() => NavigationService.navigateToAuth());
  act(() => NavigationService.navigateToApp());
  expect(here()).toBe('App');
  // `mockReturnValue` outlasts `clearAllMocks`, so the flag is switched off by hand for the later
  // tests.
  jest.mocked(LaunchDarklyService.getFlagValue).mockReturnValue(false as never);
});

// Columns: description, `toGuardOnly`, `withSimulatedHome`, the innermost screen and the root
// routes expected. In the last row both options are set, and `toGuardOnly` wins.
test.each([
  ['the sign-in screen', false, false, 'LoginStack', ['AppLoadingGuard', 'Auth']],
  ['the simulated homes', false, true, 'SimulatedWexoHomeEntryPoint', ['AppLoadingGuard', 'Auth']],
  ['the loading guard alone', true, true, 'AppLoadingGuard', ['AppLoadingGuard']],
])('a logout can lead to %s', async (_, toGuardOnly, withSimulatedHome, screen, stack) => {
  await open();
  act(() => NavigationService.navigateToApp());
  act(() => NavigationService.resetNavigationLogOut({ toGuardOnly, withSimulatedHome }));
  expect(here()).toBe(screen);
  expect(NavigationService.getRootState()?.routes.map(({ name }) => name)).toEqual(stack);
});

test('what lies over the app goes with it, and an alert from before it stays', async () => {
  const closeModal = jest.spyOn(ModalHandler, 'close');
  await open();
  act(() => NavigationService.navigateToApp());
  act(() => NavigationService.navigate('PanelConnections'));
  // Opening the app and moving around in it must leave an open alert alone; only the logout below
  // closes it.
  expect(closeModal).not.toHaveBeenCalled();

  openSheet('GenericError');
  act(() => NavigationService.resetNavigationLogOut());
  expect(closeModal).toHaveBeenCalled();
  // The logout empties the stack of sheets as well, so none stays over the sign-in screen.
  expect(sheetState.getState().stack).toEqual([]);
});

test('a change of screen is reported once, a change of its parameters is not', async () => {
  await open();
  act(() =>
    NavigationService.navigate('AppLegacy', {
      screen: 'PanelConnections',
      params: { panelId: '1' },
    }),
  );
  // The route stays the same and only its parameters change, so the count of one below also covers
  // this step.
  act(() => NavigationService.setParams({ panelId: '2' }));
  expect(onScreen).toHaveBeenCalledTimes(1);
  expect(AnalyticsService.trackScreenNavigation).toHaveBeenCalledWith(
    'PanelConnections',
    expect.objectContaining({ panelId: '1' }),
  );
  expect(NavigationService.getParam('panelId')).toBe('2');
  expect(NavigationService.getParam('roomIndex', 0)).toBeUndefined();

  // A push through `dispatch` bypasses `navigate` but still changes the screen: `onScreen` hears
  // of it, while analytics gets no event for `UIGallery`.
  act(() => NavigationService.dispatch(StackActions.push('UIGallery')));
  expect(onScreen).toHaveBeenCalledTimes(2);
  expect(AnalyticsService.trackScreenNavigation).toHaveBeenCalledTimes(1);
});

test('navigating to a screen that is open already goes back to it', async () => {
  await open();
  act(() => NavigationService.navigateToApp());
  act(() => NavigationService.navigate('AppLoadingGuard'));
  // The guard was at the bottom of the stack, so going back to it removes the app above; a push
  // would have left three routes.
  expect(NavigationService.getRootState()?.routes).toHaveLength(1);
});

test('so does one inside another navigator', async () => {
  await open();
  for (const screen of [
    'SimulatedWexoHomeStack',
    'LoginStack',
    'SimulatedWexoHomeStack',
    'LoginStack',
  ] as const) {
    // The nested stack goes from home, to home and login, back to home, then to home and login
    // again. Plain pushes would have left four routes.
    act(() => NavigationService.navigate('Auth', { screen }));
  }
  // The first root route is the loading guard, so `Auth` is the second.
  const [, auth] = NavigationService.getRootState()?.routes ?? [];
  expect(auth?.state?.routes.map(({ name }) => name)).toEqual([
    'SimulatedWexoHomeStack',
    'LoginStack',
  ]);
});

test('a double tap opens a screen once, a later tap opens another', async () => {
  await open();
  // The clock is set by hand, so the time between taps doesn't depend on how fast the test runs.
  const now = jest.spyOn(performance, 'now');
  const pushAt = (time: number) => {
    now.mockReturnValue(time);
    act(() => NavigationService.push('PanelConnections'));
    // Both taps ask for the same screen name, so only the route's key tells a second copy from the
    // first.
    return NavigationService.getActiveRoute()?.key;
  };
  act(() => NavigationService.navigateToApp());
  // A time far beyond what the real clock shows in a test run, so no earlier navigation can seem
  // recent. The tap 150 ms later is ignored, the one after 1000 ms is not.
  const first = pushAt(1e9);
  expect(pushAt(1e9 + 150)).toBe(first);
  expect(pushAt(1e9 + 1000)).not.toBe(first);
  now.mockRestore();
});
