import { useCallback, useState } from 'react';
import { useStore } from 'react-redux';
import { MINUTE_TO_MILLISECONDS } from '@/core/constants';
import { smartcarData } from '@/legacy/api/operations/getSmartcarData';
import { wexoDriveInformation } from '@/legacy/api/operations/getWexoDriveInformation';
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

const { getSmartcarDataStartPolling, getSmartcarDataStopPolling } = smartcarData;
const { getWexoDriveInformationStartPolling, getWexoDriveInformationStopPolling } =
  wexoDriveInformation;

const lacksVehicleData = (state: RootState) =>
  availableWexoDrivesSelector(state)?.some((one) => one.hasSmartcarConnection && !one.smartcar);

/**
 * Keeps the chargers and their vehicles up to date while the screen is in front. Counts the answers about
 * the vehicles: one that brings nothing new leaves no trace in the store.
 */
export function useChargerUpdates(): number {
  const [vehicleUpdates, setVehicleUpdates] = useState(0);
  const { dispatch, getState } = useStore<RootState>();
  const buildingId = useAppSelector(buildingIdSelector);
  const panelId = useAppSelector(mostUpstreamPanelIdSelector);
  const hasVehicle = useAppSelector(isSmartcarConnectedSelector);

  useSafeFocusEffect(
    useCallback(() => {
      if (hasVehicle) {
        // The screen before may have used up the minute's request and left before the answer came.
        if (lacksVehicleData(getState())) {
          dispatch(cleanThrottleTimeStamps([apiActionsTypes.getSmartcarDataStartPolling]));
        }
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
    }, [dispatch, getState, buildingId, panelId, hasVehicle]),
  );
  return vehicleUpdates;
}
