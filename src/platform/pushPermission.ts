import { isPushEnabled } from './environment';

/**
 * "denied" while asking is still possible, "blocked" when only the phone's settings can change it.
 * On Android only `requestPushPermission` says "blocked". `getPushPermission` says "denied".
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
