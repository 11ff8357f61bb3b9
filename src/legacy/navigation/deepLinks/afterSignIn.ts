import { useNavigationState } from '@react-navigation/native';
import { useEffect } from 'react';
import { GEN3_APP, Routes } from '@/shell/routes';
import { onSignOut } from '@/shell/signOut';
import { store } from '@/store';

let waiting: (() => void) | undefined;

/** Keeps a link until the user is in the app. A newer link replaces it. */
export function followAfterSignIn(follow: () => void): void {
  waiting = follow;
}

/** In milliseconds. By then the app has asked for the home, and was refused if the session has ended. */
const TIME_TO_FIND_OUT = 15_000;

let latest: { follow: () => void; time: number } | undefined;

/** Follows an opened link again after the next sign-in, if the app soon finds that the session has ended. */
export function followAgainIfSessionEnded(follow: () => void): void {
  latest = { follow, time: Date.now() };
}

onSignOut(async (hasToken) => {
  const isDue = latest && !hasToken && Date.now() - latest.time < TIME_TO_FIND_OUT;
  if (isDue) waiting = latest?.follow;
  latest = undefined;
});

/**
 * Follows the kept link once the user is in the app; not in a simulated home, which the link
 * doesn't mean. The loading guard calls this, since it stays mounted beneath the app.
 */
export function useLinkAfterSignIn(): void {
  const front = useNavigationState(({ routes, index }) => routes[index]?.name);
  const isInApp = front === Routes.APP || front === GEN3_APP;
  useEffect(() => {
    if (!isInApp || store.getState().app.isDemoMode) return;
    waiting?.();
    waiting = undefined;
  }, [isInApp]);
}
