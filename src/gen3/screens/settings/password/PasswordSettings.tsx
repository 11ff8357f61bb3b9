/*
 * Changes the password of the signed-in user. The three inputs report typing, focus and blur as
 * events to passwordSettingsReducer, which decides what mark each field shows. Saving is possible
 * once canSavePassword agrees, and success leads back to the previous screen. A refused current
 * password is marked on its field, while other failures go to tellFailure.
 */
import { useNavigation } from '@react-navigation/native';
import { useReducer, useRef } from 'react';
import { Keyboard, type TextInput as PlatformTextInput } from 'react-native';
import { SettingsScreenLayout } from '@/gen3/components/SettingsScreenLayout';
import { useBusyAction } from '@/shell/hooks/busyAction';
import { tellFailure } from '@/shell/queryClient';
import { AuthService } from '@/shell/services/auth';
import { untilSignOut } from '@/shell/signOut';
import { useTranslation } from '@/texts/gen3';
import { Box, Button, TextInput, type TextInputProps } from '@/ui-kit';
import {
  canSavePassword,
  EMPTY_PASSWORD_FORM,
  type PasswordField,
  PasswordValidation,
  passwordSettingsReducer,
} from './passwordForm';

/**
 * Names of the errors that count as a wrong current password. They are compared with the error's
 * name, not its message.
 */
const WRONG_PASSWORD_ERRORS = ['InvalidParameterException', 'NotAuthorizedException'];

/**
 * The cast promises nothing about the thrown value: one without a name gives an empty string,
 * which isn't in the list.
 */
const isWrongPassword = (error: unknown) =>
  WRONG_PASSWORD_ERRORS.includes((error as Partial<Error> | undefined)?.name ?? '');

export function PasswordSettings() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const [form, tell] = useReducer(passwordSettingsReducer, EMPTY_PASSWORD_FORM);
  const newInput = useRef<PlatformTextInput>(null);
  const retypeInput = useRef<PlatformTextInput>(null);

  const [save, isSaving] = useBusyAction(async () => {
    // Takes the focus from the input. That matters after a refusal: the mark on the current
    // password is cleared by entering the field, not by typing, so the user has to come back into
    // it.
    Keyboard.dismiss();
    try {
      const { currentPassword, newPassword } = form;
      // Sends both texts exactly as typed. Blanks are trimmed only when checking whether a field
      // is empty.
      await untilSignOut(AuthService.changePassword(currentPassword.text, newPassword.text));
      // The user may have left while the request ran, and going back then would close some other
      // screen.
      if (navigation.isFocused()) navigation.goBack();
    } catch (error) {
      // A user who has left the screen meanwhile must still learn that the password hasn't changed.
      if (isWrongPassword(error) && navigation.isFocused()) tell({ type: 'refused' });
      else tellFailure(error, 'GenericError');
    }
  });

  // The field's name serves as test ID, as key into the form and as part of the translation keys,
  // so renaming a PasswordField means renaming its texts too. A field in state NONE shows neither
  // error nor check mark.
  const propsOf = (field: PasswordField): TextInputProps => ({
    testID: field,
    isPassword: true,
    fieldLabel: t(`settings:accountSettings.passwordSettings.${field}Input.label`),
    placeholder: t(`settings:accountSettings.passwordSettings.${field}Input.placeholder`),
    errorText: t(`settings:accountSettings.passwordSettings.${field}Input.errorText`),
    value: form[field].text,
    showError: form[field].validationState === PasswordValidation.INVALID,
    showCheckIcon: form[field].validationState === PasswordValidation.VALID,
    onChangeText: (text) => tell({ type: 'typed', field, text }),
    onFocus: () => tell({ type: 'entered', field }),
    onBlur: () => tell({ type: 'left', field }),
  });

  // The refs chain the inputs, so that "next" on the keyboard can move from the current password
  // to the new one and on to the retyped one.
  return (
    <SettingsScreenLayout
      testID="password-settings"
      headerTitle={t('settings:accountSettings.passwordSettings.title')}
      showHeaderDivider
      showFooterDivider
      footerContent={
        <Button
          testID="password-save-button"
          variant="primary"
          label={t('common:save')}
          disabled={!canSavePassword(form)}
          loading={isSaving}
          onPress={save}
        />
      }
    >
      <Box gap={24} paddingVertical={24}>
        <TextInput
          {...propsOf('currentPassword')}
          autoComplete="current-password"
          returnKeyType="next"
          nextInputRef={newInput}
        />
        <TextInput
          {...propsOf('newPassword')}
          ref={newInput}
          autoComplete="new-password"
          returnKeyType="next"
          nextInputRef={retypeInput}
        />
        <TextInput
          {...propsOf('retypeNewPassword')}
          ref={retypeInput}
          autoComplete="new-password"
        />
      </Box>
    </SettingsScreenLayout>
  );
}
