/*
 * Lets a press on a button raise a dropdown alert through a small Redux store. The button
 * dispatches its request, the alert reducer takes it, and the alert's host sits under the same
 * Provider as the buttons.
 */
import { configureStore } from '@reduxjs/toolkit';
import { Provider } from 'react-redux';
import { WideButton } from '@/legacy/components/WideButton';
import { DropdownAlertWithSafeArea } from '@/root/hosts/DropdownAlertHost';
import { alertReducer, type DropdownRequest, showDropdown } from '@/store/alert';
import { Box } from '@/ui-kit';
import { States } from '../States';

/**
 * Ignores its actions, so the status bar style stays the same whatever is dispatched.
 */
const app = () => ({ style: { statusBarStyle: 'light-content' } });
/**
 * Made once for the module, so the dark and the light copy of the page share it and a press in one
 * reaches both.
 */
const store = configureStore({ reducer: { alert: alertReducer, app } });

/**
 * A key serves as the button's text, test ID and React key.
 */
const alerts: Record<string, DropdownRequest> = {
  Success: { type: 'success', title: 'Done!', message: 'Your charge mode has been changed.' },
  Error: {
    type: 'error',
    title: 'Sorry, there was an error.',
    message: 'Changes not saved. Please try again.',
  },
  'With an arrow': {
    type: 'info',
    title: 'Some vehicle information unavailable',
    message: 'Your vehicle account asks you to sign in again before it shares its data.',
    onDismissResolution: 'REAUTHENTICATE',
    alwaysOpened: true,
  },
};

export default function DropdownAlertPage() {
  return (
    <Provider store={store}>
      <Box height={844} paddingTop={240}>
        <States>
          {Object.entries(alerts).map(([name, alert]) => (
            <WideButton
              key={name}
              text={name}
              testID={name}
              onPress={() => store.dispatch(showDropdown(alert))}
            />
          ))}
        </States>
        <DropdownAlertWithSafeArea />
      </Box>
    </Provider>
  );
}
