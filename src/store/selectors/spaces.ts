/*
 * Derives what screens need to know about circuits from the Redux store: lists per panel,
 * appliances, rankings, the circuits in load-management events, and the setup of mini-splits.
 * State flows from `state.spaces` through the shared list selector, which the filtered, ranked and
 * flattened views take as their input. Functions that take an id return a selector for that id, to
 * be called with the state afterwards. The stored state of a circuit is only its last report, so
 * the "heard" selectors combine it with the network connection, the panel's faults and
 * `circuitStates.isHeard`. The plain predicates at the top hold the mini-split and breaker rules
 * that the later selectors share.
 */
import {
  type ApplianceMonitoringState,
  applianceMonitoringStatesEligibleForTheProgram,
  BreakerLocation,
  BreakerType,
  managedSpaceStatesByBranchControlledType,
  SpaceState,
} from '../enums';
import { isVelmarUnitConfigured, type VelmarUnit } from '../miniSplits';
import type { RootState } from '../rootReducer';
import { ApplianceType, MessageCode } from '../schemaEnums';
import { type Appliance, initialSelectedSpaceState, type SpaceData } from '../spaces';
import { configSelector, isConnectedToNetworkSelector } from './app';
import { mostUpstreamPanelIdSelector } from './building';
import { createSelector } from './createSelector';
import { multiPanelsSelector, velmarUnitsListSelector } from './panels';
import { getOrderedSpaces } from './topCircuits';

/** What the homeowner said about a mini-split's maker. */
export const MiniSplitBrands = {
  MITSUBISHI: 'MITSUBISHI',
  MITSUBISHI_OPT_OUT: 'MITSUBISHI_OPT_OUT',
  OTHER: 'OTHER',
} as const;

/**
 * Taken from `SpaceData` so that it keeps allowing for a circuit whose list is missing.
 */
type Appliances = SpaceData['appliances'];

/**
 * A breaker whose type is missing counts as not standard, which also keeps its heat pump from
 * passing as a valid mini-split.
 */
export const checkIfStandardBreaker = (type?: BreakerType | null): boolean =>
  type === BreakerType.SINGLE || type === BreakerType.DOUBLE;

/** A heat pump that has a standard breaker to itself, so that it can be paired with its controller. */
export const isValidMiniSplit = (appliances?: Appliances, type?: BreakerType | null): boolean =>
  checkIfStandardBreaker(type) &&
  appliances?.length === 1 &&
  appliances[0]?.programEnrollmentData?.type === ApplianceType.MINI_SPLIT_AC_HP;

/**
 * Reads the first appliance alone, so its answer speaks for the circuit only after
 * `isValidMiniSplit` has established that there is exactly one.
 */
const brandOf = (appliances?: Appliances) => appliances?.[0]?.programEnrollmentData?.brand;

/**
 * New means that no brand is stored yet. A heat pump saved as `OTHER` or `MITSUBISHI_OPT_OUT` is
 * therefore neither new here nor configured below, and the banner leaves it alone.
 */
export const hasNewMiniSplit = (appliances?: Appliances, type?: BreakerType | null): boolean =>
  isValidMiniSplit(appliances, type) && !brandOf(appliances);

export const hasMiniSplitConfigured = (
  appliances?: Appliances,
  type?: BreakerType | null,
): boolean =>
  isValidMiniSplit(appliances, type) && brandOf(appliances) === MiniSplitBrands.MITSUBISHI;

/**
 * Compares with `some` rather than `includes`, so that a missing state can be passed without a
 * cast.
 */
export const isApplianceEligibleForMonitoringProgram = (
  state?: ApplianceMonitoringState | null,
): boolean => applianceMonitoringStatesEligibleForTheProgram.some((eligible) => eligible === state);

/**
 * A breaker without a location isn't counted as in the panel, so the mini-split banner skips its
 * circuit.
 */
export const isInPanelSpace = (location?: BreakerLocation | null): boolean =>
  location === BreakerLocation.IN_PANEL;

/** A breaker in a load-management event: its id, or a record that also says how it's controlled. */
export type KindraBranch = string | KindraControlledBranch;
/**
 * `controlledType` is limited to the keys of the state map, so that the lookup in
 * `panelSpacesManagedByKindraEventSelector` has an entry for each permitted value.
 */
export type KindraControlledBranch = {
  branchId: string;
  controlledType: keyof typeof managedSpaceStatesByBranchControlledType;
};

/**
 * The string test has to come first, because `in` throws a TypeError when its right side is a
 * string.
 */
export const isKindraControlledBranch = (
  branch: string | object,
): branch is KindraControlledBranch => typeof branch !== 'string' && 'controlledType' in branch;

/* All circuits */

export const allPanelSpacesSelector = (state: RootState) => state.spaces;

/**
 * `Object.values` makes a new array on each run. The other selectors take this one as input so
 * that they share a single list instead of each building their own.
 */
export const allPanelSpacesListSelector = createSelector([allPanelSpacesSelector], (spaces) =>
  Object.values(spaces),
);

export const allPanelSpaceIdsSelector = createSelector([allPanelSpacesListSelector], (spaces) =>
  spaces.map((space) => space.spaceId),
);

/**
 * Each call makes a new selector, so a caller that wants to reuse a result must hold on to the
 * returned function. A panel without circuits gives an empty list.
 */
export const specificPanelSpacesSelector = (panelId?: string) =>
  createSelector([allPanelSpacesListSelector], (spaces) =>
    spaces.filter((space) => space.panelId === panelId),
  );

export const mostUpstreamPanelSpacesSelector = createSelector(
  [allPanelSpacesListSelector, mostUpstreamPanelIdSelector],
  (spaces, panelId) => spaces.filter((space) => space.panelId === panelId),
);

/**
 * Leaves out names, states and appliances, so the records suit totals per category but can't stand
 * in for full circuits.
 */
export const allPanelSpacesMeasurementsByCategorySelector = createSelector(
  [allPanelSpacesListSelector],
  (spaces) =>
    spaces.map(({ spaceId, panelId, category, today, week, month, year }) => ({
      spaceId,
      panelId,
      category,
      today,
      week,
      month,
      year,
    })),
);

/**
 * Without a period the present power is ranked, by its size and not its sign: a circuit at -300 W
 * comes before one at 200 W.
 */
export const allPanelOrderedCircuitsPowerSelector = createSelector(
  [allPanelSpacesListSelector],
  (newSpaces) => getOrderedSpaces({ newSpaces }),
);

/**
 * Ranks by the energy of the period chosen in the app's config. If that energy is 0 for each
 * circuit, the list is empty rather than five empty places.
 */
export const allPanelOrderedCircuitsEnergySelector = createSelector(
  [allPanelSpacesListSelector, configSelector],
  (newSpaces, { periodQuantifiedHome: timePeriod }) => getOrderedSpaces({ newSpaces, timePeriod }),
);

/**
 * The order and the percentages come from cost here, so $3 and $1 give 75 and 25. A circuit still
 * needs a nonzero energy value to be listed, and a negative cost weighs as 0.
 */
export const allPanelOrderedCircuitsDollarsSelector = createSelector(
  [allPanelSpacesListSelector, configSelector],
  (newSpaces, { periodQuantifiedHome: timePeriod }) =>
    getOrderedSpaces({ newSpaces, timePeriod, shouldSortByCost: true }),
);

export const specificPanelNumberOfDipolesSelector = (panelId?: string) => (state: RootState) =>
  allPanelSpacesListSelector(state).filter(
    (space) => space.panelId === panelId && space.branch?.dipole,
  ).length;

/** The circuits that a load-management event controls, in the states that the event gives them. */
export const panelSpacesManagedByKindraEventSelector = (
  panelId?: string,
  branches: KindraBranch[] = [],
) =>
  createSelector([specificPanelSpacesSelector(panelId)], (spaces) =>
    branches.flatMap((branch): SpaceData[] => {
      // The result follows the order of the event's branches, not that of the panel. A branch that
      // matches no circuit on this panel is dropped, and one named twice appears twice.
      const branchId = typeof branch === 'string' ? branch : branch.branchId;
      const space = spaces.find((candidate) => candidate.branch?.branchId === branchId);
      if (!space) return [];
      if (!isKindraControlledBranch(branch)) return [space];
      // Spreads into a new object, because the circuit belongs to the store and the event's state
      // must not be written back to it. A branch given as a bare id keeps its stored state.
      return [{ ...space, state: managedSpaceStatesByBranchControlledType[branch.controlledType] }];
    }),
  );

/* Appliances */

export const allAppliancesSelector = createSelector([allPanelSpacesListSelector], (spaces) =>
  spaces.flatMap(({ spaceId, appliances }) =>
    (appliances ?? []).map((appliance): Appliance & { spaceId: string } => ({
      ...appliance,
      spaceId,
    })),
  ),
);

/**
 * Gives undefined for an unknown id. The appliance found also carries the id of its circuit, which
 * `allAppliancesSelector` adds.
 */
export const applianceSelector = (applianceId?: string) => (state: RootState) =>
  allAppliancesSelector(state).find((appliance) => appliance.applianceId === applianceId);

export const qualifiedAppliancesForMonitoringProgramSelector = createSelector(
  [allAppliancesSelector],
  (appliances) =>
    appliances.filter(({ programEnrollmentData }) =>
      isApplianceEligibleForMonitoringProgram(programEnrollmentData?.applianceMonitoringState),
    ),
);

/** The panels that the cloud can't reach, so that the states of their circuits are unknown. */
export const offlinePanelsSelector = createSelector([multiPanelsSelector], (panels) =>
  panels.filter(({ faultMessages }) =>
    faultMessages?.some(({ messageCode }) => messageCode === MessageCode.PT_OFFLINE),
  ),
);

/**
 * A panel that isn't in the list counts as not offline, since only a fault message makes it so.
 */
export const isPanelOfflineSelector = (panelId?: string) => (state: RootState) =>
  offlinePanelsSelector(state).some((panel) => panel.panelId === panelId);

/**
 * Both conditions are needed: without a network the phone's copy of the fault messages can be out
 * of date, so the absence of an offline fault proves nothing.
 */
const isPanelHeard = (state: RootState, panelId?: string) =>
  isConnectedToNetworkSelector(state) && !isPanelOfflineSelector(panelId)(state);

/** A panel's circuits, with `UNHEARD` for each state that is unknown at the moment. */
export const heardPanelSpacesSelector = (panelId?: string) =>
  createSelector(
    [
      specificPanelSpacesSelector(panelId),
      (state) => isPanelHeard(state, panelId),
      (state) => state.circuitStates.isHeard,
    ],
    (spaces, isPanelOnline, isHeard) =>
      spaces.map((space) =>
        isPanelOnline && isHeard[space.spaceId] ? space : { ...space, state: SpaceState.UNHEARD },
      ),
  );

/* One circuit */

const findSpace = (state: RootState, spaceId = ''): SpaceData =>
  state.spaces[spaceId] ?? initialSelectedSpaceState;

/**
 * An unknown or missing id gives `initialSelectedSpaceState` instead of undefined, here and in the
 * selectors below, so callers can read fields without a check but can't tell from the result that
 * the circuit is missing.
 */
export const selectedCircuitSelector = (spaceId?: string) => (state: RootState) =>
  findSpace(state, spaceId);
export const selectedCircuitAppliancesSelector = (spaceId?: string) => (state: RootState) =>
  findSpace(state, spaceId).appliances;
export const selectedCircuitBreakerTypeSelector = (spaceId?: string) => (state: RootState) =>
  findSpace(state, spaceId).branch?.breakerType;
/**
 * Any state other than `DISABLED` counts as active, including a missing one. This reads the stored
 * state, so `isCircuitHeardSelector` has to be asked whether it still counts.
 */
export const isSelectedCircuitActiveSelector = (spaceId?: string) => (state: RootState) =>
  findSpace(state, spaceId).state !== SpaceState.DISABLED;
export const panelIdThatOwnsSpaceSelector = (spaceId?: string) => (state: RootState) =>
  findSpace(state, spaceId).panelId;
export const isInPanelSpaceSelector = (spaceId?: string) => (state: RootState) =>
  isInPanelSpace(findSpace(state, spaceId).branch?.location);

/**
 * Whether a circuit's last reported state still counts. If not, the circuit is shown neither as on
 * nor as off: people touch the wires of a circuit that is shown as off, and it may be live again.
 */
export const isCircuitHeardSelector =
  (spaceId = '') =>
  (state: RootState) =>
    !!state.circuitStates.isHeard[spaceId] &&
    isPanelHeard(state, findSpace(state, spaceId).panelId);

/* Mini-splits */

const findUnitOnBreaker = (units: VelmarUnit[] | undefined, { branch }: SpaceData) =>
  units?.find(({ pairedBreakerStatus: paired }) =>
    Boolean(paired?.breakerNumber && paired.breakerNumber === branch?.tabNumber),
  );

/** A circuit whose mini-split isn't set up, preferably on this panel; none once any is set up. */
export const newMiniSplitDetectedBannerDataSelector = (panelId?: string) =>
  createSelector(
    [allPanelSpacesListSelector, multiPanelsSelector],
    (spaces, panels): Partial<Pick<SpaceData, 'panelId' | 'spaceId'>> => {
      // Looks on the circuit's own panel, because breaker numbers repeat between panels: a unit on
      // breaker 3 of one panel says nothing about breaker 3 of another. A unit without a breaker
      // number matches no circuit.
      const hasUnit = (space: SpaceData) => {
        const panel = panels.find((one) => one.panelId === space.panelId);
        return findUnitOnBreaker(Object.values(panel?.velmarUnitInfo ?? {}), space) !== undefined;
      };
      const candidates = spaces.filter(
        (space) => !space.alwaysOn && isInPanelSpace(space.branch?.location),
      );
      // A paired unit also counts as set up, because the appliance's brand may not have been saved.
      const isConfigured = (space: SpaceData) =>
        hasMiniSplitConfigured(space.appliances, space.branch?.breakerType) || hasUnit(space);
      // Looks at the candidates of all panels, so one configured mini-split on a subpanel silences
      // the banner on the main panel too.
      if (candidates.some(isConfigured)) return {};
      const found = candidates.filter(({ appliances, branch }) =>
        hasNewMiniSplit(appliances, branch?.breakerType),
      );
      // With new mini-splits on panels a and b, a call for b shows the one on b, and a call for c
      // shows the first in the list.
      const shown = found.find((space) => space.panelId === panelId) ?? found[0];
      return shown ? { panelId: shown.panelId, spaceId: shown.spaceId } : {};
    },
  );

/** The cloud connection of the unit that sits on a mini-split's breaker. */
export const velmarUnitAPIConnectionStateSelector = (applianceId?: string, panelId?: string) =>
  createSelector(
    [specificPanelSpacesSelector(panelId), velmarUnitsListSelector(panelId)],
    (spaces, units) => {
      // A valid mini-split is alone on its circuit, so comparing the first appliance is enough.
      const space = spaces.find(
        ({ appliances, branch }) =>
          isValidMiniSplit(appliances, branch?.breakerType) &&
          appliances?.[0]?.applianceId === applianceId,
      );
      // Undefined covers both no such circuit and no unit paired with its breaker.
      return space && findUnitOnBreaker(units, space)?.apiConnectionState;
    },
  );

export const isTheOnlyMiniSplitConfiguredSelector = (panelId?: string, spaceId?: string) =>
  createSelector(
    [selectedCircuitSelector(spaceId), velmarUnitsListSelector(panelId)],
    (space, units = []) => {
      // Units still being set up don't count, so one finished unit beside an unfinished one is
      // still the only one. The match below is by breaker number alone, so `panelId` must be the
      // panel of that circuit. A missing list of units gives false.
      const configured = units.filter(isVelmarUnitConfigured);
      return (
        configured.length === 1 &&
        configured[0]?.pairedBreakerStatus?.breakerNumber === space.branch?.tabNumber
      );
    },
  );
