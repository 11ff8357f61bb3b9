import { createAction } from '@reduxjs/toolkit';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  swapSpacePrioritiesMutation,
  swapSpacePrioritiesMutationVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { recordedAs } from '@/shell/graphql/request';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { type Callbacks, homeWorker, watchLatest } from '../worker';
import { loadPriorities } from './getSpacesPriority';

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

type Payload = { variables: swapSpacePrioritiesMutationVariables } & Callbacks;

export const swapSpacePriorities = createAction<Payload>(apiActionsTypes.swapSpacePriorities);

export const swapSpacePrioritiesWorker = homeWorker<Payload>(function* ({ variables }, api) {
  yield* api.mutate(
    SWAP_SPACE_PRIORITIES,
    variables,
    recordedAs(AnalyticsObject.PRIORITIES, AnalyticsAction.UPDATED),
  );
  yield* loadPriorities(variables.panelId, api);
});

export const swapSpacePrioritiesWatcher = watchLatest(
  apiActionsTypes.swapSpacePriorities,
  swapSpacePrioritiesWorker,
);
