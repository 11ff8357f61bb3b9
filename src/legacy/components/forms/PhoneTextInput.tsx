/*
 * Keeps a US phone number formatted while it is typed. The text isn't stored here: each edit goes
 * through formatUSPhoneNumber to the parent's onChangeText, and comes back as the value prop. The
 * phone settings stand after the spread props, so a caller can't replace them.
 */
import { type Ref, useImperativeHandle, useRef } from 'react';
import type { StyleProp, TextInput, ViewStyle } from 'react-native';
import { FormTextInput } from '@/legacy/components/FormTextInput';
import { formatUSPhoneNumber } from './phoneNumber';

export { US_PHONE_MASK, US_PHONE_MASK_LENGHT } from './phoneNumber';

export interface PhoneTextInputHandle {
  focus: () => void;
  blur: () => void;
}

interface PhoneTextInputProps {
  ref?: Ref<PhoneTextInputHandle>;
  label: string;
  /** The number as it is shown, such as "+1 (415) 555 0132". */
  value: string;
  error: boolean;
  errorMessage: string;
  placeholder?: string;
  onChangeText: (text: string) => void;
  onBlur?: () => void;
  onSubmitEditing?: () => void;
  styleContainer?: StyleProp<ViewStyle>;
  testID?: string;
}

/** The field for a US phone number, which formats the digits while they are typed. */
export function PhoneTextInput({ ref, label, onChangeText, ...field }: PhoneTextInputProps) {
  const input = useRef<TextInput>(null);
  // The parent gets just these two actions, not the whole TextInput. Both look up input.current
  // when they are called, so a call while no field is mounted does nothing.
  useImperativeHandle(ref, () => ({
    focus: () => input.current?.focus(),
    blur: () => input.current?.blur(),
  }));
  return (
    <FormTextInput
      {...field}
      ref={input}
      labelAboveContent={label}
      onChangeText={(text) => onChangeText(formatUSPhoneNumber(text))}
      keyboardType="phone-pad"
      inputMode="tel"
      returnKeyType="next"
      submitBehavior="submit"
      autoComplete="tel"
      textContentType="telephoneNumber"
    />
  );
}
