/*
 * Shows a panel's total power and the three breakers that draw the most. The ranking hook supplies
 * the rows, while the total is read separately in `PanelPower`, so the two can change
 * independently.
 */
import { formatMilliWattsToKW } from '@/gen3/state/formatters';
import { panelPowerMetricSelector } from '@/gen3/state/traits/metricSelectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { useTranslation } from '@/texts/gen3';
import { Box, Text } from '@/ui-kit';
import { Headline, Line, Lines } from './Lines';
import { OverviewSkeleton } from './OverviewSkeleton';
import { type TopThreeBreakerEntry, useTopThreeCircuitBreakersPower } from './topThreeBreakers';

type OfPanel = { resourceId: string };

export function PanelDescription({ resourceId }: OfPanel) {
  const topThree = useTopThreeCircuitBreakersPower(resourceId);
  // The list is empty until breakers have arrived, so that counts as loading.
  if (!topThree.length) return <OverviewSkeleton />;
  return (
    <Lines>
      <PanelPower resourceId={resourceId} />
      {topThree.map((entry) => (
        <PanelItem key={entry.breakerId} {...entry} />
      ))}
    </Lines>
  );
}

function PanelPower({ resourceId }: OfPanel) {
  const { t } = useTranslation();
  // A panel without a power reading shows 0kW and doesn't hold back the breaker rows.
  const power = useTraitData((data) =>
    formatMilliWattsToKW(panelPowerMetricSelector(resourceId)(data) ?? 0),
  );
  return <Headline title={t('deviceList.panelOverview.panelPower')} power={power} />;
}

/**
 * With three circuits the name is followed by +2. The count is a text of its own, so a long name
 * is cut short without losing it. A breaker without a reading says 0kW in grey, a measured zero
 * the same in green.
 */
const PanelItem = ({ firstCircuitName, circuitCount, powerValue }: TopThreeBreakerEntry) => (
  <Line testID="top-breaker">
    <Box flexDirection="row" flexShrink={1}>
      <Text variant="secondaryContentText" color="neutral.600" numberOfLines={1} flexShrink={1}>
        {firstCircuitName}
      </Text>
      {circuitCount > 1 && (
        <Text variant="secondaryContentText" color="neutral.600">
          {` +${circuitCount - 1}`}
        </Text>
      )}
    </Box>
    <Text
      variant="secondaryContentHighlight"
      color={powerValue === undefined ? 'neutral.600' : 'green.450'}
      flexShrink={0}
      fontVariant={['tabular-nums']}
    >
      {formatMilliWattsToKW(powerValue ?? 0)}
    </Text>
  </Line>
);
