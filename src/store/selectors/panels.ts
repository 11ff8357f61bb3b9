/*
 * Answers what the app asks about a home's electrical panels, from the `multiPanels` array in the
 * store. Selectors that take a panel id are factories, called first with the id and then with the
 * state. A lookup of one panel ends in a reference that the store already holds, while lists that
 * must be built mostly go through `createSelector`, so that an equal list keeps its identity. The
 * main panel is found by the id that the building part of the store supplies. A panel that isn't
 * found reads as undefined, an empty list or false.
 */
import {
  BRANDS,
  HardwareType,
  MODELS,
  NO_BATTERY_CONNECTION_MESSAGE_CODES,
} from '@/core/constants';
import type { KindraTrait_ConfigurableServiceLimit_Source as LimitSource } from '@/messages/io/wexo/traits/kindra/kindra';
import { OnboardingSkippableSteps, PanelState, sortOnboardingSteps } from '@/store/onboarding';
import {
  isVelmarUnitConfigured,
  needsVelmarUnitReconnection,
  type VelmarUnit,
} from '../miniSplits';
import {
  type FaultMessage,
  isPanelLost,
  type MultiPanelData,
  type PanelHardware,
} from '../multiPanels';
import type { RootState } from '../rootReducer';
import {
  buildingInvitationSelector,
  isDemoModeSelector,
  multiPanelBuildingsVisitedByIdSelector,
} from './app';
import { buildingIdSelector, mostUpstreamPanelIdSelector } from './building';
import { createSelector } from './createSelector';

export const multiPanelsSelector = (state: RootState) => state.multiPanels;
export const multiPanelsLengthSelector = (state: RootState) => state.multiPanels.length;
export const isMultiPanelBuildingSelector = (state: RootState) => state.multiPanels.length > 1;

/**
 * With duplicate ids the first panel wins. An undefined id is compared like any other value, so it
 * finds a panel only if one is stored without a `panelId`.
 */
const findPanel = ({ multiPanels }: RootState, panelId?: string): MultiPanelData | undefined =>
  multiPanels.find((panel) => panel.panelId === panelId);

export const specificPanelSelector = (panelId?: string) => (state: RootState) =>
  findPanel(state, panelId);

/**
 * Whether the service has lost the panel. This counts on a phone without internet, too: to connect
 * the panel again, the phone joins the panel's own Wi-Fi, which has none.
 */
export const isPanelLostSelector = (panelId?: string) => (state: RootState) => {
  // An unknown panel does not count as lost: before the first load nothing may claim that the
  // connection is gone.
  const panel = findPanel(state, panelId);
  return panel !== undefined && isPanelLost(panel);
};

/** The panel next to the grid. Its state counts as the home's. */
export const mostUpstreamPanelSelector = (state: RootState) =>
  findPanel(state, mostUpstreamPanelIdSelector(state));

/**
 * Each change to a panel runs this again, yet the new ids are compared with the old ones. A new
 * fault message, for instance, leaves callers with the same array.
 */
export const allPanelIdsInBuildingSelector = createSelector([multiPanelsSelector], (panels) =>
  panels.map((panel) => panel.panelId),
);

/**
 * As long as the main panel's id is unknown or matches no panel, every panel counts as downstream.
 */
export const downstreamPanelIdsSelector = createSelector(
  [allPanelIdsInBuildingSelector, mostUpstreamPanelIdSelector],
  (panelIds, mainPanelId) => panelIds.filter((panelId) => panelId !== mainPanelId),
);

/**
 * Each call makes a new selector with a cache of its own. Call it once and keep the result, as
 * `panelsKindraInfoSelector` does; a call on every render would start with an empty cache and hand
 * out a new array each time.
 */
export const allPanelsSpecificDataSelector = <Field extends keyof MultiPanelData>(
  fields: Field[],
) =>
  createSelector([multiPanelsSelector], (panels) =>
    panels.map((panel) => {
      // Copies only the fields that the panel really has. A panel without `kindraInfo` gives `{
      // panelId }`, not a key holding undefined, which the deep comparison would treat as
      // different. The cast below hides this from the type, so callers must still expect a field
      // to be absent.
      const held = fields.filter((field) => field in panel);
      return Object.fromEntries(held.map((field) => [field, panel[field]])) as Pick<
        MultiPanelData,
        Field
      >;
    }),
  );

export const panelNameSelector = (panelId?: string) => (state: RootState) =>
  findPanel(state, panelId)?.name;
export const specificPanelMainBreakerFeedingSelector = (panelId?: string) => (state: RootState) =>
  findPanel(state, panelId)?.mainBreakerA;

export const getPanelSupportPhone = (state: RootState) =>
  mostUpstreamPanelSelector(state)?.supportPhone;
export const mostUpstreamPanelCapabilitiesSelector = (state: RootState) =>
  mostUpstreamPanelSelector(state)?.capabilities;
export const mostUpstreamPanelStateSelector = (state: RootState) =>
  mostUpstreamPanelSelector(state)?.state;
export const mostUpstreamPanelTimezoneSelector = (state: RootState) =>
  mostUpstreamPanelSelector(state)?.timezone;
/**
 * Also false while the main panel or its state is unknown.
 */
export const isMostUpstreamPanelOffGridSelector = (state: RootState) =>
  mostUpstreamPanelStateSelector(state) === PanelState.ISLANDED;

/** What the homeowner still has to set up and may put off. */
export const outstandingOnboardingSelector = createSelector([mostUpstreamPanelSelector], (panel) =>
  sortOnboardingSteps(panel?.outstandingOnboarding).filter(
    (step) => step in OnboardingSkippableSteps,
  ),
);

/* Hardware */

const noHardware: PanelHardware[] = [];

/**
 * Keeps the order of the panels, then of the devices within a panel. This order decides which
 * battery is the first one further down.
 */
export const allPanelsHardwareListSelector = createSelector([multiPanelsSelector], (panels) =>
  panels.flatMap((panel) => panel.hardware ?? []),
);

/**
 * Falls back to one shared array, because this selector is not memoised: a literal `[]` here would
 * be a new reference on each call and would redraw the screen. Nobody may change that array.
 */
export const specificPanelHardwareListSelector = (panelId?: string) => (state: RootState) =>
  findPanel(state, panelId)?.hardware ?? noHardware;

const isStorage = (device: PanelHardware) => device.type === HardwareType.STORAGE_HARDWARE;

const storageSelector = createSelector([allPanelsHardwareListSelector], (hardware) =>
  hardware.filter(isStorage),
);

/**
 * Describes the first battery found on any panel; further ones are ignored. Without a battery the
 * answer is undefined, not a record full of defaults.
 */
export const batteryHardwareSelector = createSelector([storageSelector], ([battery]) => {
  if (!battery) return undefined;
  const { hardwareId, brand, model, storageCapacityKwh, additionalInfo } = battery;
  // Brand, model and capacity get a default when missing, so screens can print them directly. The
  // values from `additionalInfo` stay undefined, which keeps "not known" apart from a real
  // setting.
  return {
    hardwareId,
    brand: brand ?? '',
    model: model ?? '',
    kwh: storageCapacityKwh ?? 0,
    backupReserve: additionalInfo?.batteryBackupReservePct,
    operatingMode: additionalInfo?.batteryOperatingMode,
    teslaGatewayPassword: additionalInfo?.teslaGatewayPassword,
    serialNumber: additionalInfo?.serialNumber,
    hardwareLabelBarcodeData: additionalInfo?.hardwareLabelBarcodeData,
  };
});

export const teslaGatewayPasswordSelector = (state: RootState) =>
  batteryHardwareSelector(state)?.teslaGatewayPassword;
/**
 * Reads the first battery's brand as stored, without the default that `batteryHardwareSelector`
 * fills in.
 */
export const storageBrandSelector = (state: RootState) => storageSelector(state)[0]?.brand;
export const hasRemoteMeterSelector = (state: RootState) =>
  allPanelsHardwareListSelector(state).some((device) => device.type === HardwareType.REMOTE_METER);
/**
 * Looks through all batteries, as the next two selectors do, so it can be true although the first
 * battery has another brand.
 */
export const hasEnphaseStorageSelector = (state: RootState) =>
  storageSelector(state).some((battery) => battery.brand === BRANDS.ENPHASE);
export const hasPowerwallStorageSelector = (state: RootState) =>
  storageSelector(state).some((battery) => battery.brand === BRANDS.TESLA);
/**
 * Brand and model must match on the same device; two batteries that each meet one condition don't
 * count.
 */
export const hasPowerwall3Selector = (state: RootState) =>
  storageSelector(state).some(
    (battery) => battery.brand === BRANDS.TESLA && battery.model === MODELS.POWERWALL_3,
  );

/* Faults and banners */

const noFaults: FaultMessage[] = [];

export const mostUpstreamPanelFaultMessagesSelector = (state: RootState) =>
  mostUpstreamPanelSelector(state)?.faultMessages ?? noFaults;

export const multiPanelsFaultMessagesSelector = createSelector([multiPanelsSelector], (panels) =>
  panels.flatMap((panel) => panel.faultMessages ?? []),
);

/**
 * A factory with a separate cache for each call, so the selector has to be kept between renders.
 */
export const multiPanelsFaultMessagesSingleCodeSelector = (messageCode: string) =>
  createSelector([multiPanelsFaultMessagesSelector], (faults) =>
    faults.filter((fault) => fault.messageCode === messageCode),
  );

/** The main panel's message that it has lost its battery. */
export const storageCommsLostFaultMessageSelector = (state: RootState) =>
  mostUpstreamPanelFaultMessagesSelector(state).find((fault) =>
    NO_BATTERY_CONNECTION_MESSAGE_CODES.includes(fault.messageCode ?? ''),
  );
export const areStorageCommsLostSelector = (state: RootState) =>
  storageCommsLostFaultMessageSelector(state) !== undefined;
export const storageCommsLostLinkPathSelector = (state: RootState) =>
  storageCommsLostFaultMessageSelector(state)?.linkPath;

/**
 * True for a home with more than one panel until its id is among the visited buildings.
 */
export const showMultiPanelAnnouncementBannerSelector = (state: RootState) =>
  isMultiPanelBuildingSelector(state) &&
  !multiPanelBuildingsVisitedByIdSelector(state).includes(buildingIdSelector(state));

/**
 * One reason is enough. Faults count on any panel, but open onboarding steps and an outage only on
 * the main one. In demo mode an invitation is left out.
 */
export const isNotificationBannerDisplayedSelector = (state: RootState) =>
  multiPanelsFaultMessagesSelector(state).length > 0 ||
  (!isDemoModeSelector(state) && buildingInvitationSelector(state) !== undefined) ||
  outstandingOnboardingSelector(state).length > 0 ||
  isMostUpstreamPanelOffGridSelector(state) ||
  showMultiPanelAnnouncementBannerSelector(state);

/* Load management */

const kindraInfoSelector = (panelId?: string) => (state: RootState) =>
  findPanel(state, panelId)?.kindraInfo;

// Numbers of the load-management messages, repeated here because their code is loaded only where
// messages are read.
const MAIN_BREAKER: LimitSource.MAIN_BREAKER = 1;
/**
 * Typed as the enum's member so that it can be passed as a `LimitSource`, although the enum is
 * imported only as a type and doesn't exist at run time.
 */
const BACKUP: LimitSource.BACKUP = 3;

/**
 * Takes its arguments in three steps: the source is fixed once when the module loads, then come
 * the panel id and the state. From limits with sources 1 and 3, `BACKUP` picks the second.
 * Undefined if the panel, its limits or that source is missing.
 */
const serviceLimitSelector = (source: LimitSource) => (panelId?: string) => (state: RootState) =>
  kindraInfoSelector(panelId)(state)?.configurableServiceLimits?.find(
    (limit) => limit.source === source,
  );

export const specificPanelBackupServiceLimitSelector = serviceLimitSelector(BACKUP);
export const specificPanelMainBreakerServiceLimitSelector = serviceLimitSelector(MAIN_BREAKER);

export const isKindraEnabledOnSpecificPanelSelector = (panelId?: string) => (state: RootState) =>
  Boolean(kindraInfoSelector(panelId)(state)?.isEnabled);

export const specificPanelOngoingKizEventStartTimeMsecSelector =
  (panelId?: string) => (state: RootState) => {
    const info = kindraInfoSelector(panelId)(state);
    // A start time is handed out only during an event; one that is still stored afterwards is held
    // back.
    return info?.isKindraActive ? info.ongoingKizEventStartTimeMsec : undefined;
  };

export const isKindraEnabledOnAnyPanelSelector = (state: RootState) =>
  state.multiPanels.some((panel) => panel.kindraInfo?.isEnabled);
export const isKindraEventActiveInAnyPanelSelector = (state: RootState) =>
  state.multiPanels.some((panel) => panel.kindraInfo?.isKindraActive);
export const requestAnyPanelHomeownerConfigSelector = (state: RootState) =>
  state.multiPanels.some((panel) => panel.kindraInfo?.requestHomeownerConfig);
export const isRequestHomeownerConfigAnyPanelSelector = requestAnyPanelHomeownerConfigSelector;

/**
 * Made once at load, so the three selectors below share its cache. It carries only these two
 * fields, which spares them a recomputation when anything else about a panel changes.
 */
const panelsKindraInfoSelector = allPanelsSpecificDataSelector(['panelId', 'kindraInfo']);

export const requestHomeownerConfigPanelsSelector = createSelector(
  [panelsKindraInfoSelector],
  (panels) => panels.filter((panel) => panel.kindraInfo?.requestHomeownerConfig),
);

export const panelIdsWithKindraEnabledSelector = createSelector(
  [panelsKindraInfoSelector],
  (panels) => panels.filter((panel) => panel.kindraInfo?.isEnabled).map(({ panelId }) => panelId),
);

/**
 * The exact complement of the list above: a panel without any `kindraInfo` lands here, so each
 * panel is in one of the two.
 */
export const panelIdsWithoutKindraEnabledSelector = createSelector(
  [panelsKindraInfoSelector],
  (panels) => panels.filter((panel) => !panel.kindraInfo?.isEnabled).map(({ panelId }) => panelId),
);

/**
 * Panels without a name are left out, so the list can be shorter than the number of active panels.
 */
export const isKindraEventActivePanelNamesSelector = createSelector(
  [multiPanelsSelector],
  (panels) =>
    panels.flatMap(({ panelId, name, kindraInfo }) =>
      name && kindraInfo?.isKindraActive ? [{ panelId, name }] : [],
    ),
);

/* Mini-splits */

export const velmarGroupStateByPanelIdSelector = (panelId?: string) => (state: RootState) =>
  findPanel(state, panelId)?.velmarGroupInfo;
export const velmarGroupStateTypeSelector = (panelId?: string) => (state: RootState) =>
  velmarGroupStateByPanelIdSelector(panelId)(state)?.type;
export const velmarUnitsSelector = (panelId?: string) => (state: RootState) =>
  findPanel(state, panelId)?.velmarUnitInfo;

/**
 * Memoised because `Object.values` builds a new array on each call. Undefined means that the panel
 * holds no unit data, which is not the same as an empty list.
 */
export const velmarUnitsListSelector = (panelId?: string) =>
  createSelector([velmarUnitsSelector(panelId)], (units) => units && Object.values(units));

/**
 * Counts the panel's units that pass the test; an unknown panel or absent unit data counts as 0.
 */
const countUnits = (test: (unit: VelmarUnit) => boolean, panelId?: string) => (state: RootState) =>
  Object.values(velmarUnitsSelector(panelId)(state) ?? {}).filter(test).length;

export const atLeastOneVelmarUnitConfiguredSelector = (panelId?: string) => (state: RootState) =>
  countUnits(isVelmarUnitConfigured, panelId)(state) > 0;
export const onlyOneVelmarUnitConfiguredSelector = (panelId?: string) => (state: RootState) =>
  countUnits(isVelmarUnitConfigured, panelId)(state) === 1;
export const atLeastOneVelmarUnitConfiguredNeedsReconnectionSelector =
  (panelId?: string) => (state: RootState) =>
    countUnits(needsVelmarUnitReconnection, panelId)(state) > 0;

/** The home's first mini-split that has lost its cloud connection. */
export const miniSplitDisconnectedSelector = createSelector([multiPanelsSelector], (panels) => {
  const [lost] = panels.flatMap(({ panelId, velmarUnitInfo }) =>
    Object.values(velmarUnitInfo ?? {})
      .filter(needsVelmarUnitReconnection)
      .map((unit) => ({ panelId, breakerNumber: unit.pairedBreakerStatus?.breakerNumber })),
  );
  // The caller needs both the panel and the breaker to lead to the circuit, so with either missing
  // there is no answer. A breaker number of 0 counts as missing.
  return lost?.panelId && lost.breakerNumber
    ? { panelId: lost.panelId, breakerNumber: lost.breakerNumber }
    : undefined;
});
