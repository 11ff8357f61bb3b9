import { type ChildProcess, spawn } from 'node:child_process';
import { test as base, expect, type Page, type Request } from '@playwright/test';
import { remoteControl, type Simulator } from '../simulator/remoteControl';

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
  // Every test begins in a world that none before it has touched.
  simulator: [
    async ({ server }, use) => {
      const simulator = remoteControl(server);
      await simulator.steer('reset');
      await use(simulator);
    },
    { auto: true },
  ],
  page: async ({ page, expectedErrors }, use) => {
    const errors: string[] = [];
    // A request that is on its way at a logout may arrive after the revocation: that one is refused.
    const underWay = new Set<Request>();
    const overtaken = new Set<string>();
    page.on('request', (request) => {
      if (request.headers()['x-amz-target']?.endsWith('.RevokeToken')) {
        for (const earlier of underWay) overtaken.add(earlier.url());
      }
      underWay.add(request);
    });
    page.on('response', (response) => underWay.delete(response.request()));
    page.on('console', (message) => {
      if (message.type() !== 'error') return;
      if (message.text().includes('status of 401') && overtaken.has(message.location().url)) return;
      errors.push(message.text());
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
