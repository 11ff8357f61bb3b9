import { createAction } from '@reduxjs/toolkit';
import { put, select } from 'redux-saga/effects';
import { AnalyticsAction, AnalyticsObject } from '@/legacy/store/analyticsVocabulary';
import type { BuildingState } from '@/legacy/store/building';
import { buildingSelector } from '@/legacy/store/selectors';
import { updateRatePlan } from '@/legacy/store/wexoDrive';
import { apiActionsTypes } from '../actionTypes';
import type {
  getRatePlanDetailsQuery,
  getRatePlanDetailsQueryVariables,
} from '../generated/graphql';
import { gql } from '../gql';
import { recordedAs } from '../request';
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
  const { zipcode }: BuildingState = yield select(buildingSelector);
  const { tariffName, tariffCode, utilityName, ...schedule } = yield* query(
    GET_RATE_PLAN_DETAILS,
    variables,
    recordedAs(AnalyticsObject.RATE_PLAN_DETAILS, AnalyticsAction.GET),
  );
  yield put(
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
