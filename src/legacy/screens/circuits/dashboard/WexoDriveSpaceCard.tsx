/*
 * Shows the vehicle of a charger's circuit on the circuit dashboard, as a card that opens the
 * drive screen. Two facts from the store shape it: whether vehicle accounts can be connected at
 * all, and whether this charger has such a connection. They decide the card's height, the text
 * inside it, and whether the way onward is a link in the title or a button over the card. The
 * charger is found by space id, and its hardware id then goes along with each navigation.
 */
import { StyleSheet, View } from 'react-native';
import { CustomIcon } from '@/legacy/components/CustomIcon';
import { ArrowLink } from '@/legacy/components/cards/ArrowLink';
import { capitalizeWexoDriveMaker } from '@/legacy/components/charger-avatar/capitalizeWexoDriveMaker';
import { getDriveAvatarIconKey } from '@/legacy/components/charger-avatar/vehiclePictures';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { IconPosition, WideButton } from '@/legacy/components/WideButton';
import {
  navigateToPersonalizationFunel,
  navigateToVehicleAccount,
} from '@/legacy/navigation/vehicleNavigation';
import { navigateTo } from '@/shell/navigateTo';
import { Routes } from '@/shell/routes';
import { useAppSelector } from '@/store/hooks';
import {
  smartcarEnabledSelector,
  wexoDriveByIdSelector,
  wexoDriveIndexByIdSelector,
} from '@/store/selectors';
import type { WexoDriveData } from '@/store/wexoDrive';
import { buildTranslate } from '@/texts/legacy';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';
import { BlockTitle } from './BlockTitle';

const translate = buildTranslate('screens.WexoDrive2_3_X.CircuitDashboard');

/**
 * Missing parts leave no gap: a model "X" without a version, of the year 2020, gives "X 2020".
 * Without a model the result is empty, even if the version or year is known.
 */
export const getTitle = (model?: string | null, version?: string | null, year?: number | null) =>
  model ? [model, version, year].filter(Boolean).join(' ') : '';

/**
 * The heights are fixed because the connect button is laid over the card and can't stretch it.
 * That button takes 56 plus 16 below it, so the unconnected card needs 201 where the connected one
 * gets by with 133. When connecting isn't possible, isConnected has no effect and the card is 70
 * high.
 */
export function getWideButtonContainerStyle(canConnect: boolean, isConnected: boolean) {
  if (!canConnect) return { height: 70 };
  return { height: isConnected ? 133 : 201 };
}

/** The vehicle that the charger's circuit feeds. */
export function WexoDriveSpaceCard({ spaceId, testID }: { spaceId: string; testID?: string }) {
  // This is a selector, not the charger itself; the calls below apply it to the state. It may find
  // no charger, so each of them has a fallback.
  const charger = wexoDriveByIdSelector({ spaceId });
  const hardwareId = useAppSelector((state) => charger(state)?.hardwareId ?? '');
  const vehicle = useAppSelector((state) => charger(state)?.personalization);
  // Depends on the hardware id from above, which is an empty string while there is no charger. The
  // index then falls back to 0 if none is found.
  const initialAvatarIndex = useAppSelector(wexoDriveIndexByIdSelector({ hardwareId })) ?? 0;
  const canConnect = useAppSelector(smartcarEnabledSelector);
  const isConnected = useAppSelector((state) => !!charger(state)?.hasSmartcarConnection);

  // Tells the next screen where to come back to and which charger it is about.
  const fromHere = { targetScreen: Routes.CIRCUIT_DASHBOARD, hardwareId };
  const openFunnel = () => navigateToPersonalizationFunel({ ...fromHere, spaceId });
  // There are three cases. If connecting isn't possible, the title's link opens the funnel to
  // change the vehicle. If it is possible and done, the link leads to the vehicle account. If it
  // is possible but not done, there is no link, and the connect button opens the funnel instead.
  const asksToConnect = canConnect && !isConnected;

  return (
    <View testID={testID}>
      <BlockTitle title={translate('about')}>
        {!asksToConnect && (
          <ArrowLink
            isLinkTouchable
            text={translate(canConnect ? 'smartcarConnected.arrowLink' : 'changeVehicle')}
            navigateTo={canConnect ? () => navigateToVehicleAccount(fromHere) : openFunnel}
            width={20}
            height={17}
          />
        )}
      </BlockTitle>
      <View style={styles.card}>
        <WideButton
          text={capitalizeWexoDriveMaker(vehicle?.make || 'Unknown')}
          subtext={getTitle(vehicle?.model, vehicle?.version, vehicle?.year)}
          Icon={() => <CarIcon personalizationCompleted={vehicle} />}
          iconPosition={IconPosition.LEFT}
          containerStyle={getWideButtonContainerStyle(canConnect, isConnected)}
          textContainerStyle={[styles.names, canConnect && styles.namesAtTop]}
          textStyle={TextStyles.labelLarge}
          subtextStyle={styles.model}
          maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER}
          onPress={navigateTo(Routes.DRIVE, { initialAvatarIndex, hardwareId })}
          testID="wexo-drive-vehicle-button"
        >
          {canConnect && (
            <View style={[styles.connection, isConnected && styles.connected]}>
              <Text maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER} style={styles.connectionText}>
                {translate(
                  isConnected ? 'smartcarConnected.mainText' : 'smartcarNotConnected.mainText',
                )}
              </Text>
            </View>
          )}
        </WideButton>
        {/* Laid over the card: a screen reader finds no button inside a button. */}
        {asksToConnect && (
          <View style={styles.connect}>
            <View style={styles.connectButton}>
              <WideButton
                text={translate('smartcarNotConnected.connectButton')}
                containerStyle={{ height: 56 }}
                onPress={openFunnel}
              />
            </View>
          </View>
        )}
      </View>
    </View>
  );
}

interface CarIconProps {
  personalizationCompleted: WexoDriveData['personalization'];
}

/**
 * The icon is faded while the charger has no personalization; the key function is called with
 * undefined then.
 */
export const CarIcon = ({ personalizationCompleted: vehicle }: CarIconProps) => (
  <CustomIcon
    iconKey={getDriveAvatarIconKey(vehicle)}
    size={37}
    style={{ opacity: vehicle ? 1 : 0.4 }}
  />
);

/**
 * The connect layer spans the card's lower part, but box-none makes it ignore touches itself.
 * Those beside the button, which is at most 300 wide, still reach the card underneath.
 */
const styles = StyleSheet.create({
  card: { marginTop: 4 },
  names: { alignSelf: 'stretch', justifyContent: 'center', marginLeft: 70, marginRight: 14 },
  namesAtTop: { height: 48, marginTop: 5 },
  model: { ...TextStyles.body, color: PaletteTavelin.gray600 },
  connection: {
    marginTop: 5,
    marginHorizontal: 20,
    paddingTop: 14,
    borderTopWidth: 1,
    borderColor: PaletteTavelin.gray100,
  },
  connected: { flex: 1, justifyContent: 'center', paddingTop: 0 },
  connectionText: { ...TextStyles.paragraph, color: PaletteTavelin.gray600 },
  connect: {
    position: 'absolute',
    right: 20,
    bottom: 16,
    left: 20,
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  connectButton: { width: '100%', maxWidth: 300 },
});
