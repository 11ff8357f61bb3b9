import { expect, type Page } from '@playwright/test';
import { placeOf } from './placeOf';

/** Holds a real finger on a bar of the history's chart until its cursor shows. */
export async function holdChart(page: Page, place: number) {
  const history = page.getByTestId('dive-deeper');
  const plot = history.getByTestId(/^bar-chart.*-plot$/);
  // In a busy browser a screen that is still arriving can seem to stand still.
  await expect.poll(async () => (await history.boundingBox())?.x).toBe(0);
  const box = await placeOf(plot);
  const screen = await page.context().newCDPSession(page);
  /** `across` goes from 0 at the plot's left edge to 1 at its right one. */
  const touch = (type: 'touchStart' | 'touchMove', across: number, down = 0) =>
    screen.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: [{ x: box.x + box.width * across, y: box.y + box.height / 2 + down }],
    });

  await touch('touchStart', place);
  await expect(history.getByTestId(/-decorator$/)).toHaveCSS('opacity', '1');
  return {
    moveTo: (across: number, { down = 0 } = {}) => touch('touchMove', across, down),
    lift: (type: 'touchEnd' | 'touchCancel' = 'touchEnd') =>
      screen.send('Input.dispatchTouchEvent', { type, touchPoints: [] }),
  };
}
