/*
 * Runs the banner hook against the real store, with the screen's focus replaced by a fixed state
 * of being in front. showCharger prepares one charger and returns a function that plays the part
 * of a poll's answer. The tests then read the result from the dropdown's state and from the calls
 * to the analytics service.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { AnalyticsService } from '@/shell/services/analytics';
import { store } from '@/store';
import { dropdownSelector, hideDropdown, showDropdown } from '@/store/alert';
import { dropdownRef } from '@/store/dropdownAlert';
import { logout } from '@/store/sharedActions';
import {
  bulkUpdateWexoDrives,
  type SmartcarError,
  updateSelectedWexoDrive,
} from '@/store/wexoDrive';
import { useSmartCarErrorBanner } from './useSmartCarErrorBanner';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  // Without a navigator there are no focus events, so a plain effect takes their place. React is
  // required inside the factory because jest hoists the mock above the imports.
  useFocusEffect: (effect: () => void) => jest.requireActual('react').useEffect(effect, [effect]),
  useIsFocused: () => true,
  useNavigation: () => ({ isFocused: () => true }),
}));

const facts = {
  type: 'VEHICLE',
  code: 'SIGNED_OUT',
  description: 'Sign in again',
  resolution: 'REAUTHENTICATE',
} as const;
const signedOut = { ...facts, reauthenticationUrl: 'https://connect.example/secret' };

const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>;
const dispatch = (action: Parameters<typeof store.dispatch>[0]) =>
  act(() => void store.dispatch(action));
const shownMessage = () => {
  const { isDropdownAlertShown, message } = dropdownSelector(store.getState());
  return isDropdownAlertShown ? message : undefined;
};

/**
 * Both tests share one store, so logout is dispatched before the charger is added. The returned
 * function stores the error first and then renders with a higher count, as the hook would see it
 * after an answer.
 */
function showCharger() {
  dropdownRef.current = { closeAction() {} };
  store.dispatch(logout());
  store.dispatch(bulkUpdateWexoDrives({ wexoDrives: [{ hardwareId: 'garage' }] }));
  let updates = 0;
  const { rerender } = renderHook(() => useSmartCarErrorBanner('garage', () => {}, updates), {
    wrapper,
  });
  return (error: SmartcarError | null) => {
    dispatch(updateSelectedWexoDrive({ hardwareId: 'garage', data: { smartcar: { error } } }));
    updates += 1;
    rerender({});
  };
}

// The first error finds 'Saved' on show and leaves it alone. Hiding that alert brings nothing up
// by itself, because the hook doesn't subscribe to the dropdown; the next update does.
test('the banner waits for another alert, returns with each update and ends with the error', () => {
  const update = showCharger();
  dispatch(showDropdown({ type: 'success', title: 'Done!', message: 'Saved' }));
  update(signedOut);
  expect(shownMessage()).toBe('Saved');
  dispatch(hideDropdown());
  expect(shownMessage()).toBeUndefined();
  update(signedOut);
  expect(shownMessage()).toBe('Sign in again');
  update(null);
  expect(shownMessage()).toBeUndefined();
});

// Four updates give two reports. The second has the same code despite its new description, and the
// null in between clears the remembered code, so the fourth counts as new.
test('an error is reported once while it lasts, without the address for signing in', () => {
  const trackEvent = jest.spyOn(AnalyticsService, 'trackEvent').mockImplementation();
  const update = showCharger();
  update(signedOut);
  update({ ...signedOut, description: 'Still signed out' });
  update(null);
  update(signedOut);
  const report = ['SmartCar State', 'Error', facts];
  expect(trackEvent.mock.calls).toEqual([report, report]);
});
