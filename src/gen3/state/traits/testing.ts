/*
 * Fills and reads the trait store for tests. putTrait and putMetric read a message type's own
 * options to work out its store key, create a full message from a partial one and pass it to the
 * store's handlers. putPower and putBreaker build on them for the common cases, and select runs a
 * selector once on the current data. Instance ids default to 1, so putting the same trait twice on
 * a resource replaces the first unless another id is given.
 */
import { type IMessageType, type PartialMessage, readMessageOption } from '@protobuf-ts/runtime';
import {
  BranchControllerTrait,
  CircuitBreakerTrait,
  CircuitTrait,
  SwitchLoadManagementTrait,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import { TraitInfo, TraitMetadata, TraitRevision } from '@/messages/io/wexo/traits/common/common';
import { SwitchState } from '@/messages/io/wexo/traits/common/electrical/electrical';
import { TraitMetricOptions, TraitOptions } from '@/messages/io/wexo/traits/common/options';
import { MeterTrait_PowerMetric } from '@/messages/io/wexo/traits/metering/metering';
import { confirmStates } from '@/trait-client/gen3/currentStates';
import { dataStore, type TraitInstance } from '@/trait-client/gen3/dataStore';
import {
  getTraitMetadataKeyFromTraitMetadata,
  getTraitMetricMetadataKeyFromTraitMetadata,
} from '@/trait-client/shared/keys';
import type { TraitSelector } from './selectors';

// For tests: fills the trait data store as the devices would. Wrap in `act` once a view is drawn.

/** A message with only the fields that a test is about, also inside its one-of groups. */
export type Sketch<Message> = { [Field in keyof Message]?: Sketch<Message[Field]> };

/**
 * Empties only the data. The store's handlers must survive, as putTrait and putMetric call them
 * afterwards.
 */
export const clearTraits = (): void => dataStore.setState({ traits: {}, metrics: {} });

/**
 * Reads the store once, without subscribing; call it again after a change.
 */
export const select = <Result>(selector: TraitSelector<Result>): Result =>
  selector(dataStore.getState());

/** One trait's link to the instance of another. */
export const linkTo = (id: number): TraitInfo =>
  TraitInfo.create({ traitMetadata: {}, traitInstanceId: { id } });

/** `putTrait('panel', PanelTrait, { name: 'Garage' })` */
export function putTrait<State extends object>(
  resourceId: string,
  type: IMessageType<State>,
  state: NoInfer<Sketch<State>> = {},
  traitInstanceId = 1,
): TraitInstance<State> {
  // Vendor and trait id come from the message definition, so a test can't file a state under the
  // wrong key. A type without the option throws in the next line.
  const trait = readMessageOption(type, 'io.wexo.traits.common.trait', TraitOptions);
  if (!trait) throw new Error(`${type.typeName} is no trait`);
  const traitMetadata = TraitMetadata.create({ vendorId: trait.vendorId, traitId: trait.id });
  const currentRevision = TraitRevision.create({ major: 1 });
  // This object is both handed to the store and returned, so tests can compare a selector's result
  // with it by identity.
  const instance = {
    currentRevision,
    state: type.create(state as PartialMessage<State>),
    traitInstanceId,
    traitMetadata,
  };
  confirmStates([resourceId]);
  dataStore.getState().handleStateRevision({
    resourceId,
    key: getTraitMetadataKeyFromTraitMetadata(traitMetadata),
    instances: { [traitInstanceId]: instance },
  });
  return instance;
}

/** `putMetric('site', WiFiTrait_WifiMetric, { signalStrengthPct: 80 })` */
export function putMetric<Sample extends object>(
  resourceId: string,
  type: IMessageType<Sample>,
  sample: NoInfer<Sketch<Sample>>,
  traitInstanceId = 1,
): void {
  const metric = readMessageOption(type, 'io.wexo.traits.common.metric', TraitMetricOptions);
  if (!metric) throw new Error(`${type.typeName} is no metric`);
  const metrics = type.create(sample as PartialMessage<Sample>);
  dataStore.getState().handleMetrics([
    {
      resourceId,
      key: getTraitMetricMetadataKeyFromTraitMetadata({ ...metric, metricId: metric.id }),
      instances: { [traitInstanceId]: { metricsId: metric.id, metrics } },
    },
  ]);
}

/** A reading of a breaker's meter. */
export const putPower = (panelId: string, meterId: number, watts: number): void =>
  putMetric(
    panelId,
    MeterTrait_PowerMetric,
    {
      measurements: {
        oneofKind: 'single',
        single: { power: { realPowerMilliwatts: watts * 1000 } },
      },
    },
    meterId,
  );

/**
 * Fields that replace the defaults of putBreaker, trait by trait.
 */
interface BreakerParts {
  circuit?: Sketch<CircuitTrait>;
  load?: Sketch<SwitchLoadManagementTrait>;
  breaker?: Sketch<CircuitBreakerTrait>;
}

/**
 * A one-pole breaker that is on. It, its circuit, branch controller, switch load and meter all have
 * the number of its panel space as their instance id.
 */
export function putBreaker(
  panelId: string,
  tab: number,
  { circuit, load, breaker }: BreakerParts = {},
): TraitInstance<CircuitBreakerTrait> {
  // One link can serve for all of them, because instances are stored per trait and the same number
  // may repeat between traits.
  const link = linkTo(tab);
  // A switch state given for the load also becomes the breaker's, so the two agree unless the
  // breaker's own parts set another.
  const switchState = load?.switchState ?? SwitchState.CLOSED;
  // Overrides are spread last, so they win. Tab 3 is called 'Circuit 3' unless the circuit brings
  // a name.
  putTrait(panelId, CircuitTrait, { name: `Circuit ${tab}`, ...circuit }, tab);
  putTrait(panelId, BranchControllerTrait, { panelTabNumber: tab, circuitBreaker: link }, tab);
  putTrait(panelId, SwitchLoadManagementTrait, { target: link, switchState, ...load }, tab);
  // The spread is shallow: a breaker part with its own breakerType replaces the whole group,
  // including the links to branch controller and circuit.
  return putTrait(
    panelId,
    CircuitBreakerTrait,
    {
      breakerType: {
        oneofKind: 'onePStandard',
        onePStandard: { branchController: link, circuit: link },
      },
      breakerLoadManagement: link,
      meter: link,
      switchState,
      ...breaker,
    },
    tab,
  );
}
