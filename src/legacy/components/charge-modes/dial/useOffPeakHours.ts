import { useAppSelector } from '@/store/hooks';
import { utilityRatePlanSelector } from '@/store/selectors';

function hourOf(time?: string | null): number | undefined {
  const hour = Number.parseInt(time ?? '', 10);
  return Number.isNaN(hour) ? undefined : hour % 24;
}

/** The whole hours at which the rate plan's off-peak window begins and ends, where they are known. */
export function useOffPeakHours(): { fromHour?: number; toHour?: number } {
  const ratePlan = useAppSelector(utilityRatePlanSelector);
  return { fromHour: hourOf(ratePlan?.startTime), toHour: hourOf(ratePlan?.endTime) };
}
