/*
 * Renders the settings page inside the real `MFAConfigProvider` and checks which of the two
 * options can be pressed, depending on how the read of the preferred factor ends. Spies on
 * `AuthService` supply the answers. `mockIsFocused` and the `returns` set stand for the
 * navigation, so a test can put the screen behind another tab and bring it back. Spies and mocks
 * outlive a single test here, which is why each test first clears the calls it counts.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { showGenericGoBackAlert } from '@/shell/alerts';
import { AuthService, MfaTypes } from '@/shell/services/auth';
import { MFAConfigProvider } from './MFAConfig';
import { SecuritySettings } from './SecuritySettings';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/core/crashReports');
jest.mock('@/shell/alerts');
/**
 * The `mock` prefix is what allows the hoisted `jest.mock` factory below to refer to this
 * variable.
 */
const mockIsFocused = jest.fn(() => true);
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({ isFocused: mockIsFocused }),
}));

const metrics = {
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
  frame: { x: 0, y: 0, width: 390, height: 844 },
};

/**
 * Keeps the callbacks given to `addListener`, whatever the event. Running them plays a return to
 * the screen.
 */
const returns = new Set<() => void>();
const navigation = {
  addListener: (_: string, callback: () => void) => {
    returns.add(callback);
    return () => returns.delete(callback);
  },
} as never;

const open = () =>
  render(
    <NavigationContext value={navigation}>
      <SafeAreaProvider initialMetrics={metrics}>
        <MFAConfigProvider>
          <SecuritySettings />
        </MFAConfigProvider>
      </SafeAreaProvider>
    </NavigationContext>,
  );
/**
 * One flag per button in the order of the page, text messages first: [true, false] means that only
 * text messages can be pressed.
 */
const options = () =>
  screen.getAllByRole('button').map((button) => !button.props.accessibilityState?.disabled);

test.each([
  ['none is on', async () => MfaTypes.NOMFA, [true, true], 0],
  ['text messages are on', async () => MfaTypes.SMS, [true, false], 0],
  ['nobody knows', () => Promise.reject(new Error('Network error')), [false, false], 1],
])('while %s, the kinds can be chosen accordingly', async (_, answer, enabled, alerts) => {
  jest.mocked(showGenericGoBackAlert).mockClear();
  jest.spyOn(AuthService, 'getCurrentUser').mockResolvedValue({} as never);
  jest.spyOn(AuthService, 'getPreferredMFA').mockImplementation(answer);
  open();
  // Until the answer is in, neither option can be pressed.
  expect(options()).toEqual([false, false]);
  await act(async () => {});
  expect(options()).toEqual(enabled);
  expect(showGenericGoBackAlert).toHaveBeenCalledTimes(alerts);
});

test('what could not be read behind another tab is read again on the way back', async () => {
  jest.mocked(showGenericGoBackAlert).mockClear();
  jest.spyOn(AuthService, 'getCurrentUser').mockResolvedValue({} as never);
  const read = jest
    .spyOn(AuthService, 'getPreferredMFA')
    .mockReset()
    .mockRejectedValueOnce(new Error('Network error'))
    .mockResolvedValue(MfaTypes.SMS);
  // Only the first focus check answers no; later ones fall back to true.
  mockIsFocused.mockReturnValueOnce(false);
  open();
  await act(async () => {});
  expect(options()).toEqual([false, false]);
  const comeBack = () => act(async () => returns.forEach((callback) => void callback()));
  await comeBack();
  expect(options()).toEqual([true, false]);
  expect(showGenericGoBackAlert).not.toHaveBeenCalled();
  // The second return finds the answer known, so the count stays at one failed and one good read.
  await comeBack();
  expect(read).toHaveBeenCalledTimes(2);
});
