/*
 * Holds the rules of the password form as pure functions, apart from the screen. Events go into
 * passwordSettingsReducer, which stores the text and sets each field's validation state, and
 * canSavePassword reads the result. The new password is judged when its field is left, and the
 * retyped one is compared only while the new one counts as valid. Texts of blanks alone count as
 * empty.
 */
import { passwordValidator } from '@/shell/validation';

export enum PasswordValidation {
  VALID = 'valid',
  INVALID = 'invalid',
  /**
   * Not judged, so neither an error nor a check mark is due.
   */
  NONE = 'none',
}

const { VALID, INVALID, NONE } = PasswordValidation;

export type PasswordField = 'currentPassword' | 'newPassword' | 'retypeNewPassword';

export type PasswordForm = Record<
  PasswordField,
  { text: string; validationState: PasswordValidation }
>;

export type PasswordFormEvent =
  | { type: 'typed'; field: PasswordField; text: string }
  | { type: 'entered' | 'left'; field: PasswordField }
  | { type: 'refused' };

const emptyField = { text: '', validationState: NONE };

/**
 * The three fields share one object, which works because the reducer copies fields and never
 * changes them in place.
 */
export const EMPTY_PASSWORD_FORM: PasswordForm = {
  currentPassword: emptyField,
  newPassword: emptyField,
  retypeNewPassword: emptyField,
};

export function newPasswordRequirementValidation(text: string): PasswordValidation {
  if (!text.trim()) return NONE;
  return passwordValidator.validate(text) ? VALID : INVALID;
}

export function retypedNewPasswordValidationWithNewPassword(
  newText: string,
  retypedText: string,
): PasswordValidation {
  if (!retypedText.trim()) return NONE;
  return newText === retypedText ? VALID : INVALID;
}

const judged = (
  form: PasswordForm,
  field: PasswordField,
  validationState: PasswordValidation,
): PasswordForm => ({ ...form, [field]: { ...form[field], validationState } });

/** Compares the retyped password only with a new one that meets the requirements. */
const compare = ({ newPassword, retypeNewPassword }: PasswordForm): PasswordValidation =>
  newPassword.validationState === VALID
    ? retypedNewPasswordValidationWithNewPassword(newPassword.text, retypeNewPassword.text)
    : NONE;

function afterTyping(form: PasswordForm, field: PasswordField): PasswordForm {
  if (field === 'currentPassword') return form;
  // Editing the new password withdraws its verdict until the field is left. compare then gives
  // NONE, so saving is blocked meanwhile. Editing the retyped one leaves the new one's verdict
  // alone.
  const typed = judged(form, field, NONE);
  // A mismatch isn't an error yet while the user is typing.
  return judged(typed, 'retypeNewPassword', compare(typed) === VALID ? VALID : NONE);
}

function afterLeaving(form: PasswordForm, field: PasswordField): PasswordForm {
  const { text } = form[field];
  // VALID means only that something was entered. Whether the password is right shows when the
  // change is requested.
  if (field === 'currentPassword') return judged(form, field, text.trim() ? VALID : NONE);
  const left =
    field === 'newPassword' ? judged(form, field, newPasswordRequirementValidation(text)) : form;
  // Runs for both remaining fields, since changing the new password can break or restore a match
  // with a text retyped earlier.
  return judged(left, 'retypeNewPassword', compare(left));
}

export function passwordSettingsReducer(
  form: PasswordForm,
  event: PasswordFormEvent,
): PasswordForm {
  switch (event.type) {
    case 'typed':
      // The text is stored first, because afterTyping compares the texts it finds in the form.
      return afterTyping(
        { ...form, [event.field]: { ...form[event.field], text: event.text } },
        event.field,
      );
    case 'entered':
      // Clears an earlier verdict, such as a refusal, so the user can start again. The other
      // fields keep theirs, as entering without typing changes nothing.
      return event.field === 'currentPassword' ? judged(form, event.field, NONE) : form;
    case 'left':
      return afterLeaving(form, event.field);
    case 'refused':
      return judged(form, 'currentPassword', INVALID);
  }
}

/**
 * Ignores the current password's state, so another try is possible after a refusal.
 */
export const canSavePassword = (form: PasswordForm): boolean =>
  form.currentPassword.text.trim() !== '' && compare(form) === VALID;
