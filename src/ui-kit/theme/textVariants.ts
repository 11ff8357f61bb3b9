/*
 * Gives each kind of text its size, line height and weight, in one font family for the whole
 * theme. getTheme passes the font in, and restyle lays the variant that a text names over the
 * defaults. The types at the end are derived from the styles, so they can't drift apart.
 */
import { Platform, type TextStyle } from 'react-native';

export const TEXT_VARIANTS = {
  HEADERS: {
    H1: 'header1',
    H2: 'header2',
    H3: 'header3',
    H4: 'header4',
    H5: 'header5',
    H6: 'header6',
  },
  BUTTON: 'button',
  FORM_FIELD: { REGULAR: 'formFieldRegular', LARGE: 'formFieldLarge' },
  CONTENT: {
    PRIMARY: {
      TEXT: 'primaryContentText',
      HIGHLIGHT: 'primaryContentHighlight',
      LINK: 'primaryContentLink',
    },
    SECONDARY: { TEXT: 'secondaryContentText', HIGHLIGHT: 'secondaryContentHighlight' },
    SUBTITLE: 'subtitle',
    FINE_PRINT: 'finePrint',
    AMPS: 'amps',
  },
} as const;

export const getTextVariants = (fontFamily?: string) => {
  const bold = Platform.OS === 'android' ? 'bold' : '600';
  // Without a weight the key is left out instead of being set to undefined, so header5 takes '400'
  // from the defaults.
  const style = (fontSize: number, lineHeight: number, fontWeight?: TextStyle['fontWeight']) => ({
    fontFamily,
    fontSize,
    lineHeight,
    ...(fontWeight && { fontWeight }),
  });

  return {
    defaults: style(16, 22, '400'),
    header1: style(64, 78, '500'),
    header2: style(48, 58, '500'),
    header3: style(36, 44, '500'),
    header4: style(28, 34, '500'),
    header5: style(24, 28),
    header6: style(18, 24, bold),
    button: style(16, 22, bold),
    formFieldRegular: style(16, 22, '400'),
    formFieldLarge: style(20, 22, '400'),
    primaryContentText: style(16, 22, '400'),
    primaryContentHighlight: style(16, 22, bold),
    primaryContentLink: { ...style(16, 22, bold), textDecorationLine: 'underline' as const },
    secondaryContentText: style(14, 20, '400'),
    secondaryContentHighlight: style(14, 20, bold),
    finePrint: style(12, 20, '400'),
    amps: style(12, 18, bold),
  };
};

export type TextVariants = ReturnType<typeof getTextVariants>;

/**
 * The defaults apply by themselves under a chosen variant, so they aren't a name to choose.
 */
export type TextVariant = Exclude<keyof TextVariants, 'defaults'>;
