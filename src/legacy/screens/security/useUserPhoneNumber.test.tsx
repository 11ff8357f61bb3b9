/*
 * Runs the hook against a hand-made store and a small model of the identity provider, and checks
 * where the number ends up, whether a code is sent and what the user is told. `dispatch` answers
 * account updates through their callbacks, and `providersNumber` is the provider's copy, which the
 * spies read and write. Each test starts with the same number in both places and changes only what
 * it is about.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { showGenericErrorAlert } from '@/shell/alerts';
import { AuthService } from '@/shell/services/auth';
import { NavigationService } from '@/shell/services/navigation';
import type { RootState } from '@/store';
import { stateAfter } from '@/store/testing';
import { setUserData } from '@/store/user';
import { useUserPhoneNumber } from './useUserPhoneNumber';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/core/crashReports');
jest.mock('@/shell/alerts', () => ({ showGenericErrorAlert: jest.fn() }));
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({ isFocused: () => true }),
}));
// A user is already present, so the hook goes straight to comparing numbers.
jest.mock('./MFAConfig', () => ({
  useMFAConfigContext: () => ({ currentUser: { current: {} }, getCurrentUser: async () => ({}) }),
}));

type AccountUpdate = { type: string; payload: { onComplete: () => void; onEnd: () => void } };

const dispatch = jest.fn();
const account = { userId: 'user', fullName: 'Alex Rivera', phoneNumber: '+14155550132' };
/**
 * `getState` reads this variable at each call, so a test can swap the whole state. `subscribe`
 * never reports a change, so a swap after the first render needs a `rerender`.
 */
let state: RootState;
const store = { dispatch, getState: () => state, subscribe: () => () => {} };
const wrapper = ({ children }: PropsWithChildren) => (
  <Provider store={store as never}>{children}</Provider>
);

/**
 * The hook also dispatches a load of the account when it mounts; the filter leaves that out.
 */
const accountUpdates = () =>
  dispatch.mock.calls.filter(([{ type }]: [AccountUpdate]) => type.includes('setAccount'));

/**
 * Without a number, it submits the one stored in the account.
 */
async function sendCodeTo(phone?: string) {
  const { result } = renderHook(useUserPhoneNumber, { wrapper });
  if (phone) act(() => result.current.setMFAPhone(phone));
  await act(() => result.current.submit());
}

let providersNumber: string;
const sendCode = jest.spyOn(AuthService, 'initiateUserPhoneNumberVerification');

beforeEach(() => {
  jest.clearAllMocks();
  state = stateAfter(setUserData(account));
  providersNumber = '+14155550132';
  sendCode.mockResolvedValue();
  jest.spyOn(console, 'warn').mockImplementation();
  jest.spyOn(NavigationService, 'navigate').mockImplementation();
  jest.spyOn(AuthService, 'getUserPhoneNumber').mockImplementation(async () => providersNumber);
  jest.spyOn(AuthService, 'updateUserPhoneNumber').mockImplementation(async (_, number) => {
    providersNumber = number;
    return 'SUCCESS';
  });
  // Completing the update at once settles the promise the hook waits for; without an answer,
  // `submit` would never end.
  dispatch.mockImplementation(({ type, payload }: AccountUpdate) => {
    if (type.includes('setAccount')) payload.onComplete();
  });
});

test('an unchanged number gets its code at once', async () => {
  await sendCodeTo();
  expect(accountUpdates()).toHaveLength(0);
  expect(AuthService.updateUserPhoneNumber).not.toHaveBeenCalled();
  expect(NavigationService.navigate).toHaveBeenCalledWith('VerifySMS');
});

test('the code goes to the number that is shown, not to an older one of the provider', async () => {
  providersNumber = '+14155550100';
  // Checks the provider's copy at the moment of sending. The hook catches a failed expectation
  // like any other error, so it would show only in the missing navigation below.
  sendCode.mockImplementation(async () => expect(providersNumber).toBe('+14155550132'));
  await sendCodeTo();
  expect(sendCode).toHaveBeenCalled();
  expect(NavigationService.navigate).toHaveBeenCalledWith('VerifySMS');
});

test('a new number is kept by the account and by the provider', async () => {
  await sendCodeTo('+1 (415) 555 0199');
  // The account gets the number as typed, while the provider gets it without spaces and brackets.
  expect(accountUpdates()).toMatchObject([
    [{ payload: { variables: { phoneNumber: '+1 (415) 555 0199' } } }],
  ]);
  expect(providersNumber).toBe('+14155550199');
  expect(sendCode).toHaveBeenCalled();
});

// The typed number wins over the stored one that arrives later. The update names just the user and
// the number, so it can't overwrite the full name with a value from before the load.
test('an account that loads late keeps its name and gets the number that was typed', async () => {
  const { userId } = account;
  state = stateAfter(setUserData({ userId }));
  const { result, rerender } = renderHook(useUserPhoneNumber, { wrapper });
  act(() => result.current.setMFAPhone('+1 (415) 555 0199'));
  state = stateAfter(setUserData(account));
  rerender({});
  await act(() => result.current.submit());
  const [[{ payload }]] = accountUpdates();
  expect(payload.variables).toEqual({ userId, phoneNumber: '+1 (415) 555 0199' });
});

test('without the account no code is sent', async () => {
  dispatch.mockImplementation(({ type, payload }: AccountUpdate) => {
    // `onEnd` without `onComplete` is how a failed update looks to the hook.
    if (type.includes('setAccount')) payload.onEnd();
  });
  await sendCodeTo('+1 (415) 555 0199');
  expect(sendCode).not.toHaveBeenCalled();
});

test.each([
  ['LimitExceededException', 'Attempt limit exceeded, please try again after some time.'],
  ['InvalidParameterException', 'Please enter a valid phone number'],
  ['InternalErrorException', undefined],
])('%s is told as "%s", whatever has met it', async (name, text) => {
  // The first run meets the refusal while sending, as the number is unchanged. The second meets it
  // while updating the provider's number, so the count of sent codes stays at one, and both alerts
  // must have the same text.
  const refusal = Object.assign(new Error('refused'), { name });
  sendCode.mockRejectedValue(refusal);
  await sendCodeTo();
  jest.mocked(AuthService.updateUserPhoneNumber).mockRejectedValue(refusal);
  await sendCodeTo('+1 (415) 555 0199');
  expect(sendCode).toHaveBeenCalledTimes(1);
  expect(jest.mocked(showGenericErrorAlert).mock.calls).toEqual([[text], [text]]);
});
