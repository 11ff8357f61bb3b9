/*
 * Checks that a late answer for one preference row does not undo a newer change of another. It
 * draws the whole screen against a fake server, holds back the reading that follows the first
 * switch, and lets it arrive after the second switch is done.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { showAtHome } from '@/legacy/components/testing';
import { found, later, serve, settle } from '@/shell/graphql/testServer';
import { getAccessToken } from '@/shell/services/accessToken';
import { setUserData } from '@/store/user';
import { Notifications } from './Notifications';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/platform/push');
jest.mock('@/shell/services/accessToken');
jest.useFakeTimers();

const kinds = ['outages', 'reports'];
/**
 * An answer in which the chosen kinds are opted in and the rest are opted out.
 */
const preferences = (...chosen: string[]) =>
  found({
    notificationPreferences: kinds.map((kind) => ({
      notificationCategoryId: kind,
      slug: kind,
      preference: chosen.includes(kind) ? 'OPT_IN' : 'OPT_OUT',
    })),
  });

test('of two kinds switched shortly after each other, each shows what is saved', async () => {
  jest.mocked(getAccessToken).mockResolvedValue('Bearer token');
  const slow = later();
  // Used up in this order: the reading when the screen loads, the one after outages is switched,
  // which waits, and the one after reports is switched.
  const readings = [() => preferences(), slow.answer, () => preferences('outages', 'reports')];
  serve({
    GetNotificationCategories: () =>
      found(
        kinds.map((kind) => ({
          notificationCategoryId: kind,
          slug: kind,
          title: kind,
          optOutAllowed: true,
        })),
      ),
    getUserNotifications: () => readings.shift()?.() ?? preferences(),
    SetNotificationPreferences: () => found(true),
  });
  showAtHome(<Notifications />, setUserData({ userId: 'user' }));
  await act(settle);

  for (const kind of kinds) {
    fireEvent.press(screen.getByRole('switch', { name: kind }));
    await act(settle);
  }
  // This answer was asked for first but comes last, and it still has reports opted out. If the row
  // put more than its own kind into the list, reports would go back to off and the check below
  // would fail.
  slow.arrive(preferences('outages'));
  await act(settle);
  for (const kind of kinds) {
    expect(screen.getByRole('switch', { name: kind })).toBeChecked();
  }
});
