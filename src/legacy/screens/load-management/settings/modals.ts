/*
 * Opens the alerts shown when an unsaved order is about to be left, and hands the user's choice to
 * the caller's functions. Nothing is saved or discarded here.
 */
import { AlertModalTypes, ModalButtonType, showAlertModal } from '@/shell/alertModal';
import { ModalHandler } from '@/shell/modals';
import { buildTranslate } from '@/texts/legacy';

const unsavedChangesModalTexts = buildTranslate('screens.KindraSettings.unsavedChanges');
const switchPanelTexts = buildTranslate('screens.KindraSettings.unsavedChangesOnSwitchPanel');

/**
 * The alert is closed before act runs, because act may itself navigate, as the leave function of
 * useLeaveGuard does.
 */
const closeAnd = (act: () => void) => () => {
  ModalHandler.close();
  act();
};

/**
 * Each button closes the alert and runs one of the two functions, never both.
 */
export const getUnsavedChangesModal = (onSave: () => void, onDontSave: () => void): void =>
  showAlertModal(
    AlertModalTypes.NO_ICON,
    { title: unsavedChangesModalTexts('title'), text: unsavedChangesModalTexts('text') },
    'kindra-settings-unsaved-changes-alert-modal',
    [
      {
        text: unsavedChangesModalTexts('saveButton'),
        buttonType: ModalButtonType.PRIMARY,
        callback: closeAnd(onSave),
      },
      {
        text: unsavedChangesModalTexts('dontSaveButton'),
        buttonType: ModalButtonType.PLAINGRAYBIG,
        callback: closeAnd(onDontSave),
      },
    ],
  );

/**
 * Only the primary button has a callback. The caller hears nothing when the other one is chosen,
 * so it must not wait for an answer.
 */
export const showUnsavedChangesModalOnSwitchPanel = (onContinue: () => void): void =>
  showAlertModal(
    AlertModalTypes.NO_ICON,
    { title: switchPanelTexts('title'), text: switchPanelTexts('text') },
    'show-unsaved-changes-modal-on-switch-panel',
    [
      {
        text: switchPanelTexts('saveButton'),
        buttonType: ModalButtonType.PRIMARY,
        callback: closeAnd(onContinue),
      },
      { text: switchPanelTexts('dontSaveButton'), buttonType: ModalButtonType.PLAINGRAYBIG },
    ],
  );
