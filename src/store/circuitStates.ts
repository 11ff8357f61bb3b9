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

/** In place of a moment: the circuit is being switched on, and no answer that calls it off counts yet. */
export const COMING_ON = Number.POSITIVE_INFINITY;

type CircuitStates = {
  /** Since when an answer about the circuit counts: what was asked for earlier is older than what is known. */
  since: Record<string, number>;
  /** Apart from the ages, which change with every answer and redraw nothing. */
  isHeard: Record<string, boolean>;
};

const initialState: CircuitStates = { since: {}, isHeard: {} };

const bringsCircuits = isAnyOf(bulkUpdateSpacesData, addOrUpdateSpaceData, updateSpaceData);

const circuitStates = createSlice({
  name: 'circuitStates',
  initialState,
  reducers: {
    /** What was asked for before that moment no longer tells what these circuits do, or any of the home's. */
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

/** An older answer never replaces what a younger one has told of a circuit, whatever else it brings. */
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
