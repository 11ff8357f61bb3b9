/*
 * Holds the state of one enrolment in a reducer and offers it, with the operations that change it,
 * through a context. Selecting an appliance sets its type, which makes an effect load the
 * questions and brands into the same state. The screens then write their answers through the
 * operations, and the save function turns the finished state into an update of the appliance.
 * Operations and save both work on the state of the render that made them, so callers should use
 * those of the latest render.
 */
import { createContext, type ReactNode, use, useEffect, useReducer } from 'react';
import { SentryService } from '@/core/crashReports';
import { updateAppliance } from '@/legacy/api/operations/updateAppliance';
import { sendApplianceMonitoringFormAutoFilledAnalytics } from '@/legacy/components/appliance-monitoring/analytics';
import { showGenericErrorAlert } from '@/shell/alerts';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { useAppDispatch } from '@/store/hooks';
import { fillFormWithShortcutImageSelection } from './answers';
import type { ImageKey } from './imageShortcuts';
import { getEnrollmentQuestions } from './questions';
import {
  applianceMonitoringReducer,
  type BrandAndModel,
  type EnrollmentAction,
  type EnrollmentState,
  initialApplianceMonitoringReducerState,
  type QualifiedAppliance,
  typeOf,
} from './reducer';
import { enrollmentOf } from './submission';

type Change = (action: EnrollmentAction) => void;

/**
 * Binds the operations to one state. The field updates copy that state's whole map and replace one
 * key, so two calls for different keys from the same render would keep only the second change.
 * Form data and input errors are separate maps, so one call for each is fine.
 */
const operationsOn = (state: EnrollmentState, change: Change) => ({
  setSelectedAppliance: (payload?: QualifiedAppliance) =>
    change({ type: 'UPDATE_SELECTED_APPLIANCE', payload }),
  setSelectedImageShortcutAnswer(image: ImageKey | null) {
    if (image) {
      // Worked out here for the analytics event alone. The action carries just the image, and
      // `null` skips the event because no picture has filled in anything.
      const autoFillData = fillFormWithShortcutImageSelection(image, state.enrollmentQuestions);
      sendApplianceMonitoringFormAutoFilledAnalytics({ autoFillData });
    }
    change({ type: 'UPDATE_SELECTED_IMAGE_SHORTCUT_ANSWER', payload: image });
  },
  updateSingleFormField: (responseKey: string, value: string) =>
    change({ type: 'UPDATE_FORM_DATA', payload: { ...state.formData, [responseKey]: value } }),
  updateSingleInputError: (responseKey: string, error: string) =>
    change({
      type: 'UPDATE_INPUT_ERRORS',
      payload: { ...state.inputErrors, [responseKey]: error },
    }),
  setBrand: (payload: string) => change({ type: 'UPDATE_BRAND', payload }),
  setCustomBrand: (payload: string) => change({ type: 'UPDATE_CUSTOM_BRAND', payload }),
  setModel: (payload: string) => change({ type: 'UPDATE_MODEL', payload }),
  setBrandAndModel: (payload: BrandAndModel) => change({ type: 'UPDATE_BRAND_AND_MODEL', payload }),
  autofillFormDataWithUserAnswers: () =>
    change({ type: 'AUTOFILL_CHARACTERISTICS_FORM_DATA_WITH_USER_ANSWERS' }),
  removePreviousApplianceEnrollmentData: () => change({ type: 'CLEAN_APPLIANCE_ENROLLMENT_DATA' }),
});

type Enrollment = EnrollmentState &
  ReturnType<typeof operationsOn> & {
    onSaveProgramEnrollmentData: (onSuccess?: () => void, onFailure?: () => void) => void;
  };

/**
 * What a component gets outside the provider: the initial state, operations whose actions go
 * nowhere, and a save that calls neither callback.
 */
const initialApplianceMonitoringContextState: Enrollment = {
  ...initialApplianceMonitoringReducerState,
  ...operationsOn(initialApplianceMonitoringReducerState, () => {}),
  onSaveProgramEnrollmentData: () => {},
};

const ApplianceMonitoringContext = createContext(initialApplianceMonitoringContextState);

export const useApplianceMonitoringContext = () => use(ApplianceMonitoringContext);

/** The one enrolment that the screens of the stack share. */
export function ApplianceMonitoringProvider({ children }: { children: ReactNode }) {
  const [state, change] = useReducer(
    applianceMonitoringReducer,
    initialApplianceMonitoringReducerState,
  );
  useQuestionsAndBrands(state, change);
  const onSaveProgramEnrollmentData = useSave(state);

  return (
    <ApplianceMonitoringContext
      value={{ ...state, ...operationsOn(state, change), onSaveProgramEnrollmentData }}
    >
      {children}
    </ApplianceMonitoringContext>
  );
}

/** Leaves the form when its questions couldn't be loaded, since it would wait for them for ever. */
function giveUpForm({ message }: Error) {
  // The answer may come after the user has moved on. In that case they are neither sent back nor
  // shown an alert.
  if (NavigationService.getActiveRoute()?.name !== Routes.APPLIANCE_CHARACTERISTICS_FORM) return;
  NavigationService.navigate(Routes.QUALIFIED_APPLIANCE_LIST);
  showGenericErrorAlert(message);
}

function useQuestionsAndBrands({ selectedAppliance }: EnrollmentState, change: Change) {
  // The effect depends on the type and not on the appliance, so a new object of the same type
  // doesn't load the questions again.
  const type = typeOf(selectedAppliance);
  useEffect(() => {
    if (!type) return;
    // Belongs to one run of the effect, and the cleanup turns it off. If a washer is selected
    // while a fridge's questions are loading, the fridge's late reply finds `false` and can't
    // replace the washer's questions, nor can its failure clear the selection.
    let isSelected = true;
    getEnrollmentQuestions(
      type,
      (payload) => {
        if (isSelected) change({ type: 'UPDATE_APPLIANCE_QUESTIONS_AND_BRANDS', payload });
      },
      (error) => {
        if (!isSelected) return;
        // With nothing selected, the next tap on the appliance asks again.
        change({ type: 'UPDATE_SELECTED_APPLIANCE' });
        giveUpForm(error);
      },
    );
    return () => {
      isSelected = false;
    };
  }, [type, change]);
}

/**
 * Returns a save function that reports its outcome through callbacks. Nothing is returned or
 * thrown to the caller for a failed answer check or request.
 */
function useSave(state: EnrollmentState) {
  const dispatch = useAppDispatch();
  const { selectedAppliance, formData, enrollmentQuestions } = state;

  return (onSuccess?: () => void, onFailure?: () => void) => {
    // With nothing selected there is nothing to save, and neither callback is called.
    if (!selectedAppliance) return;
    // `onEnd` isn't told how the request went, so this flag tells it. It is local to one call,
    // which keeps two saves apart.
    let isSaved = false;
    const onCompleted = () => {
      isSaved = true;
      onSuccess?.();
    };
    // Only reports the error, together with the answers and questions. `onFailure` is left to
    // `onEnd`, so a failure doesn't call it twice.
    const onError = (error: unknown) =>
      SentryService.captureExceptionWithScope(error, {
        error,
        userAnswers: formData,
        enrollmentQuestions,
      });
    const onEnd = () => {
      if (!isSaved) onFailure?.();
    };

    try {
      // Built before the dispatch, so answers that don't fit stop the save before a request is
      // made.
      const enrollment = enrollmentOf(selectedAppliance, state);
      dispatch(updateAppliance({ ...enrollment, onCompleted, onError, onEnd }));
    } catch (error) {
      // `enrollmentOf` throws at an answer that doesn't fit its question.
      onError(error);
      // No request will end here, so `onEnd` is called by hand. `isSaved` is still false, and
      // `onFailure` runs just as after a failed request.
      onEnd();
      showGenericErrorAlert(error instanceof Error ? error.message : undefined);
    }
  };
}
