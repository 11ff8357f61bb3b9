/*
 * Checks when a user's notification categories get their default preferences. The mocked
 * `makeRequest` answers by document, `sent` receives the preferences that would be saved, and
 * `dispatch` receives the slugs to remember.
 */
import {
  GET_NOTIFICATION_CATEGORIES,
  GET_USER_NOTIFICATIONS,
  SET_NOTIFICATION_PREFERENCES,
} from '@/legacy/components/notificationPreferences';
import { makeRequest } from '@/shell/graphql/request';
import { setNotificationSlugs } from '@/store/app';
import { checkIfNotificationDefaultPreferencesSet } from './notificationDefaults';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/shell/graphql/request');

const category = (id: string, defaultPreference = 'OPT_IN') => ({
  notificationCategoryId: id,
  slug: `slug-${id}`,
  defaultPreference,
});
const dispatch = jest.fn();
const sent = jest.fn();

/**
 * `own` holds the user's choices; null means that the answer came without them.
 */
function serve(categories: object[], own: object[] | null) {
  jest.mocked(makeRequest).mockImplementation((async (
    request: Parameters<typeof makeRequest>[0],
  ) => {
    if (request.document === GET_NOTIFICATION_CATEGORIES) return categories;
    if (request.document === GET_USER_NOTIFICATIONS) return { notificationPreferences: own };
    if (request.document === SET_NOTIFICATION_PREFERENCES) {
      sent(
        (request.variables as { userNotificationPreferences: unknown }).userNotificationPreferences,
      );
      // The mock has to report success itself, since no real request runs.
      request.onComplete?.(undefined as never);
    }
  }) as never);
}

// Clears the calls but keeps the implementations. Each test replaces that of `makeRequest` through
// `serve`.
beforeEach(() => jest.clearAllMocks());

// The user opted out of "outage", so it isn't sent. "news" has no entry and "battery" has a null
// preference; both count as undecided and get their own default.
test('only a category without a choice of the user gets its default', async () => {
  serve(
    [category('outage'), category('news', 'OPT_OUT'), category('battery')],
    [
      { notificationCategoryId: 'outage', preference: 'OPT_OUT' },
      { notificationCategoryId: 'battery', preference: null },
    ],
  );
  await checkIfNotificationDefaultPreferencesSet('user', ['slug-outage'], dispatch);
  expect(sent).toHaveBeenCalledWith([
    { notificationCategoryId: 'news', preference: 'OPT_OUT' },
    { notificationCategoryId: 'battery', preference: 'OPT_IN' },
  ]);
  // The slugs of all three categories are remembered, including the one that needed no default.
  expect(dispatch).toHaveBeenCalledWith(
    setNotificationSlugs(['slug-outage', 'slug-news', 'slug-battery']),
  );
});

// The remembered slugs are the same set in reverse order, so nothing counts as new.
test('categories in another order leave the choices alone', async () => {
  serve(
    [category('a'), category('b')],
    [
      { notificationCategoryId: 'a', preference: 'OPT_OUT' },
      { notificationCategoryId: 'b', preference: 'OPT_OUT' },
    ],
  );
  await checkIfNotificationDefaultPreferencesSet('user', ['slug-b', 'slug-a'], dispatch);
  expect(sent).not.toHaveBeenCalled();
  expect(dispatch).not.toHaveBeenCalled();
});

// Null is not an empty list: the choices are unknown, so a default might replace one. The slug
// isn't remembered either, which leaves the category new for the next check.
test('choices that the answer leaves out are not written over', async () => {
  serve([category('outage')], null);
  await checkIfNotificationDefaultPreferencesSet('user', [], dispatch);
  expect(sent).not.toHaveBeenCalled();
  expect(dispatch).not.toHaveBeenCalled();
});
