import { createAction } from '@reduxjs/toolkit';
import { put } from 'typed-redux-saga';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  GetRoomsBasicInfoQuery,
  GetRoomsBasicInfoQueryVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { updateRooms } from '@/store/building';
import { type Callbacks, homeWorker, watchLatest } from '../worker';

export const GET_ROOMS_BASIC_INFO = gql<GetRoomsBasicInfoQuery, GetRoomsBasicInfoQueryVariables>`
  query GetRoomsBasicInfo($buildingId: String!) {
    data: currentUser {
      building: specificBuilding(buildingId: $buildingId) {
        buildingId
        name
        rooms {
          roomId
          name
          spaces {
            spaceId
            name
            state
            latestMeasurement(type: POWER) {
              value
              unit
            }
          }
        }
      }
    }
  }
`;

type Payload = { variables: { buildingId: string } } & Callbacks;

export const getRoomsBasicInfo = createAction<Payload>(apiActionsTypes.getRoomsBasicInfo);

export const getRoomsBasicInfoWorker = homeWorker<Payload>(function* (
  { variables: { buildingId } },
  { query },
) {
  const { building } = yield* query(GET_ROOMS_BASIC_INFO, { buildingId }, { alerts: 'ifRefused' });
  yield* put(updateRooms(building.rooms));
});

export const getRoomsBasicInfoWatcher = watchLatest(
  apiActionsTypes.getRoomsBasicInfo,
  getRoomsBasicInfoWorker,
);
