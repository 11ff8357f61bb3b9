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
       * The sheet that reports a failure, if not "ErrorSheet". Closing `GenericError` also closes
       * the sheet that sent the change. `none`: the sender reports it, or the user needn't know.
       */
      errorSheet?: ErrorSheet | 'none';
    };
  }
}

type ErrorSheet = 'ErrorSheet' | 'GenericError' | 'KindraPrioritiesWarnings';

/** Reports a failed change. Without an answer the text says that it may have been made. */
export function tellFailure(error: unknown, errorSheet: ErrorSheet = 'ErrorSheet'): void {
  openSheet(errorSheet, { subtitle: describeLostConnection(error) });
}

/** Reports a failed change, even if the user has left its screen meanwhile. */
const mutationCache: MutationCache = new MutationCache({
  onMutate: requireConnection,
  onError(error, _variables, _onMutateResult, mutation) {
    const { errorSheet } = mutation.meta ?? {};
    if (errorSheet === 'none') return;
    console.error(error);
    // A sign-out empties the cache: the last user's failed changes don't concern the next user.
    if (mutationCache.has(mutation)) tellFailure(error, errorSheet);
  },
});

/** The app's one cache of server answers. */
export const queryClient = new QueryClient({
  mutationCache,
  // Without a network a change must fail at once, or React Query would keep it and send it later.
  defaultOptions: { mutations: { networkMode: 'always' } },
});

// Lets React Query reload what is on the screen when the app returns to the foreground. In a
// browser it notices that by itself.
if (Platform.OS !== 'web') {
  AppState.addEventListener('change', (status) => {
    // While iOS shows a question of its own over the app, the app is "inactive", but not away.
    if (status !== 'inactive') focusManager.setFocused(status === 'active');
  });
}

onSignOut(async () => queryClient.clear());

/** Sends a change outside of any hook. Its failure is reported like a mutation hook's. */
export const makeChange = <Result>(mutationFn: () => Promise<Result>): Promise<Result> =>
  mutationCache.build(queryClient, { mutationFn }).execute(undefined);
