import type { Page } from '@playwright/test';
import { fillFeed } from '../simulator/homes/feed';
import { framesPerSecond, logIn, openPhone, withApp } from './browser/app';
import type { Row } from './messages';

const ACCOUNT = 'feed@example.com';
const ENTRIES = 500;
/** A screen and a half in each second. */
const PIXELS_PER_SECOND = 1200;

/** A long feed, read to its end while its pages arrive, and back to its beginning. */
export const run = (): Promise<Row[]> =>
  withApp(async (browser, { world, port }) => {
    const account = world.find(ACCOUNT);
    const [home] = account ? world.live(account) : [];
    if (!home) throw new Error(`${ACCOUNT} has no home`);
    fillFeed(home, ENTRIES);
    const oldest = home.feed.at(-1);
    if (oldest) oldest.text = 'The oldest entry';

    const page = await openPhone(browser);
    await logIn(page, port, ACCOUNT);
    await page.getByTestId('tab-bar-feed-stack-button').click();
    await page.getByTestId('feed-notification').first().waitFor();
    // The app is still preloading other screens.
    await page.waitForTimeout(5000);

    const down = await scroll(page, 1, () => page.getByText('The oldest entry').isVisible());
    const up = await scroll(page, -1, () =>
      page.getByTestId('feed-list').evaluate(({ scrollTop }) => scrollTop === 0),
    );
    return [
      { name: `a feed of ${ENTRIES} entries scrolls while its pages arrive`, value: down },
      { name: 'and back through all of them', value: up },
    ];
  });

/** Scrolls the feed at an even pace until `isThere`, and returns the frames per second. */
async function scroll(page: Page, direction: 1 | -1, isThere: () => Promise<boolean>) {
  const motion = await page.getByTestId('feed-list').evaluateHandle((list, speed) => {
    const state = { isOver: false };
    let last = performance.now();
    const move = () => {
      const now = performance.now();
      list.scrollTop += (speed * (now - last)) / 1000;
      last = now;
      if (!state.isOver) requestAnimationFrame(move);
    };
    move();
    return state;
  }, direction * PIXELS_PER_SECOND);

  const rates: number[] = [];
  while (!(await isThere())) {
    if (rates.length > 100) throw new Error("The feed's end didn't come");
    rates.push(await framesPerSecond(page, 3000));
  }
  await motion.evaluate((state) => Object.assign(state, { isOver: true }));
  return `${Math.round(rates.reduce((sum, rate) => sum + rate, 0) / rates.length)} frames/s`;
}
