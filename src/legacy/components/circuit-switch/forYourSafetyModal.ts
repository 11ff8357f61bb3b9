/*
 * Builds and opens the warning that stands between a press on a circuit's switch and turning the
 * circuit off. The type selects the title, text and buttons, and the alert modal shows them.
 * Within this module `onSwitch` runs only from a button's callback, so opening the warning changes
 * nothing by itself.
 */
import type { Dispatch } from '@reduxjs/toolkit';
import {
  AlertModalTypes,
  type ModalButton,
  ModalButtonType,
  showAlertModal,
} from '@/shell/alertModal';
import { ModalHandler } from '@/shell/modals';
import { setShowCircuitAlert } from '@/store/app';
import { buildTranslate } from '@/texts/legacy';

export const ForYourSafetyModalType = {
  SINGLE_TURN_OFF: 'SINGLE_TURN_OFF',
  KINDRA_TURN_OFF: 'KINDRA_TURN_OFF',
} as const;
export type ForYourSafetyModalType = keyof typeof ForYourSafetyModalType;

const translate = buildTranslate('screens.CircuitDashboard.forYourSafetyModal');
const { PRIMARY, PLAIN } = ModalButtonType;

export function getForYourSafetyModalData(
  type: ForYourSafetyModalType,
  dispatch: Dispatch,
  onSwitch: () => void,
): { title: string; text: string; buttons: ModalButton[] } {
  // Asks the modal to close before the switch starts, so the warning isn't left standing over the
  // change.
  const confirm = () => {
    ModalHandler.close();
    onSwitch();
  };
  // Stores the choice first, then goes ahead exactly like `confirm`: this button also switches the
  // circuit.
  const confirmForGood = () => {
    dispatch(setShowCircuitAlert(false));
    confirm();
  };

  // Only this warning has a button that leaves the circuit on, and it offers no way to silence it,
  // because outcomeOfPress checks for an event before it looks at showCircuitAlert.
  if (type === ForYourSafetyModalType.KINDRA_TURN_OFF) {
    return {
      title: translate('kizTitle'),
      text: translate('kindraSubtitle'),
      buttons: [
        { text: translate('turnOffCircuit'), buttonType: PRIMARY, callback: confirm },
        { text: translate('goBack'), buttonType: PLAIN, callback: () => ModalHandler.close() },
      ],
    };
  }
  return {
    title: translate('title'),
    text: translate('singleSubtitle'),
    buttons: [
      { text: translate('understand'), buttonType: PRIMARY, callback: confirm },
      { text: translate('dontRemind'), buttonType: PLAIN, callback: confirmForGood },
    ],
  };
}

/** Warns before a circuit is turned off. `onSwitch` runs when the homeowner goes ahead. */
export function showForYourSafetyModal(
  type: ForYourSafetyModalType,
  dispatch: Dispatch,
  onSwitch: () => void,
): void {
  // The alert modal takes the buttons as an argument of their own, apart from the title and text.
  const { buttons, ...content } = getForYourSafetyModalData(type, dispatch, onSwitch);
  showAlertModal(
    AlertModalTypes.NO_ICON,
    content,
    'circuit-dashboard-for-your-safety-alert-modal',
    buttons,
  );
}
