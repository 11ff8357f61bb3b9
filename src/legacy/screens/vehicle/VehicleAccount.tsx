/*
 * Shows a picture, a title, a subtitle and one action for the charger that the route names by
 * `hardwareId`. The store decides what they say: a charger without personalization is on its first
 * visit, and a smartcar id means that its vehicle is connected. `Action` reads the store for
 * itself and offers a spinner, a disconnect, a notice or the way into the funnel. Disconnecting
 * asks for consent in a modal first.
 */
import { StyleSheet, View } from 'react-native';
import { WelcomeScreen } from '@/legacy/components/funnel/WelcomeScreen';
import { GradientButtonFlat } from '@/legacy/components/GradientButtonFlat';
import { Text } from '@/legacy/components/Text';
import { TextOnlyButton } from '@/legacy/components/TextOnlyButton';
import { FontsTavelin, PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { disconnectVehicle } from '@/legacy/components/vehicle-connection/disconnectVehicle';
import { navigateToPersonalizationFunel } from '@/legacy/navigation/vehicleNavigation';
import { AlertModalTypes, ModalButtonType, showAlertModal } from '@/shell/alertModal';
import { useRouteParams } from '@/shell/hooks';
import { ModalHandler } from '@/shell/modals';
import { Routes } from '@/shell/routes';
import { useAppSelector } from '@/store/hooks';
import {
  loadingSelector,
  mostUpstreamPanelIdSelector,
  smartcarIdSelector,
  wexoDrivePersonalizationByIdSelector,
  wexoDriveSpaceIdByHardwareIdSelector,
} from '@/store/selectors';
import { buildTranslate, i18n } from '@/texts/legacy';
import { LoadingIndicator } from '@/ui-kit/primitives/LoadingIndicator';
import { GarageScene } from './GarageScene';

const translate = buildTranslate('screens.VehicleAccount');

/** Welcomes the owner of a new charger; later it connects and disconnects that charger's vehicle. */
export function VehicleAccount() {
  const { hardwareId } = useRouteParams(Routes.VEHICLE_ACCOUNT);
  const vehicle = useAppSelector(wexoDrivePersonalizationByIdSelector({ hardwareId }));
  const isConnected = !!useAppSelector(smartcarIdSelector({ hardwareId }));
  // Undefined and an empty object both count as the first time. A single key is enough to end it,
  // even if its value is null.
  const isFirstTime = Object.keys(vehicle ?? {}).length === 0;
  // Used only after the first time; until then the subtitle takes no notice of the connection.
  const connection = isConnected ? 'subtitle.connected' : 'subtitle.disconnected';
  // The text has a blank at each side of its line break, which would indent the second line.
  const title = translate(isFirstTime ? 'titleFirstTime' : 'title').replace(' \n ', '\n');

  return (
    <WelcomeScreen
      title={title}
      subtitle={translate(isFirstTime ? 'subtitleFirstTime' : connection)}
      picture={<GarageScene vehicle={vehicle} isConnected={isConnected} />}
    >
      <View style={styles.action}>
        <Action isFirstTime={isFirstTime} />
      </View>
    </WelcomeScreen>
  );
}

function Action({ isFirstTime }: { isFirstTime: boolean }) {
  // The target screen and its parameters are not used here, only handed on to the funnel.
  const { hardwareId, targetScreen, targetScreenParams } = useRouteParams(Routes.VEHICLE_ACCOUNT);
  const panelId = useAppSelector(mostUpstreamPanelIdSelector);
  const spaceId = useAppSelector(wexoDriveSpaceIdByHardwareIdSelector({ hardwareId }));
  const smartcarId = useAppSelector(smartcarIdSelector({ hardwareId }));
  const isDisconnecting = useAppSelector(loadingSelector('disconnectingSmartCar'));

  // Comes before the check of `smartcarId`, which may still be in the store while the request
  // runs. Otherwise the button would stay and could be pressed a second time.
  if (isDisconnecting) return <LoadingIndicator testID="vehicle-account-loading-indicator" />;
  // Needs no space: the panel, the charger and the smartcar id are enough to disconnect, so this
  // works even while `spaceId` is missing.
  if (smartcarId) {
    return (
      <TextOnlyButton
        text={translate('submitButton.disconnect')}
        textColor={PaletteTavelin.gray600}
        textStyle={styles.disconnect}
        onPress={() =>
          askToDisconnect(() => disconnectVehicle({ panelId, hardwareId, smartcarId }))
        }
      />
    );
  }
  // The funnel is opened for a space, so without one there is only a notice and no button.
  if (!spaceId) {
    return (
      <Text style={styles.noCharger}>
        {i18n.t('screens.WexoDrive2_3_X.Flow.wexoDriveCard.noDataLoaded')}
      </Text>
    );
  }
  // Reached only with a known space and no connected vehicle. A charger that already has a
  // personalization is offered 'connect' instead of 'add', but both lead to the same funnel.
  return (
    <GradientButtonFlat
      text={translate(isFirstTime ? 'submitButton.add' : 'submitButton.connect')}
      onPress={() =>
        navigateToPersonalizationFunel({ hardwareId, spaceId, targetScreen, targetScreenParams })
      }
      testID="add-or-connect-vehicle-button"
    />
  );
}

/**
 * Runs `disconnect` only from the plain button. The primary one keeps the connection and has no
 * callback, so nothing in this screen changes.
 */
const askToDisconnect = (disconnect: () => void) =>
  showAlertModal(
    AlertModalTypes.NO_ICON,
    { title: translate('disconnectModal.title'), text: translate('disconnectModal.subtitle') },
    'vehicle-account-disconnect-alert-modal',
    [
      {
        text: translate('disconnectModal.buttons.keepConnected'),
        buttonType: ModalButtonType.PRIMARY,
      },
      {
        text: translate('disconnectModal.buttons.disconnect'),
        buttonType: ModalButtonType.PLAIN,
        callback() {
          // Closes the question first. The other way round, this call could close a modal that
          // `disconnect` itself had opened.
          ModalHandler.close();
          disconnect();
        },
      },
    ],
    { titleStyle: TextStyles.titleStrong },
  );

/**
 * The least height of `action` holds for each case of `Action`, so the row does not collapse when
 * a small spinner takes the place of a button.
 */
const styles = StyleSheet.create({
  action: { minHeight: 60, alignItems: 'center', justifyContent: 'center' },
  disconnect: { fontFamily: FontsTavelin.semiBold, fontSize: 16 },
  noCharger: { ...TextStyles.paragraph, color: PaletteTavelin.gray600, textAlign: 'center' },
});
