/**
 * Builds a frozen table of action types from two lists of operation names. A one-shot operation
 * gives one entry under its own name, and a polled one gives a start and a stop entry. The mapped
 * type repeats these rules for the compiler, so a name added to a list gets its entries and their
 * literal types together.
 */
const oneShotOperations = [
  'getCurrentUser',
  'getBuildingList',
  'getQuantifiedData',
  'getQuantifiedDataWithYear',
  'getQuantifiedDataWithoutYear',
  'getAllSpacesConsumption',
  'getAllSpacesConsumptionWithYear',
  'getAllSpacesConsumptionWithoutYear',
  'getBuildingHasWexoDrive',
  'getBuildingUtilityRatePlan',
  'getSingleSpaceConsumption',
  'getHomeAppBranding',
  'getSpace',
  'getHardware',
  'getQuantifiedCharts',
  'getUserSpaces',
  'getBuildingUsers',
  'getPanelInfo',
  'getMultiPanelInfo',
  'getContactInfo',
  'getFirmwareVersion',
  'getAlexaStatus',
  'getAccountInformation',
  'getPanelConnections',
  'getWexoDriveInformation',
  'getSpaceBatteryTimePredictions',
  'getRoomsBasicInfo',
  'getRatePlanDetails',
  'getThirdPartyApiKeys',
  'getSpacesAppliancesEnrollmentData',
  'getSpacesAlwaysOnData',
  'updateSpaceState',
  'updatePanelName',
  'updateSpace',
  'updateSpacePriority',
  'swapSpacePriorities',
  'createAccount',
  'setAccountInformation',
  'setHomeName',
  'setPanelWifi',
  'createRoom',
  'updateRoom',
  'deleteRoom',
  'updateBuilding',
  'updateAppliance',
  'setPanelDriveChargeConfig',
  'createWexoDrivePersonalization',
  'updateWexoDrivePersonalization',
  'getSmartcarData',
  'setDriveHardwareState',
  'updateBatterySettings',
  'sendBreakerSchedule',
] as const;

/**
 * A name may stand in both lists, as `getUserSpaces` does, because the suffixes keep the keys
 * apart: `getUserSpaces`, `getUserSpacesStartPolling` and `getUserSpacesStopPolling`.
 */
const polledOperations = [
  'getSpacesPriority',
  'currentUser',
  'getSpaceAppliances',
  'getUserSpaces',
  'getWexoDriveInformation',
  'getBuildingList',
  'getSmartcarData',
  'getHardwareMetadata',
  'getFaultMessages',
  'getSoeStateAndFaultMessages',
  'getSpacesAppliancesEnrollmentData',
] as const;

/**
 * `makeRequestSaga` knows a poll by this ending and shows no alert for it. `ActionTypes` spells
 * the ending out again, so both must change together: the cast at the table would hide a
 * difference.
 */
export const endOfStartPollingActionType = 'StartPolling';

export type OneShotOperation = (typeof oneShotOperations)[number];
export type PolledOperation = (typeof polledOperations)[number];

type ActionTypes = {
  readonly [Key in
    | OneShotOperation
    | `${PolledOperation}StartPolling`
    | `${PolledOperation}StopPolling`]: `api/${Key}`;
};

/** A table of action types that keeps each type's literal text. */
export const validateAndTypeActions =
  () =>
  <const Table extends Readonly<Record<string, string>>>(table: Table): Table =>
    table;

/** The types of the actions that start an operation or stop a poll: "api/" and the key. */
export const apiActionsTypes = Object.freeze(
  Object.fromEntries(
    [
      ...oneShotOperations,
      ...polledOperations.map((name) => `${name}${endOfStartPollingActionType}`),
      ...polledOperations.map((name) => `${name}StopPolling`),
    ].map((key) => [key, `api/${key}`]),
  ),
) as ActionTypes;
