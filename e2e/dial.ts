import type { Page } from '@playwright/test';

/** A finger on the track of the schedule's dial, placed by the hour. */
export async function fingerOnDial(page: Page) {
  const dial = page.getByTestId('time-window-dial');
  // Waits until it stands still and takes gestures.
  await dial.hover({ trial: true });
  const box = await dial.boundingBox();
  if (!box) throw new Error('There is no dial');
  const screen = await page.context().newCDPSession(page);
  const radius = box.width / 2 - 14;
  const touch = (type: 'touchStart' | 'touchMove') => (hour: number) => {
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
