import { createText } from '@shopify/restyle';
import type { ComponentProps } from 'react';
import {
  Platform,
  Text as PlatformText,
  type TextProps as PlatformTextProps,
  StyleSheet,
} from 'react-native';
import { withFaceOfWeight } from '../fonts';
import { MAX_FONT_SIZE_MULTIPLIER, MAX_TIGHT_MULTIPLIER } from '../textScaling';
import type { PrimitivesTheme } from '../theme/theme';

const FacedText = ({ style, ...props }: PlatformTextProps) => (
  <PlatformText {...props} style={withFaceOfWeight(StyleSheet.flatten(style))} />
);

// A browser finds the face of a weight by itself.
const ThemedText = createText<PrimitivesTheme>(Platform.OS === 'web' ? PlatformText : FacedText);

export type TextProps = ComponentProps<typeof ThemedText>;

const LARGE_VARIANTS: unknown[] = ['header1', 'header2', 'header3', 'header4', 'header5'];

/** The first generation's texts shrink to fit their box; the kit's keep their size unless asked. */
export const Text = (props: TextProps) => (
  <ThemedText
    adjustsFontSizeToFit={false}
    maxFontSizeMultiplier={
      LARGE_VARIANTS.includes(props.variant) ? MAX_TIGHT_MULTIPLIER : MAX_FONT_SIZE_MULTIPLIER
    }
    {...props}
  />
);
