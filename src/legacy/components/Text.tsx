/*
 * Turns flags and props into one flat style for the platform's text. The helpers each return a
 * partial style; Text merges them from weakest to strongest and passes the result through
 * withFaceOfWeight. A size flag doubles as the key of its entry in the style sheet.
 */
import {
  Text as PlatformText,
  type TextProps as PlatformTextProps,
  StyleSheet,
  type TextStyle,
} from 'react-native';
import { withFaceOfWeight } from '@/ui-kit/fonts';
import { MAX_FONT_SIZE_MULTIPLIER } from '@/ui-kit/textScaling';
import { Colors, FontsTavelin, PaletteTavelin } from './theme';

const styles = StyleSheet.create({
  base: { fontFamily: FontsTavelin.regular, fontWeight: '400' },
  default: { color: PaletteTavelin.gray2400, fontSize: 14 },
  primary: { color: Colors.textPrimary },
  secondary: { color: Colors.textSecondary },
  h1: { fontSize: 40 },
  h2: { fontSize: 32 },
  h3: { fontSize: 24 },
  body1: { fontSize: 18 },
  body2: { fontSize: 16 },
  p: { fontSize: 14 },
  caption: { fontSize: 12 },
  small: { fontSize: 9 },
  muted: { color: 'rgba(44, 44, 44, .3)' },
  dark: { color: PaletteTavelin.white100 },
});

export interface TextProps extends PlatformTextProps {
  primary?: boolean;
  secondary?: boolean;
  h1?: boolean;
  h2?: boolean;
  h3?: boolean;
  body1?: boolean;
  body2?: boolean;
  p?: boolean;
  caption?: boolean;
  small?: boolean;
  muted?: boolean;
  align?: TextStyle['textAlign'];
  color?: string;
  transform?: TextStyle['textTransform'];
  weight?: TextStyle['fontWeight'];
  variant?: string;
}

/**
 * Primary wins when both flags are set. Both entries hold a colour but no size, so the default
 * entry's size of 14 comes only with neither flag.
 */
export function getColorScheme({
  primary,
  secondary,
}: Pick<TextProps, 'primary' | 'secondary'>): TextStyle {
  if (primary) return styles.primary;
  return secondary ? styles.secondary : styles.default;
}

/**
 * Leaves out unset values instead of writing them as undefined, so they can't overwrite an earlier
 * entry in the merge. An empty string counts as unset.
 */
export const getTextModifications = (
  align?: TextStyle['textAlign'],
  color?: string,
  transform?: TextStyle['textTransform'],
  weight?: TextStyle['fontWeight'],
): TextStyle => ({
  ...(align && { textAlign: align }),
  ...(color && { color }),
  ...(transform && { textTransform: transform }),
  ...(weight && { fontWeight: weight }),
});

/** If several size flags are set, the first one in this list counts. */
const SIZES = ['h1', 'h2', 'h3', 'body1', 'body2', 'p', 'caption', 'small'] as const;

export function getTextSize(sizes: Pick<TextProps, (typeof SIZES)[number]>): TextStyle {
  const size = SIZES.find((name) => sizes[name]);
  return size ? styles[size] : {};
}

/** The text of the legacy screens: flags choose its size and colour. It shrinks to fit its box. */
export function Text({
  primary,
  secondary,
  h1,
  h2,
  h3,
  body1,
  body2,
  p,
  caption,
  small,
  muted,
  align,
  color,
  transform,
  weight,
  variant,
  style,
  ...text
}: TextProps) {
  // Later entries win: the color prop beats the scheme, muted beats the prop, the caller's style
  // beats muted, and dark beats that too. With muted and a style of red100 the text is red100;
  // adding variant dark makes it white100.
  const flattened = StyleSheet.flatten([
    styles.base,
    getColorScheme({ primary, secondary }),
    getTextModifications(align, color, transform, weight),
    getTextSize({ body1, body2, caption, h1, h2, h3, p, small }),
    muted && styles.muted,
    style,
    variant === 'dark' && styles.dark,
  ]);
  // The caller's remaining props follow the two defaults and can replace them; style comes last,
  // since the merged one already contains the caller's.
  return (
    <PlatformText
      adjustsFontSizeToFit
      maxFontSizeMultiplier={MAX_FONT_SIZE_MULTIPLIER}
      {...text}
      style={withFaceOfWeight(flattened)}
    />
  );
}
