import type { TextStyle } from 'react-native';
import { FontsTavelin } from './fonts';

const { light, regular, medium, semiBold } = FontsTavelin;

/**
 * The text styles of the legacy screens, by the job of a text. Spread one first, then add colour
 * and place: `note: { ...TextStyles.paragraph, color: PaletteTavelin.gray600 }`. The family carries
 * the weight, so none needs a `fontWeight`.
 */
export const TextStyles = {
  /** Opens a tab or a screen of statistics. */
  screenTitle: { fontFamily: semiBold, fontSize: 32, lineHeight: 34, letterSpacing: -0.4 },
  /** Opens a form or a step. */
  pageTitle: { fontFamily: semiBold, fontSize: 24, lineHeight: 30 },
  /** The title of a header or an alert. */
  title: { fontFamily: medium, fontSize: 20 },
  titleStrong: { fontFamily: semiBold, fontSize: 20 },
  titleSmall: { fontFamily: medium, fontSize: 18 },

  // What names something: a button, a link, a row, a card, a value.
  labelLarge: { fontFamily: medium, fontSize: 16 },
  label: { fontFamily: medium, fontSize: 14 },
  labelSmall: { fontFamily: medium, fontSize: 12 },

  // Plain text on the typeface's own line height.
  bodyLarge: { fontFamily: regular, fontSize: 16 },
  body: { fontFamily: regular, fontSize: 14 },
  caption: { fontFamily: regular, fontSize: 12 },

  // The same three sizes with room between the lines, for sentences.
  paragraphLarge: { fontFamily: regular, fontSize: 16, lineHeight: 22 },
  paragraph: { fontFamily: regular, fontSize: 14, lineHeight: 20 },
  paragraphSmall: { fontFamily: regular, fontSize: 12, lineHeight: 18 },

  /** The unit beside a figure in `label`. */
  unit: { fontFamily: light, fontSize: 10 },
} as const satisfies Record<string, TextStyle>;
