/*
 * Shows the question that stands between the delete button and the actual deletion, which the
 * caller passes in as `onDelete`.
 */
import { AlertModalTypes, ModalButtonType, showAlertModal } from '@/shell/alertModal';
import { closeModalCallback } from '@/shell/alerts';
import { buildTranslate } from '@/texts/legacy';

const translate = buildTranslate('screens.RoomsDashboard');
const { DELETE, PLAIN } = ModalButtonType;

export function askBeforeDeleting(onDelete: () => void): void {
  // The modal is closed before `onDelete` runs, so the question is dismissed before the deletion
  // starts. Cancelling closes it too, but never calls `onDelete`.
  const confirm = () => {
    closeModalCallback();
    onDelete();
  };
  showAlertModal(
    AlertModalTypes.NO_ICON,
    { title: translate('deleteQuestionTitle'), text: translate('deleteQuestionSubtitle') },
    'rooms-dashboard-delete-question-alert-modal',
    [
      { text: translate('deleteButton'), buttonType: DELETE, callback: confirm },
      { text: translate('cancel'), buttonType: PLAIN, callback: closeModalCallback },
    ],
  );
}
