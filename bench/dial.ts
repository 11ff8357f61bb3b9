import type { Page } from '@playwright/test';
import { fingerOnDial } from '../e2e/dial';
import { framesPerSecond, logIn, openPhone, withApp } from './browser/app';
import type { Row } from './messages';

const EVENING = Date.parse('2026-12-16T17:35:00-08:00');
const DRAG_LENGTH = 5000;

/** The dial under a finger that moves with every frame. */
export const run = (): Promise<Row[]> =>
  withApp(async (browser, simulator) => {
    simulator.world.clock.set(EVENING, 0);
    const page = await openPhone(browser);
    await openDial(page, simulator.port);
    const finger = await fingerOnDial(page);

    // The schedule's end dot stands at 6am.
    await finger.putOn(6);
    const redrawnWithinHour = await countWhile(page, async () => {
      for (let move = 0; move < 60; move++) await finger.moveTo(6 + 0.4 * Math.sin(move / 5));
    });

    // This drag also passes 3pm, where the off-peak hours end and the arc turns red.
    let frames = 0;
    const redrawn = await countWhile(page, async () => {
      const counted = framesPerSecond(page, DRAG_LENGTH);
      const start = Date.now();
      for (let time = 0; time < DRAG_LENGTH; time = Date.now() - start) {
        await finger.moveTo(13 - 7 * Math.cos(time / 400));
      }
      frames = await counted;
    });
    // Fails if the finger has lost the dot on its way.
    await finger.moveTo(19);
    await page.getByTestId('time-card').getByText('7pm').waitFor();

    return [
      { name: 'dragging the dial', value: `${Math.round(frames)} frames/s` },
      { name: 'components redrawn within one hour of it', value: `${redrawnWithinHour}` },
      { name: 'the same, four times over 14 hours', value: `${redrawn}` },
    ];
  });

async function openDial(page: Page, port: number) {
  await logIn(page, port, 'sunny@example.com');
  await page.getByTestId('app-bottom-tab-bar').waitFor();
  await page.goto(
    `http://localhost:${port}/destination?destinationKey=WEXO_DRIVE&buildingId=CURRENT`,
  );
  await page.getByTestId('charge-option-schedule').click();
  await page.getByTestId('off-peak-band').waitFor();
  // The app is still preloading other screens, and the modal is still opening.
  await page.waitForTimeout(6000);
}

async function countWhile(page: Page, act: () => Promise<void>): Promise<number> {
  const before = await page.evaluate(() => window.redrawn);
  await act();
  return (await page.evaluate(() => window.redrawn)) - before;
}
