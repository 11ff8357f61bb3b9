/*
 * Draws a row of tab icons, with a back button beside them when asked for one. The store decides
 * which builder from tabRows makes the row and which sources the building has. Each entry then
 * becomes a button that reports its own tab through onPress. The active tab isn't kept here: the
 * caller passes it in and has to change it before the highlight moves.
 */
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { CustomIcon } from '@/legacy/components/CustomIcon';
import { BatteryIndicator } from '@/legacy/components/cards/BatteryIndicator';
import { styles as shared } from '@/legacy/components/cards/styles';
import { useIsChargeUnknown } from '@/legacy/components/cards/useIsChargeUnknown';
import { NavigationBackButton } from '@/legacy/components/NavigationBackButton';
import { PaletteTavelin } from '@/legacy/components/theme';
import { TabsQuantifiedHome } from '@/legacy/navigation/statisticsNavigation';
import { useAppSelector } from '@/store/hooks';
import {
  buildingHasSolarStorageSelector,
  isMultiDriveSimulatedWexoHomeSelector,
  remainingBatteryPercentageSelector,
} from '@/store/selectors';
import {
  type QuantifiedHomeTabButton,
  RowQuantifiedHome,
  RowQuantifiedHomeWithDrive,
} from './tabRows';

interface TabButtonsProps {
  active: TabsQuantifiedHome;
  onPress: (tab: TabsQuantifiedHome) => void;
  hasBackButton: boolean;
}

const ICON_SIZE = 30;
/**
 * Enlarges the touch area around a button without moving its neighbours.
 */
const touchMargin = { top: 30, bottom: 30, left: 10, right: 15 };

export function TabButtons({ active, onPress, hasBackButton }: TabButtonsProps) {
  const { hasSolar, hasStorage } = useAppSelector(buildingHasSolarStorageSelector);
  const withDrive = useAppSelector(isMultiDriveSimulatedWexoHomeSelector);
  // Both builders take the same flags in the same order, so either can be called here. The row is
  // built anew on each render, which keeps the `disabled` callbacks in step with the current
  // flags.
  const row = (withDrive ? RowQuantifiedHomeWithDrive : RowQuantifiedHome)(hasSolar, hasStorage);
  return (
    <View style={shared.tabsContainer}>
      {hasBackButton && <NavigationBackButton style={styles.back} />}
      <View role="tablist" style={styles.tabs}>
        {row.map((button) => (
          <QuantifiedBarButton
            key={button.label}
            button={button}
            isActive={button.tabToNavigate === active}
            onPress={() => onPress(button.tabToNavigate)}
          />
        ))}
      </View>
    </View>
  );
}

interface QuantifiedBarButtonProps {
  button: QuantifiedHomeTabButton;
  isActive: boolean;
  onPress: () => void;
}

function QuantifiedBarButton({ button, isActive, onPress }: QuantifiedBarButtonProps) {
  // An entry without a `disabled` callback, such as home or grid, counts as enabled.
  const disabled = button.disabled?.() ?? false;
  const color = isActive ? button.color : PaletteTavelin.white100;
  return (
    <TouchableOpacity
      accessibilityRole="tab"
      aria-label={button.label}
      aria-selected={isActive}
      disabled={disabled}
      hitSlop={touchMargin}
      onPress={onPress}
      style={[shared.iconContainer, disabled && styles.disabled]}
      testID={`quantified-home-tab-${button.tabToNavigate.toLowerCase()}`}
    >
      {button.tabToNavigate === TabsQuantifiedHome.BATTERY ? (
        <BatteryIcon color={color} hasBattery={!disabled} />
      ) : (
        <CustomIcon iconKey={button.icon} size={ICON_SIZE} color={color} />
      )}
    </TouchableOpacity>
  );
}

/**
 * Reads the charge here and not in TabButtons, so a change of charge doesn't redraw the whole row.
 */
function BatteryIcon({ color, hasBattery }: { color: string; hasBattery: boolean }) {
  const charge = useAppSelector(remainingBatteryPercentageSelector);
  // An unknown charge is drawn as empty. A home without a battery gets a full icon instead (value
  // 100), dimmed by its disabled button.
  const level = useIsChargeUnknown() ? 0 : charge;
  return <BatteryIndicator size={ICON_SIZE} color={color} value={hasBattery ? level : 100} />;
}

const styles = StyleSheet.create({
  back: { position: 'absolute', zIndex: 1, marginLeft: 0 },
  tabs: { flex: 1, flexDirection: 'row', justifyContent: 'space-evenly', paddingHorizontal: 16 },
  disabled: { opacity: 0.3 },
});
