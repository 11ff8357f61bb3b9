import type { Dispatch } from '@reduxjs/toolkit';
import { Platform } from 'react-native';
import { SentryService } from '@/core/crashReports';
import { emptyCallback, waitFor } from '@/core/utilities/waiting';
import {
  deletePushToken,
  getPushPermission,
  getPushToken,
  isRegisteredForPush,
  listenToPush,
  type PushMessage,
  type PushPermission,
  requestPushPermission,
} from '@/platform/push';
import { gql } from '@/shell/graphql/gql';
import { makeRequest, type RequestOptions } from '@/shell/graphql/request';
import {
  getNotificationIdsFromRemoteMessage,
  onPushNotification,
  trackNotificationEvent,
} from '@/shell/pushRouting';
import { ReconnectEventEmitter, ReconnectEvents } from '@/shell/reconnect';
import { getUserNumber } from '@/shell/signOut';
import { isAndroid13OrHigher } from '@/store/enums';
import { AnalyticsService } from './analytics';
import { CustomerIOService } from './customerMessaging';
import { AppStorage, StorageKeys } from './storage';

const REGISTER_DEVICE = gql<{ data: unknown }, { deviceToken: string; platform: string }>`
  mutation RegisterDevice($deviceToken: String!, $platform: PlatformName!) {
    data: registerDevice(deviceToken: $deviceToken, platform: $platform)
  }
`;

const DEREGISTER_DEVICE = gql<{ data: unknown }, { deviceToken: string }>`
  mutation DeregisterDevice($deviceToken: String!) {
    data: deregisterDevice(deviceToken: $deviceToken)
  }
`;

/** In milliseconds. The push service may never answer with a token. */
const LONGEST_WAIT_FOR_TOKEN = 5000;

/** Push messages. A build without the push service's key has none, and asks for no permission. */
class PushNotifications {
  setup(dispatch: Dispatch): void {
    const open = (message: PushMessage, fromBackground: boolean) => {
      dispatch(onPushNotification({ message, fromBackground }));
      AnalyticsService.trackPushNotification(message);
    };
    listenToPush({
      onStarted: (message) => open(message, false),
      onOpened: (message) => open(message, true),
      onForeground: (message) => this.countAsDelivered(message),
    }).catch((error) => SentryService.captureException(error));
    // Without a network the last user's token can't be replaced until the connection is back.
    const replaceLeftToken = () => this.replaceLeftToken().catch(emptyCallback);
    replaceLeftToken();
    ReconnectEventEmitter.on(ReconnectEvents.REFETCH_ACTIVE_QUERIES, replaceLeftToken);
  }

  private countAsDelivered(message: PushMessage): void {
    const ids = getNotificationIdsFromRemoteMessage(message.data);
    if (ids) trackNotificationEvent('delivered', ids);
    else {
      const error = new Error('Untracked Notification Metrics');
      SentryService.captureExceptionWithScope(error, { message });
    }
  }

  async checkAndRequestNotificationsPermission(): Promise<PushPermission> {
    try {
      const permission = await getPushPermission();
      return permission === 'denied' ? await requestPushPermission() : permission;
    } catch (error) {
      SentryService.captureException(error);
      return 'denied';
    }
  }

  async requestAndroidNotificationsIfNeeded(): Promise<void> {
    if (isAndroid13OrHigher) await this.checkAndRequestNotificationsPermission();
  }

  /** An iPhone takes messages only with permission, an Android phone always. */
  async canRegister(): Promise<boolean> {
    if (Platform.OS === 'android') return true;
    return (await this.checkAndRequestNotificationsPermission()) === 'granted';
  }

  notificationAllowed(): Promise<boolean> {
    return isRegisteredForPush();
  }

  async getDeviceToken(): Promise<string | null> {
    if (!(await this.notificationAllowed())) return null;
    await this.replaceLeftToken();
    return getPushToken();
  }

  /** If the API hasn't confirmed the last log-out, the old token would still get that user's messages. */
  private async replaceLeftToken(): Promise<void> {
    if (!(await AppStorage.get(StorageKeys.LEFT_PUSH_TOKEN))) return;
    await deletePushToken();
    await AppStorage.set(StorageKeys.LEFT_PUSH_TOKEN, '');
  }

  /** `isStillWanted` is asked after each wait, during which the user may have left. */
  async registerDevice(
    { userId, email }: { userId: string; email: string },
    isStillWanted = () => true,
  ): Promise<void> {
    const deviceToken = await this.findDeviceToken();
    if (!deviceToken || !isStillWanted()) return;
    const variables = { deviceToken, platform: Platform.OS };
    await this.send({ document: REGISTER_DEVICE, variables });
    await CustomerIOService.setup();
    if (!isStillWanted()) return;
    CustomerIOService.identify(userId, { email });
    CustomerIOService.registerDevice(deviceToken);
    CustomerIOService.registerInAppMessaging();
  }

  async unregisterDevice(): Promise<void> {
    const user = getUserNumber();
    try {
      if (!(await this.notificationAllowed())) return;
      await AppStorage.set(StorageKeys.LEFT_PUSH_TOKEN, 'true');
      const deviceToken = await waitFor(getPushToken(), LONGEST_WAIT_FOR_TOKEN);
      // The next user has signed in meanwhile, and their registration replaces the token.
      if (user !== getUserNumber()) return;
      if (await this.send({ document: DEREGISTER_DEVICE, variables: { deviceToken } }))
        await AppStorage.set(StorageKeys.LEFT_PUSH_TOKEN, '');
    } catch (error) {
      SentryService.captureException(error);
    }
  }

  private findDeviceToken = (): Promise<string | null> =>
    this.getDeviceToken().catch((error) => {
      SentryService.captureException(error);
      return null;
    });

  private async send<Variables>(
    request: Omit<RequestOptions<{ data: unknown }, Variables>, 'context'>,
  ) {
    try {
      await makeRequest({ ...request, context: { alerts: 'never' } });
      return true;
    } catch (error) {
      const { document: mutation, variables } = request;
      SentryService.captureExceptionWithScope(error, { mutation, variables });
      return false;
    }
  }
}

export const PushNotificationService = new PushNotifications();
