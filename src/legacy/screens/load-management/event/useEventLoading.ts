import { useEffectEvent, useLayoutEffect, useState } from 'react';
import type { useSubscribeToKindraEventUpdates } from './useSubscribeToKindraEventUpdates';

export const DEFAULT_TRANSITION_TIME_MS = 1500;

type KindraEvent = ReturnType<typeof useSubscribeToKindraEventUpdates>;

/** Placeholders stand until the event is known, and while it turns into its recap. */
export function useEventLoading(event: KindraEvent): boolean {
  const { isKnown, isRecapEventInfo, managedBranches, targetEventRecap } = event;
  const [isLoading, setLoading] = useState(true);

  const reconsider = useEffectEvent((isRecap: boolean, branches?: unknown[]) => {
    if (isRecap ? targetEventRecap : branches) {
      setLoading(false);
    } else if (isRecap) {
      setLoading(true);
      setTimeout(() => setLoading(false), DEFAULT_TRANSITION_TIME_MS);
    }
  });
  useLayoutEffect(
    () => reconsider(isRecapEventInfo, managedBranches),
    [isRecapEventInfo, managedBranches],
  );

  return isLoading || !isKnown;
}
