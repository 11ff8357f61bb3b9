import { goBack, navigateTo } from '@/shell/navigateTo';
import { useTranslation } from '@/texts/gen3';
import { Box, Header, HeaderElement } from '@/ui-kit';
import { InstructionItem } from './InstructionItem';
import { LabeledPcmPicture } from './pictures/ControlModulePicture';

/** The way back to the internet for a panel, under its header. It goes into a `ScrollableScreen`. */
export function WexoConnectivityInstructions() {
  const { t } = useTranslation();
  return (
    <>
      <Header
        withDivider
        title={t('wexoConnectivityLost.title')}
        leftElement={<HeaderElement type="icon" icon="arrowBack" onPress={goBack} />}
      />
      <Box paddingVertical={30} gap={30}>
        <InstructionItem
          testID="router-on-instruction"
          numberIconName="numberOne"
          title={t('wexoConnectivityLost.routerPluggedInOnInstruction')}
        />
        <InstructionItem
          testID="router-off-instruction"
          numberIconName="numberTwo"
          title={t('wexoConnectivityLost.routerPluggedInOffInstruction')}
          imageSrc={LabeledPcmPicture}
          imageSize={{ width: 297, height: 180 }}
          buttonLabel={t('wexoConnectivityLost.buttons.resetAllBreakers')}
          onButtonPress={navigateTo('Backup', { screen: 'ResetBreakers' })}
        />
        <InstructionItem
          testID="router-password-instruction"
          numberIconName="numberThree"
          title={t('wexoConnectivityLost.routerPasswordChangedInstruction')}
          buttonLabel={t('wexoConnectivityLost.buttons.setupWifi')}
          onButtonPress={navigateTo('Settings', { screen: 'SelectWifiNetwork' })}
        />
        <InstructionItem
          testID="wired-connection-instruction"
          numberIconName="numberFour"
          title={t('wexoConnectivityLost.wiredConnectionInstruction')}
        />
      </Box>
    </>
  );
}
