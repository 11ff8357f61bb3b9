import { createAction } from '@reduxjs/toolkit';
import { put, select } from 'typed-redux-saga';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  swapSpacePrioritiesMutation,
  swapSpacePrioritiesMutationVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { bulkUpdateSpacesData } from '@/store/spaces';
import { type ChangeCallbacks, homeWorker, type Saga, watchLatestOfEach } from '../worker';
import { changePriorities, readPrioritiesBack } from './getSpacesPriority';

export const SWAP_SPACE_PRIORITIES = gql<
  swapSpacePrioritiesMutation,
  swapSpacePrioritiesMutationVariables
>`
  mutation swapSpacePriorities($panelId: ID!, $spaceId: ID!, $swapWithSpaceId: ID!) {
    swapSpacePriorities(panelId: $panelId, spaceId: $spaceId, swapWithSpaceId: $swapWithSpaceId) {
      spaceId
    }
  }
`;

type Payload = { variables: swapSpacePrioritiesMutationVariables } & ChangeCallbacks;

export const swapSpacePriorities = createAction<Payload>(apiActionsTypes.swapSpacePriorities);

/** Stores the swap at once, because reading the priorities back may fail. */
function* storeSwap({ spaceId, swapWithSpaceId }: swapSpacePrioritiesMutationVariables): Saga {
  const { [spaceId]: one, [swapWithSpaceId]: other } = yield* select(({ spaces }) => spaces);
  if (!one || !other) return;
  yield* put(
    bulkUpdateSpacesData([
      { spaceId, offGridPriority: other.offGridPriority },
      { spaceId: swapWithSpaceId, offGridPriority: one.offGridPriority },
    ]),
  );
}

export const swapSpacePrioritiesWorker = homeWorker<Payload>(function* ({ variables }, api) {
  const swapped = [variables.spaceId, variables.swapWithSpaceId];
  yield* changePriorities(SWAP_SPACE_PRIORITIES, variables, swapped, api);
  yield* storeSwap(variables);
  yield* readPrioritiesBack(variables.panelId, api);
});

export const swapSpacePrioritiesWatcher = watchLatestOfEach(
  apiActionsTypes.swapSpacePriorities,
  ({ variables }) => variables.spaceId,
  swapSpacePrioritiesWorker,
);
