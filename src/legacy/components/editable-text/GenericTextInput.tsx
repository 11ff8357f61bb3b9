import {
  Platform,
  type StyleProp,
  StyleSheet,
  Text,
  TextInput,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { MAX_FONT_SIZE_MULTIPLIER } from '@/ui-kit/textScaling';
import { PaletteTavelin } from '../theme';
import { type GenericTextInputOptions, useGenericTextInput } from './useGenericTextInput';

interface GenericTextInputProps extends Omit<TextInputProps, 'style'>, GenericTextInputOptions {
  textStyle?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
}

/** An input whose value reads from its start while nobody types in it. */
export function GenericTextInput({
  ref,
  textStyle,
  containerStyle,
  ...input
}: GenericTextInputProps) {
  const { textInputRef, isFocused, height, inputProps } = useGenericTextInput({ ref, ...input });
  const numberOfLines = input.multiline ? input.numberOfLines : 1;
  // Android's input shows the end of a long value, so a plain text stands in for it.
  const isCovered = Platform.OS === 'android' && !isFocused;
  const box = StyleSheet.flatten(containerStyle) ?? {};
  const place = {
    top: box.paddingTop ?? box.paddingVertical ?? 0,
    left: box.paddingLeft ?? box.paddingHorizontal ?? 0,
    height,
    textAlign: input.textAlign,
  };

  return (
    <View style={containerStyle}>
      <TextInput
        maxFontSizeMultiplier={MAX_FONT_SIZE_MULTIPLIER}
        {...input}
        {...inputProps}
        ref={textInputRef}
        numberOfLines={numberOfLines}
        style={[styles.input, textStyle, isCovered && styles.hidden]}
      />
      {isCovered && (
        <Text
          aria-hidden
          maxFontSizeMultiplier={MAX_FONT_SIZE_MULTIPLIER}
          numberOfLines={numberOfLines}
          style={[styles.overlay, textStyle, place]}
        >
          {input.value}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  input: { padding: 0, ...Platform.select({ web: { textOverflow: 'ellipsis' } as TextStyle }) },
  hidden: { opacity: 0 },
  overlay: {
    position: 'absolute',
    width: '100%',
    pointerEvents: 'none',
    textAlignVertical: 'center',
    color: PaletteTavelin.black1100,
  },
});
