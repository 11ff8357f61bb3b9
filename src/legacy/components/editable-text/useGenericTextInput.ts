/*
 * Keeps what a text input needs beyond its value: whether it counts as focused, its height and a
 * selection to force on it. It shares the input and setSelection with useSilentPass; the focus and
 * blur handlers ask first whether a pass is running, so that the caller doesn't hear of the pass.
 * Focus asked for through the ref goes through focusSoon, which ends a pass and waits for
 * FOCUS_DELAY.
 */
import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import {
  Platform,
  type StyleProp,
  StyleSheet,
  type TextInput,
  type TextInputProps,
  type ViewStyle,
} from 'react-native';
import { FOCUS_DELAY, useSilentPass } from './useSilentPass';

export interface GenericTextInputHandle {
  blur: () => void;
  clear: () => void;
  isFocused: () => boolean;
  /** Focuses the input and puts the caret at the end. */
  focus: () => void;
}

export interface GenericTextInputOptions
  extends Pick<
    TextInputProps,
    | 'value'
    | 'onFocus'
    | 'onBlur'
    | 'onSelectionChange'
    | 'onLayout'
    | 'multiline'
    | 'numberOfLines'
    | 'autoFocus'
    | 'textAlign'
  > {
  ref?: Ref<GenericTextInputHandle>;
  containerStyle?: StyleProp<ViewStyle>;
}

export function useGenericTextInput({
  ref,
  value = '',
  containerStyle,
  onFocus,
  onBlur,
  onSelectionChange,
  onLayout,
  multiline,
  numberOfLines,
  autoFocus,
  textAlign,
}: GenericTextInputOptions) {
  const isAndroid = Platform.OS === 'android';
  const textInputRef = useRef<TextInput>(null);
  const focusTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Set by focus() and cleared once the caret has arrived, which is when the forced selection is
  // dropped.
  const moveCaretToEnd = useRef(false);
  const [isFocused, setIsFocused] = useState(false);
  const [height, setHeight] = useState<number>();
  // While this is undefined, the caret is free. A value left here would hold it in one place.
  const [selection, setSelection] = useState<TextInputProps['selection']>();
  const pass = useSilentPass(textInputRef, setSelection);

  function focusSoon() {
    clearTimeout(focusTimer.current);
    focusTimer.current = setTimeout(() => {
      // Ends a silent pass, which may hold the focus at this moment.
      pass.end();
      // If a pass had focused the input, its focus event was ignored and no second one comes, so
      // the state is set by hand.
      if (textInputRef.current?.isFocused()) setIsFocused(true);
      else textInputRef.current?.focus();
    }, FOCUS_DELAY);
  }

  const onMount = useEffectEvent(() => {
    if (!isAndroid) return;
    // Both would ask for the focus, so a field that is to open with it gets no pass.
    if (autoFocus) focusSoon();
    else if (value) pass.start();
  });
  useEffect(() => {
    onMount();
    return () => clearTimeout(focusTimer.current);
  }, []);

  useImperativeHandle(ref, () => ({
    blur() {
      // A focus that is still waiting would otherwise bring the keyboard back after the blur.
      clearTimeout(focusTimer.current);
      textInputRef.current?.blur();
    },
    clear: () => textInputRef.current?.clear(),
    isFocused: () => textInputRef.current?.isFocused() ?? false,
    focus() {
      pass.end();
      moveCaretToEnd.current = value !== '';
      // "Hall" gives start 4 and end 4, a caret behind the last letter.
      if (value) setSelection({ start: value.length, end: value.length });
      focusSoon();
    },
  }));

  const onFocusCallback: TextInputProps['onFocus'] = (event) => {
    if (pass.isRunning()) return;
    setIsFocused(true);
    onFocus?.(event);
  };

  const onBlurCallback: TextInputProps['onBlur'] = (event) => {
    // This blur comes from the pass itself. Without the return, it would start the next pass, and
    // that one another.
    if (pass.isRunning()) return pass.end();
    if (isAndroid && value) pass.start();
    setIsFocused(false);
    onBlur?.(event);
  };

  const onSelectionChangeCallback: TextInputProps['onSelectionChange'] = (event) => {
    const { start, end } = event.nativeEvent.selection;
    // The pass asked for the caret at the start, so this report means that the input has scrolled
    // back and can give up the focus.
    if (pass.isRunning() && start === 0 && end === 0) return pass.letGo();
    // A caret that was at the end already is reported only when the homeowner moves it.
    if (moveCaretToEnd.current && (isFocused || start === value.length)) {
      moveCaretToEnd.current = false;
      setSelection(undefined);
    }
    onSelectionChange?.(event);
  };

  const onTextInputLayoutCallback: TextInputProps['onLayout'] = (event) => {
    // In a browser, the input has no height while another screen covers its own.
    setHeight(event.nativeEvent.layout.height || undefined);
    onLayout?.(event);
  };

  // The overlay is placed absolutely, outside the container's padding, so it adds the padding as
  // an offset. The narrower setting wins: paddingTop 2 with paddingVertical 8 gives a top of 2.
  const box = StyleSheet.flatten(containerStyle) ?? {};
  return {
    style: {
      input: { height, opacity: isAndroid && !isFocused ? 0 : 1 },
      overlayBox: {
        top: box.paddingTop ?? box.paddingVertical ?? 0,
        left: box.paddingLeft ?? box.paddingHorizontal ?? 0,
        height,
        opacity: isFocused ? 0 : 1,
      },
      overlayText: { textAlign },
    },
    textNumberOfLines: multiline ? numberOfLines : 1,
    textInputRef,
    // iOS puts the caret at the end by itself.
    selectionProp: Platform.OS === 'ios' ? undefined : { selection },
    silenceProps: pass.isSilent ? { caretHidden: true, showSoftInputOnFocus: false } : undefined,
    onFocusCallback,
    onBlurCallback,
    onSelectionChangeCallback,
    onTextInputLayoutCallback,
  };
}
