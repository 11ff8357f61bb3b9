/*
 * Renders the whole app and follows its start from the loading indicator to the navigator, the
 * offline screen or the error fallback. The services are mocked or spied on, while the start-up
 * sequence itself is real. The flag service hangs on a promise that a test settles with
 * `readFlags`, so a test decides what happens before the start goes on.
 */
import 'react-native-gesture-handler/jestSetup';
import { act, render, screen } from '@testing-library/react-native';
import { AppState, Text } from 'react-native';
import { SentryService } from '@/core/crashReports';
import { LaunchDarklyService } from '@/core/featureFlags';
import { listenToReachability } from '@/platform/reachability';
import { hideSplashScreen } from '@/platform/splashScreen';
import { AuthService } from '@/shell/services/auth';
import { PushNotificationService } from '@/shell/services/push';
import { CodePushService } from '@/shell/services/updates';
import { store } from '@/store';
import { setWasInGen3 } from '@/store/app';
import { TraitService } from '@/trait-client/legacy';
import { App } from './App';

jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
);
jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/platform/splashScreen', () => ({ hideSplashScreen: jest.fn() }));
jest.mock('@/platform/reachability', () => ({ listenToReachability: jest.fn() }));
jest.mock('@/trait-client/legacy', () => ({ TraitService: { setup: jest.fn() } }));
jest.mock('@/shell/reachability', () => ({ checkNetworkReachability: async () => false }));
jest.mock('@/core/crashReports');
const mockScreens = ({ connected }: { connected: boolean }) => (
  <Text>{connected ? 'the app' : 'the offline screen'}</Text>
);
// Jest lifts this call above the constants, and the factory runs while `App` is imported. The
// arrow function reads `mockScreens` at rendering, when it has its value; passing it directly
// would read it too early.
jest.mock('./RootNavigator', () => ({
  RootNavigator: (props: { connected: boolean }) => mockScreens(props),
}));

let readFlags: () => void;

// Clearing forgets the calls of the previous test but keeps implementations. The order check reads
// the first call of each mock, so older calls would spoil it.
beforeEach(() => {
  jest.clearAllMocks();
  AppState.currentState = 'active';
  const flags = new Promise<void>((resolve) => {
    readFlags = resolve;
  });
  jest.spyOn(LaunchDarklyService, 'setup').mockReturnValue(flags);
  jest.spyOn(CodePushService, 'init').mockReturnValue();
  jest.spyOn(CodePushService, 'getUpdateMetadata').mockResolvedValue({ label: 'v7' } as never);
  jest.spyOn(AuthService, 'init');
  jest.spyOn(PushNotificationService, 'setup').mockReturnValue();
});

/**
 * Plays the platform: takes the listener, the second argument of the latest `listenToReachability`
 * call, and calls it inside `act` so that the state changes are drawn.
 */
const tellReachability = (isReachable: boolean) =>
  act(async () => jest.mocked(listenToReachability).mock.lastCall?.[1](isReachable));

test('the services come up one after the other, and then the app', async () => {
  render(<App />);
  await screen.findByTestId('app-loading-indicator');
  // Lets the start run as far as it can without the flags, so that the next line proves that it
  // waits.
  await act(async () => {});
  expect(SentryService.init).not.toHaveBeenCalled();
  readFlags();
  expect(await screen.findByText('the app')).toBeTruthy();

  const steps = [
    listenToReachability,
    CodePushService.init,
    AuthService.init,
    PushNotificationService.setup,
    LaunchDarklyService.setup,
    SentryService.init,
    TraitService.setup,
  ].map((step) => jest.mocked(step).mock.invocationCallOrder[0]);
  // Jest numbers the calls of all mocks in one sequence, and a step that never ran gives
  // undefined. Sorting puts undefined last, so without this line [1, 2, undefined] would pass as
  // ordered.
  expect(steps).not.toContain(undefined);
  expect(steps).toEqual([...steps].sort((a, b) => Number(a) - Number(b)));
  expect(SentryService.init).toHaveBeenCalledWith(
    expect.objectContaining({ codePushVersion: 'v7' }),
  );
});

test('while the flag service is silent, a user stays in the generation that they know', () => {
  expect(LaunchDarklyService.getFlagValue('GEN3_ACCESS_ENABLED')).toBe(false);
  store.dispatch(setWasInGen3(true));
  expect(LaunchDarklyService.getFlagValue('GEN3_ACCESS_ENABLED')).toBe(true);
});

test('a step that fails ends the waiting with an apology and a report', async () => {
  // React logs errors that a boundary catches, which would clutter the output of a passing test.
  const log = jest.spyOn(console, 'error').mockImplementation();
  const error = new Error('no sign-in service');
  jest.mocked(AuthService.init).mockImplementationOnce(() => {
    throw error;
  });
  render(<App />);
  // `readFlags` isn't called in this test, so neither the apology nor the report may depend on the
  // flags.
  expect(await screen.findByTestId('error-fallback')).toBeTruthy();
  expect(hideSplashScreen).toHaveBeenCalled();
  expect(SentryService.init).toHaveBeenCalled();
  expect(SentryService.captureExceptionWithScope).toHaveBeenCalledWith(error, expect.anything());
  log.mockRestore();
});

test('a start without internet ends on the offline screen, also when the internet comes back', async () => {
  render(<App />);
  // The start must have registered its reachability listener before the test can call it.
  await act(async () => {});
  await tellReachability(false);
  readFlags();
  expect(await screen.findByText('the offline screen')).toBeTruthy();
  await tellReachability(true);
  expect(screen.getByText('the offline screen')).toBeTruthy();
});
