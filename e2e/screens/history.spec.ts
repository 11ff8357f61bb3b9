/*
 * Drives the app through its history view and calls `look` under a new name at each stop. The
 * first test enters from the Home tab of the statistics, steps through the periods and the
 * download sheet, then comes back in from other tabs and from a circuit. The second holds back one
 * GraphQL answer to see the skeleton, then refuses it. The clock is set first, since the period
 * labels the first test expects depend on the date.
 */
import type { Page } from '@playwright/test';
import { holdChart } from '../chartCursor';
import { goBack } from '../goBack';
import { look } from '../look';
import { expect, signIn, test } from '../simulator';

const NOW = '2026-06-18T19:00:00-07:00';
const INITIAL_QUERY = 'getDiveDeeperDataHome';

// 19:00 at -07:00 is already 02:00 on June 19 in UTC, so the browser needs this zone to take the
// day for June 18.
test.use({ timezoneId: 'America/Los_Angeles' });
test.beforeEach(({ simulator }) => {
  test.slow();
  return simulator.setClock(NOW, 0);
});

const history = (page: Page) => page.getByTestId('dive-deeper');
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

async function openFromStatistics(page: Page, tab: string) {
  await page.getByRole('tab', { name: tab, exact: true }).last().click();
  await button(page, 'View History').click();
  await expect(history(page)).toBeVisible();
}

test('the history of everything in the home', async ({ page }) => {
  await signIn(page);
  await page.getByRole('tab', { name: 'Stats' }).click();
  await openFromStatistics(page, 'Home');
  await look(page, 'history-home-day');
  const finger = await holdChart(page, 0.5);
  await look(page, 'history-home-held');
  await finger.lift();
  // June 18, 2026 is a Thursday, so its week runs from Monday 15 to Sunday 21. The label is
  // awaited before each look, so that the old period is not taken for the new one.
  for (const [period, window] of [
    ['Week', 'June 15-21'],
    ['Month', 'June'],
    ['Year', '2026'],
  ] as const) {
    await history(page).getByRole('tab', { name: period }).click();
    await expect(page.getByTestId('date-selector-label')).toHaveText(window);
    await look(page, `history-home-${period.toLowerCase()}`);
  }
  await button(page, 'Download data').click();
  await expect(page.getByTestId('share-or-download-data-sheet')).toBeVisible();
  await look(page, 'history-download');
  await page.keyboard.press('Escape');
  await goBack(page);

  for (const tab of ['Solar', 'Battery', 'Grid']) {
    await openFromStatistics(page, tab);
    await look(page, `history-${tab.toLowerCase()}`);
    await goBack(page);
  }

  await page.getByTestId('tab-bar-flow-stack-button').click();
  await page
    .getByTestId(/^space-status-button-/)
    .filter({ hasNotText: 'EV charger' })
    .first()
    .click();
  await button(page, 'View History').click();
  await expect(history(page)).toBeVisible();
  await look(page, 'history-circuit');
});

test.describe(() => {
  test.use({ expectedErrors: [/503|RequestError/] });

  test('a history that loads, and fails', async ({ page }) => {
    await signIn(page, 'plain@example.com');
    await page.getByRole('tab', { name: 'Stats' }).click();
    let refuse = async () => {};
    // A matching request is neither continued nor answered here, which keeps the skeleton up.
    // `refuse` holds its answer, a 503, until the loading state has been seen.
    await page.route('**/graphql', async (route) => {
      if (!route.request().postData()?.includes(INITIAL_QUERY)) return route.continue();
      refuse = () => route.fulfill({ status: 503 });
    });
    await button(page, 'View History').click();
    await expect(page.getByTestId('dive-deeper-skeleton')).toBeVisible();
    await look(page, 'history-loading');

    await refuse();
    await page.getByTestId('generic-error-alert-modal').getByRole('button').click();
    await look(page, 'history-failed');
  });
});
