/*
 * Draws the fields for the current, the new and the repeated password, with the password rules
 * below them. usePasswordForm holds the values and sends them, while this component passes its
 * props on and moves the focus from field to field. The submit button follows the form's canSubmit
 * and isBusy.
 */
import { useRef } from 'react';
import { Keyboard, type TextInput } from 'react-native';
import { FormTextInput } from '@/legacy/components/FormTextInput';
import { PasswordRules } from '@/legacy/components/forms/PasswordRules';
import { PaletteTavelin } from '@/legacy/components/theme';
import { buildTranslate } from '@/texts/legacy';
import { FormPage } from '../forms/FormPage';
import { SubmitButton } from '../forms/SubmitButton';
import { usePasswordForm } from './usePasswordForm';

const translate = buildTranslate('screens.ChangePassword');

/** Password managers read `autoComplete`. With this `textContentType`, iOS suggests no password. */
const newPasswordHints = { textContentType: 'oneTimeCode', autoComplete: 'new-password' } as const;

/** Replaces the account's password. */
export function ChangePassword() {
  // The keyboard's next key moves from the current to the new and then to the repeated password.
  // The first field needs no ref, since nothing here moves the focus to it.
  const newInput = useRef<TextInput>(null);
  const repeatedInput = useRef<TextInput>(null);
  const form = usePasswordForm();

  // In each field the form's props are spread first, so a prop written after them wins. The done
  // key on the last field just closes the keyboard; sending takes a press on the button.
  return (
    <FormPage
      footer={
        <SubmitButton
          text={translate('updatePassword')}
          loading={form.isBusy}
          disabled={!form.canSubmit}
          onPress={form.submit}
          testID="update-password-button"
        />
      }
    >
      <FormTextInput
        {...form.current}
        isPassword
        labelAboveContent={translate('currentPasswordPlaceholder')}
        autoComplete="current-password"
        returnKeyType="next"
        onSubmitEditing={() => newInput.current?.focus()}
        testID="current-password-input"
      />
      <FormTextInput
        {...form.next}
        {...newPasswordHints}
        ref={newInput}
        isPassword
        labelAboveContent={translate('newPasswordPlaceholder')}
        returnKeyType="next"
        onSubmitEditing={() => repeatedInput.current?.focus()}
        testID="new-password-input"
      />
      <FormTextInput
        {...form.repeated}
        {...newPasswordHints}
        ref={repeatedInput}
        isPassword
        labelAboveContent={translate('repeatedPasswordPlaceholder')}
        returnKeyType="done"
        onSubmitEditing={() => Keyboard.dismiss()}
        testID="repeated-password-input"
      />
      <PasswordRules color={PaletteTavelin.gray600} />
    </FormPage>
  );
}
