import { EventEmitter } from 'eventemitter3';

export const REFRESH_FEED_EVENT = 'RefreshFeedNotifications';

export const RefreshFeedEventEmitter = new EventEmitter<typeof REFRESH_FEED_EVENT>();

/** A feed that is mounted fetches its newest page. */
export function refreshNotifications(): void {
  RefreshFeedEventEmitter.emit(REFRESH_FEED_EVENT);
}
