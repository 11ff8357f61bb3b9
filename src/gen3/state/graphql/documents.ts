import type {
  GetSolarTodayQuery,
  GetSolarTodayQueryVariables,
  GetUserEmailQuery,
  getContactInfoQuery,
  getContactInfoQueryVariables,
  UpdateUserMutation,
  UpdateUserMutationVariables,
} from '@/shell/graphql/generated/gen3';
import { gql } from '@/shell/graphql/gql';

export const GetUserEmailDocument = gql<GetUserEmailQuery>`
  query GetUserEmail {
    currentUser {
      userId
      email
    }
  }
`;

export const UserFragmentFragmentDoc = gql`
  fragment UserFragment on User {
    userId
    fullName
    email
    phoneNumber
    shortName
  }
`;

export const UpdateUserDocument = gql<UpdateUserMutation, UpdateUserMutationVariables>`
  mutation UpdateUser(
    $userId: String!
    $fullName: String
    $email: String
    $phoneNumber: String
    $acceptedTos: Boolean
  ) {
    updateUser(
      userId: $userId
      fullName: $fullName
      email: $email
      phoneNumber: $phoneNumber
      acceptedTos: $acceptedTos
    ) {
      ...UserFragment
    }
  }
  ${UserFragmentFragmentDoc}
`;

export const GetContactInfoDocument = gql<getContactInfoQuery, getContactInfoQueryVariables>`
  query getContactInfo($buildingId: String!) {
    currentUser {
      email
      building: specificBuilding(buildingId: $buildingId) {
        panel {
          serialNumber
          firmwareVersion
          networkConnectivity {
            wifi
            ethernet
            cellular
            wifiSsid
            wifiRssi
            cellRssi
          }
          supportPhone
        }
      }
    }
  }
`;

export const GetSolarTodayDocument = gql<GetSolarTodayQuery, GetSolarTodayQueryVariables>`
  query GetSolarToday($buildingId: String!, $today: TimeWindow!) {
    currentUser {
      building: specificBuilding(buildingId: $buildingId) {
        hasStorage
        solar {
          totalToday: measurementAggregation(type: ENERGY_OVER_TIME, window: $today) {
            value
          }
          toGrid: measurementAggregation(type: ENERGY_OVER_TIME, subtype: GRID, window: $today) {
            value
          }
          toBattery: measurementAggregation(
            type: ENERGY_OVER_TIME
            subtype: BATTERY
            window: $today
          ) {
            value
          }
          toHome: measurementAggregation(
            type: ENERGY_OVER_TIME
            subtype: BUILDING_CONNECTION
            window: $today
          ) {
            value
          }
        }
      }
    }
  }
`;
