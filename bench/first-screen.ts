import { spawnSync } from 'node:child_process';
import { type Browser, chromium } from '@playwright/test';
import { startSimulator } from '../simulator/server';
import type { Row } from './messages';

const { findChromium } = require('../scripts/chromium');
const { buildWeb } = require('../scripts/prepare');

const VISITS = 9;

interface Visit {
  milliseconds: number;
  /** The compressed size of all scripts requested before the sign-in form appeared. */
  kilobytes: number;
}

/** Times how soon the sign-in form is ready and, for comparison, a single text in an empty app. */
export async function run(): Promise<Row[]> {
  const folders = { app: process.env.APP_BUILD ?? 'dist/web', empty: 'dist/bench-empty' };
  if (!process.env.APP_BUILD) buildWeb();
  buildEmptyApp(folders.empty);
  const browser = await chromium.launch({ executablePath: findChromium() });
  const app = await startSimulator({ app: folders.app });
  const empty = await startSimulator({ app: folders.empty });
  const visits = { app: [] as Visit[], empty: [] as Visit[] };
  try {
    // The two apps take turns, so that other work on the machine slows both.
    for (let visit = 0; visit < VISITS; visit += 1) {
      visits.empty.push(await firstScreen(browser, empty.port));
      visits.app.push(await firstScreen(browser, app.port));
    }
  } finally {
    await Promise.all([browser.close(), app.close(), empty.close()]);
  }
  const [ours, theirs] = [typical(visits.app), typical(visits.empty)];
  return [
    { name: 'first screen of the app', value: `${Math.round(ours.milliseconds)} ms` },
    { name: 'first screen of an empty app', value: `${Math.round(theirs.milliseconds)} ms` },
    { name: 'the one to the other', value: (ours.milliseconds / theirs.milliseconds).toFixed(1) },
    { name: 'script fetched until then by the app', value: `${Math.round(ours.kilobytes)} KB` },
    { name: 'script fetched by an empty app', value: `${Math.round(theirs.kilobytes)} KB` },
  ];
}

function buildEmptyApp(folder: string): void {
  const args = ['expo', 'export', '--platform', 'web', '--output-dir', folder];
  const env = { ...process.env, ENTRY: './bench/first-screen/emptyApp' };
  const { status, stderr } = spawnSync('npx', args, { env, encoding: 'utf8' });
  if (status !== 0) throw new Error(`The empty app could not be built:\n${stderr}`);
}

async function firstScreen(browser: Browser, port: number): Promise<Visit> {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  const page = await context.newPage();
  // The page itself notes the time, since Playwright would notice the form only later.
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
  const milliseconds = Number(await shown.jsonValue());
  // A script is listed only once it has arrived, and some may still be on their way.
  await page.waitForLoadState('networkidle');
  const sizes = await page.evaluate(
    (until) =>
      (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
        .filter(({ initiatorType, startTime }) => initiatorType === 'script' && startTime <= until)
        .map(({ encodedBodySize }) => encodedBodySize),
    milliseconds,
  );
  await context.close();
  return { milliseconds, kilobytes: sizes.reduce((sum, size) => sum + size, 0) / 1000 };
}

const typical = (visits: Visit[]): Visit => ({
  milliseconds: median(visits.map(({ milliseconds }) => milliseconds)),
  kilobytes: median(visits.map(({ kilobytes }) => kilobytes)),
});

const median = (values: number[]): number =>
  [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)] as number;

if (require.main === module) run().then(console.table);
