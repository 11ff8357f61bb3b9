/*
 * Both selectors build a new array with filter or flatMap, and only that copy is sorted in place,
 * so the store's own lists keep their order.
 */
import { orderSpaces } from '@/legacy/components/circuitOrder';
import type { Room } from '@/store/building';
import { allPanelSpacesListSelector, allPanelSpacesSelector } from '@/store/selectors';
import { createSelector } from '@/store/selectors/createSelector';
import type { SpaceData } from '@/store/spaces';

// These selectors give ids only, so a new reading redraws a list only if it changes the order.

const orderedIds = (spaces: SpaceData[]) => spaces.sort(orderSpaces).map(({ spaceId }) => spaceId);

/**
 * An empty search matches every circuit, even one without a name. Otherwise a circuit without a
 * name is left out, and "OV" finds "Oven".
 */
const isFound = ({ name }: SpaceData, search: string) =>
  !search || !!name?.toLocaleLowerCase().includes(search.toLocaleLowerCase());

export const foundCircuitIdsSelector = (search: string) =>
  createSelector([allPanelSpacesListSelector], (spaces) =>
    orderedIds(spaces.filter((space) => isFound(space, search))),
  );

/**
 * An id in the room that has no entry among the panel spaces is dropped, because flatMap flattens
 * the empty array away.
 */
export const roomCircuitIdsSelector = (room: Room) =>
  createSelector([allPanelSpacesSelector], (spaces) =>
    orderedIds((room.spaces ?? []).flatMap(({ spaceId }) => spaces[spaceId] ?? [])),
  );
