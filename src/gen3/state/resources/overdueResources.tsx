import { useEffect } from 'react';
import { createStore, useStore } from 'zustand';
import { useAppSelector } from '@/store/hooks';
import { isConnectedToNetworkSelector } from '@/store/selectors';
import {
  areStatesCurrentSelector,
  currentStates,
  dataStore,
  staleResources,
} from '@/trait-client/gen3';
import { useAppState } from '../appState';
import { useTraitData } from '../traits/useTraitData';

/** How long the states of a resource may take to come for the first time. */
const USUAL_WAIT = 10_000;
/**
 * How long known states may take to be confirmed after a lost connection. Most are confirmed
 * sooner, so the user sees no notice. By then a phone without internet also knows that it is
 * offline, so that the notice names the right cause.
 */
const SHORT_WAIT = 3500;

/** Stands for the current home while the user's homes aren't known yet. */
export const UNKNOWN_HOME = '';

/** Whether a resource has reported its states, and they are known to be current. */
export function useIsHeard(resourceId: string): boolean {
  const isCurrent = useStore(currentStates, areStatesCurrentSelector(resourceId));
  const hasStates = useTraitData(({ traits }) => resourceId in traits);
  return isCurrent && hasStates;
}

/** The resources whose states should have arrived by now. The trait service goes on asking for them. */
export const overdueResources = createStore<Record<string, boolean>>(() => ({}));

/** Notes which of the home's resources are overdue or have stale figures, for all screens. Mounted once. */
export function Deadlines({ hasHome }: { hasHome: boolean }) {
  const known = useAppState(({ siteState }) => siteState.getCurrentResourceIds());
  if (!hasHome) return null;
  const awaited = new Set(known.length ? known : [UNKNOWN_HOME]);
  return [...awaited].map((id) => <Deadline key={id} resourceId={id} />);
}

function Deadline({ resourceId }: { resourceId: string }) {
  const isHeard = useIsHeard(resourceId);
  const hasNetwork = useAppSelector(isConnectedToNetworkSelector);
  const isStale = useStore(staleResources, (stale) => stale[resourceId]);
  useEffect(() => {
    const setStale = (value: boolean) => staleResources.setState({ [resourceId]: value });
    if (!isHeard) {
      const timer = setTimeout(setStale, SHORT_WAIT, true);
      return () => clearTimeout(timer);
    }
    if (!isStale) return;
    const last = dataStore.getState().metrics[resourceId];
    if (!last) return setStale(false);
    // The last figures count again after this time, since the meters may have nothing new to
    // report.
    const timer = setTimeout(setStale, SHORT_WAIT, false);
    const stop = dataStore.subscribe(({ metrics }) => {
      if (metrics[resourceId] !== last) setStale(false);
    });
    return () => {
      clearTimeout(timer);
      stop();
    };
  }, [isHeard, isStale, resourceId]);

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
