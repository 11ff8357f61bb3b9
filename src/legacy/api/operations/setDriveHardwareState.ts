import { createAction } from '@reduxjs/toolkit';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  setDriveHardwareStateMutation,
  setDriveHardwareStateMutationVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { CoSFunnelGenericTypes } from '@/store/wexoDrive';
import { type ChangeCallbacks, watchLatestOfEach, worker } from '../worker';

export const SET_DRIVE_HARDWARE_STATE = gql<
  setDriveHardwareStateMutation,
  setDriveHardwareStateMutationVariables
>`
  mutation setDriveHardwareState($panelId: ID!, $hardwareId: ID!, $state: DriveHardwareState) {
    setDriveHardwareState(panelId: $panelId, hardwareId: $hardwareId, state: $state)
  }
`;

/** How long the ring around a charger's padlock takes to turn once, or to close. */
export const ANIMATION_DURATION = 1150;

type Payload = {
  variables: setDriveHardwareStateMutationVariables & { spaceId?: string };
} & ChangeCallbacks<CoSFunnelGenericTypes>;

export const setDriveHardwareState = createAction<Payload>(apiActionsTypes.setDriveHardwareState);

export const setDriveHardwareStateWorker = worker<Payload, CoSFunnelGenericTypes>(function* (
  { variables },
  { mutate },
) {
  yield* mutate(SET_DRIVE_HARDWARE_STATE, variables, {
    alerts: 'always',
    minDelay: ANIMATION_DURATION,
  });
  return CoSFunnelGenericTypes.FINISHING_LOADING;
});

export const setDriveHardwareStateWatcher = watchLatestOfEach<Payload>(
  apiActionsTypes.setDriveHardwareState,
  ({ variables }) => variables.hardwareId,
  setDriveHardwareStateWorker,
);
