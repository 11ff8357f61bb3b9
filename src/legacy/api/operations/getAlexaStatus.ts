/*
 * Finds out whether Alexa is linked and which addresses link it, and keeps both in the user data.
 * Two watchers listen to the same action type, so one dispatch starts two separate queries.
 * Neither waits for the other, and they write different fields, so the answers may land in either
 * order.
 */
import { createAction } from '@reduxjs/toolkit';
import { put } from 'typed-redux-saga';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type { getAlexaStatusQuery, getAlexaUrlQuery } from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { setUserData } from '@/store/user';
import { type Callbacks, watchLatest, worker } from '../worker';

export const GET_ALEXA_STATUS = gql<getAlexaStatusQuery>`
  query getAlexaStatus {
    data: currentUser {
      email
      alexaEnabled
    }
  }
`;

/** The links that start account linking; both hold "{{redirectUri}}" in place of the app's address. */
export const GET_ALEXA_URL = gql<getAlexaUrlQuery>`
  query getAlexaUrl {
    data: getAlexaUrl {
      alexaApp
      lwaFallback
    }
  }
`;

/**
 * The action may be dispatched with no payload at all, so the workers below must not read fields
 * from it unguarded.
 */
type Payload = Pick<Callbacks, 'onError' | 'alerts'> | undefined;

/** One action asks whether the assistant is linked, and for the addresses that link it. */
export const getAlexaStatus = createAction<Payload>(apiActionsTypes.getAlexaStatus);
/**
 * The same action creator under a second name: dispatching both names sends the same action type
 * twice.
 */
export const getAlexaUrls = getAlexaStatus;

export const getAlexaStatusWorker = worker<Payload>(function* (_, { query }) {
  const { email, alexaEnabled } = yield* query(GET_ALEXA_STATUS, {}, { alerts: 'ifRefused' });
  yield* put(setUserData({ email: email ?? '', alexaEnabled }));
});

export const getAlexaUrlsWorker = worker<Payload>(function* (_, { query }) {
  const { alexaApp, lwaFallback } = yield* query(GET_ALEXA_URL, {}, { alerts: 'ifRefused' });
  yield* put(setUserData({ alexaApp, lwaFallback }));
});

export const getAlexaStatusWatcher = watchLatest(
  apiActionsTypes.getAlexaStatus,
  getAlexaStatusWorker,
);
export const getAlexaUrlsWatcher = watchLatest(apiActionsTypes.getAlexaStatus, getAlexaUrlsWorker);
