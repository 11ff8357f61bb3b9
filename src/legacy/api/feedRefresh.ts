import { EventEmitter } from 'eventemitter3';

export const REFRESH_FEED_EVENT = 'RefreshFeedNotifications';

export const RefreshFeedEventEmitter = new EventEmitter<typeof REFRESH_FEED_EVENT>();

/** Makes the feed fetch its newest page, if it is mounted. */
export function refreshNotifications(): void {
  RefreshFeedEventEmitter.emit(REFRESH_FEED_EVENT);
}
