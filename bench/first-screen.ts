import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { type Browser, chromium } from '@playwright/test';
import { startSimulator } from '../simulator/server';
import type { Row } from './messages';

const { findChromium } = require('../scripts/chromium');

const VISITS = 9;

/** When the sign-in screen's button can be read, beside an empty app that shows the same text. */
export async function run(): Promise<Row[]> {
  const folders = { app: 'dist/web', empty: 'dist/bench-empty' };
  build(folders.empty, { ENTRY: './bench/first-screen/emptyApp' });
  if (!existsSync(folders.app)) build(folders.app, {});
  const browser = await chromium.launch({ executablePath: findChromium() ?? undefined });
  const app = await startSimulator({ app: folders.app });
  const empty = await startSimulator({ app: folders.empty });
  const times = { app: [] as number[], empty: [] as number[] };
  try {
    // In turn, so that what else the machine does slows both.
    for (let visit = 0; visit < VISITS; visit += 1) {
      times.empty.push(await firstScreen(browser, empty.port));
      times.app.push(await firstScreen(browser, app.port));
    }
  } finally {
    await Promise.all([browser.close(), app.close(), empty.close()]);
  }
  const [ours, theirs] = [median(times.app), median(times.empty)];
  return [
    { name: 'first screen of the app', value: `${Math.round(ours)} ms` },
    { name: 'first screen of an empty app', value: `${Math.round(theirs)} ms` },
    { name: 'the one to the other', value: (ours / theirs).toFixed(1) },
  ];
}

function build(folder: string, env: Record<string, string>): void {
  const args = ['expo', 'export', '--platform', 'web', '--output-dir', folder];
  spawnSync('npx', args, { env: { ...process.env, ...env }, stdio: 'ignore' });
}

async function firstScreen(browser: Browser, port: number): Promise<number> {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  const page = await context.newPage();
  await page.goto(`http://localhost:${port}`);
  const time = await page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        const look = () => {
          if (document.body.textContent.includes('Log in')) resolve(performance.now());
          else requestAnimationFrame(look);
        };
        look();
      }),
  );
  await context.close();
  return time;
}

const median = (values: number[]): number =>
  [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)] as number;

if (require.main === module) run().then(console.table);
