/*
 * Builds the two questions of the Area screen, one before deleting and one before leaving with
 * unsaved changes. Each shows a modal with two buttons and hands the user's answer to the caller's
 * callbacks; nothing is deleted, saved or left here.
 */
import { AlertModalTypes, ModalButtonType, showAlertModal } from '@/shell/alertModal';
import { closeModalCallback } from '@/shell/alerts';
import { buildTranslate, i18n } from '@/texts/legacy';

const translate = buildTranslate('screens.RoomsDashboard');
const { DELETE, PLAIN, SAVE } = ModalButtonType;

/**
 * Makes a button callback that closes the modal first and then acts. It returns a function, so
 * nothing runs while the list of buttons is being built.
 */
const closeAnd = (act: () => void) => () => {
  closeModalCallback();
  act();
};

export const askBeforeDeleting = (onDelete: () => void): void =>
  showAlertModal(
    AlertModalTypes.NO_ICON,
    { title: translate('deleteQuestionTitle'), text: translate('deleteQuestionSubtitle') },
    'rooms-dashboard-delete-question-alert-modal',
    [
      { text: translate('deleteButton'), buttonType: DELETE, callback: closeAnd(onDelete) },
      { text: translate('cancel'), buttonType: PLAIN, callback: closeModalCallback },
    ],
  );

/**
 * The caller decides what saving and discarding mean. Discarding goes through `closeAnd`, so the
 * modal is closed before `onDiscard` runs.
 */
export const askBeforeLeaving = (answers: { onSave: () => void; onDiscard: () => void }): void =>
  showAlertModal(
    AlertModalTypes.NO_ICON,
    { title: i18n.t('common.unsavedModal.title'), text: i18n.t('common.unsavedModal.subtitle') },
    'rooms-dashboard-unsaved-alert-modal',
    [
      {
        text: i18n.t('screens.AppliancesDashboard.saveChanges'),
        buttonType: SAVE,
        callback: answers.onSave,
      },
      {
        text: i18n.t('screens.AppliancesDashboard.dontSaveChanges'),
        buttonType: PLAIN,
        callback: closeAnd(answers.onDiscard),
      },
    ],
  );
