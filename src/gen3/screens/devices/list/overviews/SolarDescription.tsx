import { formatPowerValueInKW } from '@/gen3/state/formatters';
import { sitePowerMetricSelector } from '@/gen3/state/traits/metricSelectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { milliWattsToWatts } from '@/gen3/state/units';
import type { SiteInstantPower } from '@/messages/io/wexo/traits/metering/common/common';
import { useTranslation } from '@/texts/gen3';
import { Headline, Lines } from './Lines';
import { OverviewSkeleton } from './OverviewSkeleton';

function getSolarCurrentProductionInWatts(sitePower: SiteInstantPower | undefined) {
  const milliwatts = sitePower?.solar?.power?.realPowerMilliwatts;
  return milliwatts === undefined ? undefined : milliWattsToWatts(milliwatts);
}

/** One page for all the solar of a home, so the resource is the site. */
export function SolarDescription({ resourceId }: { resourceId: string }) {
  const { t } = useTranslation();
  const solar = useTraitData((data) => {
    const watts = getSolarCurrentProductionInWatts(sitePowerMetricSelector(resourceId)(data));
    if (watts === undefined) return undefined;
    return { production: watts > 0 ? formatPowerValueInKW(watts) : undefined };
  });
  if (!solar) return <OverviewSkeleton />;
  const state = solar.production ? 'solarProducing' : 'solarIdle';
  return (
    <Lines>
      <Headline title={t(`deviceList.solarOverview.title.${state}`)} power={solar.production} />
    </Lines>
  );
}
