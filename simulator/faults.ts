import type { Call, Reply, Service } from './service';
import { wait } from './wait';

export interface Fault {
  service: string;
  /** Only this GraphQL operation, by its name or a top-level field, or only this gRPC method. */
  operation?: string;
  /** How long every answer takes; the service's usual delay if absent. */
  delayMs?: number;
  /** Answers with this status instead. */
  status?: number;
  body?: unknown;
  /** How many answers the fault holds for; all of them if absent. */
  times?: number;
}

/** The faults that tests set: services that answer late, or not with their real answer. */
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

  /** Waits as long as the answer should take. Returns the fault's answer, or null for the real one. */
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
