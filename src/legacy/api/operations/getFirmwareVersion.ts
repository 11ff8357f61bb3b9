/*
 * Refreshes the firmware version of a single panel, which getContactInfo also requests once the
 * other contact data is known.
 */
import { createAction } from '@reduxjs/toolkit';
import { put } from 'typed-redux-saga';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import { asDocument } from '@/shell/graphql/gql';
import { addOrUpdatePanelData, type MultiPanelData } from '@/store/multiPanels';
import { type Callbacks, homeWorker, watchLatest } from '../worker';

/**
 * The panelId is asked for again in the answer because the worker stores that answer as it is, and
 * the entry has to say which panel it belongs to.
 */
export const GET_FIRMWARE_VERSION = asDocument<
  { data: Pick<MultiPanelData, 'panelId' | 'firmwareVersion'> | null },
  { panelId: string }
>(`
  query getPanel($panelId: ID!) {
    data: getPanel(panelId: $panelId) {
      panelId
      firmwareVersion
    }
  }
`);

type Payload = { variables: { panelId: string } } & Pick<Callbacks, 'onComplete'>;

export const getFirmwareVersion = createAction<Payload>(apiActionsTypes.getFirmwareVersion);

export const getFirmwareVersionWorker = homeWorker<Payload>(function* ({ variables }, { query }) {
  // The inner query runs to its end first; if it throws, nothing is put.
  yield* put(
    addOrUpdatePanelData(yield* query(GET_FIRMWARE_VERSION, variables, { alerts: 'ifRefused' })),
  );
});

export const getFirmwareVersionWatcher = watchLatest(
  apiActionsTypes.getFirmwareVersion,
  getFirmwareVersionWorker,
);
