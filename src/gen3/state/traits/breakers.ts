import { isNotEmpty } from '@/core/utilities/collections';
import type {
  BranchControllerTrait,
  CircuitBreakerTrait,
  CircuitTrait,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import type { TraitInfo } from '@/messages/io/wexo/traits/common/common';
import type { Instances } from './selectors';
import { getTraitInstanceState, isValidTraitInfo } from './traitInfo';

type BreakerShape = CircuitBreakerTrait['breakerType'];

interface BreakerLinks {
  /** One for each pole, from the top down. */
  branchControllers: (TraitInfo | undefined)[];
  /** In the order in which they stand on the breaker. */
  circuits: (TraitInfo | undefined)[];
}

const bothPoles = (breaker: {
  topBranchController?: TraitInfo;
  bottomBranchController?: TraitInfo;
}) => [breaker.topBranchController, breaker.bottomBranchController];

/** What a breaker sits on and what it feeds. Nothing until the installer has set it up. */
export function getBreakerLinks(shape: BreakerShape): BreakerLinks | undefined {
  switch (shape.oneofKind) {
    case 'onePStandard': {
      const { branchController, circuit } = shape.onePStandard;
      return { branchControllers: [branchController], circuits: [circuit] };
    }
    case 'onePTandem': {
      const { branchController, topCircuit, bottomCircuit } = shape.onePTandem;
      return { branchControllers: [branchController], circuits: [topCircuit, bottomCircuit] };
    }
    case 'twoPStandard': {
      const { neutralType } = shape.twoPStandard;
      return {
        branchControllers: bothPoles(shape.twoPStandard),
        circuits: neutralType.oneofKind === 'standard' ? [neutralType.standard.circuit] : [],
      };
    }
    case 'twoPTandemQuad': {
      const { topCircuit, insideCircuit, bottomCircuit } = shape.twoPTandemQuad;
      return {
        branchControllers: bothPoles(shape.twoPTandemQuad),
        circuits: [topCircuit, insideCircuit, bottomCircuit],
      };
    }
    case 'twoPQuad': {
      const { outsideCircuit, insideCircuit } = shape.twoPQuad;
      return {
        branchControllers: bothPoles(shape.twoPQuad),
        circuits: [outsideCircuit, insideCircuit],
      };
    }
    default:
      return undefined;
  }
}

export const isConfiguredCircuitBreaker = (
  breaker: CircuitBreakerTrait | undefined,
): breaker is CircuitBreakerTrait => Boolean(breaker && getBreakerLinks(breaker.breakerType));

/** Hands the breaker's circuits to `pick`, first the one that the breaker is named after. */
export function getCircuitsData<Result>(
  { breakerType }: CircuitBreakerTrait,
  circuits: Instances<CircuitTrait>,
  pick?: (circuits: Instances<CircuitTrait>, ...infos: Required<TraitInfo>[]) => Result,
): Result | undefined {
  // A quad is drawn from the outside in, but goes by the name of its inside circuit.
  const infos =
    breakerType.oneofKind === 'twoPQuad'
      ? [breakerType.twoPQuad.insideCircuit, breakerType.twoPQuad.outsideCircuit]
      : getBreakerLinks(breakerType)?.circuits;
  return infos?.length && infos.every(isValidTraitInfo) ? pick?.(circuits, ...infos) : undefined;
}

/** Nothing until the states of all these circuits have arrived. */
export function getMatchingCircuitTraits(
  circuits: Instances<CircuitTrait>,
  ...infos: TraitInfo[]
): CircuitTrait[] | undefined {
  const states = infos.map((info) => getTraitInstanceState(info, circuits));
  return states.every(isNotEmpty) ? states : undefined;
}

/** The first for a breaker with one pole, the other two for one with two. */
export interface BranchControllers {
  branchControllerTrait?: BranchControllerTrait;
  topBranchControllerTrait?: BranchControllerTrait;
  bottomBranchControllerTrait?: BranchControllerTrait;
}

export function getBranchControllers(
  branchControllers: Instances<BranchControllerTrait>,
  shape: BreakerShape,
): BranchControllers | undefined {
  const states = getBreakerLinks(shape)?.branchControllers.map((info) =>
    getTraitInstanceState(info, branchControllers),
  );
  if (!states?.every(isNotEmpty)) return undefined;
  const [top, bottom] = states;
  return bottom
    ? { topBranchControllerTrait: top, bottomBranchControllerTrait: bottom }
    : { branchControllerTrait: top };
}

/** The panel space by which a breaker is known: the upper one, where it takes two. */
export const getPanelTabNumberFromBranchControllerTrait = (
  controllers: BranchControllers | undefined,
): number | undefined =>
  (controllers?.branchControllerTrait ?? controllers?.topBranchControllerTrait)?.panelTabNumber ||
  undefined;
