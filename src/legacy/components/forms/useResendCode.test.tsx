/*
 * Checks which text the alert shows when sending a code again fails. The hook runs against the
 * real store, while storage, crash reports and the alert are mocked.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { TimeoutError } from '@/core/utilities/waiting';
import { showGenericErrorAlert } from '@/shell/alerts';
import { store } from '@/store';
import { useResendCode } from './useResendCode';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/core/crashReports');
jest.mock('@/shell/alerts', () => ({ showGenericErrorAlert: jest.fn() }));

const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>;

// An error with a code of its own keeps its message. One that counts as a network error has its
// message withheld, and the alert explains the uncertain outcome instead.
test.each([
  ['in its own words', Object.assign(new Error('Too many codes'), { code: 'Limit' }), /^Too many/],
  ['without an answer, as unknown', new TimeoutError(), /may or may not/],
])('a code that was not sent again is told %s', async (_, failure, text) => {
  jest.spyOn(console, 'warn').mockImplementation();
  const { result } = renderHook(() => useResendCode(() => Promise.reject(failure)), { wrapper });
  await act(() => result.current.onResendCode());
  // The last call is read, so an alert from the case before doesn't matter.
  expect(jest.mocked(showGenericErrorAlert).mock.lastCall?.[0]).toMatch(text);
});
