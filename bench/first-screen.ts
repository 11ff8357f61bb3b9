import { spawnSync } from 'node:child_process';
import { type Browser, chromium } from '@playwright/test';
import { startSimulator } from '../simulator/server';
import type { Row } from './messages';

const { findChromium } = require('../scripts/chromium');
const { buildWeb } = require('../scripts/prepare');

const VISITS = 9;

/** When the sign-in screen is there, beside an empty app that shows one of its texts. */
export async function run(): Promise<Row[]> {
  const folders = { app: process.env.APP_BUILD ?? 'dist/web', empty: 'dist/bench-empty' };
  if (!process.env.APP_BUILD) buildWeb();
  buildEmptyApp(folders.empty);
  const browser = await chromium.launch({ executablePath: findChromium() });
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

function buildEmptyApp(folder: string): void {
  const args = ['expo', 'export', '--platform', 'web', '--output-dir', folder];
  const env = { ...process.env, ENTRY: './bench/first-screen/emptyApp' };
  spawnSync('npx', args, { env, stdio: 'ignore' });
}

async function firstScreen(browser: Browser, port: number): Promise<number> {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  const page = await context.newPage();
  // The page takes the time itself: whoever asks from outside hears of it later.
  await page.addInitScript(() => {
    new MutationObserver((_, observer) => {
      if (!document.body?.textContent.includes('Log in')) return;
      observer.disconnect();
      requestAnimationFrame(() => performance.mark('shown'));
    }).observe(document, { childList: true, subtree: true });
  });
  await page.goto(`http://localhost:${port}`);
  const shown = await page.waitForFunction(
    () => performance.getEntriesByName('shown')[0]?.startTime,
  );
  const time = Number(await shown.jsonValue());
  await context.close();
  return time;
}

const median = (values: number[]): number =>
  [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)] as number;

if (require.main === module) run().then(console.table);
