/*
 * Draws the arrow strip at one side of a card; it is only a picture and handles no presses.
 */
import { StyleSheet, View } from 'react-native';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { PaletteTavelin } from '@/legacy/components/theme';

interface ArrowBorderProps {
  borderRadius?: number;
  isRightBorder?: boolean;
  enable?: boolean;
}

/** The left or right edge of a card. Its arrow shows where a tap on this half moves the card. */
export function ArrowBorder({
  borderRadius = 10,
  isRightBorder = true,
  enable = true,
}: ArrowBorderProps) {
  // Only the two outer corners are rounded, so the strip stays straight where it meets the middle
  // of the card.
  const side = isRightBorder
    ? { borderTopRightRadius: borderRadius, borderBottomRightRadius: borderRadius }
    : { borderTopLeftRadius: borderRadius, borderBottomLeftRadius: borderRadius };
  // The shadow falls inwards: the right strip casts it 7px to the left, the left strip 7px to the
  // right.
  const boxShadow = `${isRightBorder ? -7 : 7}px 0 7.68px rgba(0, 0, 0, 0.21)`;
  return (
    <View style={[styles.strip, side, { boxShadow, opacity: enable ? 1 : 0.2 }]}>
      <CustomIcon
        iconKey={isRightBorder ? CustomIconKey.ARROW_RIGHT_BOLD : CustomIconKey.ARROW_LEFT_BOLD}
        size={18}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {
    width: 30,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: PaletteTavelin.black100,
  },
});
