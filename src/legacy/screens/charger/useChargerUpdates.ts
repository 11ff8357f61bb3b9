import { useCallback, useState } from 'react';
import { MINUTE_TO_MILLISECONDS } from '@/core/constants';
import { smartcarData } from '@/legacy/api/operations/getSmartcarData';
import { wexoDriveInformation } from '@/legacy/api/operations/getWexoDriveInformation';
import { currentEnv } from '@/platform/environment';
import { useSafeFocusEffect } from '@/shell/hooks';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import {
  buildingIdSelector,
  isSmartcarConnectedSelector,
  mostUpstreamPanelIdSelector,
} from '@/store/selectors';

const { getSmartcarDataStartPolling, getSmartcarDataStopPolling } = smartcarData;
const { getWexoDriveInformationStartPolling, getWexoDriveInformationStopPolling } =
  wexoDriveInformation;

/**
 * Keeps the chargers and their vehicles up to date while the screen is in front. Counts the answers about
 * the vehicles: one that brings nothing new leaves no trace in the store.
 */
export function useChargerUpdates(): number {
  const [vehicleUpdates, setVehicleUpdates] = useState(0);
  const dispatch = useAppDispatch();
  const buildingId = useAppSelector(buildingIdSelector);
  const panelId = useAppSelector(mostUpstreamPanelIdSelector);
  const hasVehicle = useAppSelector(isSmartcarConnectedSelector);

  useSafeFocusEffect(
    useCallback(() => {
      if (hasVehicle) {
        const onComplete = () => setVehicleUpdates((count) => count + 1);
        dispatch(
          getSmartcarDataStartPolling(
            { variables: { panelId }, onComplete },
            MINUTE_TO_MILLISECONDS,
          ),
        );
      }
      const variables = { buildingId };
      dispatch(getWexoDriveInformationStartPolling({ variables }, currentEnv.POLL_INTERVAL));
      return () => {
        dispatch(getSmartcarDataStopPolling());
        dispatch(getWexoDriveInformationStopPolling());
      };
    }, [dispatch, buildingId, panelId, hasVehicle]),
  );
  return vehicleUpdates;
}
