/*
 * Shows two numbered steps for a battery that has lost its connection, and below them a way to
 * override the grid status. The battery's id comes with the route and is used to look up its title
 * in the trait data, which then names the battery in the first step. The back arrow and the
 * footer's button do the same thing: both go back.
 */
import { InstructionItem } from '@/gen3/components/InstructionItem';
import { ADD_BATTERY_BACKUP_WEXO_SUPPORT_URL } from '@/gen3/navigation/webAddresses';
import { backupSystemNameSelector } from '@/gen3/state/traits/deviceSelectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { openOutside } from '@/platform/openOutside';
import { useRouteParams } from '@/shell/hooks/focus';
import { goBack, navigateTo } from '@/shell/navigateTo';
import { useTranslation } from '@/texts/gen3';
import { Box, Button, Header, HeaderElement, Text, Touchable } from '@/ui-kit';
import { FooterScreen } from './FooterScreen';

export function BatteryConnectivityLost() {
  const { t } = useTranslation();
  const { batteryResourceId } = useRouteParams('BatteryConnectivityLost');
  // The selector takes a list of ids and its result is read by id, so the single id goes in and is
  // used again to get its title out. An entry that is missing is no string either, so it ends in
  // the same general battery title as a numeric one.
  const titleKey = useTraitData(backupSystemNameSelector([batteryResourceId]))[batteryResourceId];
  // A model that this version of the app doesn't know has only a number, which reads badly here.
  const batteryName = t(typeof titleKey === 'string' ? titleKey : 'devices:carousel.title.battery');

  // The middle box takes up spare height, which pushes the override link down to just above the
  // footer on a tall screen. When the content is too tall, it scrolls while the footer stays in
  // view.
  return (
    <FooterScreen
      testID="battery-connectivity-lost"
      footer={<Button variant="primary" label={t('common:close')} onPress={goBack} />}
    >
      <Header
        title={t('batteryConnectivityLost.title')}
        leftElement={<HeaderElement type="icon" icon="arrowBack" onPress={goBack} />}
      />
      <Box flexGrow={1} paddingTop={15} gap={30}>
        <InstructionItem
          testID="confirm-connectivity-instruction"
          numberIconName="numberOne"
          title={t('batteryConnectivityLost.confirmConnectivityInfo', { batteryName })}
        />
        <InstructionItem
          testID="ensure-wiring-instruction"
          numberIconName="numberTwo"
          title={t('batteryConnectivityLost.ensureWiringInfo')}
          buttonLabel={t('batteryConnectivityLost.supportButtonLabel')}
          onButtonPress={() => openOutside(ADD_BATTERY_BACKUP_WEXO_SUPPORT_URL)}
        />
      </Box>
      <Box alignItems="flex-start" paddingHorizontal={22} paddingTop={30} paddingBottom={11}>
        <Text variant="primaryContentText" color="secondaryText">
          {t('batteryConnectivityLost.restorePower')}
        </Text>
        <Touchable dims onPress={navigateTo('OverrideGridStatus')}>
          <Text variant="primaryContentLink" color="primaryText" paddingVertical={11}>
            {t('batteryConnectivityLost.overrideGridStatus')}
          </Text>
        </Touchable>
      </Box>
    </FooterScreen>
  );
}
