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
import { buildingSelector, ratePlanMasterTariffIdSelector } from '@/store/selectors';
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

export const getRatePlanDetailsWorker = homeWorker<Payload>(function* ({ variables }, { query }) {
  const { zipcode, utilityRatePlan } = yield* select(buildingSelector);
  const { tariffName, tariffCode, utilityName, ...schedule } = yield* query(
    GET_RATE_PLAN_DETAILS,
    variables,
    {
      ...recordedAs(AnalyticsObject.RATE_PLAN_DETAILS, AnalyticsAction.GET),
      retry: getRatePlanDetails({ variables }),
    },
  );
  // The plan may have been changed or removed meanwhile.
  if ((yield* select(ratePlanMasterTariffIdSelector)) !== utilityRatePlan) return;
  yield* put(
    updateRatePlan({
      ...schedule,
      zipcode,
      name: tariffName,
      code: tariffCode,
      company: utilityName,
    }),
  );
});

export const getRatePlanDetailsWatcher = watchLatest(
  apiActionsTypes.getRatePlanDetails,
  getRatePlanDetailsWorker,
);
