import { createAction } from '@reduxjs/toolkit';
import { put } from 'typed-redux-saga';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  setSpacePriorityMutation,
  setSpacePriorityMutationVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { nextMoment, updateSpaceData } from '@/store/spaces';
import { BatteryPredictionsFragment } from '../fragments';
import { type ChangeCallbacks, homeWorker, watchLatestOfEach } from '../worker';
import { changePriorities, readPrioritiesBack, SpacePriorityFragment } from './getSpacesPriority';

export const SET_SPACE_PRIORITY = gql<setSpacePriorityMutation, setSpacePriorityMutationVariables>`
  mutation setSpacePriority(
    $panelId: ID!
    $spaceId: ID!
    $offGridPriority: BranchOffGridPriority!
  ) {
    data: setSpacePriority(
      panelId: $panelId
      spaceId: $spaceId
      offGridPriority: $offGridPriority
    ) {
      ...SpacePriorityFragment
    }
  }
  ${SpacePriorityFragment}
  ${BatteryPredictionsFragment}
`;

type Payload = { variables: setSpacePriorityMutationVariables } & ChangeCallbacks;

export const updateSpacePriority = createAction<Payload>(apiActionsTypes.updateSpacePriority);

export const updateSpacePriorityWorker = homeWorker<Payload>(function* ({ variables }, api) {
  const askedAt = nextMoment();
  const space = yield* changePriorities(SET_SPACE_PRIORITY, variables, [variables.spaceId], api);
  if (space) yield* put(updateSpaceData(space, askedAt));
  yield* readPrioritiesBack(variables.panelId, api);
});

/** The priorities can be open in two tabs, so changes of several circuits can run side by side. */
export const updateSpacePriorityWatcher = watchLatestOfEach(
  apiActionsTypes.updateSpacePriority,
  ({ variables }) => variables.spaceId,
  updateSpacePriorityWorker,
);
