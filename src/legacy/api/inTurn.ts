import { getUserNumber } from '@/shell/signOut';

const newest = new Map<string, Promise<unknown>>();

/**
 * Sends a change after those of the same thing that were asked for before it, so that the service keeps the
 * newest. Whoever has signed out hears no answer, so the next user doesn't wait for it.
 */
export function inTurn<Result>(thing: string, send: () => Promise<Result>): Promise<Result> {
  const place = `${getUserNumber()} ${thing}`;
  const own = newest.get(place)?.then(send, send) ?? send();
  newest.set(place, own);
  return own;
}
