import { useAppState } from '@/gen3/state/appState';
import { type CircuitLabelData, getBreakerCircuitData } from '@/gen3/state/breakerDisplay';
import { panelIdSelector } from '@/gen3/state/selectors';
import {
  circuitBreakersSelector,
  circuitsSelector,
  switchLoadsSelector,
} from '@/gen3/state/traits/deviceSelectors';
import type { Instances } from '@/gen3/state/traits/selectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import type {
  CircuitBreakerTrait,
  CircuitTrait,
  SwitchLoadManagementTrait,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import { SwitchState } from '@/messages/io/wexo/traits/common/electrical/electrical';

export const getSwitchOnBreakerCircuits = (
  switchLoads: Instances<SwitchLoadManagementTrait>,
  breakers: Instances<CircuitBreakerTrait>,
  circuits: Instances<CircuitTrait>,
): CircuitLabelData[] =>
  Object.values(switchLoads).flatMap(({ state: { switchState, target } }) => {
    const breaker = target?.traitInstanceId && breakers[target.traitInstanceId.id];
    return breaker && switchState === SwitchState.CLOSED
      ? getBreakerCircuitData(breaker, circuits).circuitLabels
      : [];
  });

/** The circuits of the current panel whose breakers are on. */
export function useSwitchOnBreakerCircuits(): CircuitLabelData[] {
  const panelId = useAppState(panelIdSelector);
  const switchLoads = useTraitData(switchLoadsSelector(panelId));
  const breakers = useTraitData(circuitBreakersSelector(panelId));
  const circuits = useTraitData(circuitsSelector(panelId));
  return getSwitchOnBreakerCircuits(switchLoads, breakers, circuits);
}
