/** A check of a form: a test of its current values, and a function that shows the error. */
export class Validator {
  constructor(
    private readonly validator: () => boolean,
    private readonly errorSetter: () => void,
  ) {}

  isValid(): boolean {
    return this.validator();
  }

  validateAndSetErrors(): boolean {
    const isValid = this.validator();
    if (!isValid) this.errorSetter();
    return isValid;
  }
}

const PASSWORD_MIN_LENGTH = 10;
const PASSWORD_MAX_LENGTH = 256;

/** Printable ASCII characters, with a digit and a special character among them. */
export const passwordValidator = {
  validate: (password: string): boolean =>
    password.length >= PASSWORD_MIN_LENGTH &&
    password.length <= PASSWORD_MAX_LENGTH &&
    /^[ -~]+$/.test(password) &&
    /\d/.test(password) &&
    /[^A-Za-z0-9 ]/.test(password),
};

export const isStringPopulated = (text: string) => () => text.trim() !== '';

/** An empty password passes: a form asks for it with `isStringPopulated`. */
export const isPasswordRequirementMet = (password: string) => () =>
  password === '' || passwordValidator.validate(password);

export const isStringConfirmedMatch = (text: string, repeated: string) => () =>
  text !== '' && text === repeated;

/** Phone keyboards add a space after an address that they complete: trim it before it is sent. */
export const isEmailAddress = (text: string): boolean =>
  /^[^\s@]+@[^\s@.]+(\.[^\s@.]+)+$/.test(text.trim());

/** A change handler that takes a field's error away with the first new letter. */
export const clearErrorAndSave =
  (save: (text: string) => void, setError: (text: string) => void) => (text: string) => {
    setError('');
    save(text);
  };
