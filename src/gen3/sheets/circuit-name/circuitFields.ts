/*
 * Builds, for a breaker, one label key and one descriptive text per circuit position. The breaker
 * type picks a list of places, and an index in that list is also the index into circuitsData, so
 * both must keep the same order. The descriptive text comes from the circuit's type and its rooms
 * or appliances, not from its name. Without a breaker the list of fields is empty.
 */
import { BreakerType } from '@/gen3/state/breakerType';
import type { BreakerCircuitData, BreakerDetailsData } from '@/gen3/state/slices/breakerDetails';
import { CircuitTrait_CircuitType as CircuitType } from '@/messages/io/wexo/traits/circuitry/circuitry';
import {
  TRANSFORM_TO_APPLIANCE_TYPE_NAMES,
  TRANSFORM_TO_CIRCUIT_TYPE_NAMES,
  TRANSFORM_TO_LOCATION_TYPE_NAMES,
} from '@/texts/gen3/circuitNames';

/** Where each circuit sits on a breaker of that shape. */
const PLACES = {
  [BreakerType.OnePStandard]: [''],
  [BreakerType.OnePTandem]: ['Top', 'Bottom'],
  [BreakerType.TwoPStandard]: [''],
  [BreakerType.TwoPTandemQuad]: ['Top', 'Inside', 'Bottom'],
  [BreakerType.TwoPQuad]: ['Outside', 'Inside'],
  [BreakerType.None]: [],
} as const;

/** The label of each name field, in the order of the breaker's circuits. */
export const getCircuitNameEditTextProps = (breaker: BreakerDetailsData | undefined) =>
  PLACES[breaker?.breakerType ?? BreakerType.None].map((place, position) => {
    // A place without a circuit still gets its field, with an empty text. On a OnePTandem breaker,
    // position 1 gives the key originalBottomCircuit and reads circuitsData[1].
    const circuit = breaker?.circuitsData[position];
    return {
      originalNameKey: `breakerDetails.editCircuitName.original${place}Circuit` as const,
      originalCircuitName: circuit ? getOriginalCircuitName(circuit) : '',
    };
  });

/** The circuit as the installer described it: "Kitchen, Garage / Lights". */
export function getOriginalCircuitName({
  circuitType,
  homeLocations,
  applianceTypes,
}: Omit<BreakerCircuitData, 'name'>): string {
  switch (circuitType) {
    case CircuitType.LIGHTS:
    case CircuitType.OUTLETS:
    case CircuitType.LIGHTS_AND_OUTLETS: {
      const rooms = homeLocations.map((room) => TRANSFORM_TO_LOCATION_TYPE_NAMES[room]);
      return `${rooms.join(', ')} / ${TRANSFORM_TO_CIRCUIT_TYPE_NAMES[circuitType]}`;
    }
    // Appliance circuits show just the joined appliance names; the circuit type isn't added as it
    // is for rooms.
    case CircuitType.APPLIANCES:
      return applianceTypes.map((type) => TRANSFORM_TO_APPLIANCE_TYPE_NAMES[type]).join(', ');
    default:
      return '';
  }
}
