import { useAppSelector } from '@/store/hooks';
import { utilityRatePlanSelector } from '@/store/selectors';
import type { RatePlan } from '@/store/wexoDrive';

function hourOf(time?: string | null): number | undefined {
  const hour = Number.parseInt(time ?? '', 10);
  return Number.isNaN(hour) ? undefined : hour % 24;
}

/** The whole hours at which a rate plan's off-peak window begins and ends, where they are known. */
export function offPeakHoursOf(ratePlan?: RatePlan | null): { fromHour?: number; toHour?: number } {
  return { fromHour: hourOf(ratePlan?.startTime), toHour: hourOf(ratePlan?.endTime) };
}

export const useOffPeakHours = () => offPeakHoursOf(useAppSelector(utilityRatePlanSelector));
