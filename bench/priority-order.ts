/*
 * Drags one row of a long list to the lower edge and measures frame rate and redraws while the
 * list scrolls beneath it. The page counts frames until the release and the script takes the time
 * around it. Redraws are the difference between two readings of `window.redrawn`. The row's
 * position before and after proves that the drag went far enough.
 */
import { logIn, openPhone, withApp } from './browser/app';
import type { Row } from './messages';

const SLOTS = 32;

/** A row is dragged to the lower edge, and the list scrolls until it has passed 32 others. */
export const run = (): Promise<Row[]> =>
  withApp(async (browser, simulator) => {
    simulator.world.clock.set(Date.parse('2026-12-16T17:35:00-08:00'), 0);
    const page = await openPhone(browser);
    await logIn(page, simulator.port, 'forty-circuits@example.com');
    await page.getByTestId('tab-bar-settings-stack-button').click();
    await page.getByText('All settings').click();
    await page.getByRole('button', { name: 'Kindra', exact: true }).click();
    const handle = page.getByRole('slider', { name: 'Priority of Heat pump' });
    const place = async () =>
      Number.parseInt((await handle.getAttribute('aria-valuetext')) ?? '', 10);
    const first = await place();
    // The app is still preloading other screens.
    await page.waitForTimeout(6000);

    await handle.hover();
    await page.mouse.down();
    const redrawnBefore = await page.evaluate(() => window.redrawn);
    const start = Date.now();
    // Must not be awaited here: the promise resolves on the release, which comes further down.
    const counting = page.evaluate(countFramesUntilRelease);
    await page.mouse.move(27, 800, { steps: 60 });
    // So near to the edge, the list scrolls by itself. The moves only let the time pass.
    for (let move = 0; move < 240; move++) await page.mouse.move(27, 803 + (move % 2));
    // Read before the release, so that redraws caused by the drop don't count.
    const redrawn = (await page.evaluate(() => window.redrawn)) - redrawnBefore;
    await page.mouse.up();
    const frames = await counting;
    const seconds = (Date.now() - start) / 1000;

    await page.getByRole('button', { name: 'Save Changes' }).waitFor();
    const passed = (await place()) - first;
    // A shorter way would mean that the list hardly scrolled, and the figures would say little.
    // Exactly 32 is enough.
    if (passed < SLOTS) throw new Error(`The row has passed only ${passed} others`);
    return [
      {
        name: `a row dragged past ${passed} others, scrolling`,
        value: `${Math.round(frames / seconds)} frames/s`,
      },
      { name: 'components redrawn on its way', value: `${redrawn}` },
    ];
  });

/**
 * Runs in the page, so it can use nothing from this module. Listening in the capture phase lets it
 * hear the release before a handler further down could stop the event.
 */
function countFramesUntilRelease() {
  let frames = 0;
  const next = () => {
    frames += 1;
    requestAnimationFrame(next);
  };
  requestAnimationFrame(next);
  return new Promise<number>((resolve) =>
    addEventListener('pointerup', () => resolve(frames), true),
  );
}
