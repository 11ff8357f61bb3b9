/*
 * Draws one option of a radio choice: a title, the battery's charge below it when known, and a
 * circle at the right that shows whether the option is selected. The card keeps no state of its
 * own. The caller passes isSelected and changes it in answer to onPress, which fires for a tap and
 * for the space bar alike, even when the card is already selected.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { InsetShadow, type InsetShadowProps } from '@/legacy/components/InsetShadow';
import { onSpaceBar } from '@/legacy/components/spaceBar';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { i18n } from '@/texts/legacy';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';

interface BatterySelectionCardProps extends Pick<InsetShadowProps, 'width' | 'height' | 'style'> {
  title?: string;
  /** Undefined while the battery's charge isn't known. */
  batteryPercentage?: number;
  isSelected?: boolean;
  onPress: () => void;
}

/**
 * Shared by InsetShadow and the card inside it, so that the shadow follows the card's corners.
 */
const RADIUS = 10;

export function BatterySelectionCard({
  title = '',
  batteryPercentage,
  isSelected = false,
  onPress,
  width = '100%',
  height = 68,
  style,
}: BatterySelectionCardProps) {
  // The charge is compared with undefined rather than tested for truth, so an empty battery still
  // shows as 0%. The row keeps its place at the right because the texts take all the width that
  // the circle leaves.
  return (
    <InsetShadow
      width={width}
      height={height}
      borderRadius={RADIUS}
      xOffset={0}
      yOffset={1}
      enableOuterShadow
      enableInsetLightShadow
      lightShadow={PaletteTavelin.white100}
      opacity={0.4}
      style={style}
    >
      <Pressable
        role="radio"
        aria-checked={isSelected}
        onPress={onPress}
        {...onSpaceBar(onPress)}
        style={styles.card}
      >
        <View style={styles.texts}>
          <Text maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER} style={styles.title}>
            {title}
          </Text>
          {batteryPercentage !== undefined && (
            <Text maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER} style={styles.charge}>
              {`${batteryPercentage}%${i18n.t('common.backupPriorities.chargeSelection.battery')}`}
            </Text>
          )}
        </View>
        {isSelected ? <SelectedCircle /> : <NotSelectedCircle />}
      </Pressable>
    </InsetShadow>
  );
}

/**
 * The dot of 8 is centred in the disc of 24, which leaves 8 on each side.
 */
const SelectedCircle = () => (
  <View style={[styles.circle, styles.disc]}>
    <View style={styles.dot} />
  </View>
);

/**
 * Has the same outer size as the selected circle, since the border counts within the 24, so
 * nothing moves when the selection changes.
 */
const NotSelectedCircle = () => <View style={[styles.circle, styles.ring]} />;

const styles = StyleSheet.create({
  card: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 20,
    borderRadius: RADIUS,
    backgroundColor: PaletteTavelin.black200,
  },
  texts: { flex: 1, gap: 2 },
  title: { ...TextStyles.labelLarge, color: PaletteTavelin.white100 },
  charge: { ...TextStyles.body, color: PaletteTavelin.gray600 },
  circle: { width: 24, height: 24, borderRadius: 12 },
  disc: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: PaletteTavelin.white100,
  },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: PaletteTavelin.black1100 },
  ring: { borderWidth: 1, borderColor: PaletteTavelin.gray1200 },
});
