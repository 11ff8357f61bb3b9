/*
 * Holds the rules for an Area's circuits without any state: what is selected at first, what is
 * offered, and whether a selection differs from the saved one.
 */
import { sortAlphabetically } from '@/core/utilities';
import type { Room } from '@/store/building';
import type { SpaceData } from '@/store/spaces';

/**
 * An Area without `spaces` counts as one with no circuits.
 */
const spaceIdsOf = (room: Room) => (room.spaces ?? []).map(({ spaceId }) => spaceId);

export const getRoomsDashboardInitialData = (room: Room) => ({
  search: '',
  selectedRoomSpacesId: spaceIdsOf(room),
});

/** The circuits to choose from. Those already saved in the Area come first, so a choice moves no card. */
export function listCandidates(spaces: readonly SpaceData[], room: Room, search: string) {
  const own = spaceIdsOf(room);
  const rank = ({ spaceId }: SpaceData) => (own.includes(spaceId) ? 0 : 1);
  // `filter` makes a new array, so sorting it leaves the store's own array untouched. An empty
  // search matches each name, but circuits without a name are dropped.
  return spaces
    .filter(({ name }) => !!name && name.toLowerCase().includes(search.toLowerCase()))
    .sort((a, b) => rank(a) - rank(b) || sortAlphabetically(a, b));
}

/**
 * Looks both ways, as one check would miss a removal: with `a` and `b` saved, `['a']` is a change
 * and `['b', 'a']` is not.
 */
export function isSelectionChanged(selection: readonly string[], room: Room): boolean {
  const own = spaceIdsOf(room);
  return selection.some((id) => !own.includes(id)) || own.some((id) => !selection.includes(id));
}
