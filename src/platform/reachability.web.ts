import type { Reachability } from './reachability';

export type { Reachability };

let tell = () => {};

/**
 * The browser's own word, at once and whenever it changes. No address is tried: a page can't tell
 * an answer that isn't meant for it from none.
 */
export function listenToReachability(
  _address: string | undefined,
  listener: (isInternetReachable: Reachability) => void,
): () => void {
  const tellListener = () => listener(navigator.onLine);
  const events = ['online', 'offline'];
  for (const event of events) window.addEventListener(event, tellListener);
  tell = tellListener;
  tell();
  return () => {
    for (const event of events) window.removeEventListener(event, tellListener);
    tell = () => {};
  };
}

/** Asks afresh; the listener gets the answer. */
export const refreshReachability = async (): Promise<void> => tell();
