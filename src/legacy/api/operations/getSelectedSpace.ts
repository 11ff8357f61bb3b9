import { createAction } from '@reduxjs/toolkit';
import { put } from 'typed-redux-saga';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type { GetSpaceQuery, GetSpaceQueryVariables } from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { recordedAs } from '@/shell/graphql/request';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { nextMoment, updateSpaceData } from '@/store/spaces';
import { tellingCircuitStates } from '../circuitStates';
import { generatePollingQuery, generateStartPollingActionFunction } from '../polling';
import { homeWorker } from '../worker';

export const GET_SELECTED_SPACE = gql<GetSpaceQuery, GetSpaceQueryVariables>`
  query GetSpace($panelId: ID!, $spaceId: ID!) {
    data: getSpace(panelId: $panelId, spaceId: $spaceId) {
      spaceId
      name
      state
      kizControlState
      capabilities {
        branchStateChange {
          enabled
          disabledReason
        }
      }
      latestMeasurement(type: POWER) {
        value
        unit
      }
      appliances {
        applianceId
        name
        icon
      }
    }
  }
`;

type Payload = { panelId: string; spaceId: string };

export const getSelectedSpace = {
  getSelectedSpaceStartPolling: generateStartPollingActionFunction<Payload>(
    apiActionsTypes.getSpaceAppliancesStartPolling,
  ),
  getSelectedSpaceStopPolling: createAction(apiActionsTypes.getSpaceAppliancesStopPolling),
};

export const getSelectedSpaceWorker = homeWorker<Payload>(function* (
  { panelId, spaceId },
  { query },
) {
  const askedAt = nextMoment();
  const space = yield* query(
    GET_SELECTED_SPACE,
    { panelId, spaceId },
    { alerts: 'ifRefused', ...recordedAs(AnalyticsObject.SPACE, AnalyticsAction.UPDATED) },
  );
  yield* put(updateSpaceData(space, askedAt));
});

export const getSelectedSpacePollingWatcher = generatePollingQuery(
  tellingCircuitStates(getSelectedSpaceWorker),
  apiActionsTypes.getSpaceAppliancesStartPolling,
  apiActionsTypes.getSpaceAppliancesStopPolling,
);
