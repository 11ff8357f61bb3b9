/*
 * Follows destination links in two stages. The first part sends links through `destinationHandler`
 * with the real store and checks which home gets selected, and whether the destination is opened
 * at once, stored for the home screen or refused. The last table skips that stage and calls
 * `navigateToDestination` with fixed facts about a home, to check the screen, its parameters and
 * the error report. Navigation and reporting are spies, so nothing is really opened or sent.
 */
import { SentryService } from '@/core/crashReports';
import { ModalHandler } from '@/shell/modals';
import { Routes } from '@/shell/routes';
import { getAccessToken } from '@/shell/services/accessToken';
import { NavigationService } from '@/shell/services/navigation';
import { store } from '@/store';
import { logout, setFinishedFirstDataLoad, updateConfigData } from '@/store/app';
import { setSelectedBuilding } from '@/store/building';
import { bulkUpdateUserBuildings } from '@/store/userBuildings';
import { destinationHandler } from './destinations';
import { type DestinationFacts, navigateToDestination } from './openDestination';
import { takeUserToDestination } from './otherActions';
import { leaveLoadingGuard } from './redirectUser';

// Only `getAccessToken` is replaced; the module's other exports stay real.
jest.mock('@/shell/services/accessToken', () => ({
  ...jest.requireActual('@/shell/services/accessToken'),
  getAccessToken: jest.fn(),
}));

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('./redirectUser', () => ({ leaveLoadingGuard: jest.fn(async () => {}) }));

// The faked timers move along with real time, so code that awaits a timer still finishes.
jest.useFakeTimers({ advanceTimers: true });

const navigate = jest.spyOn(NavigationService, 'navigate').mockReturnValue();
const backToHome = jest
  .spyOn(NavigationService, 'resetStateToLoggedInitialState')
  .mockReturnValue();
const areTabsOpen = jest.spyOn(NavigationService, 'areTabsOpen');
const report = jest.spyOn(SentryService, 'captureExceptionWithScope').mockReturnValue();
jest.spyOn(ModalHandler, 'open').mockReturnValue();

/**
 * The panel's id follows from the home's: `town` has the panel `town-panel`. The links below rely
 * on this.
 */
const home = (buildingId: string, accepted = true) => ({
  buildingId,
  accepted,
  multiPanels: [{ panelId: `${buildingId}-panel` }],
});

beforeEach(() => {
  // Clears the recorded calls but keeps the mocked return values. The last table needs this,
  // because it reads a missing `lastCall` as "nothing was opened" or "nothing was reported".
  jest.clearAllMocks();
  // Logging out comes first, so that the selection and the homes set next start from a clean
  // state.
  store.dispatch(logout());
  store.dispatch(setSelectedBuilding({ buildingId: 'town', mostUpstreamPanelId: 'town-panel' }));
  store.dispatch(bulkUpdateUserBuildings([home('town'), home('lake'), home('invited', false)]));
});

const follow = (
  buildingId?: string,
  panelId?: string,
  isInApp = false,
  destinationKey = 'STATS',
) => {
  areTabsOpen.mockReturnValue(isInApp);
  const navigationParams = panelId ? { panelId } : {};
  // `fromBackground` is wrong on purpose: the handler has to look at the app itself.
  const params = { destinationKey, buildingId, fromBackground: !isInApp, navigationParams };
  return destinationHandler(params, 'link');
};

// A panel counts for more than the named home: `town-x` with `lake-panel` leads to `lake`.
// `CURRENT` stands for the selected home.
test.each([
  ['the selected home', 'CURRENT', undefined, 'town'],
  ['one of its panels, whatever home is named', 'unknown', 'town-panel', 'town'],
  ['another home', 'lake', undefined, 'lake'],
  ["another home's panel", 'town-x', 'lake-panel', 'lake'],
])('a link to %s waits for that home', async (_, buildingId, panelId, expected) => {
  expect(await follow(buildingId, panelId)).toBe(true);
  const { app, building } = store.getState();
  expect(building.buildingId).toBe(expected);
  expect(app.destination.destinationKey).toBe('STATS');
  expect(leaveLoadingGuard).toHaveBeenCalledTimes(1);
});

// `invited` is in the store but not accepted, `foreign` isn't known at all, and without an id the
// handler stops before it looks for a home.
test.each([['invited'], ['foreign'], [undefined]])(
  'a link to the home %s is refused',
  async (buildingId) => {
    expect(await follow(buildingId)).toBe(false);
    expect(store.getState().building.buildingId).toBe('town');
    expect(report.mock.lastCall?.[1]).toMatchObject({ wrongParam: 'buildingId' });
    expect(leaveLoadingGuard).not.toHaveBeenCalled();
  },
);

test('a running app goes back to its home screen when the home changes', async () => {
  store.dispatch(updateConfigData({ freshStart: false }));
  await follow('lake', undefined, true);
  expect(backToHome).toHaveBeenCalled();
  // Without internet a fresh start would end in the offline screen.
  expect(store.getState().app.config.freshStart).toBe(false);
});

// `STATS` needs the home's data, so before the first load it is stored and the app returns to the
// home screen. `SUPPORT` doesn't depend on the home and opens regardless.
test.each([
  ['STATS', true, true],
  ['STATS', false, false],
  ['SUPPORT', false, true],
])(
  'a running app opens %s, with its home loaded: %s, at once: %s',
  async (key, hasLoaded, isOpen) => {
    if (hasLoaded) store.dispatch(setFinishedFirstDataLoad());
    const dispatch = jest.spyOn(store, 'dispatch');
    await follow('CURRENT', undefined, true, key);
    const destination = { destinationKey: key, navigationParams: {} };
    // This can be the last dispatch only because the mocked `leaveLoadingGuard`, which runs after
    // it, dispatches nothing.
    if (isOpen) expect(dispatch).toHaveBeenLastCalledWith(takeUserToDestination(destination));
    else expect(store.getState().app.destination).toEqual(destination);
    // The home screen loads the home.
    expect(backToHome).toHaveBeenCalledTimes(isOpen ? 0 : 1);
  },
);

test('homes that are not known yet are asked for', async () => {
  // Removes the homes set in `beforeEach`. With none in the store,
  // `getCurrentUserAcceptedBuildings` has to send its query.
  store.dispatch(logout());
  jest.mocked(getAccessToken).mockResolvedValue('Bearer token');
  // The outer `data` is the GraphQL envelope, the inner one the alias that the query gives to
  // `currentUser`.
  const answer = { data: { data: { buildings: [home('lake')] } } };
  jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response(JSON.stringify(answer)));
  expect(await follow('lake')).toBe(true);
});

/**
 * The two drives have a fixed order because the index of the opened drive depends on it: `garage`
 * is 0, `driveway` is 1. Solar is present and `hasStorage` is false, so `BACKUP_PRIORITIES` is
 * refused even with `hasPowerwallStorage` set.
 */
const facts: DestinationFacts = {
  buildingId: 'town',
  isBuildingEligibleForApplianceMonitoringProgram: false,
  availableSpaceIds: ['oven'],
  wexoDrives: [
    { hardwareId: 'garage', spaceId: 's1' },
    { hardwareId: 'driveway', spaceId: 's2' },
  ],
  hasSolar: true,
  hasStorage: false,
  hasPowerwallStorage: true,
  hasPowerwall3: true,
  panelId: 'town-panel',
};

const drive = (initialAvatarIndex: number, hardwareId: string, spaceId: string) => ({
  screen: Routes.DRIVE,
  initial: false,
  params: { initialAvatarIndex, hardwareId, spaceId },
});
const stats = (active: string) => ({ screen: Routes.QUANTIFIED_HOME, params: { active } });
const wrong = (wrongParam: string) => expect.objectContaining({ wrongParam });
const because = (reason: string) =>
  expect.objectContaining({ wrongParam: 'reason', params: expect.objectContaining({ reason }) });

// Each row gives the key, the link's parameters, the expected `navigate` arguments and the
// expected report. A row without a fourth entry expects no report, and undefined as the third
// means no screen opens. An unknown drive or category falls back to a default, the first drive or
// `Home`, and is still reported. Parameters such as the `code` for `ALEXA` or an object as
// `panelId` don't reach the screen. `__proto__` exists on every plain object, so a bare property
// lookup would take it for a known key.
test.each([
  ['WEXO_DRIVE', { hardwareId: 'driveway' }, [Routes.FLOW_STACK, drive(1, 'driveway', 's2')]],
  [
    'WEXO_DRIVE',
    { hardwareId: 'gone' },
    [Routes.FLOW_STACK, drive(0, 'garage', 's1')],
    wrong('hardwareId'),
  ],
  [
    'ALEXA',
    { code: 'stranger' },
    [Routes.SETTINGS_STACK, { screen: Routes.ALEXA, initial: false, params: undefined }],
  ],
  ['STATS', { category: 'Solar' }, [Routes.STATS_STACK, stats('Solar')]],
  ['STATS', { category: 'Grid' }, [Routes.STATS_STACK, stats('Home')], wrong('category')],
  [
    'CIRCUIT_ITEM',
    { spaceId: 'sauna' },
    [Routes.CIRCUITS_STACK, { screen: Routes.CIRCUITS }],
    wrong('spaceId'),
  ],
  [
    'CIRCUIT_ITEM.GRAPH',
    { spaceId: 'oven' },
    [
      Routes.CIRCUITS_STACK,
      {
        screen: Routes.CIRCUIT_DASHBOARD,
        initial: false,
        params: { spaceId: 'oven', componentKey: 'GRAPH' },
      },
    ],
  ],
  [
    'KINDRA_EVENT_INFO',
    { panelId: { id: 1 }, eventStartMs: 5, campaign: 'spring' },
    [Routes.KINDRA_EVENT_INFO, { eventStartMs: 5, campaign: 'spring' }],
  ],
  ['POWERWALL', {}, [Routes.SUPPORT_FEEDBACK, { initial: false, params: {} }]],
  ['BACKUP_PRIORITIES', {}, undefined, because('Panel has no Storage System')],
  ['CIRCUIT_DASHBOARD', {}, undefined, because('Invalid destination key')],
  ['__proto__', {}, undefined, because('Invalid destination key')],
])('%s with %j', (key, params, opened, ...[reported]: unknown[]) => {
  navigateToDestination(key, facts, params);
  // Also compares undefined with undefined, for the rows in which nothing may open.
  expect(navigate.mock.lastCall).toEqual(opened);
  expect(report.mock.lastCall?.[1]).toEqual(reported);
});
