/*
 * Keeps the enrollment form's state and computes each next state from an action, without side
 * effects. Selecting an appliance of another type sets `isLoading`; the arriving questions clear
 * it and lay out an empty form, which a picture, saved answers or typing then fill. Questions and
 * brands stay in the state, so a second appliance of the same type reuses them. Filling in saved
 * answers reads those questions and must therefore come after their arrival.
 */
import type { Appliance } from '@/store/spaces';
import {
  type EnrollmentQuestion,
  type FormAnswers,
  fillFormWithShortcutImageSelection,
  getFormInitialValue,
  getFormInputErrors,
  getSavedAnswers,
  splitRequiredQuestionsAndQuestionsWithShortcutAnswer,
} from './answers';
import { checkAnswersHasShortcutImage, type ImageKey } from './imageShortcuts';

export type QualifiedAppliance = Appliance & { spaceId: string };

export interface QuestionsAndBrands {
  enrollmentQuestions: readonly EnrollmentQuestion[];
  brandOptions: readonly string[];
}

export interface BrandAndModel {
  brand: string;
  model?: string | null;
  /** What was typed under "Other". */
  customBrand?: string;
}

export interface EnrollmentState extends QuestionsAndBrands {
  selectedAppliance?: QualifiedAppliance;
  /** Null is "None of these"; without a value nothing is chosen yet. */
  selectedImageShortcutAnswer?: ImageKey | null;
  /**
   * Empty until a form is laid out. After that each question has a key, with undefined as the
   * value until it is answered.
   */
  formData: FormAnswers;
  inputErrors: Record<string, string>;
  /** The questions of a newly selected type are on their way. */
  isLoading: boolean;
  brand: string;
  customBrand: string;
  model: string;
}

const nothingEntered = {
  selectedImageShortcutAnswer: undefined,
  formData: {},
  inputErrors: {},
  brand: '',
  customBrand: '',
  model: '',
};

export const initialApplianceMonitoringReducerState: EnrollmentState = {
  ...nothingEntered,
  brandOptions: [],
  enrollmentQuestions: [],
  isLoading: false,
};

export const typeOf = (appliance?: Appliance) => appliance?.programEnrollmentData?.type;

const emptyForm = (questions: readonly EnrollmentQuestion[]) => ({
  formData: getFormInitialValue(questions),
  inputErrors: getFormInputErrors(questions),
});

function selectAppliance(state: EnrollmentState, appliance?: QualifiedAppliance): EnrollmentState {
  const current = state.selectedAppliance;
  // Questions and form stay, but with no current type the next selection counts as a new type and
  // loads again.
  if (!appliance) return { ...state, selectedAppliance: undefined };
  // The previous type's questions and answers remain in the state until the new questions replace
  // them; `isLoading` marks that time.
  if (typeOf(appliance) !== typeOf(current)) {
    return { ...state, selectedAppliance: appliance, isLoading: true };
  }
  // Selecting the same appliance again empties its form. Another one of the same type keeps the
  // form as it is, so starting it empty takes a `CLEAN_APPLIANCE_ENROLLMENT_DATA` first.
  return appliance.applianceId === current?.applianceId
    ? { ...state, ...emptyForm(state.enrollmentQuestions) }
    : { ...state, selectedAppliance: appliance };
}

function selectImage(state: EnrollmentState, image: ImageKey | null): EnrollmentState {
  const questions = state.enrollmentQuestions;
  const [, shortcuts] = splitRequiredQuestionsAndQuestionsWithShortcutAnswer(questions);
  // "None of these" sets the questions that pictures answer back to undefined, so the user has to
  // answer them.
  const filled = image
    ? fillFormWithShortcutImageSelection(image, questions)
    : getFormInitialValue(shortcuts);
  // Later spreads win in `formData`: blanks, then earlier answers, then the picture's. With "5"
  // doors and "Yes" for ice, a picture implying 1 door gives "1" and "Yes".
  return {
    ...state,
    selectedImageShortcutAnswer: image,
    // Gives every question a key, since the form shows no question while `formData` is empty.
    formData: { ...getFormInitialValue(questions), ...state.formData, ...filled },
    inputErrors: getFormInputErrors(questions),
  };
}

/**
 * Goes by the questions in the state: with none there yet, the form comes out empty and no picture
 * is chosen.
 */
function fillWithSavedAnswers(state: EnrollmentState): EnrollmentState {
  const { selectedAppliance: appliance, enrollmentQuestions: questions } = state;
  if (!appliance) return state;
  return {
    ...state,
    selectedImageShortcutAnswer: checkAnswersHasShortcutImage(appliance, questions),
    formData: getSavedAnswers(appliance.programEnrollmentData?.additionalInfo, questions),
    inputErrors: getFormInputErrors(questions),
  };
}

export type EnrollmentAction =
  | { type: 'UPDATE_SELECTED_APPLIANCE'; payload?: QualifiedAppliance }
  | { type: 'UPDATE_SELECTED_IMAGE_SHORTCUT_ANSWER'; payload: ImageKey | null }
  | { type: 'UPDATE_APPLIANCE_QUESTIONS_AND_BRANDS'; payload: QuestionsAndBrands }
  | { type: 'UPDATE_FORM_DATA'; payload: FormAnswers }
  | { type: 'UPDATE_INPUT_ERRORS'; payload: Record<string, string> }
  | { type: 'UPDATE_BRAND' | 'UPDATE_MODEL' | 'UPDATE_CUSTOM_BRAND'; payload: string }
  | { type: 'UPDATE_BRAND_AND_MODEL'; payload: BrandAndModel }
  | { type: 'AUTOFILL_CHARACTERISTICS_FORM_DATA_WITH_USER_ANSWERS' }
  | { type: 'CLEAN_APPLIANCE_ENROLLMENT_DATA' };

/**
 * Has no default case: under strict null checks, an action type without a case here fails to
 * compile.
 */
export function applianceMonitoringReducer(
  state: EnrollmentState,
  action: EnrollmentAction,
): EnrollmentState {
  switch (action.type) {
    case 'UPDATE_SELECTED_APPLIANCE':
      return selectAppliance(state, action.payload);
    case 'UPDATE_SELECTED_IMAGE_SHORTCUT_ANSWER':
      return selectImage(state, action.payload);
    case 'UPDATE_APPLIANCE_QUESTIONS_AND_BRANDS':
      // Old answers must go, because a key without a question makes the submission throw. Brand
      // and model stay.
      return {
        ...state,
        ...action.payload,
        ...emptyForm(action.payload.enrollmentQuestions),
        selectedImageShortcutAnswer: undefined,
        isLoading: false,
      };
    case 'AUTOFILL_CHARACTERISTICS_FORM_DATA_WITH_USER_ANSWERS':
      return fillWithSavedAnswers(state);
    case 'UPDATE_FORM_DATA':
      // Replaces the whole map, so the payload must carry the unchanged answers too.
      return { ...state, formData: action.payload };
    case 'UPDATE_INPUT_ERRORS':
      return { ...state, inputErrors: action.payload };
    case 'UPDATE_BRAND':
      // Choosing the same brand again must not wipe the model that was typed for it.
      if (action.payload === state.brand) return state;
      return { ...state, brand: action.payload, model: '', customBrand: '' };
    case 'UPDATE_MODEL':
      return { ...state, model: action.payload };
    case 'UPDATE_CUSTOM_BRAND':
      return { ...state, customBrand: action.payload };
    case 'UPDATE_BRAND_AND_MODEL': {
      const { brand, model, customBrand } = action.payload;
      if (brand === state.brand && model === state.model) return state;
      // A saved model may be null or missing, while the state holds strings.
      return { ...state, brand, model: model ?? '', customBrand: customBrand ?? '' };
    }
    case 'CLEAN_APPLIANCE_ENROLLMENT_DATA':
      // The selected appliance, questions, brand options and `isLoading` are kept.
      return { ...state, ...nothingEntered };
  }
}
