import { focusManager, MutationCache, QueryClient } from '@tanstack/react-query';
import { AppState, Platform } from 'react-native';
import { requireConnection } from '@/shell/connection';
import { describeLostConnection } from '@/shell/graphql/requestErrors';
import { openSheet } from '@/shell/sheets';
import { onSignOut } from '@/shell/signOut';

declare module '@tanstack/react-query' {
  interface Register {
    mutationMeta: {
      /**
       * What tells of a failure, in place of "ErrorSheet". `GenericError` ends the sheet that sent the
       * change as well. `none`: whoever sent it tells in words of their own, or nobody has to know.
       */
      errorSheet?: ErrorSheet | 'none';
    };
  }
}

type ErrorSheet = 'ErrorSheet' | 'GenericError' | 'KindraPrioritiesWarnings';

/** Without an answer a change may have been made, and isn't called off. */
export function tellFailure(error: unknown, errorSheet: ErrorSheet = 'ErrorSheet'): void {
  openSheet(errorSheet, { subtitle: describeLostConnection(error) });
}

/** Tells of every failed change, also when its screen has been left meanwhile. */
const mutationCache: MutationCache = new MutationCache({
  onMutate: requireConnection,
  onError(error, _variables, _onMutateResult, mutation) {
    const { errorSheet } = mutation.meta ?? {};
    if (errorSheet === 'none') return;
    console.error(error);
    // A sign-out has emptied the cache: what fails after it doesn't concern the next user.
    if (mutationCache.has(mutation)) tellFailure(error, errorSheet);
  },
});

/** The app's one cache of server answers. */
export const queryClient = new QueryClient({
  mutationCache,
  // Without a network a change has to fail now: held back, it would be made whenever that returns.
  defaultOptions: { mutations: { networkMode: 'always' } },
});

// What is on screen is asked for anew when the app is back in front. A browser tells the cache itself.
if (Platform.OS !== 'web') {
  AppState.addEventListener('change', (status) => {
    // iOS covers an app for a moment, as with a question of its own, without leaving it.
    if (status !== 'inactive') focusManager.setFocused(status === 'active');
  });
}

onSignOut(async () => queryClient.clear());

/** A change that no hook sends. Its failure is told as well. */
export const makeChange = <Result>(mutationFn: () => Promise<Result>): Promise<Result> =>
  mutationCache.build(queryClient, { mutationFn }).execute(undefined);
