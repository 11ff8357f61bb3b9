/*
 * Picks the background, text and border colours of a chip by order of precedence: gray-out first,
 * then selected, then disabled, then the plain look.
 */
import type { ComponentStyles } from '../theme';

export type SelectableFlavor = 'common' | 'mint' | 'gray-out';

export const getColor = (
  { selected, disabled }: { selected: boolean; disabled: boolean },
  flavor: SelectableFlavor,
  colors: ComponentStyles['selectableProperties'],
) => {
  // Selection is tested before `disabled`, so a chip that is both looks selected. The mint flavor
  // differs from common only here; unselected, the two share their colours.
  if (flavor !== 'gray-out' && selected) {
    return flavor === 'mint'
      ? { bg: colors.mintBgColor, textColor: colors.mintTextColor, borderColor: colors.mintBgColor }
      : {
          bg: colors.selectedBgColor,
          textColor: colors.selectedTextColor,
          borderColor: colors.selectedBorderColor,
        };
  }
  // A gray-out chip gets here even when selected, and looks disabled whether or not it is.
  return flavor === 'gray-out' || disabled
    ? {
        bg: colors.disabledBgColor,
        textColor: colors.disabledTextColor,
        borderColor: colors.disabledBorderColor,
      }
    : {
        bg: colors.unselectedBgColor,
        textColor: colors.unselectedTextColor,
        borderColor: colors.unselectedBorderColor,
      };
};
