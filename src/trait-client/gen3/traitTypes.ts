/*
 * Keeps registries of the protobuf messages the client can decode, one for traits and one for
 * metrics, under string keys derived from the options declared in each message. Registration reads
 * the options, builds the key and stores the message type. Lookups need the same key and give
 * undefined for a type that hasn't been registered, so registration has to come first. Event keys
 * are derived in the same way but not stored.
 */
import { type IMessageType, readMessageOption } from '@protobuf-ts/runtime';
import {
  ProductRegistry_ProductId,
  type TraitMetadata,
} from '@/messages/io/wexo/traits/common/common';
import {
  TraitEventOptions,
  TraitMetricOptions,
  TraitOptions,
} from '@/messages/io/wexo/traits/common/options';
import {
  getTraitEventKeyFromTraitMetadata,
  getTraitMetadataKeyFromTraitMetadata,
  getTraitMetricMetadataKeyFromTraitMetadata,
} from '../shared/keys';
import { LoggingService } from './loggingService';

// biome-ignore lint/suspicious/noExplicitAny: a registry of messages of every kind
export type AnyMessageType = IMessageType<any>;

export interface TraitRegistration {
  trait: AnyMessageType;
  onStateRevisionReceived?(state: object): void;
}

export interface MetricRegistration {
  trait: AnyMessageType;
}

interface RegisteredTrait extends TraitRegistration {
  traitMetadata: TraitMetadata;
}

/**
 * A second registration under the same key replaces the value, callback included, so repeated
 * setup doesn't request a trait twice.
 */
const traits = new Map<string, RegisteredTrait>();
const metrics = new Map<string, AnyMessageType>();

/**
 * A message without the wanted option is logged and then thrown, so nothing is stored under a key
 * built from missing ids.
 */
function readOption<Option extends object>(
  type: AnyMessageType,
  name: 'trait' | 'metric' | 'event',
  optionType: IMessageType<Option>,
): Option {
  const option = readMessageOption(type, `io.wexo.traits.common.${name}`, optionType);
  if (option) return option;
  const error = new Error(`Trait message ${type.typeName} is not a valid trait`);
  LoggingService.logError({ error, shouldRaiseError: true });
  throw error;
}

/** Lets the app subscribe and decode a trait. Registered again, it keeps its place in the order. */
export function addTraitWithCallbacks(registration: TraitRegistration): void {
  const { vendorId, id } = readOption(registration.trait, 'trait', TraitOptions);
  // Only the vendor and trait ids come from the message; product and version are fixed. This
  // object also goes into the list from getRegisteredTraitMetadata.
  const traitMetadata: TraitMetadata = {
    vendorId,
    traitId: id,
    productId: ProductRegistry_ProductId.UNSPECIFIED,
    version: 0,
  };
  traits.set(getTraitMetadataKeyFromTraitMetadata(traitMetadata), {
    ...registration,
    traitMetadata,
  });
}

export function addTraitMetric({ trait }: MetricRegistration): void {
  // The option calls the metric's own id just id, while the key function expects metricId.
  const { id, ...metric } = readOption(trait, 'metric', TraitMetricOptions);
  metrics.set(getTraitMetricMetadataKeyFromTraitMetadata({ ...metric, metricId: id }), trait);
}

export function getTraitEventKey(messageType: AnyMessageType): string {
  const { id, ...event } = readOption(messageType, 'event', TraitEventOptions);
  return getTraitEventKeyFromTraitMetadata(event, id);
}

export const findTrait = (traitKey: string): RegisteredTrait | undefined => traits.get(traitKey);

export const findMetric = (metricKey: string): AnyMessageType | undefined => metrics.get(metricKey);

export const getRegisteredTraitMetadata = (): TraitMetadata[] =>
  [...traits.values()].map(({ traitMetadata }) => traitMetadata);
