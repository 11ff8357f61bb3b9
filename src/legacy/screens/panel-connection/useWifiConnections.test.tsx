/*
 * Tests `useWifiConnections` without its screen, on fake timers and with GraphQL answers set by
 * `serve`. The store is a stub: its state never changes, and its `dispatch` plays the panel by
 * calling the callbacks in the action's payload. The tests press a network, type a password and
 * submit, or just let time pass, and then look at the navigation, the alerts and the hook's
 * result.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import type { Callbacks } from '@/legacy/api/worker';
import { navigateNextScreen } from '@/legacy/navigation/navigateNextScreen';
import { showGenericErrorAlert } from '@/shell/alerts';
import { RequestError } from '@/shell/graphql/request';
import { found, refused, serve } from '@/shell/graphql/testServer';
import { setSelectedBuilding } from '@/store/building';
import { addOrUpdatePanelData, updateMostUpstreamPanelData } from '@/store/multiPanels';
import { stateAfter } from '@/store/testing';
import { useWifiConnections } from './useWifiConnections';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/core/crashReports');
// Mocked so that the tests can read the alert's text and count the alerts.
jest.mock('@/shell/alerts');
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  // Does nothing, so work that depends on the screen's focus doesn't run in these tests.
  useFocusEffect: () => {},
}));
jest.mock('@/legacy/navigation/navigateNextScreen', () => ({
  ...jest.requireActual('@/legacy/navigation/navigateNextScreen'),
  navigateNextScreen: jest.fn(),
}));

const network = { networkName: 'Maple', secured: true, signalStrength: 'STRONG', connected: false };
/**
 * The onboarding step stored here is the one expected when the panel's own list can't be loaded.
 */
const state = stateAfter(
  setSelectedBuilding({ buildingId: 'maple', mostUpstreamPanelId: 'main' }),
  addOrUpdatePanelData({ panelId: 'main' }),
  updateMostUpstreamPanelData({ outstandingOnboarding: ['SETUP_INTERNET_LOCATIONS'] }),
);
// The panel joins every network at once.
const join = ({ payload }: { payload: Callbacks<string> }) =>
  payload.onComplete?.(network.networkName);
/**
 * A mock around `join`, so that a single test can replace the next answer and leave the later ones
 * as they are.
 */
const dispatch = jest.fn(join);
const store = { dispatch, getState: () => state, subscribe: () => () => {} };
const wrapper = ({ children }: PropsWithChildren) => (
  <Provider store={store as never}>{children}</Provider>
);

beforeEach(() => jest.useFakeTimers());

/**
 * Each step has its own `act`, because the next one reads the result of a new render: `entry`
 * exists only after the press, and `submit` must see the typed password. The two seconds at the
 * end let delays and requests finish.
 */
async function moveTo(chosen: typeof network, fromOnboarding: boolean) {
  const { result } = renderHook(() => useWifiConnections('main', fromOnboarding), { wrapper });
  act(() => result.current.press(chosen));
  act(() => result.current.entry?.field.onChangeText('Simulated-Wifi-1'));
  act(() => result.current.entry?.submit());
  await act(() => jest.advanceTimersByTimeAsync(2000));
}

// The first row proves that an empty list from the panel counts as an answer and isn't replaced by
// the stored steps.
test.each([
  ['what the panel asks for', () => found({ outstandingOnboarding: [] }), []],
  ['the known steps if the panel names none', () => refused(), ['SETUP_INTERNET_LOCATIONS']],
])(
  'a panel that has joined a network goes on with %s',
  async (_, getOutstandingOnboarding, steps) => {
    serve({
      getAvailableWifi: () => found({ availableWiFi: [network] }),
      getOutstandingOnboarding,
    });
    await moveTo(network, true);
    expect(navigateNextScreen).toHaveBeenLastCalledWith(steps, dispatch);
  },
);

// A `RequestError` leaves open whether the panel has moved, so the text must not claim either. A
// failure without an error is a definite no.
test.each([
  ['an answer that got lost', new RequestError(), /may or may not have been done/],
  ['another network in the answer', undefined, /\*\*not\*\* been updated/],
])('%s is told as what it is', async (_, failure, text) => {
  serve({ getAvailableWifi: () => found({ availableWiFi: [network] }) });
  // Holds for one dispatch only, so it counts on the join being the first action that the hook
  // dispatches.
  dispatch.mockImplementationOnce(({ payload }) => payload.onError?.(failure));
  await moveTo(network, false);
  expect(jest.mocked(showGenericErrorAlert).mock.lastCall?.[0]).toMatch(text);
});

test('networks that could not be loaded are no endless load', async () => {
  serve({ getAvailableWifi: () => refused() });
  const { result } = renderHook(() => useWifiConnections('main', false), { wrapper });
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(result.current.hasFailed).toBe(true);

  serve({ getAvailableWifi: () => found({ availableWiFi: [network] }) });
  // Nobody asks for a retry here: the hook loads again by itself within this time, and a success
  // clears the failure.
  await act(() => jest.advanceTimersByTimeAsync(15_000));
  expect(result.current).toMatchObject({ hasFailed: false, networks: [network] });

  // Later refusals leave the networks on the screen, and open a single alert.
  jest.mocked(showGenericErrorAlert).mockClear();
  serve({ getAvailableWifi: () => refused() });
  // Long enough for several refused loads, so a single alert proves that repeated failures aren't
  // told again.
  await act(() => jest.advanceTimersByTimeAsync(45_000));
  expect(result.current).toMatchObject({ hasFailed: false, networks: [network] });
  expect(showGenericErrorAlert).toHaveBeenCalledTimes(1);
});
