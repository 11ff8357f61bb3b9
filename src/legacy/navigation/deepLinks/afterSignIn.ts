import { useNavigationState } from '@react-navigation/native';
import { useEffect } from 'react';
import { GEN3_APP, Routes } from '@/shell/routes';
import { onSignOut } from '@/shell/signOut';
import { store } from '@/store';

let waiting: (() => void) | undefined;

/** Keeps what somebody asked for who has to sign in first. The newest request counts. */
export function followAfterSignIn(follow: () => void): void {
  waiting = follow;
}

/** In milliseconds. By then the app has asked for the home, and been refused if the session is over. */
const TIME_TO_FIND_OUT = 15_000;

let latest: { follow: () => void; time: number } | undefined;

/** The same for what is followed already, should it turn out that the session had ended. */
export function followAgainIfSessionEnded(follow: () => void): void {
  latest = { follow, time: Date.now() };
}

onSignOut(async (hasToken) => {
  const isDue = latest && !hasToken && Date.now() - latest.time < TIME_TO_FIND_OUT;
  if (isDue) waiting = latest?.follow;
  latest = undefined;
});

/** For the loading guard, which lies beneath the app. A simulated home is not what was meant. */
export function useLinkAfterSignIn(): void {
  const front = useNavigationState(({ routes, index }) => routes[index]?.name);
  const isInApp = front === Routes.APP || front === GEN3_APP;
  useEffect(() => {
    if (!isInApp || store.getState().app.isDemoMode) return;
    waiting?.();
    waiting = undefined;
  }, [isInApp]);
}
