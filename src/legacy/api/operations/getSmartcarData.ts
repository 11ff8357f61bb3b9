import { createAction } from '@reduxjs/toolkit';
import { put, select } from 'typed-redux-saga';
import { MINUTE_TO_MILLISECONDS } from '@/core/constants';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  getSmartcarAuthUrlForDriveQuery,
  getSmartcarAuthUrlForDriveQueryVariables,
  getSmartcarDataQuery,
  smartcarConnectMutation,
  smartcarConnectMutationVariables,
  smartcarDisconnectMutation,
  smartcarDisconnectMutationVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { batchActions } from '@/store/batchActions';
import { SmartcarMode } from '@/store/schemaEnums';
import { availableWexoDrivesSelector, panelIdThatOwnsSpaceSelector } from '@/store/selectors';
import { updateSelectedWexoDrive } from '@/store/wexoDrive';
import { getSmartcarMeasurements } from '../chargerQueries';
import { generatePollingQuery, generateStartPollingActionFunction } from '../polling';
import { type Callbacks, homeWorker, watchLatest } from '../worker';

/** What the connected vehicle's maker tells about it. */
export const GET_SMARTCAR_DATA = gql<
  getSmartcarDataQuery,
  { panelId: string; hardwareIds?: string[] }
>`
  query getSmartcarData($panelId: ID!, $hardwareIds: [ID!]!) {
    data: getPanel(panelId: $panelId) {
      hardware(hardwareIds: $hardwareIds) {
        hardwareId
        wexoDrive {
          ${getSmartcarMeasurements()}
          smartcar {
            smartcarId
            status
            error {
              type
              code
              description
              resolution
              reauthenticationUrl
            }
          }
          hasSmartcarConnection
        }
      }
    }
  }
`;

/** The page on which the homeowner lets the app see the vehicle. */
export const GET_SMART_CAR_AUTH_URL_FOR_DRIVE = gql<
  getSmartcarAuthUrlForDriveQuery,
  getSmartcarAuthUrlForDriveQueryVariables
>`
  query getSmartcarAuthUrlForDrive(
    $panelId: ID!
    $hardwareId: ID!
    $brand: String
    $mode: SmartcarMode
    $useLocalRedirect: Boolean
  ) {
    data: getSmartcarAuthUrlForDrive(
      panelId: $panelId
      hardwareId: $hardwareId
      brand: $brand
      mode: $mode
      useLocalRedirect: $useLocalRedirect
    )
  }
`;

export const SmartCarAuthUrlModes = SmartcarMode;

export const SMARTCAR_CONNECT = gql<smartcarConnectMutation, smartcarConnectMutationVariables>`
  mutation smartcarConnect($code: String!, $panelId: ID!, $hardwareId: ID!) {
    data: smartcarConnect(code: $code, panelId: $panelId, hardwareId: $hardwareId)
  }
`;

export const SMARTCAR_DISCONNECT = gql<
  smartcarDisconnectMutation,
  smartcarDisconnectMutationVariables
>`
  mutation smartcarDisconnect($panelId: ID!, $hardwareId: ID!, $smartcarId: ID!) {
    data: smartcarDisconnect(panelId: $panelId, hardwareId: $hardwareId, smartcarId: $smartcarId)
  }
`;

type Payload = { variables: { panelId: string } } & Pick<Callbacks, 'onComplete' | 'alerts'>;

export const smartcarData = {
  getSmartcarDataOnce: createAction<Payload>(apiActionsTypes.getSmartcarData),
  getSmartcarDataStartPolling: generateStartPollingActionFunction<Payload>(
    apiActionsTypes.getSmartcarDataStartPolling,
    {
      time: MINUTE_TO_MILLISECONDS,
      stopPollingAction: apiActionsTypes.getSmartcarDataStopPolling,
    },
  ),
  getSmartcarDataStopPolling: createAction(apiActionsTypes.getSmartcarDataStopPolling),
};

/** A panel knows only its own chargers, so each panel that has one is asked. */
export const getSmartcarDataWorker = homeWorker<Payload>(function* ({ variables }, { query }) {
  const chargersByPanel = new Map<string, string[]>();
  for (const { hardwareId, spaceId } of (yield* select(availableWexoDrivesSelector)) ?? []) {
    const panelId = (yield* select(panelIdThatOwnsSpaceSelector(spaceId))) || variables.panelId;
    chargersByPanel.set(panelId, [...(chargersByPanel.get(panelId) ?? []), hardwareId]);
  }
  for (const [panelId, hardwareIds] of chargersByPanel) {
    const { hardware } = yield* query(
      GET_SMARTCAR_DATA,
      { panelId, hardwareIds },
      { alerts: 'ifRefused' },
    );
    yield* put(
      batchActions(
        hardware.flatMap(({ hardwareId, wexoDrive }) =>
          wexoDrive ? [updateSelectedWexoDrive({ hardwareId, data: wexoDrive })] : [],
        ),
      ),
    );
  }
});

export const getSmartcarDataWatcher = watchLatest(
  apiActionsTypes.getSmartcarData,
  getSmartcarDataWorker,
);

export const getSmartcarDataPollingWatcher = generatePollingQuery(
  getSmartcarDataWorker,
  apiActionsTypes.getSmartcarDataStartPolling,
  apiActionsTypes.getSmartcarDataStopPolling,
);
