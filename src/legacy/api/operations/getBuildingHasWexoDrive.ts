import { createAction } from '@reduxjs/toolkit';
import { put } from 'typed-redux-saga';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  getBuildingHasWexoDriveDataQuery,
  getBuildingHasWexoDriveDataQueryVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { setBuildingData } from '@/store/building';
import { type Callbacks, homeWorker, watchLatest } from '../worker';

export const GET_BUILDING_HAS_WEXO_DRIVE = gql<
  getBuildingHasWexoDriveDataQuery,
  getBuildingHasWexoDriveDataQueryVariables
>`
  query getBuildingHasWexoDriveData($buildingId: String!) {
    data: currentUser {
      building: specificBuilding(buildingId: $buildingId) {
        hasWexoDrive
      }
    }
  }
`;

type Payload = { variables: { buildingId: string } } & Callbacks;

export const getBuildingHasWexoDrive = createAction<Payload>(
  apiActionsTypes.getBuildingHasWexoDrive,
);

export const getBuildingHasWexoDriveWorker = homeWorker<Payload>(function* (
  { variables },
  { query },
) {
  const { building } = yield* query(GET_BUILDING_HAS_WEXO_DRIVE, variables, {
    alerts: 'ifRefused',
  });
  yield* put(setBuildingData({ hasWexoDrive: building.hasWexoDrive }));
});

export const getBuildingHasWexoDriveWatcher = watchLatest(
  apiActionsTypes.getBuildingHasWexoDrive,
  getBuildingHasWexoDriveWorker,
);
