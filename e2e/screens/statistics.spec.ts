/*
 * Walks the statistics tab of several simulated homes at one fixed moment and hands the screens to
 * look under names of their own. Most tests enter through openStatistics, which signs in and waits
 * for the home screen before it changes tabs. The first test does those steps itself, because it
 * has to place a fault between them. Pages longer than the phone go through lookAtAll, which
 * stretches the viewport for one picture and then puts it back.
 */
import type { Page } from '@playwright/test';
import { openChargerDemo } from '../chargerDemo';
import { look } from '../look';
import { expect, signIn, test } from '../simulator';

test.slow();
// The first test has the service answer 503 once, so that error must not count against the test.
test.use({ expectedErrors: [/503/] });
test.beforeEach(({ simulator }) => simulator.setClock('2026-06-18T19:40:00-07:00', 0));

const GAUGE_ENDS = '#707070 on #1f1f1f';
const WARNING_BANNER = '#ffffff on #ff9500';
const NO_HOUR_YET = '#9299a6 on #ffffff';

/**
 * A pattern such as /Cost/ matches part of a name, since exact has no effect on patterns. The
 * filter drops hidden tabs of the same name, which would otherwise make the click ambiguous.
 */
const tab = (page: Page, name: string | RegExp) =>
  page.getByRole('tab', { name, exact: true }).filter({ visible: true });

/** Shows the whole of a long page at once. */
async function lookAtAll(page: Page, name: string, height: number, ...given: string[]) {
  // Kept so that the steps after the picture run at phone size again. It is null when the browser
  // has no fixed viewport.
  const phone = page.viewportSize();
  if (!phone) throw new Error('There is no phone');
  await page.setViewportSize({ ...phone, height });
  await look(page, name, { given });
  await page.setViewportSize(phone);
}

async function openStatistics(page: Page, account?: string) {
  await signIn(page, account);
  await expect(page.getByText('Transport')).toBeAttached();
  await page.getByTestId('tab-bar-stats-stack-button').click();
  await expect(page.getByTestId('quantified-home-home-stats')).toBeVisible();
}

test("the home's tabs, and a failed load", async ({ page, simulator }) => {
  // The home screen's own request for the panel must not use up the fault.
  const settled = page.waitForResponse((response) =>
    Boolean(response.request().postData()?.includes('GetSpacesPriority')),
  );
  // The wait for the response was started before this sign-in, because waitForResponse misses
  // answers that came before it was called.
  await signIn(page);
  await settled;
  await expect(page.getByText('Transport')).toBeAttached();
  // One failure is enough: the load on opening the tab uses it up, and the one after Try Again
  // succeeds.
  await simulator.fail({ service: 'graphql', operation: 'getPanel', status: 503, times: 1 });
  await page.getByTestId('tab-bar-stats-stack-button').click();
  await expect(page.getByText('Your stats could not be loaded.')).toBeVisible();
  await look(page, 'statistics-not-loaded');
  await page.getByRole('button', { name: 'Try Again' }).click();
  await expect(page.getByTestId('energy-used')).toBeVisible();
  await look(page, 'statistics-home');
  await lookAtAll(page, 'statistics-home-all', 2700, GAUGE_ENDS);
  await tab(page, /Cost/).click();
  await expect(page.getByTestId('energy-cost')).toBeVisible();
  await lookAtAll(page, 'statistics-home-cost', 1300, GAUGE_ENDS);
  await tab(page, 'Week').click();
  await tab(page, 'Grid').click();
  await lookAtAll(page, 'statistics-grid', 2500);
  await tab(page, 'Solar').click();
  await lookAtAll(page, 'statistics-solar', 1500);
  await tab(page, 'Battery').click();
  await lookAtAll(page, 'statistics-battery', 2000);
});

for (const [account, name, shown] of [
  ['just-installed', 'new-home', 'Home'],
  ['energy-only', 'without-costs', 'Home'],
  ['calibrating', 'battery-calibrating', 'Battery'],
  ['lost-battery', 'battery-lost', 'Battery'],
] as const) {
  // The account is part of the title because two rows share each tab, and Playwright refuses two
  // tests with the same title in one file.
  test(`the ${shown} tab of ${account}@example.com`, async ({ page }) => {
    await openStatistics(page, `${account}@example.com`);
    await tab(page, shown).click();
    await lookAtAll(page, `statistics-${name}`, 2400, GAUGE_ENDS, WARNING_BANNER);
  });
}

test("a simulated home's chargers", async ({ page }) => {
  await openChargerDemo(page);
  await page.getByTestId('tab-bar-stats-stack-button').click();
  await tab(page, 'Drive').click();
  await lookAtAll(page, 'statistics-charger', 2000);
});

test('the price of electricity', async ({ page }) => {
  await openStatistics(page, 'grid-charger@example.com');
  await tab(page, /Cost/).click();
  await expect(page.getByText('Simulate cost')).toBeVisible();
  await look(page, 'statistics-rate');
  await page.getByTestId('flat-rate-selectable').click();
  await page.getByTestId('flat-rate-form-text-input').fill('201');
  await lookAtAll(page, 'statistics-rate-flat', 1100);
  await page.getByTestId('time-of-use-rate-selectable').click();
  await page.getByTestId('off-peak-rate-input').fill('30');
  await page.getByTestId('on-peak-rate-input').fill('20');
  await page.getByTestId('weekdays-selectable').click();
  await page.getByRole('button', { name: 'End time', exact: true }).click();
  await look(page, 'statistics-rate-wheel');
  // Closes the wheel, so that the next picture shows the whole form.
  await page.getByTestId('done-button').click();
  await lookAtAll(page, 'statistics-rate-time-of-use', 1500, NO_HOUR_YET);
});
