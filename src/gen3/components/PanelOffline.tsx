import { navigateTo } from '@/shell/navigateTo';
import { useTranslation } from '@/texts/gen3';
import { Box, Button, Icon, Text } from '@/ui-kit';

/** In place of figures that are no longer so. */
export function PanelOffline() {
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
