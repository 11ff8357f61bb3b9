/*
 * Tests the way of an answer from typed text to the enrollment input: parsing, the continue
 * button, matching pictures and the reducer's steps. Small helpers build appliances and actions,
 * and the reducer tests replay a list of actions, so the order in the list is the order of the
 * user's steps. Parsers and reducer run for real, without mocks.
 */
import {
  type EnrollmentQuestion,
  isEnabledContinueButton,
  parseInputValueToCharacteristicAnswer,
  type StoredAnswers,
} from './answers';
import { checkAnswersHasShortcutImage } from './imageShortcuts';
import {
  applianceMonitoringReducer,
  type EnrollmentAction,
  initialApplianceMonitoringReducerState,
  type QualifiedAppliance,
} from './reducer';
import { enrollmentOf } from './submission';

/**
 * Two pictures share the default 1 on purpose for the matching test: both fit `doors: 1`, and the
 * one listed later must win.
 */
const doors: EnrollmentQuestion = {
  responseKey: 'doors',
  responseType: 'NUMBER',
  defaults: { ONE_DOOR_WITH_FREEZER_FRIDGE: 1, MINI_FRIDGE: 1, TWO_DOOR_FRIDGE: 2 },
};
/**
 * Has no `defaults`, so no picture answers it and a picture must leave its answer alone.
 */
const ice: EnrollmentQuestion = { responseKey: 'ice', responseType: 'BOOLEAN' };
const place: EnrollmentQuestion = {
  responseKey: 'place',
  responseType: 'ENUM',
  options: ['Garage'],
};

/**
 * Passing answers also makes the appliance enrolled. Even `{}` does, so that case gets past the
 * enrollment check and tests the check for empty answers.
 */
const fridge = (applianceId: string, additionalInfo?: StoredAnswers): QualifiedAppliance => ({
  applianceId,
  spaceId: 'kitchen',
  programEnrollmentData: {
    type: 'FRIDGE',
    applianceMonitoringState: additionalInfo ? 'ENROLLMENT_COMPLETE' : 'ELIGIBLE_NOT_STARTED',
    additionalInfo,
  },
});

const select = (payload: QualifiedAppliance) =>
  ({ type: 'UPDATE_SELECTED_APPLIANCE', payload }) as const;
const asked = (...enrollmentQuestions: EnrollmentQuestion[]): EnrollmentAction => ({
  type: 'UPDATE_APPLIANCE_QUESTIONS_AND_BRANDS',
  payload: { enrollmentQuestions, brandOptions: [] },
});
const picture = (payload: 'MINI_FRIDGE' | null) =>
  ({ type: 'UPDATE_SELECTED_IMAGE_SHORTCUT_ANSWER', payload }) as const;
const brand = (payload: string) => ({ type: 'UPDATE_BRAND', payload }) as const;
const clean = { type: 'CLEAN_APPLIANCE_ENROLLMENT_DATA' } as const;

/**
 * Starts from a loaded form: selecting fridge "a" sets `isLoading`, and the questions that follow
 * clear it. The given actions run after these two.
 */
const after = (...actions: EnrollmentAction[]) =>
  [select(fridge('a')), asked(doors, ice), ...actions].reduce(
    applianceMonitoringReducer,
    initialApplianceMonitoringReducerState,
  );

test.each([
  ['0', doors, 0],
  ['12.5', doors, 12],
  ['No', ice, false],
  ['Garage', place, 'Garage'],
])('the answer %p is stored by the type of its question', (text, question, stored) => {
  expect(parseInputValueToCharacteristicAnswer(text, question)).toBe(stored);
});

test.each([
  ['', doors],
  ['many', doors],
  ['yes', ice],
  ['Attic', place],
])('the answer %p is refused', (text, question) => {
  expect(() => parseInputValueToCharacteristicAnswer(text, question)).toThrow(
    'Invalid input error',
  );
});

test.each([
  [{ doors: '2', ice: 'No' }, true],
  [{ doors: '2a', ice: 'No' }, false],
  [{ ice: 'No' }, false],
  [{}, false],
])('with %j the form can be left: %p', (answers, isEnabled) => {
  expect(isEnabledContinueButton([doors, ice], answers)).toBe(isEnabled);
});

// The text "2" matches nothing because defaults are compared strictly with the number 2. `ice`
// needs no answer for a match.
test.each([
  [{ doors: 2 }, 'TWO_DOOR_FRIDGE'],
  [{ doors: 1 }, 'MINI_FRIDGE'],
  [{ doors: '2' }, null],
  [{}, null],
])('the saved answers %j match the picture %p', (answers, image) => {
  expect(checkAnswersHasShortcutImage(fridge('a', answers), [doors, ice])).toBe(image);
});

test('a picture and "None of these" touch only the questions that pictures answer', () => {
  const answered = { type: 'UPDATE_FORM_DATA', payload: { doors: '5', ice: 'Yes' } } as const;
  // The picture's default 1 replaces the typed "5" as text, the form's own format.
  expect(after(answered, picture('MINI_FRIDGE')).formData).toEqual({ doors: '1', ice: 'Yes' });
  expect(after(answered, picture(null)).formData).toEqual({ doors: undefined, ice: 'Yes' });
});

test('a second appliance of the type gets its questions at the first choice, also without shortcuts', () => {
  // Cleaning keeps the questions, and "b" is of the same type as "a", so nothing has to load
  // again.
  const second = [asked(ice), clean, select(fridge('b'))];
  expect(after(...second)).toMatchObject({ isLoading: false, selectedAppliance: fridge('b') });
  expect(Object.keys(after(...second).formData)).toEqual([]);
  // `ice` gets its key although no picture answers it; a form with only such questions would
  // otherwise stay empty.
  expect(Object.keys(after(...second, picture(null)).formData)).toEqual(['ice']);
});

test('only another brand clears the model', () => {
  const typed = [brand('LG'), { type: 'UPDATE_MODEL', payload: 'X1' } as const];
  expect(after(...typed, brand('LG')).model).toBe('X1');
  expect(after(...typed, brand('GE')).model).toBe('');
});

test('saved answers that no longer fit are asked for again, and stop no save', () => {
  // One answer of each kind: `doors` still fits, the option of `place` is gone, and `color` has no
  // question.
  const saved = { doors: 2, place: 'Attic', color: 'red' };
  const opened = [
    select(fridge('a', saved)),
    asked(doors, place),
    { type: 'AUTOFILL_CHARACTERISTICS_FORM_DATA_WITH_USER_ANSWERS' },
  ] as const;
  const state = opened.reduce(applianceMonitoringReducer, initialApplianceMonitoringReducerState);
  expect(state.formData).toEqual({ doors: '2', place: undefined });
  // Answers the question that was reset. Left undefined, `place` would make `enrollmentOf` throw.
  const answered = { ...state, formData: { ...state.formData, place: 'Garage' } };
  const { programEnrollmentData } = enrollmentOf(fridge('a', saved), answered).appliancesInput;
  expect(programEnrollmentData.additionalInfo).toEqual({ doors: 2, place: 'Garage' });
});
