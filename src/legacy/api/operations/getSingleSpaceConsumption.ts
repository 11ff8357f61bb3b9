/*
 * Fetches the consumption of a single space when its action is dispatched, and merges the answer
 * into the stored spaces.
 */
import { createAction } from '@reduxjs/toolkit';
import { put } from 'typed-redux-saga';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import { updateSpaceData } from '@/store/spaces';
import { SINGLE_SPACE_CONSUMPTION } from '../documents';
import { type Callbacks, homeWorker, watchLatest } from '../worker';

/**
 * Of the callbacks only `alerts` is accepted, so a dispatcher can't ask to be told of the outcome.
 */
type Payload = { variables: { panelId: string; spaceId: string } } & Pick<Callbacks, 'alerts'>;

export const getSingleSpaceConsumption = createAction<Payload>(
  apiActionsTypes.getSingleSpaceConsumption,
);

export const getSingleSpaceConsumptionWorker = homeWorker<Payload>(function* (
  { variables },
  { query },
) {
  // The inner `yield*` finishes before the action is built, so a query that throws stores nothing.
  yield* put(
    updateSpaceData(yield* query(SINGLE_SPACE_CONSUMPTION, variables, { alerts: 'ifRefused' })),
  );
});

export const getSingleSpaceConsumptionWatcher = watchLatest(
  apiActionsTypes.getSingleSpaceConsumption,
  getSingleSpaceConsumptionWorker,
);
