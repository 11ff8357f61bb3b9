import { useStore } from 'zustand';
import { useShallow } from 'zustand/react/shallow';
import { areStatesCurrentSelector, currentStates, staleResources } from '@/trait-client';
import { useAppState } from './appState';
import { panelIdsSelector } from './selectors';
import { useTraitData } from './traits/useTraitData';

/** The home's panels whose states have come, and are known to hold still. */
export function useHeardPanelIds(): string[] {
  const panelIds = useAppState(panelIdsSelector);
  const currentIds = useStore(
    currentStates,
    useShallow((states) => panelIds.filter((id) => areStatesCurrentSelector(id)(states))),
  );
  return useTraitData(({ traits }) => currentIds.filter((id) => id in traits));
}

/** Those whose figures still count: they have told some, and not too long ago. */
export function usePresentPanelIds(): string[] {
  const panelIds = useAppState(panelIdsSelector);
  const presentIds = useStore(
    staleResources,
    useShallow((stale) => panelIds.filter((id) => !stale[id])),
  );
  return useTraitData(({ traits }) => presentIds.filter((id) => id in traits));
}

/** The first that isn't heard. */
export function useUnheardPanelId(): string | undefined {
  const heardIds = useHeardPanelIds();
  return useAppState(panelIdsSelector).find((id) => !heardIds.includes(id));
}
