/*
 * Runs the real store and root saga against a fake server, so a test dispatches an action and then
 * checks the store, the requests, the callbacks and the alerts. `serve` sets the replies by
 * operation name and can be called again to change them midway; `later` holds a reply back until
 * the test lets it arrive. Time is faked, so polls and delays move on as the test advances the
 * clock. The watchers are started once for all tests, and the logout before each test ends what
 * the last one left running and empties the store.
 */
import { Settings } from 'luxon';
import { take } from 'typed-redux-saga';
import { SentryService } from '@/core/crashReports';
import { LaunchDarklyService } from '@/core/featureFlags';
import { showGenericErrorAlert } from '@/shell/alerts';
import { found, later, refused, serve, settle } from '@/shell/graphql/testServer';
import { ModalHandler } from '@/shell/modals';
import { Routes } from '@/shell/routes';
import { getAccessToken } from '@/shell/services/accessToken';
import { NavigationService } from '@/shell/services/navigation';
import { runWatcher, store } from '@/store';
import { logout } from '@/store/app';
import { clearAfterBuildingChange, setBuildingData, setSelectedBuilding } from '@/store/building';
import { dropdownRef } from '@/store/dropdownAlert';
import { bulkUpdateMultiPanelsData } from '@/store/multiPanels';
import { remainingTotalBatteryTimeSelector } from '@/store/selectors';
import { bulkUpdateSpacesData, updateSpaceData } from '@/store/spaces';
import { bulkUpdateWexoDrives } from '@/store/wexoDrive';
import { TraitService } from '@/trait-client/legacy/traitService';
import { root } from '../rootWatcher';
import { currentUser } from './currentUser';
import { dispatchGetAllSpacesConsumption } from './getAllSpacesConsumption';
import { getBuildingUtilityRatePlan } from './getBuildingUtilityRatePlan';
import { dispatchGetQuantifiedData } from './getQuantifiedData';
import { getRatePlanDetails } from './getRatePlanDetails';
import { soeStateAndFaultMessages } from './getSoeStateAndFaultMessages';
import { sendBreakerSchedule } from './sendBreakerSchedule';
import { setPanelDriveChargeConfig } from './setPanelDriveChargeConfig';
import { setPanelWifi } from './setPanelWifi';
import { updateBatterySettings } from './updateBatterySettings';
import { updatePanelName } from './updatePanelName';
import { updateSpaceState } from './updateSpaceState';
import { createWexoDrivePersonalization } from './wexoDrivePersonalization';

// Jest hoists these calls above the imports, so the modules that the store loads get the mocks
// too.
jest.mock('@/shell/services/accessToken');
jest.mock('@/platform/storage');
jest.mock('@/shell/alerts');

let starts = 0;
/**
 * Waits for an action that no test dispatches, so the count rises just when the watcher is
 * started, not while it runs.
 */
function* noteStart() {
  starts++;
  yield* take('never');
}

// The clock is faked before the watchers start, so that none of their waits can begin on the real
// one.
jest.useFakeTimers();
runWatcher(root, [noteStart]);

const selectHome = (buildingId: string) =>
  store.dispatch(setSelectedBuilding({ buildingId, mostUpstreamPanelId: 'main' }));

/**
 * The given fields come last and win: `circuit('m', { name: 'Garage' })` keeps the id `m` but is
 * named Garage instead of m.
 */
const circuit = (spaceId: string, fields: object = {}) => ({
  spaceId,
  name: spaceId,
  state: 'ACTIVE',
  appliances: [],
  hardware: [],
  ...fields,
});

afterEach(() => jest.restoreAllMocks());

// The order matters: the logout clears the store, so the home is selected after it. The alert's
// calls are cleared last, so that each test counts from zero.
beforeEach(() => {
  jest.mocked(getAccessToken).mockResolvedValue('Bearer token');
  jest.spyOn(SentryService, 'captureExceptionWithScope').mockImplementation();
  jest.spyOn(console, 'warn').mockImplementation();
  jest.spyOn(console, 'debug').mockImplementation();
  store.dispatch(logout());
  selectHome('home');
  jest.mocked(showGenericErrorAlert).mockClear();
});

describe('the home', () => {
  const charger = {
    hardwareId: 'drive',
    type: 'EV_CHARGER',
    wexoDrive: { hardwareState: 'LOCK' },
    additionalInfo: { serialNumber: 'D-1' },
  };
  // The main panel is the one whose `upstreamPanel` is null. It stands second on purpose: code
  // that simply took the first panel would choose the barn and its UTC zone, and the first test
  // would fail.
  const home = {
    buildingId: 'home',
    hasWexoDrive: true,
    name: 'Hill House',
    multiPanels: [
      {
        panelId: 'barn',
        timezone: 'UTC',
        upstreamPanel: { panelId: 'main' },
        spaces: [circuit('b')],
      },
      {
        panelId: 'main',
        timezone: 'America/Denver',
        upstreamPanel: null,
        spaces: [circuit('m', { hasWexoDrive: true, hardware: [charger], name: 'Garage' })],
      },
    ],
  };
  // The poll asks at once and then every five seconds; the waiting times in the tests below are
  // reckoned from that.
  const start = (context = {}) =>
    store.dispatch(
      currentUser.currentUserStartPolling({ variables: { buildingId: 'home' }, context }, 5000),
    );

  test('the first answer fills the whole store and sets the main panel and its time zone', async () => {
    jest.spyOn(LaunchDarklyService, 'getFlagValue').mockReturnValue(true);
    // The subscription is replaced, so nothing is really subscribed to, and its calls can be
    // counted.
    const subscribe = jest.spyOn(TraitService, 'subscribeToPanels').mockResolvedValue();
    const requests = serve({ CurrentUser: () => found({ building: home }) });
    start();
    await settle();

    const state = store.getState();
    expect(state.app.finishedFirstDataLoad).toBe(true);
    expect(state.building).toMatchObject({ name: 'Hill House', mostUpstreamPanelId: 'main' });
    expect(state.multiPanels.map(({ panelId }) => panelId)).toEqual(['barn', 'main']);
    expect(state.spaces).toMatchObject({ b: { panelId: 'barn' }, m: { panelId: 'main' } });
    expect(state.wexoDrive.wexoDrives).toMatchObject([
      { hardwareId: 'drive', serialNumber: 'D-1', spaceId: 'm', spaceName: 'Garage' },
    ]);
    // The charger's `LOCK` must arrive as `LOCKED`, so its lock is shown in the right position
    // from the start.
    expect(state.wexoDrive.lockAnimations).toEqual([
      { hardwareId: 'drive', animationState: 'LOCKED' },
    ]);
    expect(Settings.defaultZone.name).toBe('America/Denver');

    // The second poll tells the server that the first load is done. The nested lists below stand
    // for one call with one argument, the list of panel ids: two answers have come, but the panels
    // were subscribed to once.
    await jest.advanceTimersByTimeAsync(5000);
    expect(requests.map(({ variables }) => variables.finishedFirstDataLoad)).toEqual([false, true]);
    expect(subscribe.mock.calls).toEqual([[['barn', 'main']]]);
  });

  test('a home without a main panel stores nothing, and the failures are told after five', async () => {
    // Undefined is not null: here it is unknown what lies upstream, so no panel counts as the main
    // one.
    const multiPanels = home.multiPanels.map((panel) => ({ ...panel, upstreamPanel: undefined }));
    serve({ CurrentUser: () => found({ building: { ...home, multiPanels } }) });
    start();
    const isTold = () => store.getState().app.errorOnFirstDataLoad;
    // Polls go out at 0, 5, 10 and 15 seconds, so four have failed by now. The fifth follows at 20
    // seconds, within the next step, and sets the flag.
    await jest.advanceTimersByTimeAsync(19_000);
    expect(isTold()).toBe(false);
    await jest.advanceTimersByTimeAsync(5000);
    expect(isTold()).toBe(true);
    expect(store.getState().spaces).toEqual({});
  });

  test('a forced first query asks twice at once, and only it alerts', async () => {
    const requests = serve({ CurrentUser: () => refused() });
    start({ forceFirstQuery: true });
    await settle();
    // No time has passed yet, so these are the forced query and the poll's own first one. Both are
    // refused, but a single alert is shown.
    expect(requests).toHaveLength(2);
    expect(showGenericErrorAlert).toHaveBeenCalledTimes(1);
  });

  test('a first answer without a home counts as a failed poll', async () => {
    serve({ CurrentUser: () => found({ building: null }) });
    // The request itself succeeds here, and it is the missing home that must be counted, or the
    // user would wait for ever without being told.
    start({ forceFirstQuery: true });
    await jest.advanceTimersByTimeAsync(60_000);
    expect(store.getState().app.errorOnFirstDataLoad).toBe(true);
  });

  test('a logout ends every request and poll', async () => {
    const { answer, arrive } = later();
    serve({ CurrentUser: answer });
    start();
    await settle();
    store.dispatch(logout());
    // The reply arrives after the logout and must not be stored. The minute that follows would
    // have room for twelve more polls, so a single `fetch` proves that the polling has ended as
    // well.
    arrive(found({ building: home }));
    await jest.advanceTimersByTimeAsync(60_000);
    expect(store.getState().building.name).toBeUndefined();
    expect(fetch).toHaveBeenCalledTimes(1);
  });
});

test('answers that come after a change of home are dropped', async () => {
  // Two replies are held back, so that the home can change while both requests are under way.
  const statistics = later();
  const circuits = later();
  serve({ getQuantifiedData: statistics.answer, AllSpacesConsumption: circuits.answer });
  const onComplete = jest.fn();
  const variables = { buildingId: 'home' };
  dispatchGetQuantifiedData(variables, {}, store.dispatch, 'ALL_DATA', onComplete);
  dispatchGetAllSpacesConsumption(variables, {}, store.dispatch, 'ALL_DATA', onComplete);
  await settle();

  // From here on the open home is the cabin. The replies below still carry the first home's panel
  // and circuit, both called `old`, which would show up in the store if either reply were kept.
  store.dispatch(clearAfterBuildingChange({ building: { buildingId: 'cabin' } }));
  const building = {
    ...variables,
    hasWexoDrive: false,
    multiPanels: [{ panelId: 'old', spaces: [circuit('old')] }],
  };
  statistics.arrive(found({ building }));
  circuits.arrive(found({ building }));
  await settle();

  expect(store.getState()).toMatchObject({
    building: { buildingId: 'cabin' },
    multiPanels: [],
    spaces: {},
  });
  // The callbacks belong to the home that was left, so they are dropped along with the data.
  expect(onComplete).not.toHaveBeenCalled();
});

describe('a circuit switch', () => {
  const stateOf = (spaceId: string) => store.getState().spaces[spaceId]?.state;
  // Only dispatches and doesn't wait, so a test can look at the state before any reply has come.
  const turn = (spaceId: string, state: 'ENABLED' | 'DISABLED', callbacks = {}) =>
    store.dispatch(
      updateSpaceState({ variables: { panelId: 'main', spaceId, state }, ...callbacks }),
    );

  beforeEach(() => {
    store.dispatch(
      bulkUpdateSpacesData([
        { spaceId: 'oven', panelId: 'main', state: 'ACTIVE' },
        { spaceId: 'pump', panelId: 'main', state: 'ACTIVE' },
      ]),
    );
  });

  test('calls a circuit on as soon as it may be, and off only when the panel says so', async () => {
    const asked = later();
    serve({ setSpaceState: asked.answer });
    turn('oven', 'DISABLED');
    await settle();
    // Switching off is not assumed: while the request is open, the circuit still counts as on.
    expect(stateOf('oven')).toBe('ACTIVE');
    // The switch has already been asked for, so this sets the reply for the reading that follows.
    // The panel accepts the change but still reports `ACTIVE`; the later reading says `DISABLED`,
    // and that is what the store must end with.
    serve({ GetSpace: () => found(circuit('oven', { state: 'DISABLED' })) });
    asked.arrive(found(circuit('oven', { state: 'ACTIVE' })));
    await settle();
    expect(stateOf('oven')).toBe('DISABLED');

    // Without an answer the panel may have switched all the same.
    serve({});
    const onError = jest.fn();
    turn('oven', 'ENABLED', { onError });
    // There is no `settle` before this check, because switching on has to show at once, even
    // before the request is answered.
    expect(stateOf('oven')).toBe('ACTIVE');
    await settle();
    expect(onError).toHaveBeenCalledTimes(1);
    // The failure is reported, but the circuit is not set back to off, since the panel may have
    // carried out the change.
    expect(stateOf('oven')).toBe('ACTIVE');
  });

  // The columns are the title, the number of readings that still say on, the state at the end and
  // the number of alerts.
  test.each([
    ['switches after some seconds is waited for', 2, 'DISABLED', 0],
    ['does nothing is told of', Number.POSITIVE_INFINITY, 'ACTIVE', 1],
  ])('a panel that says yes and %s', async (_, lateReadings, outcome, alerts) => {
    let readings = 0;
    // With 2 late readings, the counts 0 and 1 give `ACTIVE` and the third reading gives
    // `DISABLED`. With infinity each reading stays `ACTIVE`, so the wait has to end by itself.
    const state = () => (readings++ < lateReadings ? 'ACTIVE' : 'DISABLED');
    serve({
      setSpaceState: () => found(circuit('oven', { state: 'ACTIVE' })),
      GetSpace: () => found(circuit('oven', { state: state() })),
    });
    const onComplete = jest.fn();
    turn('oven', 'DISABLED', { onComplete });
    await jest.advanceTimersByTimeAsync(15_000);
    expect(stateOf('oven')).toBe(outcome);
    expect(showGenericErrorAlert).toHaveBeenCalledTimes(alerts);
    // Completion is told once in both cases, even when the circuit never went off: the panel did
    // accept the request, and the alert tells the rest.
    expect(onComplete).toHaveBeenCalledTimes(1);
  });

  // A circuit that only an outage keeps off comes back with the grid, so its switch counts as on.
  test.each([
    ['ENABLED', 'on', 0],
    ['DISABLED', 'not off', 1],
  ] as const)('%s: what only an outage keeps off is %s', async (state, _, alerts) => {
    const branchStateChange = { enabled: false, disabledReason: 'DISABLED_BY_PRIORITIES' };
    const shed = circuit('oven', { state: 'DISABLED', capabilities: { branchStateChange } });
    // The reply and each later reading show the same circuit, so the two cases differ just in what
    // was wanted. On is met at once by this circuit; off is never met, and after the wait an alert
    // follows.
    serve({ setSpaceState: () => found(shed), GetSpace: () => found(shed) });
    turn('oven', state);
    await jest.advanceTimersByTimeAsync(15_000);
    expect(showGenericErrorAlert).toHaveBeenCalledTimes(alerts);
  });

  test('leaves the switch of another circuit alone, and replaces an earlier one of its own', async () => {
    const oven = later();
    const pump = [later(), later()];
    let pumpRequests = 0;
    serve({
      // The pump's requests take the held replies in turn, the first for off and the second for
      // on. A third would be refused, so an unexpected extra request can't hang the test.
      setSpaceState: ({ spaceId }) =>
        spaceId === 'oven' ? oven.answer() : (pump[pumpRequests++]?.answer() ?? refused()),
    });
    turn('oven', 'DISABLED');
    turn('pump', 'DISABLED');
    await settle();
    turn('pump', 'ENABLED');
    await settle();
    // The oven's refusal leaves it on. The pump's first request was replaced, so its late
    // `DISABLED` must not count; the second one decides, and both circuits end up on.
    oven.arrive(refused());
    pump[0]?.arrive(found(circuit('pump', { state: 'DISABLED' })));
    pump[1]?.arrive(found(circuit('pump', { state: 'ACTIVE' })));
    await settle();
    expect([stateOf('oven'), stateOf('pump')]).toEqual(['ACTIVE', 'ACTIVE']);
  });
});

test('a calibration changes the battery where it hangs and leaves the other devices', async () => {
  const inverter = { hardwareId: 'inverter', additionalInfo: null };
  const battery = { hardwareId: 'battery', additionalInfo: { serialNumber: 'B-1' } };
  // The battery hangs on the barn's panel, while the action below names the main panel. The device
  // therefore has to be found by its own id, not by the panel in the action.
  store.dispatch(
    bulkUpdateMultiPanelsData({
      multipanelData: [
        { panelId: 'main', hardware: [{ hardwareId: 'meter' }] },
        { panelId: 'barn', hardware: [inverter, battery] },
      ],
    }),
  );
  const settings = { batteryOperatingMode: 'BACKUP', batteryBackupReservePct: 30 };
  const home = { building: { battery: { capacity: 13.5 } } };
  // Sets the replies for one calibration: when it was completed, or null if it wasn't, and what
  // the reading of the battery that follows gets.
  const answerWith = (completedAtUtc: string | null, battery = found(home)) =>
    serve({
      updateBatterySettings: () =>
        found({
          completedAtUtc,
          hardware: { additionalInfo: settings, panel: { battery: { soeState: 'SOE_ACTUAL' } } },
        }),
      getBatteryData: () => battery,
    });
  const onComplete = jest.fn();
  const calibrate = () =>
    store.dispatch(
      updateBatterySettings({
        variables: { buildingId: 'home', panelId: 'main', hardwareId: 'battery' },
        onComplete,
        onEnd: jest.fn(),
      }),
    );

  // A reply without a completion time is no success, even though it holds settings, so
  // `onComplete` must stay silent.
  answerWith(null);
  calibrate();
  await settle();
  expect(onComplete).not.toHaveBeenCalled();

  answerWith('2026-06-21T12:00:00Z');
  calibrate();
  await settle();
  expect(onComplete).toHaveBeenCalledTimes(1);
  // The two values come from different replies: the capacity from reading the home's battery, the
  // charge state from the calibration. Neither may wipe out the other.
  expect(store.getState().building.battery).toEqual({ capacity: 13.5, soeState: 'SOE_ACTUAL' });
  // The new settings are merged into the device's `additionalInfo`, so its serial number survives.
  // The meter and the inverter, whose `additionalInfo` is null, stay as they were.
  expect(store.getState().multiPanels).toMatchObject([
    { panelId: 'main', hardware: [{ hardwareId: 'meter' }] },
    {
      panelId: 'barn',
      hardware: [
        inverter,
        { hardwareId: 'battery', additionalInfo: { serialNumber: 'B-1', ...settings } },
      ],
    },
  ]);

  // The calibration is done, though the battery can't be read afterwards.
  answerWith('2026-06-21T12:00:00Z', refused());
  calibrate();
  await settle();
  // The mock is shared by all three calibrations: the first added nothing, the second and this one
  // added one call each.
  expect(onComplete).toHaveBeenCalledTimes(2);
  expect(showGenericErrorAlert).not.toHaveBeenCalled();
});

test('the breaker maps of all panels are sent side by side', async () => {
  const onComplete = jest.fn();
  const requests = serve({ SendBreakerSchedule: () => ({ data: { sendBreakerSchedule: true } }) });
  // Each panel has a map of its own. If a newer action cancelled the running one, as with the
  // latest-only watchers, only `c` would reach `onComplete`.
  for (const panelId of ['a', 'b', 'c']) {
    store.dispatch(sendBreakerSchedule({ variables: { panelId }, onComplete }));
  }
  await jest.advanceTimersByTimeAsync(1000);
  expect(requests).toHaveLength(3);
  expect(onComplete).toHaveBeenCalledTimes(3);
});

test('a form is busy until its change is saved, refused or given up', async () => {
  const isBusy = () => store.getState().app.loading.updatePanelName;
  const rename = () =>
    store.dispatch(updatePanelName({ variables: { panelId: 'main', name: 'Cellar' } }));
  serve({ UpdatePanel: () => refused() });
  rename();
  // The form is busy as soon as the action is dispatched, before any reply, so that it can't be
  // sent twice.
  expect(isBusy()).toBe(true);
  await settle();
  expect(isBusy()).toBe(false);

  // Nobody keeps the `arrive` of this reply, so the request stays open for good, and only the
  // logout can free the form.
  serve({ UpdatePanel: later().answer });
  rename();
  await settle();
  store.dispatch(logout());
  expect(isBusy()).toBe(false);
});

describe('battery and faults', () => {
  test('an outage and the sun are noticed on every tab', async () => {
    // The panel is known to be on the grid beforehand, so `ISLANDED` can come from nothing but the
    // poll.
    store.dispatch(
      bulkUpdateMultiPanelsData({ multipanelData: [{ panelId: 'main', state: 'ON_GRID' }] }),
    );
    serve({
      getSoeStateAndFaultMessages: () =>
        found({
          building: {
            solar: { latestMeasurement: { value: 3100 } },
            multiPanels: [{ panelId: 'main', state: 'ISLANDED', faultMessages: [] }],
          },
        }),
    });
    const { getSoeStateAndFaultMessagesStartPolling: startPolling } = soeStateAndFaultMessages;
    store.dispatch(startPolling({ variables: { buildingId: 'home' } }, 10_000));
    await settle();
    expect(store.getState()).toMatchObject({
      building: { solar: { latestMeasurement: { value: 3100 } } },
      multiPanels: [{ panelId: 'main', state: 'ISLANDED' }],
    });
  });

  test('the charge is known on every tab, for as long as it is heard of', async () => {
    const battery = {
      latestMeasurementStateOfEnergy: { value: 5.3 },
      predictions: { totalTimeRemaining: 19 * 3_600_000 },
    };
    const hoursLeft = () =>
      remainingTotalBatteryTimeSelector(store.getState()).totalTimeRemaining?.hours;
    // Six minutes is far longer than the ten seconds between polls, and long enough for a charge
    // that is no longer heard of to be dropped.
    const minutesPass = () => jest.advanceTimersByTimeAsync(6 * 60_000);
    const answers = {
      getSoeStateAndFaultMessages: () => found({ building: { battery, multiPanels: [] } }),
    };
    serve(answers);
    const { getSoeStateAndFaultMessagesStartPolling: startPolling } = soeStateAndFaultMessages;
    store.dispatch(startPolling({ variables: { buildingId: 'home' } }, 10_000));
    // Still 19 hours after six minutes: the answers that keep coming renew the charge, so its age
    // isn't counted from the first one.
    await minutesPass();
    expect(hoursLeft()).toBe(19);
    // No request is answered from now on. After the same six minutes the old value must be gone
    // rather than shown as if it were current.
    serve({});
    await minutesPass();
    expect(hoursLeft()).toBeUndefined();
    serve(answers);
    // A fresh start asks at once, so the charge is back without waiting for the next turn.
    store.dispatch(startPolling({ variables: { buildingId: 'home' } }, 10_000));
    await settle();
    expect(hoursLeft()).toBe(19);
  });

  // Polls once with the given faults and charge state and hands back the names of the requested
  // operations. The store is kept between calls, so one call sets the past against which the next
  // is compared. Without `batteryData` the extra reading of the battery is refused.
  const poll = async (faults: string[], soeState: string, batteryData?: object) => {
    const requests = serve({
      getSoeStateAndFaultMessages: () =>
        found({
          building: {
            battery: { soeState },
            multiPanels: [
              { panelId: 'main', faultMessages: faults.map((messageCode) => ({ messageCode })) },
            ],
          },
        }),
      getBatteryData: () =>
        batteryData ? found({ building: { battery: batteryData } }) : refused(),
    });
    const { getSoeStateAndFaultMessagesStartPolling: startPolling } = soeStateAndFaultMessages;
    store.dispatch(startPolling({ variables: { buildingId: 'home' } }, 10_000));
    await settle();
    return requests.map(({ operation }) => operation);
  };

  test('a battery that is back is read again; its state alone will do when that fails', async () => {
    // One request means the poll alone: while the battery is disconnected there is nothing more to
    // read.
    expect(await poll([], 'SOE_UNKNOWN_SOURCE_DISCONNECTED')).toHaveLength(1);
    // The change from disconnected to `SOE_ACTUAL` brings on the second request. The battery then
    // holds the capacity that was read together with the state from the poll.
    expect(await poll([], 'SOE_ACTUAL', { capacity: 13.5 })).toContain('getBatteryData');
    expect(store.getState().building.battery).toEqual({ capacity: 13.5, soeState: 'SOE_ACTUAL' });

    expect(await poll([], 'SOE_UNKNOWN_SOURCE_DISCONNECTED')).toHaveLength(1);
    // The battery is back once more, but its reading is refused this time. The new state must be
    // stored all the same, or the battery would go on looking disconnected.
    await poll([], 'SOE_ESTIMATE_CERTAIN');
    expect(store.getState().building.battery).toMatchObject({ soeState: 'SOE_ESTIMATE_CERTAIN' });
  });

  test('a restored connection is told once and closes the screen about its loss', async () => {
    dropdownRef.current = { closeAction: () => {} };
    const getActiveRoute = jest.spyOn(NavigationService, 'getActiveRoute');
    // The user is on the screen about the lost connection, which is what makes going back right
    // here.
    getActiveRoute.mockReturnValue({ key: '', name: Routes.BACKUP_COMMUNICATION_LOST });
    const goBack = jest.spyOn(NavigationService, 'goBack').mockImplementation();

    await poll(['PT_BATTERY_CONNECTION_LOST'], 'SOE_ACTUAL');
    expect(store.getState().alert.dropdown.isDropdownAlertShown).toBe(false);
    // Another fault remains, but the lost connection is no longer among the faults, and that is
    // enough to call it restored. The second, equal poll has no loss before it, so `goBack` is
    // counted once.
    await poll(['PT_SOMETHING_ELSE'], 'SOE_ACTUAL');
    await poll(['PT_SOMETHING_ELSE'], 'SOE_ACTUAL');
    expect(store.getState().alert.dropdown).toMatchObject({
      type: 'success',
      title: 'Backup communication restored',
    });
    expect(goBack).toHaveBeenCalledTimes(1);
  });

  // Each case has one fault, then none. That the fault is gone isn't enough: a battery that is
  // disconnected now isn't restored, and a code that ends in `RESET` was no lost connection that
  // could come back.
  test.each([
    ['PT_BATTERY_CONNECTION_LOST_V2', 'SOE_ACTUAL', true],
    ['PT_BATTERY_CONNECTION_LOST_V2', 'SOE_UNKNOWN_SOURCE_DISCONNECTED', false],
    ['PT_BATTERY_TESLA_AUTH_ERROR_V2_RESET', 'SOE_ACTUAL', false],
  ])('%s was the last fault, the battery is %s: restored is %s', async (code, state, told) => {
    dropdownRef.current = { closeAction: () => {} };
    await poll([code], 'SOE_ACTUAL');
    await poll([], state);
    expect(store.getState().alert.dropdown.isDropdownAlertShown).toBe(told);
  });
});

describe('a charge mode', () => {
  const drive = { hardwareId: 'd', type: 'EV_CHARGER', wexoDrive: {} };
  const circuits = [{ spaceId: 's', hasWexoDrive: true, hardware: [drive] }];
  // The payload is spread last, so a test can add callbacks or a schedule to the plain choice of
  // solar charging.
  const choose = (payload = {}) =>
    store.dispatch(
      setPanelDriveChargeConfig({ panelId: 'main', chargeMode: 'SOLAR_CHARGING', ...payload }),
    );
  // The choice takes two requests: the change itself, then the reading of the home's circuits,
  // from which the charger is stored.
  const answers = {
    setPanelDriveChargeConfig: () => ({ data: { setPanelDriveChargeConfig: true } }),
    UserBranches: () =>
      found({ building: { multiPanels: [{ panelId: 'main', spaces: circuits }] } }),
  };

  test('closes its modal before the charger and the notice appear together', async () => {
    dropdownRef.current = { closeAction: () => {} };
    const close = jest.spyOn(ModalHandler, 'close').mockImplementation();
    const requests = serve(answers);
    choose({ onComplete: () => {} });
    await settle();
    // All replies are in, yet the store holds no charger: the modal gets time to close first. Half
    // a second later the charger and the notice are both there.
    expect(close).toHaveBeenCalledTimes(1);
    expect(store.getState().wexoDrive.wexoDrives).toBeUndefined();
    await jest.advanceTimersByTimeAsync(500);
    expect(store.getState().wexoDrive.wexoDrives).toHaveLength(1);
    expect(store.getState().alert.dropdown.message).toBe('WEXO Drive set to Charge with solar');
    expect(requests[0]?.variables).toEqual({ panelId: 'main', chargeMode: 'SOLAR_CHARGING' });
  });

  test('that is refused leaves its alert open', async () => {
    const close = jest.spyOn(ModalHandler, 'close').mockImplementation();
    // The alert is a modal itself, so closing after a refusal would take away the very message
    // that the user should read.
    jest.mocked(showGenericErrorAlert).mockImplementationOnce(() => ModalHandler.open(() => null));
    serve({ ...answers, setPanelDriveChargeConfig: () => refused() });
    choose();
    await settle();
    expect(showGenericErrorAlert).toHaveBeenCalledTimes(1);
    expect(close).not.toHaveBeenCalled();
  });

  test('that is answered late leaves open the modal that has followed its own', async () => {
    const close = jest.spyOn(ModalHandler, 'close').mockImplementation();
    serve(answers);
    choose();
    // Another modal opens while the request is still under way. The one that was open at the time
    // of the choice is gone, so closing now would hit the wrong one.
    ModalHandler.open(() => null);
    await jest.advanceTimersByTimeAsync(1000);
    expect(store.getState().wexoDrive.wexoDrives).toHaveLength(1);
    expect(close).not.toHaveBeenCalled();
  });

  test('that was set holds, though the home cannot be read again', async () => {
    dropdownRef.current = { closeAction: () => {} };
    jest.spyOn(ModalHandler, 'close').mockImplementation();
    const [onComplete, onError] = [jest.fn(), jest.fn()];
    // The charger is known with its old mode and a configuration that has an id but no schedule;
    // both serve as the base for the change when nothing fresh can be read.
    const known = {
      hardwareId: 'd',
      spaceName: 'Garage',
      selectedChargeMode: 'SPEED_FAST',
      SolarChargingChargeConfiguration: { panelDriveChargeConfigurationId: 'c' },
    } as const;
    const gridChargeSchedule = { fromHour: 0, toHour: 3, observeOnDays: [1, 2] };
    store.dispatch(bulkUpdateWexoDrives({ wexoDrives: [known] }));
    serve({ ...answers, UserBranches: () => refused() });
    choose({ gridChargeSchedule, onComplete, onError });
    await jest.advanceTimersByTimeAsync(1000);
    // The chosen mode and schedule are written over the known charger, while its name and the
    // configuration's id `c` are kept.
    expect(store.getState().wexoDrive.wexoDrives).toEqual([
      {
        ...known,
        selectedChargeMode: 'SOLAR_CHARGING',
        SolarChargingChargeConfiguration: {
          panelDriveChargeConfigurationId: 'c',
          chargeMode: 'SOLAR_CHARGING',
          gridChargeSchedule,
        },
      },
    ]);
    expect(store.getState().alert.dropdown.message).toBe('WEXO Drive set to Charge with solar');
    // The panel has taken the change, so it counts as done: the failed reading reaches neither
    // `onError` nor an alert.
    expect(onComplete).toHaveBeenCalledTimes(1);
    expect(onError).not.toHaveBeenCalled();
    expect(showGenericErrorAlert).not.toHaveBeenCalled();
  });
});

test("a vehicle is saved, though its circuit's name cannot be read again", async () => {
  const onComplete = jest.fn();
  const vehicle = { drivePersonalizationId: 'v', make: 'Kia', model: 'EV6' };
  store.dispatch(bulkUpdateWexoDrives({ wexoDrives: [{ hardwareId: 'd', spaceId: 's' }] }));
  store.dispatch(bulkUpdateSpacesData([{ spaceId: 's', panelId: 'barn', name: 'Garage' }]));
  const requests = serve({
    createWexoDrivePersonalization: () => found(vehicle),
    GetSpace: () => refused(),
  });
  // The charger's panel is `main`, but its circuit belongs to `barn` in the store. The circuit has
  // to be read from the barn, as the second request shows.
  const variables = { ...vehicle, panelId: 'main', hardwareId: 'd', spaceId: 's', validate: true };
  store.dispatch(createWexoDrivePersonalization({ variables, onComplete, onEnd: jest.fn() }));
  await settle();
  expect(requests[1]?.variables).toEqual({ panelId: 'barn', spaceId: 's' });
  expect(store.getState().wexoDrive.wexoDrives).toMatchObject([{ personalization: vehicle }]);
  expect(store.getState().spaces.s?.name).toBe('Garage');
  expect(onComplete).toHaveBeenCalledTimes(1);
  expect(showGenericErrorAlert).not.toHaveBeenCalled();
});

describe("a vehicle and its circuit's name", () => {
  /** Hands back the names that the circuit gets. */
  function saveVehicle(answer: Parameters<typeof serve>[0][string], callbacks = {}) {
    // The list is returned before any request is answered and fills up later, so a test must
    // settle before it looks inside.
    const names: unknown[] = [];
    serve({
      createWexoDrivePersonalization: answer,
      updateSpace({ panelId, name }) {
        names.push([panelId, name]);
        return found({ spaceId: 's', name });
      },
    });
    store.dispatch(bulkUpdateSpacesData([{ spaceId: 's', panelId: 'barn', name: 'Garage' }]));
    const vehicle = { make: 'Kia', model: 'EV6', validate: true };
    const variables = { ...vehicle, panelId: 'main', hardwareId: 'd', spaceId: 's' };
    const circuitName = 'Kia EV6';
    store.dispatch(createWexoDrivePersonalization({ variables, circuitName, ...callbacks }));
    return names;
  }

  test('are saved where they belong, though another home was opened meanwhile', async () => {
    const [onComplete, onEnd] = [jest.fn(), jest.fn()];
    const names = saveVehicle(() => found({ make: 'Kia' }), { onComplete, onEnd });
    // The home changes right after the dispatch, before any reply. The circuit's old panel must
    // have been noted by then, because the store no longer knows it.
    store.dispatch(clearAfterBuildingChange({ building: { buildingId: 'other' } }));
    await settle();
    // The name still reaches the barn's circuit, but nothing is put into the new home's store.
    // `onComplete` is dropped, while `onEnd` is called once, so whatever waits for the end is let
    // go.
    expect(names).toEqual([['barn', 'Kia EV6']]);
    expect(store.getState().spaces).toEqual({});
    expect([onComplete, onEnd].map(({ mock }) => mock.calls.length)).toEqual([0, 1]);
  });

  test.each([
    ['what it was', 'Garage'],
    ['what it has become since', 'Workshop'],
  ])('leave the circuit %s when the vehicle is refused', async (_, name) => {
    const { answer, arrive } = later();
    const names = saveVehicle(answer);
    await settle();
    // The name changes in the store while the vehicle's reply is held back. After the refusal, the
    // last name sent to the panel must be this one: Garage in the first case, and Workshop, not
    // the older Garage, in the second.
    store.dispatch(updateSpaceData({ spaceId: 's', name }));
    arrive(refused());
    await settle();
    expect(names.at(-1)).toEqual(['barn', name]);
    expect(store.getState().spaces.s?.name).toBe(name);
  });
});

test.each([
  ['old', 'Old plan'],
  ['new', undefined],
  [null, undefined],
])("a rate plan's details that come when the home's plan is %s: %s", async (planThen, name) => {
  serve({ getRatePlanDetails: () => found({ tariffName: 'Old plan' }) });
  store.dispatch(setBuildingData({ utilityRatePlan: 'old' }));
  store.dispatch(getRatePlanDetails({ variables: { panelId: 'main', masterTariffId: 'old' } }));
  // The home's plan is set again after the details were asked for but before they come. Only if it
  // is still `old` do the details fit; with `new` or null they are dropped.
  store.dispatch(setBuildingData({ utilityRatePlan: planThen }));
  await settle();
  expect(store.getState().wexoDrive.utilityRatePlan?.name).toBe(name);
});

test.each([
  ['an answer', found({ building: { buildingUtilityRatePlan: { flatRatePlan: {} } } })],
  ['a refusal', refused()],
])('%s that comes when another home is open changes nothing there', async (_, reply) => {
  const { answer, arrive } = later();
  serve({ getBuildingUtilityRatePlan: answer });
  const [onComplete, onError, onEnd] = [jest.fn(), jest.fn(), jest.fn()];
  const variables = { buildingId: 'home' };
  store.dispatch(getBuildingUtilityRatePlan({ variables, onComplete, onError, onEnd }));
  await settle();
  // The home changes while the reply is held back, and the state is then kept for comparison as a
  // whole, so any trace of the late reply would show, not just a rate plan.
  selectHome('cabin');
  const cabin = store.getState();
  arrive(reply);
  await settle();
  expect(store.getState()).toEqual(cabin);
  // Neither success nor failure concerns the screen of the new home, but `onEnd` is called in both
  // cases.
  expect([onComplete, onError, onEnd].map(({ mock }) => mock.calls.length)).toEqual([0, 0, 1]);
});

test('a rate plan without details is not asked about again', async () => {
  serve({ getRatePlanDetails: () => found(null) });
  store.dispatch(setBuildingData({ utilityRatePlan: 'flat' }));
  store.dispatch(getRatePlanDetails({ variables: { panelId: 'main', masterTariffId: 'flat' } }));
  await settle();
  // An empty object differs from undefined: it records that the answer came and held nothing,
  // which is what keeps the question from being asked again.
  expect(store.getState().wexoDrive.utilityRatePlan).toEqual({});
});

test('the panel must use the network that it was given', async () => {
  const [onComplete, onError, onEnd] = [jest.fn(), jest.fn(), jest.fn()];
  // Joins the network `Home`, while the panel answers with the network that it really uses, or
  // null for none. The three mocks are shared, so their calls add up over the joins.
  const join = async (usedNetwork: string | null) => {
    serve({ SetPanelWifi: () => found(usedNetwork) });
    const network = { currentNetwork: { networkName: 'Home' }, password: 'secret' };
    store.dispatch(setPanelWifi({ panelId: 'main', ...network, onComplete, onError, onEnd }));
    await jest.advanceTimersByTimeAsync(1000);
  };
  // The request succeeds both times, yet neither answer is `Home`, so each counts as a failure.
  await join('Neighbour');
  await join(null);
  // `onError` gets no error, because the screen would report one.
  expect(onError.mock.calls).toEqual([[], []]);
  await join('Home');
  expect(onComplete.mock.calls).toEqual([['Home']]);
  expect(onEnd).toHaveBeenCalledTimes(3);
});

test('watchers of other features start afresh after a logout too', () => {
  // The logout before each test has already raised the count, so it is compared with its value now
  // rather than with a fixed number.
  const before = starts;
  store.dispatch(logout());
  expect(starts).toBe(before + 1);
});
