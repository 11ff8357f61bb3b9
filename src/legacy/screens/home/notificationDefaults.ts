import type { Dispatch } from '@reduxjs/toolkit';
import isEqual from 'fast-deep-equal';
import {
  GET_NOTIFICATION_CATEGORIES,
  GET_USER_NOTIFICATIONS,
  SET_NOTIFICATION_PREFERENCES,
} from '@/legacy/components/notificationPreferences';
import { makeRequest, type RequestContext, recordedAs } from '@/shell/graphql/request';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { setNotificationSlugs } from '@/store/app';

/** The app asks for this by itself, and again at its next start, so a failure needs no alert. */
const context: RequestContext = { alerts: 'never' };

/** Stores the default preference of each notification category for which the user has none. */
export async function checkIfNotificationDefaultPreferencesSet(
  userId: string,
  storedSlugs: readonly string[],
  dispatch: Dispatch,
): Promise<void> {
  const categories = (await makeRequest({ document: GET_NOTIFICATION_CATEGORIES, context })) ?? [];
  const slugs = categories.map(({ slug }) => slug ?? '');
  if (!slugs.length || isEqual(slugs, storedSlugs)) return;

  const user = await makeRequest({
    document: GET_USER_NOTIFICATIONS,
    variables: { userId },
    context,
  });
  // A user who has chosen nothing has an empty list. Without a list, the choices aren't known.
  if (!user?.notificationPreferences) return;
  const chosen = user.notificationPreferences.filter(({ preference }) => preference);
  const missing = categories.flatMap(({ notificationCategoryId, defaultPreference: preference }) =>
    preference && !chosen.some((own) => own.notificationCategoryId === notificationCategoryId)
      ? [{ notificationCategoryId, preference }]
      : [],
  );
  if (!missing.length) return;

  await makeRequest({
    document: SET_NOTIFICATION_PREFERENCES,
    variables: { userId, userNotificationPreferences: missing },
    context: {
      ...context,
      ...recordedAs(AnalyticsObject.NOTIFICATION_DEFAULT_PREFERENCES, AnalyticsAction.SET),
    },
    onComplete: () => dispatch(setNotificationSlugs(slugs)),
  });
}
