/*
 * Fetches the account details of the user for a given building and stores them as user data.
 */
import { createAction } from '@reduxjs/toolkit';
import { put } from 'typed-redux-saga';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import { setUserData } from '@/store/user';
import { GET_ACCOUNT_INFORMATION } from '../documents';
import { type Callbacks, watchLatest, worker } from '../worker';

type Payload = { variables: { buildingId: string } } & Callbacks;

export const getAccountInformation = createAction<Payload>(apiActionsTypes.getAccountInformation);

export const getAccountInformationWorker = worker<Payload>(function* ({ variables }, { query }) {
  // The building is split off so that it doesn't end up among the user data; the remaining fields
  // are stored as they come, except that a null email becomes an empty string.
  const {
    building: _,
    email,
    ...user
  } = yield* query(GET_ACCOUNT_INFORMATION, variables, { alerts: 'ifRefused' });
  yield* put(setUserData({ ...user, email: email ?? '' }));
});

export const getAccountInformationWatcher = watchLatest(
  apiActionsTypes.getAccountInformation,
  getAccountInformationWorker,
);
