import { getUserNumber } from '@/shell/signOut';

const newest = new Map<string, Promise<unknown>>();

/**
 * Sends a change once the earlier ones of the same thing have ended, so that the service keeps the
 * newest. Each user has a queue of their own, since a change that is open at a sign-out may never settle.
 */
export function inTurn<Result>(thing: string, send: () => Promise<Result>): Promise<Result> {
  const place = `${getUserNumber()} ${thing}`;
  const own = newest.get(place)?.then(send, send) ?? send();
  newest.set(place, own);
  return own;
}
