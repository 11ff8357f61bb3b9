/*
 * Runs the settings screen, the more menu and the simulated outage against a store filled by
 * actions and a server that answers as each test says. The shared actions describe one home with a
 * single panel, and a test appends its own actions to change that starting point. The outage tests
 * hold the server's answer back, so that they can unmount the menu or change homes before it
 * arrives.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { homePoller } from '@/legacy/components/homePoller';
import { showAtHome } from '@/legacy/components/testing';
import { showGenericErrorAlert } from '@/shell/alerts';
import { found, later, refused, serve, settle } from '@/shell/graphql/testServer';
import { ModalHandler } from '@/shell/modals';
import { AuthService } from '@/shell/services/auth';
import { NavigationService } from '@/shell/services/navigation';
import { setErrorCapturedOnFirstDataLoad, setLastConnectionStatus } from '@/store/app';
import { setDemoModeTokenAndStartDemoMode } from '@/store/auth';
import { clearAfterBuildingChange, setBuildingData } from '@/store/building';
import {
  addOrUpdatePanelData,
  bulkUpdateMultiPanelsData,
  type MultiPanelData,
} from '@/store/multiPanels';
import { mostUpstreamPanelStateSelector } from '@/store/selectors';
import { getSettingsList } from './getSettingsList';
import { MoreMenuModal } from './MoreMenuModal';
import { Settings } from './Settings';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/shell/alerts', () => ({ showGenericErrorAlert: jest.fn() }));
jest.mock('@/shell/hooks', () => ({
  ...jest.requireActual('@/shell/hooks'),
  // Flags left out here are undefined, which hides the entries that ask for them, such as
  // security.
  useLaunchDarklyFlags: () => ({ ENABLE_PLM_SETTINGS: true, EMS_FOR_BACKUP_ENABLED: true }),
}));
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  // Treats the screen as focused from the start: the effect runs on mount and again whenever the
  // callback changes.
  useFocusEffect: (effect: () => void) => jest.requireActual('react').useEffect(effect, [effect]),
}));

/**
 * The panel's id must equal mostUpstreamPanelId, or the selectors for the main panel would find
 * nothing. The list is shared by the tests, so they spread it and add to it without altering it.
 */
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
  // Drops what was recorded while the screen mounted, so the check below sees only what followed
  // the press.
  askedFor();
  fireEvent.press(screen.getByText('Disconnect from the grid'));
  await screen.findByText('Connect to grid');
  expect(requests[0]?.variables).toEqual({ panelId: 'main', state: 'ISLANDED' });
  // Other actions may be recorded as well, and the order is free; these two must be among them.
  expect(askedFor()).toEqual(
    expect.arrayContaining(['api/getWexoDriveInformation', 'api/getUserSpaces']),
  );
  expect(mostUpstreamPanelStateSelector(store.getState())).toBe('ISLANDED');
});

test.each([
  ['refused', { setPanelState: () => refused('The panel is updating') }, 'The panel is updating'],
  ['left without an answer', {}, expect.stringContaining('may or may not have been done')],
])('a change of the grid that is %s is told once', async (_, answers, text) => {
  // Calls left by an earlier test would spoil the comparison below, which takes the whole list of
  // calls to prove that there was just one.
  jest.mocked(showGenericErrorAlert).mockClear();
  serve(answers);
  showAtHome(<Settings />, ...home);
  fireEvent.press(screen.getByText('Disconnect from the grid'));
  await waitFor(() => expect(showGenericErrorAlert).toHaveBeenCalled());
  expect(jest.mocked(showGenericErrorAlert).mock.calls.map(([words]) => words)).toEqual([text]);
  // getByText throws if the text is gone, so this line checks that the home still counts as on the
  // grid.
  screen.getByText('Disconnect from the grid');
});

// The error disables entries that need the home's data. Support is enabled in any case, and the
// privacy policy depends on the connection alone.
test('without the home there is nothing to set, but the way out stays', () => {
  showAtHome(<Settings />, ...home, setErrorCapturedOnFirstDataLoad(true));
  expect(row('always-on-circuits')).toBeDisabled();
  expect(screen.queryByText('Disconnect from the grid')).toBeNull();
  expect(row('privacy-policy')).toBeEnabled();
  expect(row('support')).toBeEnabled();
  expect(row('log-out-button')).toBeEnabled();
});

// The reverse of the case above: only the connection is missing, so entries that need the home's
// data stay enabled.
test('pages on the web wait for the internet', () => {
  showAtHome(<Settings />, ...home, setLastConnectionStatus('Disconnected'));
  expect(row('privacy-policy')).toBeDisabled();
  expect(row('always-on-circuits')).toBeEnabled();
});

/**
 * Has to come after the home's own actions, as it adds to the panel that they create.
 */
const withKindra = (kindraInfo: MultiPanelData['kindraInfo']) =>
  addOrUpdatePanelData({ panelId: 'main', kindraInfo });

// Status 0 and 1 count as no limit, 2 and 3 as a limit that is there, even if switched off. The
// last case also has status 3 but stays hidden, because its source is 1 and not 3.
test.each([
  ['no status', [{ source: 3, enablementStatus: 0 }], false],
  ['not set up', [{ source: 3, enablementStatus: 1 }], false],
  ['off', [{ source: 3, enablementStatus: 2 }], true],
  ['on', [{ source: 3, enablementStatus: 3 }], true],
  ['for the main breaker only', [{ source: 1, enablementStatus: 3 }], false],
])('overload protection with a limit that is %s', (_, configurableServiceLimits, isShown) => {
  showAtHome(<Settings />, ...home, withKindra({ configurableServiceLimits } as never));
  expect(screen.queryByText('Backup overload protection') !== null).toBe(isShown);
});

test.each([
  [true, 'KindraSettingsWelcome'],
  [false, 'KindraSettings'],
])('while Kindra asks to be set up (%s) its row opens %s', (requestHomeownerConfig, route) => {
  // The mocked navigate only records the call, so the target screen need not exist here.
  const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation();
  showAtHome(
    <Settings />,
    ...home,
    withKindra({ isEnabled: true, requestHomeownerConfig } as never),
  );
  fireEvent.press(row('kindra'));
  expect(navigate).toHaveBeenLastCalledWith(route, { fromSettings: true });
  navigate.mockRestore();
});

// Each case overrides some of the defaults below, and parentheses mark a disabled entry, so one
// string covers presence, order and state. With one home and no charger or battery, for example,
// the panel switch and the drive disappear while Backup stays in parentheses.
test.each([
  [
    'with two homes',
    {},
    'Switch panel, WEXO Drive, Backup, Notifications, Home members, Get help, All settings',
  ],
  [
    'with one home, without charger and battery',
    { acceptedBuildings: [{}], hasWexoDrive: false, hasStorage: false },
    '(Backup), Notifications, Home members, Get help, All settings',
  ],
  ['in a simulated home', { isDemoMode: true }, 'WEXO Drive, Backup, Rename Home, Get help'],
  [
    'without the home',
    { disableOptions: true },
    'Switch panel, (WEXO Drive), (Backup), (Notifications), (Home members), Get help, All settings',
  ],
])('the more menu %s', (_, differences, expected) => {
  const shown = getSettingsList({
    isDemoMode: false,
    acceptedBuildings: [{}, {}],
    hasWexoDrive: true,
    hasStorage: true,
    disableOptions: false,
    appVersion: '1',
    iconLightMode: true,
    ...differences,
  })
    .filter(({ display }) => display)
    .map(({ name, disabled }) => (disabled ? `(${name})` : name));
  // The version entry comes last and disabled in each case, so it is added here once.
  expect(shown.join(', ')).toBe(`${expected}, (WEXO Home App version 1)`);
});

describe('an outage of a simulated home', () => {
  // The spy is set up once for the whole group and still calls the real close, so its calls add up
  // until startOutage clears them.
  const close = jest.spyOn(ModalHandler, 'close');
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  /** Starts an outage whose answer comes when the test calls `hear`. */
  function startOutage() {
    // answer serves the request but holds its reply until arrive is called, which leaves time for
    // a test to act in between.
    const { answer, arrive } = later();
    serve({ setPanelState: answer });
    const app = showAtHome(<MoreMenuModal />, ...home, setDemoModeTokenAndStartDemoMode('token'));
    // The menu is shown without a home screen, so the test starts the polling that the press must
    // then stop.
    homePoller.watch(app.store.dispatch, { variables: { buildingId: 'home' } });
    app.askedFor();
    fireEvent.press(screen.getByText('Initiate Outage'));
    // Polling has to stop before the answer comes, or a poll already under way could bring back
    // the old state.
    expect(app.askedFor()).toEqual(['api/currentUserStopPolling', 'circuitStates/forgetStates']);
    close.mockClear();
    // Settling inside act lets the reply's follow-up work finish before the test checks its
    // results.
    const hear = async (reply = found({ state: 'ISLANDED' })) => {
      arrive(reply);
      await act(settle);
    };
    return { ...app, hear };
  }
  // Compared with toEqual, so a successful outage must record exactly these actions in this order.
  const effects = [
    'api/getUserSpaces',
    'api/currentUserStartPolling',
    'api/getWexoDriveInformation',
    'multiPanels/updatePanelData',
  ];

  test('closes the menu when it begins', async () => {
    const { askedFor, hear } = startOutage();
    expect(screen.getByTestId('outage-button')).toBeDisabled();
    expect(close).not.toHaveBeenCalled();
    await hear();
    expect(close).toHaveBeenCalled();
    expect(askedFor()).toEqual(effects);
  });

  test("that is refused leaves the reason in the menu's place", async () => {
    // Stands in for an alert that opens as a modal and so replaces the menu. The menu's closing
    // must then do nothing, or it would take the reason away with it.
    jest.mocked(showGenericErrorAlert).mockImplementationOnce(() => ModalHandler.open(() => null));
    const { askedFor, hear } = startOutage();
    await hear(refused('The battery is empty'));
    expect(jest.mocked(showGenericErrorAlert).mock.lastCall?.[0]).toBe('The battery is empty');
    expect(close).not.toHaveBeenCalled();
    expect(askedFor()).toEqual(['api/currentUserStartPolling', 'api/getUserSpaces']);
  });

  // Unmounting ends the menu but not the request: the store is still brought up to date and
  // polling resumes, while close is left uncalled.
  test('leaves alone what was opened after the menu', async () => {
    const { askedFor, hear } = startOutage();
    screen.unmount();
    await hear();
    expect(askedFor()).toEqual(effects);
    expect(close).not.toHaveBeenCalled();
  });

  test('changes nothing in the next home', async () => {
    const { store, hear } = startOutage();
    screen.unmount();
    store.dispatch(clearAfterBuildingChange({ building: { buildingId: 'other' } }));
    // Taken after the change of homes and compared as a whole, so a late answer that touched any
    // part of the state would fail the test.
    const other = store.getState();
    await hear();
    expect(store.getState()).toEqual(other);
  });
});
