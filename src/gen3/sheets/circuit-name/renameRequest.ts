/*
 * Turns a breaker type and a list of names into the command that renames the breaker's circuits.
 * The inner function picks the variant for the type and puts the names into its slots by position;
 * the outer one wraps that in the request envelope. For a type without a variant the inner
 * undefined passes straight through, so callers must handle a missing command.
 */
import { BreakerType } from '@/gen3/state/breakerType';
import type {
  CircuitBreakerTrait_CircuitBreakerCommandRequests,
  HomeownerUpdateCircuitBreakerRequest,
} from '@/messages/io/wexo/traits/circuitry/circuitry';

/** The command that names all circuits of a breaker; undefined for a breaker of unknown shape. */
export function getHomeownerUpdateCircuitBreakerRequest(
  breakerType: BreakerType | undefined,
  names: string[],
): CircuitBreakerTrait_CircuitBreakerCommandRequests | undefined {
  const updateBreakerType = getHomeownerUpdateCircuitBreakerRequestObject(breakerType, names);
  return (
    updateBreakerType && {
      request: {
        oneofKind: 'homeownerUpdateCircuitBreakerRequest',
        homeownerUpdateCircuitBreakerRequest: { updateBreakerType },
      },
    }
  );
}

function getHomeownerUpdateCircuitBreakerRequestObject(
  breakerType: BreakerType | undefined,
  names: string[],
): HomeownerUpdateCircuitBreakerRequest['updateBreakerType'] | undefined {
  // Names are matched by position alone: top, inside, bottom on a TwoPTandemQuad, but outside,
  // inside on a TwoPQuad. With the names A and B, a OnePTandem gets A on top and B at the bottom;
  // a name that isn't given leaves its slot undefined.
  const [first, second, third] = names.map((name) => ({ name }));
  switch (breakerType) {
    case BreakerType.OnePStandard:
      return { oneofKind: 'onePStandard', onePStandard: { circuit: first } };
    case BreakerType.OnePTandem:
      return { oneofKind: 'onePTandem', onePTandem: { topCircuit: first, bottomCircuit: second } };
    case BreakerType.TwoPStandard:
      return {
        oneofKind: 'twoPStandard',
        twoPStandard: { neutralType: { oneofKind: 'standard', standard: { circuit: first } } },
      };
    case BreakerType.TwoPTandemQuad:
      return {
        oneofKind: 'twoPTandemQuad',
        twoPTandemQuad: { topCircuit: first, insideCircuit: second, bottomCircuit: third },
      };
    case BreakerType.TwoPQuad:
      return { oneofKind: 'twoPQuad', twoPQuad: { outsideCircuit: first, insideCircuit: second } };
    default:
      return undefined;
  }
}
