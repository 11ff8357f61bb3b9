import type {
  GetNotificationCategoriesQuery,
  getUserNotificationsQuery,
  getUserNotificationsQueryVariables,
  SetNotificationPreferencesMutation,
  SetNotificationPreferencesMutationVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';

export const GET_NOTIFICATION_CATEGORIES = gql<GetNotificationCategoriesQuery>`
  query GetNotificationCategories {
    data: getNotificationCategories {
      notificationCategoryId
      slug
      title
      description
      optOutAllowed
      defaultPreference
    }
  }
`;

export const GET_USER_NOTIFICATIONS = gql<
  getUserNotificationsQuery,
  getUserNotificationsQueryVariables
>`
  query getUserNotifications($userId: ID!) {
    data: getUser(userId: $userId) {
      notificationPreferences {
        notificationCategoryId
        slug
        preference
      }
    }
  }
`;

export const SET_NOTIFICATION_PREFERENCES = gql<
  SetNotificationPreferencesMutation,
  SetNotificationPreferencesMutationVariables
>`
  mutation SetNotificationPreferences(
    $userId: ID!
    $userNotificationPreferences: [UserNotificationPreferenceInput!]!
  ) {
    data: setNotificationPreferences(
      userId: $userId
      userNotificationPreferences: $userNotificationPreferences
    )
  }
`;
