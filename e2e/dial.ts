/*
 * Turns hours into touches on a 24-hour dial, sent through a CDP session. The box is measured
 * once, so the dial must not move while the finger is in use.
 */
import type { Page } from '@playwright/test';
import { placeOf } from './placeOf';

/** A finger on the track of the schedule's dial, placed by the hour. */
export async function fingerOnDial(page: Page) {
  const box = await placeOf(page.getByTestId('time-window-dial'));
  const screen = await page.context().newCDPSession(page);
  const radius = box.width / 2 - 14;
  const touch = (type: 'touchStart' | 'touchMove') => (hour: number) => {
    // Hour 0 is at the top and the hours run clockwise: 6 gives sine 1, the rightmost point.
    const x = box.x + box.width / 2 + radius * Math.sin((hour * Math.PI) / 12);
    const y = box.y + box.height / 2 - radius * Math.cos((hour * Math.PI) / 12);
    return screen.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x, y }] });
  };
  const putOn = touch('touchStart');
  const moveTo = touch('touchMove');
  return {
    putOn,
    moveTo,
    async drag(from: number, to: number) {
      await putOn(from);
      for (let step = 1; step <= 10; step++) await moveTo(from + ((to - from) * step) / 10);
    },
    lift: () => screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] }),
  };
}
