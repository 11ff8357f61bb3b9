/*
 * Checks which analytics events, store updates and modal closings follow from the permission read
 * from the phone, the stored one and the time of the last report. The push module is replaced so
 * that each test picks the permission, and the clock is fixed because the monthly report depends
 * on the date.
 */
import { SentryService } from '@/core/crashReports';
import { getPushPermission } from '@/platform/push';
import { showGenericErrorAlert } from '@/shell/alerts';
import { ModalHandler } from '@/shell/modals';
import { Routes } from '@/shell/routes';
import { setDeviceNotificationStatus, setDeviceNotificationStatusWithTime } from '@/store/app';
import { AnalyticsService } from './analytics';
import { sendNotificationOSAnalytics } from './notificationPermission';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/platform/push', () => ({ getPushPermission: jest.fn() }));
jest.mock('@/shell/alerts', () => ({ showGenericErrorAlert: jest.fn() }));
jest.mock('@/core/crashReports');

const readPermission = jest.mocked(getPushPermission);
const track = jest.spyOn(AnalyticsService, 'trackEvent').mockImplementation();
const closeModal = jest.spyOn(ModalHandler, 'close');
const dispatch = jest.fn();
/**
 * trackEvent gets the object first and the action second, so this keeps the action alone.
 */
const reported = () => track.mock.calls.map(([, action]) => action);

beforeEach(() => {
  jest.clearAllMocks();
  jest.useFakeTimers({ now: new Date('2026-06-01T12:00:00Z') });
});

// The last row expects no event because 'denied' counts as disabled only where isAndroid13OrHigher
// is true; the new status is stored all the same.
test.each([
  ['taken away', 'granted', 'blocked', ['Disabled OS']],
  ['given', 'blocked', 'granted', ['Enabled OS']],
  ['not asked for yet', 'granted', 'denied', []],
] as const)('a permission that was %s is reported at once', async (_, before, now, events) => {
  readPermission.mockResolvedValue(now);
  await sendNotificationOSAnalytics(dispatch, before, undefined, Routes.NOTIFICATIONS);
  expect(reported()).toEqual(events);
  expect(dispatch.mock.calls).toEqual([[setDeviceNotificationStatus(now)]]);
  expect(closeModal).toHaveBeenCalledTimes(now === 'granted' ? 1 : 0);
});

// 31 May lies before the start of June, so one day's distance is enough for a report.
test('an unchanged permission is reported once a calendar month', async () => {
  readPermission.mockResolvedValue('granted');
  await sendNotificationOSAnalytics(dispatch, 'granted', '2026-05-31T12:00:00Z');
  expect(reported()).toEqual(['Enabled OS']);
  const lastTime = '2026-06-01T12:00:00.000Z';
  expect(dispatch.mock.calls).toEqual([
    [setDeviceNotificationStatusWithTime({ status: 'granted', lastTime })],
  ]);

  // The time just stored falls within June, so the call ends before it tracks or dispatches, and
  // both counts stay at one.
  await sendNotificationOSAnalytics(dispatch, 'granted', lastTime);
  expect(reported()).toHaveLength(1);
  expect(dispatch).toHaveBeenCalledTimes(1);
});

test('a permission that cannot be read is told and changes nothing', async () => {
  const error = new Error('No permission service');
  readPermission.mockRejectedValue(error);
  await sendNotificationOSAnalytics(dispatch, 'granted');
  expect(showGenericErrorAlert).toHaveBeenCalledWith();
  expect(SentryService.captureException).toHaveBeenCalledWith(error);
  expect(dispatch).not.toHaveBeenCalled();
});
