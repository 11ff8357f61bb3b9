/*
 * Redux slice that holds one bearer token as a string: two actions store it, one merges it in, one
 * empties it, and `logout` brings back the initial state.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { logout } from './sharedActions';

/** `demoModeToken` is the bearer token of a simulated home, fetched before that home is opened. */
const initialState = { demoModeToken: '' };
export type AuthState = typeof initialState;

const auth = createSlice({
  name: 'auth',
  initialState,
  reducers: {
    setDemoModeToken(state, { payload }: PayloadAction<string>) {
      state.demoModeToken = payload;
    },
    // Stores the token exactly as `setDemoModeToken` does; within this slice only the action type
    // tells the two apart.
    setDemoModeTokenAndStartDemoMode(state, { payload }: PayloadAction<string>) {
      state.demoModeToken = payload;
    },
    removeDemoModeToken(state) {
      state.demoModeToken = '';
    },
    updateAuthData(state, { payload }: PayloadAction<Partial<AuthState>>) {
      Object.assign(state, payload);
    },
  },
  extraReducers: (builder) => {
    builder.addCase(logout, () => initialState);
  },
});

export const {
  setDemoModeToken,
  setDemoModeTokenAndStartDemoMode,
  removeDemoModeToken,
  updateAuthData,
} = auth.actions;
export const authReducer = auth.reducer;
