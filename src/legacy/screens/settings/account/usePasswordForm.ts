/*
 * Keeps the texts, errors and checks of the password form and sends the change. Three texts share
 * two error slots: one for the current password, and one at the repeated field for everything
 * about the new one. On submit the old errors are cleared, the rules run against the texts of this
 * render, and only if all pass does the request go out, ending in `succeed` or `fail`. Typing
 * clears an error, which is what lets the button work again.
 */
import { useState } from 'react';
import { Keyboard } from 'react-native';
import { tellUnsaved } from '@/shell/graphql/requestErrors';
import { useBusyAction, useOwnScreen } from '@/shell/hooks';
import { AuthService } from '@/shell/services/auth';
import { untilSignOut } from '@/shell/signOut';
import {
  clearErrorAndSave,
  isPasswordRequirementMet,
  isStringConfirmedMatch,
  isStringPopulated,
  Validator,
} from '@/shell/validation';
import { showDropdown } from '@/store/alert';
import { setUnsavedFormChanges } from '@/store/app';
import { useAppDispatch } from '@/store/hooks';
import { buildTranslate } from '@/texts/legacy';
import { passesAll, useField } from '../forms/useField';
import { useChangedMark } from '../forms/useUnsavedChanges';

const translate = buildTranslate('screens.ChangePassword.updatedModal');
const errors = buildTranslate('errors');

/** The identity provider's errors for a wrong current password. */
const WRONG_PASSWORD = ['InvalidParameterException', 'NotAuthorizedException'];

export function usePasswordForm() {
  const dispatch = useAppDispatch();
  const { isInFront, goBack, tell } = useOwnScreen();
  const current = useField();
  // This field also shows the errors of the new password.
  const repeated = useField();
  const [newPassword, setNewPassword] = useState('');
  useChangedMark(newPassword !== repeated.value);

  const rule = (test: () => boolean, error: string, field = repeated) =>
    new Validator(test, () => field.setError(error));
  const strength = rule(isPasswordRequirementMet(newPassword), errors('passwordRequirements'));
  const match = rule(
    isStringConfirmedMatch(newPassword, repeated.value),
    errors('passwordMismatch'),
  );
  // The order decides which message stays, as four of these share the repeated field's error. With
  // a new password typed and the repeated one empty, `match` fails first, then the empty-field
  // rule replaces its message.
  const rules = [
    rule(isStringPopulated(current.value), errors('emptyPassword'), current),
    strength,
    match,
    rule(isStringPopulated(repeated.value), errors('emptyRepeatedPassword')),
    rule(isStringPopulated(newPassword), errors('emptyNewPassword')),
  ];

  function succeed() {
    if (isInFront()) dispatch(setUnsavedFormChanges(false));
    tell(
      showDropdown({ type: 'success', title: translate('title'), message: translate('subtitle') }),
    );
    goBack();
  }

  function fail(error: Error) {
    const isWrong = WRONG_PASSWORD.includes(error.name);
    if (isWrong) current.setError(errors('passwordIncorrect'));
    // A wrong password is told at its field, which the user can't see once another screen is in
    // front, so then the alert tells it too.
    if (!isWrong || !isInFront()) tellUnsaved(error);
  }

  const [submit, isBusy] = useBusyAction(async () => {
    Keyboard.dismiss();
    current.setError('');
    repeated.setError('');
    if (!passesAll(rules)) return;
    await untilSignOut(AuthService.changePassword(current.value, newPassword)).then(succeed, fail);
  });

  const isFilled = !!current.value && !!newPassword && !!repeated.value;
  return {
    submit,
    isBusy,
    canSubmit: isFilled && !current.error && !repeated.error,
    current: current.props,
    next: {
      value: newPassword,
      onChangeText: clearErrorAndSave(setNewPassword, repeated.setError),
      onBlur: () => void strength.validateAndSetErrors(),
      error: repeated.props.error,
    },
    repeated: {
      ...repeated.props,
      // Strength is checked only after a match; otherwise its message would replace the one about
      // the mismatch.
      onBlur: () => {
        if (match.validateAndSetErrors()) strength.validateAndSetErrors();
      },
    },
  };
}
