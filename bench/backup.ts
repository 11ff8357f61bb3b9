import type { Page } from '@playwright/test';
import { framesPerSecond, logIn, openPhone, withApp } from './browser/app';
import type { Row } from './messages';

/** In milliseconds, from the tap until the columns are back at their full size. */
const FLIGHT_LENGTH = 1500;
const CIRCUITS = ['Freezer', 'Hallway lights', 'Home office', 'Kitchen outlets', 'Living room'];

/** Cards fly from the first column to the second, in a home of 40 circuits. */
export const run = (): Promise<Row[]> =>
  withApp(async (browser, simulator) => {
    // With the clock at rest, no new reading redraws the home screen underneath.
    simulator.world.clock.set(Date.parse('2026-12-16T17:35:00-08:00'), 0);
    const page = await openPhone(browser);
    await logIn(page, simulator.port, 'forty-circuits@example.com');
    await page.getByTestId('battery-backup-flow-card').click();
    await page.getByTestId('backup-priorities-modal-exit-button').click();
    // The app is still preloading other screens.
    await page.waitForTimeout(6000);

    const flights = [];
    for (const name of CIRCUITS) flights.push(await fly(page, name));
    const median = (values: number[]) => values.sort((a, b) => a - b)[values.length >> 1] ?? 0;
    return [
      {
        name: 'a card flies, 40 circuits',
        value: `${Math.round(median(flights.map(({ frames }) => frames)))} frames/s`,
      },
      {
        name: 'components redrawn between take-off and landing',
        value: `${median(flights.map(({ redrawn }) => redrawn))}`,
      },
    ];
  });

async function fly(page: Page, name: string) {
  await page.getByTestId('bucket-carousel').press('Home');
  await page.waitForTimeout(1000);
  await page.getByRole('button', { name: `Move ${name} to Nice to have` }).click();
  const [frames, redrawn] = await Promise.all([
    framesPerSecond(page, FLIGHT_LENGTH),
    page.evaluate(countInTheAir),
  ]);
  await page.getByTestId('floating-space').waitFor({ state: 'detached' });
  await page.getByRole('button', { name: `Move ${name} to Must have` }).waitFor();
  return { frames, redrawn };
}

/** Counts the components redrawn from when the card floats until the others make room for it. */
function countInTheAir() {
  const find = (selector: string) => document.querySelector<HTMLElement>(selector);
  const cardsThere = () =>
    find('[aria-label="Nice to have circuits"]')?.querySelectorAll('[role=button]').length;
  const cardsBefore = cardsThere();
  const counts: number[] = [];
  return new Promise<number>((resolve, reject) => {
    const look = () => {
      const card = find('[data-testid=floating-space]');
      if (!card) return reject(new Error('No card is flying'));
      if (cardsThere() !== cardsBefore) return resolve(Math.max(...counts) - Math.min(...counts));
      if (getComputedStyle(card).opacity === '1') counts.push(window.redrawn);
      requestAnimationFrame(look);
    };
    look();
  });
}
