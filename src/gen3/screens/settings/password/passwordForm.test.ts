/*
 * Checks the rules for a new password, and runs the form's reducer through typical sequences of
 * events. The helpers build those events as the inputs would send them, so the tests see the same
 * states as the screen.
 */
import {
  canSavePassword,
  EMPTY_PASSWORD_FORM,
  newPasswordRequirementValidation,
  type PasswordField,
  type PasswordFormEvent,
  passwordSettingsReducer,
} from './passwordForm';

const GOOD = 'Longer-than-10';

/**
 * Enters and types but doesn't leave, as if the cursor were still in the field.
 */
const type = (field: PasswordField, text: string): PasswordFormEvent[] => [
  { type: 'entered', field },
  { type: 'typed', field, text },
];
/**
 * Also leaves the field, which is when the reducer judges a new password or shows a mismatch.
 */
const fill = (field: PasswordField, text: string): PasswordFormEvent[] => [
  ...type(field, text),
  { type: 'left', field },
];
/**
 * Plays the groups of events in order on an empty form and returns the form that results.
 */
const after = (...events: PasswordFormEvent[][]) =>
  events.flat().reduce(passwordSettingsReducer, EMPTY_PASSWORD_FORM);

/**
 * A form that lacks nothing but the retyped password.
 */
const begun = [...fill('currentPassword', 'old'), ...fill('newPassword', GOOD)];

// Each failing case breaks one rule and keeps the others, so the verdict points to that rule. The
// lengths 9, 10, 256 and 257 stand on both sides of the two limits.
test.each([
  ['nine characters', 'abcdefg-1', 'invalid'],
  ['ten characters', 'abcdefgh-1', 'valid'],
  ['256 characters', '-1'.padEnd(256, 'a'), 'valid'],
  ['257 characters', '-1'.padEnd(257, 'a'), 'invalid'],
  ['no digit', 'abcdefghi-', 'invalid'],
  ['a blank as its special character', 'abcde fgh1', 'invalid'],
  ['an accent', 'abcdéfgh-1', 'invalid'],
  ['only blanks', '           ', 'none'],
])('a new password with %s', (_, text, verdict) => {
  expect(newPasswordRequirementValidation(text)).toBe(verdict);
});

test('a mismatch shows once the field is left, a match at once', () => {
  expect(after(begun, type('retypeNewPassword', 'Long')).retypeNewPassword.validationState).toBe(
    'none',
  );
  expect(after(begun, fill('retypeNewPassword', 'Long')).retypeNewPassword.validationState).toBe(
    'invalid',
  );
  // No "left" event is needed here: a full match already allows saving while the field has the
  // focus.
  expect(canSavePassword(after(begun, type('retypeNewPassword', GOOD)))).toBe(true);
});

test('a password that nobody typed twice is not saved', () => {
  const changed = [
    ...begun,
    ...fill('retypeNewPassword', GOOD),
    ...fill('newPassword', `${GOOD}!`),
  ];
  // The new password now ends in "!" and is valid by itself, but the retyped one is still the old
  // text.
  expect(canSavePassword(after(changed))).toBe(false);
  expect(after(changed).retypeNewPassword.validationState).toBe('invalid');
  // Restoring the first text makes both match again, without touching the retyped field.
  expect(canSavePassword(after(changed, fill('newPassword', GOOD)))).toBe(true);
});

test('neither is a weak one, nor one without the current password', () => {
  // The two weak texts match, yet a new password that fails the requirements is never compared.
  expect(
    canSavePassword(after(begun, fill('newPassword', 'weak'), fill('retypeNewPassword', 'weak'))),
  ).toBe(false);
  expect(
    canSavePassword(after(begun, fill('retypeNewPassword', GOOD), fill('currentPassword', ' '))),
  ).toBe(false);
});
