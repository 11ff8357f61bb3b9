/*
 * Keeps the values and errors of the account form and sends them to `createAccount` once they
 * pass. The checks are rebuilt from the current state on each render, so the blur handlers,
 * `isComplete` and `submit` judge the same values. A check that fails writes its text into the
 * error state of its field, and the two password fields share one such state. Route parameters
 * supply the user, code and email, which the form itself doesn't ask for. In testing mode the same
 * checks run, but the form then moves on without dispatching.
 */
import { useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { emptyCallback } from '@/core/utilities';
import { createAccount } from '@/legacy/api/operations/createAccount';
import {
  isPhonePopulated,
  isValidPhoneNumber,
  parseUSPhoneNumber,
  US_PHONE_MASK_LENGHT,
} from '@/legacy/components/forms/phoneNumber';
import { navigateNextScreen } from '@/legacy/navigation/navigateNextScreen';
import { testAccountPassword } from '@/platform/environment';
import type { ReceivedParams } from '@/shell/routeParams';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import {
  clearErrorAndSave,
  isPasswordRequirementMet,
  isStringConfirmedMatch,
  isStringPopulated,
  Validator,
} from '@/shell/validation';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { loadingSelector } from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';

const errorTexts = buildTranslate('errors');

/** What the form contains at first in testing mode, in which nothing is sent. */
const testPerson = { name: 'Test', phone: '+1 (415) 555 0132', password: testAccountPassword };
const nobody = { name: '', phone: '', password: '' };

/** The values, checks and errors of the form, and what its button does. */
export function useCreateAccount(params: ReceivedParams<typeof Routes.CREATE_ACCOUNT> = {}) {
  const { _user = '', _code = '', _email = '', hiddenAccess = false } = params;
  // Counts for the first render only: `useState` ignores its argument later, so a change of
  // `hiddenAccess` doesn't refill the form.
  const initial = hiddenAccess ? testPerson : nobody;
  const dispatch = useAppDispatch();
  const isCreating = !!useAppSelector(loadingSelector('creatingAccount'));
  const [name, setName] = useState(initial.name);
  const [phone, setPhone] = useState(initial.phone);
  const [password, setPassword] = useState(initial.password);
  const [repeated, setRepeated] = useState(initial.password);
  // A ref, so that repeated submits hand `createAccount` the same array. What is put into it
  // outlasts a failed attempt and causes no render.
  const tried = useRef<string[]>([]);
  const [isTermsAccepted, setTermsAccepted] = useState(false);
  const [nameError, setNameError] = useState('');
  const [phoneError, setPhoneError] = useState('');
  const [passwordError, setPasswordError] = useState('');

  // Takes the text as an argument because `changePhone` must judge what was just typed, while
  // `phone` still holds the value of the last render.
  const phoneChecks = (text: string) => ({
    phone: new Validator(isValidPhoneNumber(text), () => setPhoneError(errorTexts('invalidPhone'))),
    phoneEmpty: new Validator(isPhonePopulated(text), () =>
      setPhoneError(errorTexts('emptyPhone')),
    ),
  });
  // Both password fields report through `passwordError`, so the order of these checks decides
  // which text is seen. With both fields empty, `emptyNewPassword` is set last in `checks` and is
  // the one that `submit` leaves.
  const passwordCheck = (
    test: () => boolean,
    key: 'passwordRequirements' | 'passwordMismatch' | 'emptyRepeatedPassword' | 'emptyNewPassword',
  ) => new Validator(test, () => setPasswordError(errorTexts(key)));
  // Of several errors of one field the last one stays.
  const checks = {
    name: new Validator(isStringPopulated(name), () => setNameError(errorTexts('emptyName'))),
    ...phoneChecks(phone),
    passwordNoMeetReqs: passwordCheck(isPasswordRequirementMet(password), 'passwordRequirements'),
    repeatPasswordNoMeetReqs: passwordCheck(
      isPasswordRequirementMet(repeated),
      'passwordRequirements',
    ),
    repeatPassword: passwordCheck(isStringConfirmedMatch(password, repeated), 'passwordMismatch'),
    repeatPasswordEmpty: passwordCheck(isStringPopulated(repeated), 'emptyRepeatedPassword'),
    passwordEmpty: passwordCheck(isStringPopulated(password), 'emptyNewPassword'),
    policyChecked: new Validator(() => isTermsAccepted, emptyCallback),
  };

  function changePhone(text: string) {
    clearErrorAndSave(setPhone, setPhoneError)(text);
    // Waits until the text has the full length of the mask, so that a half-typed number isn't
    // called invalid at each key.
    if (text.length === US_PHONE_MASK_LENGHT) phoneChecks(text).phone.validateAndSetErrors();
  }

  function leavePhone() {
    // The format is judged only if there is a number at all. Otherwise the field is set back to
    // empty with `setPhone` alone, which leaves the error for the empty phone in place.
    if (checks.phoneEmpty.validateAndSetErrors()) checks.phone.validateAndSetErrors();
    else setPhone('');
  }

  function leaveRepeated() {
    // Here the requirements come last, so their text wins over a mismatch, which in turn wins over
    // the empty field. In `checks` the order is different.
    checks.repeatPasswordEmpty.validateAndSetErrors();
    checks.repeatPassword.validateAndSetErrors();
    checks.repeatPasswordNoMeetReqs.validateAndSetErrors();
  }

  function submit() {
    Keyboard.dismiss();
    // Must come before the checks: they set errors anew, and clearing afterwards would wipe what
    // they have just found.
    for (const clear of [setNameError, setPhoneError, setPasswordError]) clear('');
    // `map` runs every check, so each wrong field gets its error at once. `every` would stop at
    // the first failure.
    const results = Object.values(checks).map((check) => check.validateAndSetErrors());
    const parsedPhoneNumber = parseUSPhoneNumber(phone);
    // The parsed number is tested too, because a phone that can't be parsed has nothing to send,
    // whatever the checks say.
    if (results.includes(false) || !parsedPhoneNumber) return;
    // Comes after the checks, so testing mode also needs the terms to be accepted: the other
    // fields are filled in at first, that box is not.
    if (hiddenAccess) {
      return NavigationService.navigate(Routes.NAME_YOUR_HOME, { hiddenAccess: true });
    }
    dispatch(
      createAccount({
        username: _user,
        code: _code,
        tried,
        email: _email,
        newPassword: password,
        name,
        phone,
        parsedPhoneNumber,
        // The steps that `createAccount` reports decide which screen comes next.
        onComplete: (steps) => navigateNextScreen(steps, dispatch),
      }),
    );
  }

  return {
    isCreating,
    isComplete: Object.values(checks).every((check) => check.isValid()),
    submit,
    name: {
      value: name,
      onChangeText: clearErrorAndSave(setName, setNameError),
      onBlur: () => void checks.name.validateAndSetErrors(),
      error: !!nameError,
      errorMessage: nameError,
    },
    phone: {
      value: phone,
      onChangeText: changePhone,
      onBlur: leavePhone,
      error: !!phoneError,
      errorMessage: phoneError,
    },
    password: {
      value: password,
      onChangeText: clearErrorAndSave(setPassword, setPasswordError),
      // Looks at this field alone. The mismatch waits for the repeated field to be left, and the
      // text of either error is handed out with `repeatedPassword`.
      onBlur: () => void checks.passwordNoMeetReqs.validateAndSetErrors(),
      error: !!passwordError,
    },
    repeatedPassword: {
      value: repeated,
      onChangeText: clearErrorAndSave(setRepeated, setPasswordError),
      onBlur: leaveRepeated,
      error: !!passwordError,
      errorMessage: passwordError,
    },
    terms: { policyCheck: isTermsAccepted, setPolicyCheck: setTermsAccepted },
  };
}
