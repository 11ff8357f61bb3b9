import type { RemoteMessage } from '@react-native-firebase/messaging';
import { isPushEnabled } from './environment';

export * from './pushPermission';

export type PushMessage = RemoteMessage;

async function client() {
  const messaging = await import('@react-native-firebase/messaging');
  return { ...messaging, instance: messaging.getMessaging() };
}

export async function isRegisteredForPush(): Promise<boolean> {
  if (!isPushEnabled) return false;
  const { isDeviceRegisteredForRemoteMessages, instance } = await client();
  return isDeviceRegisteredForRemoteMessages(instance);
}

export async function getPushToken(): Promise<string> {
  const { getToken, instance } = await client();
  return getToken(instance);
}

/** After this, no message reaches the phone by its old token, and `getPushToken` gets a new one. */
export async function deletePushToken(): Promise<void> {
  const { deleteToken, instance } = await client();
  await deleteToken(instance);
}

interface PushListeners {
  /** The notification that started the app. */
  onStarted(message: PushMessage): void;
  /** A notification that brought the app back from the background. */
  onOpened(message: PushMessage): void;
  /** A message that arrived while the app was in use. */
  onForeground(message: PushMessage): void;
}

export async function listenToPush(listeners: PushListeners): Promise<void> {
  if (!isPushEnabled) return;
  const { getInitialNotification, onMessage, onNotificationOpenedApp, instance } = await client();
  onNotificationOpenedApp(instance, listeners.onOpened);
  onMessage(instance, listeners.onForeground);
  const first = await getInitialNotification(instance);
  if (first) listeners.onStarted(first);
}

/** Receives the messages that arrive while the app is in use, until the returned function is called. */
export function listenToForegroundPush(listener: (message: PushMessage) => void): () => void {
  if (!isPushEnabled) return () => {};
  let isWanted = true;
  let stop: (() => void) | undefined;
  void client().then(({ onMessage, instance }) => {
    if (isWanted) stop = onMessage(instance, listener);
  });
  return () => {
    isWanted = false;
    stop?.();
  };
}

/** The app has nothing to do for a message in the background until the user opens it. */
export async function ignoreBackgroundPush(): Promise<void> {
  if (!isPushEnabled) return;
  const { setBackgroundMessageHandler, instance } = await client();
  setBackgroundMessageHandler(instance, async () => {});
}
