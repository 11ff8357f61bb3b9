/*
 * Derives two lists from the traits of each panel: the breakers that are critical and the ones
 * shown for picking. Both start from getSwitchedBreakers, which follows the links from branch
 * controller to breaker to switch load, and then filter and reshape its result. The exported
 * selectors run this per panel and join the panels' items, and searchBreakers narrows the
 * candidates afterwards.
 */
import type { CircuitItemDetails } from '@/gen3/components/BreakerCard';
import { type CircuitLabelData, getBreakerCircuitData } from '@/gen3/state/breakerDisplay';
import {
  getCircuitsData,
  getMatchingCircuitTraits,
  isConfiguredCircuitBreaker,
} from '@/gen3/state/traits/breakers';
import {
  branchControllersSelector,
  circuitBreakersSelector,
  circuitsSelector,
  switchLoadsSelector,
} from '@/gen3/state/traits/deviceSelectors';
import { type Instances, ofPanelsSelector } from '@/gen3/state/traits/selectors';
import {
  type BranchControllerTrait,
  type CircuitBreakerTrait,
  type CircuitTrait,
  SwitchLoadManagementConfig_ShedPolicy as ShedPolicy,
  type SwitchLoadManagementTrait,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import { extendSelector, mergeSelectors } from '@/trait-client/gen3/selectors';

interface PanelTraits {
  allBranchControllers: Instances<BranchControllerTrait>;
  allCircuitBreakers: Instances<CircuitBreakerTrait>;
  allCircuits: Instances<CircuitTrait>;
  allSwitchLoads: Instances<SwitchLoadManagementTrait>;
}

export interface CriticalBreakerItem {
  panelTabNumber: number;
  /** Absent until all of the breaker's circuits have arrived. */
  circuitData?: CircuitItemDetails[];
  /**
   * Identifies the load only within its panel; the policy command needs the panel id as well.
   */
  switchLoadInstanceId: number;
}

export interface CriticalBreakerCandidate {
  tabNumber: number;
  circuitsData: CircuitLabelData[];
  isCriticalBreaker: boolean;
  switchLoadInstanceId: number;
}

/** The shapes that have a 120 V circuit. */
const OFFERED_SHAPES: CircuitBreakerTrait['breakerType']['oneofKind'][] = [
  'onePStandard',
  'onePTandem',
  'twoPTandemQuad',
];

const criticalBreakersTraitInstancesSelector = (panelId: string) =>
  mergeSelectors<PanelTraits>({
    allBranchControllers: branchControllersSelector(panelId),
    allCircuitBreakers: circuitBreakersSelector(panelId),
    allCircuits: circuitsSelector(panelId),
    allSwitchLoads: switchLoadsSelector(panelId),
  });

/** Each breaker that has a switch load, once: at the first branch controller that names it. */
function getSwitchedBreakers(traits: PanelTraits) {
  // All four kinds must have arrived; with even one still empty the panel lists nothing, so no
  // list is built from half of the links.
  if (Object.values(traits).some((instances) => !Object.keys(instances).length)) return [];
  // Holds breaker ids. A two-pole breaker can be named by two branch controllers, and the second
  // is dropped.
  const listed = new Set<number>();
  // Integer keys are walked in ascending order, so a breaker at controllers 3 and 5 gets the tab
  // number of controller 3. Returning an empty array drops an entry.
  return Object.values(traits.allBranchControllers).flatMap(({ state: controller }) => {
    // A missing link falls back to id 0, here and for the load below; an id that isn't found leads
    // to the same skip as a broken link.
    const breakerId = controller.circuitBreaker?.traitInstanceId?.id ?? 0;
    const breaker = traits.allCircuitBreakers[breakerId];
    const loadId = breaker?.state.breakerLoadManagement?.traitInstanceId?.id ?? 0;
    const load = traits.allSwitchLoads[loadId];
    if (!breaker || !load || listed.has(breakerId)) return [];
    listed.add(breakerId);
    // A load without a config counts as not critical.
    const isCritical = load.state.config?.shedPolicy === ShedPolicy.IS_ALWAYS_ON;
    return { tabNumber: controller.panelTabNumber, breaker, loadId, isCritical };
  });
}

/**
 * Not limited to the offered shapes: a standard two-pole breaker that is already critical is
 * listed here, though it isn't among the candidates.
 */
const getCriticalBreakersFromTraits = (traits: PanelTraits): CriticalBreakerItem[] =>
  getSwitchedBreakers(traits)
    .filter(({ isCritical, breaker }) => isCritical && isConfiguredCircuitBreaker(breaker.state))
    .map(({ tabNumber, breaker, loadId }) => ({
      panelTabNumber: tabNumber,
      circuitData: getCircuitsData(
        breaker.state,
        traits.allCircuits,
        getMatchingCircuitTraits,
      )?.map(({ name, applianceTypes, type }) => ({
        circuitName: name,
        applianceTypes,
        circuitType: type,
      })),
      switchLoadInstanceId: loadId,
    }));

/** The breakers that may be made critical, including those that already are. */
const getBreakersDataFromTraits = (traits: PanelTraits): CriticalBreakerCandidate[] =>
  getSwitchedBreakers(traits)
    .filter(({ breaker }) => OFFERED_SHAPES.includes(breaker.state.breakerType.oneofKind))
    .map(({ tabNumber, breaker, loadId, isCritical }) => ({
      tabNumber,
      circuitsData: getBreakerCircuitData(breaker, traits.allCircuits).circuitLabels,
      isCriticalBreaker: isCritical,
      switchLoadInstanceId: loadId,
    }));

/**
 * The joined items carry their panel's id, which the screens need to tell equal load ids apart.
 */
export const criticalBreakersSelector = (panelIds: string[]) =>
  ofPanelsSelector(panelIds, (panelId) =>
    extendSelector(criticalBreakersTraitInstancesSelector(panelId), getCriticalBreakersFromTraits),
  );

export const candidatesSelector = (panelIds: string[]) =>
  ofPanelsSelector(panelIds, (panelId) =>
    extendSelector(criticalBreakersTraitInstancesSelector(panelId), getBreakersDataFromTraits),
  );

/** A breaker is found by the name of any of its circuits. */
export function searchBreakers<Breaker extends CriticalBreakerCandidate>(
  breakers: Breaker[],
  searchText: string,
): Breaker[] {
  // '  FRIDGE ' becomes 'fridge' and finds 'Kitchen fridge'. Blank text counts as no search and
  // gives back the same array.
  const wanted = searchText.trim().toLowerCase();
  if (!wanted) return breakers;
  return breakers.filter(({ circuitsData }) =>
    circuitsData.some(({ circuitName }) => circuitName.toLowerCase().includes(wanted)),
  );
}
