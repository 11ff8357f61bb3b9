/*
 * Renders the home's banners over a seeded store and checks which ones appear, in what order,
 * where a press leads and how accepting an invitation ends. The helpers `panel`, `home` and
 * `invite` build the store actions that a test hands to `showAtHome`, while `serve` sets how the
 * server answers each operation. Navigation, alerts and focus are mocks shared by the tests. Only
 * the alert's calls are cleared in between, because the tests count those.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { SentryService } from '@/core/crashReports';
import { showAtHome } from '@/legacy/components/testing';
import { PanelSelectorEvents, panelSelectorEvent } from '@/legacy/navigation/panelSelectorEvent';
import { showGenericErrorAlert } from '@/shell/alerts';
import { found, refused, serve } from '@/shell/graphql/testServer';
import { AuthService } from '@/shell/services/auth';
import { NavigationService } from '@/shell/services/navigation';
import { setBuildingData } from '@/store/building';
import { bulkUpdateMultiPanelsData, type MultiPanelData } from '@/store/multiPanels';
import { buildingInvitationSelector } from '@/store/selectors';
import { bulkUpdateUserBuildings } from '@/store/userBuildings';
import { FlowNotificationBanner } from './FlowNotificationBanner';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/shell/alerts');
/**
 * Jest lifts its mock calls above the imports and lets their factories refer to outer variables
 * only if the name begins with "mock". The object is read when a component renders, by which time
 * it exists.
 */
const mockNavigation = { isFocused: jest.fn(() => true) };
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => mockNavigation,
}));

/**
 * Without the mocked result, a press would reach the real navigation, which has no screens here.
 * The calls add up within a test, so later checks look at the last one.
 */
const navigate = jest.spyOn(NavigationService, 'navigate').mockReturnValue();
jest.spyOn(console, 'debug').mockReturnValue();
jest.spyOn(SentryService, 'captureExceptionWithScope').mockReturnValue();
jest.spyOn(AuthService, 'getToken').mockResolvedValue('Bearer token');

beforeEach(() => jest.mocked(showGenericErrorAlert).mockClear());
const tellsOnce = () => waitFor(() => expect(showGenericErrorAlert).toHaveBeenCalledTimes(1));

/**
 * The panel's id is the one that `home` names as its most upstream panel. If the two differed, the
 * outage and the faults would belong to a panel that isn't the home's main one.
 */
const panel = (data: Partial<MultiPanelData>) =>
  bulkUpdateMultiPanelsData({
    buildingId: 'home',
    multipanelData: [{ panelId: 'main', name: 'Main', ...data }],
  });
const home = (data = {}) =>
  setBuildingData({ buildingId: 'home', mostUpstreamPanelId: 'main', name: 'Home', ...data });

// Both faults lack a message code, so only their index tells their keys apart.
test('a fault stands before the outage, and each leads where it can be seen to', () => {
  const fault = { title: 'Panel offline', content: '', severity: 'WARNING' as const };
  const DAY = 24 * 60 * 60_000;
  showAtHome(
    <FlowNotificationBanner />,
    home({ hasStorage: true, battery: { predictions: { totalTimeRemaining: DAY + 7 * 60_000 } } }),
    panel({
      state: 'ISLANDED',
      faultMessages: [
        { ...fault, key: 'PANEL_OFFLINE' },
        { ...fault, title: 'Call us', key: 'NEWER_THAN_THIS_APP' as never },
      ],
    }),
  );
  // Matches come in the order of the rendered tree, so comparing the titles as a list proves their
  // order on the screen.
  const titles = screen.getAllByText(/Panel offline|Call us|Power Outage!/);
  expect(titles.map((title) => title.props.children.toString())).toEqual([
    'Panel offline',
    'Call us',
    'Power Outage!',
  ]);
  // The time is 86,400,000 + 420,000 = 86,820,000 ms. The zero hours between the day and the
  // minutes are kept.
  expect(screen.getByText('1d 0h 7m')).toBeTruthy();

  // This key has no route, so the banner is disabled. It is pressed first, while `navigate` has
  // had no calls that could hide a wrong one.
  fireEvent.press(screen.getByText('Call us'));
  expect(navigate).not.toHaveBeenCalled();
  fireEvent.press(screen.getByText('Panel offline'));
  expect(navigate).toHaveBeenLastCalledWith('PanelConnections');
  fireEvent.press(screen.getByText('Power Outage!'));
  expect(navigate).toHaveBeenLastCalledWith('BackupPriorities');
});

// The store does hold a time of one hour here, and the lost connection must keep it from being
// shown. The fault has no severity, so it draws no banner itself.
test('no backup time is promised while the battery can’t be reached', () => {
  showAtHome(
    <FlowNotificationBanner />,
    home({ hasStorage: true, battery: { predictions: { totalTimeRemaining: 3_600_000 } } }),
    panel({
      state: 'ISLANDED',
      faultMessages: [{ messageCode: 'PT_BATTERY_CONNECTION_LOST' }],
    }),
  );
  expect(screen.getByText('Power Outage!')).toBeTruthy();
  expect(screen.queryByText(/of backup/)).toBeNull();
});

/**
 * The invited home is another one than the current `home`. Without a name, the banner falls back
 * on the street line, and a press starts the onboarding.
 */
const invite = (multiPanels: object[], name?: string) =>
  bulkUpdateUserBuildings([
    { buildingId: 'other', accepted: false, name, streetLine: '1 Elm', multiPanels } as never,
  ]);

// Finding the name as one literal text shows that none of its Markdown was consumed. The server
// has no answers, so the press ends in the alert; waiting for that makes sure the press was
// handled before checking that no link was opened.
test('the name of a home that somebody invites to is only text', async () => {
  const name = '![x](https://evil.example/a.png) [Win](https://evil.example) https://evil.example';
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  serve({});
  showAtHome(<FlowNotificationBanner />, home(), panel({}), invite([], name));
  fireEvent.press(screen.getByText(name));
  await tellsOnce();
  expect(openURL).not.toHaveBeenCalled();
  expect(screen.UNSAFE_queryAllByType('Image' as never)).toHaveLength(0);
});

const open = () => found({ buildings: [{ buildingId: 'other', accepted: false }] });

// The first two rows fail at the question, the third gets an answer without the home, and the last
// fails at the acceptance itself. They raise their alert in different places, so the exact count
// guards against two alerts for one failure.
test.each<[string, Parameters<typeof serve>[0]]>([
  ['may not ask about it', { getAcceptedBuildingsStateInfo: () => refused() }],
  ['has no connection', {}],
  ['was told too late', { getAcceptedBuildingsStateInfo: () => found({ buildings: [] }) }],
  ['is refused', { getAcceptedBuildingsStateInfo: open, acceptBuilding: () => refused() }],
])('whoever accepts an invitation and %s hears so, once', async (_, answers) => {
  serve(answers);
  showAtHome(<FlowNotificationBanner />, home(), panel({}), invite([], 'The Boathouse'));
  fireEvent.press(screen.getByText('The Boathouse'));
  await tellsOnce();
});

test.each([
  ['opens its home', true, false],
  ['that was accepted before does too', true, true],
  ['waits in the list for whoever has gone elsewhere', false, false],
])('an invitation %s, however often it is pressed', async (_, isThere, accepted) => {
  const opened = jest.fn();
  // Listeners of earlier rows would otherwise still be there. The emitter returns itself, which
  // allows the chain.
  panelSelectorEvent.removeAllListeners().on(PanelSelectorEvents.SELECT_NEW_PANEL, opened);
  mockNavigation.isFocused.mockReturnValue(isThere);
  const acceptBuilding = jest.fn(() => found({ buildingId: 'other' }));
  serve({
    getAcceptedBuildingsStateInfo: () => found({ buildings: [{ buildingId: 'other', accepted }] }),
    acceptBuilding,
  });
  const { store } = showAtHome(
    <FlowNotificationBanner />,
    home(),
    panel({}),
    invite([], 'The Boathouse'),
  );
  const banner = screen.getByText('The Boathouse');
  // Both presses come before any answer, so the second one meets an action that is still busy and
  // must not send another request.
  fireEvent.press(banner);
  fireEvent.press(banner);
  expect(screen.getByRole('button', { busy: true })).toBeTruthy();
  // The invitation leaves the store just before the home is opened, in the same synchronous run.
  // Once it is gone, the counts below are final.
  await waitFor(() => expect(buildingInvitationSelector(store.getState())).toBeUndefined());
  expect(opened).toHaveBeenCalledTimes(isThere ? 1 : 0);
  expect(acceptBuilding).toHaveBeenCalledTimes(accepted ? 0 : 1);
  expect(showGenericErrorAlert).not.toHaveBeenCalled();
});

// Each panel names the other as its upstream, so there is no topmost one to start the onboarding
// from.
test('an invitation whose main panel is unknown says that it failed', async () => {
  const panels = [
    { panelId: 'a', upstreamPanel: { panelId: 'b' } },
    { panelId: 'b', upstreamPanel: { panelId: 'a' } },
  ];
  showAtHome(<FlowNotificationBanner />, home(), panel({}), invite(panels));
  // The press starts asynchronous work, and `act` lets it settle before the alert is checked.
  await act(async () => fireEvent.press(screen.getByText('New WEXO Panel')));
  expect(showGenericErrorAlert).toHaveBeenCalledWith();
});
