import { useAppState } from './appState';
import { panelIdsSelector } from './selectors';
import { panelNamesSelector } from './traits/deviceSelectors';
import { useTraitData } from './traits/useTraitData';

const NONE: Readonly<Record<string, string>> = {};

/**
 * The panels' names by id, to tell apart what looks alike on several panels. Empty for a home with
 * one panel.
 */
export function usePanelLabels(): Readonly<Record<string, string>> {
  const panelIds = useAppState(panelIdsSelector);
  const names = useTraitData(panelNamesSelector(panelIds));
  return panelIds.length > 1 ? names : NONE;
}
