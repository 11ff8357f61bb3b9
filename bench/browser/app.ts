import { type Browser, chromium, type Locator, type Page } from '@playwright/test';
import { PASSWORD } from '../../simulator/homes/defineAccount';
import { type Simulator, startSimulator } from '../../simulator/server';
import { countRedraws } from './redraws';

const { findChromium } = require('../../scripts/chromium');

/** Serves the built app and starts a browser for as long as the measuring takes. */
export async function withApp<Result>(
  measure: (browser: Browser, simulator: Simulator) => Promise<Result>,
): Promise<Result> {
  const simulator = await startSimulator({ app: process.env.APP_BUILD ?? 'dist/web' });
  const browser = await chromium.launch({ executablePath: findChromium() });
  try {
    return await measure(browser, simulator);
  } finally {
    await Promise.all([browser.close(), simulator.close()]);
  }
}

/** A page as large as a phone, which counts the components that are drawn in `window.redrawn`. */
export async function openPhone(browser: Browser): Promise<Page> {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  const page = await context.newPage();
  // tsx wraps the functions of these files in its helper `__name`, which the page lacks.
  await page.addInitScript('globalThis.__name = (value) => value');
  await page.addInitScript(countRedraws);
  return page;
}

/** Sends the sign-in form, and waits for nothing. */
export async function logIn(page: Page, port: number, email: string): Promise<void> {
  await page.goto(`http://localhost:${port}`);
  await page.getByLabel('Email address').fill(email);
  await page.getByLabel('Password', { exact: true }).fill(PASSWORD);
  await page.getByRole('button', { name: 'Log in' }).click();
}

/** Counts the page's frames for that many milliseconds. */
export const framesPerSecond = (page: Page, milliseconds: number): Promise<number> =>
  page.evaluate(
    (length) =>
      new Promise<number>((resolve) => {
        const start = performance.now();
        let frames = 0;
        const next = () => {
          const time = performance.now() - start;
          if (time >= length) return resolve((frames * 1000) / time);
          frames += 1;
          requestAnimationFrame(next);
        };
        requestAnimationFrame(next);
      }),
    milliseconds,
  );

/** How long it takes from the press to the end of the frame that shows what it opens. */
export const timeOpening = (button: Locator, opened: string): Promise<number> =>
  button.evaluate(
    (element: HTMLElement, selector) =>
      new Promise<number>((resolve) => {
        const start = performance.now();
        const look = () => {
          if (!document.querySelector(selector)) return requestAnimationFrame(look);
          setTimeout(() => resolve(Math.round(performance.now() - start)));
        };
        element.click();
        look();
      }),
    opened,
  );

/** Scrolls a list from its beginning to its end at an even pace, and counts the frames per second. */
export async function scrollThrough(list: Locator, milliseconds: number): Promise<number> {
  await list.evaluate((element, length) => {
    const start = performance.now();
    const distance = element.scrollHeight - element.clientHeight;
    const move = () => {
      const share = (performance.now() - start) / length;
      element.scrollTop = share * distance;
      if (share < 1) requestAnimationFrame(move);
    };
    move();
  }, milliseconds);
  return Math.round(await framesPerSecond(list.page(), milliseconds));
}
