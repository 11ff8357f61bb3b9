/*
 * Counts failed queries under keys that the caller chooses, and keeps with each count the timer of
 * the latest failure. The caller starts the timers; a further failure clears the stored one and
 * puts its own in its place. Logging out or changing the building empties the counts.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { clearAfterBuildingChange, logout } from './sharedActions';

type TimeoutKey = ReturnType<typeof setTimeout>;

export type QueryErrorCount = {
  count: number;
  /** The timer that the caller started with its latest failure. */
  timeoutKey?: TimeoutKey;
};

type CountedError = { errorCountKey: string; timeoutKey: TimeoutKey };

export type ErrorState = { queryErrors: Record<string, QueryErrorCount> };
const initialState: ErrorState = { queryErrors: {} };

const error = createSlice({
  name: 'error',
  initialState,
  reducers: {
    initQueryErrorCount(state, { payload }: PayloadAction<CountedError>) {
      state.queryErrors[payload.errorCountKey] = { count: 1, timeoutKey: payload.timeoutKey };
    },
    increaseQueryErrorCount(state, { payload }: PayloadAction<CountedError>) {
      // A key without an entry starts from 0 and has no timer, which `clearTimeout` ignores, so
      // its first failure counts as 1.
      const { count, timeoutKey } = state.queryErrors[payload.errorCountKey] ?? { count: 0 };
      clearTimeout(timeoutKey);
      state.queryErrors[payload.errorCountKey] = {
        count: count + 1,
        timeoutKey: payload.timeoutKey,
      };
    },
    resetQueryErrorsCount(state, { payload: errorCountKey }: PayloadAction<string>) {
      // The timer stays in the entry, so the next failure can still clear it.
      state.queryErrors[errorCountKey] = { ...state.queryErrors[errorCountKey], count: 0 };
    },
  },
  extraReducers: (builder) => {
    builder
      .addCase(logout, () => initialState)
      .addCase(clearAfterBuildingChange, () => initialState);
  },
});

export const { initQueryErrorCount, increaseQueryErrorCount, resetQueryErrorsCount } =
  error.actions;
export const errorReducer = error.reducer;
