import { createTheme } from '@shopify/restyle';
import { createContext, use } from 'react';
import { flattenColorPalette, type ThemeMode } from './colors';
import { getComponentStyles } from './componentStyles';
import { getTextVariants } from './textVariants';

export const getTheme = (mode?: ThemeMode, fontFamily?: string) => ({
  breakpoints: { phone: 0, tablet: 768 },
  colors: flattenColorPalette(mode),
  components: getComponentStyles(mode),
  textVariants: getTextVariants(fontFamily),
});

export type Theme = ReturnType<typeof getTheme>;

/**
 * What the box and text primitives resolve their props with. Without breakpoints they need not watch
 * the window's size, and without scales they take plain numbers for spacing, sizes and radii.
 */
export const primitivesTheme = ({ colors, textVariants }: Theme) =>
  createTheme({ colors, textVariants, spacing: undefined as unknown as Record<number, number> });

export type PrimitivesTheme = ReturnType<typeof primitivesTheme>;

export const CurrentTheme = createContext<Theme>(getTheme('dark'));

export const useTheme = () => use(CurrentTheme);
