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

type CircuitStates = {
  /** By circuit: an answer counts only if it was asked for at this moment or later. */
  since: Record<string, number>;
  /**
   * By circuit that was switched: an answer that reports it as off counts only if it was asked
   * for at this moment or later.
   */
  offSince: Record<string, number>;
  /** By circuit: an answer brings its name only if it was asked for at this moment or later. */
  nameSince: Record<string, number>;
  /**
   * By circuit: whether its state is known. Kept apart from `since`, which changes with every
   * answer, so that screens redraw only when this changes.
   */
  isHeard: Record<string, boolean>;
};

const initialState: CircuitStates = { since: {}, offSince: {}, nameSince: {}, isHeard: {} };

const bringsCircuits = isAnyOf(bulkUpdateSpacesData, addOrUpdateSpaceData, updateSpaceData);

const circuitStates = createSlice({
  name: 'circuitStates',
  initialState,
  reducers: {
    /**
     * Marks the circuits' states, or all, as unknown if they were asked for earlier than `before`,
     * and the circuits haven't been switched since.
     */
    forgetStates: {
      prepare: (spaceIds?: string[], before = nextMoment()) => ({ payload: { spaceIds, before } }),
      reducer(
        { since, offSince, isHeard },
        { payload }: { payload: { spaceIds?: string[]; before: number }; type: string },
      ) {
        for (const spaceId of payload.spaceIds ?? Object.keys(since)) {
          const known = Math.max(since[spaceId] ?? payload.before, offSince[spaceId] ?? 0);
          if (known >= payload.before) continue;
          since[spaceId] = payload.before;
          isHeard[spaceId] = false;
        }
      },
    },
    /** No answer that was asked for before this moment can call the circuit off. */
    countAsOnUntil: {
      prepare: (spaceId: string, moment: number) => ({ payload: { spaceId, moment } }),
      reducer(
        { offSince },
        { payload }: { payload: { spaceId: string; moment: number }; type: string },
      ) {
        offSince[payload.spaceId] = payload.moment;
      },
    },
  },
  extraReducers: (builder) => {
    builder
      .addCase(logout, () => initialState)
      // A panel goes on switching while another home is open.
      .addCase(clearAfterBuildingChange, ({ offSince }) => ({ ...initialState, offSince }))
      .addMatcher(bringsCircuits, ({ since, nameSince, isHeard }, { payload, meta }) => {
        const { askedAt = 0 } = meta;
        for (const { spaceId, state, name } of [payload].flat()) {
          if (name) nameSince[spaceId] = Math.max(nameSince[spaceId] ?? 0, askedAt);
          if (state === undefined) continue;
          since[spaceId] = Math.max(since[spaceId] ?? 0, askedAt);
          isHeard[spaceId] = true;
        }
      });
  },
});

export const { countAsOnUntil, forgetStates } = circuitStates.actions;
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

/**
 * An answer never replaces what was asked for later: a circuit's name, or its state with its power
 * and whether it can be switched. The answer's other fields are stored.
 */
export const keepingYoungestStates =
  <State extends { circuitStates: CircuitStates; spaces: SpacesState }>(
    reducer: Reducer<State>,
  ): Reducer<State> =>
  (state, action) => {
    if (!state || !bringsCircuits(action) || !action.meta.askedAt) return reducer(state, action);
    const { payload, meta } = action;
    const { since, offSince, nameSince } = state.circuitStates;
    const isOlder = (moment = 0) => moment > (meta.askedAt ?? 0);
    const keepYoungest = (told: SpaceUpdate): SpaceUpdate => {
      const { spaceId } = told;
      const known = state.spaces[spaceId];
      const space = known && isOlder(nameSince[spaceId]) ? { ...told, name: known.name } : told;
      if (known && isOlder(since[spaceId])) return withoutState(space);
      const isComingOn = space.state === SpaceState.DISABLED && isOlder(offSince[spaceId]);
      return isComingOn ? { ...withoutState(space), state: SpaceState.ACTIVE } : space;
    };
    const kept = Array.isArray(payload) ? payload.map(keepYoungest) : keepYoungest(payload);
    return reducer(state, { ...action, payload: kept });
  };
