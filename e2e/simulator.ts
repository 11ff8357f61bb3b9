import { type ChildProcess, spawn } from 'node:child_process';
import { test as base, expect, type Page } from '@playwright/test';
import type { Fault } from '../simulator/faults';
import type { Flags } from '../simulator/homes/defineAccount';
import type { FaultReport } from '../simulator/homes/faults';
import type { Mishap } from '../simulator/mishaps';
import type { Whose } from '../simulator/steering';
import type { Outage } from '../simulator/steering/outage';

/** The simulated home as a test steers it. */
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
  /** Before the account signs in: that is when the app asks. */
  setFlags: (flags: Flags, account?: string) => Promise<void>;
  /** Any steering of simulator/steering/ by its name, with its answer. Throws when it is refused. */
  steer: <Answer = void>(name: string, body?: object) => Promise<Answer>;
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

interface Fixtures {
  simulator: Simulator;
  /** What the page may write to the console as an error; anything else fails the test. */
  expectedErrors: RegExp[];
}

/** Every worker has a simulator of its own, so that journeys can run side by side. */
export const test = base.extend<Fixtures, { server: string }>({
  server: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright wants a pattern, and this one needs nothing.
    async ({}, use) => {
      const process = spawn('node', ['--import', 'tsx', 'simulator/main.ts'], {
        env: {
          ...globalThis.process.env,
          PORT: '0',
          APP: globalThis.process.env.APP_BUILD ?? 'dist/web',
        },
      });
      await use(await addressOf(process));
      process.kill();
    },
    { scope: 'worker' },
  ],
  baseURL: ({ server }, use) => use(server),
  expectedErrors: [[], { option: true }],
  // Every test begins in a world that none before it has touched.
  simulator: [
    async ({ server }, use) => {
      const steer: Simulator['steer'] = async (name, body = {}) => {
        const request = { method: 'POST', body: JSON.stringify(body) };
        const answer = await fetch(`${server}/simulator/${name}`, request);
        const text = await answer.text();
        if (!answer.ok) throw new Error(`The simulator refused "${name}": ${text}`);
        return answer.headers.get('content-type')?.includes('json') ? JSON.parse(text) : text;
      };
      await steer('reset');
      await use({
        url: server,
        steer,
        setClock: (now, speed) => steer('clock', { now, speed }),
        fail: (fault) => steer('faults', fault),
        setOutage: (isActive, options) => steer('outage', { isActive, ...options }),
        raiseFault: (fault) => steer('raise-fault', fault),
        clearFault: (fault) => steer('clear-fault', fault),
        nextCommand: (outcome, which) => steer('next-command', { outcome, ...which }),
        setFlags: (flags, account) => steer('flags', { flags, account }),
        state: async (account = 'sunny@example.com') =>
          (await fetch(`${server}/simulator/state?account=${account}`)).json(),
      });
    },
    { auto: true },
  ],
  page: async ({ page, expectedErrors }, use) => {
    const errors: string[] = [];
    page.on('console', (message) => {
      if (message.type() === 'error') errors.push(message.text());
    });
    page.on('pageerror', (error) => errors.push(String(error)));
    await use(page);
    expect(errors.filter((text) => !expectedErrors.some((one) => one.test(text)))).toEqual([]);
  },
});

export { expect };

function addressOf(server: ChildProcess): Promise<string> {
  return new Promise((resolve, reject) => {
    server.stdout?.on('data', (text) => resolve(String(text).trim()));
    server.stderr?.on('data', (text) => console.error(String(text)));
    server.once('exit', (code) => reject(new Error(`The simulator ended with ${code}`)));
  });
}

/** Signs a sample account in and waits for its home. */
export async function signIn(page: Page, email = 'sunny@example.com'): Promise<void> {
  await page.goto('/');
  await page.getByLabel('Email address').fill(email);
  await page.getByLabel('Password', { exact: true }).fill('Simulated-Home-1');
  await page.getByRole('button', { name: 'Log in' }).click();
  await expect(page.getByTestId('app-bottom-tab-bar')).toBeVisible();
}
