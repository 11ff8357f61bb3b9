/*
 * Opens alert modals of four types, one from each button. The press handlers call showAlertModal
 * as a plain function, without a hook or ref, and the ModalHost wrapped around the buttons is
 * there to show the result.
 */
import { configureStore } from '@reduxjs/toolkit';
import { Provider } from 'react-redux';
import { WideButton } from '@/legacy/components/WideButton';
import { ModalHost } from '@/root/hosts/ModalHost';
import { AlertModalTypes, ModalButtonType, showAlertModal } from '@/shell/alertModal';
import { Box } from '@/ui-kit';
import { States } from '../States';

/**
 * The state is an empty object whatever is dispatched: enough for components that need a Provider,
 * but a selector reading a slice would get undefined.
 */
const store = configureStore({ reducer: () => ({}) });
const { ALERT_ERROR, ALERT_SUCCESS, ALERT_WEXO, NO_ICON } = AlertModalTypes;
const { DELETE, PLAIN, PLAINGRAY, SAVE } = ModalButtonType;

const showError = () =>
  showAlertModal(
    ALERT_ERROR,
    {
      title: 'Sorry, there was an error.',
      text: 'Your changes were **not** saved.\n\nPlease try again.',
      errorCode: 1234,
    },
    'error-alert',
    [{ text: 'Try Again' }, { text: 'Cancel', buttonType: PLAINGRAY }],
  );

/**
 * The undefined keeps the fifth argument's place so that the options arrive as the sixth. They
 * rule out closing without a button, so the user has to choose one of the three.
 */
const askToSave = () =>
  showAlertModal(
    NO_ICON,
    { title: 'You have unsaved changes', text: 'Do you want to save them before you leave?' },
    'question-alert',
    [
      { text: 'Save', buttonType: SAVE },
      { text: 'Delete', buttonType: DELETE },
      { text: 'Stay here', buttonType: PLAIN },
    ],
    undefined,
    { allowToCloseWithoutTapButton: false, disableBlur: true },
  );

export default function LegacyAlertPage() {
  return (
    <Provider store={store}>
      <Box height={844}>
        <ModalHost>
          <States>
            <WideButton text="Error" onPress={showError} testID="show-error" />
            <WideButton text="Question" onPress={askToSave} testID="show-question" />
            <WideButton
              text="Success"
              onPress={() => showAlertModal(ALERT_SUCCESS, { title: 'Invitation sent' })}
            />
            <WideButton
              text="Maker"
              onPress={() => showAlertModal(ALERT_WEXO, { title: 'Linked to Alexa' })}
            />
          </States>
        </ModalHost>
      </Box>
    </Provider>
  );
}
