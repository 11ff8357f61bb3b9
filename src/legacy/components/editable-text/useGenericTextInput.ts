import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Platform, type TextInput, type TextInputProps } from 'react-native';

export interface GenericTextInputHandle {
  blur: () => void;
  clear: () => void;
  isFocused: () => boolean;
  /** Puts the caret at the end. */
  focus: () => void;
}

export interface GenericTextInputOptions
  extends Pick<TextInputProps, 'value' | 'onFocus' | 'onBlur' | 'onSelectionChange' | 'onLayout'> {
  ref?: Ref<GenericTextInputHandle>;
}

/** An input that has only just become editable doesn't take the focus yet. */
const FOCUS_DELAY = 100;

export function useGenericTextInput({
  ref,
  value = '',
  onFocus,
  onBlur,
  onSelectionChange,
  onLayout,
}: GenericTextInputOptions) {
  const textInputRef = useRef<TextInput>(null);
  const focusTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [isFocused, setIsFocused] = useState(false);
  const [height, setHeight] = useState<number>();
  const [selection, setSelection] = useState<TextInputProps['selection']>();

  useEffect(() => () => clearTimeout(focusTimer.current), []);

  useImperativeHandle(ref, () => ({
    blur() {
      clearTimeout(focusTimer.current);
      textInputRef.current?.blur();
    },
    clear: () => textInputRef.current?.clear(),
    isFocused: () => textInputRef.current?.isFocused() ?? false,
    focus() {
      if (value) setSelection({ start: value.length, end: value.length });
      clearTimeout(focusTimer.current);
      focusTimer.current = setTimeout(() => textInputRef.current?.focus(), FOCUS_DELAY);
    },
  }));

  const inputProps: TextInputProps = {
    // iOS puts the caret at the end by itself.
    selection: Platform.OS === 'ios' ? undefined : selection,
    onFocus(event) {
      setIsFocused(true);
      setSelection(undefined);
      onFocus?.(event);
    },
    onBlur(event) {
      setIsFocused(false);
      onBlur?.(event);
    },
    onSelectionChange(event) {
      if (isFocused) setSelection(undefined);
      onSelectionChange?.(event);
    },
    onLayout(event) {
      setHeight(event.nativeEvent.layout.height);
      onLayout?.(event);
    },
  };
  return { textInputRef, isFocused, height, inputProps };
}
