/*
 * Lays out one page of the swiper: the charger's panel with its power, the cable, the vehicle with
 * its name and data, and the padlock. The charger comes from the store by its hardwareId, and the
 * charging state derived from it colours the line, the power and the cable. The smaller components
 * below each draw one part and settle for themselves what to show when data is missing. The home
 * screen variant leaves out the left line, the padlock and the connect button.
 */
import {
  type StyleProp,
  StyleSheet,
  TouchableOpacity,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { addCommaAndRoundStatic } from '@/core/utilities';
import { CustomIcon, WexoDriveIconKey } from '@/legacy/components/CustomIcon';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { WideButton } from '@/legacy/components/WideButton';
import { navigateToPersonalizationFunel } from '@/legacy/navigation/vehicleNavigation';
import { Routes } from '@/shell/routes';
import { MeasurementUnit } from '@/store/enums';
import { useAppSelector } from '@/store/hooks';
import { MeasurementUnitSign } from '@/store/measurements';
import {
  isDemoModeSelector,
  wexoDriveByIdSelector,
  wexoDriveIsUnpluggedSelector,
} from '@/store/selectors';
import type { WexoDriveData } from '@/store/wexoDrive';
import { i18n } from '@/texts/legacy';
import {
  ANIMATED_LINE_HEIGHT,
  CAR_HEIGHT,
  CAR_WIDHT,
  chargingLineWidth,
  FLOW_INDENT,
  MAX_POWER_TEXT_FONT_SCALE_MULTIPLIER,
  MAX_POWER_VALUE_DIGITS_TO_ADJUST_POSITION,
  PANEL_HEIGHT,
  PANEL_WIDHT,
  STATIC_LINE_HEIGHT,
  STATIC_LINE_WIDHT,
  sceneWidth,
} from './avatarMeasures';
import { ChargingLine } from './ChargingLine';
import { capitalizeWexoDriveMaker } from './capitalizeWexoDriveMaker';
import {
  type Charging,
  carIconColor,
  driveHwLedToColor,
  getAvatarLineAnimation,
  leftLineColor,
  powerUnitValueColor,
} from './chargerLook';
import { LockUnlockCircle } from './LockUnlockCircle';
import { SmartcarData } from './SmartcarData';
import { useChargerLock } from './useChargerLock';
import { useCharging } from './useCharging';
import { getDriveAvatarIconKey } from './vehiclePictures';

/**
 * Gives the ring a radius of 16. The padlock inside keeps its own default size of 18.
 */
const LOCK_SIZE = 36;
/** In letters, make and model together. In a longer name, each has a line of its own. */
const LONGEST_NAME_IN_ONE_LINE = 10;

interface WexoDriveAvatarItemProps {
  hardwareId: string;
  /** On the home screen, the charger has neither a padlock nor a button to connect a vehicle. */
  isFlowAvatar: boolean;
  /**
   * Is 0 until the pager has been measured.
   */
  itemWidth: number;
  containerExtraStyles?: StyleProp<ViewStyle>;
}

/** A charger with its vehicle, and the light that runs between them while it charges. */
export function WexoDriveAvatarItem({
  hardwareId,
  isFlowAvatar,
  itemWidth,
  containerExtraStyles,
}: WexoDriveAvatarItemProps) {
  const charger = useAppSelector(wexoDriveByIdSelector({ hardwareId }));
  const charging = useCharging(hardwareId);
  // Stands below both hooks, because React needs the same hooks to run in each render. The charger
  // can be gone from the store while its page is still mounted.
  if (!charger) return null;
  // Takes up the space until the width is known, so that the cards below don't move.
  if (!itemWidth) return <View style={[styles.scene, containerExtraStyles]} />;
  const { driveHwLed, selectedChargeMode } = charger;
  // Panel, vehicle and padlock overlap in one scene of fixed height. The cable is drawn only once
  // a charge mode is selected, and a panel without a known LED state is white.
  return (
    <View
      style={[
        styles.scene,
        { width: sceneWidth(isFlowAvatar, itemWidth) },
        isFlowAvatar && styles.flowScene,
        containerExtraStyles,
      ]}
    >
      {!isFlowAvatar && (
        <CustomIcon
          iconKey={WexoDriveIconKey.LEFT_LINE}
          width={STATIC_LINE_WIDHT}
          height={STATIC_LINE_HEIGHT}
          color={leftLineColor(charging)}
          style={styles.staticLine}
        />
      )}
      <View style={styles.panel}>
        <Power charging={charging} unit={charger.latestMeasurementPower?.unit} />
        <CustomIcon
          iconKey={WexoDriveIconKey.WEXO_PANEL}
          width={PANEL_WIDHT}
          height={PANEL_HEIGHT}
          color={driveHwLed ? driveHwLedToColor[driveHwLed] : PaletteTavelin.white100}
          testID="wexo-drive-panel-icon"
        />
        {selectedChargeMode && (
          <View style={styles.line}>
            <ChargingLine
              width={chargingLineWidth(isFlowAvatar, itemWidth)}
              height={ANIMATED_LINE_HEIGHT}
              animation={getAvatarLineAnimation(charging)}
            />
          </View>
        )}
      </View>
      <Vehicle charger={charger} isFlowAvatar={isFlowAvatar} />
      {!isFlowAvatar && <Padlock hardwareId={hardwareId} />}
    </View>
  );
}

interface PowerProps {
  charging: Charging;
  /**
   * A missing or empty unit is shown as watts.
   */
  unit?: string | null;
}

function Power({ charging, unit }: PowerProps) {
  const { fontScale } = useWindowDimensions();
  const { watts } = charging;
  // Only enlarged system text needs the shift. The characters of watts are counted before
  // addCommaAndRoundStatic formats it, so the separators don't count.
  const isWide = fontScale > 1 && String(watts).length >= MAX_POWER_VALUE_DIGITS_TO_ADJUST_POSITION;
  // Shared by the figure and its unit, so both shrink to fit the narrow row and stop growing at
  // the same font scale.
  const text = {
    numberOfLines: 1,
    adjustsFontSizeToFit: true,
    maxFontSizeMultiplier: MAX_POWER_TEXT_FONT_SCALE_MULTIPLIER,
  };
  const color = powerUnitValueColor(charging);
  return (
    <View style={[styles.power, isWide && styles.movedAside]}>
      <Text {...text} style={[styles.powerValue, { color }]} testID="wexo-drive-power-value">
        {addCommaAndRoundStatic(watts)}
      </Text>
      <Text {...text} style={[styles.powerUnit, { color }]} testID="wexo-drive-power-unit">
        {MeasurementUnitSign[(unit || MeasurementUnit.WATT) as MeasurementUnit]}
      </Text>
    </View>
  );
}

interface VehicleProps {
  charger: WexoDriveData;
  isFlowAvatar: boolean;
}

/**
 * Between the name and the picture there is one of three things: the vehicle's data if it is
 * connected, a connect button if it isn't, or nothing. The last is for an unconnected vehicle on
 * the home screen or in demo mode.
 */
function Vehicle({ charger, isFlowAvatar }: VehicleProps) {
  const { hardwareId, personalization, hasSmartcarConnection: connection } = charger;
  const isUnplugged = useAppSelector(wexoDriveIsUnpluggedSelector({ hardwareId }));
  const isDemoMode = useAppSelector(isDemoModeSelector);
  return (
    <View style={styles.vehicle}>
      <VehicleName personalization={personalization} />
      {!!connection && <SmartcarData hardwareId={hardwareId} />}
      {!connection && !isFlowAvatar && !isDemoMode && <ConnectButton charger={charger} />}
      <CustomIcon
        iconKey={getDriveAvatarIconKey(personalization)}
        width={CAR_WIDHT}
        height={CAR_HEIGHT}
        onlyBorder={isUnplugged}
        color={carIconColor(personalization)}
        style={styles.car}
        testID="wexo-drive-car-icon"
      />
    </View>
  );
}

/**
 * Without personalization there is no name at all, and the vehicle's other parts close up.
 */
function VehicleName({ personalization }: Pick<WexoDriveData, 'personalization'>) {
  if (!personalization) return null;
  const { make, model } = personalization;
  // The space between the two isn't counted, and a missing part counts as 0. A make of 4 letters
  // with a model of 6 stays on one line, with a model of 7 it is split.
  const isLong = (make ?? '').length + (model ?? '').length > LONGEST_NAME_IN_ONE_LINE;
  if (!isLong) {
    return (
      <Text numberOfLines={1} style={styles.name}>
        {capitalizeWexoDriveMaker(make)} {model}
      </Text>
    );
  }
  // The model may wrap to a second line here, the make may not.
  return (
    <View style={styles.longName}>
      <Text numberOfLines={1} style={styles.name} testID="wexo-drive-make">
        {capitalizeWexoDriveMaker(make)}
      </Text>
      <Text numberOfLines={2} style={styles.name} testID="wexo-drive-model">
        {model}
      </Text>
    </View>
  );
}

/**
 * The charger passes its own ids on, and Routes.DRIVE goes along as the target screen. The text
 * doesn't grow with the system font, because the button has a fixed width and height.
 */
function ConnectButton({ charger: { hardwareId, spaceId = '' } }: { charger: WexoDriveData }) {
  return (
    <WideButton
      text={i18n.t('screens.WexoDrive2_3_X.DriveScreen.WexoDriveAvatar.connectVehicle')}
      onPress={() =>
        navigateToPersonalizationFunel({ hardwareId, spaceId, targetScreen: Routes.DRIVE })
      }
      maxFontSizeMultiplier={1}
      textContainerStyle={{ paddingHorizontal: 0 }}
      containerStyle={styles.connectButton}
    />
  );
}

/**
 * The label names what a press will do, so it is the opposite of the present state. The button is
 * never disabled: during an outage or a running request, press is still called and has to deal
 * with it. Only the visible feedback is switched off. Off grid, the pressed opacity of 0.3 equals
 * the resting one, and while busy it stays at 1.
 */
function Padlock({ hardwareId }: { hardwareId: string }) {
  const { isOffGrid, isLocked, isBusy, press } = useChargerLock(hardwareId);
  return (
    <TouchableOpacity
      accessibilityRole="button"
      aria-label={i18n.t(
        isLocked ? 'common.spokenNames.unlockCharger' : 'common.spokenNames.lockCharger',
      )}
      aria-busy={isBusy}
      activeOpacity={isOffGrid ? 0.3 : isBusy ? 1 : 0.2}
      onPress={press}
      style={[styles.padlock, isOffGrid && styles.padlockOffGrid]}
      testID="lock-unlock-button-touchable"
    >
      <LockUnlockCircle hardwareId={hardwareId} size={LOCK_SIZE} testID="lock-unlock-button" />
    </TouchableOpacity>
  );
}

/**
 * The placeholder and the finished item share the scene's height, so keep it here and not in the
 * item. The cable starts at the panel's lower edge: 40 is the power row's 20 plus the row gap of
 * 20. The padlock's padding of 10 enlarges its touch area, and bottom: -10 makes up for it, so the
 * ring still stands on the scene's lower edge.
 */
const styles = StyleSheet.create({
  scene: { height: 226, flexDirection: 'row' },
  flowScene: { paddingLeft: FLOW_INDENT },
  staticLine: { marginTop: 78.3 },
  panel: { width: PANEL_WIDHT, alignItems: 'center', rowGap: 20 },
  power: {
    width: 70,
    height: 20,
    flexDirection: 'row',
    alignItems: 'baseline',
    justifyContent: 'center',
    columnGap: 1,
  },
  movedAside: { left: -12 },
  powerValue: { ...TextStyles.labelLarge, fontVariant: ['tabular-nums'] },
  powerUnit: TextStyles.caption,
  line: { position: 'absolute', top: 40 + PANEL_HEIGHT, left: PANEL_WIDHT / 2 },
  vehicle: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: CAR_WIDHT,
    alignItems: 'center',
    rowGap: 10,
  },
  name: { ...TextStyles.paragraph, color: PaletteTavelin.gray600, textAlign: 'center' },
  longName: { maxWidth: '100%' },
  connectButton: { width: 127, height: 31, borderRadius: 6 },
  car: { justifyContent: 'center' },
  padlock: { position: 'absolute', left: 10, bottom: -10, padding: 10 },
  padlockOffGrid: { opacity: 0.3 },
});
