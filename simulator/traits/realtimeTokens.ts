import { randomUUID } from 'node:crypto';
import type { Clock } from '../home/clock';
import type { Channel } from './channel';

const HOUR = 3_600_000;

/** What a realtime token allows: to listen to one channel for an hour. */
export interface Grant {
  channel: Channel;
  clock: Clock;
  expires: number;
}

const grants = new Map<string, Grant>();

export const grantOf = (token: string): Grant | undefined => grants.get(token);

export const isExpired = ({ clock, expires }: Grant, notice = 0): boolean =>
  expires <= clock.now() + notice;

/** A new token, in the form in which the realtime client expects it. */
export function issueRealtimeToken(clock: Clock, channel: Channel) {
  const token = randomUUID();
  const issued = clock.now();
  const expires = issued + HOUR;
  grants.set(token, { channel, clock, expires });
  return { token, issued, expires, capability: JSON.stringify({ [channel.name]: ['subscribe'] }) };
}

export function forgetChannels(): void {
  for (const { channel } of grants.values()) channel.forget();
}
