import type * as phone from './notificationSetting';

const permission = () => globalThis.Notification?.permission ?? 'denied';

export const areNotificationsAllowed: typeof phone.areNotificationsAllowed = async () =>
  permission() === 'granted';

// A page can't open the browser's settings. It can ask, until the user has said no.
export const openNotificationSetting: typeof phone.openNotificationSetting = async () => {
  if (permission() === 'denied') throw new Error('The browser blocks notifications of this page');
  await Notification.requestPermission();
};
