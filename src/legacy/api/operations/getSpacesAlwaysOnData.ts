import { createAction } from '@reduxjs/toolkit';
import { put } from 'typed-redux-saga';
import { getMultiPanelSpaces } from '@/core/utilities';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  GetPanelSpacesAlwaysOnDataQuery,
  GetPanelSpacesAlwaysOnDataQueryVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { bulkUpdateSpacesData, nextMoment, type SpaceUpdate } from '@/store/spaces';
import { type Callbacks, homeWorker, watchLatest } from '../worker';

export const GET_SPACES_ALWAYS_ON_DATA = gql<
  GetPanelSpacesAlwaysOnDataQuery,
  GetPanelSpacesAlwaysOnDataQueryVariables
>`
  query GetPanelSpacesAlwaysOnData($buildingId: String!) {
    data: currentUser {
      building: specificBuilding(buildingId: $buildingId) {
        buildingId
        multiPanels {
          panelId
          spaces {
            spaceId
            name
            alwaysOn
            isSheddable
            isNeverBackup
            hasWexoDrive
            capabilities {
              branchAlwaysOnChange {
                enabled
                disabledReason
              }
            }
            branch {
              branchId
              location
              tabNumber
            }
          }
        }
      }
    }
  }
`;

type Payload = { variables: { buildingId: string } } & Callbacks<SpaceUpdate[]>;

export const getSpacesAlwaysOnData = createAction<Payload>(apiActionsTypes.getSpacesAlwaysOnData);

export const getSpacesAlwaysOnDataWorker = homeWorker<Payload, SpaceUpdate[]>(function* (
  { variables },
  { query },
) {
  const askedAt = nextMoment();
  const { building } = yield* query(GET_SPACES_ALWAYS_ON_DATA, variables, { alerts: 'ifRefused' });
  const [, spaces] = getMultiPanelSpaces(building.multiPanels);
  yield* put(bulkUpdateSpacesData(spaces, askedAt));
  return spaces;
});

export const getSpacesAlwaysOnDataWatcher = watchLatest(
  apiActionsTypes.getSpacesAlwaysOnData,
  getSpacesAlwaysOnDataWorker,
);
