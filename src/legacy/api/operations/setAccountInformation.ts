import { createAction } from '@reduxjs/toolkit';
import { put } from 'redux-saga/effects';
import { AnalyticsAction, AnalyticsObject } from '@/legacy/store/analyticsVocabulary';
import { setUserData } from '@/legacy/store/user';
import { apiActionsTypes } from '../actionTypes';
import { UserFragment } from '../fragments';
import type { UpdateUserMutation, UpdateUserMutationVariables } from '../generated/graphql';
import { gql } from '../gql';
import { recordedAs } from '../request';
import { type Callbacks, watchLatest, whileLoading, worker } from '../worker';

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

type Payload = {
  variables: { userId: string; fullName: string; phoneNumber: string };
} & Callbacks;

export const setAccountInformation = createAction<Payload>(apiActionsTypes.setAccountInformation);

export const setAccountInformationWorker = whileLoading(
  'submittingAccountInformation',
  worker<Payload>(function* ({ variables }, { mutate }) {
    const user = yield* mutate(
      UPDATE_USER,
      variables,
      recordedAs(AnalyticsObject.USER_INFORMATION, AnalyticsAction.UPDATED),
    );
    if (user) yield put(setUserData({ ...user, email: user.email ?? '' }));
  }),
);

export const setAccountInformationWatcher = watchLatest(
  apiActionsTypes.setAccountInformation,
  setAccountInformationWorker,
);
