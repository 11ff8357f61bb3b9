import type { Call, Reply, Service } from './service';
import { wait } from './wait';

export interface Fault {
  service: string;
  /** Only this GraphQL operation, by its name or its first field, or only this gRPC method. */
  operation?: string;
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
  private faults: Fault[] = [];

  /** Replaces what was set for the same service and operation. */
  set(fault: Fault): void {
    const others = this.faults.filter(
      ({ service, operation }) => service !== fault.service || operation !== fault.operation,
    );
    this.faults = [...others, { ...fault }];
  }

  clear(): void {
    this.faults = [];
  }

  /** Waits as long as an answer takes; the reply that stands in for the real one, if any. */
  async meet(service: Service, call?: Call): Promise<Reply | null> {
    const fault = this.find(service, call);
    if (fault?.times !== undefined) fault.times -= 1;
    const delay = fault?.delayMs ?? service.delay ?? 0;
    if (delay > 0) await wait(delay);
    if (!fault?.status) return null;
    return {
      status: fault.status,
      body: fault.body ?? { message: 'The simulator was told to fail' },
    };
  }

  /** A fault of the call's own operation goes before one of the whole service. */
  private find({ name, operationsOf }: Service, call?: Call): Fault | undefined {
    const faults = this.faults.filter(({ service, times }) => service === name && times !== 0);
    return (
      faults.find(
        ({ operation }) => operation && call && operationsOf?.(call).includes(operation),
      ) ?? faults.find(({ operation }) => !operation)
    );
  }
}
