/*
 * Handles leaving the appliance enrolment, either back by one screen or out to the home screen.
 * The functions for the buttons return handlers, so a screen can pass the result straight to a
 * press. Leaving for home goes through a confirmation, and both ways out send analytics before
 * they navigate.
 */
import { Keyboard } from 'react-native';
import {
  sendApplianceMonitoringExitAnalytics,
  sendApplianceMonitoringGoBackAnalytics,
} from '@/legacy/components/appliance-monitoring/analytics';
import { AlertModalTypes, ModalButtonType, showAlertModal } from '@/shell/alertModal';
import { ModalHandler } from '@/shell/modals';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { buildTranslate } from '@/texts/legacy';

const texts = buildTranslate('screens.ApplianceMonitoring.exitModal');

/**
 * The keys also define `EnrollmentStep`, so a new step can't be added without its text.
 */
const exitTexts = {
  [Routes.QUALIFIED_APPLIANCE_LIST]: 'textListScreen',
  [Routes.APPLIANCE_CHARACTERISTICS_FORM]: 'textFormScreen',
  [Routes.APPLIANCE_BRAND_MODEL_SELECTION]: 'textBrandModelScreen',
} as const;

/** An enrolment screen that asks for confirmation before the user leaves it for the home screen. */
export type EnrollmentStep = keyof typeof exitTexts;

export function exitEnrollment(from?: string): void {
  sendApplianceMonitoringExitAnalytics(from);
  NavigationService.navigate(Routes.FLOW);
}

export const showExitApplianceModal = (step: EnrollmentStep) => (): void => {
  Keyboard.dismiss();
  // Read when the modal opens, so the analytics name the screen from which the user asked to
  // leave.
  const from = NavigationService.getActiveRoute()?.name;
  showAlertModal(
    AlertModalTypes.NO_ICON,
    { title: texts('title'), text: texts(exitTexts[step]) },
    'appliance-monitoring-exit-alert-modal',
    [
      {
        text: texts('continueEditing'),
        buttonType: ModalButtonType.PRIMARY,
        callback: () => ModalHandler.close(),
      },
      {
        text: texts('exit'),
        buttonType: ModalButtonType.PLAIN,
        callback: () => {
          exitEnrollment(from);
          ModalHandler.close();
        },
      },
    ],
  );
};

/**
 * The list screen asks for confirmation, since going back there leaves the enrolment. Other steps
 * go back at once, and without a step no analytics are sent.
 */
export function applianceMonitoringGoBack(step?: EnrollmentStep): () => void {
  if (step === Routes.QUALIFIED_APPLIANCE_LIST) return showExitApplianceModal(step);
  return () => {
    if (step) sendApplianceMonitoringGoBackAnalytics(step);
    NavigationService.goBack();
  };
}
