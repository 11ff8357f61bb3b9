import type {
  setAlwaysOnSpacesMutation,
  setAlwaysOnSpacesMutationVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';

/** Sets which circuits of a panel can't be switched off, such as the router's. */
export const SET_ALWAYS_ON_SPACES = gql<
  setAlwaysOnSpacesMutation,
  setAlwaysOnSpacesMutationVariables
>`
  mutation setAlwaysOnSpaces($panelId: ID!, $spaceIds: [ID!]!) {
    data: setAlwaysOnSpaces(panelId: $panelId, spaceIds: $spaceIds) {
      spaces {
        spaceId
        name
        alwaysOn
        offGridPriority
        capabilities {
          branchStateChange {
            enabled
            disabledReason
          }
          branchPriorityChange {
            enabled
            disabledReason
          }
        }
        panel {
          panelId
        }
      }
    }
  }
`;
