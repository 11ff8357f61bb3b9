/*
 * Checks how a device is registered and unregistered for push messages, when permission is asked
 * for, and where incoming messages go. The push module, the API request and customer messaging are
 * replaced, while AppStorage itself runs over mocked platform storage, so the mark left by a
 * failed log-out carries over from one call to the next.
 */
import { SentryService } from '@/core/crashReports';
import {
  deletePushToken,
  getPushPermission,
  isRegisteredForPush,
  listenToPush,
  requestPushPermission,
} from '@/platform/push';
import { makeRequest } from '@/shell/graphql/request';
import { AnalyticsService } from './analytics';
import { CustomerIOService } from './customerMessaging';
import { PushNotificationService } from './push';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/platform/push', () => ({
  getPushPermission: jest.fn(),
  requestPushPermission: jest.fn(),
  isRegisteredForPush: jest.fn(),
  getPushToken: async () => 'token',
  deletePushToken: jest.fn(),
  listenToPush: jest.fn(async () => {}),
}));
jest.mock('@/shell/graphql/request', () => ({ makeRequest: jest.fn() }));
jest.mock('@/core/crashReports');
jest.mock('./analytics', () => ({ AnalyticsService: { trackPushNotification: jest.fn() } }));
jest.mock('./customerMessaging', () => ({
  CustomerIOService: {
    setup: jest.fn(),
    identify: jest.fn(),
    registerDevice: jest.fn(),
    registerInAppMessaging: jest.fn(),
  },
}));

const user = { userId: 'user-1', email: 'a@example.com' };

beforeEach(() => {
  jest.clearAllMocks();
  // Clearing drops recorded calls but not return values, so the false set by one test would
  // otherwise reach the next ones.
  jest.mocked(isRegisteredForPush).mockResolvedValue(true);
});

// The failed request is caught and reported inside send, and registerDevice goes on without
// looking at its result.
test('a device that the API refuses still gets customer messages', async () => {
  jest.mocked(makeRequest).mockRejectedValueOnce(new Error('refused'));
  await PushNotificationService.registerDevice(user);
  expect(SentryService.captureExceptionWithScope).toHaveBeenCalled();
  expect(CustomerIOService.identify).toHaveBeenCalledWith('user-1', { email: 'a@example.com' });
  expect(CustomerIOService.registerDevice).toHaveBeenCalledWith('token');
});

// The sign-out happens inside the awaited call, after the first isStillWanted check has passed. In
// both rows it is the second check, after setup, that stops before identify.
test.each([
  ['the API', () => jest.mocked(makeRequest)],
  ['customer messaging', () => jest.mocked(CustomerIOService.setup)],
])('a user who signs out while %s answers is not named to customer messaging', async (_, wait) => {
  let isSignedIn = true;
  wait().mockImplementationOnce(async () => {
    isSignedIn = false;
  });
  await PushNotificationService.registerDevice(user, () => isSignedIn);
  expect(CustomerIOService.identify).not.toHaveBeenCalled();
});

test('a device without push messages is registered nowhere', async () => {
  jest.mocked(isRegisteredForPush).mockResolvedValue(false);
  await PushNotificationService.registerDevice(user);
  await PushNotificationService.unregisterDevice();
  expect(makeRequest).not.toHaveBeenCalled();
  expect(CustomerIOService.setup).not.toHaveBeenCalled();
});

test("the next chance ends the last home's messages that a log-out without a network couldn't", async () => {
  jest.mocked(makeRequest).mockRejectedValueOnce(new Error('offline'));
  await PushNotificationService.unregisterDevice();
  // The mark is still set, so registration first tries to delete the old token; that fails, no
  // token is found and the API isn't called, which leaves the count at one.
  jest.mocked(deletePushToken).mockRejectedValueOnce(new Error('offline'));
  await PushNotificationService.registerDevice(user);
  expect(makeRequest).toHaveBeenCalledTimes(1);

  // The first call deletes the token, clears the mark and registers; the second finds no mark and
  // only registers. That makes two deletions with the failed one, and three requests with the
  // log-out.
  await PushNotificationService.registerDevice(user);
  await PushNotificationService.registerDevice(user);
  expect(deletePushToken).toHaveBeenCalledTimes(2);
  expect(makeRequest).toHaveBeenCalledTimes(3);

  // This log-out is confirmed, so the mark is cleared at once and no further deletion follows.
  await PushNotificationService.unregisterDevice();
  await PushNotificationService.registerDevice(user);
  expect(deletePushToken).toHaveBeenCalledTimes(2);
});

test.each([
  ['denied', 1, 'granted'],
  ['blocked', 0, 'blocked'],
] as const)('a permission that is %s is asked for %s times', async (status, times, result) => {
  jest.mocked(getPushPermission).mockResolvedValue(status);
  jest.mocked(requestPushPermission).mockResolvedValue('granted');
  expect(await PushNotificationService.checkAndRequestNotificationsPermission()).toBe(result);
  expect(requestPushPermission).toHaveBeenCalledTimes(times);
});

test('an opened notification is routed and counted, one in the foreground only counted', () => {
  globalThis.fetch = jest.fn(async () => new Response());
  const dispatch = jest.fn();
  PushNotificationService.setup(dispatch);
  const [listeners] = jest.mocked(listenToPush).mock.calls[0] ?? [];
  const message = { messageId: '1', data: {} } as never;
  listeners?.onStarted(message);
  listeners?.onOpened(message);
  expect(dispatch.mock.calls.map(([{ payload }]) => payload.fromBackground)).toEqual([false, true]);
  expect(AnalyticsService.trackPushNotification).toHaveBeenCalledTimes(2);

  listeners?.onForeground(message);
  expect(fetch).toHaveBeenCalledTimes(1);
  // Without data there are no ids to count, so an error is reported instead of a delivery.
  listeners?.onForeground({ messageId: '2' } as never);
  expect(fetch).toHaveBeenCalledTimes(1);
  expect(SentryService.captureExceptionWithScope).toHaveBeenCalledTimes(1);
  expect(dispatch).toHaveBeenCalledTimes(2);
});
