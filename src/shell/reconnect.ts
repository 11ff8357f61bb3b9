import { EventEmitter } from 'eventemitter3';

export enum ReconnectEvents {
  REFETCH_ACTIVE_QUERIES = 'RefetchActiveQueries',
}

/** Tells screens that the internet is back. */
export const ReconnectEventEmitter = new EventEmitter<ReconnectEvents>();
