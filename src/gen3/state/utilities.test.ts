/*
 * Checks that a granted push permission counts as enabled, other answers don't, and a failed
 * lookup ends in `false` and a report instead of a rejection. The permission is faked at
 * `getPushPermission`, not at `areNotificationsAllowed`, which the tested function calls.
 */
import { SentryService } from '@/core/crashReports';
import { getPushPermission } from '@/platform/push';
import { checkIfNotificationsAreEnabled } from './utilities';

jest.mock('@/core/crashReports');
jest.mock('@/platform/push', () => ({ getPushPermission: jest.fn() }));

test.each([
  ['granted', true],
  ['denied', false],
  ['blocked', false],
] as const)(
  'with the permission %s, notifications are enabled: %s',
  async (permission, enabled) => {
    jest.mocked(getPushPermission).mockResolvedValue(permission);
    expect(await checkIfNotificationsAreEnabled()).toBe(enabled);
  },
);

test("a phone that doesn't tell counts as not enabled, and is reported", async () => {
  // The failure path writes to the console too, which would clutter the test's output.
  const logged = jest.spyOn(console, 'error').mockImplementation(() => {});
  const error = new Error('No answer');
  jest.mocked(getPushPermission).mockRejectedValue(error);

  expect(await checkIfNotificationsAreEnabled()).toBe(false);
  expect(SentryService.captureException).toHaveBeenCalledWith(error);
  logged.mockRestore();
});
