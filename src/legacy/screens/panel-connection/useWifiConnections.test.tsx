import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { navigateNextScreen } from '@/legacy/navigation/navigateNextScreen';
import { found, refused, serve } from '@/shell/graphql/testServer';
import { setSelectedBuilding } from '@/store/building';
import { addOrUpdatePanelData, updateMostUpstreamPanelData } from '@/store/multiPanels';
import { stateAfter } from '@/store/testing';
import { useWifiConnections } from './useWifiConnections';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useFocusEffect: () => {},
}));
jest.mock('@/legacy/navigation/navigateNextScreen', () => ({
  ...jest.requireActual('@/legacy/navigation/navigateNextScreen'),
  navigateNextScreen: jest.fn(),
}));

const network = { networkName: 'Maple', secured: true, signalStrength: 'STRONG', connected: false };
const state = stateAfter(
  setSelectedBuilding({ buildingId: 'maple', mostUpstreamPanelId: 'main' }),
  addOrUpdatePanelData({ panelId: 'main' }),
  updateMostUpstreamPanelData({ outstandingOnboarding: ['SETUP_INTERNET_LOCATIONS'] }),
);
// The panel joins every network at once.
const dispatch = jest.fn(({ payload }) => payload.onComplete(network.networkName));
const store = { dispatch, getState: () => state, subscribe: () => () => {} };
const wrapper = ({ children }: PropsWithChildren) => (
  <Provider store={store as never}>{children}</Provider>
);

beforeEach(() => jest.useFakeTimers());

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
    const { result } = renderHook(() => useWifiConnections('main', true), { wrapper });
    act(() => result.current.press(network));
    act(() => result.current.entry?.field.onChangeText('Simulated-Wifi-1'));
    act(() => result.current.entry?.submit());
    await act(() => jest.advanceTimersByTimeAsync(2000));
    expect(navigateNextScreen).toHaveBeenLastCalledWith(steps, dispatch);
  },
);
