export { Colors, type ColorToken, type ThemeMode } from './colors';
export type { ButtonColors, ComponentStyles } from './componentStyles';
export { TEXT_VARIANTS, type TextVariant } from './textVariants';
export { getTheme, type Theme, useTheme } from './theme';
export { WexoThemeProvider } from './WexoThemeProvider';
