import { createAction } from '@reduxjs/toolkit';
import { put } from 'typed-redux-saga';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  getBuildingUtilityRatePlanQuery,
  getBuildingUtilityRatePlanQueryVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { setBuildingData } from '@/store/building';
import { type Callbacks, homeWorker, watchLatest } from '../worker';

export const GET_BUILDING_UTILITY_RATE_PLAN = gql<
  getBuildingUtilityRatePlanQuery,
  getBuildingUtilityRatePlanQueryVariables
>`
  query getBuildingUtilityRatePlan($buildingId: String!) {
    data: currentUser {
      building: specificBuilding(buildingId: $buildingId) {
        buildingUtilityRatePlan {
          flatRatePlan {
            type
            flatRate
          }
          timeOfUsePlan {
            type
            periods {
              fromDay
              toDay
              fromHour
              toHour
              rate
            }
          }
        }
      }
    }
  }
`;

type Payload = { variables: { buildingId: string } } & Callbacks;

export const getBuildingUtilityRatePlan = createAction<Payload>(
  apiActionsTypes.getBuildingUtilityRatePlan,
);

export const getBuildingUtilityRatePlanWorker = homeWorker<Payload>(function* (
  { variables },
  { query },
) {
  const { building } = yield* query(GET_BUILDING_UTILITY_RATE_PLAN, variables, {
    alerts: 'ifRefused',
  });
  yield* put(setBuildingData({ buildingUtilityRatePlan: building.buildingUtilityRatePlan }));
});

export const getBuildingUtilityRatePlanWatcher = watchLatest(
  apiActionsTypes.getBuildingUtilityRatePlan,
  getBuildingUtilityRatePlanWorker,
);
