import { StyleSheet, TextInput, type TextInputProps, type TextProps } from 'react-native';
import Animated, { type SharedValue, useAnimatedProps } from 'react-native-reanimated';

export interface LiveTextProps extends Omit<TextProps, 'children'> {
  text: SharedValue<string>;
  /** Shown until the first frame. */
  initialText: string;
}

const AnimatedInput = Animated.createAnimatedComponent(TextInput);

/** A line that follows an animated value frame by frame without being drawn anew. */
export function LiveText({ text, initialText, style, ...props }: LiveTextProps) {
  // On the UI thread, an input's text can be changed, but not that of a `Text`.
  const animatedProps = useAnimatedProps(() => ({ text: text.get() }) as Partial<TextInputProps>);
  return (
    <AnimatedInput
      {...(props as TextInputProps)}
      accessibilityRole="text"
      editable={false}
      pointerEvents="none"
      defaultValue={initialText}
      animatedProps={animatedProps}
      style={[styles.plain, style]}
    />
  );
}

const styles = StyleSheet.create({
  plain: { padding: 0, includeFontPadding: false },
});
