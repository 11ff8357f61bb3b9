/*
 * Follows the link in an opened notification, then reports the notification as delivered and
 * opened. The link is opened at once, or queued in the store while links can't be followed yet.
 * Reporting comes last, so missing ids don't keep the user from the destination. Errors go to the
 * crash reports and the worker still ends normally.
 */
import { call, put, select } from 'typed-redux-saga';
import { SentryService } from '@/core/crashReports';
import { type ApiRequestAction, watchLatest } from '@/legacy/api/worker';
import { openAppLink } from '@/platform/appLinks';
import {
  branchToNonBranchParser,
  isBranchLink,
  isNonBranchLinkAllowed,
} from '@/shell/deepLinkFormats';
import type { Saga } from '@/shell/graphql/request';
import {
  getNotificationIdsFromRemoteMessage,
  ON_PUSH_NOTIFICATION,
  type PushNotificationPayload,
  trackNotificationEvent,
} from '@/shell/pushRouting';
import { setDeeplinkQueue } from '@/store/app';
import { deeplinkingInitializedSelector } from '@/store/selectors';

/** The destination of an opened notification as a link that the app, or the system, can follow. */
function findLink({ message, fromBackground }: PushNotificationPayload): string {
  // A malformed escape such as `%zz` throws here. The worker catches that, and then neither opens
  // a link nor sends events.
  const destination = decodeURIComponent(String(message.data?.destination ?? ''));
  const link = isBranchLink(destination) ? branchToNonBranchParser(destination) : destination;
  return isNonBranchLinkAllowed(link) ? `${link}&fromBackground=${fromBackground}` : link;
}

export function* onPushNotificationWorker({
  payload,
}: ApiRequestAction<PushNotificationPayload>): Saga {
  const { message, fromBackground } = payload;
  try {
    const { linking: isReady } = yield* select(deeplinkingInitializedSelector);
    const link = findLink(payload);
    if (link && isReady) openAppLink(link);
    else if (link) yield* put(setDeeplinkQueue(link));

    const ids = getNotificationIdsFromRemoteMessage(message.data);
    // Thrown only to reach the report below; the link has been dealt with by now.
    if (!ids) throw new Error('Untracked Notification Metrics');
    // The events go one after the other, and if the first fails the second isn't sent.
    yield* call(() => trackNotificationEvent('delivered', ids));
    yield* call(() => trackNotificationEvent('opened', ids));
  } catch (error) {
    SentryService.captureExceptionWithScope(error, { message, fromBackground });
  }
}

export const onPushNotificationWatcher = watchLatest(
  ON_PUSH_NOTIFICATION,
  onPushNotificationWorker,
);
