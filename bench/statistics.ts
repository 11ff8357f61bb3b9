import type { Page } from '@playwright/test';
import { logIn, openPhone, withApp } from './browser/app';
import type { Row } from './messages';

const EVENING = Date.parse('2026-06-18T21:00:00-07:00');
/** Each period with the number of bars in its chart. */
const BARS = { year: 12, month: 30, week: 7, today: 24 };
const ROUNDS = 3;
/** Figures and bars have come to rest by then. */
const SETTLING = 1500;

/** Going from one loaded period to another on the statistics' home tab. */
export const run = (): Promise<Row[]> =>
  withApp(async (browser, simulator) => {
    simulator.world.clock.set(EVENING, 0);
    const page = await openPhone(browser);
    await logIn(page, simulator.port, 'sunny@example.com');
    await page.getByRole('heading', { name: 'Maple Street' }).waitFor();
    await page.getByTestId('tab-bar-stats-stack-button').click();
    await page.getByTestId('energy-used').waitFor();

    // The first round loads the year.
    await visitPeriods(page);
    const times: number[] = [];
    for (let round = 0; round < ROUNDS; round++) times.push(...(await visitPeriods(page)));
    times.sort((a, b) => a - b);
    const at = (index: number) => `${Math.round(times.at(index) ?? Number.NaN)} ms`;
    return [
      { name: 'a loaded period of the statistics shows', value: at(times.length / 2) },
      { name: 'the same at its slowest', value: at(-1) },
    ];
  });

async function visitPeriods(page: Page): Promise<number[]> {
  const times: number[] = [];
  for (const period of Object.entries(BARS)) {
    await page.waitForTimeout(SETTLING);
    times.push(await page.evaluate(timeToShow, period));
  }
  return times;
}

/** From the press to the end of the first frame with the period's chart. Runs in the page. */
const timeToShow = ([period, bars]: [string, number]) =>
  new Promise<number>((resolve) => {
    const start = performance.now();
    document.querySelector<HTMLElement>(`[data-testid="selector-bar-${period}"]`)?.click();
    const look = () => {
      const drawn = document.querySelectorAll('[data-testid="bar-chart-simple-chart-bar"]');
      if (drawn.length === bars) setTimeout(() => resolve(performance.now() - start));
      else requestAnimationFrame(look);
    };
    requestAnimationFrame(look);
  });
