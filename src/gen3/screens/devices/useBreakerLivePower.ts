import { formatPower } from '@/gen3/state/formatters';
import { getPowerMilliwatts, powerMetricsSelector } from '@/gen3/state/traits/metricSelectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { milliWattsToWatts, validPowerRange } from '@/gen3/state/units';

/** What one breaker's meter reads. Nothing while there is no reading, or no power at all. */
export function useBreakerLivePower(
  panelResourceId: string,
  metricInstanceId: number | undefined,
): string | undefined {
  const watts = useTraitData((data) => {
    const meter =
      metricInstanceId && powerMetricsSelector(panelResourceId)(data)?.[metricInstanceId];
    const milliwatts = meter && getPowerMilliwatts(meter.metrics);
    return milliwatts ? validPowerRange(milliWattsToWatts(milliwatts)) : undefined;
  });
  return watts === undefined ? undefined : formatPower(watts);
}
