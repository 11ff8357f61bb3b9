/*
 * Lists four steps for restoring a panel's connection, under a header with a back arrow. The
 * second step leads to resetting the breakers and the third to the panel's set-up page. The third
 * also names the network to join, which is derived from the serial number of the home's first
 * panel, read from the app's state and then from that panel's trait data.
 */
import { useAppState } from '@/gen3/state/appState';
import { panelIdsSelector } from '@/gen3/state/selectors';
import { deviceDescriptionInstanceSelector } from '@/gen3/state/traits/deviceSelectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { getNetworkName, openPanelSetUpPage } from '@/shell/accessPoint';
import { goBack, navigateTo } from '@/shell/navigateTo';
import { useTranslation } from '@/texts/gen3';
import { Box, Header, HeaderElement } from '@/ui-kit';
import { InstructionItem } from './InstructionItem';
import { LabeledPcmPicture } from './pictures/ControlModulePicture';

/** How to get a panel back online, with the screen's header. It goes into a `ScrollableScreen`. */
export function WexoConnectivityInstructions() {
  const { t } = useTranslation();
  // The name may be missing, for instance while the serial number is unknown. The third step then
  // drops its sentence about joining the network: `filter(Boolean)` removes the empty entry, so
  // `join` leaves no blank lines after the first sentence.
  const networkName = getNetworkName(useGatewaySerialNumber());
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
          title={[
            t('wexoConnectivityLost.routerPasswordChangedInstruction'),
            networkName && t('wexoConnectivityLost.joinPanelNetwork', { networkName }),
          ]
            .filter(Boolean)
            .join('\n\n')}
          buttonLabel={t('wexoConnectivityLost.buttons.setupWifi')}
          onButtonPress={openPanelSetUpPage}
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

/** The home's first panel is the gateway that connects the home to the internet. */
function useGatewaySerialNumber(): string | undefined {
  // Undefined while the list of panels is empty. The order of the list matters here, since the
  // first entry is taken to be the gateway.
  const gatewayId = useAppState((state) => panelIdsSelector(state)[0]);
  // Gives undefined, not an error, when there is no description for this id, and the caller has to
  // cope with that.
  return useTraitData(
    (data) => deviceDescriptionInstanceSelector(gatewayId)(data)?.state.serialNumber,
  );
}
