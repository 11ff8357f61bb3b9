/*
 * Resolves the colours a toggle is drawn with from one variant's theme styles and its on/off and
 * disabled state.
 */
import type { ComponentStyles } from '../theme';

export type ToggleVariant = keyof ComponentStyles['toggleProperties'];
type ToggleStyles = ComponentStyles['toggleProperties'][ToggleVariant];

export const getToggleColors = (
  { isOn, disabled }: { isOn: boolean; disabled: boolean },
  styles?: ToggleStyles,
) => {
  // Since `styles` is optional, a missing entry stops here with a clear message instead of failing
  // on the first property read below.
  if (!styles) throw new Error('Toggle theme styles are required');
  // Picked before the disabled check because both results share it: a disabled toggle that is on
  // still gets `onLoadingIndicatorColor`.
  const loadingIndicatorColor = isOn
    ? styles.onLoadingIndicatorColor
    : styles.offLoadingIndicatorColor;
  if (disabled) {
    return {
      switchBg: isOn ? styles.disabledOnBg : styles.disabledOffBg,
      thumbBorderColor: isOn
        ? styles.disabledOnThumbBorderColor
        : styles.disabledOffThumbBorderColor,
      textColor: isOn ? styles.disabledOnTextColor : styles.disabledOffTextColor,
      thumbBg: styles.disabledThumbBg,
      loadingIndicatorColor,
    };
  }
  return {
    switchBg: isOn ? styles.onBg : styles.offBg,
    thumbBorderColor: isOn ? styles.onThumbBorderColor : styles.offThumbBorderColor,
    textColor: isOn ? styles.onTextColor : styles.offTextColor,
    thumbBg: styles.thumbBg,
    loadingIndicatorColor,
  };
};
