/*
 * Renders the text field and checks what a user would notice: the password eye, the marks, the
 * error message, the unit and the floating label. Most tests go through `Field`, which holds the
 * typed value in state as a form would; the label test passes `value` itself, because it changes
 * the value from outside.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { CustomIcon, CustomIconKey } from './CustomIcon';
import { FormTextInput, type FormTextInputProps, SuffixUnits } from './FormTextInput';

/**
 * `value` is only the starting text. Later changes come from typing, since the state ignores a new
 * `value` on rerender.
 */
function Field({ value: initial = '', ...props }: FormTextInputProps) {
  const [value, setValue] = useState(initial);
  return <FormTextInput testID="field" {...props} value={value} onChangeText={setValue} />;
}

/**
 * Lists the keys of the drawn icons in tree order, so an empty list means that neither an eye nor
 * a mark is there.
 */
const icons = () => screen.UNSAFE_queryAllByType(CustomIcon).map(({ props }) => props.iconKey);
/**
 * The label of an editable field is `aria-hidden`, so the query has to include hidden elements.
 */
const labelSize = () => {
  const label = screen.getByText('Password', { includeHiddenElements: true });
  return label.props.jestAnimatedStyle?.value.fontSize ?? label.props.style.fontSize;
};

test('a password is shown while the eye is open', () => {
  render(<Field isPassword value="Sunny" />);
  expect(screen.getByTestId('field').props.secureTextEntry).toBe(true);
  expect(icons()).toEqual([CustomIconKey.EYE]);
  fireEvent.press(screen.getByTestId('show-password-button'));
  expect(screen.getByTestId('field').props.secureTextEntry).toBe(false);
  expect(icons()).toEqual([CustomIconKey.EYE_OFF]);
});

test.each([
  ['success', { success: true }, [CustomIconKey.ROUND_CHECK]],
  ['error over success', { success: true, error: true }, [CustomIconKey.ALERT_ERROR]],
  ['an error icon', { error: true, errorIcon: CustomIconKey.ERROR_ICON }, ['ERROR_ICON']],
  ['no marks when read only', { error: true, isPassword: true, editable: false }, []],
])('marks %s', (_, props, expected) => {
  render(<Field {...props} />);
  expect(icons()).toEqual(expected);
});

test('an error without a message has no message box', () => {
  render(<Field error />);
  expect(screen.queryByTestId('error-container')).toBeNull();
  screen.rerender(<Field error errorMessage="Too short" />);
  screen.getByText('Too short');
});

test('the unit follows the typed value, and waits for one', () => {
  render(<Field suffixUnit={SuffixUnits.KILO_WATT_HOUR} />);
  const hidden = { includeHiddenElements: true };
  // The starting text is empty, so no unit may be drawn yet.
  expect(screen.queryByDisplayValue(/kWh/, hidden)).toBeNull();
  fireEvent.changeText(screen.getByTestId('field'), '$0.12');
  screen.getByDisplayValue('$0.12 / kWh', hidden);
});

test('the label makes room for a value, also for one that comes from outside', () => {
  jest.useFakeTimers();
  // 500 ms is well past the label's 150 ms, so the size read afterwards is the final one.
  const settle = () => act(() => void jest.advanceTimersByTime(500));
  render(<FormTextInput testID="field" floatingLabel placeholder="Password" value="" />);
  expect(labelSize()).toBe(16);
  fireEvent(screen.getByTestId('field'), 'focus');
  settle();
  expect(labelSize()).toBe(11);
  fireEvent(screen.getByTestId('field'), 'blur');
  settle();
  expect(labelSize()).toBe(16);
  // The field isn't focused here, so the value alone has to raise the label.
  screen.rerender(<FormTextInput testID="field" floatingLabel placeholder="Password" value="a" />);
  settle();
  expect(labelSize()).toBe(11);
});
