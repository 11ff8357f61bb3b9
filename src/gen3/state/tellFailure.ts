import { openSheet } from '@/shell/sheets';
import { getUserNumber } from '@/shell/signOut';

/** Options of a mutation whose failure concerns also one who has left its screen, but not the next user. */
export const tellFailure = {
  onMutate: getUserNumber,
  onError(error: Error, _request: unknown, user: unknown): void {
    console.error(error);
    if (user === getUserNumber()) openSheet('ErrorSheet');
  },
};
