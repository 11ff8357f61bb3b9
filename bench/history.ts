/*
 * Measures the history chart in a browser on a simulated home. It walks the cursor over the day,
 * changes to the month and walks there too, then returns to the day. Both changes are thus timed
 * after the page has settled, and the last one goes to a period shown before. Frames and timings
 * are taken inside the page, while Playwright moves the finger from outside.
 */
import type { Page } from '@playwright/test';
import { holdChart } from '../e2e/chartCursor';
import { framesPerSecond, logIn, openPhone, withApp } from './browser/app';
import type { Row } from './messages';

const EVENING = Date.parse('2026-06-18T21:00:00-07:00');
const DRAG_LENGTH = 5000;

/** The home's history: its cursor under a finger that never rests, and its loaded periods. */
export const run = (): Promise<Row[]> =>
  withApp(async (browser, simulator) => {
    // The labels expected below, "June" and "June 18, 2026", follow from this date and have to
    // change with it.
    simulator.world.clock.set(EVENING, 0);
    const page = await openPhone(browser);
    await openHistory(page, simulator.port);
    const day = await walkCursor(page);
    const toMonth = await choosePeriod(page, 'month', 'June');
    const month = await walkCursor(page);
    const toDay = await choosePeriod(page, 'today', 'June 18, 2026');
    return [
      { name: "the cursor on a day's 144 points", value: `${day.frames} frames/s` },
      { name: "the cursor on a month's bars", value: `${month.frames} frames/s` },
      { name: 'components redrawn while it moves', value: `${day.redrawn + month.redrawn}` },
      { name: 'a loaded month of the history shows', value: `${toMonth} ms` },
      { name: 'a loaded day shows', value: `${toDay} ms` },
    ];
  });

async function openHistory(page: Page, port: number) {
  await logIn(page, port, 'sunny@example.com');
  await page.getByTestId('app-bottom-tab-bar').getByText('Stats').click();
  await page.getByRole('button', { name: 'View History' }).click();
  await page.getByTestId('dive-deeper').waitFor();
}

async function walkCursor(page: Page) {
  // The app is still preloading other screens, and the bars are still growing.
  await page.waitForTimeout(5000);
  const label = page.getByTestId('date-selector-label');
  const finger = await holdChart(page, 0.5);
  await page.waitForTimeout(500);
  // Read with the finger at the middle, for comparison with the label at the left end.
  const first = await label.textContent();
  const before = await page.evaluate(() => window.redrawn);

  // Not awaited yet: the frames are counted while the loop below moves the finger.
  const counted = framesPerSecond(page, DRAG_LENGTH);
  const start = Date.now();
  for (let time = 0; time < DRAG_LENGTH; time = Date.now() - start) {
    // Swings between 0 and 1, the chart's two ends. A full swing takes 400 × 2π, about 2,513 ms,
    // so five seconds hold about two.
    await finger.moveTo(0.5 + 0.5 * Math.sin(time / 400));
  }
  const frames = Math.round(await counted);
  // The loop can stop anywhere, even at the middle where it began; a fixed last place makes the
  // two labels comparable.
  await finger.moveTo(0);
  await page.waitForTimeout(500);
  if ((await label.textContent()) === first) throw new Error("The cursor didn't follow the finger");
  // Taken before the finger lifts, so that redraws caused by the release stay out.
  const redrawn = (await page.evaluate(() => window.redrawn)) - before;
  await finger.lift();
  await page.waitForTimeout(1500);
  return { frames, redrawn };
}

/** The time from the press to the end of the frame whose label names the chosen period. */
const choosePeriod = (page: Page, period: string, label: string): Promise<number> =>
  page
    .getByTestId('dive-deeper')
    .getByTestId(`selector-bar-${period}`)
    .evaluate(
      (option: HTMLElement, expected) =>
        new Promise<number>((resolve) => {
          const start = performance.now();
          const look = () => {
            const shown = document.querySelector('[data-testid="date-selector-label"]');
            // The label must differ from the expected one before the press, or the first look
            // would already end the timing.
            if (shown?.textContent !== expected) return requestAnimationFrame(look);
            // Frame callbacks run before the browser paints, so a timer set in one fires after
            // that work.
            setTimeout(() => resolve(Math.round(performance.now() - start)));
          };
          option.click();
          look();
        }),
      label,
    );
