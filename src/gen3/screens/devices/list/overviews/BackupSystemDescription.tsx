/*
 * Shows a battery's state, power, charge and remaining time as one press target that opens the
 * battery priorities. A single selector delivers finished labels, so the component only lays them
 * out, and a skeleton stands in until the selector has a result.
 */
import { useAppState } from '@/gen3/state/appState';
import { currentSiteIdSelector } from '@/gen3/state/selectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { navigateTo } from '@/shell/navigateTo';
import { useTranslation } from '@/texts/gen3';
import { Text, Touchable } from '@/ui-kit';
import { backupSystemOverviewDataSelector } from './backupSystemOverviewData';
import { Headline, Line, Lines } from './Lines';
import { OverviewSkeleton } from './OverviewSkeleton';

export function BackupSystemDescription({ resourceId }: { resourceId: string }) {
  const { t } = useTranslation();
  const siteId = useAppState(currentSiteIdSelector);
  // The site id is needed because the battery's power comes from the site's metering, while charge
  // and remaining time are the battery's own traits.
  const battery = useTraitData(backupSystemOverviewDataSelector(resourceId, siteId));
  if (!battery) return <OverviewSkeleton />;
  return (
    <Touchable
      dims
      testID="battery-overview"
      accessibilityHint={t('devices:carousel.opensBatteryPriorities')}
      onPress={navigateTo('Backup', { screen: 'BatteryPriorities' })}
    >
      <Lines>
        <Headline title={battery.batteryStateLabel} power={battery.batteryPowerLabel} />
        <BackupSystemItem
          title={t('deviceList.backupSystemOverview.batteryPercentageLabel')}
          value={battery.batteryPercentageLabel}
        />
        <BackupSystemItem
          title={t('deviceList.backupSystemOverview.batteryRemainingTimeLabel')}
          value={battery.batteryRemainingTimeLabel}
        />
      </Lines>
    </Touchable>
  );
}

/**
 * The label may shrink but the value may not, so a long label can't squeeze the figure. Tabular
 * digits keep the value from jittering as it changes.
 */
const BackupSystemItem = ({ title, value }: { title: string; value: string }) => (
  <Line>
    <Text variant="secondaryContentText" color="neutral.600" flexShrink={1}>
      {title}
    </Text>
    <Text
      variant="secondaryContentText"
      color="neutral.000"
      flexShrink={0}
      fontVariant={['tabular-nums']}
    >
      {value}
    </Text>
  </Line>
);
