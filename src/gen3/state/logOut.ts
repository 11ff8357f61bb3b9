import { useEffect } from 'react';
import { queryClient } from '@/shell/queryClient';
import { AuthService } from '@/shell/services/auth';
import { getUserNumber, onSignOut } from '@/shell/signOut';
import { resetAllStates } from './slices/slice';

// A link or an ended session signs out too, so this can't be left to the button.
onSignOut(async () => resetAllStates());

/** Empties the app state and the query cache, ends the subscriptions, and signs out. */
export const logOut = (): Promise<void> => AuthService.logOut();

/** Screens outlive a sign-out by a moment, in which they may ask again as the old user. */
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
