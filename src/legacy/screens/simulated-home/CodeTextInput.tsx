/*
 * Draws one large, centred code field with an underline and, if there is one, an error below it.
 * The parent owns the text and the error: typing goes out through `onChange` and shows only once
 * it comes back as `value`. One colour, chosen from both, ties the text, cursor, selection and
 * underline together.
 */
import { StyleSheet, TextInput, View } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { FontsTavelin, HexToRgb, PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { i18n } from '@/texts/legacy';
import { MAX_FONT_SIZE_MULTIPLIER } from '@/ui-kit/textScaling';

interface CodeTextInputProps {
  value: string;
  /**
   * Gets the text as the keyboard gives it. `autoCapitalize` is just a hint to the keyboard, so a
   * parent that needs capitals must make them itself.
   */
  onChange: (text: string) => void;
  /**
   * Called from the submit key of the keyboard; a button elsewhere needs its own handler.
   */
  onSubmit: () => void;
  /**
   * An empty string counts as no error: the colour stays normal and no alert is drawn.
   */
  error?: string;
}

function getCodeInputColor(value: string, error?: string): string {
  // Tested first, so the field turns red even when it is empty.
  if (error) return PaletteTavelin.red100;
  // While the field is empty its wrapper is half transparent as well, so the underline looks
  // fainter than this colour alone.
  return value ? PaletteTavelin.black200 : HexToRgb(PaletteTavelin.black200, 0.5);
}

export function CodeTextInput({ value, onChange, onSubmit, error }: CodeTextInputProps) {
  const color = getCodeInputColor(value, error);
  return (
    <View style={styles.place}>
      <View>
        <View style={!value && { opacity: 0.5 }}>
          <TextInput
            value={value}
            onChangeText={onChange}
            onSubmitEditing={onSubmit}
            aria-label={i18n.t('screens.SimulatedWexoHome.inputCode.code')}
            placeholder={i18n.t('screens.SimulatedWexoHome.inputCode.code')}
            placeholderTextColor={PaletteTavelin.gray1800}
            maxLength={12}
            maxFontSizeMultiplier={MAX_FONT_SIZE_MULTIPLIER}
            autoFocus
            autoCapitalize="characters"
            autoComplete="off"
            autoCorrect={false}
            selectionColor={color}
            cursorColor={color}
            style={[styles.input, { color }]}
            testID="simulated-home-code-input"
          />
          <View style={[styles.underline, { backgroundColor: color }]} />
        </View>
        {!!error && (
          <Text accessibilityRole="alert" style={styles.error}>
            {error}
          </Text>
        )}
      </View>
    </View>
  );
}

/**
 * The bottom padding of 64 moves the centred field up by half of that, 32.
 */
const styles = StyleSheet.create({
  // A little above the middle, to leave room for an error below.
  place: { flex: 1, justifyContent: 'center', paddingBottom: 64 },
  input: {
    padding: 0,
    fontFamily: FontsTavelin.medium,
    fontSize: 36,
    letterSpacing: 2,
    textAlign: 'center',
    outlineWidth: 0,
  },
  underline: { height: 2, marginTop: 24 },
  // Outside the flow, so that the field stays where it is.
  error: {
    ...TextStyles.paragraph,
    position: 'absolute',
    top: '100%',
    left: 0,
    right: 0,
    marginTop: 12,
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderRadius: 8,
    overflow: 'hidden',
    color: PaletteTavelin.white100,
    backgroundColor: PaletteTavelin.red100,
    textAlign: 'center',
  },
});
