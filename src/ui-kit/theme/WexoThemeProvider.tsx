/*
 * Builds the theme from the mode and font on each render and passes it on twice: whole through
 * CurrentTheme, which useTheme reads, and cut down through restyle for the primitives.
 */
import { ThemeProvider } from '@shopify/restyle';
import type { ReactNode } from 'react';
import type { ThemeMode } from './colors';
import { FocusRing } from './FocusRing';
import { CurrentTheme, getTheme, primitivesTheme } from './theme';

type Props = { children?: ReactNode; mode?: ThemeMode; fontFamily?: string };

export const WexoThemeProvider = ({ children, mode, fontFamily }: Props) => {
  const theme = getTheme(mode, fontFamily);
  return (
    <CurrentTheme value={theme}>
      <FocusRing />
      <ThemeProvider theme={primitivesTheme(theme)}>{children}</ThemeProvider>
    </CurrentTheme>
  );
};
