import { createAction } from '@reduxjs/toolkit';
import { LOADING_DELAY } from '@/platform/environment';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  SendBreakerScheduleMutation,
  SendBreakerScheduleMutationVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { recordedAs } from '@/shell/graphql/request';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { type Callbacks, watchEvery, worker } from '../worker';

export const SEND_BREAKER_SCHEDULE = gql<
  SendBreakerScheduleMutation,
  SendBreakerScheduleMutationVariables
>`
  mutation SendBreakerSchedule(
    $panelId: ID!
    $sendToInstaller: Boolean
    $sendToHomeowners: Boolean
    $sendToEmails: [String!]
  ) {
    sendBreakerSchedule(
      panelId: $panelId
      sendToInstaller: $sendToInstaller
      sendToHomeowners: $sendToHomeowners
      sendToEmails: $sendToEmails
    )
  }
`;

type Payload = { variables: SendBreakerScheduleMutationVariables } & Callbacks;

export const sendBreakerSchedule = createAction<Payload>(apiActionsTypes.sendBreakerSchedule);

export const sendBreakerScheduleWorker = worker<Payload>(function* ({ variables }, { mutate }) {
  yield* mutate(SEND_BREAKER_SCHEDULE, variables, {
    alerts: 'always',
    ...recordedAs(AnalyticsObject.BREAKER_MAP, AnalyticsAction.SENT),
    minDelay: LOADING_DELAY,
  });
});

/** The maps of all panels of a home are sent at once, so none may cancel another. */
export const sendBreakerScheduleWatcher = watchEvery(
  apiActionsTypes.sendBreakerSchedule,
  sendBreakerScheduleWorker,
);
