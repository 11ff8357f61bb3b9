/*
 * Reads and saves the notification preferences of a user. Categories and preferences come from
 * separate requests and are joined by category id into rows; after a change the same reading can
 * be repeated for a single category. Callers learn of a failure from an undefined result and must
 * check for it. The readings leave the report to the caller's onError, while the saving asks for
 * an alert itself.
 */
import { emptyCallback } from '@/core/utilities';
import {
  GET_NOTIFICATION_CATEGORIES,
  GET_USER_NOTIFICATIONS,
  SET_NOTIFICATION_PREFERENCES,
} from '@/legacy/components/notificationPreferences';
import type {
  GetNotificationCategoriesQuery,
  getUserNotificationsQuery,
} from '@/shell/graphql/generated/graphql';
import { makeRequest, type RequestError } from '@/shell/graphql/request';
import { AnalyticsService } from '@/shell/services/analytics';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { NotificationPreference } from '@/store/schemaEnums';

/** The categories that the app hides on conditions of its own. */
export const ClientOmittableSlugs = { KINDRA_EVENTS: 'kindra_events' } as const;

type Category = GetNotificationCategoriesQuery['data'][number];
type Preferences = NonNullable<getUserNotificationsQuery['data']>['notificationPreferences'];

/** A category with the user's choice, if there is one. */
export type CategoryRow = Category & {
  /**
   * Null or missing is treated like OPT_OUT: the switch is off, and the next change saves OPT_IN.
   */
  notificationPreference?: `${NotificationPreference}` | null;
};

/**
 * Gives undefined both when the list itself is missing and when it has no entry for the category.
 */
const getNotificationsByCategoryId = (preferences: Preferences, categoryId: string) =>
  preferences?.find(({ notificationCategoryId }) => notificationCategoryId === categoryId);

type OnError = (error: RequestError) => void;

// Each of these requests returns nothing after a failure.

export const getNotificationCategories = (onError: OnError): Promise<Category[] | undefined> =>
  makeRequest({ document: GET_NOTIFICATION_CATEGORIES, context: { alerts: 'never' }, onError });

/** The categories with the preferences that the server holds now. */
export async function getNotificationsData(
  userId: string,
  categories: readonly Category[],
  onError: OnError,
): Promise<CategoryRow[] | undefined> {
  const user = await makeRequest({
    document: GET_USER_NOTIFICATIONS,
    variables: { userId },
    context: { alerts: 'never' },
    onError,
  });
  // Keeps a failed reading apart from a user without preferences, who gets the rows with an
  // undefined preference.
  if (!user) return undefined;
  // The categories passed in decide the number and order of the rows. One without a saved
  // preference keeps its row, and a preference for another category is left out.
  return categories.map((category) => ({
    ...category,
    notificationPreference: getNotificationsByCategoryId(
      user.notificationPreferences,
      category.notificationCategoryId,
    )?.preference,
  }));
}

/** Saves the opposite of a category's preference. Returns the new one, or nothing if that failed. */
export async function setNotificationState(
  { notificationCategoryId, notificationPreference }: CategoryRow,
  userId: string,
): Promise<NotificationPreference | undefined> {
  const { OPT_IN, OPT_OUT } = NotificationPreference;
  // Anything but OPT_IN turns into OPT_IN, so a category without a choice is switched on by its
  // first change.
  const preference = notificationPreference === OPT_IN ? OPT_OUT : OPT_IN;
  // The list sent holds only the category that changes. The alert is asked for through the
  // context, so onError has nothing left to do.
  const answer = await makeRequest({
    document: SET_NOTIFICATION_PREFERENCES,
    variables: { userId, userNotificationPreferences: [{ preference, notificationCategoryId }] },
    context: { alerts: 'always' },
    onError: emptyCallback,
  });
  // Only undefined counts as a failure; what the answer holds is not looked at.
  return answer === undefined ? undefined : preference;
}

/**
 * Without isKindraEnabled the one omittable slug is left out, and other categories pass in their
 * order. The result is a new array, so the caller's list stays whole.
 */
export const applyClientOmitNotificationCategoriesConditions = (
  categories: readonly CategoryRow[],
  { isKindraEnabled }: { isKindraEnabled: boolean },
): CategoryRow[] =>
  categories.filter(({ slug }) => isKindraEnabled || slug !== ClientOmittableSlugs.KINDRA_EVENTS);

/**
 * Meant for a preference that has been saved: the caller passes the new value, which decides the
 * action, and the slug goes along as a property.
 */
export function trackOptInOutUserInteractionEvent(
  slug: CategoryRow['slug'],
  preference: NotificationPreference,
): void {
  const isOptIn = preference === NotificationPreference.OPT_IN;
  const action = isOptIn ? AnalyticsAction.OPT_IN : AnalyticsAction.OPT_OUT;
  AnalyticsService.trackEvent(AnalyticsObject.PUSH_NOTIFICATION, action, { slug });
}
