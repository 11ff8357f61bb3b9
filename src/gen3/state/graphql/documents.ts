import type {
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
