import type { Page } from '@playwright/test';

/**
 * Taps where this button of a dialog comes to rest, in the moment in which the dialog appears, as
 * the second half of a double tap does. The page makes the tap itself: on a busy machine, a tap by
 * Playwright would come too late.
 */
export const tapAtOnce = (page: Page, name: string) =>
  page.evaluate(
    (name) =>
      new Promise<void>((resolve) => {
        const look = () => {
          const buttons = document.querySelectorAll('[role=dialog] :is(button, [role=button])');
          const button = [...buttons].find(({ textContent }) => textContent === name);
          const drawer = button?.closest<HTMLElement>('[role=dialog]');
          if (!button || !drawer) return requestAnimationFrame(look);
          // Puts the dialog in its final place for the tap: on a busy machine, sliding in would take
          // longer than a double tap.
          const { transform } = drawer.style;
          drawer.style.transform = `translateY(-${drawer.offsetHeight}px)`;
          const { x, y, width, height } = button.getBoundingClientRect();
          const target = document.elementFromPoint(x + width / 2, y + height / 2);
          target?.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true }));
          drawer.style.transform = transform;
          resolve();
        };
        look();
      }),
    name,
  );
