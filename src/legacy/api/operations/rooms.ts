import { createAction } from '@reduxjs/toolkit';
import { put } from 'typed-redux-saga';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  createRoomMutation,
  createRoomMutationVariables,
  removeRoomMutation,
  removeRoomMutationVariables,
  updateRoomMutation,
  updateRoomMutationVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { type RequestContext, recordedAs } from '@/shell/graphql/request';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { addRoom, changeRoom, removeRoom } from '@/store/building';
import { type Callbacks, homeWorker, watchEvery, watchLatestOfEach, whileLoading } from '../worker';

export const CREATE_ROOM = gql<createRoomMutation, createRoomMutationVariables>`
  mutation createRoom($buildingId: ID!, $name: String!, $spaceIds: [ID!]) {
    data: createRoom(buildingId: $buildingId, name: $name, spaceIds: $spaceIds) {
      roomId
      name
      spaces {
        spaceId
      }
    }
  }
`;

export const UPDATE_ROOM = gql<updateRoomMutation, updateRoomMutationVariables>`
  mutation updateRoom($buildingId: ID!, $roomId: ID!, $name: String, $spaceIds: [ID!]) {
    data: updateRoom(buildingId: $buildingId, roomId: $roomId, name: $name, spaceIds: $spaceIds) {
      roomId
      name
      spaces {
        spaceId
      }
    }
  }
`;

export const DELETE_ROOM = gql<removeRoomMutation, removeRoomMutationVariables>`
  mutation removeRoom($buildingId: ID!, $roomId: ID!) {
    data: removeRoom(buildingId: $buildingId, roomId: $roomId)
  }
`;

type Payload<Variables, Result = void> = { variables: Variables } & Callbacks<Result>;
type Creation = Payload<createRoomMutationVariables, createRoomMutation['data']>;

export const createRoom = createAction<Creation>(apiActionsTypes.createRoom);
export const updateRoom = createAction<Payload<updateRoomMutationVariables>>(
  apiActionsTypes.updateRoom,
);
export const deleteRoom = createAction<Payload<removeRoomMutationVariables>>(
  apiActionsTypes.deleteRoom,
);

const contextOf = (action: AnalyticsAction): RequestContext => ({
  alerts: 'always',
  ...recordedAs(AnalyticsObject.ROOM, action),
});

export const createRoomWorker = whileLoading(
  'addUpdateOrRemoveRoom',
  homeWorker<Creation, createRoomMutation['data']>(function* ({ variables }, { mutate }) {
    const room = yield* mutate(CREATE_ROOM, variables, contextOf(AnalyticsAction.ADDED));
    if (room) yield* put(addRoom(room));
    return room;
  }),
);

export const updateRoomWorker = whileLoading(
  'addUpdateOrRemoveRoom',
  homeWorker<Payload<updateRoomMutationVariables>>(function* ({ variables }, { mutate }) {
    const room = yield* mutate(UPDATE_ROOM, variables, {
      ...contextOf(AnalyticsAction.UPDATED),
      thing: variables.roomId,
    });
    if (room) yield* put(changeRoom(room));
  }),
);

export const deleteRoomWorker = whileLoading(
  'addUpdateOrRemoveRoom',
  homeWorker<Payload<removeRoomMutationVariables>>(function* ({ variables }, { mutate }) {
    yield* mutate(DELETE_ROOM, variables, {
      ...contextOf(AnalyticsAction.DELETED),
      thing: variables.roomId,
    });
    yield* put(removeRoom({ roomId: variables.roomId }));
  }),
);

export const createRoomWatcher = watchEvery(apiActionsTypes.createRoom, createRoomWorker);
export const updateRoomWatcher = watchLatestOfEach(
  apiActionsTypes.updateRoom,
  ({ variables }) => variables.roomId,
  updateRoomWorker,
);
export const deleteRoomWatcher = watchEvery(apiActionsTypes.deleteRoom, deleteRoomWorker);
