/*
 * Picks the theme's colours for two looks of a module, full and empty. The dashed line's entry is
 * a key into `colors`, so it is looked up here.
 */
import { useTheme } from '../theme';

export const useModuleColors = () => {
  const { colors, components } = useTheme();
  const module = components.moduleProperties;
  return {
    full: {
      textColor: module.textColor,
      backgroundColor: module.fullVariantBackgroundColor,
      borderColor: module.fullVariantBorderColor,
    },
    empty: {
      textColor: module.textColor,
      backgroundColor: module.emptyVariantBackgroundColor,
      borderColor: module.emptyVariantBorderColor,
      dashedLineColor: colors[module.dashedLineColor],
    },
  };
};
