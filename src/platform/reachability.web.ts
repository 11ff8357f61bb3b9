import type { Reachability } from './reachability';

export type { Reachability };

let tell = () => {};

/**
 * Passes on what the browser reports, at once and whenever that changes. No address is tried: a
 * browser hides most answers of other hosts from a page, as if none had come.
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

/** Passes on what the browser reports now, even if nothing has changed. */
export const refreshReachability = async (): Promise<void> => tell();
