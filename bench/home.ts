/*
 * Measures the home screen in a browser against the simulator, for a home of 20 circuits and then
 * for one of 200, and reports three figures for both. A visit adds an account, times the sign-in,
 * counts what one changed reading redraws, and then lets time run and scrolls. That order matters:
 * the redraw count needs the simulator's clock at rest, the frame count needs it moving. Both
 * visits share one simulator and its clock, so moving in sets the clock again.
 */
import type { Browser, Page } from '@playwright/test';
import { habits } from '../simulator/home/habits';
import { cedarLane } from '../simulator/homes/cedar-lane';
import type { Simulator } from '../simulator/server';
import { framesPerSecond, logIn, openPhone, withApp } from './browser/app';
import type { Row } from './messages';

const NOON = Date.parse('2026-06-21T12:00:00-06:00');
const PANEL_SIZE = 30;
const SCROLL_LENGTH = 6000;

/** The home screen as its homeowner waits for it and scrolls through it. */
export const run = (): Promise<Row[]> =>
  withApp(async (browser, simulator) => {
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
  });

/** Adds an account with a home of that many circuits, and returns its e-mail address. */
function moveIn({ world }: Simulator, circuits: number): string {
  const email = `${circuits}-circuits@example.com`;
  const names = Array.from({ length: circuits }, (_, index) => `Circuit ${index + 1}`);
  // 20 circuits fit on one panel. 200 need Math.ceil(200 / 30) = 7: six full ones and a last one
  // with the remaining 20.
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
  // Pace 0 keeps time at rest. The visit before has left the clock running at 60, so this must
  // come before the next home is measured.
  world.clock.set(NOON, 0);
  const person = { fullName: 'Alex Rivera', phoneNumber: '+14155550132' };
  world.live(world.add({ ...person, email, homes: [{ ...cedarLane, panels }] }));
  return email;
}

async function visit(browser: Browser, simulator: Simulator, circuits: number) {
  const email = moveIn(simulator, circuits);
  const page = await openPhone(browser);
  const firstFigure = await signIn(page, simulator.port, email);
  // Redraws left over from the start would otherwise fall into the count that `changeOneFigure`
  // takes.
  await page.waitForTimeout(6000);
  const redrawn = await changeOneFigure(page);
  simulator.world.clock.set(NOON, 60);
  const frames = await scroll(page);
  // Ends this visit's page, so that it can't load the machine while the next visit is measured.
  await page.context().close();
  return { firstFigure, redrawn, frames };
}

/** From the identity provider's last answer to the frame with the first live figure. */
async function signIn(page: Page, port: number, email: string): Promise<number> {
  await logIn(page, port, email);
  // Measured inside the page because `responseEnd` and `performance.now()` count from the same
  // origin there and can be subtracted.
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

/** With the clock at rest, a poll brings nothing new but the grid's power that is put in here. */
async function changeOneFigure(page: Page): Promise<number> {
  const isCurrentUser = (body: string | null) => Boolean(body?.includes('query CurrentUser'));
  await page.route('**/graphql', async (route) => {
    if (!isCurrentUser(route.request().postData())) return route.continue();
    const response = await route.fetch();
    const answer = await response.json();
    // 7777 W is 7.777 kW, which the button rounds to the 7.8 awaited below. Nothing else in the
    // answer is touched.
    answer.data.data.building.grid.latestMeasurement.value = 7777;
    await route.fulfill({ response, json: answer });
  });
  await page.evaluate(() => {
    window.redrawn = 0;
  });
  await page.getByTestId('source-button-grid').getByText('7.8').waitFor();
  // Lets a handler that is still fetching finish before its route goes away.
  await page.unrouteAll({ behavior: 'wait' });
  return page.evaluate(() => window.redrawn);
}

async function scroll(page: Page): Promise<number> {
  const client = await page.context().newCDPSession(page);
  // Not awaited yet: the frames must be counted while the gesture below is running.
  const counted = framesPerSecond(page, SCROLL_LENGTH);
  const finger = { x: 195, y: 500, speed: 500, gestureSourceType: 'touch' as const };
  // Two repeats make three strokes of 1200 pixels. At 500 pixels a second they take 7.2 seconds.
  await client.send('Input.synthesizeScrollGesture', {
    ...finger,
    yDistance: -1200,
    repeatCount: 2,
    repeatDelayMs: 0,
  });
  return counted;
}

if (require.main === module) run().then(console.table);
