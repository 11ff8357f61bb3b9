import MarkdownText from 'markdown-to-jsx/native';
import { createElement } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { StyleSheet, Text } from 'react-native';
import { MAX_FONT_SIZE_MULTIPLIER, MAX_TIGHT_MULTIPLIER } from '../textScaling';

export interface MarkdownStyles {
  text?: TextStyle;
  strong?: TextStyle;
  /** Of the whole block. */
  root?: StyleProp<ViewStyle>;
}

export interface MarkdownProps {
  children: string;
  styles: MarkdownStyles;
}

/** The part of a paragraph's style that the texts inside it get too. Margins are the paragraph's alone. */
const letters = ({ color, fontFamily, fontSize, lineHeight }: TextStyle): TextStyle => ({
  color,
  fontFamily,
  fontSize,
  lineHeight,
});

const HEADING_SIZE = 24;

const limitOf = (style: StyleProp<TextStyle>): number =>
  (StyleSheet.flatten(style)?.fontSize ?? 0) < HEADING_SIZE
    ? MAX_FONT_SIZE_MULTIPLIER
    : MAX_TIGHT_MULTIPLIER;

/** The library draws the platform's own texts, which would grow with the system font without limit. */
const createLimitedElement = (...[type, props, ...children]: Parameters<typeof createElement>) =>
  createElement(
    type,
    type === Text
      ? ({
          ...props,
          maxFontSizeMultiplier: limitOf((props as { style?: StyleProp<TextStyle> })?.style),
        } as object)
      : props,
    ...children,
  );

/** A text with markdown emphasis, paragraphs and links. */
export function Markdown({ children, styles: { text, strong, root } }: MarkdownProps) {
  const paragraph = StyleSheet.flatten([{ marginBottom: 0 }, text]);
  return (
    <MarkdownText
      options={{
        createElement: createLimitedElement,
        forceBlock: true,
        forceWrapper: true,
        disableParsingRawHTML: true,
        wrapperProps: { style: root },
        styles: {
          text: letters(paragraph),
          paragraph,
          listOrdered: { marginBottom: 0 },
          listUnordered: { marginBottom: 0 },
          listItemBullet: letters(paragraph),
          listItemNumber: letters(paragraph),
          // The bold family is bold by itself; a weight on top would thicken it once more.
          strong: { fontWeight: 'normal', ...strong },
        },
      }}
    >
      {children}
    </MarkdownText>
  );
}
