/*
 * Covers what the user sees while code loaded by `lazyScreen` and `lazyComponent` is missing. A
 * shared `load` mock fails by default, and each test changes its result to play a recovery or a
 * long wait. `open` builds a new lazy screen each time, so no loaded component carries over
 * between tests.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { restartApp } from '@/platform/appRestart';
import { WexoThemeProvider } from '@/ui-kit/theme';
import { lazyComponent } from './lazyComponent';
import { lazyScreen } from './lazyScreen';
import { checkNetworkReachability } from './reachability';
import { countScreensBehind } from './screensBehind';
import { NavigationService } from './services/navigation';

jest.mock('@/core/crashReports');
jest.mock('@/platform/storage');
jest.mock('@/platform/appRestart');
jest.mock('./reachability');
jest.mock('./screensBehind');

const Profile = () => <Text>Alex Rivera</Text>;
const load = jest.fn<Promise<{ Profile: typeof Profile }>, []>();
const message = 'This part of the app could not be loaded.';

const open = async () => {
  const ProfileScreen = lazyScreen(load, 'Profile');
  render(<ProfileScreen />, { wrapper: WexoThemeProvider });
  // Lets the rejected load settle, so that the spinner has given way to the failure view before a
  // test presses anything.
  await act(async () => {});
};
const press = (name: string) =>
  act(async () => void fireEvent.press(screen.getByRole('button', { name })));

beforeEach(() => {
  jest.useFakeTimers();
  load.mockReset().mockRejectedValue(new Error('Loading module failed'));
  jest.mocked(checkNetworkReachability).mockResolvedValue(false);
  // One screen behind makes `ScreenNotFetched` pass `goBack` on; with 0 it would pass `undefined`.
  jest.mocked(countScreensBehind).mockReturnValue(1);
});

test('a screen whose code was out of reach opens when it is tried again', async () => {
  await open();
  await press('Try Again');
  expect(screen.getByRole('alert')).toHaveTextContent(message);
  load.mockResolvedValue({ Profile });
  await press('Try Again');
  expect(screen.getByText('Alex Rivera')).toBeOnTheScreen();
  expect(restartApp).not.toHaveBeenCalled();
});

test('a file that a newer version has replaced takes a new start', async () => {
  jest.mocked(checkNetworkReachability).mockResolvedValue(true);
  await open();
  // The first failure must not restart the app by itself. Only a failed second try does, and only
  // if the server can be reached.
  expect(restartApp).not.toHaveBeenCalled();
  await press('Try Again');
  expect(restartApp).toHaveBeenCalledTimes(1);
});

test('while the browser waits for a connection, there is a way back', async () => {
  const goBack = jest.spyOn(NavigationService, 'goBack').mockImplementation();
  let arrive = (_: { Profile: typeof Profile }) => {};
  load.mockReturnValue(
    new Promise((resolve) => {
      arrive = resolve;
    }),
  );
  await open();
  expect(screen.queryByRole('alert')).toBeNull();
  // Reaches the time limit in `lazyComponent`. That ends the wait but not the load: `loadOnce`
  // still holds the same promise and stores the component when it arrives, which then replaces the
  // failure view.
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  await press('Go Back');
  expect(goBack).toHaveBeenCalledTimes(1);
  // The connection returns before the homeowner has left.
  await act(async () => arrive({ Profile }));
  expect(screen.getByText('Alex Rivera')).toBeOnTheScreen();
});

test('what lies over the screens says nothing, and comes when it can', async () => {
  const Banner = lazyComponent(async () => (await load()).Profile);
  render(<Banner />);
  await act(async () => {});
  expect(screen.toJSON()).toBeNull();
  load.mockResolvedValue({ Profile });
  // `TryLater` sets its timer for 10 seconds after the first failure, so a shorter step would not
  // reach the second load.
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  expect(screen.getByText('Alex Rivera')).toBeOnTheScreen();
});
