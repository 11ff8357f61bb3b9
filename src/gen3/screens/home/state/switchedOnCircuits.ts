/*
 * Lists the labels of the circuits whose breakers are on. The path starts at a panel's switch
 * loads: a load points at its breaker, and the breaker leads to its circuits' labels.
 * `switchOnBreakerCircuitsSelector` feeds one panel's instances from the trait store to
 * `getSwitchOnBreakerCircuits`, and the hook runs it for the home's panels and joins the results
 * in the order of their IDs.
 */
import { useAppState } from '@/gen3/state/appState';
import { type CircuitLabelData, getBreakerCircuitData } from '@/gen3/state/breakerDisplay';
import { ownBreakersSelector } from '@/gen3/state/resources/ownBreakers';
import { panelIdsSelector } from '@/gen3/state/selectors';
import { circuitsSelector, switchLoadsSelector } from '@/gen3/state/traits/deviceSelectors';
import { byResourceSelector, type Instances } from '@/gen3/state/traits/selectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { usePresentPanelIds } from '@/gen3/state/useHeardPanels';
import type {
  CircuitBreakerTrait,
  CircuitTrait,
  SwitchLoadManagementTrait,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import { SwitchState } from '@/messages/io/wexo/traits/common/electrical/electrical';
import { extendSelector, mergeSelectors } from '@/trait-client/gen3/selectors';

export const getSwitchOnBreakerCircuits = (
  switchLoads: Instances<SwitchLoadManagementTrait>,
  breakers: Instances<CircuitBreakerTrait>,
  circuits: Instances<CircuitTrait>,
): CircuitLabelData[] =>
  Object.values(switchLoads).flatMap(({ state: { switchState, target } }) => {
    // A load without a target, or whose target isn't among the given breakers, adds nothing; nor
    // does a switch in a state other than CLOSED.
    const breaker = target?.traitInstanceId && breakers[target.traitInstanceId.id];
    return breaker && switchState === SwitchState.CLOSED
      ? getBreakerCircuitData(breaker, circuits).circuitLabels
      : [];
  });

const switchOnBreakerCircuitsSelector = (panelId: string) =>
  extendSelector(
    mergeSelectors({
      switchLoads: switchLoadsSelector(panelId),
      breakers: ownBreakersSelector(panelId),
      circuits: circuitsSelector(panelId),
    }),
    ({ switchLoads, breakers, circuits }) =>
      getSwitchOnBreakerCircuits(switchLoads, breakers, circuits),
  );

/**
 * The home's circuits whose breakers are on, in all its panels. None while a panel's data are
 * missing, or an appliance might be called the only one in use.
 */
export function useSwitchOnBreakerCircuits(): CircuitLabelData[] {
  const panelIds = useAppState(panelIdsSelector);
  // With two panels of which one is missing, 1 === 2 fails and the list is empty, not half full.
  const isComplete = usePresentPanelIds().length === panelIds.length;
  // Read even when incomplete, since hooks must run on each render; `isComplete` only decides what
  // is returned.
  const panels = useTraitData(byResourceSelector(panelIds, switchOnBreakerCircuitsSelector));
  return isComplete ? panelIds.flatMap((id) => panels[id] ?? []) : [];
}
