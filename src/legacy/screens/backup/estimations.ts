import { MINUTE_TO_MILLISECONDS } from '@/core/constants';
import { getTimeNumbers } from '@/core/utilities';
import type { BatteryPredictions } from '@/store/building';
import type { SpaceOffGridPriority } from '@/store/enums';
import type { SpaceData } from '@/store/spaces';

/**
 * A time in its two largest units: 1d 2h, 2h 5m, 5m. Predictions that contradict each other give a
 * negative time, which becomes 0m.
 */
export function getTimeString(minutes: number): string {
  const time = getTimeNumbers(Math.max(Math.round(minutes), 0) * MINUTE_TO_MILLISECONDS);
  if (time.days) return `${time.days}d ${time.hours}h`;
  return time.hours ? `${time.hours}h ${time.minutes}m` : `${time.minutes}m`;
}

interface Battery {
  isChargeUnknown: boolean;
  batteryPercentage: number;
  backupReserve: number;
  batteryPredictions?: BatteryPredictions | null;
  isFullCharge: boolean;
}

/**
 * The backup time that a move to the left costs, and the time that a move to the right gains:
 * undefined if there is no column on that side, empty while the time isn't known. With a known
 * charge, both are 0m if that is below the reserve or if there are no predictions.
 */
export function getChangingPriorityEstimations(
  circuit: SpaceData,
  { isChargeUnknown, batteryPercentage, backupReserve, batteryPredictions, isFullCharge }: Battery,
): [previous: string | undefined, next: string | undefined] {
  const isEmpty = !batteryPredictions || batteryPercentage < backupReserve;
  if (isEmpty && !isChargeUnknown) return ['0m', '0m'];
  const field = isFullCharge ? 'totalTime' : 'totalTimeRemaining';
  const present = batteryPredictions?.[field] ?? 0;
  const possibilities = circuit.batteryTimeRemainingPossibilities;
  const estimate = (priority: SpaceOffGridPriority, sign: 1 | -1) => {
    // The card can already be moved before the panel has reported how that changes the backup time.
    if (!possibilities || isChargeUnknown) return '';
    const difference = (possibilities[priority]?.[field] ?? 0) - present;
    return getTimeString((sign * difference) / MINUTE_TO_MILLISECONDS);
  };
  const gain = (priority: SpaceOffGridPriority) => estimate(priority, 1);
  const loss = (priority: SpaceOffGridPriority) => estimate(priority, -1);

  switch (circuit.offGridPriority) {
    case 'HIGH':
      return [undefined, gain('LOW')];
    case 'LOW':
      return [loss('HIGH'), gain('NON_ESSENTIAL')];
    case 'NON_ESSENTIAL':
      return [loss('LOW'), undefined];
    default:
      return [undefined, undefined];
  }
}
