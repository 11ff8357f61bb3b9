import { getSpaceText } from '@/gen3/state/spaceText';
import { CircuitTrait_CircuitType } from '@/messages/io/wexo/traits/circuitry/circuitry';
import type { CircuitItemDetails } from './BreakerCard';

/** A breaker whose circuits are unknown is named by its space, so that its card isn't blank. */
export function circuitsOrSpace(
  circuits: CircuitItemDetails[] = [],
  tabNumber: number | undefined,
): CircuitItemDetails[] {
  if (circuits.length || tabNumber === undefined) return circuits;
  return [
    {
      circuitName: getSpaceText(tabNumber, { isTwoPole: false }),
      circuitType: CircuitTrait_CircuitType.UNSPECIFIED,
      applianceTypes: [],
    },
  ];
}
