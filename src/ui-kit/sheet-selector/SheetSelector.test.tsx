/*
 * Tests the selector together with the real `DropdownSheet` and the store they share, since
 * neither shows a working dropdown alone. `RateForm` plays the owner that keeps the choice, and
 * whether the sheet is open is judged by its header being on screen.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { type ReactNode, useState } from 'react';
import { BackHandler } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Text } from '../primitives';
import { WexoThemeProvider } from '../theme';
import { DropdownSheet } from './DropdownSheet';
import { SheetSelector, type SheetSelectorProps } from './SheetSelector';

/**
 * Given at the start because no native side measures the insets in a test, and the provider holds
 * back its children until it knows them.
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

type Rate = { label: string };
const rates: Rate[] = [{ label: 'Flat' }, { label: 'Time of use' }];

/**
 * `props` come last on the selector, so that a test can override any default, even with undefined.
 */
const RateForm = (props: SheetSelectorProps<Rate>) => {
  const [rate, setRate] = useState<Rate>();
  return (
    <>
      <SheetSelector
        placeholder="Choose"
        variant="dropdown"
        options={rates}
        selectedOption={rate}
        onRenderItem={(option, onSelectItem) => (
          <Text
            onPress={() => {
              // The choice is kept here, not in the store; `onSelectItem` then only has to close
              // the sheet.
              setRate(option);
              onSelectItem();
            }}
          >
            {option.label}
          </Text>
        )}
        {...props}
      />
      <DropdownSheet />
    </>
  );
};

const show = (props: SheetSelectorProps<Rate> = {}) =>
  render(<RateForm {...props} />, { wrapper: OnPhone });
const open = () => fireEvent.press(screen.getByRole('combobox'));
/**
 * Uses a query that gives null, not one that throws, as a closed sheet is an expected answer.
 */
const isOpen = () => Boolean(screen.queryByTestId('sheet-header'));

test('choosing an option closes the dropdown and shows the choice', () => {
  show();
  open();
  fireEvent.press(screen.getByText('Time of use'));
  expect(isOpen()).toBe(false);
  expect(screen.getByTestId('selected-text')).toHaveTextContent('Time of use');
});

test('the back button closes an open dropdown and is left to others otherwise', () => {
  // Has to be in place before rendering, to catch the listeners as they are added. The spy still
  // calls the real method.
  const listen = jest.spyOn(BackHandler, 'addEventListener');
  show();
  const pressBack = () => {
    let isHandled: boolean | null | undefined;
    act(() => {
      // Calls the newest listener directly, in place of a press on the hardware button. Its result
      // tells the platform whether the press was used up.
      isHandled = listen.mock.lastCall?.[1]({} as never);
    });
    return isHandled;
  };
  open();
  expect(pressBack()).toBe(true);
  expect(isOpen()).toBe(false);
  // With the sheet closed, false lets the press go on to other listeners, such as navigation.
  expect(pressBack()).toBe(false);
});

test('a disabled selector stays closed, another one asks its owner for a sheet', () => {
  const onRenderSheet = jest.fn();
  show({ disabled: true });
  open();
  expect(isOpen()).toBe(false);
  // Without this the next `show` would put a second combobox on screen, and `getByRole` accepts
  // just one.
  screen.unmount();

  // The explicit undefined takes away the form's "dropdown", so a press goes to `onRenderSheet`.
  show({ variant: undefined, selectedOption: rates[0], onRenderSheet });
  open();
  expect(onRenderSheet).toHaveBeenCalledWith(rates[0]);
});

test('a small selector has no room for an error', () => {
  show({ showError: true, errorText: 'Please choose' });
  expect(screen.getByText('Please choose')).toBeVisible();
  screen.unmount();
  // The same error as above, so only the size can account for its absence.
  show({ showError: true, errorText: 'Please choose', isSmall: true });
  expect(screen.queryByText('Please choose')).toBeNull();
  expect(screen.queryByTestId('error-icon')).toBeNull();
});
