import type { ReactNode } from 'react';
import { Provider, useStore } from 'react-redux';
import { useRestingStore } from '@/shell/hooks/restingStore';

/**
 * For what is mounted but out of sight: while it rests, changes of the store don't redraw it.
 *
 * Not react-freeze or `freezeOnBlur`: they suspend for good, and React 19.2 retries two such trees
 * in turn without end once an update reaches one while the other's retry waits.
 */
export function Resting({ isResting, children }: { isResting: boolean; children: ReactNode }) {
  const store = useRestingStore(useStore(), isResting);
  return <Provider store={store}>{children}</Provider>;
}
