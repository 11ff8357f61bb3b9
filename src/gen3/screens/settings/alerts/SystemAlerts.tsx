import { useAppState } from '@/gen3/state/appState';
import { panelIdSelector } from '@/gen3/state/selectors';
import { prioritizedActiveFaultsSelector } from '@/gen3/state/traits/faultSelectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { SettingsScreenLayout } from '@/shell/SettingsScreenLayout';
import { useTranslation } from '@/texts/gen3';
import { Box, Text } from '@/ui-kit';
import { AlertCardListItem } from './AlertCardListItem';

export function SystemAlerts() {
  const { t } = useTranslation();
  const panelId = useAppState(panelIdSelector);
  const faults = useTraitData(prioritizedActiveFaultsSelector(panelId));

  return (
    <SettingsScreenLayout
      testID="system-alerts"
      headerTitle={t('settings:systemAlerts.headerTitle')}
      showHeaderDivider
      contentContainerStyle={{ flexGrow: 1 }}
    >
      {faults.length ? (
        <Box gap={12} paddingVertical={24}>
          {faults.map(({ metadata, oneofKind, severity }) => (
            <AlertCardListItem
              key={`${oneofKind}-${metadata.faultId}`}
              variant={oneofKind}
              severity={severity}
              date={metadata.faultStartOrEndTimestampMs}
            />
          ))}
        </Box>
      ) : (
        <Box flexGrow={1} justifyContent="center" gap={8} paddingVertical={24}>
          <Text variant="header4" color="primaryText" textAlign="center">
            {t('settings:systemAlerts.noAlertsTitle')}
          </Text>
          <Text variant="primaryContentText" color="secondaryText" textAlign="center">
            {t('settings:systemAlerts.noAlertsSubtitle')}
          </Text>
        </Box>
      )}
    </SettingsScreenLayout>
  );
}
