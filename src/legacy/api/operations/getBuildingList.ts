/*
 * Loads the user's homes, with their panels and spaces, into the list of user buildings. One
 * worker serves both the single request and the poll, and the store is updated only after the
 * query has answered.
 */
import { createAction } from '@reduxjs/toolkit';
import { put } from 'typed-redux-saga';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  getAcceptedBuildingsStateInfoQuery,
  getBuildingsListQuery,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { bulkUpdateUserBuildings } from '@/store/userBuildings';
import {
  generatePollingQuery,
  generateStartPollingActionFunction,
  type PollingContext,
} from '../polling';
import { watchLatest, worker } from '../worker';

/**
 * Asks for the latest power measurement of each space in each panel of each home, which makes it
 * far heavier than the query below. An upstream panel is given by its id alone.
 */
export const GET_BUILDINGS_LIST = gql<getBuildingsListQuery>`
  query getBuildingsList {
    data: currentUser {
      userId
      buildings {
        name
        buildingId
        streetLine
        accepted
        hasWexoDrive
        multiPanels {
          panelId
          name
          serialNumber
          outstandingOnboarding
          spaces {
            spaceId
            state
            isSheddable
            hasWexoDrive
            latestMeasurement(type: POWER) {
              value
              unit
            }
          }
          upstreamPanel {
            panelId
          }
        }
      }
    }
  }
`;

/** Which homes still wait for the user to accept them. */
export const GET_ACCEPTED_BUILDINGS_STATE_INFO = gql<getAcceptedBuildingsStateInfoQuery>`
  query getAcceptedBuildingsStateInfo {
    data: currentUser {
      userId
      buildings {
        buildingId
        accepted
      }
    }
  }
`;

/**
 * The buildingId stands at the top level here, not under variables as in the payload of
 * currentUser.
 */
type Payload = { buildingId: string } & PollingContext;

export const buildingList = {
  getBuildingList: createAction<Payload>(apiActionsTypes.getBuildingList),
  getBuildingListStartPolling: generateStartPollingActionFunction<Payload>(
    apiActionsTypes.getBuildingListStartPolling,
  ),
  getBuildingListStopPolling: createAction(apiActionsTypes.getBuildingListStopPolling),
};

export const getBuildingListWorker = worker<Payload>(function* ({ buildingId }, { query }) {
  const { buildings } = yield* query(GET_BUILDINGS_LIST, { buildingId }, { alerts: 'ifRefused' });
  yield* put(bulkUpdateUserBuildings(buildings));
});

export const getBuildingListWatcher = watchLatest(
  apiActionsTypes.getBuildingList,
  getBuildingListWorker,
);

/**
 * Nothing here tells a forced first query from a poll, unlike in currentUserWorker: the plain
 * worker is passed on, so errors are treated alike in both.
 */
export const getBuildingListPollingWatcher = generatePollingQuery(
  getBuildingListWorker,
  apiActionsTypes.getBuildingListStartPolling,
  apiActionsTypes.getBuildingListStopPolling,
  apiActionsTypes.getBuildingList,
);
