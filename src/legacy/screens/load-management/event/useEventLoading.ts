import { useLayoutEffect, useState } from 'react';
import type { useSubscribeToKindraEventUpdates } from './useSubscribeToKindraEventUpdates';

export const DEFAULT_TRANSITION_TIME_MS = 1500;

type KindraEvent = ReturnType<typeof useSubscribeToKindraEventUpdates>;

/** Whether to show placeholders: until the event is known, and while it turns into its recap. */
export function useEventLoading(event: KindraEvent): boolean {
  const { isKnown, isRecapEventInfo, managedBranches, targetEventRecap } = event;
  const [isLoading, setLoading] = useState(true);
  const isComplete = Boolean(isRecapEventInfo ? targetEventRecap : managedBranches);

  useLayoutEffect(() => {
    if (isComplete) return setLoading(false);
    if (!isRecapEventInfo) return;
    // If the recap doesn't come soon, the screen shows without it.
    setLoading(true);
    const timer = setTimeout(() => setLoading(false), DEFAULT_TRANSITION_TIME_MS);
    return () => clearTimeout(timer);
  }, [isComplete, isRecapEventInfo]);

  return isLoading || !isKnown;
}
