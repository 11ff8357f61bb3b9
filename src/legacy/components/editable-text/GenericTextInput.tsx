/*
 * Puts a text input in a box and, on Android, lays a plain text with the same value over it.
 * useGenericTextInput decides by the focus which of the two can be seen and supplies the ref, the
 * styles and the handlers. The overlay takes no touches, so a tap lands on the input below. In a
 * browser, an ellipsis cuts a long value instead.
 */
import {
  Platform,
  type StyleProp,
  StyleSheet,
  Text,
  TextInput,
  type TextInputProps,
  type TextStyle,
  View,
} from 'react-native';
import { MAX_FONT_SIZE_MULTIPLIER } from '@/ui-kit/textScaling';
import { PaletteTavelin } from '../theme';
import { type GenericTextInputOptions, useGenericTextInput } from './useGenericTextInput';

/**
 * style is left out because textStyle has to reach both the input and the overlay, which must look
 * alike.
 */
interface GenericTextInputProps extends Omit<TextInputProps, 'style'>, GenericTextInputOptions {
  textStyle?: StyleProp<TextStyle>;
}

/** An input that shows the start of a long value while the homeowner isn't typing in it. */
export function GenericTextInput({
  ref,
  textStyle,
  containerStyle,
  ...input
}: GenericTextInputProps) {
  const {
    style,
    textNumberOfLines,
    textInputRef,
    selectionProp,
    silenceProps,
    onFocusCallback,
    onBlurCallback,
    onSelectionChangeCallback,
    onTextInputLayoutCallback,
  } = useGenericTextInput({ ref, containerStyle, ...input });

  // The hook's handlers come after the caller's props and replace them; the hook calls the
  // caller's own handlers itself.
  return (
    <View style={containerStyle}>
      <TextInput
        maxFontSizeMultiplier={MAX_FONT_SIZE_MULTIPLIER}
        {...input}
        {...selectionProp}
        {...silenceProps}
        ref={textInputRef}
        numberOfLines={textNumberOfLines}
        onFocus={onFocusCallback}
        onBlur={onBlurCallback}
        onSelectionChange={onSelectionChangeCallback}
        onLayout={onTextInputLayoutCallback}
        style={[styles.input, textStyle, style.input]}
      />
      {/* Android's input shows the end of a long value, so a plain text takes its place. */}
      {Platform.OS === 'android' && (
        <View aria-hidden style={[styles.overlayBox, style.overlayBox]}>
          <Text
            maxFontSizeMultiplier={MAX_FONT_SIZE_MULTIPLIER}
            numberOfLines={textNumberOfLines}
            style={[styles.overlayText, textStyle, style.overlayText]}
          >
            {input.value}
          </Text>
        </View>
      )}
    </View>
  );
}

/**
 * Without padding of its own, the input's text lines up with the overlay, which is placed by the
 * container's padding.
 */
const styles = StyleSheet.create({
  input: { padding: 0, ...Platform.select({ web: { textOverflow: 'ellipsis' } as TextStyle }) },
  overlayBox: {
    position: 'absolute',
    width: '100%',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  overlayText: { color: PaletteTavelin.black1100 },
});
