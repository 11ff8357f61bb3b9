import { useAppState } from '@/gen3/state/appState';
import { panelIdsSelector } from '@/gen3/state/selectors';
import { useConnectionLoss, useLossToTell } from '@/gen3/state/useConnectionLoss';
import { useUnheardPanelId } from '@/gen3/state/useHeardPanels';
import { useTranslation } from '@/texts/gen3';
import { Text } from '@/ui-kit';

/** Says that a panel's data are overdue. Draws nothing while the whole home is out of reach. */
export function UnheardPanel() {
  const { t } = useTranslation();
  const hasOthers = useAppState(panelIdsSelector).length > 1;
  const isHomeLost = useConnectionLoss() !== undefined;
  const loss = useLossToTell(useUnheardPanelId());
  if (isHomeLost || !loss) return null;
  return (
    <Text variant="primaryContentText" color="neutral.050" textAlign="center" padding={22}>
      {t(hasOthers ? 'panelConnectivity.onePanelOverdue' : 'panelConnectivity.overdue')}
    </Text>
  );
}
