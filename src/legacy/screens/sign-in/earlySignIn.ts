import type { LoginRequest } from './LoginForm';

/** What was done on the sign-in form before the app had loaded. */
export interface EarlySignIn {
  email: string;
  password: string;
  /** The button or link that was pressed last. */
  request?: LoginRequest;
  shownAt: number;
}

let early: EarlySignIn | undefined;

export const keepEarlySignIn = (signIn?: EarlySignIn): void => {
  early = signIn;
};

export const getEarlySignIn = (): EarlySignIn | undefined => early;
