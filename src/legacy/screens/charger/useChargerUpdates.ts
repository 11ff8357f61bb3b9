import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { useStore } from 'react-redux';
import { FocusPoller } from '@/legacy/api/FocusPoller';
import { wexoDriveInformation } from '@/legacy/api/operations/getWexoDriveInformation';
import { vehiclePoller } from '@/legacy/components/vehicle-connection/vehiclePoller';
import { currentEnv } from '@/platform/environment';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import { cleanThrottleTimeStamps } from '@/shell/graphql/throttling';
import { useSafeFocusEffect } from '@/shell/hooks';
import type { RootState } from '@/store';
import { useAppSelector } from '@/store/hooks';
import {
  availableWexoDrivesSelector,
  buildingIdSelector,
  isSmartcarConnectedSelector,
  mostUpstreamPanelIdSelector,
} from '@/store/selectors';

const chargerPoller = new FocusPoller(
  (variables: { buildingId: string }) =>
    wexoDriveInformation.getWexoDriveInformationStartPolling(
      { variables },
      currentEnv.POLL_INTERVAL,
    ),
  wexoDriveInformation.getWexoDriveInformationStopPolling,
);

const lacksVehicleData = (state: RootState) =>
  availableWexoDrivesSelector(state)?.some((one) => one.hasSmartcarConnection && !one.smartcar);

/**
 * Keeps the chargers and their vehicles up to date while the screen is in front. Returns how many
 * answers about the vehicles have come, since an answer without news doesn't change the store.
 */
export function useChargerUpdates(): number {
  const [vehicleUpdates, setVehicleUpdates] = useState(0);
  const { dispatch, getState } = useStore<RootState>();
  const buildingId = useAppSelector(buildingIdSelector);
  const panelId = useAppSelector(mostUpstreamPanelIdSelector);
  const hasVehicle = useAppSelector(isSmartcarConnectedSelector);

  useFocusEffect(
    useCallback(() => {
      if (!hasVehicle) return;
      // The previous screen may have sent this minute's only request and closed before the answer.
      if (lacksVehicleData(getState())) {
        dispatch(cleanThrottleTimeStamps([apiActionsTypes.getSmartcarDataStartPolling]));
      }
      const onComplete = () => setVehicleUpdates((count) => count + 1);
      return vehiclePoller.watch(dispatch, { variables: { panelId }, onComplete });
    }, [dispatch, getState, panelId, hasVehicle]),
  );
  useSafeFocusEffect(
    useCallback(() => chargerPoller.watch(dispatch, { buildingId }), [dispatch, buildingId]),
  );
  return vehicleUpdates;
}
