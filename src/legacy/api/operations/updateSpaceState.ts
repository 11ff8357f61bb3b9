import { createAction } from '@reduxjs/toolkit';
import { put } from 'typed-redux-saga';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  setSpaceStateMutation,
  setSpaceStateMutationVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { RequestError, recordedAs } from '@/shell/graphql/request';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { SpaceControlState, SpaceState } from '@/store/enums';
import { updateSpaceData } from '@/store/spaces';
import { SpaceFragment } from '../fragments';
import { type Callbacks, homeWorker, watchLatestOfEach } from '../worker';

export const SET_SPACE_STATE = gql<setSpaceStateMutation, setSpaceStateMutationVariables>`
  mutation setSpaceState($panelId: ID!, $spaceId: ID!, $state: BranchControlState!) {
    data: setSpaceState(panelId: $panelId, spaceId: $spaceId, state: $state) {
      ...SpaceFragment
    }
  }
  ${SpaceFragment}
`;

type Payload = {
  variables: { panelId: string; spaceId: string; state: SpaceControlState };
} & Callbacks;

export const updateSpaceState = createAction<Payload>(apiActionsTypes.updateSpaceState);

/** The switch shows at once what it will be, and goes back when the panel refuses. */
export const updateSpaceStateWorker = homeWorker<Payload>(function* ({ variables }, { mutate }) {
  const { spaceId } = variables;
  const isSwitchedOn = variables.state === SpaceControlState.ENABLED;
  const show = (isOn: boolean) =>
    put(updateSpaceData({ spaceId, state: isOn ? SpaceState.ACTIVE : SpaceState.DISABLED }));

  yield* show(isSwitchedOn);
  try {
    const space = yield* mutate(SET_SPACE_STATE, variables, {
      ...recordedAs(AnalyticsObject.SPACE_STATE, AnalyticsAction.UPDATED),
      isSwitch: true,
    });
    if (space) yield* put(updateSpaceData(space));
  } catch (error) {
    if (error instanceof RequestError) yield* show(!isSwitchedOn);
    throw error;
  }
});

export const updateSpaceStateWatcher = watchLatestOfEach(
  apiActionsTypes.updateSpaceState,
  ({ variables }) => variables.spaceId,
  updateSpaceStateWorker,
);
