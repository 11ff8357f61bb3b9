import { useAppState } from './appState';
import { panelIdsSelector } from './selectors';
import { panelNamesSelector } from './traits/deviceSelectors';
import { useTraitData } from './traits/useTraitData';

const NONE: Readonly<Record<string, string>> = {};

/** Tells by its panel's name what the panels of a home have alike. Empty for a home with one. */
export function usePanelLabels(): Readonly<Record<string, string>> {
  const panelIds = useAppState(panelIdsSelector);
  const names = useTraitData(panelNamesSelector(panelIds));
  return panelIds.length > 1 ? names : NONE;
}
