import { type ChildProcess, spawn } from 'node:child_process';
import { expect, type Page, type Request } from '@playwright/test';
import { remoteControl, type Simulator } from '../simulator/remoteControl';
import { test as base } from './page';

export type { HomeState, Simulator } from '../simulator/remoteControl';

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
  // Every test begins with simulated homes that no test before it has changed.
  simulator: [
    async ({ server }, use) => {
      const simulator = remoteControl(server);
      await simulator.steer('reset');
      await use(simulator);
    },
    { auto: true },
  ],
  page: async ({ page, expectedErrors }, use) => {
    const errors: { text: string; address?: string }[] = [];
    const overtaken = watchOvertakenRequests(page);
    page.on('console', (message) => {
      if (message.type() !== 'error') return;
      errors.push({ text: message.text(), address: message.location().url });
    });
    page.on('pageerror', (error) => errors.push({ text: String(error) }));
    await use(page);
    // Each refused request excuses its own error in the console, and no other.
    for (const url of overtaken) {
      const own = errors.findIndex(
        ({ text, address }) => address === url && text.includes('status of 401'),
      );
      if (own >= 0) errors.splice(own, 1);
    }
    const texts = errors.map(({ text }) => text);
    expect(texts.filter((text) => !expectedErrors.some((one) => one.test(text)))).toEqual([]);
  },
});

export { expect };

/** The addresses of requests that were refused because a log-out revoked the session meanwhile. */
function watchOvertakenRequests(page: Page): string[] {
  const isRevocation = (request: Request) =>
    request.headers()['x-amz-target']?.endsWith('.RevokeToken');
  const underWay = new Set<Request>();
  const atRisk = new Set<Request>();
  const refused: string[] = [];
  page.on('request', (request) => {
    underWay.add(request);
    if ([...underWay].some(isRevocation)) for (const one of underWay) atRisk.add(one);
  });
  page.on('response', (response) => {
    underWay.delete(response.request());
    if (response.status() === 401 && atRisk.has(response.request())) refused.push(response.url());
  });
  return refused;
}

function addressOf(server: ChildProcess): Promise<string> {
  return new Promise((resolve, reject) => {
    server.stdout?.on('data', (text) => resolve(String(text).trim()));
    server.stderr?.on('data', (text) => console.error(String(text)));
    server.once('exit', (code) => reject(new Error(`The simulator ended with ${code}`)));
  });
}

/** Fills in the sign-in form that is on the page, and sends it. */
export async function fillInSignIn(
  page: Page,
  email: string,
  password = 'Simulated-Home-1',
): Promise<void> {
  await page.getByLabel('Email address').fill(email);
  await page.getByLabel('Password', { exact: true }).fill(password);
  await page.getByRole('button', { name: 'Log in' }).click();
}

/** Signs a sample account in and waits for its home. */
export async function signIn(page: Page, email = 'sunny@example.com'): Promise<void> {
  await page.goto('/');
  await fillInSignIn(page, email);
  // A sign-in takes more computing than any other step, both in the browser and in the simulator.
  await expect(page.getByTestId('app-bottom-tab-bar')).toBeVisible({ timeout: 30_000 });
}
