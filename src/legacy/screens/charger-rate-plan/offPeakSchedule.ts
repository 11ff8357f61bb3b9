import { offPeakHoursOf } from '@/legacy/components/charge-modes/dial/useOffPeakHours';
import { observeEveryday } from '@/store/chargeOptions';
import type { RatePlan } from '@/store/wexoDrive';

export type OffPeakSchedule = { fromHour: number; toHour: number; observeOnDays: number[] };

/** When a plan is cheapest. A plan that lacks the start or the end has no schedule to recommend. */
export function offPeakScheduleOf(plan?: RatePlan | null): OffPeakSchedule | undefined {
  const { fromHour, toHour } = offPeakHoursOf(plan);
  if (fromHour === undefined || toHour === undefined) return undefined;
  return { fromHour, toHour, observeOnDays: plan?.observeOnDays ?? observeEveryday };
}
