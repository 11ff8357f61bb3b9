import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { showAtHome } from '@/legacy/components/testing';
import { showGenericErrorAlert } from '@/shell/alerts';
import { found, later, refused, serve, settle } from '@/shell/graphql/testServer';
import { ModalHandler } from '@/shell/modals';
import { AuthService } from '@/shell/services/auth';
import { setErrorCapturedOnFirstDataLoad, setLastConnectionStatus } from '@/store/app';
import { setDemoModeTokenAndStartDemoMode } from '@/store/auth';
import { setBuildingData } from '@/store/building';
import { bulkUpdateMultiPanelsData } from '@/store/multiPanels';
import { mostUpstreamPanelStateSelector } from '@/store/selectors';
import { getSettingsList } from './getSettingsList';
import { MoreMenuModal } from './MoreMenuModal';
import { Settings } from './Settings';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/shell/alerts', () => ({ showGenericErrorAlert: jest.fn() }));
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useFocusEffect: (effect: () => void) => jest.requireActual('react').useEffect(effect, [effect]),
}));

const home = [
  setBuildingData({ buildingId: 'home', mostUpstreamPanelId: 'main', hasWexoDrive: true }),
  bulkUpdateMultiPanelsData({
    buildingId: 'home',
    multipanelData: [
      {
        panelId: 'main',
        state: 'ON_GRID',
        capabilities: { manualGridTransition: { enabled: true, disabledReason: null } },
      },
    ],
  }),
];
const row = (name: string) => screen.getByTestId(name);

beforeEach(() => {
  jest.spyOn(AuthService, 'getToken').mockResolvedValue('Bearer token');
  jest.spyOn(console, 'debug').mockImplementation();
});

test('the home leaves the grid and the button then offers the way back', async () => {
  const requests = serve({ setPanelState: ({ state }) => found({ state }) });
  const { store, askedFor } = showAtHome(<Settings />, ...home);
  askedFor();
  fireEvent.press(screen.getByText('Disconnect from the grid'));
  await screen.findByText('Connect to grid');
  expect(requests[0]?.variables).toEqual({ panelId: 'main', state: 'ISLANDED' });
  expect(askedFor()[0]).toBe('api/getWexoDriveInformation');
  expect(mostUpstreamPanelStateSelector(store.getState())).toBe('ISLANDED');
});

test.each([
  ['in its own words', refused('The panel is updating'), 'The panel is updating'],
  ['in ours, where its own are not for homeowners', refused('E42', false), /unknown error/],
])('a refused change of the grid is told %s', async (_, answer, text) => {
  serve({ setPanelState: () => answer });
  showAtHome(<Settings />, ...home);
  fireEvent.press(screen.getByText('Disconnect from the grid'));
  await waitFor(() =>
    expect(showGenericErrorAlert).toHaveBeenLastCalledWith(expect.stringMatching(text)),
  );
  screen.getByText('Disconnect from the grid');
});

test('without the home there is nothing to set, but the way out stays', () => {
  showAtHome(<Settings />, ...home, setErrorCapturedOnFirstDataLoad(true));
  expect(row('always-on-circuits')).toBeDisabled();
  expect(screen.queryByText('Disconnect from the grid')).toBeNull();
  expect(row('privacy-policy')).toBeEnabled();
  expect(row('log-out-button')).toBeEnabled();
});

test('pages on the web wait for the internet', () => {
  showAtHome(<Settings />, ...home, setLastConnectionStatus('Disconnected'));
  expect(row('privacy-policy')).toBeDisabled();
  expect(row('always-on-circuits')).toBeEnabled();
});

test.each([
  ['with two homes', false, 2, ['Switch panel', 'All settings']],
  ['with one home', false, 1, ['All settings']],
  ['in a simulated home', true, 2, []],
])('the more menu %s', (_, isDemoMode, homes, expected) => {
  const acceptedBuildings = Array(homes).fill({});
  const list = getSettingsList({
    isDemoMode,
    acceptedBuildings,
    appVersion: '1',
    iconLightMode: true,
  });
  const shown = list.filter(({ display }) => display).map(({ name }) => name);
  expect(shown).toEqual([...expected, 'WEXO Home App version 1']);
});

describe('an outage of a simulated home', () => {
  const close = jest.spyOn(ModalHandler, 'close');
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  /** Starts one whose answer comes when the test says so. */
  function startOutage() {
    const { answer, arrive } = later();
    serve({ setPanelState: answer });
    const app = showAtHome(<MoreMenuModal />, ...home, setDemoModeTokenAndStartDemoMode('token'));
    fireEvent.press(screen.getByText('Initiate Outage'));
    expect(app.askedFor()).toEqual(['api/currentUserStopPolling']);
    close.mockClear();
    const hear = async (reply = found({ state: 'ISLANDED' })) => {
      arrive(reply);
      await act(settle);
    };
    return { ...app, hear };
  }
  const effects = [
    'api/getWexoDriveInformation',
    'multiPanels/addOrUpdatePanelData',
    'api/currentUserStartPolling',
  ];

  test('closes the menu when it begins', async () => {
    const { askedFor, hear } = startOutage();
    expect(screen.getByTestId('outage-button')).toBeDisabled();
    expect(close).not.toHaveBeenCalled();
    await hear();
    expect(close).toHaveBeenCalled();
    expect(askedFor()).toEqual(effects);
  });

  test('that is refused closes the menu too, and the reason is told', async () => {
    const { askedFor, hear } = startOutage();
    await hear(refused('The battery is empty'));
    expect(close).toHaveBeenCalled();
    expect(askedFor()).toEqual(['api/currentUserStartPolling']);
    expect(showGenericErrorAlert).toHaveBeenLastCalledWith('The battery is empty');
  });

  test('leaves alone what was opened after the menu', async () => {
    const { askedFor, hear } = startOutage();
    screen.unmount();
    await hear();
    expect(askedFor()).toEqual(effects);
    expect(close).not.toHaveBeenCalled();
  });

  test('changes nothing in the next home', async () => {
    const { store, askedFor, hear } = startOutage();
    screen.unmount();
    store.dispatch(setBuildingData({ buildingId: 'other' }));
    askedFor();
    await hear();
    expect(askedFor()).toEqual([]);
  });
});
