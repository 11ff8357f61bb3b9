/*
 * Asks the server to end the connection and brings the store in line with the outcome. The
 * `disconnectingSmartCar` flag is raised before the request and lowered on either outcome; while
 * it is up, further calls return without effect.
 */
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import { tellLostConnection } from '@/shell/graphql/requestErrors';
import { cleanThrottleTimeStamps } from '@/shell/graphql/throttling';
import { AnalyticsService } from '@/shell/services/analytics';
import { store } from '@/store';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { setLoading } from '@/store/app';
import { batchActions } from '@/store/batchActions';
import { updateSelectedWexoDrive } from '@/store/wexoDrive';
import { openRetryDisconnectModal } from './retryModals';
import { smartcarDisconnect, type VehicleConnectionIds } from './smartcar';

/**
 * Merged into the charger's stored data to blank what came from the vehicle.
 */
const NO_VEHICLE_DATA = {
  latestMeasurementPercent: null,
  latestMeasurementRange: null,
  smartcar: null,
  hasSmartcarConnection: null,
};

const record = (action: AnalyticsAction, properties: Record<string, unknown>) =>
  AnalyticsService.trackEvent(AnalyticsObject.SMARTCAR_DISCONNECTION, action, properties);

/** Ends a charger's vehicle connection. After a refusal it offers to try again. */
export function disconnectVehicle(ids: VehicleConnectionIds, onDisconnected?: () => void): void {
  const { dispatch, getState } = store;
  if (getState().app.loading.disconnectingSmartCar) return;
  dispatch(setLoading({ disconnectingSmartCar: true }));

  // The callback runs first, while the store still holds the vehicle's data. One batch then clears
  // the data, the throttle and the flag together.
  const forgetVehicle = () => {
    onDisconnected?.();
    dispatch(
      batchActions([
        updateSelectedWexoDrive({ hardwareId: ids.hardwareId, data: NO_VEHICLE_DATA }),
        // Lets the next vehicle's data load at once, not only a minute after the last request.
        cleanThrottleTimeStamps([apiActionsTypes.getSmartcarDataStartPolling]),
        setLoading({ disconnectingSmartCar: false }),
      ]),
    );
    record(AnalyticsAction.SUCCEEDED, { success: true });
  };
  const offerRetry = (error: Error) => {
    record(AnalyticsAction.FAILED, { success: false, error: String(error) });
    // The flag has to fall before the modal opens: it disables the modal's buttons, and a retry
    // would stop at the check at the top.
    dispatch(setLoading({ disconnectingSmartCar: false }));
    // A lost connection has been told to the user by this call, so no second message follows.
    if (tellLostConnection(error)) return;
    openRetryDisconnectModal(() => disconnectVehicle(ids, onDisconnected));
  };
  smartcarDisconnect(ids, forgetVehicle, offerRetry);
}
