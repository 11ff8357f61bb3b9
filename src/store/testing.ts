/*
 * Makes states for tests without a store, sagas or persistence, and tells which home screen
 * selectors react to a change. The usual path runs from `homeAnswer` through `storeAnswer`, which
 * packs the answer into one batched action, to `stateAfter`, which folds actions through the root
 * reducer. Its leading 'start' action meets an undefined state, so every slice begins with its
 * initial value. Two such states then go to `changedSelectors`. Selectors that take a panel are
 * made once, when the module loads, for 'panel-0', so an answer needs at least one panel for them
 * to find anything.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { batchActions } from './batchActions';
import { type BuildingState, setBuildingData } from './building';
import { bulkUpdateMultiPanelsData, type MultiPanelData } from './multiPanels';
import { type RootState, rootReducer } from './rootReducer';
import * as select from './selectors';
import { bulkUpdateSpacesData, type SpaceData } from './spaces';
import { bulkUpdateWexoDrives } from './wexoDrive';

/** The state that a test's actions lead to. */
export const stateAfter = (...actions: UnknownAction[]): RootState =>
  [{ type: 'start' }, ...actions].reduce<RootState | undefined>(
    rootReducer,
    undefined,
  ) as RootState;

/**
 * Split the way the store is: `storeAnswer` turns each part into the action of its own slice. A
 * test can alter one part and store the answer again.
 */
export type HomeAnswer = {
  building: Partial<BuildingState>;
  panels: MultiPanelData[];
  spaces: SpaceData[];
};

/**
 * Indexes start at 0, so list(3, (index) => index) gives [0, 1, 2], and a length of 0 gives an
 * empty list.
 */
const list = <T>(length: number, make: (index: number) => T) =>
  Array.from({ length }, (_, index) => make(index));

/**
 * `as const` keeps the unit as the literal 'WATT'; widened to string, it would no longer fit a
 * type that allows only certain units.
 */
const power = (value: number) => ({ value, unit: 'WATT' }) as const;

/**
 * `homeAnswer` passes indexes from 1, which serve as tab numbers too. Circuit 3 of panel-0 becomes
 * 'panel-0-3' at tab 3 with 13 watts. The panel's id at the front keeps ids unique across panels,
 * which matters because the store keys circuits by them. No circuit has two poles, so no two share
 * a tab. `branchAlwaysOnChange` is left out, so selectors also meet a capability that wasn't
 * delivered.
 */
const circuit = (panelId: string, index: number): SpaceData => ({
  spaceId: `${panelId}-${index}`,
  panelId,
  name: `Circuit ${index}`,
  appliances: [
    {
      applianceId: `${panelId}-${index}-appliance`,
      name: 'Lights',
      icon: 'lightBulb',
      programEnrollmentData: { type: 'OTHER', brand: null, applianceMonitoringState: 'INELIGIBLE' },
    },
  ],
  branch: {
    branchId: `${panelId}-${index}-branch`,
    tabNumber: index,
    dipole: false,
    location: 'IN_PANEL',
    breakerRatingKey: '20',
    breakerRatingA: 20,
    breakerType: 'SINGLE',
  },
  state: 'ACTIVE',
  kizControlState: null,
  offGridPriority: 'HIGH',
  alwaysOn: false,
  isSheddable: false,
  isNeverBackup: false,
  capabilities: {
    branchStateChange: { enabled: true, disabledReason: null },
    branchPriorityChange: { enabled: true, disabledReason: null },
  },
  latestMeasurement: power(10 + index),
  hasWexoDrive: false,
  hardware: [],
});

/** The service's answer for a home with solar, a battery and panels of 40 circuits each. */
export function homeAnswer(panelCount: number): HomeAnswer {
  // The first panel is the main one. A count of 2 gives panel-0 and panel-1 with 80 circuits, from
  // 'panel-0-1' to 'panel-1-40'. A count of 0 leaves `mostUpstreamPanelId` undefined and both
  // lists empty.
  const panelIds = list(panelCount, (index) => `panel-${index}`);
  // The same object serves the building, solar and grid readings within one answer. Its time is
  // fixed, so two calls give equal answers made of different objects, which is what it takes to
  // test that storing an equal answer again changes nothing.
  const reading = { ...power(1900), type: 'POWER', startTime: '2026-06-21T12:00:00Z' } as const;
  // The battery's figures belong together: the reserve of 2.7 is a fifth of the capacity of 13.5,
  // and the stored energy of 10 lies between the two. Change one and percentages derived from them
  // change as well.
  return {
    building: {
      buildingId: 'home',
      mostUpstreamPanelId: panelIds[0],
      name: 'Home',
      hasSolar: true,
      hasStorage: true,
      hasWexoDrive: false,
      buildingConnection: { latestMeasurement: reading, solarLatestMeasurement: reading },
      solar: { latestMeasurement: reading },
      grid: { latestMeasurement: reading },
      battery: {
        capacity: 13.5,
        reserveCapacity: 2.7,
        predictions: { totalTimeRemaining: 9e7 },
        latestMeasurementStateOfEnergy: { value: 10, unit: 'KILO_WATT_HOUR' },
      },
    },
    panels: panelIds.map((panelId, index) => ({
      panelId,
      name: `Panel ${index}`,
      state: 'ON_GRID',
      timezone: 'America/Los_Angeles',
      outstandingOnboarding: [],
      hardware: [{ hardwareId: `${panelId}-battery`, brand: 'Tesla', type: 'STORAGE_HARDWARE' }],
      capabilities: { manualGridTransition: { enabled: true, disabledReason: null } },
    })),
    spaces: panelIds.flatMap((panelId) => list(40, (index) => circuit(panelId, index + 1))),
  };
}

/** The answer as it goes into the store. */
export const storeAnswer = ({ building, panels, spaces }: HomeAnswer) =>
  batchActions([
    setBuildingData(building),
    bulkUpdateMultiPanelsData({ multipanelData: panels, buildingId: building.buildingId }),
    bulkUpdateSpacesData(spaces),
    bulkUpdateWexoDrives({ wexoDrives: [] }),
  ]);

/** What the home screen reads, by name; selectors that take a panel are made for the main one. */
export const homeScreenSelectors: Record<string, (state: RootState) => unknown> = {
  acceptedBuildingsSelector: select.acceptedBuildingsSelector,
  aggregatedGridFuelMixSelector: select.aggregatedGridFuelMixSelector,
  allPanelOrderedCircuitsPowerSelector: select.allPanelOrderedCircuitsPowerSelector,
  allPanelSpacesMeasurementsByCategorySelector: select.allPanelSpacesMeasurementsByCategorySelector,
  areStorageCommsLostSelector: select.areStorageCommsLostSelector,
  assistantLinkSelector: select.assistantLinkSelector,
  availableWexoDrivesSelector: select.availableWexoDrivesSelector,
  brandingSelector: select.brandingSelector,
  buildingHasStorageSelector: select.buildingHasStorageSelector,
  buildingIdSelector: select.buildingIdSelector,
  buildingInvitationSelector: select.buildingInvitationSelector,
  buildingNameSelector: select.buildingNameSelector,
  buildingPanelSourcesSelector: select.buildingPanelSourcesSelector,
  buildingSelector: select.buildingSelector,
  destinationDataSelector: select.destinationDataSelector,
  finishedFirstDataLoadSelector: select.finishedFirstDataLoadSelector,
  isBuildingEligibleForApplianceMonitoringProgramSelector:
    select.isBuildingEligibleForApplianceMonitoringProgramSelector,
  isDemoModeSelector: select.isDemoModeSelector,
  isKindraEventActivePanelNamesSelector: select.isKindraEventActivePanelNamesSelector,
  isMostUpstreamPanelOffGridSelector: select.isMostUpstreamPanelOffGridSelector,
  isMultiPanelBuildingSelector: select.isMultiPanelBuildingSelector,
  isNotificationBannerDisplayedSelector: select.isNotificationBannerDisplayedSelector,
  isRequestHomeownerConfigAnyPanelSelector: select.isRequestHomeownerConfigAnyPanelSelector,
  isSmartcarConnectedSelector: select.isSmartcarConnectedSelector,
  miniSplitDisconnectedSelector: select.miniSplitDisconnectedSelector,
  mostUpstreamPanelIdSelector: select.mostUpstreamPanelIdSelector,
  mostUpstreamPanelSpacesSelector: select.mostUpstreamPanelSpacesSelector,
  mostUpstreamPanelStateSelector: select.mostUpstreamPanelStateSelector,
  multiPanelsFaultMessagesSelector: select.multiPanelsFaultMessagesSelector,
  multiPanelsLengthSelector: select.multiPanelsLengthSelector,
  newWexoDriveBannerDataSelector: select.newWexoDriveBannerDataSelector,
  notificationSlugsSelector: select.notificationSlugsSelector,
  outstandingOnboardingSelector: select.outstandingOnboardingSelector,
  qualifiedAppliancesForMonitoringProgramSelector:
    select.qualifiedAppliancesForMonitoringProgramSelector,
  remainingBatteryPercentageSelector: select.remainingBatteryPercentageSelector,
  remainingTotalBatteryTimeSelector: select.remainingTotalBatteryTimeSelector,
  shouldScrollToTopSelector: select.shouldScrollToTopSelector,
  showMultiPanelAnnouncementBannerSelector: select.showMultiPanelAnnouncementBannerSelector,
  userIdSelector: select.userIdSelector,
  utilityRatePlanSelector: select.utilityRatePlanSelector,
  aggregatedBuildingConnectionSelector: select.aggregatedBuildingConnectionSelector('panel-0'),
  aggregatedBuildingConsumptionSelector: select.aggregatedBuildingConsumptionSelector('panel-0'),
  aggregatedSolarConsumptionSelector: select.aggregatedSolarConsumptionSelector('panel-0'),
  batteryReservePercentage: select.batteryReservePercentage('panel-0'),
  isBatteryCalibratingSelector: select.isBatteryCalibratingSelector('panel-0'),
  isKindraEnabledOnSpecificPanelSelector: select.isKindraEnabledOnSpecificPanelSelector('panel-0'),
  newMiniSplitDetectedBannerDataSelector: select.newMiniSplitDetectedBannerDataSelector('panel-0'),
  specificPanelBackupServiceLimitSelector:
    select.specificPanelBackupServiceLimitSelector('panel-0'),
  specificPanelSpacesSelector: select.specificPanelSpacesSelector('panel-0'),
};

/** The selectors whose result isn't the very same in another state. */
export const changedSelectors = (before: RootState, after: RootState): string[] => {
  // Every selector reads `before` in this pass, and `after` is read only in the filter below. The
  // same selector function serves both reads, so a memoized one can return its remembered result
  // when the inputs it depends on are the same in both states.
  const results = Object.entries(homeScreenSelectors).map(([name, read]) => ({
    name,
    read,
    was: read(before),
  }));
  // Compares by identity, as `useSelector` does by default when it decides whether to redraw. An
  // equal but newly built array therefore counts as changed, while an equal number or string
  // doesn't. A selector that builds a new object on each call is listed even if both states are
  // the same object. Names come in the order of the table, and an empty list means nothing
  // changed.
  return results.filter(({ read, was }) => read(after) !== was).map(({ name }) => name);
};
