import { FormTextInput } from '@/legacy/components/FormTextInput';

interface EmailFieldProps {
  value: string;
  placeholder: string;
  /** The empty text while nothing is wrong. */
  error: string;
  onChangeText: (text: string) => void;
  onSubmitEditing: () => void;
  testID?: string;
}

/** The only field of a form that asks for an account's address. */
export const EmailField = ({ error, ...field }: EmailFieldProps) => (
  <FormTextInput
    {...field}
    floatingLabel
    error={!!error}
    errorMessage={error}
    autoCapitalize="none"
    autoCorrect={false}
    autoComplete="username"
    textContentType="username"
    keyboardType="email-address"
    returnKeyType="done"
  />
);
