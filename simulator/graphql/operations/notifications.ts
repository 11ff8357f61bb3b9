/*
 * Lists the notification categories and stores the user's choices. The device calls just answer
 * true and keep nothing.
 */
import { ApiError, type Context } from '../context';
import { CATEGORIES } from '../notifications';

export const operations = {
  getNotificationCategories: () => CATEGORIES,

  setNotificationPreferences(
    args: {
      userId: string;
      userNotificationPreferences: {
        notificationCategoryId: string;
        preference: 'OPT_IN' | 'OPT_OUT';
      }[];
    },
    { account }: Context,
  ) {
    // Checked before the loop, so a request for another user changes nothing.
    if (args.userId !== account.id) throw new ApiError('Not allowed', 'FORBIDDEN');
    for (const { notificationCategoryId, preference } of args.userNotificationPreferences) {
      // Categories not listed keep their preference, and the last entry wins for a repeated one.
      account.preferences.set(notificationCategoryId, preference);
    }
    return true;
  },

  registerDevice: () => true,

  deregisterDevice: () => true,
};
