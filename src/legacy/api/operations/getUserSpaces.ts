import { createAction } from '@reduxjs/toolkit';
import { put } from 'typed-redux-saga';
import { getMultiPanelSpaces } from '@/core/utilities';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import { batchActions } from '@/store/batchActions';
import { updateRooms } from '@/store/building';
import { bulkUpdateSpacesData } from '@/store/spaces';
import { tellingCircuitStates } from '../circuitStates';
import { USER_SPACES } from '../documents';
import { generatePollingQuery, generateStartPollingActionFunction } from '../polling';
import { type Callbacks, homeWorker, watchLatest } from '../worker';

type Payload = { variables: { buildingId: string } } & Pick<Callbacks, 'onError'>;

export const userSpaces = {
  getUserSpacesOnce: createAction<Payload>(apiActionsTypes.getUserSpaces),
  getUserSpacesStartPolling: generateStartPollingActionFunction<Payload>(
    apiActionsTypes.getUserSpacesStartPolling,
  ),
  getUserSpacesStopPolling: createAction(apiActionsTypes.getUserSpacesStopPolling),
};

export const getUserSpacesWorker = homeWorker<Payload>(function* ({ variables }, { query }) {
  const { building } = yield* query(USER_SPACES, variables, { alerts: 'ifRefused' });
  const [, spaces] = getMultiPanelSpaces(building.multiPanels);
  yield* put(batchActions([bulkUpdateSpacesData(spaces), updateRooms(building.rooms)]));
});

export const getUserSpacesWatcher = watchLatest(apiActionsTypes.getUserSpaces, getUserSpacesWorker);

export const getUserSpacesPollingWatcher = generatePollingQuery(
  tellingCircuitStates(getUserSpacesWorker),
  apiActionsTypes.getUserSpacesStartPolling,
  apiActionsTypes.getUserSpacesStopPolling,
);
