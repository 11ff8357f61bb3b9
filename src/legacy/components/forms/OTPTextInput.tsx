/*
 * Draws a code as a row of boxes and takes the typing in a single text field that lies over them
 * with an opacity of 0. The parent owns the value, which goes both to the field and, with the
 * other props, to useOTPTextInput; the hook returns the cells to draw, the place of the cursor and
 * the handlers. An error puts a red border around the boxes and appears as a message below them.
 */
import { Pressable, StyleSheet, TextInput, View } from 'react-native';
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated';
import { Text } from '@/legacy/components/Text';
import { TextOnlyButton } from '@/legacy/components/TextOnlyButton';
import { FontsTavelin, PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { i18n } from '@/texts/legacy';
import { type OTPTextInputProps, useOTPTextInput } from './useOTPTextInput';

/** One box for each digit of a code, over an invisible field that takes the typing. */
export function OTPTextInput(props: OTPTextInputProps) {
  const { value, error } = props;
  // What is left in input are the handlers for the row, the field and the paste button.
  const { field, cells, cursorPosition, isFocused, ...input } = useOTPTextInput(props);
  // The field takes no touches, so a press on the row reaches the Pressable. Screen readers pass
  // over the row and its boxes and meet the labelled field, which holds the whole code.
  return (
    <View style={styles.column}>
      <Pressable accessible={false} tabIndex={-1} onPress={input.onPressInput} style={styles.row}>
        {cells.map(({ index, cellValue }) => (
          <View key={index} aria-hidden style={[styles.cell, !!error && styles.wrong]}>
            <Text style={styles.digit}>{cellValue}</Text>
            {isFocused && index === cursorPosition && <Cursor />}
          </View>
        ))}
        {/* No maximum length: it would cut a pasted "123 456" before the blank is taken out. */}
        <TextInput
          allowFontScaling={false}
          ref={field}
          autoFocus
          value={value}
          onChangeText={input.onChangeText}
          onFocus={input.onFocus}
          onBlur={input.onBlur}
          keyboardType="number-pad"
          inputMode="numeric"
          textContentType="nickname"
          autoComplete="one-time-code"
          aria-label={i18n.t('screens.Login.MFA.TOTP.cta')}
          caretHidden
          style={styles.field}
          testID="otp-input"
        />
      </Pressable>
      {!!error && (
        <Animated.View entering={FadeIn} exiting={FadeOut} role="alert" style={styles.error}>
          <Text style={styles.errorText}>{error}</Text>
        </Animated.View>
      )}
      <TextOnlyButton
        text={i18n.t('screens.securityStack.common.pasteFromClipboard')}
        textColor={PaletteTavelin.white100}
        textStyle={styles.paste}
        onPress={input.onPaste}
      />
    </View>
  );
}

/**
 * The field's own caret is hidden, so the box at cursorPosition draws one while the field has the
 * focus.
 */
const Cursor = () => <View style={styles.cursor} />;

/**
 * The field is placed absolutely, so the boxes alone share the row: six of them in a width of 340
 * get (340 - 5 × 8) / 6 = 50 each.
 */
const styles = StyleSheet.create({
  column: { width: '100%', alignItems: 'center' },
  row: { width: '100%', flexDirection: 'row', gap: 8 },
  cell: {
    flex: 1,
    height: 60,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: PaletteTavelin.white100,
  },
  wrong: { borderWidth: 1, borderColor: PaletteTavelin.red100 },
  digit: { color: PaletteTavelin.black1000, fontFamily: FontsTavelin.bold, fontSize: 24 },
  cursor: {
    position: 'absolute',
    width: 2,
    height: 26,
    borderRadius: 1,
    backgroundColor: PaletteTavelin.blue275,
  },
  field: { ...StyleSheet.absoluteFill, opacity: 0, pointerEvents: 'none' },
  error: {
    marginTop: 12,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: 8,
    backgroundColor: PaletteTavelin.red100,
  },
  errorText: { ...TextStyles.caption, color: PaletteTavelin.white100, lineHeight: 16 },
  paste: TextStyles.label,
});
