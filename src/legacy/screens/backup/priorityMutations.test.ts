/*
 * Runs moves and swaps through the real store and watcher against a fake server, and checks which
 * callback ends them and what the store then holds. The cases cover failed reads after a save, a
 * lost answer, and saves that overlap. Each test sets up its server answers first, starts the
 * save, and lets the work settle before it looks at the result.
 */
import { root } from '@/legacy/api/rootWatcher';
import { showGenericErrorAlert } from '@/shell/alerts';
import { found, later, refused, serve, settle } from '@/shell/graphql/testServer';
import { getAccessToken } from '@/shell/services/accessToken';
import { runWatcher, store } from '@/store';
import { setSelectedBuilding } from '@/store/building';
import { bulkUpdateSpacesData } from '@/store/spaces';
import { swapPriorities, updatePriority } from './priorityMutations';

jest.mock('@/shell/services/accessToken');
jest.mock('@/platform/storage');
jest.mock('@/shell/alerts');

jest.useFakeTimers();
runWatcher(root);

const home = { panelId: 'main', buildingId: 'home', hasWexoDrive: true };
const moveGarage = {
  spaceId: 'garage',
  sourcePriority: 'LOW',
  targetPriority: 'NON_ESSENTIAL',
} as const;

// The store is shared by all tests and the saves change it, so both circuits are put back in their
// first columns. The alert mock is cleared because a test checks that it wasn't called.
beforeEach(() => {
  jest.mocked(getAccessToken).mockResolvedValue('Bearer token');
  jest.mocked(showGenericErrorAlert).mockClear();
  jest.spyOn(console, 'warn').mockImplementation();
  jest.spyOn(console, 'debug').mockImplementation();
  store.dispatch(setSelectedBuilding({ buildingId: 'home', mostUpstreamPanelId: 'main' }));
  store.dispatch(
    bulkUpdateSpacesData([
      { spaceId: 'garage', panelId: 'main', offGridPriority: 'LOW' },
      { spaceId: 'driveway', panelId: 'main', offGridPriority: 'NON_ESSENTIAL' },
    ]),
  );
});

type Callbacks = [onComplete: () => void, onError: () => void];

// Each row gives a name for the title, the save to run, and the part of the store that must
// result. The swap starts with garage in LOW and driveway in NON_ESSENTIAL and must end the other
// way round.
test.each<[string, (...callbacks: Callbacks) => void, object]>([
  [
    'move',
    (...callbacks) => updatePriority(store.dispatch, { ...home, ...moveGarage }, ...callbacks),
    { garage: { offGridPriority: 'NON_ESSENTIAL' } },
  ],
  [
    'swap',
    (...callbacks) => {
      const chargers = { selectedSpaceId: 'driveway', targetSpaceId: 'garage' };
      swapPriorities(store.dispatch, { ...home, ...chargers }, ...callbacks);
    },
    { garage: { offGridPriority: 'NON_ESSENTIAL' }, driveway: { offGridPriority: 'LOW' } },
  ],
])('a %s that was saved holds, though nothing can be read afterwards', async (_, save, stored) => {
  // Both reads are refused, so the expected priorities can't come from reading them again. The
  // swap's answer names just one circuit and no priority, so there the new values must follow from
  // the request and the stored records.
  serve({
    setSpacePriority: ({ offGridPriority }) => found({ spaceId: 'garage', offGridPriority }),
    swapSpacePriorities: () => ({ data: { swapSpacePriorities: { spaceId: 'driveway' } } }),
    GetSpacesPriority: () => refused(),
    UserBranches: () => refused(),
  });
  const onComplete = jest.fn();
  const onError = jest.fn();
  save(onComplete, onError);
  await settle();
  expect(onComplete).toHaveBeenCalledTimes(1);
  expect(onError).not.toHaveBeenCalled();
  expect(showGenericErrorAlert).not.toHaveBeenCalled();
  expect(store.getState().spaces).toMatchObject(stored);
});

// No answer is set up for the move itself, only for the read that follows, which reports the
// circuit in its new column. Even so, the move ends through `onError`, as the save was not
// confirmed.
test('a move whose answer was lost ends once it is known where the circuit stands', async () => {
  const garage = { spaceId: 'garage', offGridPriority: 'NON_ESSENTIAL' };
  const readChargers = jest.fn(() => refused());
  serve({
    GetSpacesPriority: () => found({ panelId: 'main', spaces: [garage], battery: null }),
    UserBranches: readChargers,
  });
  // Records the stored priority at the moment of the callback. Had it been called before the read
  // came in, this would be LOW, and the card would settle in the wrong column.
  const placeAtEnd = jest.fn(() => store.getState().spaces.garage?.offGridPriority);
  updatePriority(store.dispatch, { ...home, ...moveGarage }, undefined, placeAtEnd);
  await settle();
  // Comparing the whole list also proves that the callback ran exactly once.
  expect(placeAtEnd.mock.results).toEqual([{ type: 'return', value: 'NON_ESSENTIAL' }]);
  // The next tap decides on a swap by the chargers' records, so they are read again.
  expect(readChargers).toHaveBeenCalled();
});

test('a move ends for its own carousel, whatever is moved in another tab', async () => {
  const { answer, arrive } = later();
  // The answer for garage is held back until `arrive`, while other circuits are answered at once
  // with what was asked.
  serve({
    setSpacePriority: ({ spaceId, offGridPriority }) =>
      spaceId === 'garage' ? answer() : found({ spaceId, offGridPriority }),
    GetSpacesPriority: () => refused(),
    UserBranches: () => refused(),
  });
  const ends: string[] = [];
  const move = (spaceId: string, name: string) =>
    updatePriority(
      store.dispatch,
      { ...home, ...moveGarage, spaceId },
      () => ends.push(`${name} saved`),
      () => ends.push(`${name} not saved`),
    );
  move('garage', 'first');
  // A save of another circuit ends by itself and leaves the waiting one alone.
  move('driveway', 'other circuit');
  await settle();
  expect(ends).toEqual(['other circuit saved']);
  // A second move of the same circuit replaces the first, which ends as not saved although its
  // answer is still open.
  move('garage', 'second');
  await settle();
  expect(ends.slice(1)).toEqual(['first not saved']);
  // The late answer counts for the second move alone: the list gains one entry, and the first move
  // isn't ended twice.
  arrive(found({ spaceId: 'garage', offGridPriority: 'NON_ESSENTIAL' }));
  await settle();
  expect(ends.slice(2)).toEqual(['second saved']);
});
