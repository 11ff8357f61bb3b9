/*
 * Runs the real store and sagas against a fake server to check when a circuit may be shown as on,
 * as off or as unheard. `isPowered` is the truth at the panel; the answers copy it when they are
 * made, so a test can let an old answer arrive after the panel has changed. Time is faked, and
 * moves only when a test advances it. Every test starts with the list being polled, the pump off
 * and the oven on.
 */
import { found, later, refused, serve, settle } from '@/shell/graphql/testServer';
import { getAccessToken } from '@/shell/services/accessToken';
import { runWatcher, store } from '@/store';
import { logout } from '@/store/app';
import { clearAfterBuildingChange, setSelectedBuilding } from '@/store/building';
import { getSpaceState, SpaceState } from '@/store/enums';
import { bulkUpdateMultiPanelsData } from '@/store/multiPanels';
import { isCircuitHeardSelector, selectedCircuitSelector } from '@/store/selectors';
import { connectOrDisconnectGrid } from '../components/gridConnection';
import { currentUser } from './operations/currentUser';
import { getSelectedSpace } from './operations/getSelectedSpace';
import { userSpaces } from './operations/getUserSpaces';
import { updateSpacePriority } from './operations/updateSpacePriority';
import { updateSpaceState } from './operations/updateSpaceState';
import { root } from './rootWatcher';

jest.mock('@/shell/services/accessToken');
jest.mock('@/platform/storage');
jest.mock('@/shell/alerts');

jest.useFakeTimers();
runWatcher(root);

const variables = { buildingId: 'home' };

/** What the panel powers at the moment. */
let isPowered = { pump: false, oven: true };

const circuitOf = (spaceId: string) => ({
  spaceId,
  state: isPowered[spaceId as 'pump'] ? 'ACTIVE' : 'DISABLED',
});
/**
 * A function, so that each answer reads `isPowered` anew rather than once at the start.
 */
const circuits = () => ['pump', 'oven'].map(circuitOf);
const home = () =>
  found({
    building: { ...variables, rooms: [], multiPanels: [{ panelId: 'main', spaces: circuits() }] },
  });

/** An answer that is made at the time of the request, and arrives after the delay. */
const after = (delay: number, answer: () => ReturnType<typeof found>) => async () => {
  // Made before the wait, so with a delay of 3000 the answer tells what was true three seconds
  // before it arrives.
  const made = answer();
  await new Promise((resolve) => setTimeout(resolve, delay));
  return made;
};

/**
 * What a user would see. The stored state counts only while the circuit is heard; otherwise it may
 * be out of date.
 */
const shown = (spaceId = 'pump') => {
  const state = store.getState();
  return isCircuitHeardSelector(spaceId)(state)
    ? getSpaceState(selectedCircuitSelector(spaceId)(state).state)
    : SpaceState.UNHEARD;
};

const watchList = () => store.dispatch(userSpaces.getUserSpacesStartPolling({ variables }, 5000));
const leaveList = () => store.dispatch(userSpaces.getUserSpacesStopPolling());

// All tests share one store, so each starts by logging out and choosing the home again. The panel
// is islanded because a change of priority can switch circuits only then.
beforeEach(async () => {
  jest.mocked(getAccessToken).mockResolvedValue('Bearer token');
  jest.spyOn(console, 'warn').mockImplementation();
  jest.spyOn(console, 'debug').mockImplementation();
  isPowered = { pump: false, oven: true };
  store.dispatch(logout());
  store.dispatch(setSelectedBuilding({ ...variables, mostUpstreamPanelId: 'main' }));
  store.dispatch(
    bulkUpdateMultiPanelsData({ multipanelData: [{ panelId: 'main', state: 'ISLANDED' }] }),
  );
  serve({ UserBranches: home });
  watchList();
  await settle();
  expect([shown('pump'), shown('oven')]).toEqual(['DISABLED', 'ACTIVE']);
});

const moveUp = () =>
  store.dispatch(
    updateSpacePriority({
      variables: { panelId: 'main', spaceId: 'pump', offGridPriority: 'LOW' },
    }),
  );

test('a circuit that an outage has kept off is told by the answer to its move', async () => {
  // Without the list's poll, only the answers served below can tell the pump's state.
  leaveList();
  const saved = later();
  serve({
    setSpacePriority: saved.answer,
    GetSpacesPriority: () => found({ spaces: circuits(), battery: {} }),
  });
  moveUp();
  await settle();
  expect([shown('pump'), shown('oven')]).toEqual(['UNHEARD', 'ACTIVE']);
  // Made while the pump is still off, so it says `DISABLED`. The `ACTIVE` expected below must come
  // from what is asked after the save.
  const before = found(circuitOf('pump'));
  isPowered.pump = true;
  saved.arrive(before);
  await settle();
  expect(shown()).toBe('ACTIVE');
});

test('on the grid a priority moves nothing', async () => {
  store.dispatch(
    bulkUpdateMultiPanelsData({ multipanelData: [{ panelId: 'main', state: 'ON_GRID' }] }),
  );
  // This answer never arrives, so the check falls in the time when an islanded panel's pump would
  // be unheard.
  serve({ setSpacePriority: later().answer });
  moveUp();
  await settle();
  expect(shown()).toBe('DISABLED');
});

test.each([
  ['is done', found({ state: 'ON_GRID' })],
  ['gets no answer', refused()],
])('a grid switch that %s leaves no circuit called off that may be live', async (_, reply) => {
  // Both requests are held back, so the test decides which answer comes first. A switch without an
  // answer is expected to end like a successful one, since the panel may have switched all the
  // same.
  const [list, panel] = [later(), later()];
  leaveList();
  serve({ setPanelState: panel.answer, UserBranches: list.answer });
  const change = connectOrDisconnectGrid(store.dispatch, {
    variables: { ...variables, panelId: 'main', panelState: 'ISLANDED' },
    onError: () => {},
  });
  watchList();
  await settle();
  // The list was asked for before the panel switched.
  list.arrive(home());
  isPowered.pump = true;
  serve({ UserBranches: home });
  panel.arrive(reply);
  await change;
  // The list's "off" was asked for before the switch, so it no longer counts. Only a list that is
  // asked for afterwards may tell the state.
  expect(shown()).toBe('UNHEARD');
  await settle();
  expect(shown()).toBe('ACTIVE');
});

test.each([
  ['turns it on', found({}), true, ['ACTIVE', 'end']],
  ['is refused', refused(), false, ['ACTIVE', 'end', 'DISABLED']],
  ['does nothing', found({}), false, ['ACTIVE', 'end', 'DISABLED']],
])(
  'a switch that %s lets no poll call the circuit off before it has ended',
  async (_, reply, isPumpOn, states) => {
    const command = later();
    serve({
      setSpaceState: command.answer,
      GetSpace: after(500, () => found(circuitOf('pump'))),
      UserBranches: after(3000, home),
    });
    // A set keeps the order in which values first appear. An "off" before `onEnd` would therefore
    // stand ahead of `end`, and in the first case any third value fails the test.
    const seen = new Set<string>();
    store.dispatch(
      updateSpaceState({
        variables: { panelId: 'main', spaceId: 'pump', state: 'ENABLED' },
        onEnd: () => seen.add('end'),
      }),
    );
    // Subscribed after the dispatch, so the "off" from before the switch isn't recorded.
    const unsubscribe = store.subscribe(() => seen.add(shown()));
    await jest.advanceTimersByTimeAsync(12_000);
    command.arrive(reply);
    // The list's poll asks just before the panel switches, and is answered after `onEnd`.
    await jest.advanceTimersByTimeAsync(1500);
    isPowered.pump = isPumpOn;
    await jest.advanceTimersByTimeAsync(25_000);
    expect([...seen].slice(0, 3)).toEqual(states);
    unsubscribe();
  },
);

describe('a circuit that is being switched on while the user opens another home and comes back', () => {
  const openHome = (buildingId: string) => {
    leaveList();
    store.dispatch(clearAfterBuildingChange({ building: { buildingId } }));
  };
  const switchOn = () =>
    store.dispatch(
      updateSpaceState({ variables: { panelId: 'main', spaceId: 'pump', state: 'ENABLED' } }),
    );

  // The server's list says "off" all along, so an `ACTIVE` here comes from the command alone. A
  // 504 doesn't tell whether the panel got the command, so it counts like an accepted one; a
  // refusal shows "off" at once.
  test.each([
    ['on until the panel has had its time', 'has accepted the change', 'ACTIVE', found({})],
    ['on until the panel has had its time', 'has lost it', 'ACTIVE', { status: 504 }],
    ['off', 'has refused it', 'DISABLED', refused()],
  ])('is %s, if the cloud %s', async (_, _outcome, state, reply) => {
    const command = later();
    serve({ setSpaceState: command.answer, UserBranches: home });
    switchOn();
    await settle();
    openHome('cabin');
    // The answer arrives while the other home is open, and must still count when the user returns.
    command.arrive(reply);
    await settle();
    openHome('home');
    watchList();
    await settle();
    expect([shown('pump'), shown('oven')]).toEqual([state, 'ACTIVE']);
    // The panel has done nothing.
    await jest.advanceTimersByTimeAsync(15_000);
    expect(shown()).toBe('DISABLED');
  });

  test('stays on although the list was asked for just before', async () => {
    const command = later();
    serve({
      setSpaceState: command.answer,
      GetSpace: () => found(circuitOf('pump')),
      UserBranches: after(3000, home),
    });
    switchOn();
    await settle();
    openHome('cabin');
    openHome('home');
    watchList();
    await settle();
    // The list was asked for while the pump was off, so its answer, due after 3000 ms, says
    // `DISABLED`. The check at 3500 ms comes after that answer.
    isPowered.pump = true;
    command.arrive(found({}));
    await jest.advanceTimersByTimeAsync(3500);
    expect(shown()).toBe('ACTIVE');
  });
});

test('the poll of one circuit says nothing of the others', async () => {
  leaveList();
  serve({ GetSpace: () => found(circuitOf('oven')), UserBranches: after(3000, home) });
  store.dispatch(
    getSelectedSpace.getSelectedSpaceStartPolling({ panelId: 'main', spaceId: 'oven' }, 5000),
  );
  // Long enough for the pump's last state to grow old, while the oven's own poll keeps the oven's
  // state fresh.
  await jest.advanceTimersByTimeAsync(60_000);
  store.dispatch(getSelectedSpace.getSelectedSpaceStopPolling());
  watchList();
  expect([shown('pump'), shown('oven')]).toEqual(['UNHEARD', 'ACTIVE']);
  // The list answers after 3000 ms, and the pump is known again.
  await jest.advanceTimersByTimeAsync(3100);
  expect([shown('pump'), shown('oven')]).toEqual(['DISABLED', 'ACTIVE']);
});

test('a very late answer about the home changes no circuit that is known better', async () => {
  serve({ CurrentUser: after(17_000, home), UserBranches: home });
  store.dispatch(currentUser.getCurrentUser({ variables }));
  await settle();
  isPowered.pump = true;
  await jest.advanceTimersByTimeAsync(5000);
  // The checks run from about 5 to 24 seconds after the request, so the answer that arrives at 17
  // seconds, still with the pump off, falls among them.
  for (let second = 0; second < 20; second++) {
    expect(shown()).toBe('ACTIVE');
    await jest.advanceTimersByTimeAsync(1000);
  }
});

test('polls that are answered in time never leave a circuit unknown, and slow ones do', async () => {
  const seen = new Set<string>();
  // Watches the oven because it is on: an old "off" is forgotten as soon as a new poll starts, an
  // old "on" only after a wait of 3500 ms. Answers after 3000 ms stay within that.
  const unsubscribe = store.subscribe(() => seen.add(shown('oven')));
  serve({ UserBranches: after(3000, home) });
  await jest.advanceTimersByTimeAsync(60_000);
  expect([...seen]).toEqual(['ACTIVE']);
  serve({ UserBranches: () => refused() });
  await jest.advanceTimersByTimeAsync(20_000);
  expect(shown('oven')).toBe('UNHEARD');
  unsubscribe();
});
