/*
 * Shows a scrolling grid of icons, five to a row, as a radio group. The offered keys and the row
 * count are worked out once at load, and both heights follow from that count. A press reports the
 * key to the caller and asks it to close the picker; the choice itself lives with the caller.
 */
import { ScrollView, StyleSheet, TouchableOpacity, View } from 'react-native';
import { kebabCase } from '@/core/utilities';
import { AppliancesIconKey, CustomIcon } from '../CustomIcon';
import { PaletteTavelin } from '../theme';

interface AppliancesIconsProps {
  applianceIcon?: string | null;
  setApplianceIcon: (icon: AppliancesIconKey) => void;
  setOpenIcons: (isOpen: boolean) => void;
  extraHeight?: number;
  /** How the test ids begin. */
  testID: string;
}

/**
 * Keys containing 'Device', in that exact case, are not offered.
 */
const icons = Object.values(AppliancesIconKey).filter((key) => !key.includes('Device'));
/**
 * 12 icons give 3 rows; an exact multiple of five counts one row more, so 10 icons give 3 as well.
 */
const rows = Math.floor(icons.length / 5) + 1;

/** The icons that an appliance can be given. */
export function AppliancesIcons({
  applianceIcon,
  setApplianceIcon,
  setOpenIcons,
  extraHeight = 0,
  testID,
}: AppliancesIconsProps) {
  // Pressing the icon already chosen does the same, so that also closes the picker.
  const choose = (key: AppliancesIconKey) => {
    setApplianceIcon(key);
    setOpenIcons(false);
  };
  // With 3 rows the content is 180 high plus extraHeight, while the tiles take 150.
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      contentContainerStyle={{ height: rows * 60 + extraHeight }}
      testID={`${testID}-appliances-icons-scroll-view`}
    >
      <View role="radiogroup" style={styles.tiles}>
        {icons.map((key) => {
          // A null or missing icon matches no key, so no radio is checked.
          const isChosen = key === applianceIcon;
          return (
            <TouchableOpacity
              key={key}
              accessibilityRole="radio"
              aria-label={kebabCase(key).replaceAll('-', ' ')}
              aria-checked={isChosen}
              onPress={() => choose(key)}
              style={styles.place}
              testID={`${testID}-appliances-icons-${key}-icon`}
            >
              <View style={[styles.tile, isChosen && styles.chosen]}>
                <CustomIcon iconKey={key} color={isChosen ? PaletteTavelin.black500 : undefined} />
              </View>
            </TouchableOpacity>
          );
        })}
      </View>
    </ScrollView>
  );
}

/**
 * A width of 20% puts five places in a row, which the row count above relies on; the two must
 * change together.
 */
const styles = StyleSheet.create({
  tiles: { height: rows * 50, flexDirection: 'row', flexWrap: 'wrap' },
  place: { width: '20%', height: 50, alignItems: 'center', justifyContent: 'center' },
  tile: { padding: 7, borderRadius: 10 },
  chosen: { backgroundColor: PaletteTavelin.white100 },
});
