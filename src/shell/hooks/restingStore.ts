import { useLayoutEffect, useState } from 'react';

interface Source {
  subscribe(listener: () => void): () => void;
}

/** The same store, but its subscribers are notified of changes only after `listen`. */
function createRelay<Store extends Source>(source: Store) {
  const listeners = new Set<() => void>();
  const tell = () => listeners.forEach((listener) => void listener());
  const subscribe = (listener: () => void) => {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  };
  return {
    store: { ...source, subscribe } as Store,
    listen() {
      tell();
      return source.subscribe(tell);
    },
  };
}

/** A store that doesn't notify its subscribers while it rests, and notifies them once when that ends. */
export function useRestingStore<Store extends Source>(source: Store, isResting: boolean): Store {
  const [relay] = useState(() => createRelay(source));
  useLayoutEffect(() => (isResting ? undefined : relay.listen()), [isResting, relay]);
  return relay.store;
}
