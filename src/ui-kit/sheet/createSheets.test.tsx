/*
 * Tests the store and the host that createSheets returns, through what a user can see and press.
 * Both tests use the one store made below, and the first closes its last sheet, so the second
 * starts with none open.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Text } from '../primitives';
import { WexoThemeProvider } from '../theme';
import { createSheets } from './createSheets';

/**
 * Given initial metrics, the provider draws its children at once instead of waiting for a native
 * measurement.
 */
const metrics = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 47, left: 0, right: 0, bottom: 34 },
};
const OnPhone = ({ children }: { children: ReactNode }) => (
  <SafeAreaProvider initialMetrics={metrics}>
    <WexoThemeProvider>{children}</WexoThemeProvider>
  </SafeAreaProvider>
);

const { openSheet, closeSheet, Sheets } = createSheets({
  reserve: ({ closeSheet }) => <Text onPress={closeSheet}>Reserve</Text>,
  rate: () => <Text>Rate</Text>,
});

test('one sheet at a time, closed by itself, by its backdrop or from code', () => {
  render(<Sheets />, { wrapper: OnPhone });
  expect(screen.queryByTestId('sheet-root')).toBeNull();

  act(() => openSheet('reserve'));
  fireEvent.press(screen.getByText('Reserve'));
  expect(screen.queryByTestId('sheet-root')).toBeNull();

  act(() => openSheet('rate'));
  // This label belongs to the backdrop, whose press reaches closeSheet through the host's onClose.
  fireEvent.press(screen.getByLabelText('Close'));
  expect(screen.queryByTestId('sheet-root')).toBeNull();

  act(() => openSheet('reserve'));
  // No close is needed in between: the store holds a single active name, so the second call
  // replaces the first sheet.
  act(() => openSheet('rate'));
  expect(screen.queryByText('Reserve')).toBeNull();
  expect(screen.getByText('Rate')).toBeVisible();
  act(closeSheet);
  expect(screen.queryByTestId('sheet-root')).toBeNull();
});

test('the settings of one sheet are not those of the next', () => {
  render(<Sheets />, { wrapper: OnPhone });
  act(() => openSheet('rate', { withBackdrop: false, testID: 'other' }));
  expect(screen.queryByLabelText('Close')).toBeNull();
  // The host sets its own testID after the config, so 'other' has no effect.
  expect(screen.getByTestId('sheet-root')).toBeVisible();
  // Without settings the config becomes empty again, and the backdrop is back.
  act(() => openSheet('rate'));
  expect(screen.getByLabelText('Close')).toBeVisible();
});
