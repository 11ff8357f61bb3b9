import { createAction } from '@reduxjs/toolkit';
import { put, select } from 'typed-redux-saga';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type { getPanelQuery, getPanelQueryVariables } from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { addOrUpdatePanelData } from '@/store/multiPanels';
import { specificPanelSelector } from '@/store/selectors';
import { type Callbacks, homeWorker, watchLatest } from '../worker';
import { GET_FIRMWARE_VERSION } from './getFirmwareVersion';

export const GET_PANEL_INFO = gql<getPanelQuery, getPanelQueryVariables>`
  query getPanel($panelId: ID!) {
    data: getPanel(panelId: $panelId) {
      panelId
      serialNumber
      firmwareVersion
    }
  }
`;

type Payload = { variables: { panelId: string } } & Callbacks;

export const getPanelInfo = createAction<Payload>(apiActionsTypes.getPanelInfo);

/** A serial number never changes; the firmware does. */
export const getPanelInfoWorker = homeWorker<Payload>(function* ({ variables }, { query }) {
  const stored = yield* select(specificPanelSelector(variables.panelId));
  const panel = stored?.serialNumber
    ? yield* query(GET_FIRMWARE_VERSION, variables, { alerts: 'ifRefused' })
    : yield* query(GET_PANEL_INFO, variables, { alerts: 'ifRefused' });
  yield* put(addOrUpdatePanelData(panel));
});

export const getPanelInfoWatcher = watchLatest(apiActionsTypes.getPanelInfo, getPanelInfoWorker);
