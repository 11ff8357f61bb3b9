/*
 * Tests the form's text field through what it renders: typed text beside the owner's value,
 * clearing, the password switch, the status icons and the steps on submit. Each case renders a
 * field of its own inside the theme provider.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { TextInput as PlatformTextInput } from 'react-native';
import { WexoThemeProvider } from '../theme';
import { TextInput, type TextInputProps } from './TextInput';

const show = (props: TextInputProps) =>
  render(<TextInput {...props} />, { wrapper: WexoThemeProvider });
/**
 * The component's default testID with the suffix it adds for the input.
 */
const field = () => screen.getByTestId('text-field-text-input');

test('it shows what is typed until its owner gives another text', () => {
  const onChangeText = jest.fn();
  const { rerender } = show({ value: 'Kitchen', onChangeText });
  fireEvent.changeText(field(), 'Office');
  expect(onChangeText).toHaveBeenCalledWith('Office');
  // The owner still passes 'Kitchen', so 'Office' can come only from the field's own state.
  expect(field()).toHaveProp('value', 'Office');

  rerender(<TextInput value="Garage" />);
  expect(field()).toHaveProp('value', 'Garage');
  // Going from 'Garage' to no value counts as a new value too, and empties the field.
  rerender(<TextInput />);
  expect(field()).toHaveProp('value', '');
});

test('a field that is edited can be emptied', () => {
  const onChangeText = jest.fn();
  show({ value: 'Kitchen', onChangeText });
  // There is text already, but the button also needs the focus.
  expect(screen.queryByTestId('close-icon')).toBeNull();
  fireEvent(field(), 'focus');
  fireEvent.press(screen.getByLabelText('Clear text'));
  expect(onChangeText).toHaveBeenCalledWith('');
  // The focus is still there; now the text is missing.
  expect(screen.queryByTestId('close-icon')).toBeNull();
});

test('a password is hidden until asked for', () => {
  show({ isPassword: true });
  expect(screen.queryByLabelText('Show password')).toBeNull();
  fireEvent.changeText(field(), 's');
  expect(field()).toHaveProp('secureTextEntry', true);
  fireEvent.press(screen.getByLabelText('Show password'));
  expect(field()).toHaveProp('secureTextEntry', false);
  expect(screen.getByTestId('hide-password-icon')).toBeVisible();
});

// The error icon needs showError without showCheckIcon, and the check icon needs showCheckIcon,
// some text and no error. Both flags together cancel each other, and a disabled field shows
// neither.
test.each<[TextInputProps, string[]]>([
  [{ showError: true }, ['error-icon']],
  [{ showCheckIcon: true }, ['check-icon']],
  [{ showCheckIcon: true, value: '' }, []],
  [{ showError: true, showCheckIcon: true }, []],
  [{ showError: true, disabled: true }, []],
])('%p shows the icons %p', (props, icons) => {
  // The row's props come last, so a row can replace 'Ada' with an empty text.
  show({ value: 'Ada', errorText: 'Wrong', ...props });
  const shown = ['error-icon', 'check-icon'].filter((icon) => screen.queryByTestId(icon));
  expect(shown).toEqual(icons);
  // The error text follows showError alone, so it is there in the last two rows although no icon
  // is.
  expect(Boolean(screen.queryByText('Wrong'))).toBe(Boolean(props.showError));
});

test('submitting moves on to the next field', () => {
  const steps: string[] = [];
  // The field calls nothing but focus on the next input, so an object with that one method will
  // do.
  const next = { focus: () => steps.push('focus') } as unknown as PlatformTextInput;
  show({ nextInputRef: { current: next }, onSubmitEditing: () => steps.push('submit') });
  fireEvent(field(), 'submitEditing');
  expect(steps).toEqual(['submit', 'focus']);
});
