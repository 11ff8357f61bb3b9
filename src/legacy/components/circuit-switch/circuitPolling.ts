import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { FocusPoller } from '@/legacy/api/FocusPoller';
import { getSelectedSpace } from '@/legacy/api/operations/getSelectedSpace';
import { currentEnv } from '@/platform/environment';
import { useAppDispatch } from '@/store/hooks';

/** Polls the circuit whose dashboard has the focus. */
export const circuitPoller = new FocusPoller(
  (circuit: { panelId: string; spaceId: string }) =>
    getSelectedSpace.getSelectedSpaceStartPolling(circuit, currentEnv.POLL_INTERVAL),
  getSelectedSpace.getSelectedSpaceStopPolling,
);

/** Keeps a circuit's state, power and appliances fresh while the screen has the focus. */
export function useCircuitPolling(panelId: string, spaceId: string): void {
  const dispatch = useAppDispatch();
  useFocusEffect(
    useCallback(() => {
      if (panelId && spaceId) return circuitPoller.watch(dispatch, { panelId, spaceId });
    }, [dispatch, panelId, spaceId]),
  );
}
