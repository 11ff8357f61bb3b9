import { useEffect, useEffectEvent } from 'react';
import { type AppState, appState } from '@/gen3/state/appState';
import { RequestState } from '@/gen3/state/requestState';

interface Request {
  getState: (state: AppState) => RequestState;
  reset: () => void;
  onComplete?: () => void;
}

/**
 * Follows a request that the store runs, while the sheet is open. Every opening resets the state of
 * the request, so that the outcome of an earlier one can't close the sheet.
 */
export function useRequestOutcome({ getState, reset, onComplete }: Request): void {
  const follow = useEffectEvent((now: AppState, before: AppState) => {
    const state = getState(now);
    if (state !== getState(before) && state === RequestState.Complete) onComplete?.();
  });

  useEffect(() => {
    reset();
    const stopFollowing = appState.subscribe((now, before) => follow(now, before));
    return () => {
      stopFollowing();
      reset();
    };
  }, [reset]);
}
