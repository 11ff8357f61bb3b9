/*
 * Delivers the events of trait instances to whoever has subscribed to their type. One module-wide
 * map leads from an event key to its subscribers: subscribing files a callback under the key of
 * its message type, and publishing derives a key from the trait and the id of an arriving event,
 * so the two derivations have to agree. The hook ties a subscription to the life of a component.
 */
import type { IMessageType } from '@protobuf-ts/runtime';
import { type DependencyList, useEffect } from 'react';
import type {
  TraitEventsList,
  TraitInstanceId,
  TraitMetadata,
} from '@/messages/io/wexo/traits/common/common';
import { getTraitEventKeyFromTraitMetadata } from '../shared/keys';
import type { TraitAddress } from './trackedTraits';
import { type AnyMessageType, getTraitEventKey } from './traitTypes';

export interface TraitEventRecord<Event extends object> {
  event: Event;
  /** Since the epoch. */
  eventTimeMillis: number;
  eventId: number;
  resourceId: string;
  traitInstanceId: TraitInstanceId;
  traitMetadata: TraitMetadata;
}

export interface TraitEventSubscription {
  traitEventKey: string;
  subscriptionId: number;
}

interface Subscribers {
  messageType: AnyMessageType;
  // biome-ignore lint/suspicious/noExplicitAny: each callback takes the events of its message type
  callbacks: Map<number, (record: TraitEventRecord<any>) => void>;
}

const subscribersByEvent = new Map<string, Subscribers>();
let lastSubscriptionId = 0;

export function addTraitEventSubscription<Event extends object>({
  messageType,
  callback,
}: {
  messageType: IMessageType<Event>;
  callback: (record: TraitEventRecord<Event>) => void;
}): TraitEventSubscription {
  const traitEventKey = getTraitEventKey(messageType);
  // Later subscribers to a key join the entry of the first, whose message type decodes the events
  // for all of them.
  const subscribers = subscribersByEvent.get(traitEventKey) ?? {
    messageType,
    callbacks: new Map(),
  };
  // The counter never goes back, so removing a subscription twice can't hit a newer one.
  lastSubscriptionId += 1;
  subscribers.callbacks.set(lastSubscriptionId, callback);
  subscribersByEvent.set(traitEventKey, subscribers);
  return { traitEventKey, subscriptionId: lastSubscriptionId };
}

export function removeTraitEventSubscription(subscription: TraitEventSubscription): void {
  const subscribers = subscribersByEvent.get(subscription.traitEventKey);
  // The entry stays when its last callback goes, which is why publishing looks at the size of the
  // map.
  subscribers?.callbacks.delete(subscription.subscriptionId);
}

/** Hands each event to its subscribers; one without any isn't even decoded. */
export function publishEvents(address: TraitAddress, { startTime, events }: TraitEventsList): void {
  const { resourceId, traitMetadata, instanceId } = address;
  for (const { eventId, millisSinceStart, eventPayload } of events) {
    const key = getTraitEventKeyFromTraitMetadata(traitMetadata, eventId);
    const subscribers = subscribersByEvent.get(key);
    if (!subscribers?.callbacks.size) continue;
    // Decoded once and shared by the subscribers, so a callback shouldn't change it. A start of
    // 1000 and an offset of 20 give 1020; without a start time the offset stands alone.
    const record = {
      event: subscribers.messageType.fromBinary(eventPayload),
      eventTimeMillis: Number(startTime?.timeMsec ?? 0) + millisSinceStart,
      eventId,
      resourceId,
      traitInstanceId: { id: instanceId },
      traitMetadata,
    };
    for (const callback of subscribers.callbacks.values()) callback(record);
  }
}

/** Listens for as long as the component is mounted, to the events of every resource. */
export function useTraitEvent<Event extends object>(
  messageType: IMessageType<Event>,
  callback: (record: TraitEventRecord<Event>) => void,
  dependencies: DependencyList,
): void {
  useEffect(() => {
    const subscription = addTraitEventSubscription({ messageType, callback });
    return () => removeTraitEventSubscription(subscription);
    // biome-ignore lint/correctness/useExhaustiveDependencies: the caller names what its callback reads
  }, dependencies);
}
