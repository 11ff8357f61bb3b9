/*
 * Defines the two theme variants, a context that carries the current one and the skeleton colours
 * that go with each. A component outside any provider gets the light variant.
 */
import { createContext } from 'react';

export const ThemeVariant = { DARK: 'dark', LIGHT: 'light' } as const;
export type ThemeVariant = (typeof ThemeVariant)[keyof typeof ThemeVariant];

export const ThemeContext = createContext<ThemeVariant>(ThemeVariant.LIGHT);
export const ThemeProvider = ThemeContext.Provider;
export const ThemeConsumer = ThemeContext.Consumer;

export default ThemeContext;

const skeletonColors = {
  dark: { backgroundColor: '#444444', highlightColor: '#747474' },
  light: { backgroundColor: '#DAE3E8', highlightColor: '#FAFDFF' },
} as const;

export const getSkeletonColor = (variant: ThemeVariant) => skeletonColors[variant];
