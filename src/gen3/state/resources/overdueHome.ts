import { useEffect } from 'react';
import { createStore } from 'zustand';
import { useAppSelector } from '@/store/hooks';
import { isConnectedToNetworkSelector } from '@/store/selectors';
import { useAppState } from '../appState';
import { currentSiteIdSelector, panelIdsSelector } from '../selectors';
import { panelInstanceSelector } from '../traits/deviceSelectors';
import { useTraitData } from '../traits/useTraitData';

const USUAL_WAIT = 10_000;

/** Whether the home should have been there by now. It is asked for until it comes. */
export const isHomeOverdue = createStore(() => false);

/** Keeps an eye on the clock for all screens. Called once. */
export function useHomeDeadline({ hasHome }: { hasHome: boolean }): void {
  const siteId = useAppState(currentSiteIdSelector);
  const panelIds = useAppState(panelIdsSelector);
  const isHeard = useTraitData((data) => panelIds.some((id) => panelInstanceSelector(id)(data)));
  const hasNetwork = useAppSelector(isConnectedToNetworkSelector);
  const isAwaited = hasHome && hasNetwork && !isHeard;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the list, the home and its panels each take their time.
  useEffect(() => {
    if (!isAwaited) return;
    const timer = setTimeout(() => isHomeOverdue.setState(true), USUAL_WAIT);
    return () => {
      clearTimeout(timer);
      isHomeOverdue.setState(false);
    };
  }, [isAwaited, siteId, panelIds]);
}
