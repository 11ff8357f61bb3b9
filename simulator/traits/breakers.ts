/*
 * Describes a panel's breakers as traits: a position for each tab, then the breaker, circuits,
 * switch and meter of each circuit, then the feeders. The traits point to one another by ids
 * derived from tab numbers, so the ids used here must agree with those in the circuit, switch and
 * meter modules. The states are read from the home's model whenever the traits are built. A
 * command reaches a circuit's breaker through its run hook and changes the circuit itself, so its
 * effect shows when the traits are next built.
 */
import {
  BranchControllerTrait,
  CircuitBreakerTrait_CircuitBreakerCommandRequests as BreakerCommands,
  CircuitBreakerTrait,
  CircuitTrait,
  CircuitTrait_CircuitType as CircuitType,
  type HomeownerUpdateCircuitBreakerRequest,
  SwitchLoadManagementTrait,
} from '../../src/messages/io/wexo/traits/circuitry/circuitry';
import {
  SwitchState,
  VoltageRating,
} from '../../src/messages/io/wexo/traits/common/electrical/electrical';
import { MeterTrait } from '../../src/messages/io/wexo/traits/metering/metering';
import { type Circuit, type Panel, tabsOf } from '../homes/build';
import { circuitId, circuitTraits, type Place, rename } from './circuits';
import { type Feeder, feedersOf } from './feeders';
import { breakerMeter, breakerMeterOf, feederMeterOf } from './meters';
import { feederSwitch, switchOf, switchState, turnOff, turnOn } from './switches';
import { Refusal, reference, type Trait, trait } from './trait';

type BreakerType = CircuitBreakerTrait['breakerType'];

/** A breaker, its switch and its first circuit all have the breaker's tab number as their instance id. */
export const breakerTraits = (panel: Panel): Trait[] => [
  ...positionsOf(panel),
  ...panel.circuits.flatMap((circuit) => [
    breakerOf(circuit),
    ...circuitTraits(circuit),
    switchOf(circuit),
    breakerMeterOf(circuit),
  ]),
  ...feedersOf(panel).flatMap((feeder) => feederTraits(panel, feeder)),
];

/**
 * An empty tab gets a position too, with neither breaker nor relay state. A two-pole breaker fills
 * its own tab and the one two further on: with a breaker at tab 5, positions 5 and 7 both refer to
 * breaker 5 and show the same relay state.
 */
function positionsOf(panel: Panel): Trait[] {
  const breakers = [
    ...panel.circuits.map((circuit) => ({
      tabNumber: circuit.tabNumber,
      twoPole: circuit.definition.twoPole,
      relayState: switchState(circuit),
    })),
    ...feedersOf(panel).map(({ tabNumber }) => ({
      tabNumber,
      twoPole: true,
      relayState: SwitchState.CLOSED,
    })),
  ];
  return Array.from({ length: tabsOf(panel) }, (_, index) => {
    const panelTabNumber = index + 1;
    const breaker = breakers.find(
      ({ tabNumber, twoPole }) =>
        tabNumber === panelTabNumber || (twoPole && tabNumber + 2 === panelTabNumber),
    );
    return trait(BranchControllerTrait, panelTabNumber, {
      panelTabNumber,
      circuitBreaker: breaker && reference(CircuitBreakerTrait, breaker.tabNumber),
      relayState: breaker?.relayState,
    });
  });
}

const onePole = (tab: number) => ({ branchController: reference(BranchControllerTrait, tab) });

/**
 * The distance of two tabs must stay the same as in positionsOf, or a breaker would refer to
 * positions that don't refer back to it.
 */
const twoPoles = (tab: number) => ({
  topBranchController: reference(BranchControllerTrait, tab),
  bottomBranchController: reference(BranchControllerTrait, tab + 2),
});

/**
 * Serves circuits and feeders alike. The bare tab number works as the circuit's id because
 * circuitId adds 0 for a first circuit, and a feeder's circuit trait is built with its tab number.
 */
const twoPoleStandard = (tab: number): BreakerType => ({
  oneofKind: 'twoPStandard',
  twoPStandard: {
    ...twoPoles(tab),
    neutralType: { oneofKind: 'standard', standard: { circuit: reference(CircuitTrait, tab) } },
  },
});

/**
 * A shared breaker's shape decides first; without one, the number of poles does. At tab 4 a tandem
 * refers to circuits 4 and 204, a quad to 4 and 104, and a tandem quad to 4, 104 and 204.
 */
function shapeOf(circuit: Circuit): BreakerType {
  const { tabNumber: tab, definition } = circuit;
  const at = (place: Place) => reference(CircuitTrait, circuitId(circuit, place));
  switch (definition.shared?.shape) {
    case 'tandem':
      return {
        oneofKind: 'onePTandem',
        onePTandem: { ...onePole(tab), topCircuit: at('first'), bottomCircuit: at('bottom') },
      };
    case 'tandemQuad':
      return {
        oneofKind: 'twoPTandemQuad',
        twoPTandemQuad: {
          ...twoPoles(tab),
          topCircuit: at('first'),
          insideCircuit: at('inside'),
          bottomCircuit: at('bottom'),
        },
      };
    case 'quad':
      return {
        oneofKind: 'twoPQuad',
        twoPQuad: { ...twoPoles(tab), outsideCircuit: at('first'), insideCircuit: at('inside') },
      };
    default:
      return definition.twoPole
        ? twoPoleStandard(tab)
        : { oneofKind: 'onePStandard', onePStandard: { ...onePole(tab), circuit: at('first') } };
  }
}

/**
 * The state is a snapshot, but the run hook holds on to the circuit, so a command works on the
 * model and not on this copy.
 */
const breakerOf = (circuit: Circuit): Trait =>
  trait(
    CircuitBreakerTrait,
    circuit.tabNumber,
    {
      breakerType: shapeOf(circuit),
      breakerLoadManagement: reference(SwitchLoadManagementTrait, circuit.tabNumber),
      switchState: switchState(circuit),
      meter: reference(MeterTrait, breakerMeter(circuit)),
    },
    { run: (command) => runBreakerCommand(circuit, BreakerCommands.fromBinary(command)) },
  );

/**
 * Solar and battery are never switched off or shed, so their breakers have no load management. The
 * breaker of a fed panel has.
 */
const feederTraits = ({ home }: Panel, feeder: Feeder): Trait[] => [
  ...(feeder.fedPanel ? [feederSwitch(feeder)] : []),
  trait(CircuitBreakerTrait, feeder.tabNumber, {
    breakerType: twoPoleStandard(feeder.tabNumber),
    breakerLoadManagement:
      feeder.fedPanel && reference(SwitchLoadManagementTrait, feeder.tabNumber),
    switchState: SwitchState.CLOSED,
    meter: reference(MeterTrait, breakerMeter(feeder)),
  }),
  trait(CircuitTrait, feeder.tabNumber, {
    type: CircuitType.APPLIANCES,
    name: feeder.name,
    voltageRatingVolts: VoltageRating.VOLTAGE_RATING_240V,
    ampereRatingAmps: feeder.amps,
  }),
  feederMeterOf(home, feeder),
];

function runBreakerCommand(circuit: Circuit, { request }: BreakerCommands): undefined {
  switch (request.oneofKind) {
    case 'homeownerUpdateCircuitBreakerRequest': {
      const { updateBreakerType: update } = request.homeownerUpdateCircuitBreakerRequest;
      // A homeowner may rename circuits but not change the breaker's shape. The check also ensures
      // that the names read below belong to places of this very shape.
      if (update.oneofKind !== shapeOf(circuit).oneofKind) throw new Refusal('responseBadRequest');
      rename(circuit, namesIn(update));
      return;
    }
    case 'setCircuitBreakerSwitchStateRequest': {
      const { switchRelay } = request.setCircuitBreakerSwitchStateRequest;
      if (switchRelay === SwitchState.CLOSED) return turnOn(circuit);
      if (switchRelay === SwitchState.OPEN) return turnOff(circuit);
      // A switch state that is neither open nor closed, such as one left unset, is refused before
      // anything is switched.
      throw new Refusal('responseBadRequest');
    }
    case 'updateCircuitBreakerRequest':
      // Only installers may send this request.
      throw new Refusal('responseForbidden');
    default:
      throw new Refusal('responseNotImplemented');
  }
}

/**
 * The counterpart of shapeOf: what a message calls the top or outside circuit is the place 'first'
 * here. A name that the phone left out stays undefined, and rename then refuses the whole update.
 */
function namesIn(
  update: HomeownerUpdateCircuitBreakerRequest['updateBreakerType'],
): Partial<Record<Place, string>> {
  switch (update.oneofKind) {
    case 'onePStandard':
      return { first: update.onePStandard.circuit?.name };
    case 'onePTandem': {
      const { topCircuit, bottomCircuit } = update.onePTandem;
      return { first: topCircuit?.name, bottom: bottomCircuit?.name };
    }
    case 'twoPStandard': {
      const { neutralType: type } = update.twoPStandard;
      // Another neutral type yields no names, which rename refuses because the first one is
      // missing.
      return type.oneofKind === 'standard' ? { first: type.standard.circuit?.name } : {};
    }
    case 'twoPTandemQuad': {
      const { topCircuit, insideCircuit, bottomCircuit } = update.twoPTandemQuad;
      return { first: topCircuit?.name, inside: insideCircuit?.name, bottom: bottomCircuit?.name };
    }
    case 'twoPQuad': {
      const { outsideCircuit, insideCircuit } = update.twoPQuad;
      return { first: outsideCircuit?.name, inside: insideCircuit?.name };
    }
    default:
      return {};
  }
}
