/*
 * A form field that holds its own text, so it works whether or not its owner passes the typed text
 * back as value. Typing and the clear button both go through one function, which tells the owner
 * and updates the state; a new value from the owner replaces the text during render. Focus and the
 * password switch are state as well, and decide on the border, the buttons and whether characters
 * are hidden.
 */
import { type Ref, type RefObject, useState } from 'react';
import type { TextInputProps as PlatformProps, TextInput as PlatformTextInput } from 'react-native';
import { useTheme } from '../theme';
import { BORDER_WIDTH } from './constants';
import { EditableText } from './EditableText';
import { FieldBox } from './FieldBox';
import { FieldButton } from './FieldButton';
import { InputWrapper } from './InputWrapper';
import { ValidationIcon } from './ValidationIcon';

export type TextInputProps = Pick<
  PlatformProps,
  | 'accessibilityLabel'
  | 'placeholder'
  | 'value'
  | 'onChangeText'
  | 'keyboardType'
  | 'returnKeyType'
  | 'autoComplete'
  | 'autoCapitalize'
  | 'maxLength'
  | 'onSubmitEditing'
  | 'onFocus'
  | 'onBlur'
> & {
  ref?: Ref<PlatformTextInput>;
  testID?: string;
  fieldLabel?: string;
  fieldLabelNumLines?: number;
  showError?: boolean;
  errorText?: string;
  /**
   * Takes effect only with some text in the field and no error.
   */
  showCheckIcon?: boolean;
  isPassword?: boolean;
  /**
   * Blocks editing, removes the border and hides the status icon. An error text still shows.
   */
  disabled?: boolean;
  /**
   * The field that gets the focus on submit. When it is given, submitting doesn't blur this one
   * first, so the keyboard can stay up between the two.
   */
  nextInputRef?: RefObject<PlatformTextInput | null>;
};

export const TextInput = ({
  testID = 'text-field',
  fieldLabel,
  accessibilityLabel = fieldLabel,
  fieldLabelNumLines,
  value,
  onChangeText,
  showError = false,
  errorText,
  showCheckIcon = false,
  isPassword = false,
  keyboardType = 'default',
  returnKeyType = 'done',
  autoComplete = 'off',
  autoCapitalize = 'none',
  disabled = false,
  nextInputRef,
  onSubmitEditing,
  onFocus,
  onBlur,
  ...inputProps
}: TextInputProps) => {
  const { borderColor } = useTheme().components.inputProperties;
  const [text, setText] = useState(value ?? '');
  const [lastValue, setLastValue] = useState(value);
  const [isFocused, setIsFocused] = useState(false);
  const [isPasswordShown, setIsPasswordShown] = useState(false);

  // Compares with the value last given, not with the text, so typing that the owner doesn't pass
  // back isn't undone: 'Office' typed over 'Kitchen' stays until the value becomes, say, 'Garage'.
  // It also means that giving 'Kitchen' again resets nothing. State set during render makes React
  // render again at once, so the old text is never drawn with the new value.
  if (value !== lastValue) {
    // Without this the two would differ on each render, and the component would render without
    // end.
    setLastValue(value);
    setText(value ?? '');
  }

  // An owner that changes the text gets its way. If it turns 'a' into 'A', the text is first set
  // to 'a', then the check above sees a new value and puts 'A' in its place.
  const change = (newText: string) => {
    onChangeText?.(newText);
    setText(newText);
  };

  return (
    <InputWrapper
      testID={testID}
      fieldLabel={fieldLabel}
      fieldLabelNumLines={fieldLabelNumLines}
      errorText={errorText}
      showError={showError}
    >
      <FieldBox
        backgroundColor={disabled ? 'neutral.200' : 'neutral.000'}
        borderWidth={disabled ? 0 : BORDER_WIDTH}
        borderColor={isFocused ? borderColor : 'neutral.000'}
      >
        <EditableText
          {...inputProps}
          testID={`${testID}-text-input`}
          accessibilityLabel={accessibilityLabel}
          value={text}
          onChangeText={change}
          secureTextEntry={isPassword && !isPasswordShown}
          keyboardType={keyboardType}
          returnKeyType={returnKeyType}
          autoComplete={autoComplete}
          autoCapitalize={autoCapitalize}
          autoCorrect={false}
          editable={!disabled}
          submitBehavior={nextInputRef ? 'submit' : 'blurAndSubmit'}
          onSubmitEditing={(event) => {
            // The owner's handler runs before the focus moves on, so it is done before the next
            // field's onFocus. A ref that is still null is skipped.
            onSubmitEditing?.(event);
            nextInputRef?.current?.focus();
          }}
          onFocus={(event) => {
            setIsFocused(true);
            onFocus?.(event);
          }}
          onBlur={(event) => {
            onBlur?.(event);
            // Takes the clear button away, which is shown only while the field has the focus.
            setIsFocused(false);
          }}
        />
        {isFocused && text !== '' && (
          <FieldButton
            tabIndex={-1}
            icon="close"
            label="Clear text"
            testID="close-icon"
            onPress={() => change('')}
          />
        )}
        {isPassword && text !== '' && (
          <FieldButton
            icon={isPasswordShown ? 'hidePassword' : 'viewPassword'}
            label={isPasswordShown ? 'Hide password' : 'Show password'}
            testID={`${isPasswordShown ? 'hide' : 'view'}-password-icon`}
            onPress={() => setIsPasswordShown(!isPasswordShown)}
          />
        )}
        {!disabled && (
          <ValidationIcon showError={showError} input={text} showCheckIcon={showCheckIcon} />
        )}
      </FieldBox>
    </InputWrapper>
  );
};
