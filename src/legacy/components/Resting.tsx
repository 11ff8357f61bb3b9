import type { ReactNode } from 'react';
import { Provider, useStore } from 'react-redux';
import { useRestingStore } from '@/shell/hooks/restingStore';

/**
 * For views that are mounted but out of sight: while they rest, the store doesn't redraw them.
 *
 * Not react-freeze or `freezeOnBlur`, which suspend a view indefinitely: React 19.2 retries two
 * such views in turn without end once an update reaches one while the other's retry waits.
 */
export function Resting({ isResting, children }: { isResting: boolean; children: ReactNode }) {
  const store = useRestingStore(useStore(), isResting);
  return <Provider store={store}>{children}</Provider>;
}
