/*
 * Draws a plain coloured line; `style` comes first in the array, so it can add margins but can't
 * override the size or the colour.
 */
import { type DimensionValue, type StyleProp, View, type ViewStyle } from 'react-native';
import { PaletteTavelin } from './theme';

interface SectionSeparatorProps {
  width?: DimensionValue;
  height?: DimensionValue;
  color?: string;
  style?: StyleProp<ViewStyle>;
}

export function SectionSeparator({
  width = '100%',
  height = 1,
  color = PaletteTavelin.black200,
  style,
}: SectionSeparatorProps) {
  return <View style={[style, { width, height, backgroundColor: color }]} />;
}
