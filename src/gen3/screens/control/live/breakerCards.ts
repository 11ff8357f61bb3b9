/*
 * Builds the data for the cards of breakers that are paused and chargers that are throttled.
 * breakerCardsSelector prepares one selector for each panel; at each call this joins the throttled
 * cards of the panel's drives with the cards of its paused loads. The panels then follow one
 * another in the order of the given record. A load that lacks something its card needs yields an
 * empty list, which flatMap drops, so the result has no gaps.
 */
import type { CircuitItemDetails } from '@/gen3/components/BreakerCard';
import type { BreakerStatus } from '@/gen3/state/breakerDisplay';
import { isTurnedOff } from '@/gen3/state/breakerHold';
import { formatPower } from '@/gen3/state/formatters';
import type { DriveResource, PanelResources } from '@/gen3/state/resources/resourceModel';
import {
  getBranchControllers,
  getPanelTabNumberFromBranchControllerTrait,
} from '@/gen3/state/traits/breakers';
import {
  applianceLoadSelector,
  branchControllersSelector,
  circuitBreakersSelector,
  circuitsSelector,
} from '@/gen3/state/traits/deviceSelectors';
import type { PausedLoad } from '@/gen3/state/traits/loadManagement';
import {
  getLivePowerValueOfMeter,
  powerMetricsSelector,
} from '@/gen3/state/traits/metricSelectors';
import type { TraitSelector } from '@/gen3/state/traits/selectors';
import { getTraitInstanceState, parseUtcTimeIntoMs } from '@/gen3/state/traits/traitInfo';
import { milliWattsToWatts, validPowerRange } from '@/gen3/state/units';
import {
  type CircuitTrait,
  SwitchLoadManagementConfig_ShedPolicy as ShedPolicy,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import { ControllableApplianceState } from '@/messages/io/wexo/traits/common/load_management/load_management';
import type { TraitData } from '@/trait-client/gen3/dataStore';
import { pausedLoadsSelector } from './pausedLoads';

/**
 * livePower is set only on throttled cards. A paused or turned-off breaker gets none.
 */
export interface KindraBreakerCardData {
  panelId: string;
  tabNumber: number;
  circuitItemDetails: CircuitItemDetails[];
  breakerStatus: Exclude<BreakerStatus, 'On'>;
  livePower?: string;
}

const getCircuitDataFromCircuitTrait = (circuit: CircuitTrait): CircuitItemDetails => ({
  circuitName: circuit.name,
  circuitType: circuit.type,
  applianceTypes: circuit.applianceTypes,
});

/**
 * Used only for ordering. A load without a time is still sorted, but getPausedCards drops it
 * afterwards.
 */
const pausedAt = ({ load }: PausedLoad) => parseUtcTimeIntoMs(load.lastDisconnectMsec);

/**
 * Sorts a copy, because sort works in place and the list belongs to the selector that returned it.
 * Loads paused at 1000 and 700 come out as 700, 1000. An undefined list counts as empty.
 */
const getPausedCards = (panelId: string, pausedLoads: PausedLoad[] = []): KindraBreakerCardData[] =>
  [...pausedLoads]
    .sort((a, b) => pausedAt(a) - pausedAt(b))
    .flatMap(({ load, circuits, branchControllers }) => {
      const { config, lastDisconnectMsec } = load;
      const tabNumber = getPanelTabNumberFromBranchControllerTrait(branchControllers);
      // Without a tab number the card couldn't say which breaker it is for, and without a
      // disconnect time there is no known pause. A tab number of 0 counts as missing too.
      if (!tabNumber || !lastDisconnectMsec) return [];
      // A load whose policy is always on gets no card, nor does one whose config is absent.
      if (!config || config.shedPolicy === ShedPolicy.IS_ALWAYS_ON) return [];
      // A breaker that feeds two circuits still gives one card, with two entries in it.
      const circuitItemDetails = circuits.map(getCircuitDataFromCircuitTrait);
      // A breaker that the homeowner has turned off too stays off when Kindra releases it.
      const breakerStatus = isTurnedOff(load) ? 'Off' : 'Paused';
      return [{ panelId, tabNumber, circuitItemDetails, breakerStatus }];
    });

/** A card for a charger that reports itself as throttled, by Kindra or not, and draws power. */
function getThrottledCard(
  data: TraitData,
  panelId: string,
  [driveId, feeder]: [string, DriveResource],
): KindraBreakerCardData | [] {
  const load = applianceLoadSelector(driveId)(data);
  // A charger without load data stops here too, since undefined is not THROTTLED.
  if (load?.state.applianceState !== ControllableApplianceState.THROTTLED) return [];

  const breakers = circuitBreakersSelector(panelId)(data);
  // The drive holds only references to its breaker and circuit. Both are resolved among the
  // instances of this panel, and if either is not found there is no card.
  const breaker = getTraitInstanceState(feeder.circuitBreaker.traitInfo, breakers);
  const circuit = getTraitInstanceState(feeder.circuit.traitInfo, circuitsSelector(panelId)(data));
  if (!breaker || !circuit) return [];

  const controllers = branchControllersSelector(panelId)(data);
  // The branch controllers are chosen by the breaker's type, and the tab number is read from them.
  const tabNumber = getPanelTabNumberFromBranchControllerTrait(
    getBranchControllers(controllers, breaker.breakerType),
  );
  const milliwatts = getLivePowerValueOfMeter(breaker.meter, powerMetricsSelector(panelId)(data));
  // A reading of 0 milliwatts is dropped like a missing one, so a charger that is throttled but
  // idle has no card.
  if (!tabNumber || !milliwatts) return [];
  return {
    panelId,
    tabNumber,
    circuitItemDetails: [getCircuitDataFromCircuitTrait(circuit)],
    breakerStatus: 'Throttled',
    livePower: formatPower(validPowerRange(milliWattsToWatts(milliwatts))),
  };
}

/** Throttled chargers, then the paused breakers, the longest paused first. */
const getBreakerCardProps = (
  pausedLoads: PausedLoad[] | undefined,
  data: TraitData,
  panelId: string,
  drives: Record<string, DriveResource>,
): KindraBreakerCardData[] => [
  ...Object.entries(drives).flatMap((drive) => getThrottledCard(data, panelId, drive)),
  ...getPausedCards(panelId, pausedLoads),
];

/** The cards of all these panels. Returns a new list each time: compare it by content. */
export function breakerCardsSelector(
  panels: Record<string, PanelResources>,
): TraitSelector<KindraBreakerCardData[]> {
  // The paused-loads selector is created once for each panel, outside the returned function, so
  // repeated calls use the same one.
  const selectors = Object.entries(panels).map(([panelId, { drives }]) => {
    const selectPausedLoads = pausedLoadsSelector(panelId);
    return (data: TraitData) => getBreakerCardProps(selectPausedLoads(data), data, panelId, drives);
  });
  // Both the outer and the inner lists are built anew at each call, so a comparison by reference
  // would report a change every time.
  return (data) => selectors.flatMap((select) => select(data));
}
