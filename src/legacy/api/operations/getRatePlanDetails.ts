import { createAction } from '@reduxjs/toolkit';
import { put, select } from 'typed-redux-saga';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  getRatePlanDetailsQuery,
  getRatePlanDetailsQueryVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { recordedAs } from '@/shell/graphql/request';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { ratePlanMasterTariffIdSelector } from '@/store/selectors';
import { updateRatePlan } from '@/store/wexoDrive';
import { type Callbacks, homeWorker, watchLatest } from '../worker';

export const GET_RATE_PLAN_DETAILS = gql<getRatePlanDetailsQuery, getRatePlanDetailsQueryVariables>`
  query getRatePlanDetails($masterTariffId: ID!, $panelId: ID!) {
    data: getRatePlanDetails(masterTariffId: $masterTariffId, panelId: $panelId) {
      tariffName
      tariffCode
      utilityName
      startTime
      endTime
      observeOnDays
    }
  }
`;

type Payload = { variables: { panelId: string; masterTariffId: string } } & Callbacks;

export const getRatePlanDetails = createAction<Payload>(apiActionsTypes.getRatePlanDetails);

export const getRatePlanDetailsWorker = homeWorker<Payload>(function* ({ variables }, { mutate }) {
  const utilityRatePlan = yield* select(ratePlanMasterTariffIdSelector);
  // Some plans have no details, which `query` would take for a failure.
  const details = yield* mutate(GET_RATE_PLAN_DETAILS, variables, {
    alerts: 'ifRefused',
    ...recordedAs(AnalyticsObject.RATE_PLAN_DETAILS, AnalyticsAction.GET),
  });
  // The plan may have been changed or removed meanwhile.
  if ((yield* select(ratePlanMasterTariffIdSelector)) !== utilityRatePlan) return;
  yield* put(
    updateRatePlan({
      name: details?.tariffName,
      code: details?.tariffCode,
      company: details?.utilityName,
      startTime: details?.startTime,
      endTime: details?.endTime,
      observeOnDays: details?.observeOnDays,
    }),
  );
});

export const getRatePlanDetailsWatcher = watchLatest(
  apiActionsTypes.getRatePlanDetails,
  getRatePlanDetailsWorker,
);
