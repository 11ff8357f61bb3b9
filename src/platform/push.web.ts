import type * as phone from './push';

// Push messages reach the installed app; a browser has no device token.
export const getPushPermission: typeof phone.getPushPermission = async () => 'unavailable';
export const requestPushPermission: typeof phone.requestPushPermission = async () => 'unavailable';
export const isRegisteredForPush: typeof phone.isRegisteredForPush = async () => false;
export const getPushToken: typeof phone.getPushToken = async () => {
  throw new Error('A browser has no push token');
};
export const deletePushToken: typeof phone.deletePushToken = async () => {};
export const listenToPush: typeof phone.listenToPush = async () => {};
export const ignoreBackgroundPush: typeof phone.ignoreBackgroundPush = async () => {};

/** No service pushes to a browser. Tests send messages as events "push-message" of the window. */
export const listenToForegroundPush: typeof phone.listenToForegroundPush = (listener) => {
  const pass = (event: Event) => listener((event as CustomEvent<phone.PushMessage>).detail);
  window.addEventListener('push-message', pass);
  return () => window.removeEventListener('push-message', pass);
};
