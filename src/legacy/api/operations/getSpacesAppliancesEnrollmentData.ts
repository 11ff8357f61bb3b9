import { createAction } from '@reduxjs/toolkit';
import { put } from 'typed-redux-saga';
import { SentryService } from '@/core/crashReports';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  GetSpacesAppliancesEnrollmentDataQuery,
  GetSpacesAppliancesEnrollmentDataQueryVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { bulkUpdateSpacesData } from '@/store/spaces';
import { generatePollingQuery, generateStartPollingActionFunction } from '../polling';
import { homeWorker, type Worker, watchLatest } from '../worker';

export const ApplianceFragment = gql`
  fragment ApplianceFragment on Space {
    appliances {
      applianceId
      name
      icon
      programEnrollmentData {
        applianceMonitoringState
        type
        brand
        model
        year
        additionalInfo
      }
    }
  }
`;

export const GET_SPACES_APPLIANCES_ENROLLMENT_DATA = gql<
  GetSpacesAppliancesEnrollmentDataQuery,
  GetSpacesAppliancesEnrollmentDataQueryVariables
>`
  query GetSpacesAppliancesEnrollmentData($panelId: ID!) {
    data: getPanel(panelId: $panelId) {
      spaces {
        spaceId
        ...ApplianceFragment
      }
    }
  }
  ${ApplianceFragment}
`;

type Payload = { variables: { panelId: string } };

export const spacesAppliancesEnrollmentData = {
  getSpacesAppliancesEnrollmentDataOnce: createAction<Payload>(
    apiActionsTypes.getSpacesAppliancesEnrollmentData,
  ),
  getSpacesAppliancesEnrollmentDataStartPolling: generateStartPollingActionFunction<Payload>(
    apiActionsTypes.getSpacesAppliancesEnrollmentDataStartPolling,
  ),
  getSpacesAppliancesEnrollmentDataStopPolling: createAction(
    apiActionsTypes.getSpacesAppliancesEnrollmentDataStopPolling,
  ),
};

const loadAppliances = homeWorker<Payload>(function* ({ variables }, { query }) {
  const { panelId } = variables;
  const { spaces } = yield* query(GET_SPACES_APPLIANCES_ENROLLMENT_DATA, variables, {
    alerts: 'never',
  });
  yield* put(bulkUpdateSpacesData((spaces ?? []).map((space) => ({ ...space, panelId }))));
});

/** The monitoring programme is an extra: no failure shows an alert, and its poll goes on. */
export const getSpacesAppliancesEnrollmentDataWorker: Worker<Payload> = function* (action) {
  try {
    yield* loadAppliances(action);
  } catch (error) {
    SentryService.captureException(error);
  }
};

export const getSpacesAppliancesEnrollmentDataWatcher = watchLatest(
  apiActionsTypes.getSpacesAppliancesEnrollmentData,
  getSpacesAppliancesEnrollmentDataWorker,
);

export const getSpacesAppliancesEnrollmentDataPollingWatcher = generatePollingQuery(
  getSpacesAppliancesEnrollmentDataWorker,
  apiActionsTypes.getSpacesAppliancesEnrollmentDataStartPolling,
  apiActionsTypes.getSpacesAppliancesEnrollmentDataStopPolling,
);
