import { createAction } from '@reduxjs/toolkit';
import { put, select } from 'typed-redux-saga';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  createWexoDrivePersonalizationMutation,
  createWexoDrivePersonalizationMutationVariables,
  updateWexoDrivePersonalizationMutation,
  updateWexoDrivePersonalizationMutationVariables,
} from '@/shell/graphql/generated/graphql';
import { asDocument, gql } from '@/shell/graphql/gql';
import { recordedAs } from '@/shell/graphql/request';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { batchActions } from '@/store/batchActions';
import { panelIdThatOwnsSpaceSelector } from '@/store/selectors';
import { updateSpaceData } from '@/store/spaces';
import { updateSelectedWexoDrive, type WexoDriveData } from '@/store/wexoDrive';
import { type Api, type Callbacks, homeWorker, type Saga, watchLatest } from '../worker';

export const CREATE_WEXO_DRIVE_PERSONALIZATION = gql<
  createWexoDrivePersonalizationMutation,
  createWexoDrivePersonalizationMutationVariables
>`
  mutation createWexoDrivePersonalization(
    $panelId: ID!
    $hardwareId: ID!
    $make: String!
    $model: String!
    $year: Int
    $version: String
    $validate: Boolean!
  ) {
    data: createWexoDrivePersonalization(
      panelId: $panelId
      hardwareId: $hardwareId
      make: $make
      model: $model
      year: $year
      version: $version
      validate: $validate
    ) {
      drivePersonalizationId
      make
      model
      year
      version
    }
  }
`;

export const UPDATE_WEXO_DRIVE_PERSONALIZATION = gql<
  updateWexoDrivePersonalizationMutation,
  updateWexoDrivePersonalizationMutationVariables
>`
  mutation updateWexoDrivePersonalization(
    $panelId: ID!
    $hardwareId: ID!
    $drivePersonalizationId: ID!
    $make: String
    $model: String
    $year: Int
    $version: String
    $validate: Boolean!
  ) {
    data: updateWexoDrivePersonalization(
      panelId: $panelId
      hardwareId: $hardwareId
      drivePersonalizationId: $drivePersonalizationId
      make: $make
      model: $model
      year: $year
      version: $version
      validate: $validate
    ) {
      drivePersonalizationId
      make
      model
      year
      version
    }
  }
`;

export const GET_SELECTED_SPACE_NAME = asDocument<
  { data: { name: string | null } | null },
  { panelId: string; spaceId: string }
>(`
  query GetSpace($panelId: ID!, $spaceId: ID!) {
    data: getSpace(panelId: $panelId, spaceId: $spaceId) {
      name
    }
  }
`);

type Payload<Variables> = { variables: Variables & { spaceId: string } } & Callbacks;
type CreatePayload = Payload<createWexoDrivePersonalizationMutationVariables>;
type UpdatePayload = Payload<updateWexoDrivePersonalizationMutationVariables>;

export const createWexoDrivePersonalization = createAction<CreatePayload>(
  apiActionsTypes.createWexoDrivePersonalization,
);
export const updateWexoDrivePersonalization = createAction<UpdatePayload>(
  apiActionsTypes.updateWexoDrivePersonalization,
);

/** The charger's circuit is named after the vehicle, so its name is read again. */
function* storeVehicle(
  variables: { panelId: string; hardwareId: string; spaceId: string },
  personalization: WexoDriveData['personalization'],
  { readBack }: Api,
): Saga {
  const { hardwareId, spaceId } = variables;
  // The vehicle is saved with the main panel, but a circuit is known only to its own.
  const panelId = (yield* select(panelIdThatOwnsSpaceSelector(spaceId))) || variables.panelId;
  const circuit = yield* readBack(
    GET_SELECTED_SPACE_NAME,
    { panelId, spaceId },
    recordedAs(AnalyticsObject.SPACE, AnalyticsAction.UPDATED),
  );
  yield* put(
    batchActions([
      updateSelectedWexoDrive({ hardwareId, data: { personalization } }),
      updateSpaceData({ spaceId, ...circuit }),
    ]),
  );
}

export const createWexoDrivePersonalizationWorker = homeWorker<CreatePayload>(function* (
  { variables },
  api,
) {
  const vehicle = yield* api.mutate(CREATE_WEXO_DRIVE_PERSONALIZATION, variables);
  yield* storeVehicle(variables, vehicle, api);
});

export const updateWexoDrivePersonalizationWorker = homeWorker<UpdatePayload>(
  function* (payload, api) {
    // A year or version that is left out stays what it was, so an empty one is sent as null.
    const variables = {
      ...payload.variables,
      year: payload.variables.year || null,
      version: payload.variables.version || null,
    };
    const vehicle = yield* api.mutate(UPDATE_WEXO_DRIVE_PERSONALIZATION, variables);
    yield* storeVehicle(variables, vehicle, api);
  },
);

export const createWexoDrivePersonalizationWatcher = watchLatest(
  apiActionsTypes.createWexoDrivePersonalization,
  createWexoDrivePersonalizationWorker,
);
export const updateWexoDrivePersonalizationWatcher = watchLatest(
  apiActionsTypes.updateWexoDrivePersonalization,
  updateWexoDrivePersonalizationWorker,
);
