/*
 * Checks the spacing that the containers take from the safe area, with fixed insets of 47 above
 * and 34 below.
 */
import { render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Platform } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { WexoThemeProvider } from '../theme';
import { ScreenContainer, SheetContainer } from '.';

/**
 * Supplies the insets through the library's context, so no device values are needed.
 */
const wrapper = ({ children }: { children: ReactNode }) => (
  <SafeAreaInsetsContext value={{ top: 47, bottom: 34, left: 0, right: 0 }}>
    <WexoThemeProvider>{children}</WexoThemeProvider>
  </SafeAreaInsetsContext>
);

// Puts the real `Platform.OS` back, even after a failed test.
afterEach(() => jest.restoreAllMocks());

// Android adds half the bottom inset as margin, 34 / 2 = 17, and iOS adds none. The sheet must
// show no top inset.
test.each([
  ['android', 17],
  ['ios', 0],
] as const)('on %s content keeps clear of the system’s bars', (system, marginBottom) => {
  jest.replaceProperty(Platform, 'OS', system);
  render(<ScreenContainer testID="screen" />, { wrapper });
  expect(screen.getByTestId('screen')).toHaveStyle({
    paddingTop: 47,
    paddingBottom: 34,
    marginBottom,
  });
  render(<SheetContainer testID="sheet" />, { wrapper });
  expect(screen.getByTestId('sheet')).toHaveStyle({ paddingBottom: 34, marginBottom });
  expect(screen.getByTestId('sheet')).not.toHaveStyle({ paddingTop: 47 });
});

// Zeros from the caller must win over the computed spacing.
test('a screen may reach to the bottom edge', () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  render(<ScreenContainer testID="screen" paddingBottom={0} marginBottom={0} />, { wrapper });
  expect(screen.getByTestId('screen')).toHaveStyle({ paddingBottom: 0, marginBottom: 0 });
});
