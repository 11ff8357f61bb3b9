import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { logout } from './sharedActions';

export type UserState = {
  userId: string;
  shortName?: string | null;
  fullName?: string | null;
  email: string;
  phoneNumber?: string | null;
  /** The voice assistant is linked. */
  alexaEnabled?: boolean | null;
  cognitoUserStatus?: string | null;
  /** Starts account linking in the voice assistant's app. */
  alexaApp?: string | null;
  /** Starts account linking in the browser, for a phone without the assistant's app. */
  lwaFallback?: string | null;
};

const initialState: UserState = {
  userId: '',
  shortName: '',
  fullName: '',
  email: '',
  alexaEnabled: undefined,
  cognitoUserStatus: undefined,
  alexaApp: '',
  lwaFallback: '',
};

const user = createSlice({
  name: 'user',
  initialState,
  reducers: {
    setUserData(state, { payload }: PayloadAction<Partial<UserState>>) {
      Object.assign(state, payload);
    },
    updateAlexaEnabled(state, { payload }: PayloadAction<boolean>) {
      state.alexaEnabled = payload;
    },
  },
  extraReducers: (builder) => {
    builder.addCase(logout, () => initialState);
  },
});

export const { setUserData, updateAlexaEnabled } = user.actions;
export const userReducer = user.reducer;
