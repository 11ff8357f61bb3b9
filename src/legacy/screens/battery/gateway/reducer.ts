import { createAction, type UnknownAction } from '@reduxjs/toolkit';

export interface PowerwallState {
  isLoading: boolean;
  /** A password is being sent, or the gateway has yet to accept or refuse it. */
  isSaving: boolean;
  password: string;
  isPasswordCorrect: boolean;
}

export const initialReducerState = (): PowerwallState => ({
  isLoading: true,
  isSaving: false,
  password: '',
  isPasswordCorrect: false,
});

export const PowerwallActions = {
  SET_PASSWORD: 'SET_PASSWORD',
  SET_LOADING: 'SET_LOADING',
  SET_SAVING: 'SET_SAVING',
  SET_PASSWORD_CORRECT: 'SET_PASSWORD_CORRECT',
} as const;

export const setPasswordAction = createAction<string>(PowerwallActions.SET_PASSWORD);
export const setLoadingAction = createAction<boolean>(PowerwallActions.SET_LOADING);
export const setSavingAction = createAction<boolean>(PowerwallActions.SET_SAVING);
export const setPasswordCorrectAction = createAction<boolean>(
  PowerwallActions.SET_PASSWORD_CORRECT,
);

/** The screen's own state: a typed password never passes through the app's store. */
export function createPowerwallReducer(
  state: PowerwallState,
  action: UnknownAction,
): PowerwallState {
  if (setPasswordAction.match(action)) return { ...state, password: action.payload };
  if (setLoadingAction.match(action)) return { ...state, isLoading: action.payload };
  if (setSavingAction.match(action)) return { ...state, isSaving: action.payload };
  if (setPasswordCorrectAction.match(action)) {
    return { ...state, isPasswordCorrect: action.payload };
  }
  return state;
}
