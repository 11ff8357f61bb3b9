/*
 * Collects the characteristics of the selected appliance, all of them held in the shared context.
 * Choosing a picture or "none of these" sets the shortcut answer, and the question fields write to
 * `formData` on their own. The questions are split in two: those a picture can answer show only
 * under "none of these", the rest show below in either case. For an enrolled appliance the saved
 * answers are filled in after loading. The continue button reports the answers and opens the brand
 * and model selection.
 */
import { useFocusEffect } from '@react-navigation/native';
import { Fragment, useCallback, useEffectEvent, useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  getQuestionsAnalyticsData,
  sendApplianceMonitoringEnteredAnalytics,
  sendApplianceMonitoringFormCompletedAnalytics,
  sendNoneOfTheseOptionPressedAnalytics,
} from '@/legacy/components/appliance-monitoring/analytics';
import { isExpectedApplianceState } from '@/legacy/components/appliance-monitoring/enrollment';
import { SectionSeparator } from '@/legacy/components/SectionSeparator';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { ApplianceMonitoringState } from '@/store/enums';
import { i18n } from '@/texts/legacy';
import {
  ApplianceMonitoringScreenWrapper,
  applianceMonitoringCommonTexts,
} from '../ApplianceMonitoringScreenWrapper';
import { useApplianceMonitoringContext } from '../state/ApplianceMonitoringProvider';
import {
  type FormAnswers,
  isEnabledContinueButton,
  splitRequiredQuestionsAndQuestionsWithShortcutAnswer,
} from '../state/answers';
import { imagesOf } from '../state/imageShortcuts';
import { useApplianceName } from '../useApplianceName';
import { ImageSelectionGroup } from './ImageSelectionGroup';
import { NoneOfTheseOption } from './NoneOfTheseOption';
import { QuestionField } from './QuestionField';

/**
 * Takes the answers first and returns the press handler, so the event carries the answers of the
 * render that drew the button.
 */
const navigateToApplianceBrandModelSelection = (formData: FormAnswers) => () => {
  sendApplianceMonitoringFormCompletedAnalytics({ formData });
  NavigationService.navigate(Routes.APPLIANCE_BRAND_MODEL_SELECTION);
};

/**
 * Asks what the appliance is like. Some questions are answered by choosing a picture, or else by
 * hand; those that no picture answers follow below.
 */
export function ApplianceCharacteristicsForm() {
  const {
    selectedAppliance,
    selectedImageShortcutAnswer,
    setSelectedImageShortcutAnswer,
    enrollmentQuestions,
    formData,
    isLoading,
  } = useApplianceMonitoringContext();
  const name = useApplianceName();
  useSavedAnswers();
  useFocusEffect(
    useCallback(() => {
      // While new questions load, `enrollmentQuestions` are still those of the previous appliance.
      if (isLoading || !enrollmentQuestions.length) return;
      // Because of the dependencies, the event waits for the questions when the screen opens
      // early, and is sent again when the screen regains focus.
      const shown = getQuestionsAnalyticsData(enrollmentQuestions);
      sendApplianceMonitoringEnteredAnalytics(Routes.APPLIANCE_CHARACTERISTICS_FORM, shown);
    }, [enrollmentQuestions, isLoading]),
  );

  // While `formData` has no keys, an empty list is split instead, so both groups are empty and no
  // field is drawn without its form data.
  const [required, withShortcut] = splitRequiredQuestionsAndQuestionsWithShortcutAnswer(
    Object.keys(formData).length ? enrollmentQuestions : [],
  );
  const answerByHand = () => {
    sendNoneOfTheseOptionPressedAnalytics();
    // `null` is an answer here, meaning that no picture fits. It differs from `undefined`, which
    // leaves the pictures and this option all unselected.
    setSelectedImageShortcutAnswer(null);
  };

  // The check for the button runs at each render against all the questions, not just the visible
  // ones. Separators go before every shortcut question but the first, so three questions get two.
  return (
    <ApplianceMonitoringScreenWrapper
      title={i18n.t('screens.ApplianceMonitoring.applianceForm.title', { name })}
      isLoading={isLoading}
      mainButtonProps={{
        text: applianceMonitoringCommonTexts('continue'),
        disabled: !isEnabledContinueButton(enrollmentQuestions, formData),
        onPress: navigateToApplianceBrandModelSelection(formData),
      }}
    >
      <ImageSelectionGroup
        images={imagesOf(selectedAppliance)}
        selectedImage={selectedImageShortcutAnswer}
        changeSelectedImage={setSelectedImageShortcutAnswer}
      />
      <NoneOfTheseOption
        isSelected={selectedImageShortcutAnswer === null}
        onPressOption={answerByHand}
      >
        {withShortcut.map((question, index) => (
          <Fragment key={question.responseKey}>
            {index > 0 && <SectionSeparator />}
            <QuestionField question={question} />
          </Fragment>
        ))}
      </NoneOfTheseOption>
      <View style={styles.required}>
        {required.map((question) => (
          <QuestionField key={question.responseKey} question={question} />
        ))}
      </View>
    </ApplianceMonitoringScreenWrapper>
  );
}

/** Fills in the saved answers of an enrolled appliance. */
function useSavedAnswers() {
  const { selectedAppliance, isLoading, autofillFormDataWithUserAnswers } =
    useApplianceMonitoringContext();
  // The context gives a new function at each render. As an effect event it can be left out of the
  // dependencies below; as a dependency it would fill in the saved answers again after each edit
  // and overwrite it.
  const autofill = useEffectEvent(autofillFormDataWithUserAnswers);
  // A layout effect, so the update is applied before the screen is painted and empty fields don't
  // flash up before the saved answers.
  useLayoutEffect(() => {
    // The autofill action has no payload and works on the state as it stands, so it must wait
    // until loading has ended.
    if (isLoading || !selectedAppliance) return;
    if (isExpectedApplianceState(selectedAppliance, ApplianceMonitoringState.ENROLLMENT_COMPLETE))
      autofill();
  }, [isLoading, selectedAppliance]);
}

const styles = StyleSheet.create({
  required: { gap: 16, marginTop: 12 },
});
