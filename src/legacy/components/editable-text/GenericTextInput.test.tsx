/*
 * Drives GenericTextInput with hand-made focus, blur and selection events on fake timers, to
 * follow the silent pass step by step. The native focus method is a mock that sends no events, so
 * a test sends the focus event itself after the component has asked for the focus. The handlers in
 * told show what the caller gets to hear.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { Platform, TextInput } from 'react-native';
import { GenericTextInput } from './GenericTextInput';
import type { GenericTextInputHandle } from './useGenericTextInput';

const input = () => screen.getByTestId('input');
const wait = (time: number) => act(() => jest.advanceTimersByTime(time));
const moveCaret = (place: number) =>
  fireEvent(input(), 'selectionChange', {
    nativeEvent: { selection: { start: place, end: place } },
  });

/** Shows a field and waits until its first silent pass is over. */
function show(os: 'android' | 'ios', value = 'A long name') {
  jest.replaceProperty(Platform, 'OS', os);
  const told = { onFocus: jest.fn(), onBlur: jest.fn(), onSelectionChange: jest.fn() };
  const ref = createRef<GenericTextInputHandle>();
  render(<GenericTextInput {...told} ref={ref} value={value} testID="input" />);
  // On Android, mounting with a value starts a pass of at most 100 + 300 ms, which 1000 ms
  // outlast.
  wait(1000);
  // Forgets the focus call of that first pass, so that tests count later calls only.
  const focus = jest.mocked(screen.UNSAFE_getByType(TextInput).instance.focus).mockClear();
  return { told, ref, focus };
}

function visitAndLeave() {
  fireEvent(input(), 'focus');
  fireEvent(input(), 'blur');
  // The pass that the blur starts asks for the focus after 100 ms and then waits up to 300 ms
  // more, so the test stops in the middle of it.
  wait(100);
}

beforeEach(() => jest.useFakeTimers());
// Restoring the mocks also puts Platform.OS back.
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test('on Android a field that was left scrolls back unnoticed', () => {
  const { told, focus } = show('android');
  visitAndLeave();
  expect(focus).toHaveBeenCalledTimes(1);
  expect(input().props).toMatchObject({
    caretHidden: true,
    showSoftInputOnFocus: false,
    selection: { start: 0, end: 0 },
  });

  // These two events belong to the pass: the caret at 0 ends it, and neither event reaches the
  // caller's handlers.
  fireEvent(input(), 'focus');
  moveCaret(0);
  expect(input().props.caretHidden).toBeUndefined();
  expect(input().props.selection).toBeUndefined();
  expect(told.onFocus).toHaveBeenCalledTimes(1);
  expect(told.onBlur).toHaveBeenCalledTimes(1);
  expect(told.onSelectionChange).not.toHaveBeenCalled();
});

test('the next field keeps the focus', () => {
  const { focus } = show('android');
  // An input that has the focus makes the pass end before it asks for the focus itself.
  jest.spyOn(TextInput.State, 'currentlyFocusedInput').mockReturnValue({} as never);
  visitAndLeave();
  expect(focus).not.toHaveBeenCalled();
  expect(input().props.caretHidden).toBeUndefined();
});

test('a refused name gets caret and keyboard back, with the caret at its end', () => {
  const { ref, told } = show('android');
  visitAndLeave();
  // Ends the waiting pass, so the focus event below counts as the homeowner's own and onFocus runs
  // a second time.
  act(() => ref.current?.focus());
  wait(100);
  fireEvent(input(), 'focus');
  expect(told.onFocus).toHaveBeenCalledTimes(2);
  expect(input().props.caretHidden).toBeUndefined();
  // "A long name" has 11 characters, so 11 is the place behind the last one.
  expect(input().props.selection).toEqual({ start: 11, end: 11 });
  moveCaret(11);
  expect(input().props.selection).toBeUndefined();
});

test.each([
  ['ios', 'A long name'],
  ['android', ''],
] as const)('on %s a field that holds %j is left alone', (os, value) => {
  const { focus } = show(os, value);
  visitAndLeave();
  expect(focus).not.toHaveBeenCalled();
});
