/*
 * Draws a number in a filled circle or, if `negative`, in a ring. `getStyles` derives all measures
 * from `size`, and the two colours swap roles between the variants.
 */
import { type TextStyle, View, type ViewStyle } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { FontsTavelin, PaletteTavelin } from '@/legacy/components/theme';

/**
 * The digits scale with the circle: a size of 16 gives a font size of 8.
 */
const TEXT_SIZE_PERCENTAGE = 0.5;
/**
 * The border lies inside the given size, so a ring of 40 has 30 left for the digits.
 */
const BORDER_WIDTH = 5;

interface RoundedIndexProps {
  index: number;
  size?: number;
  primaryColor?: string;
  secundaryColor?: string;
  /** A ring in place of a disc. */
  negative?: boolean;
}

/**
 * Half the size as radius makes the square a circle. The disc needs no border, as its background
 * already has the primary colour.
 */
export const getStyles = (
  size: number,
  negative: boolean,
  primaryColor: string,
  secundaryColor: string,
): { circle: ViewStyle; digits: TextStyle } => ({
  circle: {
    width: size,
    height: size,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: size / 2,
    borderWidth: negative ? BORDER_WIDTH : 0,
    borderColor: primaryColor,
    backgroundColor: negative ? secundaryColor : primaryColor,
  },
  digits: {
    fontFamily: FontsTavelin.medium,
    fontSize: size * TEXT_SIZE_PERCENTAGE,
    color: negative ? primaryColor : secundaryColor,
  },
});

export function RoundedIndex({
  index,
  size = 16,
  primaryColor = PaletteTavelin.gray2900,
  secundaryColor = PaletteTavelin.black1000,
  negative = false,
}: RoundedIndexProps) {
  const { circle, digits } = getStyles(size, negative, primaryColor, secundaryColor);
  return (
    <View style={circle}>
      <Text numberOfLines={1} style={digits}>
        {index}
      </Text>
    </View>
  );
}
