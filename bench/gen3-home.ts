import type { Page } from '@playwright/test';
import { remoteControl, type Simulator } from '../simulator/remoteControl';
import { framesPerSecond, logIn, openPhone, withApp } from './browser/app';
import type { Row } from './messages';

const account = 'gen3@example.com';
const NOON = '2026-06-21T12:00:00-07:00';
const HOME_FIGURE = 'energy-flow-diagram-home-icon-live-power-text';
const MESSAGES_A_SECOND = 1000;
const WARM_UP = 5000;
const FLOOD_LENGTH = 15_000;
/** Long enough for a message to arrive and for the words under the diagram to fade. */
const SETTLING = 1500;

/** The second generation's home tab: its first figure, one new reading, and a flood of them. */
export const run = (): Promise<Row[]> =>
  withApp(async (browser, { port }) => {
    const simulator = remoteControl(`http://localhost:${port}`);
    await simulator.setClock(NOON, 0);
    // The home's history is built when it is first asked for, which is no part of a sign-in.
    await simulator.state(account);
    const page = await openPhone(browser);
    const firstFigure = await signIn(page, port);
    await page.waitForTimeout(WARM_UP);
    const quietFrames = await framesPerSecond(page, 3000);
    const { unseen, seen } = await changeOneReading(page, simulator);
    const { frames, growth } = await flood(page, simulator);
    return [
      { name: 'gen3: sign-in to first live figure', value: `${Math.round(firstFigure)} ms` },
      { name: 'gen3: components redrawn for a reading that is not shown', value: `${unseen}` },
      { name: 'gen3: components redrawn for one that changes two figures', value: `${seen}` },
      { name: 'gen3: the home tab', value: `${Math.round(quietFrames)} frames/s` },
      { name: 'the same at 1,000 messages a second', value: `${Math.round(frames)} frames/s` },
      { name: 'memory gained over 15,000 of them', value: `${Math.round(growth / 1024)} kB` },
    ];
  });

/** From the identity provider's last answer to the frame with the first live figure. */
async function signIn(page: Page, port: number): Promise<number> {
  await logIn(page, port, account);
  return page.evaluate(
    (testID) =>
      new Promise<number>((resolve) => {
        const look = () => {
          if (!document.querySelector(`[data-testid="${testID}"]`)) {
            return requestAnimationFrame(look);
          }
          const answers = performance
            .getEntriesByType('resource')
            .filter(({ name }) => name.endsWith('/cognito'))
            .map((entry) => (entry as PerformanceResourceTiming).responseEnd);
          resolve(performance.now() - Math.max(...answers));
        };
        look();
      }),
    HOME_FIGURE,
  );
}

/** With the meters silent, one load draws more: its breaker's meter reports it, then the site's. */
async function changeOneReading(page: Page, simulator: Simulator) {
  const name = 'Refrigerator';
  const redrawnBy = async (meter: { name?: string }) => {
    await page.evaluate(() => {
      window.redrawn = 0;
    });
    await simulator.steer('metric', { account, ...meter });
    await page.waitForTimeout(SETTLING);
    return page.evaluate(() => window.redrawn);
  };
  await simulator.steer('metric-rate', { account, perSecond: 0 });
  await simulator.steer('draw', { account, name, watts: 1200 });
  await redrawnBy({});
  const before = await page.getByTestId(HOME_FIGURE).textContent();

  await simulator.steer('draw', { account, name, watts: 1400 });
  const unseen = await redrawnBy({ name });
  // Two figures change: the home's, and that of the source which covers the difference.
  const seen = await redrawnBy({});
  if ((await page.getByTestId(HOME_FIGURE).textContent()) === before) {
    throw new Error('The new reading never reached the home tab');
  }
  return { unseen, seen };
}

async function flood(page: Page, simulator: Simulator) {
  const client = await page.context().newCDPSession(page);
  const memory = async () => {
    await client.send('HeapProfiler.collectGarbage');
    return (await client.send('Runtime.getHeapUsage')).usedSize;
  };
  await simulator.setClock(NOON, 60);
  await simulator.steer('metric-rate', { account, perSecond: MESSAGES_A_SECOND });
  await page.waitForTimeout(WARM_UP);
  const before = await memory();
  const frames = await framesPerSecond(page, FLOOD_LENGTH);
  return { frames, growth: (await memory()) - before };
}

if (require.main === module) run().then(console.table);
