import { setTimeout as sleep } from 'node:timers/promises';
import type { Reply } from './service';

export interface Fault {
  service: string;
  /** How long every answer takes; without it as long as the service usually needs. */
  delayMs?: number;
  /** Answers with this status instead. */
  status?: number;
  body?: unknown;
  /** For how many answers; without it for all. */
  times?: number;
}

/** What tests make go wrong. */
export class Faults {
  private readonly byService = new Map<string, Fault>();

  set(fault: Fault): void {
    this.byService.set(fault.service, { ...fault });
  }

  clear(): void {
    this.byService.clear();
  }

  /** Waits as long as an answer takes; the reply that stands in for the real one, if any. */
  async meet(service: string, usualDelay = 0): Promise<Reply | null> {
    const fault = this.byService.get(service);
    const delay = fault?.delayMs ?? usualDelay;
    if (delay > 0) await sleep(delay);
    if (!fault?.status) return null;
    if (fault.times !== undefined) {
      fault.times -= 1;
      if (fault.times <= 0) this.byService.delete(service);
    }
    return {
      status: fault.status,
      body: fault.body ?? { message: 'The simulator was told to fail' },
    };
  }
}
