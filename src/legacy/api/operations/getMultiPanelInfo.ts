import { createAction } from '@reduxjs/toolkit';
import { put, select } from 'typed-redux-saga';
import { getMultiPanelSpaces } from '@/core/utilities';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  getMultiPanelInfoQuery,
  getMultiPanelInfoQueryVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { batchActions } from '@/store/batchActions';
import { bulkUpdateMultiPanelsData } from '@/store/multiPanels';
import {
  allPanelSpacesSelector,
  buildingHasWexoDriveSelector,
  buildingIdSelector,
} from '@/store/selectors';
import { bulkUpdateSpacesData } from '@/store/spaces';
import { bulkUpdateWexoDrives } from '@/store/wexoDrive';
import { getWexoDrivesFromPanel } from '../wexoDrives';
import { type Callbacks, homeWorker, watchLatest } from '../worker';

export const GET_MULTI_PANEL_INFO = gql<getMultiPanelInfoQuery, getMultiPanelInfoQueryVariables>`
  query getMultiPanelInfo($buildingId: String!, $buildingHasWexoDrive: Boolean!) {
    data: currentUser {
      building: specificBuilding(buildingId: $buildingId) {
        multiPanels {
          panelId
          serialNumber
          firmwareVersion
          spaces @include(if: $buildingHasWexoDrive) {
            spaceId
            hasWexoDrive
            hardware {
              hardwareId
              type
              wexoDrive {
                softwareVersion
              }
              additionalInfo {
                serialNumber
              }
            }
          }
        }
      }
    }
  }
`;

export const getMultiPanelInfo = createAction<Callbacks>(apiActionsTypes.getMultiPanelInfo);

export const getMultiPanelInfoWorker = homeWorker<Callbacks>(function* (_, { query }) {
  const buildingId = yield* select(buildingIdSelector);
  const buildingHasWexoDrive = yield* select(buildingHasWexoDriveSelector);
  const { building } = yield* query(
    GET_MULTI_PANEL_INFO,
    { buildingId, buildingHasWexoDrive },
    { alerts: 'ifRefused' },
  );
  const [panels, spaces] = getMultiPanelSpaces(building.multiPanels);
  const stored = yield* select(allPanelSpacesSelector);
  yield* put(
    batchActions([
      bulkUpdateMultiPanelsData({ multipanelData: panels, buildingId }),
      ...(buildingHasWexoDrive
        ? [
            // A charger's record also holds fields of its circuit, which this answer doesn't bring.
            bulkUpdateWexoDrives({
              wexoDrives: getWexoDrivesFromPanel(
                spaces.map((space) => ({ ...stored[space.spaceId], ...space })),
              ),
            }),
            bulkUpdateSpacesData(spaces),
          ]
        : []),
    ]),
  );
});

export const getMultiPanelInfoWatcher = watchLatest(
  apiActionsTypes.getMultiPanelInfo,
  getMultiPanelInfoWorker,
);
