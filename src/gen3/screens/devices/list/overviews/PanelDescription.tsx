import { formatMilliWattsToKW } from '@/gen3/state/formatters';
import { panelPowerMetricSelector } from '@/gen3/state/traits/metricSelectors';
import { resourceConnectivitySelector } from '@/gen3/state/traits/networkSelectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { navigateTo } from '@/shell/navigateTo';
import { useTranslation } from '@/texts/gen3';
import { Box, Button, Icon, Text } from '@/ui-kit';
import { Headline, Line, Lines } from './Lines';
import { OverviewSkeleton } from './OverviewSkeleton';
import { type TopThreeBreakerEntry, useTopThreeCircuitBreakersPower } from './topThreeBreakers';

type OfPanel = { resourceId: string };

/** A panel counts as connected until it is known not to be. */
const usePanelConnectivityStatus = (panelId: string) =>
  useTraitData((data) => resourceConnectivitySelector(panelId)(data)?.isConnected ?? true);

export function PanelDescription({ resourceId }: OfPanel) {
  const isConnected = usePanelConnectivityStatus(resourceId);
  const topThree = useTopThreeCircuitBreakersPower(resourceId);
  if (!isConnected) return <PanelOffline />;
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
  const power = useTraitData((data) =>
    formatMilliWattsToKW(panelPowerMetricSelector(resourceId)(data) ?? 0),
  );
  return <Headline title={t('deviceList.panelOverview.panelPower')} power={power} />;
}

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

function PanelOffline() {
  const { t } = useTranslation();
  return (
    <Box alignItems="center" padding={22} gap={20}>
      <Box flexDirection="row" alignItems="center" gap={10}>
        <Icon name="internet" size={24} color="neutral.000" />
        <Text
          variant="finePrint"
          textTransform="uppercase"
          fontWeight="500"
          letterSpacing={1.5}
          color="neutral.050"
          flexShrink={1}
        >
          {t('panelConnectivity.title')}
        </Text>
      </Box>
      <Button
        variant="primary"
        size="small"
        paddingHorizontal={24}
        label={t('panelConnectivity.troubleshoot')}
        onPress={navigateTo('Devices', { screen: 'Troubleshoot' })}
      />
    </Box>
  );
}
