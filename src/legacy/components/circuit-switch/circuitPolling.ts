import { useFocusEffect } from '@react-navigation/native';
import type { Dispatch } from '@reduxjs/toolkit';
import { useCallback } from 'react';
import { getSelectedSpace } from '@/legacy/api/operations/getSelectedSpace';
import { currentEnv } from '@/platform/environment';
import { useAppDispatch } from '@/store/hooks';

/** The circuit whose dashboard has the focus. Every tab can hold one, and there is one poller. */
let watched: { panelId: string; spaceId: string } | undefined;

export function pauseCircuitPolling(dispatch: Dispatch): void {
  dispatch(getSelectedSpace.getSelectedSpaceStopPolling());
}

/** Does nothing once the dashboard has been left. */
export function resumeCircuitPolling(dispatch: Dispatch): void {
  if (!watched) return;
  dispatch(getSelectedSpace.getSelectedSpaceStartPolling(watched, currentEnv.POLL_INTERVAL));
}

/** Keeps a circuit's state, power and appliances fresh while the screen has the focus. */
export function useCircuitPolling(panelId: string, spaceId: string): void {
  const dispatch = useAppDispatch();
  useFocusEffect(
    useCallback(() => {
      if (!panelId || !spaceId) return;
      const circuit = { panelId, spaceId };
      watched = circuit;
      pauseCircuitPolling(dispatch);
      resumeCircuitPolling(dispatch);
      return () => {
        // A dashboard that opens in another tab starts before this one hears of it.
        if (watched !== circuit) return;
        watched = undefined;
        pauseCircuitPolling(dispatch);
      };
    }, [dispatch, panelId, spaceId]),
  );
}
