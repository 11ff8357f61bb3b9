/*
 * Answers whether notifications may be shown, and asks the user, in the words of `PushPermission`.
 * Below version 33 the check is skipped and the answer is "granted".
 */
import { PermissionsAndroid, Platform } from 'react-native';
import { isPushEnabled } from './environment';
import type * as iPhone from './pushPermission';

const { POST_NOTIFICATIONS } = PermissionsAndroid.PERMISSIONS;

// Before Android 13 notifications need no permission.
const isAskedFor = Number(Platform.Version) >= 33;

export const getPushPermission: typeof iPhone.getPushPermission = async () => {
  if (!isPushEnabled) return 'unavailable';
  const isGranted = !isAskedFor || (await PermissionsAndroid.check(POST_NOTIFICATIONS));
  return isGranted ? 'granted' : 'denied';
};

export const requestPushPermission: typeof iPhone.requestPushPermission = async () => {
  const answer = await PermissionsAndroid.request(POST_NOTIFICATIONS);
  // "granted" and "denied" pass through unchanged. Just the answer that rules out another question
  // gets a new name.
  return answer === 'never_ask_again' ? 'blocked' : answer;
};
