/*
 * Maps each variant of a tag to the colours of its text, fill and border. The filled ones name
 * fixed tokens, while 'outlined' takes its two from the theme's tag properties.
 */
import { type ColorToken, useTheme } from '../theme';

export type TagTextVariant = 'yellow' | 'red' | 'green' | 'blue' | 'outlined';

type TagTextColors = { textColor: ColorToken; bg?: ColorToken; borderColor: ColorToken };

export const useTagTextColors = (): Record<TagTextVariant, TagTextColors> => {
  const { defaultTextColor, defaultBorderColor } = useTheme().components.tagTextProperties;
  // The border repeats the fill, so it doesn't stand out, yet a filled tag stays as large as an
  // outlined one.
  const filled = (bg: ColorToken, textColor: ColorToken) => ({ textColor, bg, borderColor: bg });
  return {
    yellow: filled('yellow.200', 'neutral.900'),
    red: filled('red.300', 'neutral.000'),
    green: filled('green.300', 'neutral.900'),
    blue: filled('system.informational', 'neutral.000'),
    outlined: { textColor: defaultTextColor, borderColor: defaultBorderColor },
  };
};
