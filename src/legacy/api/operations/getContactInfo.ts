import { createAction } from '@reduxjs/toolkit';
import { put, select } from 'typed-redux-saga';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  getContactInfoQuery,
  getContactInfoQueryVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { batchActions } from '@/store/batchActions';
import { addOrUpdatePanelData } from '@/store/multiPanels';
import { emailSelector, mostUpstreamPanelSelector } from '@/store/selectors';
import { setUserData } from '@/store/user';
import { homeWorker, watchLatest } from '../worker';
import { getFirmwareVersion } from './getFirmwareVersion';

export const GET_CONTACT_INFO = gql<getContactInfoQuery, getContactInfoQueryVariables>`
  query getContactInfo($buildingId: String!, $panelId: ID!) {
    data: currentUser {
      email
      building: specificBuilding(buildingId: $buildingId) {
        buildingId
        multiPanels {
          panelId
          serialNumber
          firmwareVersion
          networkConnectivity {
            wifi
            ethernet
            cellular
            wifiSsid
            wifiRssi
            cellRssi
          }
          supportPhone
        }
        panel: specificPanel(panelId: $panelId) {
          panelId
          serialNumber
          firmwareVersion
          networkConnectivity {
            wifi
            ethernet
            cellular
            wifiSsid
            wifiRssi
            cellRssi
          }
          supportPhone
        }
      }
    }
  }
`;

type Payload = { variables: { buildingId: string; panelId: string } };

export const getContactInfo = createAction<Payload>(apiActionsTypes.getContactInfo);

/** Once contact data is known, only the firmware version is fetched: the rest seldom changes. */
export const getContactInfoWorker = homeWorker<Payload>(function* ({ variables }, { query }) {
  const { panelId } = variables;
  const knownEmail = yield* select(emailSelector);
  const mainPanel = yield* select(mostUpstreamPanelSelector);
  if (
    knownEmail &&
    mainPanel?.serialNumber &&
    mainPanel.supportPhone &&
    mainPanel.networkConnectivity
  ) {
    yield* put(getFirmwareVersion({ variables: { panelId } }));
    return;
  }
  const { email, building } = yield* query(GET_CONTACT_INFO, variables, { alerts: 'ifRefused' });
  yield* put(
    batchActions([
      setUserData({ email: email ?? '' }),
      addOrUpdatePanelData({ ...building.panel, panelId }),
    ]),
  );
});

export const getContactInfoWatcher = watchLatest(
  apiActionsTypes.getContactInfo,
  getContactInfoWorker,
);
