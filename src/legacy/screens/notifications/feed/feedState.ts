/*
 * Keeps the pages of the feed and a queue of fetches in a pure reducer. FETCH adds a kind to the
 * queue unless it is there already or could bring nothing; FETCH_ENDED takes the front one off,
 * merges its page and drops waiting ones that have lost their use. The action does not say which
 * fetch has ended, so the caller must send only the front one, with the cursors of the page held
 * then, and report its end exactly once.
 */
import type { Cursors, Notification, NotificationsPage } from './getNotifications';

export type FetchKind = 'first' | 'newer' | 'older';

interface HeldPage {
  notifications: Notification[];
  cursorForNewerNotifications?: string | null;
  cursorForOlderNotifications?: string | null;
}

export interface FeedState {
  notificationsPage: HeldPage;
  /**
   * Turns true when a fetch of any kind ends without failure, even with a null page, and stays
   * true.
   */
  didFetchFeedFirstTime: boolean;
  /** Whether the fetch that ended last has failed. */
  hasFailed: boolean;
  /** The first is under way; the others wait for the cursors that it brings. */
  fetches: { kind: FetchKind }[];
}

/** The page is null where the home has none, and missing after a failure. */
export type FeedAction =
  { type: 'FETCH'; kind: FetchKind } | { type: 'FETCH_ENDED'; page?: NotificationsPage | null };

export const initialFeedState: FeedState = {
  notificationsPage: { notifications: [] },
  didFetchFeedFirstTime: false,
  hasFailed: false,
  fetches: [],
};

export const isFetching = ({ fetches }: FeedState, kind: FetchKind): boolean =>
  fetches.some((one) => one.kind === kind);

export function cursorsFor(kind: FetchKind, held: HeldPage): Cursors {
  if (kind === 'newer') return { newerCursor: held.cursorForNewerNotifications ?? undefined };
  return kind === 'older' ? { olderCursor: held.cursorForOlderNotifications } : {};
}

/**
 * A newer fetch without a cursor reads the newest page, so it is let through only while the list
 * is empty; otherwise it would bring entries that are already held.
 */
function canFetch({ notificationsPage: held, didFetchFeedFirstTime }: FeedState, kind: FetchKind) {
  if (kind === 'first') return !didFetchFeedFirstTime;
  if (kind === 'older') return Boolean(held.cursorForOlderNotifications);
  return !held.notifications.length || Boolean(held.cursorForNewerNotifications);
}

function merge(held: HeldPage, kind: FetchKind, page: NotificationsPage): HeldPage {
  const arrived = page.notifications ?? [];
  if (kind === 'older') {
    return {
      ...held,
      notifications: [...held.notifications, ...arrived],
      cursorForOlderNotifications: page.cursorForOlderNotifications,
    };
  }
  // Only a blank feed takes the older cursor of a newer page. With c and d held, a page of a and b
  // ends at cursor 'b', from which c and d would be read again, so 'd' must stay.
  const isBlank = !held.notifications.length && !held.cursorForOlderNotifications;
  return {
    notifications: arrived.length ? [...arrived, ...held.notifications] : held.notifications,
    cursorForNewerNotifications:
      page.cursorForNewerNotifications || held.cursorForNewerNotifications,
    cursorForOlderNotifications: (isBlank ? page : held).cursorForOlderNotifications,
  };
}

export function feedReducer(state: FeedState, action: FeedAction): FeedState {
  if (action.type === 'FETCH') {
    const { kind } = action;
    // Returning the same object lets React skip the render.
    if (isFetching(state, kind) || !canFetch(state, kind)) return state;
    return { ...state, fetches: [...state.fetches, { kind }] };
  }
  const [ended, ...waiting] = state.fetches;
  if (!ended) return state;
  const { notificationsPage: held } = state;
  const hasFailed = action.page === undefined;
  const next = {
    notificationsPage: action.page ? merge(held, ended.kind, action.page) : held,
    didFetchFeedFirstTime: state.didFetchFeedFirstTime || !hasFailed,
    hasFailed,
    fetches: waiting,
  };
  // Tested against the new state: if the first page arrives without a newer cursor, a waiting
  // newer fetch would bring that page again and is dropped. The entries that stay keep their
  // identity, on which the effect in useFeed depends.
  return { ...next, fetches: waiting.filter(({ kind }) => canFetch(next, kind)) };
}
