/*
 * Renders a text input that focuses itself with a delay once its screen is in front. The caller's
 * props are spread last, so they override the defaults set here, while a passed `style` is merged
 * over the base style.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { StyleSheet, TextInput, type TextInputProps } from 'react-native';
import { FontsTavelin } from '@/legacy/components/theme';
import { ARRIVAL_TIME } from '@/shell/services/navigation';
import { withFaceOfWeight } from '@/ui-kit/fonts';
import { MAX_FONT_SIZE_MULTIPLIER } from '@/ui-kit/textScaling';

/** A step's one field. It takes the keyboard when the step has slid in, and keeps it after a submit. */
export function StepInput({ style, ...input }: TextInputProps) {
  const field = useRef<TextInput>(null);
  const isInFront = useIsFocused();
  useEffect(() => {
    // The effect runs again whenever focus changes, so coming back to this step brings the
    // keyboard up again.
    if (!isInFront) return;
    const timer = setTimeout(() => field.current?.focus(), ARRIVAL_TIME);
    // Leaving the step before the timer fires cancels it, so a step behind another can't take the
    // keyboard.
    return () => clearTimeout(timer);
  }, [isInFront]);

  return (
    <TextInput
      ref={field}
      autoCorrect={false}
      blurOnSubmit={false}
      maxFontSizeMultiplier={MAX_FONT_SIZE_MULTIPLIER}
      style={[styles.field, style]}
      {...input}
    />
  );
}

const styles = StyleSheet.create({
  field: withFaceOfWeight({
    width: '100%',
    paddingVertical: 8,
    outlineWidth: 0,
    fontFamily: FontsTavelin.regular,
    textAlign: 'center',
  }),
});
