/*
 * Checks what the screens show for a breaker: its circuits, its space in the panel, its icon, its
 * status and the band of its signal. The circuit cases put breakers into the trait store, read
 * them back through the selectors and compare a short summary. The other cases call the functions
 * directly with made-up values.
 */
import {
  ApplianceType,
  type CircuitBreakerTrait,
  CircuitTrait_CircuitType as CircuitType,
  SwitchLoadManagementTrait_DisconnectReason as DisconnectReason,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import { SwitchState } from '@/messages/io/wexo/traits/common/electrical/electrical';
import {
  ControlFunctionSource,
  ManualControlSource,
} from '@/messages/io/wexo/traits/common/load_management/load_management';
import { getApplianceIcon } from './applianceIcon';
import { getBreakerCircuitData, getBreakerStatus } from './breakerDisplay';
import { getSignalStrength } from './signalStrength';
import {
  getBranchControllers,
  getCircuitsData,
  getMatchingCircuitTraits,
  getPanelTabNumberFromBranchControllerTrait,
  isConfiguredCircuitBreaker,
} from './traits/breakers';
import { branchControllersSelector, circuitsSelector } from './traits/deviceSelectors';
import { clearTraits, linkTo, putBreaker, type Sketch, select } from './traits/testing';

type Shape = Sketch<CircuitBreakerTrait['breakerType']>;

/**
 * The numbers are those under which `read` puts the circuits a, b and c. Nothing is put under 99,
 * so that link leads nowhere, as while a trait is still on its way.
 */
const [a, b, c, notArrived] = [linkTo(1), linkTo(3), linkTo(5), linkTo(99)];
const onePole = { branchController: b };
/**
 * The top pole is at 1 and the bottom one at 3; the space is named by the top one, so these cases
 * expect 1. A single pole sits at 3.
 */
const twoPoles = { topBranchController: a, bottomBranchController: b };

/** What the screens make of a breaker of this shape. */
function read(breakerType: Shape) {
  // The store is shared by all cases, so what an earlier one put there must go first.
  clearTraits();
  for (const [name, tab] of Object.entries({ a: 1, b: 3, c: 5 }))
    putBreaker('panel', tab, { circuit: { name } });
  // The breaker under test has number 7, which comes back as `meter`.
  const breaker = putBreaker('panel', 7, { breaker: { breakerType } });
  const circuits = select(circuitsSelector('panel'));
  const controllers = getBranchControllers(
    select(branchControllersSelector('panel')),
    breaker.state.breakerType,
  );
  const {
    breakerType: size,
    circuitLabels,
    metricInstanceId,
  } = getBreakerCircuitData(breaker, circuits);
  // `drawn` and `named` come from two different functions and may differ in order: the quad is
  // drawn as "ab" but named "ba", its inside circuit first.
  return {
    size,
    drawn: circuitLabels.map(({ circuitName }) => circuitName).join(''),
    named: getCircuitsData(breaker.state, circuits, getMatchingCircuitTraits)
      ?.map(({ name }) => name)
      .join(''),
    tab: getPanelTabNumberFromBranchControllerTrait(controllers),
    meter: metricInstanceId,
    configured: isConfiguredCircuitBreaker(breaker.state),
  };
}

// Each row gives a title, a shape and the expected summary. Letters stand for circuits in the
// order read: the tandem has b on top and a below, hence "ba".
test.each<[string, Shape, Partial<ReturnType<typeof read>>]>([
  [
    'a single breaker',
    { oneofKind: 'onePStandard', onePStandard: { ...onePole, circuit: a } },
    { size: 'onePole', drawn: 'a', named: 'a', tab: 3 },
  ],
  [
    'a tandem',
    { oneofKind: 'onePTandem', onePTandem: { ...onePole, topCircuit: b, bottomCircuit: a } },
    { size: 'onePole', drawn: 'ba', named: 'ba', tab: 3 },
  ],
  [
    'a double breaker',
    {
      oneofKind: 'twoPStandard',
      twoPStandard: {
        ...twoPoles,
        neutralType: { oneofKind: 'standard', standard: { circuit: c } },
      },
    },
    { size: 'twoPole', drawn: 'c', named: 'c', tab: 1 },
  ],
  [
    'a tandem quad',
    {
      oneofKind: 'twoPTandemQuad',
      twoPTandemQuad: { ...twoPoles, topCircuit: a, insideCircuit: b, bottomCircuit: c },
    },
    { size: 'twoPole', drawn: 'abc', named: 'abc', tab: 1 },
  ],
  [
    'a quad, which goes by its inside circuit',
    { oneofKind: 'twoPQuad', twoPQuad: { ...twoPoles, outsideCircuit: a, insideCircuit: b } },
    { size: 'twoPole', drawn: 'ab', named: 'ba', tab: 1 },
  ],
  [
    'a double breaker with a shared handle',
    {
      oneofKind: 'twoPStandard',
      twoPStandard: {
        ...twoPoles,
        neutralType: { oneofKind: 'withSharedHandle', withSharedHandle: { topCircuit: a } },
      },
    },
    { size: 'twoPole', drawn: '', tab: 1 },
  ],
  [
    'a tandem with one circuit linked',
    { oneofKind: 'onePTandem', onePTandem: { ...onePole, bottomCircuit: a } },
    { size: 'onePole', drawn: 'a', tab: 3 },
  ],
  [
    'a quad of which a pole and a circuit have not arrived',
    {
      oneofKind: 'twoPQuad',
      twoPQuad: {
        ...twoPoles,
        bottomBranchController: notArrived,
        outsideCircuit: a,
        insideCircuit: notArrived,
      },
    },
    { size: 'twoPole', drawn: 'a' },
  ],
])('the circuits and the space of %s', (_, shape, expected) => {
  // `toEqual` treats an undefined member as absent. A row that leaves out `named` or `tab`
  // therefore demands that there is none, as for the quad with a missing pole.
  expect(read(shape)).toEqual({ meter: 7, configured: true, ...expected });
});

// The last two shapes do link their branch controllers, and still neither a space nor a meter may
// be read from them.
test.each<Shape>([
  { oneofKind: undefined },
  { oneofKind: 'onePUnknown', onePUnknown: onePole },
  { oneofKind: 'twoPUnknown', twoPUnknown: twoPoles },
])('a breaker that is not set up ($oneofKind) is an empty space', (shape) => {
  expect(read(shape)).toEqual({ size: 'empty', drawn: '', configured: false });
});

// HOOD has no drawing, and the last two rows show that the appliance doesn't count unless the
// circuit type is APPLIANCES.
test.each([
  [CircuitType.APPLIANCES, [ApplianceType.POOL_HEATER], 'poolHeater'],
  [CircuitType.APPLIANCES, [ApplianceType.EV_DRIVE], 'drive'],
  [CircuitType.APPLIANCES, [ApplianceType.FRIDGE, ApplianceType.FREEZER], 'energy'],
  [CircuitType.APPLIANCES, [ApplianceType.HOOD], 'energy'],
  [CircuitType.APPLIANCES, [], 'energy'],
  [CircuitType.LIGHTS, [ApplianceType.OVEN], 'lights'],
  [CircuitType.UNSPECIFIED, [ApplianceType.OVEN], 'energy'],
])('a circuit of type %d with the appliances %j shows "%s"', (type, appliances, icon) => {
  expect(getApplianceIcon(type, appliances)).toBe(icon);
});

const heldBy = (controlFunctionSource: ControlFunctionSource) =>
  DisconnectReason.create({
    reason: { oneofKind: 'controlFunctionSource', controlFunctionSource },
  });

const switchedBy = (manualControlSource: ManualControlSource) =>
  DisconnectReason.create({ reason: { oneofKind: 'manualControlSource', manualControlSource } });

// An unknown switch state reads as "On", and an open switch reads as "Off" even when the breaker
// is throttled.
test.each([
  ['On', SwitchState.UNKNOWN, undefined, false],
  ['Throttled', SwitchState.CLOSED, [], true],
  ['Off', SwitchState.OPEN, undefined, true],
])('a breaker reads "%s" (case %#)', (status, state, reasons, isThrottled) => {
  expect(getBreakerStatus(state, reasons, isThrottled)).toBe(status);
});

test('an open breaker is only paused if none of those who hold it waits for somebody', () => {
  const { POWER_LOAD_MANAGER, BACKSTOP, BACKUP, CIRCUIT_SCHEDULER } = ControlFunctionSource;
  const { HOME_APP, ZELT, GPIO } = ManualControlSource;
  const passing = [POWER_LOAD_MANAGER, BACKSTOP, BACKUP].map(heldBy);
  // Sources that are unspecified, and a reason with no source at all, belong here too: an unknown
  // cause must not be presented as a mere pause.
  const lasting = [
    ...[CIRCUIT_SCHEDULER, ControlFunctionSource.UNSPECIFIED].map(heldBy),
    ...[HOME_APP, ZELT, GPIO, ManualControlSource.UNSPECIFIED].map(switchedBy),
    DisconnectReason.create(),
  ];
  const read = (...reasons: DisconnectReason[]) =>
    getBreakerStatus(SwitchState.OPEN, reasons, false);
  // Four results: each of the three passing reasons alone, then all of them together.
  expect([...passing.map((one) => read(one)), read(...passing)]).toEqual(Array(4).fill('Paused'));
  // Each of the seven lasting reasons is read twice, alone and next to the three passing ones,
  // which makes 14. A single lasting reason is enough for "Off".
  expect(lasting.flatMap((one) => [read(one), read(...passing, one)])).toEqual(
    Array(14).fill('Off'),
  );
});

test('a band of signal strength begins at its lower bound', () => {
  // The values come in pairs around the bounds 25, 50 and 75: 24.9 is still POOR, while 25 is
  // already FAIR.
  expect([24.9, 25, 49.9, 50, 74.9, 75].map(getSignalStrength).join(' ')).toBe(
    'POOR FAIR FAIR GOOD GOOD EXCELLENT',
  );
});
