import { emptyCallback } from '@/core/utilities';
import type {
  getNotificationsQuery,
  getNotificationsQueryVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { makeRequest } from '@/shell/graphql/request';

const PAGE_SIZE = 20;

export const GET_NOTIFICATIONS = gql<getNotificationsQuery, getNotificationsQueryVariables>`
  query getNotifications(
    $buildingId: String!
    $newerCursor: String
    $olderCursor: String
    $count: Int
  ) {
    data: currentUser {
      userId
      building: specificBuilding(buildingId: $buildingId) {
        buildingId
        notificationsFeed: notifications(
          cursorForNewerNotifications: $newerCursor
          cursorForOlderNotifications: $olderCursor
          count: $count
        ) {
          cursorForNewerNotifications
          cursorForOlderNotifications
          notifications {
            tsUuid
            timestamp
            notificationType
            messageStructure
            plainMessageTemplate
            markdownMessageTemplate
            parameters
            linkPath
          }
        }
      }
    }
  }
`;

type Building = NonNullable<NonNullable<getNotificationsQuery['data']>['building']>;

export type NotificationsPage = NonNullable<Building['notificationsFeed']>;
export type Notification = NonNullable<NotificationsPage['notifications']>[number];
export type Cursors = Pick<getNotificationsQueryVariables, 'newerCursor' | 'olderCursor'>;

/**
 * A page of the feed, without cursors the newest. Returns nothing after a failure, which the feed
 * shows only while it is empty.
 */
export async function getNotifications(
  buildingId: string,
  cursors: Cursors,
): Promise<NotificationsPage | null | undefined> {
  const user = await makeRequest({
    document: GET_NOTIFICATIONS,
    variables: { ...cursors, buildingId, count: PAGE_SIZE },
    context: { alerts: 'never' },
    onError: emptyCallback,
  });
  return user?.building?.notificationsFeed;
}
