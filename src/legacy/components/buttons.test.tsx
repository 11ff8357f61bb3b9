/*
 * Pins down how the buttons, the switch and the selection card answer presses when they are
 * disabled, loading or only look disabled. The tests share one mock handler and mostly count its
 * calls, since these states differ in whether a press still gets through.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { ButtonFlat } from './ButtonFlat';
import { ButtonSwitch } from './ButtonSwitch';
import { GradientButtonFlat } from './GradientButtonFlat';
import { SelectionCard } from './SelectionCard';
import { TextOnlyButton } from './TextOnlyButton';
import { PaletteTavelin } from './theme';
import { WideButton } from './WideButton';

const onPress = jest.fn();
// The mock outlives each test, so without this the counts would carry over from one test to the
// next.
beforeEach(() => onPress.mockClear());

const press = (testID: string) => fireEvent.press(screen.getByTestId(testID));
const Icon = () => <View testID="icon" />;

test.each([
  ['flat', <ButtonFlat key="b" testID="button" text="Save" disabled onPress={onPress} />],
  ['wide', <WideButton key="b" testID="button" text="Save" disabled onPress={onPress} />],
  ['text', <TextOnlyButton key="b" testID="button" text="Save" disabled onPress={onPress} />],
  ['card', <SelectionCard key="b" testID="button" text="Save" disabled onPress={onPress} />],
])('a disabled %s button refuses presses', (_, button) => {
  render(button);
  press('button');
  expect(onPress).not.toHaveBeenCalled();
});

test('a flat button shows its fill faded when disabled', () => {
  render(<ButtonFlat testID="button" text="Save" color={PaletteTavelin.green100} disabled />);
  // The fill fades through its alpha and the text through its own opacity, so the two are checked
  // apart.
  expect(screen.getByTestId('button')).toHaveStyle({ backgroundColor: 'rgba(11, 181, 96, 0.2)' });
  expect(screen.getByText('Save')).toHaveStyle({ opacity: 0.2 });
});

test('a loading flat button shows the spinner for its text and still takes presses', () => {
  render(<ButtonFlat testID="button" text="Save" loading onPress={onPress} />);
  expect(screen.queryByText('Save')).toBeNull();
  // `getByTestId` throws if it finds nothing, so this line is a check in itself.
  screen.getByTestId('button-flat-loading-indicator');
  // Unlike `disabled`, `loading` changes only what the button shows and doesn't stop the press.
  press('button');
  expect(onPress).toHaveBeenCalledTimes(1);
});

test('a wide button shows its spinner only where it is asked for', () => {
  render(<WideButton text="Save" loading />);
  // `loading` alone leaves the text in place; the spinner replaces it only together with
  // `showLoadingSpinner`.
  screen.getByText('Save');
  screen.rerender(<WideButton text="Save" loading showLoadingSpinner />);
  expect(screen.queryByText('Save')).toBeNull();
  screen.getByTestId('wide-button-loading-indicator');
});

test('a gradient button reports presses without a text', () => {
  render(<GradientButtonFlat text="" onPress={onPress} />);
  // With an empty text there is nothing to search for, so the button is found by its role.
  fireEvent.press(screen.getByRole('button'));
  expect(onPress).toHaveBeenCalledTimes(1);
});

// A disabled switch and a loading one carry the same label, but the disabled one still calls its
// handler once, while the loading one doesn't. A change that treats the two alike would break one
// of these rows.
test.each([
  ['disabled', { disabled: true }, 'button-disabled', 1],
  ['loading', { loading: true }, 'button-disabled', 0],
  ['free', {}, 'button-enabled', 1],
])('a %s switch', (_, props, label, calls) => {
  render(<ButtonSwitch active {...props} onSwitch={onPress} />);
  fireEvent.press(screen.getByLabelText(label));
  expect(onPress).toHaveBeenCalledTimes(calls);
});

test('a card that only looks disabled says why when it is pressed', () => {
  // `showAsDisabled` greys the text but lets the press through, so the handler can explain the
  // reason; `disabled` in the table above blocks it.
  render(<SelectionCard testID="card" text="Heat pump" showAsDisabled onPress={onPress} />);
  expect(screen.getByText('Heat pump')).toHaveStyle({ color: PaletteTavelin.gray600 });
  press('card');
  expect(onPress).toHaveBeenCalledTimes(1);
});

test("a card's icon can be a button of its own", () => {
  const onPressIcon = jest.fn();
  render(
    <SelectionCard
      testID="card"
      text="Kitchen"
      Icon={Icon}
      touchableIcon
      onPress={onPress}
      onPressIcon={onPressIcon}
    />,
  );
  press('selectionCardIconPress');
  // Comparing both counts shows that a press on the icon doesn't also reach the card around it.
  expect([onPressIcon.mock.calls.length, onPress.mock.calls.length]).toEqual([1, 0]);
  press('card');
  // The icon's count stays at 1, so a press on the card doesn't set off the icon either.
  expect([onPressIcon.mock.calls.length, onPress.mock.calls.length]).toEqual([1, 1]);
});
