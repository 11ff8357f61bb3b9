/*
 * Checks the selectors against states made by the real root reducer: each test passes actions to
 * `stateAfter` and reads the result through the selectors' index. The first group covers when
 * results keep their identity; the others go through the app, the home, its panels, circuits, top
 * circuits and chargers. The small builders at the top and within the groups create actions or
 * records, so that a case names only what matters to it. A main panel exists only in tests that
 * include the `home` action.
 */
import {
  addMultiPanelBuildingVisitedId,
  setPeriodQuantifiedHome,
  setSimulatedWexoHomeConfig,
  updateLoadingStates,
} from '../app';
import { setDemoModeTokenAndStartDemoMode } from '../auth';
import { setBuildingData, setSelectedBuilding } from '../building';
import type { VelmarUnitInfo } from '../miniSplits';
import { bulkUpdateMultiPanelsData, type MultiPanelData } from '../multiPanels';
import { rootReducer } from '../rootReducer';
import { bulkUpdateSpacesData, initialSelectedSpaceState, type SpaceUpdate } from '../spaces';
import { changedSelectors, homeAnswer, stateAfter, storeAnswer } from '../testing';
import { bulkUpdateUserBuildings } from '../userBuildings';
import {
  addWexoDriveToBannerBlacklist,
  bulkUpdateWexoDrives,
  type WexoDriveData,
} from '../wexoDrive';
import * as select from '.';

// Jest moves these calls above the imports, so the store's modules already get the mocks when they
// load.
jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');

/**
 * Selects a home whose main panel has the id `main`. A test that leaves this action out has no
 * main panel, even if it stores a panel of that name.
 */
const home = setSelectedBuilding({ buildingId: 'home', mostUpstreamPanelId: 'main' });
const panels = (...multipanelData: MultiPanelData[]) =>
  bulkUpdateMultiPanelsData({ multipanelData });
const circuits = (...spaces: SpaceUpdate[]) => bulkUpdateSpacesData(spaces);
const chargers = (...wexoDrives: WexoDriveData[]) => bulkUpdateWexoDrives({ wexoDrives });

describe('a selector', () => {
  const lamp = { spaceId: 'lamp', latestMeasurement: { value: 60 } };
  const oven = {
    spaceId: 'oven',
    latestMeasurement: { value: 2000 },
    appliances: [{ applianceId: 'a' }],
  };

  test('hands out the same result while what it reads is equal', () => {
    // The two states differ in one value only: the oven's power drops from 2000 to 0.
    const before = stateAfter(circuits(lamp, oven));
    const after = stateAfter(circuits(lamp, { ...oven, latestMeasurement: { value: 0 } }));
    // These must be read before the second state is: the results for `before` are what the
    // selectors have to hand out again.
    const [ids, appliances] = [
      select.allPanelSpaceIdsSelector(before),
      select.allAppliancesSelector(before),
    ];
    // `toBe` compares references. An equal but newly built list would fail here, and it would
    // redraw a screen in the app.
    expect(select.allPanelSpaceIdsSelector(after)).toBe(ids);
    expect(select.allAppliancesSelector(after)).toBe(appliances);
    // The counter-check: a result that does depend on power must not be kept. With the oven off
    // the lamp draws 60 of 60 W, hence 100 %; a stale result would put the oven first with about
    // 97 %.
    expect(select.allPanelOrderedCircuitsPowerSelector(after)[0]?.percent).toBe(100);
  });

  test('a poll that changes one circuit’s power changes what shows it, and nothing else', () => {
    // The answer is made twice because the second one is edited in place below, and the first has
    // to keep the old power.
    const [before, after] = [homeAnswer(5), homeAnswer(5)];
    const [space] = after.spaces;
    if (space) space.latestMeasurement = { value: 2000, unit: 'WATT' };
    const state = stateAfter(...storeAnswer(before).payload);
    // Plays the second answer's actions onto the state that the first one left, as a repeated poll
    // does. A state built from scratch would share no objects with the old one.
    const polled = storeAnswer(after).payload.reduce(rootReducer, state);
    // A control: a state compared with itself reports no change, so the names below come from the
    // poll alone.
    expect(changedSelectors(state, state)).toEqual([]);
    expect(changedSelectors(state, polled)).toEqual([
      'allPanelOrderedCircuitsPowerSelector',
      'mostUpstreamPanelSpacesSelector',
      'specificPanelSpacesSelector',
    ]);
    // Compares by reference, not by content: the reducer has to keep the very object of a circuit
    // whose data came in unchanged.
    const untouched = Object.keys(state.spaces).filter(
      (id) => state.spaces[id] === polled.spaces[id],
    );
    expect(untouched).toHaveLength(199);
  });

  // Four calls, three computations. The second `{}` is a new object but equal, so the cached
  // result serves. `{ a: undefined }` has a key that `{}` lacks, and null differs from undefined,
  // so both compute again.
  test('tells an absent value from null', () => {
    const compute = jest.fn((value) => ({ value }));
    const selector = select.createSelector([(state: { a?: null }) => state], compute);
    selector({});
    selector({});
    selector({ a: undefined });
    selector({ a: null });
    expect(compute).toHaveBeenCalledTimes(3);
  });

  test('removeField strips a field at every depth', () => {
    // Has the field at the top, in a nested object, two levels down and in an object within an
    // array. Containers that end up empty stay: `c` becomes `{}` and is not removed.
    const record = { a: { b: 1, c: { b: 2 }, d: [{ b: 3 }] }, b: 3 };
    select.removeField(record, 'b');
    expect(record).toEqual({ a: { c: {}, d: [{}] } });
  });
});

describe('the app', () => {
  // A flag that was never set reads undefined, not false, and `toBe` tells the two apart.
  test.each([
    ['', false],
    ['updatingBuilding', true],
    ['unknown', undefined],
  ])('busy flag "%s" reads %s', (flag, expected) => {
    const state = stateAfter(updateLoadingStates({ updatingBuilding: true }));
    expect(select.loadingSelector(flag)(state)).toBe(expected);
  });

  test('several simulated chargers need demo mode', () => {
    // Hides the file's `home` within this test: here it is the simulation setting, and no home is
    // selected.
    const home = setSimulatedWexoHomeConfig({ activeFlag: 'THE_SECRET_MILES' });
    const demo = setDemoModeTokenAndStartDemoMode('token');
    expect(select.isMultiDriveSimulatedWexoHomeSelector(stateAfter(home))).toBe(false);
    // The same setting counts only once demo mode has been started as well.
    expect(select.isMultiDriveSimulatedWexoHomeSelector(stateAfter(home, demo))).toBe(true);
  });

  test('the first home that was not accepted is the invitation', () => {
    // The home without an `accepted` value comes first on purpose. It is neither an invitation nor
    // an accepted home; only an explicit false makes an invitation, and the earlier of two wins.
    const state = stateAfter(
      bulkUpdateUserBuildings([
        { buildingId: 'unsaid' },
        { buildingId: 'mine', accepted: true },
        { buildingId: 'first', accepted: false },
        { buildingId: 'second', accepted: false },
      ]),
    );
    expect(select.buildingInvitationSelector(state)?.buildingId).toBe('first');
    expect(select.acceptedBuildingsSelector(state)).toEqual([
      { buildingId: 'mine', accepted: true },
    ]);
  });
});

describe('the home', () => {
  // A null name gives way to the street line, and if that is null too, to a fixed text.
  test.each([
    [{ name: '' }, ''],
    [{ name: null, streetLine: '1 Sun Rd' }, '1 Sun Rd'],
    [{ name: null, streetLine: null }, 'My home'],
  ])('%j is called "%s"', (building, name) => {
    expect(select.buildingNameSelector(stateAfter(setBuildingData(building)))).toBe(name);
  });

  const energy = (value: number) => ({ latestMeasurementStateOfEnergy: { value } });
  // The last two columns are charge and reserve in percent of the capacity. Half full is 6.75 of
  // 13.5, so 50, with 2.7 of 13.5 in reserve, so 20. Without a capacity both read 0 instead of the
  // result of a division by nothing. In the last row 3 of 8 is 37.5 and 1 of 8 is 12.5, which
  // become 38 and 13.
  test.each([
    ['no battery', null, 0, 0],
    ['half full', { capacity: 13.5, reserveCapacity: 2.7, ...energy(6.75) }, 50, 20],
    ['empty', { capacity: 13.5, ...energy(0) }, 0, 0],
    ['of unknown size', { reserveCapacity: 2.7, ...energy(5) }, 0, 0],
    ['rounded up from the half', { capacity: 8, reserveCapacity: 1, ...energy(3) }, 38, 13],
  ])('a battery that is %s', (_, battery, charge, reserve) => {
    const state = stateAfter(setBuildingData({ battery }));
    expect(select.remainingBatteryPercentageSelector(state)).toBe(charge);
    expect(select.batteryReservePercentage()(state)).toBe(reserve);
  });

  test('the time that the battery lasts', () => {
    // Without a battery there is an empty object, not a set of zeros.
    expect(select.remainingTotalBatteryTimeSelector(stateAfter())).toEqual({});
    // 25 hours in milliseconds, which have to come out as 1 day, 1 hour and 0 minutes. The
    // low-priority time is not given and must read as zeros.
    const predictions = { totalTimeRemaining: 25 * 3_600_000 };
    const state = stateAfter(setBuildingData({ battery: { predictions } }));
    expect(select.remainingTotalBatteryTimeSelector(state)).toMatchObject({
      totalTimeRemaining: { days: 1, hours: 1, minutes: 0 },
      lowPriorityTimeRemaining: { days: 0, hours: 0, minutes: 0 },
    });
  });

  // The id passed in serves only as long as no home is selected; after that the main panel's id
  // wins over it.
  test('a panel stands in until the main panel is known', () => {
    const selector = select.aggregatedBuildingConsumptionSelector('given');
    expect(selector(stateAfter()).panelId).toBe('given');
    expect(selector(stateAfter(home)).panelId).toBe('main');
  });
});

describe('the panels', () => {
  const main: MultiPanelData = { panelId: 'main', name: 'Main', state: 'ON_GRID' };
  const garage: MultiPanelData = { panelId: 'garage', name: '' };

  test('without a main panel nothing fails', () => {
    // Stores panels but selects no home, so the main panel's id is unknown. Each selector that
    // depends on it must fall back quietly.
    const state = stateAfter(panels(main, garage));
    expect(select.mostUpstreamPanelTimezoneSelector(state)).toBeUndefined();
    expect(select.mostUpstreamPanelFaultMessagesSelector(state)).toEqual([]);
    expect(select.outstandingOnboardingSelector(state)).toEqual([]);
    expect(select.areStorageCommsLostSelector(state)).toBe(false);
    expect(select.isMostUpstreamPanelOffGridSelector(state)).toBe(false);
  });

  const invitation = bulkUpdateUserBuildings([{ buildingId: 'cabin', accepted: false }]);
  const demo = setDemoModeTokenAndStartDemoMode('token');
  // Has to carry the id of the selected home; a visit to another building would not silence the
  // announcement.
  const seen = addMultiPanelBuildingVisitedId({ buildingId: 'home' });
  // Each row should have one possible reason for its banner. The fault row therefore adds `seen`:
  // its two panels would otherwise raise the announcement and the row would pass without the
  // fault.
  test.each([
    ['nothing to tell', false, [panels(main)]],
    ['an outage', true, [panels({ ...main, state: 'ISLANDED' })]],
    ['a fault on any panel', true, [panels(main, { ...garage, faultMessages: [{}] }), seen]],
    [
      'a step that may wait',
      true,
      [panels({ ...main, outstandingOnboarding: ['SETUP_INTERNET_LOCATIONS'] })],
    ],
    [
      'a step that may not',
      false,
      [panels({ ...main, outstandingOnboarding: ['SETUP_NAME_YOUR_HOME'] })],
    ],
    ['an invitation', true, [panels(main), invitation]],
    ['an invitation in demo mode', false, [panels(main), invitation, demo]],
    ['several panels', true, [panels(main, garage)]],
    ['several panels, seen before', false, [panels(main, garage), seen]],
  ])('banner for %s: %s', (_, isDisplayed, actions) => {
    // `home` runs first, so the panel `main` counts as the main one in all rows.
    expect(select.isNotificationBannerDisplayedSelector(stateAfter(home, ...actions))).toBe(
      isDisplayed,
    );
  });

  test('the home’s battery may hang on any panel', () => {
    const battery = { hardwareId: 'b', type: 'STORAGE_HARDWARE', brand: 'Tesla' } as const;
    // The main panel holds only an inverter, so the battery is found only if the search covers the
    // other panel too. No home is selected, because hardware is not looked up through the main
    // panel.
    const state = stateAfter(
      panels(
        { ...main, hardware: [{ hardwareId: 'i', type: 'SOLAR_INVERTER' }] },
        { ...garage, hardware: [battery] },
      ),
    );
    // `toEqual` skips keys that hold undefined, so the settings that this battery lacks need not
    // be listed.
    expect(select.batteryHardwareSelector(state)).toEqual({
      hardwareId: 'b',
      brand: 'Tesla',
      model: '',
      kwh: 0,
    });
    // The brand alone is enough for this one, while the next also needs the model, which isn't
    // given.
    expect(select.hasPowerwallStorageSelector(state)).toBe(true);
    expect(select.hasPowerwall3Selector(state)).toBe(false);
    expect(select.hasEnphaseStorageSelector(state)).toBe(false);
  });

  test('load management', () => {
    const kindraInfo = {
      isEnabled: true,
      isKindraActive: true,
      ongoingKizEventStartTimeMsec: '5',
      configurableServiceLimits: [{ source: 1 }, { source: 3 }],
    };
    // The garage's `kindraInfo` is null, which must read like a panel where it is switched off: it
    // appears in the second list and has no event.
    const state = stateAfter(panels({ ...main, kindraInfo }, { ...garage, kindraInfo: null }));
    expect(select.panelIdsWithKindraEnabledSelector(state)).toEqual(['main']);
    expect(select.panelIdsWithoutKindraEnabledSelector(state)).toEqual(['garage']);
    expect(select.isKindraEventActivePanelNamesSelector(state)).toEqual([
      { panelId: 'main', name: 'Main' },
    ]);
    // The limit is found by its source, 3, and not by its place in the list.
    expect(select.specificPanelBackupServiceLimitSelector('main')(state)).toEqual({ source: 3 });
    expect(select.specificPanelOngoingKizEventStartTimeMsecSelector('main')(state)).toBe('5');
    expect(
      select.specificPanelOngoingKizEventStartTimeMsecSelector('garage')(state),
    ).toBeUndefined();
  });

  const pairedBreakerStatus = { breakerNumber: 7 };
  // The columns `some` and `one` count the units that are set up, and a lost unit still counts.
  // With one of two lost, both are set up, so `one` is false. A unit in the state `INITIAL` does
  // not count. Without a breaker number the loss is still reported, but there is no banner,
  // because it could not say where to go.
  test.each<[string, VelmarUnitInfo | undefined, object]>([
    ['none', undefined, { some: false, one: false, lost: false, banner: undefined }],
    [
      'one set up',
      {
        u1: { apiConnectionState: 'SUCCESSFUL_CONNECTION' },
        u2: { apiConnectionState: 'INITIAL' },
      },
      { some: true, one: true, lost: false, banner: undefined },
    ],
    [
      'one of two lost',
      {
        u1: { apiConnectionState: 'TIMEOUT_NO_RESPONSE', pairedBreakerStatus },
        u2: { apiConnectionState: 'SUCCESSFUL_CONNECTION' },
      },
      { some: true, one: false, lost: true, banner: { panelId: 'main', breakerNumber: 7 } },
    ],
    [
      'lost without a breaker',
      { u1: { apiConnectionState: 'DEVICE_AUTHENTICATION_ERROR' } },
      { some: true, one: true, lost: true, banner: undefined },
    ],
  ])('mini-splits: %s', (_, velmarUnitInfo, expected) => {
    const state = stateAfter(panels({ ...main, velmarUnitInfo }));
    // Gathers the four answers in one object, so that a failing row shows them side by side.
    expect({
      some: select.atLeastOneVelmarUnitConfiguredSelector('main')(state),
      one: select.onlyOneVelmarUnitConfiguredSelector('main')(state),
      lost: select.atLeastOneVelmarUnitConfiguredNeedsReconnectionSelector('main')(state),
      banner: select.miniSplitDisconnectedSelector(state),
    }).toEqual(expected);
  });
});

describe('the circuits', () => {
  // A circuit on a double breaker with one mini-split. `branchId` is derived from the space id,
  // which a later test relies on. Leaving out the brand makes a mini-split that may count as new.
  const miniSplit = (spaceId: string, panelId: string, tabNumber: number, brand?: string) => ({
    spaceId,
    panelId,
    branch: {
      branchId: `branch-${spaceId}`,
      location: 'IN_PANEL',
      breakerType: 'DOUBLE',
      tabNumber,
    } as const,
    appliances: [
      { applianceId: spaceId, programEnrollmentData: { type: 'MINI_SPLIT_AC_HP', brand } as const },
    ],
  });

  test('one that is not stored reads as off', () => {
    const state = stateAfter();
    // `toBe` demands the shared initial object itself, so asking for an unknown circuit gives the
    // same reference each time.
    expect(select.selectedCircuitSelector('x')(state)).toBe(initialSelectedSpaceState);
    expect(select.isSelectedCircuitActiveSelector('x')(state)).toBe(false);
    expect(select.isInPanelSpaceSelector('x')(state)).toBe(false);
  });

  // They sit on different panels, and `a` is stored first, so choosing `b` for the garage can't be
  // due to the order.
  const [a, b] = [miniSplit('a', 'main', 5), miniSplit('b', 'garage', 7)];
  // All rows ask on behalf of the garage. With only `a`, the offer comes from the other panel. A
  // second mini-split that has a brand silences the offer for `a` as well. The other rows change
  // one property of `a` each: a second appliance on the circuit, a tandem breaker, or a circuit
  // that stays on. No offer is an empty object, not undefined.
  test.each([
    ['this panel’s comes first', [a, b], { panelId: 'garage', spaceId: 'b' }],
    ['else the home’s first', [a], { panelId: 'main', spaceId: 'a' }],
    ['none once one is set up', [a, miniSplit('c', 'main', 9, 'MITSUBISHI')], {}],
    [
      'none that shares its breaker',
      [{ ...a, appliances: [...a.appliances, ...b.appliances] }],
      {},
    ],
    [
      'none on a tandem breaker',
      [{ ...a, branch: { ...a.branch, breakerType: 'TANDEM' } as const }],
      {},
    ],
    ['none that stays on', [{ ...a, alwaysOn: true }], {}],
  ])('new mini-split: %s', (_, spaces, banner) => {
    const state = stateAfter(circuits(...spaces));
    expect(select.newMiniSplitDetectedBannerDataSelector('garage')(state)).toEqual(banner);
  });

  test('a mini-split with a unit is no new one, though it has no brand', () => {
    // The unit's breaker number, 5, equals the tab number of `a`; this pairing alone must rule out
    // the offer, as `a` has no brand.
    const velmarUnitInfo: VelmarUnitInfo = { u1: { pairedBreakerStatus: { breakerNumber: 5 } } };
    const state = stateAfter(panels({ panelId: 'main', velmarUnitInfo }), circuits(a));
    expect(select.newMiniSplitDetectedBannerDataSelector('main')(state)).toEqual({});
  });

  test('a mini-split finds its unit by the breaker, also behind one that isn’t set up', () => {
    // The unit on breaker 5 comes first and isn't set up. Taking the first unit instead of
    // matching breaker 7 would answer `INITIAL` for `b`.
    const velmarUnitInfo: VelmarUnitInfo = {
      u1: { apiConnectionState: 'INITIAL', pairedBreakerStatus: { breakerNumber: 5 } },
      u2: {
        apiConnectionState: 'SUCCESSFUL_CONNECTION',
        pairedBreakerStatus: { breakerNumber: 7 },
      },
    };
    const state = stateAfter(panels({ panelId: 'garage', velmarUnitInfo }), circuits(b));
    expect(select.velmarUnitAPIConnectionStateSelector('b', 'garage')(state)).toBe(
      'SUCCESSFUL_CONNECTION',
    );
    // Mind the arguments: this selector takes the panel first, the one above takes the circuit
    // first. Both are strings, so a swap compiles. The unit in the state `INITIAL` is not counted,
    // which leaves `b` as the only one.
    expect(select.isTheOnlyMiniSplitConfiguredSelector('garage', 'b')(state)).toBe(true);
    expect(select.isTheOnlyMiniSplitConfiguredSelector('garage', 'a')(state)).toBe(false);
  });

  test('an event shows the circuits that it holds as it holds them', () => {
    const state = stateAfter(
      circuits({ ...a, state: 'ACTIVE' }, { ...miniSplit('c', 'main', 9), state: 'ACTIVE' }),
    );
    // An event can list a branch as a bare id or as a record with its kind of control. The bare
    // one keeps the circuit's stored state; kind 2 shows `THROTTLED` although the store says
    // `ACTIVE`. A branch without a circuit is dropped.
    const held = select.panelSpacesManagedByKindraEventSelector('main', [
      'branch-a',
      { branchId: 'branch-c', controlledType: 2 },
      'branch-gone',
    ]);
    expect(held(state).map((space) => [space.spaceId, space.state])).toEqual([
      ['a', 'ACTIVE'],
      ['c', 'THROTTLED'],
    ]);
  });
});

describe('the top circuits', () => {
  // The parts have to add up to the total exactly, so equal values can get unequal parts: three
  // equal ones give 34, 33 and 33, and six give four times 17 and twice 16. With one decimal
  // place, 1 and 2 become 33.3 and 66.7. If all values are zero, the parts stay zero, since there
  // is nothing to divide by.
  test.each([
    [[1, 1, 1], 100, 0, [34, 33, 33]],
    [[1, 1, 1, 1, 1, 1], 100, 0, [17, 17, 17, 17, 16, 16]],
    [[1, 2], 100, 1, [33.3, 66.7]],
    [[0, 0], 100, 0, [0, 0]],
    [[], 100, 0, []],
  ])('%j spread over %d with %d places', (values, total, places, parts) => {
    expect(select.spreadNumberArr(values, total, places)).toEqual(parts);
  });

  test('nothing negative can be spread', () => {
    // The sum of 3 and -1 is positive, so a check of the sum alone would let this pass.
    expect(() => select.spreadNumberArr([3, -1])).toThrow(
      'This is not an array of positive numbers',
    );
  });

  // Names the circuits by their position, so `s6` is the seventh value given.
  const drawing = (...watts: number[]) =>
    watts.map((value, index) => ({
      spaceId: `s${index}`,
      panelId: 'p',
      latestMeasurement: { value },
    }));

  // Power counts by size, whatever its sign: 500, 300 and 200 of 1000 give 50, 30 and 20, and the
  // circuit at 0 is left out. In the last row the shares refer to all seven circuits, 28 W
  // together, not to the five shown: 7 of 28 is 25 %, and the five add up to 89.
  test.each([
    [
      'by power',
      [500, -300, 200, 0],
      [
        ['s0', 50],
        ['s1', 30],
        ['s2', 20],
      ],
    ],
    ['all off', [0, 0], []],
    [
      'the five largest',
      [1, 2, 3, 4, 5, 6, 7],
      [
        ['s6', 25],
        ['s5', 21],
        ['s4', 18],
        ['s3', 14],
        ['s2', 11],
      ],
    ],
  ])('%s', (_, watts, expected) => {
    const top = select.getOrderedSpaces({ newSpaces: drawing(...watts) });
    // The list has five places even if fewer circuits draw power; the rest are empty, and the next
    // check skips them.
    expect(top).toHaveLength(5);
    expect(top.flatMap((entry) => (entry ? [[entry.spaceId, entry.percent]] : []))).toEqual(
      expected,
    );
  });

  test('the largest of 200 circuits whose shares all round to the same', () => {
    // Since 37 and 200 have no common factor, this gives each value from 1000 to 1199 once, in
    // mixed order. Every share lies between 0.45 and 0.55 %, so whole percentages could not rank
    // them; the order has to come from the power itself.
    const watts = Array.from({ length: 200 }, (_, index) => 1000 + ((index * 37) % 200));
    const top = select.getOrderedSpaces({ newSpaces: drawing(...watts) });
    expect(top.map((entry) => entry?.power)).toEqual([1199, 1198, 1197, 1196, 1195]);
  });

  test('the period’s energy and cost', () => {
    const used = (spaceId: string, energy: number, cost: number) => ({
      spaceId,
      week: { value: energy, unit: 'KILO_WATT_HOUR' } as const,
      weekDOLLARS: { value: cost, unit: 'USD' } as const,
    });
    // Energy and cost are stored under keys named after the period, so the chosen period must
    // match the `week` fields of `used`. Circuit `c` has a cost but no energy, and is missing from
    // both lists.
    const state = stateAfter(
      setPeriodQuantifiedHome('week'),
      circuits(used('a', 10, 150.4), used('b', 30, 37.6), used('c', 0, 1), used('d', 0.1, 150.2)),
    );
    const summary = (entries: ReturnType<typeof select.getOrderedSpaces>) =>
      entries.flatMap((entry) =>
        entry
          ? [[entry.spaceId, entry.power, entry.unit, entry.percent, entry.costMeasurement?.value]]
          : [],
      );
    // Of 40.1 kWh, `b` has 74.8 %, `a` 24.9 % and `d` 0.2 %, shown as 75, 25 and 0. A share of 0
    // does not remove a circuit that used something. The costs 150.4 and 150.2 come out as 150,
    // while 37.6 keeps its decimal.
    expect(summary(select.allPanelOrderedCircuitsEnergySelector(state))).toEqual([
      ['b', 30, 'kWh', 75, 37.6],
      ['a', 10, 'kWh', 25, 150],
      ['d', 0.1, 'kWh', 0, 150],
    ]);
    // Order and share now follow the cost, but `power` and `unit` still hold the energy. Rounded
    // one by one, the shares would be 44, 44 and 11, which is 99; `a` gets the missing point.
    expect(summary(select.allPanelOrderedCircuitsDollarsSelector(state))).toEqual([
      ['a', 10, 'kWh', 45, 150],
      ['d', 0.1, 'kWh', 44, 150],
      ['b', 30, 'kWh', 11, 37.6],
    ]);
    const unused = stateAfter(setPeriodQuantifiedHome('week'), circuits(used('c', 0, 0)));
    // Nothing used gives an empty list here, not the five empty places that `getOrderedSpaces`
    // returns.
    expect(select.allPanelOrderedCircuitsEnergySelector(unused)).toEqual([]);
  });
});

describe('the chargers', () => {
  const first: WexoDriveData = { hardwareId: 'h1', spaceId: 's1', breakerRatingKey: '40 A' };
  const second: WexoDriveData = { hardwareId: 'h2', spaceId: 's2', chargeModeStatus: 'UNPLUGGED' };

  test('a charger is named by its id, else by its circuit', () => {
    const state = stateAfter(chargers(first, second));
    const find = (key?: select.ChargerKey) => select.wexoDriveByIdSelector(key)(state)?.hardwareId;
    // The key names two different chargers, and the id decides.
    expect(find({ hardwareId: 'h1', spaceId: 's2' })).toBe('h1');
    expect(find({ hardwareId: '', spaceId: 's2' })).toBe('h2');
    expect(find()).toBeUndefined();
  });

  test('before the first load', () => {
    const state = stateAfter();
    // Undefined says that the chargers have not been loaded yet, which an empty list would not.
    expect(select.availableWexoDrivesSelector(state)).toBeUndefined();
    // An unknown charger reads as charging and not as unplugged. Screens that open before the
    // first load depend on these defaults, as on the zero power and the evening start of the
    // schedule below.
    expect(select.wexoDriveIsChargingSelector({ hardwareId: 'h1' })(state)).toBe(true);
    expect(select.wexoDriveIsUnpluggedSelector({ hardwareId: 'h1' })(state)).toBe(false);
    expect(select.wexoDrivesBackupInformationSelector(state)).toEqual({});
    expect(select.wexoDriveSoftwareVersionSelector(state)).toBe('');
    expect(select.newWexoDriveBannerDataSelector(state)).toBeUndefined();
    expect(select.wexoDrivePowerMeasurementByIdSelector({})(state)).toEqual({
      value: 0,
      unit: 'W',
    });
    expect(select.wexoDriveGridScheduleByIdSelector({})(state)).toMatchObject({ fromHour: 20 });
  });

  // The key is text, with or without a space before the unit; the number at its start counts. Text
  // without a number, or no text, gives 0 and not NaN.
  test.each([
    ['40 A', 40],
    ['32A', 32],
    ['abc', 0],
    [undefined, 0],
  ])('a breaker rated "%s" carries %d amps', (breakerRatingKey, amps) => {
    const state = stateAfter(chargers({ ...first, breakerRatingKey }));
    expect(select.wexoDriveBreakerRatingKeyByIdSelector({ hardwareId: 'h1' })(state)).toBe(amps);
  });

  test('the banner shows the first new charger that was not dismissed', () => {
    const personalization = { drivePersonalizationId: 'vehicle' };
    // The first charger is personalised and so not new, and the second was dismissed, which leaves
    // the third. Its `index` of 2 is the place in the full list, not among the new ones.
    const state = stateAfter(
      chargers({ ...first, personalization }, second, { hardwareId: 'h3', spaceId: 's3' }),
      addWexoDriveToBannerBlacklist('h2'),
    );
    expect(select.newWexoDriveBannerDataSelector(state)).toEqual({
      hardwareId: 'h3',
      spaceId: 's3',
      index: 2,
    });
  });

  // The share is charging power over solar power: 7000 of 21,000 is 33 %. Without solar data it is
  // 0, but solar power of 0 is still divided by, which gives infinity, or NaN if the charger draws
  // nothing either. Whoever shows the share has to expect both.
  test.each([
    ['no solar', undefined, 7000, 0],
    ['a third of the sun', { latestMeasurement: { value: 21_000 } }, 7000, 33],
    ['no sun', { latestMeasurement: { value: 0 } }, 7000, Number.POSITIVE_INFINITY],
    ['neither sun nor charging', { latestMeasurement: { value: 0 } }, 0, Number.NaN],
  ])('solar share with %s', (_, solar, value, share) => {
    const state = stateAfter(
      setBuildingData({ solar }),
      chargers({ ...first, latestMeasurementPower: { value } }),
    );
    // `toBe` compares with `Object.is`, so an expected NaN matches NaN.
    expect(select.solarPercentageUsedToChargeVehicleSelector({ hardwareId: 'h1' })(state)).toBe(
      share,
    );
  });

  test('a charge option tells what the charger does', () => {
    const drive: WexoDriveData = {
      ...first,
      selectedChargeMode: 'SPEED_FAST',
      advertisedCurrentA: 30,
    };
    // Passes its arguments through and reads them against a charger set to charge now. The answer
    // holds the option's title, a detail and whether it is selected.
    const feedback = (...args: Parameters<typeof select.wexoDriveChargingOptionFeedbackSelector>) =>
      select.wexoDriveChargingOptionFeedbackSelector(...args)(stateAfter(chargers(drive)));
    const key = { hardwareId: 'h1' };
    expect(feedback(key)).toEqual(['Charge now', 'Max possible speed', true]);
    // `givenSelection` overrides what the charger reports: the option then reads as not selected
    // and its detail disappears. Without a named option, as here and above, the charger's own mode
    // is described.
    expect(feedback(key, undefined, { givenSelection: false })).toEqual(['Charge now', '', false]);
    expect(feedback(key, 'Schedule')).toEqual(['Charge on schedule', '', false]);
  });
});
