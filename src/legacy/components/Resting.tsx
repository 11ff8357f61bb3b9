import type { Store } from '@reduxjs/toolkit';
import { type ReactNode, useLayoutEffect, useState } from 'react';
import { Provider, useStore } from 'react-redux';

/** The same store, whose subscribers hear of changes only after `listen`. */
function createRelay(source: Store) {
  const listeners = new Set<() => void>();
  const tell = () => listeners.forEach((listener) => void listener());
  const subscribe = (listener: () => void) => {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  };
  return {
    store: { ...source, subscribe },
    listen() {
      tell();
      return source.subscribe(tell);
    },
  };
}

/**
 * For what is mounted but out of sight: while it rests, changes of the store don't redraw it.
 *
 * Not react-freeze or `freezeOnBlur`: they suspend for good, and React 19.2 retries two such trees
 * in turn without end once an update reaches one while the other's retry waits.
 */
export function Resting({ isResting, children }: { isResting: boolean; children: ReactNode }) {
  const source = useStore();
  const [relay] = useState(() => createRelay(source));
  useLayoutEffect(() => (isResting ? undefined : relay.listen()), [isResting, relay]);
  return <Provider store={relay.store}>{children}</Provider>;
}
