import type { Fault } from './faults';
import type { Flags } from './homes/defineAccount';
import type { FaultReport } from './homes/faults';
import type { Mishap } from './mishaps';
import type { Whose } from './steering';
import type { Outage } from './steering/outage';

/** What a test can do to the simulated home. */
export interface Simulator {
  url: string;
  setClock: (now: string, speed?: number) => Promise<void>;
  /** `{ service: 'graphql', status: 503, times: 3 }`, for example. */
  fail: (fault: Fault & { drop?: boolean; lose?: boolean }) => Promise<void>;
  setOutage: (isActive: boolean, options?: Whose & Omit<Outage, 'isActive'>) => Promise<void>;
  raiseFault: (fault: FaultReport & Whose) => Promise<void>;
  /** Without a code, all of the home's faults. */
  clearFault: (fault?: { code?: string } & Whose) => Promise<void>;
  /** `('refused', { name: 'setSpaceState' })`, for example. */
  nextCommand: (outcome: Mishap['outcome'], which?: Omit<Mishap, 'outcome'>) => Promise<void>;
  /** Call this before the account signs in: the app asks for its flags then. */
  setFlags: (flags: Flags, account?: string) => Promise<void>;
  /** Calls any steering of simulator/steering/ by name and returns its answer. Throws if it is refused. */
  steer: <Answer = void>(name: string, body?: object) => Promise<Answer>;
  /** The code last sent to the account, by text message or e-mail. */
  code: (account: string) => Promise<string>;
  state: (account?: string) => Promise<HomeState[]>;
}

export interface HomeState {
  buildingId: string;
  name: string;
  islanded: boolean;
  homePower: number;
  flows: Record<string, number>;
  stateOfEnergy: number;
  circuits: { spaceId: string; name: string; on: boolean; power: number }[];
}

/** Steers the simulator at this address, for journeys in a browser and walks on a phone. */
export function remoteControl(server: string, fetch = globalThis.fetch): Simulator {
  const steer: Simulator['steer'] = async (name, body = {}) => {
    const request = { method: 'POST', body: JSON.stringify(body) };
    const answer = await fetch(`${server}/simulator/${name}`, request);
    const text = await answer.text();
    if (!answer.ok) throw new Error(`The simulator refused "${name}": ${text}`);
    return answer.headers.get('content-type')?.includes('json') ? JSON.parse(text) : text;
  };
  return {
    url: server,
    steer,
    setClock: (now, speed) => steer('clock', { now, speed }),
    fail: (fault) => steer('faults', fault),
    setOutage: (isActive, options) => steer('outage', { isActive, ...options }),
    raiseFault: (fault) => steer('raise-fault', fault),
    clearFault: (fault) => steer('clear-fault', fault),
    nextCommand: (outcome, which) => steer('next-command', { outcome, ...which }),
    setFlags: (flags, account) => steer('flags', { flags, account }),
    code: async (account) =>
      (await (await fetch(`${server}/simulator/codes?account=${account}`)).json()).code,
    state: async (account = 'sunny@example.com') =>
      (await fetch(`${server}/simulator/state?account=${account}`)).json(),
  };
}

/** For tests of other things than the hour: solar and battery are in use, so their icons can be pressed. */
export const LATE_MORNING = '2026-12-26T11:00:00-08:00';
