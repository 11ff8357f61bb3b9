import { isPushEnabled } from './environment';

/**
 * "denied" while asking is still possible, "blocked" when only the phone's settings can change it.
 * On Android, `getPushPermission` can't tell the two apart, and says "denied" for both.
 */
export type PushPermission = 'unavailable' | 'denied' | 'blocked' | 'granted';

const loadMessaging = () => import('@react-native-firebase/messaging');

export async function getPushPermission(): Promise<PushPermission> {
  if (!isPushEnabled) return 'unavailable';
  const { AuthorizationStatus, getMessaging, hasPermission } = await loadMessaging();
  const status = await hasPermission(getMessaging());
  if (status === AuthorizationStatus.NOT_DETERMINED) return 'denied';
  return status === AuthorizationStatus.DENIED ? 'blocked' : 'granted';
}

export async function requestPushPermission(): Promise<PushPermission> {
  const { AuthorizationStatus, getMessaging, requestPermission } = await loadMessaging();
  const status = await requestPermission(getMessaging(), { alert: true });
  return status === AuthorizationStatus.DENIED ? 'blocked' : 'granted';
}
