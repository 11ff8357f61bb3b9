import { createAction } from '@reduxjs/toolkit';
import { put } from 'typed-redux-saga';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  getPanelNetworkConnectivityQuery,
  getPanelNetworkConnectivityQueryVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { addOrUpdatePanelData } from '@/store/multiPanels';
import { type Callbacks, homeWorker, watchLatest } from '../worker';

export const GET_PANEL_CONNECTIONS = gql<
  getPanelNetworkConnectivityQuery,
  getPanelNetworkConnectivityQueryVariables
>`
  query getPanelNetworkConnectivity($panelId: ID!) {
    data: getPanel(panelId: $panelId) {
      panelId
      networkConnectivity {
        wifi
        ethernet
        cellular
        wifiSsid
        wifiRssi
        cellRssi
      }
    }
  }
`;

type Payload = { variables: { panelId: string } } & Callbacks;

export const getPanelConnections = createAction<Payload>(apiActionsTypes.getPanelConnections);

export const getPanelConnectionsWorker = homeWorker<Payload>(function* ({ variables }, { query }) {
  yield* put(
    addOrUpdatePanelData(yield* query(GET_PANEL_CONNECTIONS, variables, { alerts: 'ifRefused' })),
  );
});

export const getPanelConnectionsWatcher = watchLatest(
  apiActionsTypes.getPanelConnections,
  getPanelConnectionsWorker,
);
