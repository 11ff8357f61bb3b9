/*
 * Checks how the store's slices answer actions, above all what survives signing out, changing
 * homes and a fresh answer from the server. Most tests hand a sequence of actions to `stateAfter`
 * and compare the resulting state with the initial one or with a literal. The order of actions
 * matters, since many cases depend on what was stored before. The `aUserAtHome` sequence fills the
 * store for the tests of signing out and of changing homes, and a test of its own proves that it
 * does. Crash reports, the status bar and the console are spied on, and `dropdownRef` is module
 * state that the tests share.
 */
import { StatusBar } from 'react-native';
import { SentryService } from '@/core/crashReports';
import { hideDropdown, showDropdown, showSuccessCodepushUpdateDropdown } from './alert';
import {
  addMultiPanelBuildingVisitedId,
  logout,
  setDestinationData,
  setDeviceNotificationStatus,
  setFinishedFirstDataLoad,
  setLastConnectionStatus,
  setLastSmartCarErrorCodeSeen,
  setNotificationSlugs,
  setPanelTimezone,
  setShowBackupPrioritiesTutorial,
  setShowBrownoutAlert,
  setShowCircuitAlert,
  setSimulatedWexoHomeConfig,
  setStatusBarStyle,
  updateCodePushData,
  updateConfigData,
  updateCurrentStatus,
} from './app';
import { removeDemoModeToken, setDemoModeToken, setDemoModeTokenAndStartDemoMode } from './auth';
import {
  addRoom,
  changeRoom,
  clearAfterBuildingChange,
  type Room,
  setBuildingData,
  setSelectedBuilding,
  updateRooms,
} from './building';
import { dropdownRef } from './dropdownAlert';
import { initQueryErrorCount, resetQueryErrorsCount } from './error';
import {
  addOrUpdatePanelData,
  bulkUpdateMultiPanelsData,
  type MultiPanelData,
  updateMostUpstreamPanelData,
  updatePanelHardwareData,
  updateSpecificPanelTraitsData,
} from './multiPanels';
import { bulkUpdateSpacesData, updateSpaceData, updateSpecificAppliance } from './spaces';
import { stateAfter } from './testing';
import { setUserData } from './user';
import { bulkUpdateUserBuildings, updateUserBuilding } from './userBuildings';
import {
  addWexoDriveToBannerBlacklist,
  bulkUpdateLockAnimations,
  bulkUpdateWexoDrives,
  updateLockAnimation,
  updateSelectedWexoDrive,
} from './wexoDrive';

// Jest moves these calls above the imports, so the slices already get the mocked storage when they
// load.
jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');

/**
 * Replaces the real reporting and records the calls, which the tests of a missing main panel and
 * of unknown circuits read. The value returned is undefined.
 */
const report = jest.spyOn(SentryService, 'captureException').mockReturnValue();
const reportWithScope = jest.spyOn(SentryService, 'captureExceptionWithScope').mockReturnValue();
const setBarStyle = jest.spyOn(StatusBar, 'setBarStyle').mockReturnValue();
/**
 * Keeps the expected error messages out of the test output while still letting a test check them.
 */
const consoleError = jest.spyOn(console, 'error').mockReturnValue();

/**
 * Stands in for the mounted dropdown component. The slice drops a dropdown while the ref is null,
 * so without this host the tests of shown dropdowns would find nothing.
 */
const dropdownHost = { closeAction: jest.fn() };
dropdownRef.current = dropdownHost;

// Clears the recorded calls but keeps the mocked return values, so the spies above stay silent for
// the whole run. States computed in a describe body are built before this runs, so their calls
// can't be asserted inside a test.
beforeEach(jest.clearAllMocks);

/**
 * Uses the same building id that `aUserAtHome` selects, so that the panels belong to the user's
 * current home.
 */
const panels = (...multipanelData: MultiPanelData[]) =>
  bulkUpdateMultiPanelsData({ multipanelData, buildingId: 'home' });

/** Everything that a user leaves behind in the store. */
const aUserAtHome = [
  setDemoModeTokenAndStartDemoMode('token'),
  setUserData({ userId: 'u1', email: 'sunny@example.com' }),
  setSelectedBuilding({ buildingId: 'home', mostUpstreamPanelId: 'p1' }),
  setBuildingData({ name: 'Sunny home', users: [{ userId: 'u1' }], hasSolar: true }),
  bulkUpdateUserBuildings([{ buildingId: 'home', accepted: true }]),
  panels({ panelId: 'p1' }),
  bulkUpdateSpacesData([{ spaceId: 's1', panelId: 'p1', state: 'ACTIVE' }]),
  bulkUpdateWexoDrives({ wexoDrives: [{ hardwareId: 'h1' }] }),
  addWexoDriveToBannerBlacklist('h1'),
  initQueryErrorCount({ errorCountKey: 'query', timeoutKey: setTimeout(() => {}, 0) }),
  showDropdown({ type: 'success', title: 'Saved' }),
  setFinishedFirstDataLoad(),
  setDeviceNotificationStatus('blocked'),
  setShowCircuitAlert(false),
  setShowBrownoutAlert(false),
  setShowBackupPrioritiesTutorial(),
  setLastSmartCarErrorCodeSeen('VEHICLE_ASLEEP'),
  setNotificationSlugs(['outage']),
  addMultiPanelBuildingVisitedId({ buildingId: 'home' }),
  setSimulatedWexoHomeConfig({ accessLevel: 'WEXO_SALES' }),
  updateCodePushData({ version: 'v7' }),
  updateConfigData({ freshStart: false, periodQuantifiedHome: 'year' }),
  setDestinationData({ destinationKey: 'ALEXA' }),
  setLastConnectionStatus('Disconnected'),
  updateCurrentStatus('background'),
];

// Guards the two suites that follow: a slice that `aUserAtHome` leaves alone would equal its
// initial state after signing out whether or not it handles `logout`. A new slice makes this fail
// until an action for it joins the list.
test('the user at home has left something in every slice', () => {
  // `api` is taken out of the comparison, so the list needs no action that fills it.
  const { api: _, ...initial } = stateAfter();
  const state = stateAfter(...aUserAtHome);
  // Compares by reference, because a reducer that ignores an action returns the very object it was
  // given.
  const untouched = Object.keys(initial).filter(
    (slice) => state[slice as keyof typeof initial] === initial[slice as keyof typeof initial],
  );
  // Comparing names with an empty list makes a failure say which slices were left untouched.
  expect(untouched).toEqual([]);
});

describe('signing out', () => {
  // Both states are computed once and only read by the two tests below.
  const initial = stateAfter();
  const state = stateAfter(...aUserAtHome, logout());

  test('leaves nothing of the user', () => {
    // `app` is set apart because part of it outlives the user. The other slices must match their
    // initial state completely.
    const { app, ...slices } = state;
    const { app: _, ...initialSlices } = initial;
    expect(slices).toEqual(initialSlices);
  });

  // Starting from the initial state and listing the exceptions means that a field which survives
  // without being named here fails the test. `deviceNotificationStatus`, set to `blocked` before,
  // thus has to return to its initial value, and so does the period `year`, while `freshStart` in
  // the same config object is kept.
  test('keeps what belongs to the phone, and what whoever comes back has been told', () => {
    expect(state.app).toEqual({
      ...initial.app,
      codePush: { version: 'v7' },
      config: { ...initial.app.config, freshStart: false },
      currentStatus: 'background',
      lastConnectionStatus: 'Disconnected',
      lastSmartCarErrorCodeSeen: 'VEHICLE_ASLEEP',
      multiPanelBuildingsVisitedById: ['home'],
      notificationSlugs: ['outage'],
      showBackupPrioritiesTutorialDemoMode: false,
      showCircuitAlert: false,
      simulatedWexoHome: { accessLevel: 'WEXO_SALES', activeFlag: 'THE_WATTS_RESIDENCE' },
    });
  });
});

// At `logout` nobody knows who signs in next, so the choices are kept at that point and the
// decision falls when `setUserData` brings a user id.
describe('whoever has silenced the warning of a switch', () => {
  const silence = [setShowCircuitAlert(false), setNotificationSlugs(['outage'])];
  const signIn = (userId: string) => setUserData({ userId });

  // The same steps run twice and differ in the last sign-in alone: u1 finds the warning still
  // silenced, whereas u2 gets the defaults back.
  test.each([
    ['comes back', 'u1', { showCircuitAlert: false, notificationSlugs: ['outage'] }],
    ['isn’t the next user', 'u2', { showCircuitAlert: true, notificationSlugs: [] }],
  ])('%s', (_, userId, expected) => {
    const { app } = stateAfter(signIn('u1'), ...silence, logout(), signIn(userId));
    expect(app).toMatchObject(expected);
  });

  // The real user u1 is the last one known before the demo visit, so comparing user ids alone
  // would hand the visitor's choice to u1 on return.
  test('did so in a simulated home', () => {
    // The warning is silenced after demo mode has started, which is what sets this apart from the
    // cases above.
    const visit = [setDemoModeTokenAndStartDemoMode('token'), ...silence, logout()];
    const { app } = stateAfter(signIn('u1'), logout(), ...visit, signIn('u1'));
    expect(app.showCircuitAlert).toBe(true);
  });
});

// Unlike signing out, this keeps demo mode and the notification status. On the other hand,
// `showCircuitAlert` and `lastSmartCarErrorCodeSeen` return to their initial values here, though
// signing out keeps them.
describe('changing to another home', () => {
  const initial = stateAfter();
  const change = { building: { buildingId: 'cabin' } };
  const state = stateAfter(...aUserAtHome, clearAfterBuildingChange(change));

  test('keeps the user and clears the home', () => {
    // Takes the expected user slices from the same sequence without the change of home, so that
    // they needn't be written out again.
    const { auth, user, userBuildings } = stateAfter(...aUserAtHome);
    // The whole state is compared, so a slice that isn't named here must be back at its initial
    // value. Of the building only the new id is set: the name, the users and the main panel `p1`
    // of the old home have to go.
    expect(state).toEqual({
      ...initial,
      auth,
      user,
      userBuildings,
      building: { ...initial.building, buildingId: 'cabin' },
      app: {
        ...initial.app,
        codePush: { version: 'v7' },
        config: { ...initial.app.config, freshStart: false },
        currentStatus: 'background',
        deviceNotificationStatus: 'blocked',
        isDemoMode: true,
        lastConnectionStatus: 'Disconnected',
        multiPanelBuildingsVisitedById: ['home'],
        notificationSlugs: ['outage'],
        simulatedWexoHome: { accessLevel: 'WEXO_SALES', activeFlag: 'THE_WATTS_RESIDENCE' },
      },
    });
  });

  // The destination has to travel in the payload, because the change clears the stored one, as the
  // test above shows for `ALEXA`.
  test('takes the destination along', () => {
    const destination = { destinationKey: 'ALEXA' };
    expect(
      stateAfter(clearAfterBuildingChange({ ...change, app: { destination } })).app.destination,
    ).toEqual(destination);
  });
});

describe('the app itself', () => {
  test('the status bar stays dark in demo mode and returns to light after it', () => {
    // The style is set after demo mode has begun, to show that a screen asking for light content
    // is overruled.
    const demo = stateAfter(
      setDemoModeTokenAndStartDemoMode('token'),
      setStatusBarStyle('light-content'),
    );
    expect(demo.app.style.statusBarStyle).toBe('dark-content');
    // The stored style and the native status bar are separate, so both are checked. Only the last
    // call counts, as earlier actions may have set the bar too.
    expect(setBarStyle).toHaveBeenLastCalledWith('dark-content');

    // Taking the token away has to end demo mode as well. The three values are compared together
    // so that a failure shows them side by side.
    const { app, auth } = stateAfter(setDemoModeTokenAndStartDemoMode('t'), removeDemoModeToken());
    expect([app.isDemoMode, app.style.statusBarStyle, auth.demoModeToken]).toEqual([
      false,
      'light-content',
      '',
    ]);
    expect(setBarStyle).toHaveBeenLastCalledWith('light-content');
  });

  // There are two flags: a viewing in demo mode uses up the demo flag and leaves the real one set,
  // so the user still gets the tutorial at home.
  test('the tutorial seen in demo mode is still due afterwards', () => {
    const { app } = stateAfter(
      setDemoModeTokenAndStartDemoMode('token'),
      setShowBackupPrioritiesTutorial(),
    );
    expect(app.showBackupPrioritiesTutorialDemoMode).toBe(false);
    expect(app.showBackupPrioritiesTutorial).toBe(true);
  });

  // A valid zone is stored first, since otherwise an empty string that was ignored would look the
  // same as one that was saved.
  test('an empty time zone changes nothing', () => {
    const { app } = stateAfter(setPanelTimezone('Europe/Paris'), setPanelTimezone(''));
    expect(app.panelTimezone).toBe('Europe/Paris');
  });
});

describe('the home', () => {
  // Builds a room with no circuits, as these tests look at ids and names alone.
  const room = (roomId: string, name: string): Room => ({ roomId, name, spaces: [] });

  // The second answer names fewer things than the first, which shows two rules at once: the list
  // of users is replaced, so u1 disappears, while the battery is merged, so `capacity` goes from
  // 13.5 to 27 and `soeState` stays.
  test('a removed member, fuel share or cost period is gone with the next answer', () => {
    const { building } = stateAfter(
      setBuildingData({
        users: [{ userId: 'u1', fullName: 'Sunny' }, { userId: 'u2' }],
        battery: { capacity: 13.5, soeState: 'SOE_ACTUAL' },
      }),
      setBuildingData({ users: [{ userId: 'u2' }], battery: { capacity: 27 } }),
    );
    expect(building.users).toEqual([{ userId: 'u2' }]);
    expect(building.battery).toEqual({ capacity: 27, soeState: 'SOE_ACTUAL' });
  });

  // The merge goes one level deep. The new `flatRatePlan` replaces the old one whole, so its
  // `type` is gone, but `timeOfUsePlan` isn't in the update and stays null.
  test('a new rate plan replaces the old one part by part', () => {
    const flatRatePlan = { type: 'FLAT_RATE', flatRate: 0.2 } as const;
    const plan = { buildingUtilityRatePlan: { flatRatePlan, timeOfUsePlan: null } };
    const next = { buildingUtilityRatePlan: { flatRatePlan: { flatRate: 0.3 } } };
    expect(
      stateAfter(setBuildingData(plan), setBuildingData(next)).building.buildingUtilityRatePlan,
    ).toEqual({ flatRatePlan: { flatRate: 0.3 }, timeOfUsePlan: null });
    // An explicit null removes the plan, so it must not be treated like a plan that the answer
    // leaves out.
    expect(
      stateAfter(setBuildingData(plan), setBuildingData({ buildingUtilityRatePlan: null })).building
        .buildingUtilityRatePlan,
    ).toBeNull();
  });

  // Leaves Kitchen (r1) and Attic (r2) in the store, in that order, before each action of the
  // table.
  const rooms = [updateRooms([room('r1', 'Kitchen')]), addRoom(room('r2', 'Attic'))];
  // The first room matters as a case because its index is 0, which a plain truth test would take
  // for not found. The last two rows show that `updateRooms` replaces the list: an answer with r2
  // alone drops r1, and an empty one leaves no rooms.
  test.each([
    ['the first room changes in place', changeRoom(room('r1', 'Bar')), ['Bar', 'Attic']],
    ['an unknown room adds nothing', changeRoom(room('r3', 'Bar')), ['Kitchen', 'Attic']],
    ['a known room comes only once', addRoom(room('r2', 'Attic')), ['Kitchen', 'Attic']],
    ['an answer without rooms empties the list', updateRooms([]), []],
    ['rooms follow the answer', updateRooms([room('r2', 'Loft')]), ['Loft']],
  ])('%s', (_, action, names) => {
    const { building } = stateAfter(...rooms, action);
    expect(building.rooms?.map(({ name }) => name)).toEqual(names);
  });

  // Two actions treat the same record differently: `updateUserBuilding` merges the fields it is
  // given, while the panels in a bulk answer replace the stored ones.
  test('accepting a home keeps its panels; a panel that left it is dropped', () => {
    const home = {
      buildingId: 'b',
      accepted: false,
      multiPanels: [{ panelId: 'p' }, { panelId: 'q' }],
    };
    // The update names no panels, so p and q must still be there afterwards. The second home makes
    // sure that the store holds more than the one being accepted.
    const { userBuildings } = stateAfter(
      bulkUpdateUserBuildings([home, { buildingId: 'c' }]),
      updateUserBuilding({ buildingId: 'b', accepted: true }),
    );
    expect(userBuildings.b).toEqual({ ...home, accepted: true });
    // Panel p is missing from the second answer, so q alone remains.
    expect(
      stateAfter(
        bulkUpdateUserBuildings([home]),
        bulkUpdateUserBuildings([{ buildingId: 'b', multiPanels: [{ panelId: 'q' }] }]),
      ).userBuildings.b?.multiPanels,
    ).toEqual([{ panelId: 'q' }]);
  });
});

describe('the panels', () => {
  // Stored names are lower case and the updated b is upper case, so a result shows at once which
  // version of a panel it holds.
  const [a, b, c] = [
    { panelId: 'a', name: 'a' },
    { panelId: 'b', name: 'b' },
    { panelId: 'c', name: 'c' },
  ] as const;
  // Joins id and name in list order, so that one comparison checks the order, the content and the
  // absence of duplicates.
  const namesAfter = (...actions: Parameters<typeof stateAfter>) =>
    stateAfter(...actions).multiPanels.map(({ panelId, name }) => `${panelId}:${name}`);

  // In the first row the store holds a, b and c and the update brings b and d. The panels that the
  // update doesn't name stay in front as a and c, followed by b and d in the order of the update.
  // When a panel is named twice, one entry remains and the later name wins.
  test.each([
    [
      'updated panels move behind the others',
      [
        { panelId: 'b', name: 'B' },
        { panelId: 'd', name: 'd' },
      ],
      ['a:a', 'c:c', 'b:B', 'd:d'],
    ],
    ['all updated, in the new order', [c, b, a], ['c:c', 'b:b', 'a:a']],
    ['an empty update', [], ['a:a', 'b:b', 'c:c']],
    [
      'a panel named twice',
      [
        { panelId: 'd', name: '1' },
        { panelId: 'd', name: '2' },
      ],
      ['a:a', 'b:b', 'c:c', 'd:2'],
    ],
  ])('%s', (_, update, names) => {
    expect(namesAfter(panels(a, b, c), panels(...(update as MultiPanelData[])))).toEqual(names);
  });

  // Three steps: the first stores a meter and a battery, the second reports the battery alone with
  // a brand, and the third comes without a hardware list. The meter goes at the second step, the
  // battery keeps its `additionalInfo` and gains the brand, and the third step changes nothing,
  // because a missing list doesn't mean an empty one.
  test('a device that is no longer reported is gone, the others keep what they had', () => {
    const battery = { hardwareId: 'battery', additionalInfo: { teslaGatewayPassword: 'secret' } };
    const { multiPanels } = stateAfter(
      panels({ panelId: 'a', hardware: [{ hardwareId: 'meter' }, battery] }),
      updatePanelHardwareData({ panelId: 'a', hardware: [{ hardwareId: 'battery', brand: 'B' }] }),
      updatePanelHardwareData({ panelId: 'a' }),
    );
    expect(multiPanels[0]?.hardware).toEqual([{ ...battery, brand: 'B' }]);
  });

  // A key that is present with the value undefined has to clear the stored start, whereas
  // `isEnabled`, which the update doesn't mention, has to stay. A merge that skipped undefined
  // values would leave the start time `5` on an event that is over.
  test('the end of a load-management event clears its start', () => {
    const running = { isEnabled: true, isKindraActive: true, ongoingKizEventStartTimeMsec: '5' };
    const { multiPanels } = stateAfter(
      panels({ panelId: 'a', kindraInfo: running }),
      updateSpecificPanelTraitsData({
        panelId: 'a',
        kindraInfo: { isKindraActive: false, ongoingKizEventStartTimeMsec: undefined },
      }),
      updateSpecificPanelTraitsData({ panelId: 'gone', kindraInfo: running }),
    );
    // `toEqual` treats an undefined property as absent, so the start time needn't appear here. The
    // panel `gone` was never stored, and its update must not add it.
    expect(multiPanels).toEqual([
      { panelId: 'a', kindraInfo: { isEnabled: true, isKindraActive: false } },
    ]);
  });

  // A null `upstreamPanel` is what marks the main panel. The update carries no panel id, so the
  // reducer has to find its target by that mark.
  test('the main panel is found, or its absence reported', () => {
    const main = { panelId: 'main', upstreamPanel: null };
    const sub = { panelId: 'sub', upstreamPanel: { panelId: 'main' } };
    const update = updateMostUpstreamPanelData({ supportPhone: '1' });
    expect(stateAfter(panels(sub, main), update).multiPanels).toMatchObject([
      sub,
      { ...main, supportPhone: '1' },
    ]);

    // Panel x has no `upstreamPanel` at all, which must not pass for null: the link is unknown,
    // and the phone number would land on a panel that may not be the main one. The sub panel is
    // passed twice and stored once.
    expect(stateAfter(panels(sub, sub, { panelId: 'x' }), update).multiPanels).toEqual([
      sub,
      { panelId: 'x' },
    ]);
    expect(report).toHaveBeenCalledWith(
      new Error("Couldn't find main (most upstream) panel on building"),
    );
  });

  // Starts from an empty store, so this covers the adding half of the action and not the updating
  // half.
  test('a panel that is new is added', () => {
    expect(stateAfter(addOrUpdatePanelData({ panelId: 'a' })).multiPanels).toEqual([
      { panelId: 'a' },
    ]);
  });
});

describe('the circuits', () => {
  // Two details, so that an update carrying one of them shows whether the other is dropped or
  // kept.
  const fridge = { applianceId: 'fridge', additionalInfo: { age: 3, size: 'L' } };
  const circuit = {
    spaceId: 's',
    panelId: 'p',
    appliances: [{ applianceId: 'lamp' }, fridge],
    capabilities: { branchAlwaysOnChange: { enabled: true } },
  };
  // This is an action and not a state: each test passes it to `stateAfter` first, so none of them
  // sees the changes of another.
  const stored = bulkUpdateSpacesData([circuit]);

  // Appliances and capabilities follow different rules. A list of appliances replaces the stored
  // one down to `additionalInfo`: the lamp goes, and the fridge keeps its new age of 4 but loses
  // the size `L`. Capabilities are merged by name, so `branchAlwaysOnChange` stays beside the new
  // entry. Leaving the appliances out keeps them, while an empty list removes them.
  test.each([
    ['an update without appliances keeps them', { name: 'Den' }, { ...circuit, name: 'Den' }],
    ['an empty list takes them away', { appliances: [] }, { ...circuit, appliances: [] }],
    [
      'an answer that was taken back is gone',
      { appliances: [{ applianceId: 'fridge', additionalInfo: { age: 4 } }] },
      { ...circuit, appliances: [{ applianceId: 'fridge', additionalInfo: { age: 4 } }] },
    ],
    [
      'capabilities merge one by one',
      { capabilities: { branchStateChange: { enabled: false } } },
      {
        ...circuit,
        capabilities: { ...circuit.capabilities, branchStateChange: { enabled: false } },
      },
    ],
  ])('%s', (_, update, expected) => {
    expect(
      stateAfter(stored, bulkUpdateSpacesData([{ spaceId: 's', ...update }])).spaces.s,
    ).toEqual(expected);
  });

  // The lamp is first in the list, at index 0, and must stay there. The fridge comes out as it
  // went in, since an update of one appliance mustn't disturb its neighbours.
  test('an appliance changes in its place', () => {
    const update = updateSpecificAppliance({ spaceId: 's', applianceId: 'lamp', name: 'Lamp' });
    expect(stateAfter(stored, update).spaces.s?.appliances).toEqual([
      { applianceId: 'lamp', name: 'Lamp' },
      fridge,
    ]);
  });

  // The rows cover an unknown circuit for both actions, and an unknown appliance on a circuit that
  // exists.
  test.each([
    ['Space not found', updateSpaceData({ spaceId: 'x' })],
    ['Space not found', updateSpecificAppliance({ spaceId: 'x', applianceId: 'lamp' })],
    ['Appliance not found', updateSpecificAppliance({ spaceId: 's', applianceId: 'x' })],
  ])('%s: reported, nothing changes', (message, update) => {
    // Comparing the whole slice also shows that no entry is created under the unknown id `x`.
    expect(stateAfter(stored, update).spaces).toEqual({ s: circuit });
    // Of the second argument it is only checked that it is an object, so its content may change
    // without touching this test.
    expect(reportWithScope).toHaveBeenCalledWith(new Error(message), expect.any(Object));
    expect(consoleError).toHaveBeenCalledWith(message);
  });
});

describe('the chargers', () => {
  // Only charger a has a software version, which later shows whether its stored fields survive an
  // answer that leaves them out.
  const [a, b] = [{ hardwareId: 'a', softwareVersion: '1' }, { hardwareId: 'b' }];
  const stored = bulkUpdateWexoDrives({ wexoDrives: [a, b] });

  // The answer decides which chargers there are and in what order: c comes first, a follows and b
  // is gone. A charger that was already known keeps its fields, so a still has software version 1
  // next to its new space name.
  test('the list follows the answer', () => {
    const wexoDrives = [{ hardwareId: 'c' }, { hardwareId: 'a', spaceName: 'Garage' }];
    expect(stateAfter(stored, bulkUpdateWexoDrives({ wexoDrives })).wexoDrive.wexoDrives).toEqual([
      { hardwareId: 'c' },
      { ...a, spaceName: 'Garage' },
    ]);
  });

  // A missing list differs from an empty one. Before the first answer the list must stay
  // undefined, so that not loaded can be told apart from no chargers, and after it a and b must
  // stay.
  test('an answer without a list, or a charger that is not there, changes nothing', () => {
    const nothing = bulkUpdateWexoDrives({});
    const unknown = updateSelectedWexoDrive({ hardwareId: 'x', data: { spaceName: 'Garage' } });
    expect(stateAfter(nothing, unknown).wexoDrive.wexoDrives).toBeUndefined();
    expect(stateAfter(stored, nothing, unknown).wexoDrive.wexoDrives).toEqual([a, b]);
  });

  // Charger b has no animation entry, so its update is ignored instead of creating one. For a, the
  // state goes from `LOCKED` to `LOADING`.
  test('a padlock moves only where there is one', () => {
    const { lockAnimations } = stateAfter(
      bulkUpdateLockAnimations([{ hardwareId: 'a', animationState: 'LOCKED' }]),
      updateLockAnimation({ hardwareId: 'a', animationState: 'LOADING' }),
      updateLockAnimation({ hardwareId: 'b', animationState: 'LOADING' }),
    ).wexoDrive;
    expect(lockAnimations).toEqual([{ hardwareId: 'a', animationState: 'LOADING' }]);
  });
});

describe('the dropdown', () => {
  const saved = { type: 'success', title: 'Saved', message: 'All set' } as const;

  test('before anything can show it, it is dropped; the installed update is remembered', () => {
    // A null ref stands for an app whose dropdown hasn't mounted yet.
    dropdownRef.current = null;
    const state = stateAfter(showDropdown(saved), showSuccessCodepushUpdateDropdown());
    // The host is put back before the assertions, because a failing one would throw and leave the
    // later dropdown tests with a null ref.
    dropdownRef.current = dropdownHost;
    expect(state.alert).toEqual(stateAfter().alert);
    // The flag lives in the app slice, which answers the same action as the alert slice, so the
    // news of the update isn't lost with the dropped dropdown.
    expect(state.app.codePush.updated).toBe(true);
  });

  // The action carries no text of its own, so the type, title and message have to come from the
  // slice.
  test('tells of an installed update', () => {
    expect(stateAfter(showSuccessCodepushUpdateDropdown()).alert.dropdown).toMatchObject({
      isDropdownAlertShown: true,
      type: 'success',
      title: 'App Updated',
      message: 'You are now running the latest version.',
    });
  });

  // Closing a dropdown may leave its fields in the state, so the next one has to be clean both
  // after `hideDropdown` and when it directly replaces one that is still up.
  test.each([
    ['one that is still up', []],
    ['one that has closed', [hideDropdown()]],
  ])('keeps nothing of %s', (_, end) => {
    // Fills the optional fields that the following dropdowns don't set. If they were merged, a tap
    // on the message "Saved" would still carry `GO_TO_COS_MODAL`.
    const vehicleBanner = showDropdown({
      type: 'info',
      title: 'Some vehicle information unavailable',
      onTap: 'GO_TO_COS_MODAL',
      onDismissResolution: 'REAUTHENTICATE',
      alwaysOpened: true,
      displayArrow: true,
    });
    for (const next of [showDropdown(saved), showSuccessCodepushUpdateDropdown()]) {
      // The expected state is what the same action gives in a fresh store, so a leftover field of
      // the banner shows up without being listed here.
      expect(stateAfter(vehicleBanner, ...end, next).alert).toEqual(stateAfter(next).alert);
    }
  });
});

// Resetting a key that has never been counted creates its entry with a count of 0, so no earlier
// setup of the key is needed.
test('counting errors starts at nothing', () => {
  expect(stateAfter(resetQueryErrorsCount('query')).error.queryErrors).toEqual({
    query: { count: 0 },
  });
});

// Demo mode is started by `setDemoModeTokenAndStartDemoMode`, which the tests above use. Code that
// sets the token alone must not expect the flag to follow.
test('a demo token alone does not start demo mode', () => {
  expect(stateAfter(setDemoModeToken('token')).app.isDemoMode).toBe(false);
});
