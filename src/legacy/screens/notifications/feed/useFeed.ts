/*
 * Joins the feed's reducer to the network. Focus, the refresh event and the returned callbacks
 * only put fetches in the queue; the effect sends the front one, and its end brings the next one
 * forward, which then reads the cursors just received.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useReducer } from 'react';
import { REFRESH_FEED_EVENT, RefreshFeedEventEmitter } from '@/legacy/api/feedRefresh';
import { useEventListener } from '@/shell/hooks';
import { useAppSelector } from '@/store/hooks';
import { isConnectedToNetworkSelector } from '@/store/selectors';
import { cursorsFor, type FetchKind, feedReducer, initialFeedState, isFetching } from './feedState';
import { getNotifications } from './getNotifications';

/** The notifications of one home, read page by page, one request at a time. */
export function useFeed(buildingId: string) {
  const isConnected = useAppSelector(isConnectedToNetworkSelector);
  const [state, dispatch] = useReducer(feedReducer, initialFeedState);

  useFocusEffect(
    useCallback(() => {
      // Asked on each focus, but the reducer ignores it once any page has come, so a return to the
      // screen only retries a failed beginning.
      dispatch({ type: 'FETCH', kind: 'first' });
    }, []),
  );

  // As an effect event it reads the latest state, connection and building without making them
  // dependencies, which would send the same fetch again when they change.
  const send = useEffectEvent(async (kind: FetchKind) => {
    const cursors = cursorsFor(kind, state.notificationsPage);
    // Without a connection the fetch ends at once as a failure, so the queue still moves on.
    const page = isConnected ? await getNotifications(buildingId, cursors) : undefined;
    dispatch({ type: 'FETCH_ENDED', page });
  });
  const [underWay] = state.fetches;
  // Depends on the queue entry and not on its kind, so that two fetches of one kind in a row are
  // both sent.
  useEffect(() => {
    if (underWay) send(underWay.kind);
  }, [underWay]);

  const refresh = () => dispatch({ type: 'FETCH', kind: 'newer' });
  useEventListener(RefreshFeedEventEmitter, REFRESH_FEED_EVENT, refresh);

  // A failure is held back while another fetch is under way, and so does not show during a retry.
  return {
    notifications: state.notificationsPage.notifications,
    didFetchFeedFirstTime: state.didFetchFeedFirstTime,
    hasFailed: state.hasFailed && !underWay,
    fetchingNewNotifications: isFetching(state, 'newer'),
    fetchingOldNotifications: isFetching(state, 'older'),
    refresh,
    fetchOlder: () => dispatch({ type: 'FETCH', kind: 'older' }),
  };
}
