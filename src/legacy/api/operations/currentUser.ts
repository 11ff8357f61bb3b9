/*
 * Loads one home from the server and spreads the answer over the building, panels, spaces and
 * drives in the store with a single batched action. The same loader serves the one-off request and
 * the poll. What it does depends on finishedFirstDataLoad in the store: until that is set, a load
 * also sets the time zone, may subscribe to the panels and records which panel is the main one.
 * Lock animations are only added for drives that have none yet.
 */
import { createAction, type UnknownAction } from '@reduxjs/toolkit';
import { Settings } from 'luxon';
import { put, select } from 'typed-redux-saga';
import { LaunchDarklyService, LDFlags } from '@/core/featureFlags';
import { getMostUpstreamPanel, getMultiPanelSpaces } from '@/core/utilities';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import { setFinishedFirstDataLoad } from '@/store/app';
import { batchActions } from '@/store/batchActions';
import { type BuildingState, setBuildingData } from '@/store/building';
import { DriveHardwareState } from '@/store/enums';
import { bulkUpdateMultiPanelsData, type MultiPanelData } from '@/store/multiPanels';
import {
  availableWexoDrivesHardwareIdSelector,
  finishedFirstDataLoadSelector,
  lockAnimationsSelector,
} from '@/store/selectors';
import { bulkUpdateSpacesData, nextMoment } from '@/store/spaces';
import {
  bulkUpdateLockAnimations,
  bulkUpdateWexoDrives,
  CoSFunnelGenericTypes,
  clearWexoDrives,
  type LockAnimation,
  type WexoDriveData,
} from '@/store/wexoDrive';
import { TraitService } from '@/trait-client/legacy/traitService';
import { tellingCircuitStates } from '../circuitStates';
import { CURRENT_USER } from '../documents';
import {
  generatePollingQuery,
  generateStartPollingActionFunction,
  type PollingContext,
} from '../polling';
import { getWexoDrivesFromPanel } from '../wexoDrives';
import { homeWorker, type Worker, watchLatest } from '../worker';

type Payload = { variables: { buildingId: string } } & PollingContext;

export const currentUser = {
  getCurrentUser: createAction<Payload>(apiActionsTypes.getCurrentUser),
  currentUserStartPolling: generateStartPollingActionFunction<Payload>(
    apiActionsTypes.currentUserStartPolling,
  ),
  currentUserStopPolling: createAction(apiActionsTypes.currentUserStopPolling),
};

/** Times are shown in the zone of the main panel, wherever the phone is. */
function startHome(building: Partial<BuildingState>, panels: MultiPanelData[]) {
  // Runs on the first load only, so a later answer with another timezone changes nothing. Luxon's
  // default zone is global and applies to times created after this line without a zone of their
  // own; a null timezone falls back to the zone of the device.
  const { panelId, timezone } = getMostUpstreamPanel(panels);
  Settings.defaultZone = timezone ?? 'system';
  if (LaunchDarklyService.getFlagValue(LDFlags.ENABLE_ABLY_SUBSCRIBE)) {
    TraitService.subscribeToPanels(panels.map((panel) => panel.panelId));
  }
  return [
    setFinishedFirstDataLoad(),
    setBuildingData({ ...building, mostUpstreamPanelId: panelId }),
  ];
}

/**
 * Gives a drive its starting animation. Every hardware state other than LOCK counts as unlocked.
 */
const lockOf = ({ hardwareId, hardwareState }: WexoDriveData): LockAnimation => ({
  hardwareId,
  animationState:
    hardwareState === DriveHardwareState.LOCK
      ? CoSFunnelGenericTypes.LOCKED
      : CoSFunnelGenericTypes.UNLOCKED,
});

const loadHome = homeWorker<Payload>(function* ({ variables }, { query }) {
  // Read once, before the query, because the flag goes out as a variable and also picks the branch
  // below: the answer and its handling must agree even if another load finishes meanwhile.
  const finishedFirstDataLoad = yield* select(finishedFirstDataLoadSelector);
  // Taken before the query goes out, so the spaces are stored with the moment they were asked for,
  // not the moment the answer arrived.
  const askedAt = nextMoment();
  const answer = yield* query(
    CURRENT_USER,
    { ...variables, finishedFirstDataLoad },
    { alerts: 'ifRefused' },
  );
  const { multiPanels, ...building } = answer.building;
  const [panels, spaces] = getMultiPanelSpaces(multiPanels);
  // Selected after the answer, so that changes made to the store during the wait are counted.
  const knownDrives = yield* select(availableWexoDrivesHardwareIdSelector);
  const lockAnimations = yield* select(lockAnimationsSelector);

  // startHome does its side effects while this list is being built, before the batch reaches the
  // store.
  const actions: UnknownAction[] = [
    ...(finishedFirstDataLoad ? [setBuildingData(building)] : startHome(building, panels)),
    bulkUpdateMultiPanelsData({ multipanelData: panels, buildingId: variables.buildingId }),
    bulkUpdateSpacesData(spaces, askedAt),
  ];
  if (building.hasWexoDrive) {
    const wexoDrives = getWexoDrivesFromPanel(spaces);
    actions.push(bulkUpdateWexoDrives({ wexoDrives }));
    // Drives that already have an animation keep it. With drives A and B in the answer and an
    // animation for A, only B gets a new one.
    const hasLock = (drive: WexoDriveData) =>
      lockAnimations.some(({ hardwareId }) => hardwareId === drive.hardwareId);
    const newDrives = wexoDrives.filter((drive) => !hasLock(drive));
    if (newDrives.length) actions.push(bulkUpdateLockAnimations(newDrives.map(lockOf)));
  } else if (knownDrives?.length) {
    actions.push(clearWexoDrives());
  }
  yield* put(batchActions(actions));
});

/** A forced first query runs beside the first poll, and only the poll's failures are counted. */
export const currentUserWorker: Worker<Payload> = function* (action) {
  try {
    yield* loadHome(action);
  } catch (error) {
    const isPolled = action.type === apiActionsTypes.currentUserStartPolling;
    // A failed one-off load is swallowed only when it carries forceFirstQuery; without that flag
    // it throws, as a poll does.
    if (isPolled || !action.payload.context?.forceFirstQuery) throw error;
  }
};

export const currentUserWatcher = watchLatest(apiActionsTypes.getCurrentUser, currentUserWorker);

export const currentUserPollingWatcher = generatePollingQuery(
  tellingCircuitStates(currentUserWorker),
  apiActionsTypes.currentUserStartPolling,
  apiActionsTypes.currentUserStopPolling,
  apiActionsTypes.getCurrentUser,
);
