import type { Page } from '@playwright/test';

/**
 * Taps where this button of a dialog comes to rest, in the moment in which the dialog appears, as the second
 * half of a double tap does. The page does it by itself: from outside it would come too late on a busy machine.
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
          // On such a machine, its slide would take longer than a double tap.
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
