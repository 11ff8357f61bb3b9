import { isNotEmpty } from '@/core/utilities/collections';
import type {
  ApplianceType,
  CircuitBreakerTrait,
  CircuitTrait,
  CircuitTrait_CircuitType,
  SwitchLoadManagementTrait_DisconnectReason,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import {
  SwitchState,
  type VoltageRating,
} from '@/messages/io/wexo/traits/common/electrical/electrical';
import type { TraitInstance } from '@/trait-client/gen3/dataStore';
import { comesOnByItself } from './breakerHold';
import { getBreakerLinks } from './traits/breakers';
import type { Instances } from './traits/selectors';
import { getTraitInstanceState } from './traits/traitInfo';

export interface CircuitLabelData {
  circuitName: string;
  applianceTypes: ApplianceType[];
  circuitType: CircuitTrait_CircuitType;
  amperage: number;
  voltageRatingVolts: VoltageRating;
}

export interface BreakerCircuitData {
  breakerType: 'empty' | 'onePole' | 'twoPole';
  /** In the order in which they stand on the breaker. */
  circuitLabels: CircuitLabelData[];
  /** The meter whose power metric is this breaker's. */
  metricInstanceId?: number;
}

export type BreakerStatus = 'On' | 'Off' | 'Paused' | 'Throttled';

const toLabel = (circuit: CircuitTrait): CircuitLabelData => ({
  circuitName: circuit.name,
  applianceTypes: circuit.applianceTypes,
  circuitType: circuit.type,
  amperage: circuit.ampereRatingAmps,
  voltageRatingVolts: circuit.voltageRatingVolts,
});

/** Leaves out the circuits whose traits haven't been received yet. */
export function getBreakerCircuitData(
  { state }: TraitInstance<CircuitBreakerTrait>,
  circuits: Instances<CircuitTrait>,
): BreakerCircuitData {
  const links = getBreakerLinks(state.breakerType);
  if (!links) return { breakerType: 'empty', circuitLabels: [] };
  return {
    breakerType: links.branchControllers.length === 1 ? 'onePole' : 'twoPole',
    circuitLabels: links.circuits
      .filter((link) => link?.traitInstanceId?.id)
      .map((link) => getTraitInstanceState(link, circuits))
      .filter(isNotEmpty)
      .map(toLabel),
    metricInstanceId: state.meter?.traitInstanceId?.id,
  };
}

/**
 * People who work on a circuit rely on "Off". So a breaker that the panel may turn on by itself is
 * "Paused".
 */
export function getBreakerStatus(
  switchState: SwitchState | undefined,
  disconnectReasons: SwitchLoadManagementTrait_DisconnectReason[] | undefined = [],
  isThrottled: boolean,
): BreakerStatus {
  if (switchState !== SwitchState.OPEN) return isThrottled ? 'Throttled' : 'On';
  return comesOnByItself({ switchState, disconnectReasons }) ? 'Paused' : 'Off';
}

export const isPanelTabPositionedOnLeft = (tabNumber: number): boolean => tabNumber % 2 === 1;
