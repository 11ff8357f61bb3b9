import { createSlice, isAnyOf, type Reducer } from '@reduxjs/toolkit';
import { SpaceState } from './enums';
import { clearAfterBuildingChange, logout } from './sharedActions';
import {
  addOrUpdateSpaceData,
  bulkUpdateSpacesData,
  nextMoment,
  type SpacesState,
  type SpaceUpdate,
  updateSpaceData,
} from './spaces';

/** Stands in `since` while a circuit is being switched on: no answer counts that reports it as off. */
export const COMING_ON = Number.POSITIVE_INFINITY;

type CircuitStates = {
  /** By circuit: an answer counts only if it was asked for at this moment or later. */
  since: Record<string, number>;
  /**
   * By circuit: whether its state is known. Kept apart from `since`, which changes with every
   * answer, so that screens redraw only when this changes.
   */
  isHeard: Record<string, boolean>;
};

const initialState: CircuitStates = { since: {}, isHeard: {} };

const bringsCircuits = isAnyOf(bulkUpdateSpacesData, addOrUpdateSpaceData, updateSpaceData);

const circuitStates = createSlice({
  name: 'circuitStates',
  initialState,
  reducers: {
    /** Marks the circuits' states, or all, as unknown if they were asked for earlier than `before`. */
    forgetStates: {
      prepare: (spaceIds?: string[], before = nextMoment()) => ({ payload: { spaceIds, before } }),
      reducer(
        { since, isHeard },
        { payload }: { payload: { spaceIds?: string[]; before: number }; type: string },
      ) {
        for (const spaceId of payload.spaceIds ?? Object.keys(since)) {
          if ((since[spaceId] ?? payload.before) >= payload.before) continue;
          since[spaceId] = payload.before;
          isHeard[spaceId] = false;
        }
      },
    },
    endComingOn: {
      prepare: (spaceId: string) => ({ payload: { spaceId, now: nextMoment() } }),
      reducer({ since }, { payload }: { payload: { spaceId: string; now: number }; type: string }) {
        if (since[payload.spaceId] === COMING_ON) since[payload.spaceId] = payload.now;
      },
    },
  },
  extraReducers: (builder) => {
    builder
      .addCase(logout, () => initialState)
      .addCase(clearAfterBuildingChange, () => initialState)
      .addMatcher(bringsCircuits, ({ since, isHeard }, { payload, meta }) => {
        for (const { spaceId, state } of [payload].flat()) {
          if (state === undefined) continue;
          since[spaceId] = Math.max(since[spaceId] ?? 0, meta.askedAt ?? 0);
          isHeard[spaceId] = true;
        }
      });
  },
});

export const { endComingOn, forgetStates } = circuitStates.actions;
export const circuitStatesReducer = circuitStates.reducer;

const withoutState = ({
  state,
  kizControlState,
  latestMeasurement,
  capabilities,
  ...space
}: SpaceUpdate) => ({
  ...space,
  capabilities: capabilities && { ...capabilities, branchStateChange: undefined },
});

/** An answer never replaces a circuit's state that was asked for later. Its other fields are stored. */
export const keepingYoungestStates =
  <State extends { circuitStates: CircuitStates; spaces: SpacesState }>(
    reducer: Reducer<State>,
  ): Reducer<State> =>
  (state, action) => {
    if (!state || !bringsCircuits(action) || !action.meta.askedAt) return reducer(state, action);
    const { payload, meta } = action;
    const { since } = state.circuitStates;
    const isOld = ({ spaceId, state: told }: SpaceUpdate) =>
      state.spaces[spaceId] &&
      (since[spaceId] ?? 0) > (meta.askedAt ?? 0) &&
      (since[spaceId] !== COMING_ON || told === SpaceState.DISABLED);
    const keepYoungest = (space: SpaceUpdate) => (isOld(space) ? withoutState(space) : space);
    const kept = Array.isArray(payload) ? payload.map(keepYoungest) : keepYoungest(payload);
    return reducer(state, { ...action, payload: kept });
  };
