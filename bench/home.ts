import { type Browser, chromium, type Page } from '@playwright/test';
import { habits } from '../simulator/home/habits';
import { cedarLane } from '../simulator/homes/cedar-lane';
import { type Simulator, startSimulator } from '../simulator/server';
import type { Row } from './messages';

const { findChromium } = require('../scripts/chromium');

const NOON = Date.parse('2026-06-21T12:00:00-06:00');
const PASSWORD = 'Simulated-Home-1';
const PANEL_SIZE = 30;
const SCROLL_LENGTH = 6000;

/** The home screen as its homeowner waits for it and scrolls through it. */
export async function run(): Promise<Row[]> {
  const simulator = await startSimulator({ app: process.env.APP_BUILD ?? 'dist/web' });
  const browser = await chromium.launch({ executablePath: findChromium() });
  try {
    const small = await visit(browser, simulator, 20);
    const large = await visit(browser, simulator, 200);
    return [
      { name: 'sign-in to first live figure', value: `${Math.round(small.firstFigure)} ms` },
      { name: 'the same with 200 circuits', value: `${Math.round(large.firstFigure)} ms` },
      { name: 'components redrawn for one new figure', value: `${small.redrawn}` },
      { name: 'the same with 200 circuits', value: `${large.redrawn}` },
      { name: 'scrolling while polls arrive', value: `${Math.round(small.frames)} frames/s` },
      { name: 'the same with 200 circuits', value: `${Math.round(large.frames)} frames/s` },
    ];
  } finally {
    await Promise.all([browser.close(), simulator.close()]);
  }
}

/** An account with a home of that many circuits. */
function moveIn({ world }: Simulator, circuits: number): string {
  const email = `${circuits}-circuits@example.com`;
  const names = Array.from({ length: circuits }, (_, index) => `Circuit ${index + 1}`);
  const panels = Array.from({ length: Math.ceil(circuits / PANEL_SIZE) }, (_, index) => ({
    name: `Panel ${index + 1}`,
    serialNumber: `nt-${index}`,
    mainBreaker: 200,
    circuits: names.slice(index * PANEL_SIZE, (index + 1) * PANEL_SIZE).map((name) => ({
      name,
      habit: habits.outlets(150),
      amps: 15,
      category: 'lighting_outlets' as const,
    })),
  }));
  world.clock.set(NOON, 0);
  const person = { fullName: 'Alex Rivera', phoneNumber: '+14155550132' };
  world.live(world.add({ ...person, email, homes: [{ ...cedarLane, panels }] }));
  return email;
}

async function visit(browser: Browser, simulator: Simulator, circuits: number) {
  const email = moveIn(simulator, circuits);
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  const page = await context.newPage();
  // The loader of these files wraps functions in a helper, which the page lacks.
  await page.addInitScript('globalThis.__name = (value) => value');
  await page.addInitScript(countRedraws);
  const firstFigure = await signIn(page, simulator.port, email);
  await page.waitForTimeout(6000);
  const redrawn = await changeOneFigure(page);
  simulator.world.clock.set(NOON, 60);
  const frames = await scroll(page);
  await context.close();
  return { firstFigure, redrawn, frames };
}

/** From the identity provider's last answer to the frame with the first live figure. */
async function signIn(page: Page, port: number, email: string): Promise<number> {
  await page.goto(`http://localhost:${port}`);
  await page.getByLabel('Email address').fill(email);
  await page.getByLabel('Password', { exact: true }).fill(PASSWORD);
  await page.getByRole('button', { name: 'Log in' }).click();
  return page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        const look = () => {
          const figure = document.querySelector('[data-testid="source-button-home"]');
          if (!figure?.textContent?.includes('kW')) return requestAnimationFrame(look);
          const answers = performance
            .getEntriesByType('resource')
            .filter(({ name }) => name.endsWith('/cognito'))
            .map((entry) => (entry as PerformanceResourceTiming).responseEnd);
          resolve(performance.now() - Math.max(...answers));
        };
        look();
      }),
  );
}

interface Fiber {
  tag: number;
  flags: number;
  child: Fiber | null;
  sibling: Fiber | null;
  alternate: Fiber | null;
}

declare global {
  interface Window {
    redrawn: number;
  }
}

/** Listens to React as its developer tools do. Runs in the page. */
function countRedraws() {
  const COMPONENTS = [0, 11, 14, 15];
  const PERFORMED_WORK = 1;
  const count = (fiber: Fiber | null): number => {
    if (!fiber) return 0;
    const isDrawn = COMPONENTS.includes(fiber.tag) && fiber.flags & PERFORMED_WORK ? 1 : 0;
    const isUntouched = fiber.alternate && fiber.alternate.child === fiber.child;
    return isDrawn + (isUntouched ? 0 : count(fiber.child)) + count(fiber.sibling);
  };
  window.redrawn = 0;
  Object.assign(window, {
    __REACT_DEVTOOLS_GLOBAL_HOOK__: {
      supportsFiber: true,
      inject: () => 1,
      onCommitFiberUnmount: () => {},
      onPostCommitFiberRoot: () => {},
      onCommitFiberRoot: (_: number, root: { current: Fiber }) => {
        window.redrawn += count(root.current);
      },
    },
  });
}

/** The simulated time stands still, so that polls bring nothing new but what is changed on their way. */
async function changeOneFigure(page: Page): Promise<number> {
  const isCurrentUser = (body: string | null) => Boolean(body?.includes('query CurrentUser'));
  await page.route('**/graphql', async (route) => {
    if (!isCurrentUser(route.request().postData())) return route.continue();
    const response = await route.fetch();
    const answer = await response.json();
    answer.data.data.building.grid.latestMeasurement.value = 7777;
    await route.fulfill({ response, json: answer });
  });
  await page.evaluate(() => {
    window.redrawn = 0;
  });
  await page.getByTestId('source-button-grid').getByText('7.8').waitFor();
  await page.unrouteAll({ behavior: 'wait' });
  return page.evaluate(() => window.redrawn);
}

async function scroll(page: Page): Promise<number> {
  const client = await page.context().newCDPSession(page);
  const counted = page.evaluate(
    (length) =>
      new Promise<number>((resolve) => {
        const start = performance.now();
        let frames = 0;
        const next = () => {
          const time = performance.now() - start;
          if (time >= length) return resolve((frames * 1000) / time);
          frames += 1;
          requestAnimationFrame(next);
        };
        requestAnimationFrame(next);
      }),
    SCROLL_LENGTH,
  );
  const finger = { x: 195, y: 500, speed: 500, gestureSourceType: 'touch' as const };
  await client.send('Input.synthesizeScrollGesture', {
    ...finger,
    yDistance: -1200,
    repeatCount: 2,
    repeatDelayMs: 0,
  });
  return counted;
}

if (require.main === module) run().then(console.table);
