/*
 * Describes an opened push notification as a Redux action, and reports deliveries and openings to
 * Customer.io. The ids in a message's data link the two: they are read from it first and then sent
 * with the event.
 */
import { SentryService } from '@/core/crashReports';
import type { PushMessage } from '@/platform/push';

const PUSH_EVENTS_ENDPOINT = 'https://track.customer.io/api/v1/push/events';

export const ON_PUSH_NOTIFICATION = 'other/onPushNotification';

export type PushNotificationPayload = { message: PushMessage; fromBackground: boolean };

/** The action for a notification that the homeowner has opened. Its worker opens the destination. */
export const onPushNotification = (payload: PushNotificationPayload) => ({
  type: ON_PUSH_NOTIFICATION,
  payload,
});

export type NotificationDeliveryIds = { deliveryId?: string; deviceId?: string };

/**
 * Gives `undefined` only when the message has no data. Data without these keys still gives an
 * object, whose undefined ids `JSON.stringify` then leaves out of the report.
 */
export const getNotificationIdsFromRemoteMessage = (
  data?: PushMessage['data'],
): NotificationDeliveryIds | undefined =>
  data && {
    deliveryId: data['CIO-Delivery-ID'] as string | undefined,
    deviceId: data['CIO-Delivery-Token'] as string | undefined,
  };

/**
 * A request that fails is logged and captured here instead of rejecting, so tracking doesn't
 * interrupt the caller.
 */
export async function trackNotificationEvent(
  event: 'delivered' | 'opened',
  { deliveryId, deviceId }: NotificationDeliveryIds,
): Promise<void> {
  try {
    await fetch(PUSH_EVENTS_ENDPOINT, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({
        delivery_id: deliveryId,
        device_id: deviceId,
        event,
        timestamp: Date.now(),
      }),
    });
  } catch (error) {
    console.warn(error);
    SentryService.captureExceptionWithScope(error, { event, deliveryId, deviceId });
  }
}
