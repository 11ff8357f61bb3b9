/*
 * Runs the app's real store to check how batched actions reach watchers and subscribers, and what
 * survives a restart. `start` builds a store, waits until the saved entries are read, and then
 * empties the shared `seen`, so that a test finds only its own actions there. Both storages are
 * mocked and cleared before each test. Within a test they persist, so a second `start` plays the
 * restart, provided the first store's writes were flushed before it.
 */
import { take } from 'typed-redux-saga';
import { SentryService } from '@/core/crashReports';
import { LaunchDarklyService } from '@/core/featureFlags';
import { protectedStorage } from '@/platform/protectedStorage';
import { storage } from '@/platform/storage';
import { BATCH, batchActions, type RootState, setUpStore } from '.';
import {
  addMultiPanelBuildingVisitedId,
  logout,
  setShowCircuitAlert,
  updateConfigData,
} from './app';
import { setDemoModeToken } from './auth';
import { setBuildingData, setSelectedBuilding } from './building';
import { bulkUpdateMultiPanelsData } from './multiPanels';
import { bulkUpdateSpacesData } from './spaces';
import { setUserData } from './user';
import { addWexoDriveToBannerBlacklist } from './wexoDrive';

// Jest lifts these calls above the imports, so the store's modules already get the mocks when they
// load.
jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');

type Sight = [type: string, name: RootState['building']['name']];
let seen: Sight[] = [];
/**
 * Unset until the first `start` is through, hence the check in `noteSights`. During a later start
 * it still holds the previous store, which is why `start` clears `seen` after replacing it.
 */
let current: ReturnType<typeof setUpStore>['store'];

/** Notes each action with the home's name as the watcher finds it. */
function* noteSights() {
  while (true) {
    // redux-saga passes an action to takers after the reducers have run, so the name noted already
    // includes that action's change.
    const { type } = yield* take('*');
    if (current) seen.push([type, current.getState().building.name]);
  }
}

const report = jest.spyOn(SentryService, 'captureAndLogError').mockReturnValue();

type Started = ReturnType<typeof setUpStore>;

/** The app's store once the saved entries have been read. */
async function start(): Promise<Started> {
  const started = setUpStore();
  started.runWatcher(noteSights);
  await new Promise<void>((resolve) => {
    const check = () => started.persistor.getState().bootstrapped && resolve();
    started.persistor.subscribe(check);
    // The entries may have been read before the subscription; without this direct call the promise
    // could then wait for good.
    check();
  });
  current = started.store;
  seen = [];
  return started;
}

beforeEach(async () => {
  await (storage as unknown as { clear: () => Promise<void> }).clear();
  await protectedStorage.removeItem('persist:root');
  // Forgets the calls but keeps the stub, so expected errors stay quiet in the next test too.
  report.mockClear();
});

// A requested animation frame must run before the test environment is torn down.
afterAll(() => new Promise((resolve) => requestAnimationFrame(resolve)));

describe('a batched action', () => {
  // Each child sets another name, so the name a watcher sees tells which children have been
  // applied.
  const named = (name: string) => setBuildingData({ name });

  test('reaches watchers and state child by child, screens once', async () => {
    const { store } = await start();
    const drawn: RootState['building']['name'][] = [];
    store.subscribe(() => drawn.push(store.getState().building.name));

    store.dispatch(
      batchActions([named('A'), batchActions([named('B'), batchActions([])]), named('C')]),
    );
    // The inner batches, one of them empty, leave no entry of their own: their children appear in
    // order, and a single BATCH follows for the outermost one.
    expect(seen).toEqual([
      ['building/setBuildingData', 'A'],
      ['building/setBuildingData', 'B'],
      ['building/setBuildingData', 'C'],
      [BATCH, 'C'],
    ]);
    // Three names were set, but subscribers were called once, with the last.
    expect(drawn).toEqual(['C']);
  });

  test.each([
    [true, []],
    [false, ['cabin-panel']],
  ])('another home’s panels are stopped with the flag %s', async (flag, panelIds) => {
    jest.spyOn(LaunchDarklyService, 'getFlagValue').mockReturnValue(flag as never);
    const { store } = await start();
    // The selected home differs from the 'cabin' in the panels' answer below, which is the
    // mismatch under test.
    store.dispatch(setSelectedBuilding({ buildingId: 'home', mostUpstreamPanelId: '' }));
    store.dispatch(
      batchActions([
        named('A'),
        bulkUpdateMultiPanelsData({
          multipanelData: [{ panelId: 'cabin-panel' }],
          buildingId: 'cabin',
        }),
        bulkUpdateSpacesData([{ spaceId: 's' }]),
      ]),
    );
    const { building, multiPanels, spaces } = store.getState();
    // Stopping one child must not stop its siblings: the name before it and the circuit after it
    // arrive with either flag.
    expect(building.name).toBe('A');
    expect(Object.keys(spaces)).toEqual(['s']);
    expect(multiPanels.map(({ panelId }) => panelId)).toEqual(panelIds);
  });
});

describe('after a restart', () => {
  // redux-persist saves each field as JSON text within the entry's JSON. One parse therefore
  // leaves the values quoted: u1 reads as "\"u1\"". An absent entry gives an empty record.
  const savedEntry = async (key: string) =>
    JSON.parse((await storage.getItem(`persist:${key}`)) ?? '{}');

  test('the app finds what it saved, and nothing else', async () => {
    const first = await start();
    // Mixes fields that are saved with ones that aren't, such as the full name, the building's
    // name and `freshStart`, sometimes within one action.
    for (const action of [
      setDemoModeToken('token'),
      setUserData({ userId: 'u1', email: 'sunny@example.com', fullName: 'Sunny' }),
      setSelectedBuilding({ buildingId: 'home', mostUpstreamPanelId: 'p1' }),
      setBuildingData({ name: 'Home', buildingUtilityRatePlan: { flatRatePlan: null } }),
      addWexoDriveToBannerBlacklist('h1'),
      setShowCircuitAlert(false),
      updateConfigData({ freshStart: false }),
    ]) {
      first.store.dispatch(action);
    }
    // Writes are delayed, so they are forced out here; the pause then keeps the first store from
    // writing while the second one runs.
    await first.persistor.flush();
    first.persistor.pause();

    const state = (await start()).store.getState();
    expect(state.auth.demoModeToken).toBe('token');
    expect(state.user).toMatchObject({ userId: 'u1', email: 'sunny@example.com', fullName: '' });
    expect(state.building).toMatchObject({
      buildingId: 'home',
      mostUpstreamPanelId: 'p1',
      name: undefined,
      buildingUtilityRatePlan: { flatRatePlan: null },
    });
    expect(state.wexoDrive.newWexoDriveBannerBlacklist).toEqual(['h1']);
    expect(state.app.showCircuitAlert).toBe(false);
    // The action above set this to false, so true can only be the initial value.
    expect(state.app.config.freshStart).toBe(true);
  });

  test('the token never lies in plain storage, and a logout takes the user out of it', async () => {
    const { store, persistor } = await start();
    store.dispatch(setDemoModeToken('secret-token'));
    store.dispatch(setUserData({ userId: 'u1', email: 'sunny@example.com' }));
    await persistor.flush();
    expect(await protectedStorage.getItem('persist:root')).toContain('secret-token');
    expect(await storage.getItem('persist:root')).toBeNull();

    store.dispatch(logout());
    await persistor.flush();
    expect(await savedEntry('user')).toMatchObject({ userId: '""', email: '""' });
    expect(await protectedStorage.getItem('persist:root')).not.toContain('secret-token');
  });

  // The damage sits at three depths: the entry's JSON breaks off, it parses to something other
  // than a record, or it parses but one field's own text doesn't.
  test.each([
    ['cut off', '{"showCircuitAlert":"fal'],
    ['not a record', 'null'],
    ['with a damaged field', '{"showCircuitAlert":"fal"}'],
  ])('an entry %s starts afresh and is reported without its text', async (_, entry) => {
    await storage.setItem('persist:app', entry);
    // A sound entry beside the damaged one shows that the loss stays within `app`.
    await storage.setItem('persist:user', '{"userId":"\\"u1\\""}');
    const { app, user } = (await start()).store.getState();
    expect(app.showCircuitAlert).toBe(true);
    expect(user.userId).toBe('u1');
    // Error messages are compared whole, so none of the entry's text can have slipped into the
    // report.
    expect(report.mock.calls).toEqual([[new Error('Saved entry "app": unreadable')]]);
  });

  test('an older app’s entry gives what still fits', async () => {
    // The visited homes are a record where a list is now expected, and the simulated home lacks
    // `activeFlag`.
    const older = {
      showCircuitAlert: 'false',
      multiPanelBuildingsVisitedById: '{"home":true}',
      simulatedWexoHome: '{"accessLevel":"WEXO_SALES"}',
      isDemoMode: 'true',
      // Older apps saved this field, this one doesn't.
      finishedFirstDataLoad: 'true',
    };
    await storage.setItem('persist:app', JSON.stringify(older));
    const { store } = await start();
    expect(store.getState().app).toMatchObject({
      showCircuitAlert: false,
      multiPanelBuildingsVisitedById: [],
      simulatedWexoHome: { accessLevel: 'WEXO_SALES', activeFlag: 'THE_WATTS_RESIDENCE' },
      isDemoMode: true,
      finishedFirstDataLoad: false,
    });
    // Only the field whose shape doesn't fit is reported. The missing `activeFlag` is filled in
    // and the field no longer saved is ignored, both without a report.
    expect(report.mock.calls).toEqual([
      [new Error('Saved entry "app": multiPanelBuildingsVisitedById in another shape')],
    ]);
    // Shows that the dropped field works as a list again.
    store.dispatch(addMultiPanelBuildingVisitedId({ buildingId: 'home' }));
    expect(store.getState().app.multiPanelBuildingsVisitedById).toEqual(['home']);
  });
});
