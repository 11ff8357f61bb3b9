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
import { BatteryPredictionsFragment, MeasurementFragment } from '../fragments';
import { generatePollingQuery, generateStartPollingActionFunction } from '../polling';
import { type Api, homeWorker, type Saga } from '../worker';

/** How a circuit is backed up, and how long the battery lasts with each priority that it could have. */
export const SpacePriorityFragment = gql`
  fragment SpacePriorityFragment on Space {
    spaceId
    offGridPriority
    isSheddable
    isNeverBackup
    capabilities {
      branchPriorityChange {
        enabled
        disabledReason
      }
    }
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
`;

export const GET_SPACES_PRIORITY = gql<GetSpacesPriorityQuery, GetSpacesPriorityQueryVariables>`
  query GetSpacesPriority($panelId: ID!) {
    data: getPanel(panelId: $panelId) {
      panelId
      spaces {
        ...SpacePriorityFragment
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
  ${SpacePriorityFragment}
`;

type Payload = { variables: { panelId: string } };

export const spacesPriority = {
  getSpacesPriorityStartPolling: generateStartPollingActionFunction<Payload>(
    apiActionsTypes.getSpacesPriorityStartPolling,
  ),
  getSpacesPriorityStopPolling: createAction(apiActionsTypes.getSpacesPriorityStopPolling),
};

const storePriorities = (
  panelId: string,
  { spaces, battery }: NonNullable<GetSpacesPriorityQuery['data']>,
) =>
  batchActions([
    setBuildingData({ battery }),
    bulkUpdateSpacesData(spaces.map((space) => ({ ...space, panelId }))),
  ]);

export const getSpacesPriorityWorker = homeWorker<Payload>(function* ({ variables }, { query }) {
  const context: RequestContext = {
    alerts: 'ifRefused',
    ...recordedAs(AnalyticsObject.SPACE, AnalyticsAction.GET),
  };
  const panel = yield* query(GET_SPACES_PRIORITY, variables, context);
  yield* put(storePriorities(variables.panelId, panel));
});

/** In an outage a circuit that is moved goes dark, or comes back, at once. */
export const priorityChange: RequestContext = {
  ...recordedAs(AnalyticsObject.PRIORITIES, AnalyticsAction.UPDATED),
  alerts: 'always',
};

/** Moving one circuit changes how long the battery lasts for every other. */
export function* readPrioritiesBack(panelId: string, { readBack }: Api): Saga {
  const panel = yield* readBack(GET_SPACES_PRIORITY, { panelId });
  if (panel) yield* put(storePriorities(panelId, panel));
}

export const getSpacesPriorityWatcher = generatePollingQuery(
  getSpacesPriorityWorker,
  apiActionsTypes.getSpacesPriorityStartPolling,
  apiActionsTypes.getSpacesPriorityStopPolling,
);
