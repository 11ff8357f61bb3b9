/*
 * Renders a single line that depends on the state of the battery system. Statement picks one of
 * four variants from the store: lost communication, calibration, a power outage, or the selector
 * between current and full charge. Only the last one uses the choice passed in by the parent, and
 * it hands that choice on to a modal. The outage and selector variants read the percentage through
 * the same hook, so they agree on when the charge counts as unknown.
 */
import { type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle } from 'react-native';
import { isHighPixelRatio } from '@/core/screenSize';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { Text } from '@/legacy/components/Text';
import { FontsTavelin, PaletteTavelin } from '@/legacy/components/theme';
import { navigateToCalibrateBattery as handleCalibrating } from '@/legacy/navigation/batteryNavigation';
import { ModalHandler } from '@/shell/modals';
import { navigateTo } from '@/shell/navigateTo';
import { Routes } from '@/shell/routes';
import { useAppSelector } from '@/store/hooks';
import {
  areStorageCommsLostSelector,
  isBatteryCalibratingSelector,
  isMostUpstreamPanelOffGridSelector,
  storageCommsLostLinkPathSelector,
} from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';
import { BackupChargeSelectionModal } from './BackupChargeSelectionModal';
import { type ChargeChoice, getChargeTextMap, useBatteryPercentage } from './charge';
import { TextIcon } from './TextIcon';

const translate = buildTranslate('common.backupPriorities');
/**
 * Built once when the module loads; navigateTo returns the press handler and doesn't navigate by
 * itself here.
 */
const handleCommsLost = navigateTo(Routes.BACKUP_COMMUNICATION_LOST);

/** Says from which battery charge the backup times are estimated, or why there are none. */
export function ChargeSelectorSubtitle({
  containerStyle,
  ...choice
}: ChargeChoice & { containerStyle?: StyleProp<ViewStyle> }) {
  return (
    <View style={[styles.row, styles.line, containerStyle]} testID="backup-statement">
      <Statement {...choice} />
    </View>
  );
}

/**
 * All three selectors run on every render, because hooks may not be skipped, and only then is a
 * variant chosen.
 */
function Statement(choice: ChargeChoice) {
  const isCommsLost = useAppSelector(areStorageCommsLostSelector);
  const isCalibrating = useAppSelector(isBatteryCalibratingSelector());
  const isOffGrid = useAppSelector(isMostUpstreamPanelOffGridSelector);
  // The order sets the priority: with communication lost during an outage, for instance, CommsLost
  // is shown and not Outage.
  if (isCommsLost) return <CommsLost />;
  if (isCalibrating) return <Calibrating />;
  return isOffGrid ? <Outage /> : <ScenarioSelector {...choice} />;
}

function CommsLost() {
  const linkPath = useAppSelector(storageCommsLostLinkPathSelector);
  // Without a link path there is nowhere to lead the user, so the text stands alone and can't be
  // pressed.
  if (!linkPath) {
    return <Text style={styles.white}>{translate('noStorageComms.withoutLinkPath')}</Text>;
  }
  // This text has to be a list of two parts in each language: the first is set in the strong
  // style, the second follows it in the plain one.
  const [contact, reason] = translate('noStorageComms.withLinkPath');
  return (
    <TouchableOpacity role="link" onPress={handleCommsLost} style={styles.wrapping}>
      <TextIcon style={styles.white} iconKey={CustomIconKey.ARROW_RIGHT} iconSize={20}>
        <Text style={styles.strong}>{contact}</Text>
        {reason}
      </TextIcon>
    </TouchableOpacity>
  );
}

const Calibrating = () => (
  <TouchableOpacity role="link" onPress={handleCalibrating} style={[styles.row, styles.wrapping]}>
    <Text style={[styles.white, styles.wrapping]}>{translate('batteryCalibratingStatement')}</Text>
    <CustomIcon iconKey={CustomIconKey.ARROW_RIGHT} size={22} style={styles.icon} />
  </TouchableOpacity>
);

function Outage() {
  // When the charge is unknown, only the sentence about the outage remains.
  const percentage = useBatteryPercentage();
  return (
    <Text style={styles.grey}>
      {translate('outageStatement.powerOutage')}
      {percentage !== undefined && (
        <Text style={styles.strong}>{translate('outageStatement.battery', { percentage })}</Text>
      )}
    </Text>
  );
}

function ScenarioSelector(choice: ChargeChoice) {
  const percentage = useBatteryPercentage();
  // The modal gets the choice as it was when the selector was pressed. It reports a new charge
  // through setSelectedCharge, and the parent then passes the changed selectedCharge back down to
  // this text.
  const openSelection = () => ModalHandler.open(() => <BackupChargeSelectionModal {...choice} />);
  // The touch area grows by 30 above, below and to the right, but not to the left, where the
  // introducing words stand. The chosen charge is kept on one line and shrinks before the icon
  // does.
  return (
    <>
      <Text allowFontScaling={false} style={styles.grey}>
        {translate('outage')}
      </Text>
      <TouchableOpacity
        role="button"
        hitSlop={{ top: 30, bottom: 30, right: 30 }}
        onPress={openSelection}
        style={[styles.row, styles.wrapping]}
      >
        <Text numberOfLines={1} style={[styles.strong, styles.choice]}>
          {getChargeTextMap(choice.selectedCharge, percentage).toLowerCase()}
        </Text>
        <CustomIcon iconKey={CustomIconKey.EXPAND} size={14} style={styles.icon} />
      </TouchableOpacity>
    </>
  );
}

/**
 * The const assertion keeps textAlign as the literal 'center'; widened to string, it would not fit
 * a text style.
 */
const type = {
  fontFamily: FontsTavelin.regular,
  fontSize: isHighPixelRatio ? 15 : 16,
  lineHeight: 22,
  textAlign: 'center',
} as const;

/**
 * Children of a row don't shrink by default in React Native, so wrapping is what lets a long text
 * break instead of running off the screen. In strong, fontFamily has to come after the spread to
 * replace the regular font.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  line: { paddingHorizontal: 20 },
  wrapping: { flexShrink: 1 },
  grey: { ...type, color: PaletteTavelin.gray600 },
  white: { ...type, color: PaletteTavelin.white100 },
  strong: { ...type, color: PaletteTavelin.white100, fontFamily: FontsTavelin.medium },
  choice: { flexShrink: 1, textDecorationLine: 'underline' },
  icon: { marginLeft: 6 },
});
