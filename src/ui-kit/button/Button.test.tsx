/*
 * Checks what a user of Button meets: presses, the blocked states, the spinner, the trailing
 * element and an unknown look. Each test renders through `show`, which wraps the button in the
 * theme provider that its colours come from.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { WexoThemeProvider } from '../theme';
import { Button, type ButtonProps } from './Button';

const show = (props: ButtonProps) => render(<Button {...props} />, { wrapper: WexoThemeProvider });

test('a press runs the action', () => {
  const onPress = jest.fn();
  show({ variant: 'primary', label: 'Save', onPress });
  fireEvent.press(screen.getByRole('button', { name: 'Save' }));
  expect(onPress).toHaveBeenCalledTimes(1);
});

// Both states must block the press by themselves, so each one is tried without the other.
test.each<[string, Pick<ButtonProps, 'disabled' | 'loading'>]>([
  ['disabled', { disabled: true }],
  ['loading', { loading: true }],
])('a %s button ignores presses', (_, state) => {
  const onPress = jest.fn();
  show({ variant: 'secondary', label: 'Save', onPress, ...state });
  fireEvent.press(screen.getByRole('button'));
  expect(onPress).not.toHaveBeenCalled();
});

test('the label gives way to the spinner', () => {
  show({ variant: 'primary', label: 'Save', loading: true });
  expect(screen.queryByText('Save')).toBeNull();
  expect(screen.getByTestId('button-loading-indicator')).toBeVisible();
});

// The second render leaves out `size`, which falls back to standard, so the same element must
// vanish.
test('only a small secondary button has room for a trailing element', () => {
  const trailingElement = <Button variant="primary" label="!" />;
  const { rerender } = show({
    variant: 'secondary',
    size: 'small',
    label: 'More',
    trailingElement,
  });
  expect(screen.getByText('!')).toBeVisible();
  rerender(<Button variant="secondary" label="More" trailingElement={trailingElement} />);
  expect(screen.queryByText('!')).toBeNull();
});

// The cast gets a pair past the compiler that the props forbid. React logs errors thrown while
// rendering, so console.error is silenced for this test and restored after it.
test('a look that has no colours fails', () => {
  const errors = jest.spyOn(console, 'error').mockImplementation();
  const look = { variant: 'tertiary', flavor: 'destructive' } as unknown as ButtonProps;
  expect(() => show(look)).toThrow('Button theme styles are required');
  errors.mockRestore();
});
