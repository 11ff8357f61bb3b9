/*
 * Checks the rules behind the circuits screens on plain data: how the shown Areas follow the
 * store, which number a new Area gets, and which circuits are offered in what order.
 */
import type { Room } from '@/store/building';
import type { SpaceData } from '@/store/spaces';
import { followRooms, nextRoomIndex } from './lists/shownRooms';
import { listCandidates } from './rooms/candidates';

const room = (roomId: string, name = roomId, spaceIds: string[] = []): Room => ({
  roomId,
  name,
  spaces: spaceIds.map((spaceId) => ({ spaceId })),
});

// Each letter is an Area. Those already shown keep their places and newcomers follow in stored
// order: `a` with `cba` gives `acb`. When the set is the same, the stored order wins. The names
// prove that the stored data is taken.
test.each([
  ['several arrive at once', 'a', 'cba', 'acb'],
  ['several go at once', 'abcd', 'db', 'bd'],
  ['one comes as another goes', 'ab', 'cb', 'bc'],
  ['the same ones come in another order', 'ab', 'ba', 'ba'],
])('the list follows the Areas when %s', (_, shown, stored, expected) => {
  const rooms = (ids: string, name: string) => [...ids].map((id) => room(id, name));
  expect(followRooms(rooms(shown, 'Old'), rooms(stored, 'New'))).toEqual(rooms(expected, 'New'));
});

// `Area 7b` counts as 7, while `area 9` is ignored for its small letter, so 8 comes next.
test.each([
  [['Kitchen', 'Garage'], 1],
  [['Area 2', 'Area 7b', 'area 9'], 8],
  [['Area', 'Area x', 'Area 0'], 1],
])('after %j comes Area %d', (names, index) => {
  expect(nextRoomIndex(names)).toBe(index);
});

test('an Area is offered its own circuits first, and none without a name', () => {
  const spaces = ['oven', 'Porch', null, 'Sauna', 'Dryer'].map(
    (name): SpaceData => ({ spaceId: name ?? 'nameless', panelId: 'panel', name }),
  );
  const offered = (search: string) =>
    listCandidates(spaces, room('a', 'a', ['Sauna']), search).map(({ spaceId }) => spaceId);
  // The saved Sauna leads. Among the others, capitals sort before small letters, so Porch precedes
  // oven.
  expect(offered('')).toEqual(['Sauna', 'Dryer', 'Porch', 'oven']);
  expect(offered('O')).toEqual(['Porch', 'oven']);
});
