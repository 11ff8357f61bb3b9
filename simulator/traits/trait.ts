import { type IMessageType, type PartialMessage, readMessageOption } from '@protobuf-ts/runtime';
import {
  type ExternalTraitInfo,
  ProductRegistry_ProductId,
  type StandardResponse,
  type TraitEvent,
  type TraitInfo,
  type UTCTime,
} from '../../src/messages/io/wexo/traits/common/common';
import {
  TraitEventOptions,
  TraitMetricOptions,
  TraitOptions,
} from '../../src/messages/io/wexo/traits/common/options';

/** One trait instance of a device, as the home is at this instant. */
export interface Trait {
  /** The name of its message type, such as "PanelTrait". */
  name: string;
  info: Required<TraitInfo>;
  state: Uint8Array;
  /** Runs a command, and answers with the trait's own response or with nothing for a plain OK. */
  run?: (command: Uint8Array) => Uint8Array | undefined | Promise<Uint8Array>;
  /** Whether a command gives the trait a new revision only if it changes the state. */
  keepsRevision?: boolean;
  /** Takes over the fields that a new state sets. */
  merge?: (state: Uint8Array) => void;
  /** What it measures every second. */
  samples?: () => Sample[];
  /** What it counts, reported once a minute. */
  counts?: () => Sample[];
  watch?: Watch;
}

export interface Sample {
  metricsId: number;
  payload: Uint8Array;
}

/** Something whose changes a device reports as events. */
export interface Watch {
  value: unknown;
  eventsSince: (before: never) => Happening[];
}

export interface Happening extends Pick<TraitEvent, 'eventId' | 'eventPayload'> {
  at: number;
}

type Abilities = Pick<Trait, 'run' | 'keepsRevision' | 'merge' | 'samples' | 'counts' | 'watch'>;

const options = new Map<string, TraitOptions>();

function optionsOf<State extends object>(type: IMessageType<State>): TraitOptions {
  const known = options.get(type.typeName);
  if (known) return known;
  const found = readMessageOption(type, 'io.wexo.traits.common.trait', TraitOptions);
  if (!found) throw new Error(`${type.typeName} is no trait`);
  options.set(type.typeName, found);
  return found;
}

/** Names a trait instance of the same device. */
export function reference<State extends object>(
  type: IMessageType<State>,
  id = 1,
): Required<TraitInfo> {
  const { vendorId, id: traitId, version } = optionsOf(type);
  const productId = ProductRegistry_ProductId.UNSPECIFIED;
  return { traitMetadata: { vendorId, productId, traitId, version }, traitInstanceId: { id } };
}

/** Names a trait instance of another device. */
export const remoteReference = <State extends object>(
  resourceId: string,
  type: IMessageType<State>,
  id = 1,
): ExternalTraitInfo => ({ resourceId: { id: resourceId }, traitInfo: reference(type, id) });

export const trait = <State extends object>(
  type: IMessageType<State>,
  id: number,
  state: PartialMessage<State>,
  abilities: Abilities = {},
): Trait => ({
  name: type.typeName.replace(/^.*\./, ''),
  info: reference(type, id),
  state: type.toBinary(type.create(state)),
  ...abilities,
});

export function sample<Metric extends object>(
  type: IMessageType<Metric>,
  metric: PartialMessage<Metric>,
): Sample {
  const option = readMessageOption(type, 'io.wexo.traits.common.metric', TraitMetricOptions);
  return { metricsId: option?.id ?? 0, payload: type.toBinary(type.create(metric)) };
}

export function happening<Event extends object>(
  type: IMessageType<Event>,
  event: PartialMessage<Event>,
  at: number,
): Happening {
  const option = readMessageOption(type, 'io.wexo.traits.common.event', TraitEventOptions);
  return { eventId: option?.id ?? 0, eventPayload: type.toBinary(type.create(event)), at };
}

export const watch = <Value>(value: Value, eventsSince: (before: Value) => Happening[]): Watch => ({
  value,
  eventsSince,
});

export const time = (at: number): UTCTime => ({ timeMsec: String(Math.round(at)) });

export type Reason = Exclude<StandardResponse['resp']['oneofKind'], 'responseOk' | undefined>;

/** A device or the service says no. */
export class Refusal extends Error {
  constructor(
    readonly reason: Reason,
    readonly details: object = {},
  ) {
    super(reason);
  }
}

export const standardResponse = (
  kind: Reason | 'responseOk',
  details: object = {},
): StandardResponse => ({
  resp: { oneofKind: kind, [kind]: details } as StandardResponse['resp'],
});
