/*
 * Tracks whether a button is held down and picks the matching three colours from its theme set.
 * The handlers it returns must be wired to the touchable, or the pressed colours never show.
 */
import { useState } from 'react';
import type { ButtonColors } from '../theme';

export const getButtonColors = (
  { pressed, disabled }: { pressed: boolean; disabled: boolean },
  colors?: ButtonColors,
) => {
  // Runs on every render, so a look without colours fails at once instead of drawing a colourless
  // button.
  if (!colors) throw new Error('Button theme styles are required');
  // Tested first, so pressed wins over disabled.
  if (pressed) {
    return {
      backgroundColor: colors.pressedBgColor,
      textColor: colors.pressedTextColor,
      borderColor: colors.pressedBorderColor,
    };
  }
  if (disabled) {
    return {
      backgroundColor: colors.disabledBgColor,
      textColor: colors.disabledTextColor,
      borderColor: colors.disabledBorderColor,
    };
  }
  return {
    backgroundColor: colors.activeBgColor,
    textColor: colors.activeTextColor,
    borderColor: colors.activeBorderColor,
  };
};

export const useButtonThemeStyles = (disabled: boolean, colors?: ButtonColors) => {
  const [pressed, setPressed] = useState(false);
  return {
    pressed,
    // A disabled button never enters the pressed state.
    onPressIn: () => setPressed(!disabled),
    onPressOut: () => setPressed(false),
    ...getButtonColors({ pressed, disabled }, colors),
  };
};
