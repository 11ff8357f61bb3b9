/*
 * Checks which texts and buttons the ready-made alerts hand to showAlertModal, without drawing
 * anything. The modal, the alert store and navigation are mocked, while the texts are the real
 * ones. Each test shows an alert and then reads the recorded call back through shown().
 */
import { showAlertModal } from './alertModal';
import {
  closeAndGoBackCallback,
  closeModalCallback,
  showErrorAlertWithMultipleButtons,
  showGenericErrorAlert,
  showGenericGoBackAlert,
} from './alerts';
import { ModalHandler } from './modals';
import { NavigationService } from './services/navigation';

// The mock has only the constants that the alerts under test use. An alert of another type, such
// as NO_ICON, needs its constant added here.
jest.mock('@/shell/alertModal', () => ({
  AlertModalTypes: { ALERT_ERROR: 'errorAlert' },
  ModalButtonType: { PRIMARY: 'primary', PLAIN: 'plain' },
  showAlertModal: jest.fn(),
}));
jest.mock('@/store/alert', () => ({}));
jest.mock('./services/navigation', () => ({ NavigationService: { goBack: jest.fn() } }));

/**
 * Reads the latest call only, so an earlier alert in the same test doesn't matter. The skipped
 * places are the alert's type and its test ID.
 */
const shown = () => {
  const [, content, , buttons] = jest.mocked(showAlertModal).mock.lastCall ?? [];
  return { ...content, buttons };
};

test('the generic alert closes on "Try Again" unless its button does something else', () => {
  showGenericErrorAlert('No battery found.');
  expect(shown()).toEqual({
    title: 'Sorry, there was an error.',
    text: 'No battery found.',
    buttons: [{ text: 'Try Again', buttonType: 'primary', callback: closeModalCallback }],
  });

  // A button passed in replaces the default closing callback as a whole. Were that callback still
  // there, the action would be ignored.
  showGenericErrorAlert(undefined, { action: { type: 'retry' } });
  expect(shown().buttons).toEqual([
    { text: 'Try Again', buttonType: 'primary', action: { type: 'retry' } },
  ]);
});

test('an alert with several buttons gives each its own method', () => {
  const callback = jest.fn();
  showErrorAlertWithMultipleButtons({
    mainButtonProps: { text: 'Contact WEXO', method: { callback } },
    secondaryButtonsProps: [{}, { text: 'Retry', method: { action: { type: 'retry' } } }],
  });
  // The last button does carry a callback key set to undefined; toEqual treats that as absent.
  expect(shown().buttons).toEqual([
    { text: 'Contact WEXO', buttonType: 'primary', callback },
    { text: 'Try Again', buttonType: 'plain', callback: closeModalCallback },
    { text: 'Retry', buttonType: 'plain', action: { type: 'retry' } },
  ]);
});

test('the go-back alert closes the modal and leaves the screen', () => {
  showGenericGoBackAlert();
  expect(shown()).toMatchObject({
    text: 'An unknown error occurred.\nPlease try again.',
    buttons: [{ text: 'Go Back', callback: closeAndGoBackCallback }],
  });

  // The spy still runs the real close; it only records the call.
  const close = jest.spyOn(ModalHandler, 'close');
  closeAndGoBackCallback();
  expect(close).toHaveBeenCalled();
  expect(NavigationService.goBack).toHaveBeenCalled();
});
