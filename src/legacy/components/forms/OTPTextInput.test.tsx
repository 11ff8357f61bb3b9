/*
 * Types and pastes codes into OTPTextInput, inside a small parent that keeps the value in state,
 * and counts how often onFilled runs.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { readText } from '@/platform/clipboard';
import { OTPTextInput } from './OTPTextInput';

jest.mock('@/platform/clipboard', () => ({ readText: jest.fn() }));

const onFilled = jest.fn();
const Code = ({ initial = '' }) => {
  const [code, setCode] = useState(initial);
  return <OTPTextInput value={code} onChangeValue={setCode} onFilled={onFilled} />;
};
const value = () => screen.getByTestId('otp-input').props.value;
const type = (text: string) => fireEvent.changeText(screen.getByTestId('otp-input'), text);
/**
 * The clipboard answers with a promise, so the async act waits until the pasted digits have been
 * handled.
 */
const paste = async (text: string) => {
  jest.mocked(readText).mockResolvedValue(text);
  await act(async () => fireEvent.press(screen.getByText('Paste from clipboard')));
};

beforeEach(() => onFilled.mockClear());

test('the last digit completes the code, each time it comes in', () => {
  render(<Code />);
  type('12345');
  expect(onFilled).not.toHaveBeenCalled();
  // The code becomes full twice: at 123456 and, after a digit was taken away, at 123457.
  type('123456');
  type('12345');
  type('123457');
  expect(onFilled).toHaveBeenCalledTimes(2);
});

// The dash and the blank drop out, digits after the sixth are cut, and "78" replaces the 9 instead
// of following it.
test.each([
  ['12-34 56', '123456', 1],
  ['12345678', '123456', 1],
  ['78', '78', 0],
  ['no code', '', 0],
])('pasting %j replaces the digits by %j', async (text, expected, completions) => {
  render(<Code initial="9" />);
  await paste(text);
  expect(value()).toBe(expected);
  expect(onFilled).toHaveBeenCalledTimes(completions);
});
