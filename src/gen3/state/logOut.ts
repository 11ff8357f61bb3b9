import { useEffect } from 'react';
import { queryClient } from '@/shell/queryClient';
import { AuthService } from '@/shell/services/auth';
import { getUserNumber, onSignOut } from '@/shell/signOut';
import { resetAllStates } from './slices/slice';

// Not left to the log-out button, since a link or an ended session signs the user out too.
onSignOut(async () => resetAllStates());

/** Empties the app state and the query cache, ends the subscriptions, and signs out. */
export const logOut = (): Promise<void> => AuthService.logOut();

/**
 * For a moment after a sign-out the old screens may still fetch the last user's data. So the state
 * and the cache are emptied once more when those screens close.
 */
export function useForgetUserAfterSignOut(): void {
  useEffect(() => {
    const user = getUserNumber();
    return () => {
      if (user === getUserNumber()) return;
      resetAllStates();
      queryClient.clear();
    };
  }, []);
}
