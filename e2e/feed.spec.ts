/*
 * Follows the feed of notifications through paging, refreshing and a refused load, and checks the
 * switches that choose what is notified. The helpers find the list, its rows and its tab, and
 * watchPages records what the app asks for, so a test can tell how many pages were loaded. The
 * clock, the faults and the new notification come from the simulator.
 */
import type { Page } from '@playwright/test';
import { dragBy } from './drag';
import { expect, signIn, test } from './simulator';

const account = 'feed@example.com';

const list = (page: Page) => page.getByTestId('feed-list');
const rows = (page: Page) => page.getByTestId('feed-notification');
const openFeed = (page: Page) => page.getByTestId('tab-bar-feed-stack-button').click();
const scrollToEnd = (page: Page) =>
  list(page).evaluate((element) => {
    element.scrollTop = element.scrollHeight;
  });

/** Collects the variables of each request for a page of the feed, from now on. */
function watchPages(page: Page): Record<string, unknown>[] {
  // The same array is returned at once and grows with later requests. Watching has to start before
  // the feed is opened, or the first page is missed.
  const asked: Record<string, unknown>[] = [];
  page.on('request', (request) => {
    if (request.postData()?.includes('query getNotifications(')) {
      asked.push(request.postDataJSON().variables);
    }
  });
  return asked;
}

test('the feed is paged, refreshed and followed to a circuit', async ({ page, simulator }) => {
  // The clock is set before the sign-in, because the headings and times checked below depend on
  // it.
  await simulator.setClock('2026-06-23T13:00:00-07:00', 0);
  const asked = watchPages(page);
  await signIn(page, account);
  await openFeed(page);
  await expect(page.getByRole('heading', { name: 'Tuesday, June 23rd' })).toBeInViewport();
  await expect(rows(page).first()).toHaveText('Heat pump was switched on.Main panel12:48 PM');
  await expect(page.getByText('Power outage.').first()).toHaveCSS('color', 'rgb(247, 42, 99)');
  expect(asked).toHaveLength(1);

  // A scroll reaches only the end of what is loaded, so it is repeated until older pages have
  // brought the heading. The short timeout keeps each attempt brief.
  await expect(async () => {
    await scrollToEnd(page);
    await expect(page.getByRole('heading', { name: 'Monday, June 15th' })).toBeVisible({
      timeout: 300,
    });
  }).toPass();
  await scrollToEnd(page);
  await openFeed(page);
  await expect.poll(() => list(page).evaluate(({ scrollTop }) => scrollTop)).toBe(0);
  // The first page is asked for without a cursor and two older ones with it. Neither the further
  // scroll to the end nor the press on the tab, which goes back to the top, has made a fourth
  // request.
  expect(asked.map(({ olderCursor }) => Boolean(olderCursor))).toEqual([false, true, true]);

  // Markdown in a name that somebody typed is shown as plain text.
  const name = '[Win *now*](https://example.com/prize)';
  await simulator.steer('notify', { account, text: '{{name}} has joined.', parameters: { name } });
  await dragBy('finger', list(page), { y: 250 });
  await expect(rows(page).first()).toContainText(`${name} has joined.`);

  // The new notification is now the first row, so the one about the heat pump has moved to index
  // 1.
  await rows(page).nth(1).click();
  await page.getByRole('switch', { name: 'Heat pump' }).click();
  await page.getByRole('button', { name: 'I Understand' }).click();
  await openFeed(page);
  await expect(rows(page).first()).toContainText('Heat pump was switched off.');
});

test.describe(() => {
  test.use({ expectedErrors: [/503/] });

  test('a feed that failed can be asked for again, and another home has its own', async ({
    page,
    simulator,
  }) => {
    const [, other] = await simulator.state(account);
    await signIn(page, account);
    await expect(page.getByTestId('ordered-spaces-flow-card')).toBeVisible();
    // The home is loaded before the fault is set, and times 1 spends the fault on the feed's first
    // request, so Try Again succeeds.
    await simulator.fail({
      service: 'graphql',
      operation: 'getNotifications',
      status: 503,
      times: 1,
    });
    await openFeed(page);
    await expect(list(page)).toHaveText(/^Your notifications could not be loaded\./);
    await page.getByRole('button', { name: 'Try Again' }).click();
    await expect(rows(page).first()).toContainText('Main panel');

    await page.getByTestId('tab-bar-settings-stack-button').click();
    await page.getByText('Switch panel').click();
    await page.getByText(other?.name ?? '').click();
    await expect(page.getByRole('heading', { name: other?.name })).toBeVisible();
    await openFeed(page);
    await expect(rows(page)).toHaveCount(4);
    await expect(list(page)).not.toContainText('panel');
  });

  test('a preference is saved, and a refused one stays as it was', async ({ page, simulator }) => {
    const category = (name: string) => page.getByRole('switch', { name });
    const openPreferences = () => page.getByTestId('notifications').click();
    await signIn(page, 'plain@example.com');
    await page.getByTestId('tab-bar-settings-stack-button').click();
    await page.getByText('All settings').click();
    await openPreferences();
    await expect(category('Power outages')).toBeDisabled();
    await expect(category('Load management')).toHaveCount(0);

    await category('Monthly report').click();
    await expect(category('Monthly report')).toBeChecked();

    await simulator.nextCommand('refused', { name: 'setNotificationPreferences' });
    await category('Monthly report').click();
    await page.getByRole('button', { name: 'Try Again' }).click();
    await expect(category('Monthly report')).toBeEnabled();
    // The refused press would have switched it off, so it has to be on again.
    await expect(category('Monthly report')).toBeChecked();

    await page.getByTestId('navigation-back-button').last().click();
    await openPreferences();
    await expect(category('Monthly report')).toBeChecked();
  });
});
