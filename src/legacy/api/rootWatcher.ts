/*
 * Starts the long-lived sagas that answer the app's requests, each as a task of its own, and keeps
 * them as one set that lives from one logout to the next. `root` joins the two lists below with
 * the caller's watchers and three fixed ones, spawns them in that order and then waits. On logout
 * it cancels the tasks it has collected and goes round again with fresh ones. The lists hold
 * functions and not running sagas, which is what makes this restart possible.
 */
import type { Task } from 'redux-saga';
import { cancel, spawn, take } from 'typed-redux-saga';
import { throttleMiddlewareWatcher } from '@/shell/graphql/throttling';
import { getThirdPartyApiKeysWatcher } from '@/shell/services/thirdPartyKeys';
import { logout } from '@/store/sharedActions';
import { oldChargeWatcher } from './oldCharge';
import { createAccountWatcher } from './operations/createAccount';
import { currentUserPollingWatcher, currentUserWatcher } from './operations/currentUser';
import { getAccountInformationWatcher } from './operations/getAccountInformation';
import { getAlexaStatusWatcher, getAlexaUrlsWatcher } from './operations/getAlexaStatus';
import { getAllSpacesConsumptionWatcher } from './operations/getAllSpacesConsumption';
import { getBuildingHasWexoDriveWatcher } from './operations/getBuildingHasWexoDrive';
import {
  getBuildingListPollingWatcher,
  getBuildingListWatcher,
} from './operations/getBuildingList';
import { getBuildingUsersWatcher } from './operations/getBuildingUsers';
import { getBuildingUtilityRatePlanWatcher } from './operations/getBuildingUtilityRatePlan';
import { getContactInfoWatcher } from './operations/getContactInfo';
import { getFirmwareVersionWatcher } from './operations/getFirmwareVersion';
import { getHardwareWatcher } from './operations/getHardware';
import { getHomeAppBrandingWatcher } from './operations/getHomeAppBranding';
import { getMultiPanelInfoWatcher } from './operations/getMultiPanelInfo';
import { getPanelConnectionsWatcher } from './operations/getPanelConnections';
import { getPanelInfoWatcher } from './operations/getPanelInfo';
import { getQuantifiedDataWatcher } from './operations/getQuantifiedData';
import { getRatePlanDetailsWatcher } from './operations/getRatePlanDetails';
import { getRoomsBasicInfoWatcher } from './operations/getRoomsBasicInfo';
import { getSelectedSpacePollingWatcher } from './operations/getSelectedSpace';
import { getSingleSpaceConsumptionWatcher } from './operations/getSingleSpaceConsumption';
import {
  getSmartcarDataPollingWatcher,
  getSmartcarDataWatcher,
} from './operations/getSmartcarData';
import { getSoeStateAndFaultMessagesWatcher } from './operations/getSoeStateAndFaultMessages';
import { getSpaceBatteryTimePredictionsWatcher } from './operations/getSpaceBatteryTimePredictions';
import { getSpacesAlwaysOnDataWatcher } from './operations/getSpacesAlwaysOnData';
import {
  getSpacesAppliancesEnrollmentDataPollingWatcher,
  getSpacesAppliancesEnrollmentDataWatcher,
} from './operations/getSpacesAppliancesEnrollmentData';
import { getSpacesPriorityWatcher } from './operations/getSpacesPriority';
import { getUserSpacesPollingWatcher, getUserSpacesWatcher } from './operations/getUserSpaces';
import {
  getWexoDriveInformationPollingWatcher,
  getWexoDriveInformationWatcher,
} from './operations/getWexoDriveInformation';
import { createRoomWatcher, deleteRoomWatcher, updateRoomWatcher } from './operations/rooms';
import { sendBreakerScheduleWatcher } from './operations/sendBreakerSchedule';
import { setAccountInformationWatcher } from './operations/setAccountInformation';
import { setDriveHardwareStateWatcher } from './operations/setDriveHardwareState';
import { setHomeNameWatcher } from './operations/setHomeName';
import { setPanelDriveChargeConfigWatcher } from './operations/setPanelDriveChargeConfig';
import { setPanelWifiWatcher } from './operations/setPanelWifi';
import { swapSpacePrioritiesWatcher } from './operations/swapSpacePriorities';
import { updateApplianceWatcher } from './operations/updateAppliance';
import { updateBatterySettingsWatcher } from './operations/updateBatterySettings';
import { updateBuildingWatcher } from './operations/updateBuilding';
import { updatePanelNameWatcher } from './operations/updatePanelName';
import { updateSpaceWatcher } from './operations/updateSpace';
import { updateSpacePriorityWatcher } from './operations/updateSpacePriority';
import { updateSpaceStateWatcher } from './operations/updateSpaceState';
import {
  createWexoDrivePersonalizationWatcher,
  updateWexoDrivePersonalizationWatcher,
} from './operations/wexoDrivePersonalization';
import { pollingRecoveryWatcher } from './pollingRecovery';
import type { Saga } from './worker';

/**
 * Takes no arguments, so `root` can start any of them in the same way. Each call has to give a new
 * generator, because one that has ended or been cancelled cannot run again.
 */
export type Watcher = () => Saga;

/**
 * A watcher that is in none of the lists given to `root` does not run, and its actions find no
 * taker. The plain and the polling watcher of an operation are separate entries, such as
 * `currentUserWatcher` and `currentUserPollingWatcher`, so adding one does not bring the other. An
 * entry listed twice would run twice and handle its actions twice.
 */
export const querySagas: readonly Watcher[] = [
  currentUserWatcher,
  currentUserPollingWatcher,
  getQuantifiedDataWatcher,
  getAllSpacesConsumptionWatcher,
  getHomeAppBrandingWatcher,
  getSelectedSpacePollingWatcher,
  getSpacesPriorityWatcher,
  getUserSpacesWatcher,
  getUserSpacesPollingWatcher,
  getFirmwareVersionWatcher,
  getPanelInfoWatcher,
  getMultiPanelInfoWatcher,
  getContactInfoWatcher,
  getAlexaStatusWatcher,
  getAlexaUrlsWatcher,
  getAccountInformationWatcher,
  getPanelConnectionsWatcher,
  getWexoDriveInformationWatcher,
  getSpaceBatteryTimePredictionsWatcher,
  getSpacesAppliancesEnrollmentDataPollingWatcher,
  getSingleSpaceConsumptionWatcher,
  getWexoDriveInformationPollingWatcher,
  getBuildingListWatcher,
  getBuildingListPollingWatcher,
  getRoomsBasicInfoWatcher,
  getSmartcarDataWatcher,
  getSmartcarDataPollingWatcher,
  getBuildingUsersWatcher,
  getBuildingHasWexoDriveWatcher,
  getRatePlanDetailsWatcher,
  getHardwareWatcher,
  getThirdPartyApiKeysWatcher,
  getSoeStateAndFaultMessagesWatcher,
  getSpacesAppliancesEnrollmentDataWatcher,
  getSpacesAlwaysOnDataWatcher,
  getBuildingUtilityRatePlanWatcher,
];

/**
 * `root` treats these just like the queries; the split into two lists changes nothing but the
 * order in which they are spawned.
 */
export const mutationSagas: readonly Watcher[] = [
  createAccountWatcher,
  setHomeNameWatcher,
  setPanelWifiWatcher,
  updateSpacePriorityWatcher,
  updateBuildingWatcher,
  setAccountInformationWatcher,
  updateSpaceStateWatcher,
  updateSpaceWatcher,
  createRoomWatcher,
  updateRoomWatcher,
  deleteRoomWatcher,
  setPanelDriveChargeConfigWatcher,
  createWexoDrivePersonalizationWatcher,
  updateWexoDrivePersonalizationWatcher,
  swapSpacePrioritiesWatcher,
  setDriveHardwareStateWatcher,
  updateBatterySettingsWatcher,
  sendBreakerScheduleWatcher,
  updateApplianceWatcher,
  updatePanelNameWatcher,
];

/** Runs every watcher. A logout ends them all with whatever they do, and new ones start. */
export function* root(otherWatchers: readonly Watcher[] = []): Saga {
  // Put together once, before the loop, so every round after a logout starts the same set,
  // including the watchers that the caller handed in.
  const watchers = [
    ...querySagas,
    ...mutationSagas,
    ...otherWatchers,
    throttleMiddlewareWatcher,
    pollingRecoveryWatcher,
    oldChargeWatcher,
  ];
  while (true) {
    // New for each round, so that a logout cancels the tasks of its own round and not those that
    // an earlier one has already ended.
    const running: Task[] = [];
    // Spawned and not forked: an error that escapes from one watcher ends that one alone, while
    // with a fork it would end `root` and all the others. In return, a watcher that has ended
    // stays down until the next logout, and `root` has to keep the tasks itself, since spawned
    // ones are not cancelled with their parent.
    for (const watcher of watchers) running.push(yield* spawn(watcher));
    // Spawning does not wait for the watchers, so `root` gets here while they run, and it sleeps
    // here for the rest of the round.
    yield* take(logout.type);
    // Cancelling reaches the forks and calls inside each watcher and runs their `finally` blocks.
    // A poller cancelled in the middle of its loop does not take itself out of `spokenFor`;
    // `pollingRecoveryWatcher`, which is cancelled in the same step, empties the set and closes
    // the unasked alert. The loop spawns the new watchers after this, so they begin without old
    // entries.
    yield* cancel(running);
  }
}
