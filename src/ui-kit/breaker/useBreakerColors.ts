/*
 * Sorts the theme's breaker colours by the state a breaker is in. `hatching` and `stub` are looked
 * up in `colors`, since drawings need a real colour value; the others stay as the theme names
 * them, for the primitives to resolve.
 */
import { useTheme } from '../theme';

export const useBreakerColors = () => {
  const { colors, components } = useTheme();
  const breaker = components.breakerProperties;
  const { backgroundColor, borderColor } = breaker;
  return {
    empty: {
      backgroundColor: breaker.emptyTypeBackgroundColor,
      borderColor,
      hatching: colors[breaker.dashedLineColor],
    },
    occupied: {
      backgroundColor,
      borderColor: breaker.occupiedTypeBorderColor,
      stub: colors[breaker.stubIconColor],
    },
    edit: { backgroundColor, borderColor, textColor: breaker.editTypeTextColor },
    named: {
      backgroundColor,
      borderColor,
      textColor: breaker.namedTypeTextColor,
      ampLabelColor: breaker.ampLabelColor,
      ampLabelBackgroundColor: breaker.ampLabelBackgroundColor,
    },
  };
};
