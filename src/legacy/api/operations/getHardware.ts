import { createAction } from '@reduxjs/toolkit';
import { put } from 'typed-redux-saga';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  getHardwareQuery,
  getHardwareQueryVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { updatePanelHardwareData } from '@/store/multiPanels';
import { type Callbacks, homeWorker, watchLatest } from '../worker';

export const GET_HARDWARE = gql<getHardwareQuery, getHardwareQueryVariables>`
  query getHardware($panelId: ID!) {
    data: getPanel(panelId: $panelId) {
      hardware {
        hardwareId
        brand
        model
        type
        location
        storageCapacity
        storageCapacityUnit
        storageCapacityQty
        storageCapacityKwh
        additionalInfo {
          serialNumber
          partNumber
          batteryBackupReservePct
          batteryOperatingMode
          teslaGatewayPassword
          teslaVersion
          hardwareLabelBarcodeData
        }
      }
    }
  }
`;

type Payload = { variables: { panelId: string } } & Callbacks;

export const getHardware = createAction<Payload>(apiActionsTypes.getHardware);

export const getHardwareWorker = homeWorker<Payload>(function* ({ variables }, { query }) {
  const { hardware } = yield* query(GET_HARDWARE, variables, { alerts: 'ifRefused' });
  if (hardware) yield* put(updatePanelHardwareData({ panelId: variables.panelId, hardware }));
});

export const getHardwareWatcher = watchLatest(apiActionsTypes.getHardware, getHardwareWorker);
