/*
 * Reads the circuits and rooms of all panels of one home and puts them into the store, either once
 * or by polling. Both ways end in the same worker. The single request first forgets the known
 * circuit states if its home is the selected one, while the poll runs the worker through
 * `tellingCircuitStates`.
 */
import { createAction } from '@reduxjs/toolkit';
import { put, select } from 'typed-redux-saga';
import { getMultiPanelSpaces } from '@/core/utilities';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import { batchActions } from '@/store/batchActions';
import { updateRooms } from '@/store/building';
import { forgetStates } from '@/store/circuitStates';
import { buildingIdSelector } from '@/store/selectors';
import { bulkUpdateSpacesData, nextMoment } from '@/store/spaces';
import { tellingCircuitStates } from '../circuitStates';
import { USER_SPACES } from '../documents';
import { generatePollingQuery, generateStartPollingActionFunction } from '../polling';
import { type Callbacks, homeWorker, type Worker, watchLatest } from '../worker';

type Payload = { variables: { buildingId: string } } & Pick<Callbacks, 'alerts' | 'onError'>;

export const userSpaces = {
  getUserSpacesOnce: createAction<Payload>(apiActionsTypes.getUserSpaces),
  getUserSpacesStartPolling: generateStartPollingActionFunction<Payload>(
    apiActionsTypes.getUserSpacesStartPolling,
  ),
  getUserSpacesStopPolling: createAction(apiActionsTypes.getUserSpacesStopPolling),
};

export const getUserSpacesWorker = homeWorker<Payload>(function* ({ variables }, { query }) {
  // The moment is taken before the query, so the circuits are stored with the time of the
  // question, not of the answer.
  const askedAt = nextMoment();
  const { building } = yield* query(USER_SPACES, variables, { alerts: 'ifRefused' });
  const [, spaces] = getMultiPanelSpaces(building.multiPanels);
  yield* put(batchActions([bulkUpdateSpacesData(spaces, askedAt), updateRooms(building.rooms)]));
});

/** For use after a change that may have switched any circuit: older states no longer count. */
const askAgain: Worker<Payload> = function* (action) {
  const { buildingId } = action.payload.variables;
  // The known states are left alone when the request is for a home other than the selected one.
  if ((yield* select(buildingIdSelector)) === buildingId) yield* put(forgetStates());
  yield* getUserSpacesWorker(action);
};

/**
 * A newer request replaces a running one, as its answer is the fresher.
 */
export const getUserSpacesWatcher = watchLatest(apiActionsTypes.getUserSpaces, askAgain);

export const getUserSpacesPollingWatcher = generatePollingQuery(
  tellingCircuitStates(getUserSpacesWorker),
  apiActionsTypes.getUserSpacesStartPolling,
  apiActionsTypes.getUserSpacesStopPolling,
);
