/*
 * Drives the app against a simulator and checks where navigation ends: after tab clicks and the
 * browser's back button, after links that name a home and a destination, and after a sign-in by
 * accounts of two generations. The clock is set before every test. Links take their building IDs
 * from the simulator's state, so they name homes that the account has, except where a refusal is
 * wanted. The last tests come from a table and judge the app by the URLs it requests.
 */
import type { Page } from '@playwright/test';
import { LATE_MORNING } from '../simulator/remoteControl';
import { openSettings } from './gen3';
import { expect, fillInSignIn, signIn, test } from './simulator';

test.beforeEach(({ simulator }) => simulator.setClock(LATE_MORNING, 1));

const tab = (page: Page, name: string) => page.getByRole('tab', { name });
const expectTab = (page: Page, name: string) =>
  expect(page.getByRole('tab', { selected: true })).toHaveText(name);

const link = (siteId = '', destinationKey = 'DESTINATION_KEY_KINDRA_EVENT_INFO') =>
  `/destination?${new URLSearchParams({ siteId, destinationKey, parameters: '{}' })}`;

test("the tabs open in turn, and the browser's back button leads home", { tag: '@tour' }, async ({
  page,
}) => {
  await signIn(page, 'gen3@example.com');
  await expectTab(page, 'Home');
  for (const name of ['Hardware', 'Control', 'Data']) {
    await tab(page, name).click();
    await expectTab(page, name);
  }
  // One step back from Data lands on Home, not on Control, so the tabs visited in between must not
  // pile up in the history.
  await page.goBack();
  await expectTab(page, 'Home');

  await openSettings(page);
  await expect(tab(page, 'Home')).toBeHidden();
  await page.goBack();
  await expectTab(page, 'Home');
});

test('a link that starts the app opens the control tab of its own home, once', async ({
  page,
  simulator,
}) => {
  const account = 'gen3-two-homes@example.com';
  const [harborView, cedarLane] = await simulator.state(account);
  // Nobody is signed in yet, so the link opens its home after the sign-in.
  await page.goto(link(harborView?.buildingId));
  await fillInSignIn(page, account);
  await expectTab(page, 'Control');
  await page.goto(link(cedarLane?.buildingId));
  await expectTab(page, 'Control');

  // The link must not act a second time: after the home is changed by hand, the app has to stay on
  // Harbor View and on the Home tab.
  await tab(page, 'Home').click();
  await page.getByRole('button', { name: 'Cedar Lane' }).click();
  await page.getByRole('dialog').getByText('Harbor View', { exact: true }).click();
  await expect(page.getByTestId('home-tab-header-touchable')).toHaveText('Harbor View');
  await expectTab(page, 'Home');
});

test('a link to a foreign home, or to nowhere, ends on the home tab', async ({
  page,
  simulator,
}) => {
  const account = 'gen3@example.com';
  await signIn(page, account);
  const [home] = await simulator.state(account);
  for (const [address, reason] of [
    [link('constructor'), "is not a current user's site"],
    [link(home?.buildingId, 'STATS'), 'Invalid destination key'],
  ] as const) {
    await page.goto(address);
    await expect(page.getByText(reason)).toBeVisible();
    await page.getByRole('button', { name: 'Try Again' }).click();
    await expectTab(page, 'Home');
  }
});

for (const [account, own, other] of [
  ['gen3@example.com', /\/SettingsDashboard-/, /\/(AppLegacyNavigator|Flow|CircuitsDashboard)-/],
  ['sunny@example.com', /\/CircuitsDashboard-/, /\/(AppNavigator|HomeTab|EditPanel|shared-gen3)-/],
] as const) {
  test(`${account} loads no screen of the other generation`, async ({ page }) => {
    const scripts: string[] = [];
    // Has to listen before the sign-in, or the scripts of the first start would be missed.
    page.on('request', (request) => scripts.push(request.url()));
    await signIn(page, account);
    // Covers a second start, too, and the screens that the app loads ahead after that.
    await page.reload();
    await expect(page.getByTestId('app-bottom-tab-bar')).toBeVisible();
    // Waits for a script of the account's own generation first: on a list that is still empty, the
    // check below would pass without proving anything.
    await expect.poll(() => scripts.some((url) => own.test(url)), { timeout: 30_000 }).toBe(true);
    expect(scripts.filter((url) => other.test(url))).toEqual([]);
  });
}
