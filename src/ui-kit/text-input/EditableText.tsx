import type { Ref } from 'react';
import { TextInput, type TextInputProps } from 'react-native';
import { MAX_FONT_SIZE_MULTIPLIER } from '../textScaling';
import { Colors, useTheme } from '../theme';
import { TEXT_INPUT_FONTSIZE } from './constants';

export const EditableText = (props: TextInputProps & { ref?: Ref<TextInput> }) => {
  const { fontFamily } = useTheme().textVariants.formFieldLarge;
  // Passwords take the platform's own typeface: its dots are round and large enough to count.
  const isHidden = props.secureTextEntry && props.value !== '';
  return (
    <TextInput
      placeholderTextColor={Colors.neutral[500]}
      maxFontSizeMultiplier={MAX_FONT_SIZE_MULTIPLIER}
      underlineColorAndroid="transparent"
      selectionColor={Colors.mint[500]}
      style={{
        flex: 1,
        minWidth: 0,
        alignSelf: 'stretch',
        padding: 0,
        fontFamily: isHidden ? undefined : fontFamily,
        fontSize: TEXT_INPUT_FONTSIZE,
        color: Colors.neutral[900],
        // The field's own border shows the focus.
        outlineWidth: 0,
      }}
      {...props}
    />
  );
};
