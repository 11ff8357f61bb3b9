import { createAction } from '@reduxjs/toolkit';
import { fork, join, put, select } from 'typed-redux-saga';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  createWexoDrivePersonalizationMutation,
  createWexoDrivePersonalizationMutationVariables,
  updateSpaceMutationVariables,
  updateWexoDrivePersonalizationMutation,
  updateWexoDrivePersonalizationMutationVariables,
} from '@/shell/graphql/generated/graphql';
import { asDocument, type Document, gql } from '@/shell/graphql/gql';
import { RequestError, recordedAs } from '@/shell/graphql/request';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { batchActions } from '@/store/batchActions';
import { buildingIdSelector, selectedCircuitSelector } from '@/store/selectors';
import { nextMoment, updateSpaceData } from '@/store/spaces';
import { updateSelectedWexoDrive, type WexoDriveData } from '@/store/wexoDrive';
import { type Api, type ChangeCallbacks, QuietEnd, watchLatestOfEach, worker } from '../worker';
import { thingOf, UPDATE_SPACE } from './updateSpace';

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

type Payload<Variables> = {
  variables: Variables & { spaceId: string };
  /** The new name of the charger's circuit. Without it the circuit keeps its own. */
  circuitName?: string;
} & ChangeCallbacks;
type Vehicle = Pick<
  createWexoDrivePersonalizationMutationVariables,
  'panelId' | 'hardwareId' | 'year' | 'version'
>;
type CreatePayload = Payload<createWexoDrivePersonalizationMutationVariables>;
type UpdatePayload = Payload<updateWexoDrivePersonalizationMutationVariables>;

export const createWexoDrivePersonalization = createAction<CreatePayload>(
  apiActionsTypes.createWexoDrivePersonalization,
);
export const updateWexoDrivePersonalization = createAction<UpdatePayload>(
  apiActionsTypes.updateWexoDrivePersonalization,
);

/** A failure shows no alert: the user saved a vehicle, and didn't choose the circuit's name. */
function* renameCircuit(variables: updateSpaceMutationVariables, { mutate }: Api) {
  try {
    return yield* mutate(UPDATE_SPACE, variables, {
      alerts: 'never',
      thing: thingOf(variables),
      ...recordedAs(AnalyticsObject.SPACE, AnalyticsAction.UPDATED),
    });
  } catch (error) {
    if (!(error instanceof RequestError)) throw error;
  }
}

/**
 * Sends the vehicle and its circuit's name at the same time, so that both are saved even if the
 * user logs out or opens another home meanwhile.
 */
const saveVehicle = <Variables extends Vehicle>(
  document: Document<{ data: WexoDriveData['personalization'] }, Variables>,
) =>
  worker<Payload<Variables>>(function* ({ variables, circuitName }, api) {
    const { hardwareId, spaceId, year, version } = variables;
    const home = yield* select(buildingIdSelector);
    const { panelId: ownPanelId, name: nameBefore } = yield* select(
      selectedCircuitSelector(spaceId),
    );
    // The vehicle is saved with the main panel's id, but a circuit is known only to its own panel.
    const circuit = { panelId: ownPanelId || variables.panelId, spaceId };
    const renaming = circuitName
      ? yield* fork(renameCircuit, { ...circuit, name: circuitName }, api)
      : undefined;

    // A year or version that is left out stays what it was, so an empty one is sent as null.
    const complete = { ...variables, year: year || null, version: version || null };
    let personalization: WexoDriveData['personalization'];
    try {
      personalization = yield* api.mutate(document, complete, { alerts: 'always' });
    } catch (error) {
      const isRefused = error instanceof RequestError && error.isRefusal;
      // A refused vehicle's circuit gets its old name back, or keeps one that it has got since.
      if (isRefused && renaming && (yield* join(renaming))) {
        const { name: nameNow } = yield* select(selectedCircuitSelector(spaceId));
        const name = nameNow && nameNow !== circuitName ? nameNow : nameBefore;
        yield* renameCircuit({ ...circuit, name }, api);
      }
      throw error;
    }
    const named = yield* renaming ? join(renaming) : api.readBack(GET_SELECTED_SPACE_NAME, circuit);
    // A home that was opened meanwhile doesn't have this circuit, and the store would report it missing.
    if (home !== (yield* select(buildingIdSelector))) throw new QuietEnd();
    yield* put(
      batchActions([
        updateSelectedWexoDrive({ hardwareId, data: { personalization } }),
        updateSpaceData({ spaceId, ...(named && { name: named.name }) }, nextMoment()),
      ]),
    );
  });

export const createWexoDrivePersonalizationWorker = saveVehicle(CREATE_WEXO_DRIVE_PERSONALIZATION);
export const updateWexoDrivePersonalizationWorker = saveVehicle(UPDATE_WEXO_DRIVE_PERSONALIZATION);

export const createWexoDrivePersonalizationWatcher = watchLatestOfEach(
  apiActionsTypes.createWexoDrivePersonalization,
  ({ variables }) => variables.hardwareId,
  createWexoDrivePersonalizationWorker,
);
export const updateWexoDrivePersonalizationWatcher = watchLatestOfEach(
  apiActionsTypes.updateWexoDrivePersonalization,
  ({ variables }) => variables.hardwareId,
  updateWexoDrivePersonalizationWorker,
);
