import { Linking } from 'react-native';
import { getPushPermission } from './push';

export const areNotificationsAllowed = async (): Promise<boolean> =>
  (await getPushPermission()) === 'granted';

/** Leads to where the user allows the app's notifications. Rejects when it can't. */
export const openNotificationSetting = (): Promise<void> => Linking.openSettings();
