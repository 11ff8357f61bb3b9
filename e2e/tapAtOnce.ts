import type { Page } from '@playwright/test';

/**
 * Taps where this button of a dialog is as soon as it can be seen there, as the second half of a double tap
 * does. The page does it by itself: from outside it would come too late on a busy machine.
 */
export const tapAtOnce = (page: Page, name: string) =>
  page.evaluate(
    (name) =>
      new Promise<void>((resolve) => {
        const look = () => {
          const buttons = document.querySelectorAll('[role=dialog] :is(button, [role=button])');
          const button = [...buttons].find(({ textContent }) => textContent === name);
          const { x = 0, y = 0, width = 0, height = 0 } = button?.getBoundingClientRect() ?? {};
          const target = width && document.elementFromPoint(x + width / 2, y + height / 2);
          if (!target) return requestAnimationFrame(look);
          target.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true }));
          resolve();
        };
        look();
      }),
    name,
  );
