import { MINUTE_TO_MILLISECONDS } from '@/core/constants';
import { FocusPoller } from '@/legacy/api/FocusPoller';
import { smartcarData } from '@/legacy/api/operations/getSmartcarData';

type Subject = Parameters<typeof smartcarData.getSmartcarDataStartPolling>[0];

/** Polls the vehicles at the home's chargers for the screen that has the focus. */
export const vehiclePoller = new FocusPoller(
  (vehicles: Subject) => smartcarData.getSmartcarDataStartPolling(vehicles, MINUTE_TO_MILLISECONDS),
  smartcarData.getSmartcarDataStopPolling,
);
