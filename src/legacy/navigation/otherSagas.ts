/*
 * Puts the watchers for update checks, opened notifications and destinations into one array of the
 * type that `rootWatcher` declares.
 */
import type { Watcher } from '@/legacy/api/rootWatcher';
import { takeUserToDestinationWatcher } from './openDestination';
import {
  checkForCodePushUpdatePollingWatcher,
  checkForCodePushUpdateWatcher,
} from './otherActions';
import { onPushNotificationWatcher } from './pushWorker';

export const otherSagas: Watcher[] = [
  checkForCodePushUpdateWatcher,
  checkForCodePushUpdatePollingWatcher,
  onPushNotificationWatcher,
  takeUserToDestinationWatcher,
];
