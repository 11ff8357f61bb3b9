import { createAction } from '@reduxjs/toolkit';
import { put, select } from 'typed-redux-saga';
import { MINUTE_TO_MILLISECONDS } from '@/core/constants';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type { getSmartcarDataQuery } from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { batchActions } from '@/store/batchActions';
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
