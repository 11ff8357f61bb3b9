/*
 * Converts enrollment answers between the typed values that the server stores and the strings that
 * a form holds, and checks them in both directions. Saved answers become text first and are then
 * put through the opposite conversion, to see whether they still fit their question. On the way
 * out, each form entry is matched to its question by `responseKey` and parsed by that question's
 * type, and a misfit throws. Nothing here keeps state: `responseKey` alone ties questions, form
 * entries and stored answers together.
 */
import { NO_OPTION, YES_OPTION } from '@/core/constants';
import { isNumeric } from '@/core/utilities';

export const ApplianceMonitoringResponseType = {
  BOOLEAN: 'BOOLEAN',
  TEXT: 'TEXT',
  NUMBER: 'NUMBER',
  ENUM: 'ENUM',
} as const;
export type ApplianceMonitoringResponseType = keyof typeof ApplianceMonitoringResponseType;

const { BOOLEAN, TEXT, NUMBER, ENUM } = ApplianceMonitoringResponseType;

/** An answer as the server keeps it. */
export type StoredAnswer = string | number | boolean | null | undefined;
export type StoredAnswers = Record<string, StoredAnswer>;

/** The answers as the form holds them, by the question's key. An unanswered question has no value. */
export type FormAnswers = Record<string, string | undefined>;

export interface EnrollmentQuestion {
  title?: string | null;
  responseKey: string;
  responseType: ApplianceMonitoringResponseType;
  options?: readonly string[] | null;
  /** The answer that each picture implies, by the picture's key. */
  defaults?: StoredAnswers | null;
}

type Questions = readonly EnrollmentQuestion[];

export const isTextInputResponseType = ({ responseType }: EnrollmentQuestion) =>
  responseType === TEXT || responseType === NUMBER;

export const isRadioButtonBoolResponseType = ({ responseType }: EnrollmentQuestion) =>
  responseType === BOOLEAN;

export const isRadioButtonWithOptionsResponseType = ({ responseType }: EnrollmentQuestion) =>
  responseType === ENUM;

export const isRadioButtonResponseType = (question: EnrollmentQuestion) =>
  isRadioButtonBoolResponseType(question) || isRadioButtonWithOptionsResponseType(question);

/**
 * An empty `defaults` object passes too, since it is truthy. `fillFormWithShortcutImageSelection`
 * is stricter and wants at least one entry.
 */
export const enrollmentQuestionHasDefaults = ({ defaults }: EnrollmentQuestion) => !!defaults;

export const splitRequiredQuestionsAndQuestionsWithShortcutAnswer = (
  questions: Questions,
): [required: Questions, withShortcut: Questions] => [
  questions.filter((question) => !enrollmentQuestionHasDefaults(question)),
  questions.filter(enrollmentQuestionHasDefaults),
];

/* From the server to the form */

export function parseCharacteristicAnswerToInputValue(answer: StoredAnswer): string {
  // Must come before `String`, which would give "true", a text that parsing back refuses for a
  // yes/no question.
  if (typeof answer === 'boolean') return answer ? YES_OPTION : NO_OPTION;
  // `??` keeps a stored 0 as "0". Null and undefined become "", which counts as unanswered.
  return String(answer ?? '');
}

export const parseProgramEnrollmentDataAdditionalInfoToFormDataFormat = (
  additionalInfo: unknown,
): FormAnswers =>
  Object.fromEntries(
    Object.entries((additionalInfo ?? {}) as StoredAnswers).map(([key, answer]) => [
      key,
      parseCharacteristicAnswerToInputValue(answer),
    ]),
  );

/** The saved answers, without those that no longer fit: questions change, and options are removed. */
export function getSavedAnswers(additionalInfo: unknown, questions: Questions): FormAnswers {
  const saved = parseProgramEnrollmentDataAdditionalInfoToFormDataFormat(additionalInfo);
  // Walks the questions and not the saved keys, so an answer whose question is gone drops out.
  return Object.fromEntries(
    questions.map((question) => {
      const value = saved[question.responseKey];
      // With "Garage" as the only option, a saved "Attic" becomes undefined. The key stays, so the
      // question counts as unanswered.
      return [question.responseKey, isAnswerTo(question, value) ? value : undefined];
    }),
  );
}

export const getFormInitialValue = (questions: Questions): FormAnswers =>
  Object.fromEntries(questions.map(({ responseKey }) => [responseKey, undefined]));

export const getFormInputErrors = (questions: Questions): Record<string, string> =>
  Object.fromEntries(
    questions.filter(isTextInputResponseType).map(({ responseKey }) => [responseKey, '']),
  );

/**
 * Returns entries only for questions that pictures answer, so the caller can lay them over the
 * rest. With defaults `{ MINI_FRIDGE: 1 }`, that picture gives "1"; a picture the defaults don't
 * mention gives "".
 */
export const fillFormWithShortcutImageSelection = (
  image: string,
  questions: Questions,
): FormAnswers =>
  Object.fromEntries(
    questions
      .filter(({ defaults }) => Object.keys(defaults ?? {}).length > 0)
      .map(({ responseKey, defaults }) => [
        responseKey,
        parseCharacteristicAnswerToInputValue(defaults?.[image]),
      ]),
  );

/* From the form to the server */

const INVALID_INPUT = 'Invalid input error';

export function parseInputValueToCharacteristicAnswer(
  value: string | undefined,
  question: EnrollmentQuestion | undefined,
): StoredAnswer {
  // Refuses "" and undefined alike. "0" is a non-empty string and passes.
  if (!value) throw new Error(INVALID_INPUT);
  if (!question) throw new Error('Form question not found error');

  const { responseType, options } = question;
  if (responseType === TEXT) return value;
  if (responseType === ENUM && options?.includes(value)) return value;
  // Checks both options before comparing, or else a text such as "yes" would be stored as false.
  if (responseType === BOOLEAN && [YES_OPTION, NO_OPTION].includes(value)) {
    return value === YES_OPTION;
  }
  // Fractions are cut off: "12.5" is stored as 12. `|| 0` keeps NaN from being stored.
  if (responseType === NUMBER && isNumeric(value)) return Number.parseInt(value, 10) || 0;
  throw new Error(INVALID_INPUT);
}

/**
 * Runs the real parser as the test, so a saved answer is kept exactly when it could be submitted
 * again.
 */
function isAnswerTo(question: EnrollmentQuestion, value: string | undefined): boolean {
  try {
    parseInputValueToCharacteristicAnswer(value, question);
    return true;
  } catch {
    return false;
  }
}

export const parseFormDataToProgramEnrollmentDataAdditionalInfoFormat = (
  formData: FormAnswers,
  questions: Questions,
): StoredAnswers =>
  Object.fromEntries(
    Object.entries(formData).map(([key, value]) => {
      // A key without a question leaves this undefined, and the parser then throws. One bad or
      // unanswered entry fails the whole conversion.
      const question = questions.find(({ responseKey }) => responseKey === key);
      return [key, parseInputValueToCharacteristicAnswer(value, question)];
    }),
  );

/* Checks */

/** A number that was typed with anything but digits. */
export const isInvalidNumber = ({ responseType }: EnrollmentQuestion, value = ''): boolean =>
  responseType === NUMBER && !/^[0-9]*$/.test(value);

/** Whether every question is answered, including the hidden ones that a picture answers. */
export function isEnabledContinueButton(questions: Questions, formData: FormAnswers): boolean {
  // `every` is true for an empty list, so without this line a form that has no questions yet would
  // enable the button.
  if (Object.values(formData).every((value) => value === undefined)) return false;
  return questions
    .filter((question) => isTextInputResponseType(question) || isRadioButtonResponseType(question))
    .every((question) => {
      const value = formData[question.responseKey];
      // "2a" is filled in but still blocks the button, as a number may hold only digits here.
      return !!value && !isInvalidNumber(question, value);
    });
}
