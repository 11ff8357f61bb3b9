/*
 * Ties a handler to an event of an emitter for a component's lifetime, subscribing in an effect
 * and again if the emitter or the event changes.
 */
import type { EventEmitter } from 'eventemitter3';
import { useEffect, useEffectEvent } from 'react';

type Events = EventEmitter.ValidEventTypes;

/** Calls the latest handler for as long as the component is mounted. */
export function useEventListener<
  Emitted extends Events,
  Name extends EventEmitter.EventNames<Emitted>,
>(
  emitter: EventEmitter<Emitted>,
  event: Name,
  handler: (...details: EventEmitter.EventArgs<Emitted, Name>) => void,
) {
  const handleLatest = useEffectEvent(handler);
  useEffect(() => {
    const listener = ((...details: EventEmitter.EventArgs<Emitted, Name>) =>
      handleLatest(...details)) as EventEmitter.EventListener<Emitted, Name>;
    emitter.on(event, listener);
    // `off` finds a listener by identity, so it needs the same function that `on` got.
    return () => void emitter.off(event, listener);
  }, [emitter, event]);
}
