import { useStore } from 'zustand';
import { useShallow } from 'zustand/react/shallow';
import { areStatesCurrentSelector, currentStates, staleResources } from '@/trait-client/gen3';
import { useAppState } from './appState';
import { panelIdsSelector } from './selectors';
import { useTraitData } from './traits/useTraitData';

/** The home's panels whose states have arrived and are known to be current. */
export function useHeardPanelIds(): string[] {
  const panelIds = useAppState(panelIdsSelector);
  const currentIds = useStore(
    currentStates,
    useShallow((states) => panelIds.filter((id) => areStatesCurrentSelector(id)(states))),
  );
  return useTraitData(({ traits }) => currentIds.filter((id) => id in traits));
}

/** The home's panels that have reported, and whose last figures aren't out of date. */
export function usePresentPanelIds(): string[] {
  const panelIds = useAppState(panelIdsSelector);
  const presentIds = useStore(
    staleResources,
    useShallow((stale) => panelIds.filter((id) => !stale[id])),
  );
  return useTraitData(({ traits }) => presentIds.filter((id) => id in traits));
}

/** The first panel whose states are missing or may be out of date. */
export function useUnheardPanelId(): string | undefined {
  const heardIds = useHeardPanelIds();
  return useAppState(panelIdsSelector).find((id) => !heardIds.includes(id));
}
