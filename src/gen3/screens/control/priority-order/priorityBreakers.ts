/*
 * Turns the traits of the panels into the list of breakers that the priority screen shows and
 * reorders. Switch loads supply the ranks, their targets lead to the breakers, and branch
 * controllers supply the tab numbers; the result is sorted within each panel and the panels are
 * then joined. getBreakersDataProps makes the cards from it and fixes their keys, by which later
 * orders are compared. Undefined means not reported yet, while an empty list means that there is
 * nothing to order.
 */
import { isNotEmpty } from '@/core/utilities/collections';
import { type CircuitItemDetails, TransformToCardHeight } from '@/gen3/components/BreakerCard';
import { circuitsOrSpace } from '@/gen3/components/circuitsOrSpace';
import { type CircuitLabelData, getBreakerCircuitData } from '@/gen3/state/breakerDisplay';
import {
  branchControllersSelector,
  circuitBreakersSelector,
  circuitsSelector,
  switchLoadsSelector,
} from '@/gen3/state/traits/deviceSelectors';
import { byResourceSelector, type Instances } from '@/gen3/state/traits/selectors';
import {
  type BranchControllerTrait,
  type CircuitBreakerTrait,
  type CircuitTrait,
  SwitchLoadManagementConfig_ShedPolicy as ShedPolicy,
  type SwitchLoadManagementTrait,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import { extendSelector, mergeSelectors } from '@/trait-client/gen3/selectors';

interface RankedBreaker {
  /**
   * Missing until a branch controller that names the breaker has arrived.
   */
  tabNumber?: number;
  defaultDisconnectRank: number;
  /** 0 where the homeowner has set none. */
  preferredDisconnectRank: number;
  /**
   * Unique only within a panel, so it takes the panelId as well to address a load.
   */
  switchLoadManagementTraitInstanceId: number;
}

export interface PriorityBreaker extends RankedBreaker {
  circuitLabels: CircuitLabelData[];
}

export interface PriorityBreakerItem extends RankedBreaker {
  panelId: string;
  /** The breaker's place in the order that the panels report. */
  key: string;
  height: number;
  circuitItemDetails: CircuitItemDetails[];
}

interface PanelTraits {
  switchLoadManagementTraits: Instances<SwitchLoadManagementTrait>;
  circuitBreakerTraits: Instances<CircuitBreakerTrait>;
  circuitTraits: Instances<CircuitTrait>;
  branchControllerTraits: Instances<BranchControllerTrait>;
}

/** Kindra sheds the lower rank first, and of equal ranks the lower tab. */
export const effectiveRankOf = (breaker: RankedBreaker): number =>
  breaker.preferredDisconnectRank || breaker.defaultDisconnectRank;

/** A breaker whose tab isn't known yet comes after the others of its rank. */
export const compareTabs = (one: RankedBreaker, other: RankedBreaker): number =>
  (one.tabNumber ?? Number.MAX_SAFE_INTEGER) - (other.tabNumber ?? Number.MAX_SAFE_INTEGER);

/** Each breaker's lowest tab number, by the breaker's id. */
export function getBreakersTabNumberMap(
  branchControllers: Instances<BranchControllerTrait>,
): Map<number, number> {
  // A breaker can be named by several branch controllers: with tabs 7 and 5, the minimum goes from
  // Infinity to 7 to 5.
  const tabs = new Map<number, number>();
  for (const { state } of Object.values(branchControllers)) {
    const id = state.circuitBreaker?.traitInstanceId?.id;
    // An id of 0 counts as no link.
    if (id) tabs.set(id, Math.min(state.panelTabNumber, tabs.get(id) ?? Infinity));
  }
  return tabs;
}

/** The breakers in the order in which Kindra pauses them. Undefined until the panel has reported. */
export function getKindraPriorityBreakers({
  switchLoadManagementTraits: switchLoads,
  circuitBreakerTraits: breakers,
  circuitTraits: circuits,
  branchControllerTraits,
}: PanelTraits): PriorityBreaker[] | undefined {
  // Branch controllers aren't awaited: without them the list still appears, only with unknown
  // tabs.
  const needed = [switchLoads, breakers, circuits];
  if (needed.some((instances) => !Object.keys(instances).length)) return undefined;
  const tabs = getBreakersTabNumberMap(branchControllerTraits);

  return Object.values(switchLoads)
    .flatMap(({ traitInstanceId, state: { target, config } }) => {
      // A load whose target is missing from the store is left out rather than shown without a
      // name.
      const breaker = target?.traitInstanceId && breakers[target.traitInstanceId.id];
      // Critical breakers are never paused and so have no place in the order. If all are critical,
      // the result is an empty list, not undefined.
      if (!breaker || !config || config.shedPolicy === ShedPolicy.IS_ALWAYS_ON) return [];
      return {
        circuitLabels: getBreakerCircuitData(breaker, circuits).circuitLabels,
        tabNumber: tabs.get(breaker.traitInstanceId),
        defaultDisconnectRank: config.defaultDisconnectRank,
        preferredDisconnectRank: config.preferredDisconnectRank,
        switchLoadManagementTraitInstanceId: traitInstanceId,
      };
    })
    .sort((one, other) => effectiveRankOf(one) - effectiveRankOf(other) || compareTabs(one, other));
}

/**
 * Adds the panelId, since tabs and instance ids repeat between panels once the lists are joined.
 */
const panelPriorityBreakersSelector = (panelId: string) =>
  extendSelector(
    mergeSelectors<PanelTraits>({
      switchLoadManagementTraits: switchLoadsSelector(panelId),
      circuitBreakerTraits: circuitBreakersSelector(panelId),
      circuitTraits: circuitsSelector(panelId),
      branchControllerTraits: branchControllersSelector(panelId),
    }),
    (traits) => getKindraPriorityBreakers(traits)?.map((breaker) => ({ ...breaker, panelId })),
  );

/** The breakers, panel by panel. Undefined until one of the panels has reported. */
export const customPriorityBreakersSelector = (panelIds: string[]) =>
  extendSelector(byResourceSelector(panelIds, panelPriorityBreakersSelector), (panels) => {
    // Panels that haven't reported are skipped, so the others can be shown. An empty list does
    // count as arrived.
    const arrived = Object.values(panels).filter(isNotEmpty);
    return arrived.length ? arrived.flat() : undefined;
  });

/**
 * Call this on the reported order only: the keys are places across all panels, and numbering a
 * rearranged list anew would make it look unchanged. A number of circuits without a height of its
 * own takes the height for one.
 */
export const getBreakersDataProps = (
  breakers: (PriorityBreaker & { panelId: string })[] | undefined,
): PriorityBreakerItem[] | undefined =>
  breakers?.map(({ circuitLabels, ...breaker }, place) => ({
    ...breaker,
    key: String(place),
    height: TransformToCardHeight[circuitLabels.length] ?? TransformToCardHeight[1],
    circuitItemDetails: circuitsOrSpace(circuitLabels, breaker.tabNumber),
  }));

export const hasPreferredRank = (breaker: RankedBreaker): boolean =>
  breaker.preferredDisconnectRank !== 0;

/**
 * With no preferred rank, or before any data, there is nothing to reset.
 */
export const getResetButtonEnableStateForBreakerData = (
  items: PriorityBreakerItem[] | undefined,
): boolean => items?.some(hasPreferredRank) ?? false;
