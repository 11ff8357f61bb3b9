/*
 * Measures the list of circuits in a browser against the simulator. A small and a large home are
 * each opened several times for a comparison of medians; the large one's list then stays open for
 * the other two measurements. The single reading needs a clock at rest and the scrolling a running
 * one, so the clock is restarted between them. Redraws are differences of the page's running
 * counter.
 */
import type { Browser, Page } from '@playwright/test';
import type { Simulator } from '../simulator/server';
import { logIn, openPhone, scrollThrough, timeOpening, withApp } from './browser/app';
import type { Row } from './messages';

const EVENING = Date.parse('2026-06-18T20:00:00-07:00');
const LIST = '[data-testid="activities-screen-scroll-view"]';
/** Long enough for two polls. */
const SCROLL_LENGTH = 11_000;
const OPENINGS = 5;

/** The list of all circuits in a very large home: opened, scrolled, and fed with one new reading. */
export const run = (): Promise<Row[]> =>
  withApp(async (browser, simulator) => {
    simulator.world.clock.set(EVENING, 0);
    const small = await openHome(browser, simulator, 'sunny@example.com');
    const few = await openOften(small);
    // Closed first, so that its polls and redraws don't slow the large home.
    await small.close();
    const page = await openHome(browser, simulator, 'manor@example.com');
    const many = await openOften(page);

    // `openOften` ends with the list closed, and both measurements below need it open.
    await openList(page);
    const { rows, components } = await sendOneReading(page);
    simulator.world.clock.set(EVENING, 1);
    const frames = await scrollWhilePolling(page);
    return [
      { name: 'the list of 24 circuits opens', value: `${few} ms` },
      { name: 'that of 200', value: `${many} ms (${(many / few).toFixed(2)} times)` },
      { name: 'it scrolls while polls arrive', value: `${frames} frames/s` },
      { name: 'one new reading redraws', value: `${rows} row, ${components} components` },
    ];
  });

async function openHome(browser: Browser, { port }: Simulator, email: string) {
  const page = await openPhone(browser);
  await logIn(page, port, email);
  await page
    .getByTestId(/^space-status-button-/)
    .first()
    .waitFor();
  // The app is still preloading other screens.
  await page.waitForTimeout(5000);
  return page;
}

/**
 * The time ends with the first row, not with the empty list around it.
 */
const openList = (page: Page): Promise<number> =>
  timeOpening(page.getByRole('link', { name: 'View All Circuits' }), `${LIST} button`);

/** The median time that the list takes to open. */
async function openOften(page: Page): Promise<number> {
  const times: number[] = [];
  while (times.length < OPENINGS) {
    times.push(await openList(page));
    await page.getByTestId('navigation-back-button').click();
    // An old list still on the page would match the selector at once, and the next opening would
    // seem to take no time.
    await page.locator(LIST).waitFor({ state: 'detached' });
    await page.waitForTimeout(1000);
  }
  // Of five sorted times this takes the third, so one slow opening doesn't count: 90, 95, 100, 110
  // and 400 give 100.
  return Math.round(times.sort((a, b) => a - b)[Math.floor(OPENINGS / 2)] ?? 0);
}

const isPoll = (request: { postData(): string | null }) =>
  !!request.postData()?.includes('query UserBranches');

/** With the clock at rest, a poll reports 3 W more for the first circuit, and nothing else new. */
async function sendOneReading(page: Page) {
  const nextPoll = async () => {
    await page.waitForResponse((response) => isPoll(response.request()));
    await page.waitForTimeout(2000);
  };
  const readRows = () => page.locator(`${LIST} button`).allTextContents();
  // A full poll passes first, so that the rows have settled on the resting clock's values before
  // they are noted.
  await nextPoll();
  const before = await readRows();
  const redrawn = await page.evaluate(() => window.redrawn);

  const firstRow = await page.locator(`${LIST} button`).first().getAttribute('data-testid');
  await page.route('**/graphql', async (route) => {
    if (!isPoll(route.request())) return route.continue();
    const response = await route.fetch();
    // The reviver is called for each value in the answer, also for null and plain numbers, hence
    // the `?.`. Only an object with the first row's `spaceId` is changed, and every poll starts
    // from a freshly fetched answer, so the 3 W don't add up.
    const json = JSON.parse(await response.text(), (_, value) => {
      if (`space-status-button-${value?.spaceId}` !== firstRow) return value;
      if (value.latestMeasurement) value.latestMeasurement.value += 3;
      return value;
    });
    await route.fulfill({ response, json });
  });
  await nextPoll();
  await page.unrouteAll({ behavior: 'wait' });

  // Rows are compared by position, so two rows that swapped places would count as two.
  const rows = (await readRows()).filter((text, index) => text !== before[index]).length;
  if (!rows) throw new Error("The new reading didn't arrive");
  return { rows, components: (await page.evaluate(() => window.redrawn)) - redrawn };
}

async function scrollWhilePolling(page: Page): Promise<number> {
  let polls = 0;
  page.on('response', (response) => {
    if (isPoll(response.request())) polls += 1;
  });
  const frames = await scrollThrough(page.locator(LIST), SCROLL_LENGTH);
  // Without a poll the frame rate would describe plain scrolling only.
  if (!polls) throw new Error('No poll arrived while the list scrolled');
  return frames;
}
