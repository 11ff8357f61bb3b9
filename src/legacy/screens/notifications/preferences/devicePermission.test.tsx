/*
 * Runs the permission hook against the real store, with the push platform and the modal mocked,
 * and counts the modals that appear. Each case stores one permission, lets the phone report
 * another, and then moves fake time past the modal's delay. The last case unmounts the hook before
 * that delay is over.
 */
import { act, renderHook } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { getPushPermission, type PushPermission, requestPushPermission } from '@/platform/push';
import { showAlertModal } from '@/shell/alertModal';
import { store } from '@/store';
import { setDeviceNotificationStatus } from '@/store/app';
import { useDevicePermissionNotice } from './devicePermission';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/platform/push');
jest.mock('@/shell/alertModal');
jest.mock('@/store/enums', () => ({
  ...jest.requireActual('@/store/enums'),
  isAndroid13OrHigher: true,
}));
jest.useFakeTimers();

async function open(stored: PushPermission, actual: PushPermission, answer = actual) {
  jest.clearAllMocks();
  store.dispatch(setDeviceNotificationStatus(stored));
  jest.mocked(getPushPermission).mockResolvedValue(actual);
  jest.mocked(requestPushPermission).mockResolvedValue(answer);
  const screen = renderHook(useDevicePermissionNotice, {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
  // Advancing by 0 ms settles the mocked permission answers but stays short of the modal's 500 ms,
  // so a test can still unmount in between.
  await act(() => jest.advanceTimersByTimeAsync(0));
  return screen;
}

const wait = () => act(() => jest.advanceTimersByTimeAsync(600));

// In the third row the first pass sees 'granted' and stays quiet. Storing 'blocked' runs the
// effect again, and that second pass shows the one notice.
test.each<[PushPermission, PushPermission, PushPermission, number]>([
  ['granted', 'granted', 'granted', 0],
  ['blocked', 'blocked', 'blocked', 1],
  ['granted', 'blocked', 'blocked', 1],
  ['blocked', 'granted', 'granted', 0],
  ['denied', 'denied', 'granted', 0],
  ['denied', 'denied', 'denied', 1],
])('stored %s, now %s, answered %s: %i notices', async (stored, actual, answer, notices) => {
  await open(stored, actual, answer);
  await wait();
  expect(showAlertModal).toHaveBeenCalledTimes(notices);
  expect(store.getState().app.deviceNotificationStatus).toBe(actual);
});

test('no notice follows a user who has left', async () => {
  (await open('blocked', 'blocked')).unmount();
  await wait();
  expect(showAlertModal).not.toHaveBeenCalled();
});
