import type { Locator } from '@playwright/test';
import { placeOf } from './placeOf';

const STEPS = 12;
const REST = 100;

/**
 * Drags from the middle of what is given, with real events of a finger or of the mouse. The finger
 * rests before it lets go, so the drag has no momentum: to turn a page it has to go well over half.
 */
export async function dragBy(tool: 'finger' | 'mouse', target: Locator, { x = 0, y = 0 }) {
  const page = target.page();
  const box = await placeOf(target);
  const at = (step: number) => ({
    x: box.x + box.width / 2 + (x * step) / STEPS,
    y: box.y + box.height / 2 + (y * step) / STEPS,
  });

  if (tool === 'mouse') {
    await page.mouse.move(at(0).x, at(0).y);
    await page.mouse.down();
    await page.mouse.move(at(STEPS).x, at(STEPS).y, { steps: STEPS });
    await page.mouse.up();
    return;
  }
  const screen = await page.context().newCDPSession(page);
  await screen.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [at(0)] });
  for (let step = 1; step <= STEPS; step++) {
    await screen.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [at(step)] });
  }
  await page.waitForTimeout(REST);
  await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await screen.detach();
}
