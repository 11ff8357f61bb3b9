/*
 * Looks up one meter's reading by its id and formats it as text in watts.
 */
import { formatPower } from '@/gen3/state/formatters';
import { getPowerMilliwatts, powerMetricsSelector } from '@/gen3/state/traits/metricSelectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { milliWattsToWatts, validPowerRange } from '@/gen3/state/units';

/** The power that one breaker's meter reports. Undefined without a reading, and for exactly 0. */
export function useBreakerLivePower(
  panelResourceId: string,
  metricInstanceId: number | undefined,
): string | undefined {
  const watts = useTraitData((data) => {
    // An id of 0 counts as no meter, just like undefined.
    const meter =
      metricInstanceId && powerMetricsSelector(panelResourceId)(data)?.[metricInstanceId];
    const milliwatts = meter && getPowerMilliwatts(meter.metrics);
    // Negative power is truthy and passes, so -5 W reads "-5W".
    return milliwatts ? validPowerRange(milliWattsToWatts(milliwatts)) : undefined;
  });
  return watts === undefined ? undefined : formatPower(watts);
}
