import { createContext, type PropsWithChildren, use } from 'react';
import { type StoreApi, useStore } from 'zustand';
import { useShallow } from 'zustand/react/shallow';
import { useRestingStore } from '@/shell/hooks/restingStore';
import { dataStore, type TraitData } from '@/trait-client/gen3/dataStore';
import type { TraitSelector } from './selectors';

type Source = Pick<StoreApi<TraitData>, 'getState' | 'getInitialState' | 'subscribe'>;

const SourceContext = createContext<Source>(dataStore);

/**
 * The component draws again only when the result, or a member of it, has changed. Not
 * `dataStore(selector)`: the React Compiler knows a hook by its name, and would skip that call at
 * the second drawing.
 */
export const useTraitData = <Result,>(selector: TraitSelector<Result>): Result =>
  useStore(use(SourceContext), useShallow(selector));

/** For views that are mounted but out of sight: while they rest, new trait data doesn't redraw them. */
export function RestingTraitData({
  isResting,
  children,
}: PropsWithChildren<{ isResting: boolean }>) {
  const source = useRestingStore<Source>(dataStore, isResting);
  return <SourceContext value={source}>{children}</SourceContext>;
}
