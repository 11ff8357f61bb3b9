import { useEffect } from 'react';
import { createStore, useStore } from 'zustand';
import { useAppSelector } from '@/store/hooks';
import { isConnectedToNetworkSelector } from '@/store/selectors';
import { areStatesCurrentSelector, currentStates, dataStore } from '@/trait-client';
import { useAppState } from '../appState';
import { useTraitData } from '../traits/useTraitData';

/** How long the states of a resource may take to come for the first time. */
const USUAL_WAIT = 10_000;
/**
 * And to be confirmed after a gap. Most are within a moment, of which nobody need know, and by then a
 * phone without internet has found out that the fault is its own.
 */
const SHORT_WAIT = 3500;

/** Stands for the current home while the user's homes aren't known yet. */
export const UNKNOWN_HOME = '';

/** Whether a resource has told its states, and they are known to hold still. */
export function useIsHeard(resourceId: string): boolean {
  const isCurrent = useStore(currentStates, areStatesCurrentSelector(resourceId));
  const hasStates = useTraitData(({ traits }) => resourceId in traits);
  return isCurrent && hasStates;
}

/** The resources that should have been heard by now. They are asked until they are. */
export const overdueResources = createStore<Record<string, boolean>>(() => ({}));

/** The resources that haven't been heard for so long that their last figures don't count any more. */
export const staleResources = createStore<Record<string, boolean>>(() => ({}));

/** Keeps an eye on the clock for all screens. Mounted once. */
export function Deadlines({ hasHome }: { hasHome: boolean }) {
  const known = useAppState(({ siteState }) => siteState.getCurrentResourceIds());
  if (!hasHome) return null;
  const awaited = new Set(known.length ? known : [UNKNOWN_HOME]);
  return [...awaited].map((id) => <Deadline key={id} resourceId={id} />);
}

function Deadline({ resourceId }: { resourceId: string }) {
  const isHeard = useIsHeard(resourceId);
  const hasNetwork = useAppSelector(isConnectedToNetworkSelector);
  useEffect(() => {
    if (isHeard) return;
    const timer = setTimeout(() => staleResources.setState({ [resourceId]: true }), SHORT_WAIT);
    return () => {
      clearTimeout(timer);
      staleResources.setState({ [resourceId]: false });
    };
  }, [isHeard, resourceId]);

  const isAwaited = hasNetwork && !isHeard;
  useEffect(() => {
    if (!isAwaited) return;
    const setOverdue = (isOverdue: boolean) =>
      overdueResources.setState({ [resourceId]: isOverdue });
    const wait = resourceId in dataStore.getState().traits ? SHORT_WAIT : USUAL_WAIT;
    const timer = setTimeout(setOverdue, wait, true);
    return () => {
      clearTimeout(timer);
      setOverdue(false);
    };
  }, [isAwaited, resourceId]);
  return null;
}
