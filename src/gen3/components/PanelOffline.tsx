import { CONNECTION_LOSS_TEXTS, useLossToTell } from '@/gen3/state/useConnectionLoss';
import { navigateTo } from '@/shell/navigateTo';
import { useTranslation } from '@/texts/gen3';
import { Box, Button, Icon, Text } from '@/ui-kit';

/**
 * Stands in place of the states of a panel, or of the home, and says why they are missing or may be
 * out of date. Draws nothing while they are current, or may still arrive soon.
 */
export function PanelOffline({ panelId }: { panelId?: string }) {
  const { t } = useTranslation();
  const loss = useLossToTell(panelId);
  const isHomeLost = useLossToTell() !== undefined;
  if (!loss) return null;
  if (loss === 'unknown') {
    return (
      <Text variant="primaryContentText" color="neutral.050" textAlign="center" padding={22}>
        {t(isHomeLost ? CONNECTION_LOSS_TEXTS[loss] : 'panelConnectivity.overdue')}
      </Text>
    );
  }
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
          {t(CONNECTION_LOSS_TEXTS[loss])}
        </Text>
      </Box>
      {loss === 'home' && (
        <Button
          variant="primary"
          size="small"
          paddingHorizontal={24}
          label={t('panelConnectivity.troubleshoot')}
          onPress={navigateTo('Devices', { screen: 'Troubleshoot' })}
        />
      )}
    </Box>
  );
}
