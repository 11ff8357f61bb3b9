/*
 * Reads a home's circuits, picks the chargers out of them and updates the store for each one, once
 * or by polling. It sends the same query as the reading of all circuits, but keeps just the
 * charger's data and its circuit's name.
 */
import { createAction } from '@reduxjs/toolkit';
import { put } from 'typed-redux-saga';
import { getMultiPanelSpaces } from '@/core/utilities';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import { batchActions } from '@/store/batchActions';
import { nextMoment, updateSpaceData } from '@/store/spaces';
import { updateSelectedWexoDrive } from '@/store/wexoDrive';
import { USER_SPACES } from '../documents';
import { generatePollingQuery, generateStartPollingActionFunction } from '../polling';
import { getWexoDrivesFromPanel } from '../wexoDrives';
import { type Callbacks, homeWorker, watchEvery } from '../worker';

type Payload = { variables: { buildingId: string } } & Callbacks;

export const wexoDriveInformation = {
  getWexoDriveInformationOnce: createAction<Payload>(apiActionsTypes.getWexoDriveInformation),
  getWexoDriveInformationStartPolling: generateStartPollingActionFunction<Payload>(
    apiActionsTypes.getWexoDriveInformationStartPolling,
  ),
  getWexoDriveInformationStopPolling: createAction(
    apiActionsTypes.getWexoDriveInformationStopPolling,
  ),
};

export const getWexoDriveInformationWorker = homeWorker<Payload>(function* (
  { variables: { buildingId } },
  { query },
) {
  // This has to come before the query: a name that is stored with it counts as old as the
  // question, however long the answer takes.
  const askedAt = nextMoment();
  const { building } = yield* query(USER_SPACES, { buildingId }, { alerts: 'ifRefused' });
  const [, spaces] = getMultiPanelSpaces(building.multiPanels);
  // Every charger yields two actions, so two chargers give one batch of four. A home without
  // chargers gives an empty batch, and what the store knows of chargers stays as it was.
  yield* put(
    batchActions(
      getWexoDrivesFromPanel(spaces).flatMap((drive) => [
        updateSelectedWexoDrive({ hardwareId: drive.hardwareId, data: drive }),
        updateSpaceData({ spaceId: drive.spaceId, name: drive.spaceName }, askedAt),
      ]),
    ),
  );
});

/** Each charger that was locked or unlocked waits for its own answer, so none may be cancelled. */
export const getWexoDriveInformationWatcher = watchEvery(
  apiActionsTypes.getWexoDriveInformation,
  getWexoDriveInformationWorker,
);

export const getWexoDriveInformationPollingWatcher = generatePollingQuery(
  getWexoDriveInformationWorker,
  apiActionsTypes.getWexoDriveInformationStartPolling,
  apiActionsTypes.getWexoDriveInformationStopPolling,
);
