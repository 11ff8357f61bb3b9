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
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({ isFocused: () => true }),
}));

const metrics = {
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
  frame: { x: 0, y: 0, width: 390, height: 844 },
};

test.each([
  ['none is on', async () => MfaTypes.NOMFA, [true, true], 0],
  ['text messages are on', async () => MfaTypes.SMS, [true, false], 0],
  ['nobody knows', () => Promise.reject(new Error('Network error')), [false, false], 1],
])('while %s, the kinds can be chosen accordingly', async (_, answer, enabled, alerts) => {
  jest.mocked(showGenericGoBackAlert).mockClear();
  jest.spyOn(AuthService, 'getCurrentUser').mockResolvedValue({} as never);
  jest.spyOn(AuthService, 'getPreferredMFA').mockImplementation(answer);
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <MFAConfigProvider>
        <SecuritySettings />
      </MFAConfigProvider>
    </SafeAreaProvider>,
  );
  const options = () =>
    screen.getAllByRole('button').map((button) => !button.props.accessibilityState?.disabled);
  expect(options()).toEqual([false, false]);
  await act(async () => {});
  expect(options()).toEqual(enabled);
  expect(showGenericGoBackAlert).toHaveBeenCalledTimes(alerts);
});
