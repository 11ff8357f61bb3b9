import { createAction } from '@reduxjs/toolkit';
import { put } from 'typed-redux-saga';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  UpdateUserMutation,
  UpdateUserMutationVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { recordedAs } from '@/shell/graphql/request';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { setUserData } from '@/store/user';
import { UserFragment } from '../fragments';
import { type Callbacks, watchLatestOfEach, whileLoading, worker } from '../worker';

export const UPDATE_USER = gql<UpdateUserMutation, UpdateUserMutationVariables>`
  mutation UpdateUser(
    $userId: String!
    $acceptedTos: Boolean
    $email: String
    $phoneNumber: String
    $fullName: String
  ) {
    data: updateUser(
      userId: $userId
      acceptedTos: $acceptedTos
      email: $email
      phoneNumber: $phoneNumber
      fullName: $fullName
    ) {
      ...UserFragment
    }
  }
  ${UserFragment}
`;

/** Only the fields that have changed, since another phone may have changed the others. */
type Payload = {
  variables: { userId: string; fullName?: string; phoneNumber?: string };
} & Callbacks;

export const setAccountInformation = createAction<Payload>(apiActionsTypes.setAccountInformation);

export const setAccountInformationWorker = whileLoading(
  'submittingAccountInformation',
  worker<Payload>(function* ({ variables }, { mutate }) {
    const user = yield* mutate(UPDATE_USER, variables, {
      alerts: 'always',
      ...recordedAs(AnalyticsObject.USER_INFORMATION, AnalyticsAction.UPDATED),
    });
    if (user) yield* put(setUserData({ ...user, email: user.email ?? '' }));
  }),
);

export const setAccountInformationWatcher = watchLatestOfEach(
  apiActionsTypes.setAccountInformation,
  ({ variables }) => variables.userId,
  setAccountInformationWorker,
);
