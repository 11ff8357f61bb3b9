/*
 * Lists the active faults of the home's panels, or says that there are none. Faults, labels and
 * the state of the connection come from separate hooks, and the screen combines them: known faults
 * are shown even while a panel can't be heard, but the all-clear needs both an empty list and a
 * connection to the panels. A home whose panels aren't known yet therefore shows neither.
 */
import { PanelOffline } from '@/gen3/components/PanelOffline';
import { SettingsScreenLayout } from '@/gen3/components/SettingsScreenLayout';
import { useAppState } from '@/gen3/state/appState';
import { panelIdsSelector } from '@/gen3/state/selectors';
import { prioritizedActiveFaultsSelector } from '@/gen3/state/traits/faultSelectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { useConnectionLoss } from '@/gen3/state/useConnectionLoss';
import { useUnheardPanelId } from '@/gen3/state/useHeardPanels';
import { usePanelLabels } from '@/gen3/state/usePanelLabels';
import { useTranslation } from '@/texts/gen3';
import { Box, Text } from '@/ui-kit';
import { AlertCardListItem } from './AlertCardListItem';

export function SystemAlerts() {
  const { t } = useTranslation();
  const panelIds = useAppState(panelIdsSelector);
  const faults = useTraitData(prioritizedActiveFaultsSelector(panelIds));
  const panelLabels = usePanelLabels();
  // Also handed to PanelOffline, so the notice and the withheld all-clear refer to the same panel.
  // In the condition below, useConnectionLoss comes first because a hook after && could be skipped
  // on some renders, which React doesn't allow.
  const unheardPanelId = useUnheardPanelId();
  // Without a connection to every panel, there may be alerts that the app doesn't know of.
  const isHeard = !useConnectionLoss() && panelIds.length > 0 && !unheardPanelId;

  return (
    <SettingsScreenLayout
      testID="system-alerts"
      headerTitle={t('settings:systemAlerts.headerTitle')}
      showHeaderDivider
      contentContainerStyle={{ flexGrow: 1 }}
    >
      <PanelOffline panelId={unheardPanelId} />
      {faults.length > 0 && (
        <Box gap={12} paddingVertical={24}>
          {faults.map(({ panelId, metadata, oneofKind, severity }) => (
            <AlertCardListItem
              key={`${panelId}-${oneofKind}-${metadata.faultId}`}
              variant={oneofKind}
              severity={severity}
              date={metadata.faultStartOrEndTimestampMs}
              panelName={panelLabels[panelId]}
            />
          ))}
        </Box>
      )}
      {!faults.length && isHeard && (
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
