import { createAction } from '@reduxjs/toolkit';
import { call, delay, put, race, select } from 'typed-redux-saga';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  GetSpacesPriorityQuery,
  GetSpacesPriorityQueryVariables,
} from '@/shell/graphql/generated/graphql';
import { type Document, gql } from '@/shell/graphql/gql';
import { type DataOf, type RequestContext, recordedAs } from '@/shell/graphql/request';
import { isUnanswered } from '@/shell/graphql/requestErrors';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { batchActions } from '@/store/batchActions';
import { setBuildingData } from '@/store/building';
import { forgetStates } from '@/store/circuitStates';
import { PanelState } from '@/store/onboarding';
import { specificPanelSelector } from '@/store/selectors';
import { bulkUpdateSpacesData, nextMoment } from '@/store/spaces';
import { BatteryPredictionsFragment, MeasurementFragment } from '../fragments';
import { generatePollingQuery, generateStartPollingActionFunction } from '../polling';
import { type Api, homeWorker, type Saga } from '../worker';

/**
 * How a circuit is backed up, and how long the battery lasts with each priority that the circuit
 * could have. Its state comes along, because in an outage the priority decides whether it is on.
 */
export const SpacePriorityFragment = gql`
  fragment SpacePriorityFragment on Space {
    spaceId
    state
    kizControlState
    latestMeasurement(type: POWER) {
      value
      unit
    }
    offGridPriority
    isSheddable
    isNeverBackup
    capabilities {
      branchStateChange {
        enabled
        disabledReason
      }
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
  askedAt: number,
) =>
  batchActions([
    setBuildingData({ battery }),
    bulkUpdateSpacesData(
      spaces.map((space) => ({ ...space, panelId })),
      askedAt,
    ),
  ]);

export const getSpacesPriorityWorker = homeWorker<Payload>(function* ({ variables }, { query }) {
  const context: RequestContext = {
    alerts: 'ifRefused',
    ...recordedAs(AnalyticsObject.SPACE, AnalyticsAction.GET),
  };
  const askedAt = nextMoment();
  const panel = yield* query(GET_SPACES_PRIORITY, variables, context);
  yield* put(storePriorities(variables.panelId, panel, askedAt));
});

/** The limit for reading the priorities back: the user has already waited for the change in vain. */
const PATIENCE = 3000;

/** In an outage, a new priority can switch the circuit at once, so the known state is forgotten. */
export function* changePriorities<Result, Variables extends { panelId: string }>(
  document: Document<Result, Variables>,
  variables: Variables,
  spaceIds: string[],
  api: Api,
): Saga<DataOf<Result>> {
  const panel = yield* select(specificPanelSelector(variables.panelId));
  const moved = panel?.state === PanelState.ISLANDED ? spaceIds : [];
  yield* put(forgetStates(moved));
  try {
    const answer = yield* api.mutate(document, variables, {
      ...recordedAs(AnalyticsObject.PRIORITIES, AnalyticsAction.UPDATED),
      alerts: 'always',
      thing: `priority of ${spaceIds[0]}`,
    });
    // A poll may have read the circuits' states before the panel made the change.
    yield* put(forgetStates(moved));
    return answer;
  } catch (error) {
    // The change may have been made, so the priorities are read before the caller gets the failure.
    if (isUnanswered(error)) {
      yield* race([call(readPrioritiesBack, variables.panelId, api), delay(PATIENCE)]);
    }
    throw error;
  }
}

/** One circuit's new priority changes how long the battery lasts for all others. */
export function* readPrioritiesBack(panelId: string, { readBack }: Api): Saga {
  const askedAt = nextMoment();
  const panel = yield* readBack(GET_SPACES_PRIORITY, { panelId });
  if (panel) yield* put(storePriorities(panelId, panel, askedAt));
}

export const getSpacesPriorityWatcher = generatePollingQuery(
  getSpacesPriorityWorker,
  apiActionsTypes.getSpacesPriorityStartPolling,
  apiActionsTypes.getSpacesPriorityStopPolling,
);
