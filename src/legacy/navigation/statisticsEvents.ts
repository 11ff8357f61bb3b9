import { EventEmitter } from 'eventemitter3';

export const QuantifiedHomeEvents = { REFETCH: 'Refetch' } as const;

/** The one way to make the statistics load again. `true` tells that a rate plan was just saved. */
export const QuantifiedHomeEventEmitter = new EventEmitter<{
  [QuantifiedHomeEvents.REFETCH]: (hasNewRatePlan?: boolean) => void;
}>();

export async function onRefreshData(): Promise<void> {
  QuantifiedHomeEventEmitter.emit(QuantifiedHomeEvents.REFETCH);
}
