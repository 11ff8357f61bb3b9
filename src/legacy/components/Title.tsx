/*
 * Draws a screen heading through Text, at the h3 size of 24 and in bold, with a default colour
 * picked from the theme context.
 */
import { type ReactNode, use } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';
import { Text } from './Text';
import { FontsTavelin, PaletteTavelin, ThemeContext, ThemeVariant } from './theme';

export interface TitleProps {
  children?: ReactNode;
  style?: StyleProp<TextStyle>;
  color?: string;
  numberOfLines?: number;
  testID?: string;
}

/** The heading of a legacy screen. */
export function Title({ children, style, color, numberOfLines, testID }: TitleProps) {
  const variantColor =
    use(ThemeContext) === ThemeVariant.DARK ? PaletteTavelin.white100 : PaletteTavelin.gray2400;
  // Text merges style after its own flags, so this font family replaces the regular one. Within
  // the array the theme's colour is weakest, then comes the caller's style, then the color prop;
  // an empty color leaves the choice to the other two.
  return (
    <Text
      h3
      weight="bold"
      role="heading"
      numberOfLines={numberOfLines}
      maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER}
      testID={testID}
      style={[
        { fontFamily: FontsTavelin.bold, color: variantColor },
        style,
        color ? { color } : undefined,
      ]}
    >
      {children}
    </Text>
  );
}
