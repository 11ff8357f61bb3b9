/*
 * Passes a request to reload the statistics to whoever listens on one shared emitter.
 */
import { EventEmitter } from 'eventemitter3';

export const QuantifiedHomeEvents = { REFETCH: 'Refetch' } as const;

/** Makes the statistics load again at once. */
export const QuantifiedHomeEventEmitter = new EventEmitter<{
  [QuantifiedHomeEvents.REFETCH]: () => void;
}>();

/**
 * Listeners are called before this returns, but the promise doesn't wait for what they load.
 */
export async function onRefreshData(): Promise<void> {
  QuantifiedHomeEventEmitter.emit(QuantifiedHomeEvents.REFETCH);
}
