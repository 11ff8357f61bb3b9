/*
 * Shows whether a home's solar is producing, with its present power and the energy of the day. The
 * two come from different sources: the power from the site's live metering, the energy from a
 * query in `SolarOverview`. The page therefore waits for the power alone, and the energy rows join
 * the headline when they come.
 */
import { useIsFocused } from '@react-navigation/native';
import { formatEnergyValueInKWH, formatPowerValueInKW } from '@/gen3/state/formatters';
import { useSolarToday } from '@/gen3/state/graphql/solarToday';
import { sitePowerMetricSelector } from '@/gen3/state/traits/metricSelectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { milliWattsToWatts } from '@/gen3/state/units';
import type { SiteInstantPower } from '@/messages/io/wexo/traits/metering/common/common';
import { useTranslation } from '@/texts/gen3';
import { Text } from '@/ui-kit';
import { Headline, Line, Lines } from './Lines';
import { OverviewSkeleton } from './OverviewSkeleton';

/**
 * Keeps a missing reading apart from zero: the first leads to the skeleton, the second to an idle
 * headline.
 */
function getSolarCurrentProductionInWatts(sitePower: SiteInstantPower | undefined) {
  const milliwatts = sitePower?.solar?.power?.realPowerMilliwatts;
  return milliwatts === undefined ? undefined : milliWattsToWatts(milliwatts);
}

/** One page for all the solar of a home, so the resource is the site. */
export function SolarDescription({ resourceId }: { resourceId: string }) {
  const { t } = useTranslation();
  const solar = useTraitData((data) => {
    const watts = getSolarCurrentProductionInWatts(sitePowerMetricSelector(resourceId)(data));
    // An `undefined` result means loading, while an object without `production` means idle. Zero
    // and negative watts are idle, so -20 W shows no figure.
    if (watts === undefined) return undefined;
    return { production: watts > 0 ? formatPowerValueInKW(watts) : undefined };
  });
  if (!solar) return <OverviewSkeleton />;
  // Tests the formatted text, not the number. A single watt gives '0kW', which isn't empty and so
  // still counts as producing.
  const state = solar.production ? 'solarProducing' : 'solarIdle';
  return (
    <Lines>
      <Headline title={t(`deviceList.solarOverview.title.${state}`)} power={solar.production} />
      <SolarOverview siteId={resourceId} />
    </Lines>
  );
}

/** The day's energy. A home without a battery has no row for one. */
function SolarOverview({ siteId }: { siteId: string }) {
  // The query is told whether the screen has focus. The empty object covers a hook that returns
  // nothing yet.
  const { solar, hasStorage } = useSolarToday(siteId, { isShown: useIsFocused() }) ?? {};
  if (!solar) return null;
  return (
    <>
      <SolarEnergyProductionText title="totalToday" energy={solar.totalToday} />
      <SolarEnergyProductionText title="toGrid" energy={solar.toGrid} />
      {hasStorage && <SolarEnergyProductionText title="toBattery" energy={solar.toBattery} />}
      <SolarEnergyProductionText title="toHome" energy={solar.toHome} />
    </>
  );
}

interface EnergyProps {
  title: 'totalToday' | 'toGrid' | 'toBattery' | 'toHome';
  /** In kilowatt-hours. */
  energy: { value: number | null } | null;
}

function SolarEnergyProductionText({ title, energy }: EnergyProps) {
  const { t } = useTranslation();
  // The loose comparison catches `null` and `undefined` but lets 0 through, which gets its row.
  // The formatter below takes watt-hours, so 10.2 is passed as 10,200 and comes out as 10.2kWh.
  if (energy?.value == null) return null;
  return (
    <Line testID="solar-energy">
      <Text variant="secondaryContentText" color="neutral.600" flexShrink={1}>
        {t(`deviceList.solarOverview.description.${title}`)}
      </Text>
      <Text
        variant="secondaryContentHighlight"
        color="neutral.000"
        flexShrink={0}
        fontVariant={['tabular-nums']}
      >
        {formatEnergyValueInKWH(energy.value * 1000)}
      </Text>
    </Line>
  );
}
