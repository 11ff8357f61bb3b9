/*
 * Lays out everything around a form field's input, which comes in as `children`, and keeps no
 * value or focus of its own. The caller decides where a floating label belongs and passes that as
 * `labelStyle`; whenever its numbers change, `FloatingLabel` glides to the new place through
 * `useMoving`. Errors and the read-only look are likewise driven by props alone.
 */
import { type ReactNode, useEffect, useState } from 'react';
import {
  Animated,
  Platform,
  type StyleProp,
  StyleSheet,
  type TextProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';
import { Text } from './Text';
import { FontsTavelin, PaletteTavelin, TextStyles } from './theme';

/**
 * One resting place of the floating label. A change of `fontSize` or `translateY` is animated,
 * while `color`, `left` and `top` jump at once.
 */
export interface FieldLabelStyle {
  fontSize: number;
  color: string;
  left: number;
  top: number;
  translateY: number;
}

export interface FormFieldProps {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  borderStyle?: StyleProp<ViewStyle>;
  /** Draws the placeholder as a label that floats inside the box. */
  floatingLabel?: boolean;
  /** A label above the box, where none floats inside it. */
  labelAboveContent?: string;
  placeholder?: string;
  /**
   * Needed along with `floatingLabel`: without it no floating label is drawn, and the label above
   * the box stays away too.
   */
  labelStyle?: FieldLabelStyle;
  textInputWrapperStyle?: StyleProp<ViewStyle>;
  inputMargin?: StyleProp<ViewStyle>;
  /**
   * When false, dims the field and exposes the floating label to screen readers, which is hidden
   * from them otherwise.
   */
  editable?: boolean;
  otherIcons?: ReactNode;
  error?: boolean;
  /**
   * Shown only while `error` is true, so a message may stay set when the error has gone.
   */
  errorMessage?: string;
  errorMessageWrapperStyle?: StyleProp<ViewStyle>;
  errorMessageTextStyle?: StyleProp<TextStyle>;
  errorMessageTextColor?: string;
  testID?: string;
}

/**
 * Picks the read-only look once, when the module loads: iOS fades the whole box, other platforms
 * give the box a grey background and fade only the row inside it.
 */
const isIOS = Platform.OS === 'ios';
const LABEL_DURATION = 150;

/** The frame of a form field: label, box, icons and error message around its content. */
export function FormField({
  children,
  style,
  borderStyle,
  floatingLabel,
  labelAboveContent,
  placeholder,
  labelStyle,
  textInputWrapperStyle,
  inputMargin,
  editable = true,
  otherIcons,
  error,
  errorMessage,
  errorMessageWrapperStyle,
  errorMessageTextStyle,
  errorMessageTextColor = PaletteTavelin.white100,
  testID,
}: FormFieldProps) {
  return (
    <View style={[styles.frame, style]} testID={testID}>
      {!floatingLabel && !!labelAboveContent && (
        <Text
          p
          color={PaletteTavelin.gray1000}
          maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER}
          style={styles.labelAbove}
        >
          {labelAboveContent}
        </Text>
      )}
      <View style={[styles.box, borderStyle, !editable && styles.readOnlyBox]}>
        <View
          style={[
            styles.row,
            textInputWrapperStyle,
            inputMargin,
            !editable && styles.readOnlyContent,
          ]}
        >
          {floatingLabel && labelStyle && (
            // An editable field has this text as its `aria-label` already.
            <FloatingLabel {...labelStyle} aria-hidden={editable}>
              {placeholder}
            </FloatingLabel>
          )}
          {children}
          <View style={styles.icons}>{otherIcons}</View>
        </View>
      </View>
      {error && !!errorMessage && (
        <View
          role="alert"
          aria-live="polite"
          style={[styles.error, errorMessageWrapperStyle]}
          testID="error-container"
        >
          <Text
            color={errorMessageTextColor}
            style={[styles.errorText, errorMessageTextStyle]}
            testID="error-text-view"
          >
            {errorMessage}
          </Text>
        </View>
      )}
    </View>
  );
}

/**
 * Takes the numbers of `FieldLabelStyle` apart from the text props, so that only the latter, such
 * as `aria-hidden`, are spread onto the animated text.
 */
function FloatingLabel({
  children,
  fontSize,
  color,
  left,
  top,
  translateY,
  ...props
}: FieldLabelStyle & TextProps) {
  // Both values run for the same time, so the label shrinks and rises as one movement.
  const place = {
    fontSize: useMoving(fontSize),
    transform: [{ translateY: useMoving(translateY) }],
  };
  return (
    <Animated.Text
      {...props}
      maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER}
      style={[styles.label, { color, left, top }, place]}
    >
      {children}
    </Animated.Text>
  );
}

/** An animated value that moves to `toValue` whenever that changes. */
function useMoving(toValue: number): Animated.Value {
  // The initializer runs once, so the same animated value survives later renders. It starts at the
  // first target, so a label that is raised on mount appears there without moving.
  const [value] = useState(() => new Animated.Value(toValue));
  useEffect(() => {
    // The native driver can't animate `fontSize`, a layout property, so the animation runs in
    // JavaScript.
    const timing = { toValue, duration: LABEL_DURATION, useNativeDriver: false };
    // Starting a timing on a value stops the one still running on it, so a quick focus and blur
    // turns the label round from where it is.
    Animated.timing(value, timing).start();
  }, [value, toValue]);
  return value;
}

const styles = StyleSheet.create({
  frame: { width: '100%' },
  labelAbove: { width: '100%', marginBottom: 8 },
  box: {
    backgroundColor: PaletteTavelin.white100,
    borderRadius: 12,
    marginBottom: 10,
    zIndex: 1,
  },
  readOnlyBox: isIOS ? { opacity: 0.5 } : { backgroundColor: PaletteTavelin.gray2500 },
  readOnlyContent: isIOS ? {} : { opacity: 0.5 },
  row: { height: 56, flexDirection: 'row', alignItems: 'center', marginHorizontal: 16 },
  icons: { flexDirection: 'row', alignItems: 'center' },
  label: {
    position: 'absolute',
    fontFamily: FontsTavelin.regular,
    fontWeight: '400',
    pointerEvents: 'none',
  },
  error: {
    backgroundColor: PaletteTavelin.red100,
    borderRadius: 8,
    marginTop: 2,
    marginBottom: 10,
    paddingHorizontal: 12,
    paddingVertical: 8,
  },
  errorText: { ...TextStyles.body, lineHeight: 18 },
});
