import { getUserNumber } from '@/shell/signOut';

const newest = new Map<string, Promise<unknown>>();

/**
 * Sends a change once the earlier ones of the same thing have ended, so that the service keeps the
 * newest. Changes that are open at a sign-out never settle, so each user has a queue of their own.
 */
export function inTurn<Result>(thing: string, send: () => Promise<Result>): Promise<Result> {
  const place = `${getUserNumber()} ${thing}`;
  const own = newest.get(place)?.then(send, send) ?? send();
  newest.set(place, own);
  return own;
}
