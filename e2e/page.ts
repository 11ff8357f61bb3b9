import { test as base, type Page } from '@playwright/test';

declare global {
  interface Window {
    ownStep?: Promise<void>;
  }
}

const SHIELD = '[data-testid$="-shield"]';

/**
 * A page on which every step waits for the screen, sheet or dialog that is still arriving. Until it is
 * in its place, a shield keeps presses off it, and Playwright would scroll the page to get round that.
 */
export const test = base.extend({
  page: async ({ page }, use) => {
    // The test may end meanwhile, or leave the page.
    const settle = () => waitForRest(page).catch(() => {});
    await page.addLocatorHandler(page.locator(SHIELD).first(), settle, { noWaitAfter: true });

    // The browser's history lags behind the app: a step that the app still takes would get in the way.
    await page.addInitScript(noteOwnSteps);
    for (const way of ['goBack', 'goto', 'reload'] as const) {
      const leave = page[way].bind(page) as (...given: unknown[]) => Promise<unknown>;
      Object.assign(page, {
        [way]: async (...given: unknown[]) => {
          await page.evaluate(() => window.ownStep);
          return leave(...given);
        },
      });
    }
    await use(page);
  },
});

/** Keeps the app's last step back in the browser's history, which ends once it has been taken. */
function noteOwnSteps(): void {
  const { navigation } = window;
  const traverseTo = navigation.traverseTo.bind(navigation);
  navigation.traverseTo = (key) => {
    const step = traverseTo(key);
    window.ownStep = step.finished?.then(
      () => {},
      () => {},
    );
    return step;
  };
}

/**
 * Waits until nothing is shielded or slides. It counts frames, not time: a busy browser draws a slide
 * late and slowly.
 */
async function waitForRest(page: Page): Promise<void> {
  await page.waitForFunction(async (shield) => {
    const readPlaces = () =>
      [...document.querySelectorAll('[role=heading], [role=tablist], [role=dialog]')]
        .map((element) => {
          const { x, y } = element.getBoundingClientRect();
          return `${x} ${y}`;
        })
        .join();
    let places = '';
    let framesAtRest = 0;
    while (framesAtRest < 4) {
      await new Promise(requestAnimationFrame);
      const before = places;
      places = readPlaces();
      const isShielded = document.querySelector(shield) !== null;
      framesAtRest = isShielded || places !== before ? 0 : framesAtRest + 1;
    }
    return true;
  }, SHIELD);
}
