/*
 * Holds the state behind a row of digit cells that one text field fills. The parent owns the
 * value: typed and pasted text both pass through onChangeText, which cleans it before the parent
 * gets it. The new value then sets the cells and the cursor.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Keyboard, type TextInput } from 'react-native';
import { readText } from '@/platform/clipboard';

export interface OTPTextInputProps {
  /** The digits so far. */
  value: string;
  numberOfDigits?: number;
  onChangeValue: (value: string) => void;
  /** Called when the last digit has come in. */
  onFilled?: () => void;
  error?: string;
}

export function useOTPTextInput({
  value,
  numberOfDigits = 6,
  onChangeValue,
  onFilled,
  error,
}: OTPTextInputProps) {
  const field = useRef<TextInput>(null);
  const [isFocused, setFocused] = useState(false);
  const cursorPosition = value.length;

  // An effect event sees the latest onFilled without being a dependency, so a parent that passes a
  // new function on each render doesn't set off the effect again.
  const complete = useEffectEvent(() => {
    Keyboard.dismiss();
    onFilled?.();
  });
  useEffect(() => {
    if (cursorPosition === numberOfDigits) complete();
  }, [cursorPosition, numberOfDigits]);

  useEffect(() => {
    if (error) field.current?.focus();
  }, [error]);

  // With six digits, "123 4567" becomes "123456".
  const onChangeText = (text: string) =>
    onChangeValue(text.replace(/\D/g, '').slice(0, numberOfDigits));

  return {
    field,
    cells: Array.from({ length: numberOfDigits }, (_, index) => ({
      index,
      cellValue: value[index],
    })),
    cursorPosition,
    isFocused,
    onFocus: () => setFocused(true),
    onBlur: () => setFocused(false),
    onPressInput: () => field.current?.focus(),
    onChangeText,
    // A browser asks the user whether the page may read the clipboard. A refusal changes nothing.
    onPaste: () => readText().then(onChangeText, () => {}),
  };
}
