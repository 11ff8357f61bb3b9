/*
 * Puts a controlled text input into the frame that `FormField` draws and adds a password eye, an
 * error or success mark and a unit. The typed text stays with the caller, through `value` and
 * `onChangeText`; only the focus and the visibility of a password are state here. Both feed the
 * render: focus or a value raises the label, and the eye switches `secureTextEntry`. A read-only
 * field swaps the input for plain text, without eye or mark.
 */
import { type ReactNode, type Ref, useState } from 'react';
import {
  Platform,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputProps,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import { CustomIcon, CustomIconKey, type IconKey } from './CustomIcon';
import { type FieldLabelStyle, FormField, type FormFieldProps } from './FormField';
import { Text } from './Text';
import { PaletteTavelin, TextStyles } from './theme';

/** Units that follow the typed value. */
export const SuffixUnits = {
  PERCENT: '%',
  KILO_WATT_HOUR: ' / kWh',
  WATT: 'W',
  VOLT: 'V',
} as const;
/**
 * Shares its name with the constant, so one import gives both the values and the union of their
 * strings.
 */
export type SuffixUnits = (typeof SuffixUnits)[keyof typeof SuffixUnits];

/**
 * The props handed to `FormField` as they come. The rest of its props are worked out here or
 * declared below.
 */
type FrameProps = Pick<
  FormFieldProps,
  | 'floatingLabel'
  | 'labelAboveContent'
  | 'error'
  | 'errorMessage'
  | 'errorMessageWrapperStyle'
  | 'errorMessageTextStyle'
  | 'errorMessageTextColor'
  | 'otherIcons'
  | 'textInputWrapperStyle'
  | 'inputMargin'
>;

export interface FormTextInputProps extends FrameProps, Omit<TextInputProps, 'style'> {
  ref?: Ref<TextInput>;
  isPassword?: boolean;
  /**
   * Replaces the default error icon and also changes its colour. It has no effect unless `error`
   * is true.
   */
  errorIcon?: IconKey;
  /**
   * Draws a check mark, but `error` wins where both are set.
   */
  success?: boolean;
  /**
   * Drawn after the value only while there is one, and never part of what `onChangeText` reports.
   */
  suffixUnit?: SuffixUnits;
  /** How far the label is lowered while the field is empty and doesn't have the focus. */
  placeholderTranslateY?: number;
  /**
   * Goes to the frame inside `FormField`, while `styleContainer` goes to the view around it.
   */
  style?: StyleProp<ViewStyle>;
  /**
   * Applied twice: to the text of the input and, as a view style, to the frame. A margin set here
   * therefore counts in both places.
   */
  textInputStyle?: StyleProp<TextStyle>;
  styleContainer?: StyleProp<ViewStyle>;
}

const touchMargin = { top: 20, bottom: 20, left: 10, right: 10 };

/**
 * The small label above the typed text, for a field that has the focus or a value.
 */
const raisedLabel = (editable: boolean): FieldLabelStyle => ({
  fontSize: 11,
  // Black can't be read on the dark box that a read-only field has anywhere but on iOS.
  color: editable || Platform.OS === 'ios' ? PaletteTavelin.black900 : PaletteTavelin.gray600,
  left: 2,
  top: Platform.OS === 'android' ? 0 : 6,
  translateY: 0,
});

/**
 * The label at the size of a placeholder, moved down by `translateY` to sit where the text will be
 * typed.
 */
const loweredLabel = (translateY: number): FieldLabelStyle => ({
  fontSize: 16,
  color: PaletteTavelin.gray1000,
  left: 3,
  top: Platform.OS === 'ios' ? 4 : 0,
  translateY,
});

/** The text field of the legacy forms. */
export function FormTextInput({
  ref,
  value,
  placeholder,
  floatingLabel,
  labelAboveContent,
  isPassword = false,
  editable = true,
  error = false,
  errorMessage = '',
  errorIcon,
  errorMessageWrapperStyle,
  errorMessageTextStyle,
  errorMessageTextColor,
  success,
  suffixUnit,
  otherIcons,
  placeholderTranslateY = 16.5,
  style,
  textInputStyle,
  textInputWrapperStyle,
  inputMargin,
  styleContainer,
  onFocus,
  onBlur,
  testID,
  ...input
}: FormTextInputProps) {
  const [focused, setFocused] = useState(false);
  // True for a plain field, so `secureTextEntry` is off there without a separate check of
  // `isPassword`.
  const [passwordShown, setPasswordShown] = useState(!isPassword);
  const [wasPassword, setWasPassword] = useState(isPassword);
  // Resets the visibility during render when `isPassword` changes. React then renders again before
  // it shows anything, so a field that becomes a password never appears with its text readable.
  // Storing the new `isPassword` is what ends the repetition.
  if (wasPassword !== isPassword) {
    setWasPassword(isPassword);
    setPasswordShown(!isPassword);
  }

  // The value counts as well as the focus, so a label never lies over text that was filled in from
  // outside. An empty string counts as no value.
  const labelRaised = focused || !!value;
  // Shared by the input and the overlay with the unit. They must have the same metrics, or the
  // visible text would drift away from the caret.
  const textStyle = [styles.text, floatingLabel && styles.belowLabel, textInputStyle];
  const label = labelRaised ? raisedLabel(editable) : loweredLabel(placeholderTranslateY);

  // With a unit, two inputs lie on top of each other. The real one takes the typing but has white
  // text on the white box; the overlay shows the value and unit together, such as "$0.12" as
  // "$0.12 / kWh". The overlay takes no touches and is hidden from screen readers, so the value
  // isn't read twice. `input` is spread after the defaults, so a caller can override those, but
  // not the focus handlers, `testID` or style that follow.
  return (
    <View style={styleContainer}>
      <FormField
        floatingLabel={floatingLabel}
        labelAboveContent={labelAboveContent}
        placeholder={placeholder}
        labelStyle={label}
        style={[style, textInputStyle as StyleProp<ViewStyle>]}
        borderStyle={error && styles.errorBorder}
        textInputWrapperStyle={textInputWrapperStyle}
        inputMargin={inputMargin}
        editable={editable}
        otherIcons={otherIcons}
        error={error}
        errorMessage={errorMessage}
        errorMessageWrapperStyle={errorMessageWrapperStyle}
        errorMessageTextStyle={errorMessageTextStyle}
        errorMessageTextColor={errorMessageTextColor}
      >
        {editable ? (
          <View style={styles.content}>
            <View style={styles.typing}>
              <TextInput
                ref={ref}
                value={value}
                aria-label={labelAboveContent ?? placeholder}
                {...{ 'aria-invalid': error }}
                hitSlop={touchMargin}
                {...(isPassword && passwordField)}
                placeholder={floatingLabel ? '' : placeholder}
                placeholderTextColor={PaletteTavelin.gray1000}
                allowFontScaling={false}
                blurOnSubmit={false}
                scrollEnabled={false}
                secureTextEntry={!passwordShown}
                {...input}
                onFocus={(event) => {
                  // The handler is taken out of `input` and called from here, so the caller's
                  // `onFocus` adds to the label's own bookkeeping instead of replacing it.
                  setFocused(true);
                  onFocus?.(event);
                }}
                onBlur={(event) => {
                  setFocused(false);
                  onBlur?.(event);
                }}
                testID={testID}
                style={[textStyle, suffixUnit && styles.hiddenText, !passwordShown && styles.dots]}
              />
              {suffixUnit && !!value && (
                <TextInput
                  value={`${value}${suffixUnit}`}
                  editable={false}
                  aria-hidden
                  tabIndex={-1}
                  allowFontScaling={false}
                  style={[textStyle, styles.overlay]}
                />
              )}
            </View>
            {isPassword && (
              <TouchableOpacity
                accessibilityRole="button"
                aria-label={passwordShown ? 'Hide password' : 'Show password'}
                onPress={() => setPasswordShown(!passwordShown)}
                testID="show-password-button"
              >
                <CustomIcon
                  iconKey={passwordShown ? CustomIconKey.EYE_OFF : CustomIconKey.EYE}
                  color={PaletteTavelin.gray1400}
                  size={24}
                />
              </TouchableOpacity>
            )}
            <FieldMark error={error} errorIcon={errorIcon} success={success} />
          </View>
        ) : (
          <View style={styles.readOnly} testID={testID}>
            <Text
              numberOfLines={1}
              style={[
                styles.text,
                floatingLabel && styles.belowLabel,
                { color: PaletteTavelin.gray600 },
              ]}
              testID="text"
            >
              {value}
            </Text>
          </View>
        )}
      </FormField>
    </View>
  );
}

/**
 * Draws at most one mark: the error icon if there is an error, otherwise the check mark on
 * success, otherwise nothing.
 */
function FieldMark({
  error,
  errorIcon,
  success,
}: Pick<FormTextInputProps, 'error' | 'errorIcon' | 'success'>): ReactNode {
  if (error) {
    return (
      <CustomIcon
        iconKey={errorIcon ?? CustomIconKey.ALERT_ERROR}
        color={errorIcon ? PaletteTavelin.systemCritical : PaletteTavelin.red100}
        size={25}
        onlyBorder
      />
    );
  }
  return (
    success && (
      <CustomIcon iconKey={CustomIconKey.ROUND_CHECK} color={PaletteTavelin.mint400} size={25} />
    )
  );
}

/**
 * Hints for password managers and the keyboard. Without `autoCapitalize: 'none'`, the keyboard
 * could turn the first letter into a capital.
 */
const passwordField = {
  textContentType: 'password',
  autoComplete: 'current-password',
  autoCapitalize: 'none',
} as const satisfies TextInputProps;

/**
 * `hiddenText` relies on the white background of the box in `FormField`; with another background
 * the text under the overlay would show through.
 */
const styles = StyleSheet.create({
  content: { flex: 1, height: '100%', flexDirection: 'row', alignItems: 'center', gap: 8 },
  typing: { flex: 1, height: '100%' },
  text: {
    ...TextStyles.bodyLarge,
    flex: 1,
    width: '100%',
    color: PaletteTavelin.black500,
    outlineWidth: 0,
    ...(Platform.OS !== 'android' && { position: 'relative', left: 2 }),
  },
  // In a browser, the dots that the app's typeface draws for a hidden password can hardly be seen.
  dots: Platform.select({ web: { fontFamily: 'sans-serif', letterSpacing: 2 }, default: {} }),
  belowLabel: { paddingTop: 12 },
  hiddenText: {
    color: PaletteTavelin.white100,
    // A browser's caret takes the colour of the text, which is invisible here.
    ...(Platform.OS === 'web' && { caretColor: PaletteTavelin.black500 }),
  },
  overlay: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  readOnly: { width: '100%' },
  errorBorder: { borderWidth: 1, borderColor: PaletteTavelin.red200 },
});
