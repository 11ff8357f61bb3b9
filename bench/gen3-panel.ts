/*
 * Measures the panel view of a home whose meters send live readings, steering the simulator from
 * outside. The view is opened once and stays open: it is scrolled while the readings flow, and
 * only then are the meters silenced for the single reading. That order matters, because nothing
 * turns them on again. Each step throws or times out if the expected readings don't show, so a
 * frozen panel can't yield good figures.
 */
import type { Page } from '@playwright/test';
import { remoteControl, type Simulator } from '../simulator/remoteControl';
import { logIn, openPhone, scrollThrough, timeOpening, withApp } from './browser/app';
import type { Row } from './messages';

const account = 'gen3-large@example.com';
const BREAKERS = 48;
const LIST = '[data-testid="panel-breaker-list"]';
const TILES = `${LIST} button`;
const SCROLL_LENGTH = 8000;

/** The panel view with 48 live breakers: opened, scrolled, and fed with one new reading. */
export const run = (): Promise<Row[]> =>
  withApp(async (browser, { port }) => {
    const simulator = remoteControl(`http://localhost:${port}`);
    const page = await openPhone(browser);
    await logIn(page, port, account);
    await page.getByRole('tab', { name: 'Hardware' }).click();
    await page.getByTestId('top-breaker').first().waitFor();
    // The app is still preloading other screens.
    await page.waitForTimeout(5000);

    // The clock stops at the first tile, so no tile may be on the page before the press.
    const opening = await timeOpening(page.getByRole('button', { name: 'Open the panel' }), TILES);
    await page.waitForTimeout(2000);
    // A tile counts as live once a digit stands right before a W, as in "85W"; a name with a W in
    // it doesn't match.
    const live = (await readTiles(page)).filter((text) => /\dW/.test(text)).length;
    if (live !== BREAKERS) throw new Error(`Only ${live} breakers are live`);
    const frames = await scrollWhileLive(page);
    const { tiles, components } = await sendOneReading(page, simulator);
    return [
      { name: `the panel view of ${BREAKERS} breakers opens`, value: `${opening} ms` },
      { name: 'it scrolls while all are live', value: `${frames} frames/s` },
      { name: 'one metric redraws', value: `${tiles} tile, ${components} components` },
    ];
  });

const readTiles = (page: Page) => page.locator(TILES).allTextContents();

async function scrollWhileLive(page: Page): Promise<number> {
  const before = await readTiles(page);
  const frames = await scrollThrough(page.locator(LIST), SCROLL_LENGTH);
  // Arrays are never equal by `===`, so their joined texts are compared.
  if (String(await readTiles(page)) === String(before)) {
    throw new Error('No reading arrived while the panel scrolled');
  }
  return frames;
}

/** With all other meters silent, one breaker reports a new power. */
async function sendOneReading(page: Page, simulator: Simulator) {
  const name = 'Kitchen lights';
  await simulator.steer('metric-rate', { account, perSecond: 0 });
  // This sets the load but sends no reading; the tile learns of it through the `metric` below.
  await simulator.steer('draw', { account, name, watts: 1234 });
  // Earlier readings are still arriving, also in the slower lists of the screens beneath.
  await page.waitForTimeout(6000);
  const before = await readTiles(page);
  const redrawn = await page.evaluate(() => window.redrawn);

  await simulator.steer('metric', { account, name });
  // The figure has to differ from the tile's earlier one, or this wait would end before the
  // reading arrived.
  await page.locator(TILES).getByText('1,234W').waitFor();
  await page.waitForTimeout(1000);
  // Tiles are matched by position; one changed text gives 1, and an unchanged list 0.
  const tiles = (await readTiles(page)).filter((text, index) => text !== before[index]).length;
  return { tiles, components: (await page.evaluate(() => window.redrawn)) - redrawn };
}
