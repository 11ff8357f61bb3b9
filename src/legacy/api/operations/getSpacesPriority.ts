import { createAction } from '@reduxjs/toolkit';
import { put } from 'typed-redux-saga';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  GetSpacesPriorityQuery,
  GetSpacesPriorityQueryVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { type RequestContext, recordedAs } from '@/shell/graphql/request';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { batchActions } from '@/store/batchActions';
import { setBuildingData } from '@/store/building';
import { bulkUpdateSpacesData } from '@/store/spaces';
import { BatteryPredictionsFragment, MeasurementFragment, SpaceFragment } from '../fragments';
import { generatePollingQuery, generateStartPollingActionFunction } from '../polling';
import { type Api, homeWorker, type Saga } from '../worker';

export const GET_SPACES_PRIORITY = gql<GetSpacesPriorityQuery, GetSpacesPriorityQueryVariables>`
  query GetSpacesPriority($panelId: ID!) {
    data: getPanel(panelId: $panelId) {
      panelId
      spaces {
        ...SpaceFragment
        batteryTimeRemainingPossibilities {
          NON_ESSENTIAL {
            ...BatteryPredictionsFragment
          }
          LOW {
            ...BatteryPredictionsFragment
          }
          HIGH {
            ...BatteryPredictionsFragment
          }
        }
      }
      battery {
        capacity
        predictions {
          ...BatteryPredictionsFragment
        }
        latestMeasurementStateOfEnergy: latestMeasurement(type: STATE_OF_ENERGY) {
          ...MeasurementFragment
        }
      }
    }
  }
  ${BatteryPredictionsFragment}
  ${MeasurementFragment}
  ${SpaceFragment}
`;

type Payload = { variables: { panelId: string } };

export const spacesPriority = {
  getSpacesPriorityStartPolling: generateStartPollingActionFunction<Payload>(
    apiActionsTypes.getSpacesPriorityStartPolling,
  ),
  getSpacesPriorityStopPolling: createAction(apiActionsTypes.getSpacesPriorityStopPolling),
};

/** Moving one circuit changes how long the battery lasts for every other. */
export function* loadPriorities(panelId: string, { query }: Api, context?: RequestContext): Saga {
  const { spaces, battery } = yield* query(GET_SPACES_PRIORITY, { panelId }, context);
  yield* put(
    batchActions([
      setBuildingData({ battery }),
      bulkUpdateSpacesData(spaces.map((space) => ({ ...space, panelId }))),
    ]),
  );
}

export const getSpacesPriorityWorker = homeWorker<Payload>(({ variables }, api) =>
  loadPriorities(variables.panelId, api, recordedAs(AnalyticsObject.SPACE, AnalyticsAction.GET)),
);

export const getSpacesPriorityWatcher = generatePollingQuery(
  getSpacesPriorityWorker,
  apiActionsTypes.getSpacesPriorityStartPolling,
  apiActionsTypes.getSpacesPriorityStopPolling,
);
