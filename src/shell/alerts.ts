/*
 * Builds the app's common alerts on top of showAlertModal: errors with one or several buttons, an
 * error that leaves the screen, and the question about unsaved changes. Each function picks texts
 * and buttons and passes them on at once; nothing is kept here. A button with a callback must
 * close the modal itself, so the callbacks made here call ModalHandler.close, while a button with
 * only an action leaves that to the modal. The dropdown differs: it returns an action that the
 * caller has to dispatch.
 */
import { ModalHandler } from '@/shell/modals';
import { NavigationService } from '@/shell/services/navigation';
import { showDropdown } from '@/store/alert';
import { i18n } from '@/texts/legacy';
import { AlertModalTypes, type ModalButton, ModalButtonType, showAlertModal } from './alertModal';

export const closeModalCallback = (): void => ModalHandler.close();

export const graphQLNetworkErrorCallback = closeModalCallback;

export function closeAndGoBackCallback(): void {
  ModalHandler.close();
  NavigationService.goBack();
}

/**
 * The closing callback is the default for the whole argument, not for one field. Passing { action
 * } therefore gives a button without a callback, so the action is dispatched; passing only { text
 * } gives one with neither.
 */
const tryAgainButton = (
  changes: Partial<ModalButton> = { callback: closeModalCallback },
): ModalButton => ({
  text: i18n.t('common.buttons.tryAgain'),
  buttonType: ModalButtonType.PRIMARY,
  ...changes,
});

export const showGenericErrorAlert = (text?: string, button?: Partial<ModalButton>): void =>
  showAlertModal(
    AlertModalTypes.ALERT_ERROR,
    { title: i18n.t('errors.unknownError'), text },
    'generic-error-alert-modal',
    [tryAgainButton(button)],
  );

type ButtonProps = { text?: string; method?: Partial<ModalButton> };

/**
 * The order of the spreads matters. A given method first clears the default callback, because a
 * callback would make its action be ignored, and then sets its own fields, which may also replace
 * text and buttonType. Without a method the button closes the modal, and without a text, or with
 * an empty one, it reads "Try Again".
 */
const buttonOf = ({ text, method }: ButtonProps, buttonType: ModalButtonType): ModalButton => ({
  ...tryAgainButton(),
  ...(text && { text }),
  buttonType,
  ...(method && { callback: undefined, ...method }),
});

type ErrorAlert = {
  title?: string;
  message?: string;
  mainButtonProps: ButtonProps;
  secondaryButtonsProps?: readonly ButtonProps[];
};

/**
 * The main button comes first, then the secondary ones in the order given.
 */
export const showErrorAlertWithMultipleButtons = ({
  title = i18n.t('errors.unknownError'),
  message,
  mainButtonProps,
  secondaryButtonsProps = [],
}: ErrorAlert): void =>
  showAlertModal(
    AlertModalTypes.ALERT_ERROR,
    { title, text: message },
    'generic-error-with-multiple-buttons-alert-modal',
    [
      buttonOf(mainButtonProps, ModalButtonType.PRIMARY),
      ...secondaryButtonsProps.map((button) => buttonOf(button, ModalButtonType.PLAIN)),
    ],
  );

export const showGenericGoBackAlert = (
  title = i18n.t('errors.unknownError'),
  text = i18n.t('errors.unknownSubtitle'),
  buttonText = i18n.t('common.buttons.goBack'),
): void =>
  showAlertModal(AlertModalTypes.ALERT_ERROR, { title, text }, 'generic-go-back-alert', [
    {
      text: buttonText,
      buttonType: ModalButtonType.PRIMARY,
      callback: closeAndGoBackCallback,
    },
  ]);

/** The action that shows a notice about a change that wasn't saved. */
export const showUnknownErrorDropdown = () =>
  showDropdown({
    type: 'error',
    title: i18n.t('errors.unknownError'),
    message: i18n.t('errors.infoNotUpdated'),
  });

/** Asks what to do with a form's changes before it closes. */
export function showUnsavedChangesAlert(
  onSave: () => void,
  onDiscard: () => void,
  testID = 'navigation-unsaved-alert-modal',
): void {
  // Runs the choice first and closes afterwards, so if act throws, the modal stays open. A promise
  // from act isn't awaited.
  const thenClose = (act: () => void) => () => {
    act();
    ModalHandler.close();
  };
  showAlertModal(
    AlertModalTypes.NO_ICON,
    { title: i18n.t('common.unsavedModal.title'), text: i18n.t('common.unsavedModal.subtitle') },
    testID,
    [
      {
        text: i18n.t('screens.AppliancesDashboard.saveChanges'),
        buttonType: ModalButtonType.SAVE,
        callback: thenClose(onSave),
      },
      {
        text: i18n.t('screens.AppliancesDashboard.dontSaveChanges'),
        buttonType: ModalButtonType.PLAIN,
        callback: thenClose(onDiscard),
      },
    ],
  );
}
