/*
 * Keeps the user's homes in a record keyed by building id and merges new data into what is already
 * held. Both update actions go through mergeBuilding, which starts from the stored home and lays
 * the incoming one over it, so a partial answer does not wipe panels loaded earlier. The stored
 * side is read with original, which gives the merge helpers plain objects and not Immer drafts.
 * Neither update removes a home; only logout empties the record.
 */
import { createSlice, original, type PayloadAction } from '@reduxjs/toolkit';
import { mergeArrayByKey, mergeShallow } from '@/core/utilities/merge';
import type { RoomSpace } from './building';
import { logout } from './sharedActions';

export type UserBuildingPanel = {
  panelId: string;
  name?: string | null;
  serialNumber?: string | null;
  outstandingOnboarding?: string[] | null;
  upstreamPanel?: { panelId: string } | null;
  spaces?: (RoomSpace & { isSheddable?: boolean; hasWexoDrive?: boolean })[] | null;
};

/** A home of the user as the home selector and the invitations show it. */
export type UserBuildingData = {
  buildingId: string;
  name?: string | null;
  streetLine?: string | null;
  accepted?: boolean;
  hasWexoDrive?: boolean;
  /**
   * In an update for a home already stored, null or absence means "no news about panels" and
   * leaves the stored ones in place.
   */
  multiPanels?: UserBuildingPanel[] | null;
};

/**
 * Keyed by buildingId. Both reducers take the key from the home itself, so key and field agree.
 */
export type UserBuildingsState = Record<string, UserBuildingData>;
/**
 * Also the value logout returns to. Sharing this one object works because reducers write to an
 * Immer draft and not to the object itself.
 */
const initialState: UserBuildingsState = {};

/**
 * Merges one home. Panels are handled apart from the other fields because they are matched by
 * panelId, while the rest of the home is merged at the top level by mergeShallow.
 */
function mergeBuilding(
  stored: UserBuildingData | undefined,
  incoming: UserBuildingData,
): UserBuildingData {
  // The first sighting of a home is stored as it came, so its multiPanels may be null or absent
  // here.
  if (!stored) return incoming;
  // Only null and undefined fall to the stored panels, or to an empty list if there are none. An
  // empty incoming array is truthy and still goes through mergeArrayByKey.
  const multiPanels = incoming.multiPanels
    ? mergeArrayByKey(stored.multiPanels, incoming.multiPanels, 'panelId')
    : (stored.multiPanels ?? []);
  // multiPanels comes last in the spread so that the list worked out above replaces the incoming
  // one; the other way round, an incoming null would win.
  return mergeShallow(stored, { ...incoming, multiPanels });
}

const userBuildings = createSlice({
  name: 'userBuildings',
  initialState,
  reducers: {
    // Homes missing from the payload stay, since the result starts as a copy of the stored record.
    // With A and B stored and a payload of B and C, the record ends with A, merged B and C.
    bulkUpdateUserBuildings(state, { payload }: PayloadAction<UserBuildingData[]>) {
      const homes = { ...original(state) };
      for (const home of payload) {
        // Reads from the working copy and not from the stored state, so if the payload names a
        // home twice, the second entry is merged onto the result of the first.
        homes[home.buildingId] = mergeBuilding(homes[home.buildingId], home);
      }
      // Returns a new record and leaves the draft untouched. Immer throws if a reducer both
      // changes its draft and returns another value.
      return homes;
    },
    updateUserBuilding(state, { payload }: PayloadAction<UserBuildingData>) {
      const { buildingId } = payload;
      // Writes a single key, so the other homes keep their object identity. A home not stored yet
      // is added, because mergeBuilding then gets undefined and returns the payload.
      state[buildingId] = mergeBuilding(original(state)?.[buildingId], payload);
    },
  },
  extraReducers: (builder) => {
    builder.addCase(logout, () => initialState);
  },
});

export const { bulkUpdateUserBuildings, updateUserBuilding } = userBuildings.actions;
export const userBuildingsReducer = userBuildings.reducer;
