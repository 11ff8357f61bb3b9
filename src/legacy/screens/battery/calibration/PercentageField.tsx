/*
 * Shows one percentage as a row that opens into a text input. The caller owns all state: typed
 * text is stripped to digits and passed up, and comes back as `digits`. Submitting or leaving the
 * input reports whether those digits form a valid percentage, and an invalid value keeps the row
 * from being closed by a press.
 */
import { Keyboard, Platform } from 'react-native';
import { FormTextInput, SuffixUnits } from '@/legacy/components/FormTextInput';
import { i18n } from '@/texts/legacy';
import { FieldRow } from './FieldRow';
import { digitsOf, isValidPercentage, translate } from './form';

interface PercentageFieldProps {
  label: string;
  digits: string;
  /** The digits as the closed row shows them. */
  value: string;
  isOpen: boolean;
  hasError: boolean;
  disabledText?: string;
  /**
   * A press on an open row asks to close it only if the digits are valid. With '' or '101' it
   * passes true again, so the input and its error stay in view.
   */
  onOpenChange: (isOpen: boolean) => void;
  onChange: (digits: string) => void;
  onErrorChange: (hasError: boolean) => void;
  testID: string;
}

export function PercentageField({
  label,
  digits,
  value,
  isOpen,
  hasError,
  disabledText,
  onOpenChange,
  onChange,
  onErrorChange,
  testID,
}: PercentageFieldProps) {
  // Works on the `digits` of the current render: '' and '101' report an error, '0' and '100' clear
  // it.
  const check = () => onErrorChange(!isValidPercentage(digits));
  return (
    <FieldRow
      label={label}
      value={digits && value}
      isOpen={isOpen}
      disabledText={disabledText}
      onPress={() => onOpenChange(!isOpen || !isValidPercentage(digits))}
      testID={testID}
    >
      <FormTextInput
        autoFocus
        selectTextOnFocus
        aria-label={label}
        value={digits}
        suffixUnit={SuffixUnits.PERCENT}
        placeholder={translate('percentPlaceholder')}
        maxLength={3}
        keyboardType={Platform.OS === 'android' ? 'phone-pad' : 'number-pad'}
        returnKeyType="done"
        error={hasError}
        errorMessage={i18n.t('errors.invalidPercentage')}
        onChangeText={(text) => onChange(digitsOf(text))}
        onSubmitEditing={() => {
          Keyboard.dismiss();
          check();
        }}
        onBlur={check}
        testID={`${testID}-input`}
      />
    </FieldRow>
  );
}
