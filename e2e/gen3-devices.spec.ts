/*
 * Plays a user going through the device carousel of the Hardware tab, with a simulated home behind
 * the app. A test sets the simulator's clock and loads, signs in to an account that has the
 * devices it needs, and moves by drag, key or a press on the Home tab. After a move, expectPage
 * waits until the carousel rests on the named page; only then can the next step press something
 * there without hitting a page that is still passing. Sheets opened from a page are left through
 * goBack, which checks that they are gone, so the carousel beneath can be used again.
 */
import type { Page } from '@playwright/test';
import { LATE_MORNING } from '../simulator/remoteControl';
import { dragBy } from './drag';
import { openSettings } from './gen3';
import { expect, signIn, test } from './simulator';

// This runs ahead of each test's own body, so a test that needs another hour simply calls setClock
// again.
test.beforeEach(({ simulator }) => simulator.setClock(LATE_MORNING, 1));

/**
 * The offset is part of the string, so the moment is the same in whatever time zone the test
 * machine runs.
 */
const NOON = '2026-06-21T12:00:00-07:00';
const NIGHT = '2026-06-21T23:30:00-07:00';

const openTab = (page: Page, name: string) => page.getByRole('tab', { name }).click();
const carousel = (page: Page) => page.getByRole('group', { name: 'Devices' });
const title = (page: Page) => page.getByTestId('carousel-title');
/**
 * Without exact, Playwright would also accept any longer name that contains this one, in upper or
 * lower case.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/**
 * The Back button is looked up inside the sheet named by its test ID, because other layers may
 * have one of their own. Waiting for a count of 0 keeps the next step from acting while the sheet
 * is still closing.
 */
async function goBack(page: Page, from: string) {
  await page.getByTestId(from).getByRole('button', { name: 'Back', exact: true }).click();
  await expect(page.getByTestId(from)).toHaveCount(0);
}

/** Waits until the page has come to rest, which is when its button shows. */
async function expectPage(page: Page, name: string, itsButton: string) {
  // The title alone doesn't prove rest, since it changes while a drag is still going on.
  // Neighbouring pages can also have buttons of the same name, as two panels do. While both exist,
  // the strict locator finds two and the inner assertion throws, so toPass below starts it afresh
  // every 100 ms.
  await expect(title(page)).toHaveText(name);
  // Opacity is read from the parent because CSS doesn't inherit it: the title's own computed value
  // stays 1 while an element around it fades.
  await expect(title(page).locator('..')).toHaveCSS('opacity', '1');
  // The button of the page before may still be fading.
  await expect(() => expect(button(page, itsButton)).toBeInViewport({ ratio: 1 })).toPass({
    timeout: 15_000,
    intervals: [100],
  });
}

test('each device has its page, which follows the home', async ({ page, simulator }) => {
  const account = 'gen3@example.com';
  await simulator.setClock(NOON);
  await simulator.steer('draw', { account, name: 'EV charger', watts: 7200 });
  await simulator.steer('draw', { account, name: 'Oven', watts: 4500 });
  await signIn(page, account);
  await openTab(page, 'Hardware');

  await expectPage(page, 'Main panel', 'Open the panel');
  // A list asks for exactly three rows in this order. Text is compared as it runs together, so
  // 7200 W beside the name reads "EV charger7.2kW". The third row may be any load, as the test
  // sets only two.
  await expect(page.getByTestId('top-breaker')).toHaveText(['EV charger7.2kW', 'Oven4.5kW', /kW/]);

  // A negative x drags to the left, which brings up the next page.
  await dragBy('finger', carousel(page), { x: -260 });
  await expectPage(page, 'WEXO Drive', 'Open the charger’s breaker');
  const charger = page.getByTestId('drive-page');
  await expect(charger).toHaveText(/Drive charging7\.2kW/);
  await expect(charger.getByTestId('picture-plugged-in-charger')).toBeInViewport();

  await carousel(page).press('ArrowRight');
  await expectPage(page, 'Tesla Powerwall 3', 'Open the battery’s data');
  await expect(page.getByTestId('battery-overview')).toHaveText(
    /^Discharging[\d.]+kWBattery charge\d+%/,
  );

  // Opening and closing the sheet must leave the carousel where it was, on the battery.
  await page.getByTestId('battery-overview').click();
  await goBack(page, 'battery-priorities');
  await expectPage(page, 'Tesla Powerwall 3', 'Open the battery’s data');

  // The hover position counts from the carousel's corner, but mouse.move below takes coordinates
  // of the viewport. The eight steps give the app a series of moves to follow instead of one jump.
  await carousel(page).hover({ position: { x: 300, y: 200 } });
  await page.mouse.down();
  await page.mouse.move(50, 280, { steps: 8 });
  // The mouse has dragged the carousel on by over half a page, and still holds it.
  await expect(title(page)).toHaveText('Enphase');
  // As long as the mouse holds the carousel, no page may offer its button, not even the one
  // already named in the title.
  await expect(page.getByRole('button', { name: /^Open the/ })).toHaveCount(0);
  await page.mouse.up();
  await expectPage(page, 'Enphase', 'Open the solar data');
  await expect(page.getByTestId('solar-page')).toHaveText(
    /Solar producing[\d.]+kWTotal today[\d.]+kWhTo grid/,
  );
  await button(page, 'Open the solar data').click();
  await expect(page.getByRole('tab', { name: 'Data' })).toHaveAttribute('aria-selected', 'true');
});

test('the home tab asks for a device, and the user’s own choice then stays', async ({
  page,
  simulator,
}) => {
  await simulator.setClock(NOON);
  // The oven draws more than sun and battery can give, so that the grid is in use, too: an idle
  // source can't be pressed.
  await simulator.steer('draw', { account: 'gen3@example.com', name: 'Oven', watts: 20_000 });
  await signIn(page, 'gen3@example.com');
  // Goes back to the Home tab each time, so it can be called from wherever the last step ended.
  const askFor = async (source: string) => {
    await openTab(page, 'Home');
    await page.getByTestId(`energy-flow-diagram-${source}-icon`).click();
  };

  const expectBattery = () => expectPage(page, 'Tesla Powerwall 3', 'Open the battery’s data');

  await askFor('solar');
  await expectPage(page, 'Enphase', 'Open the solar data');
  await askFor('grid');
  await expectPage(page, 'Main panel', 'Open the panel');
  await carousel(page).press('ArrowRight');
  await expectPage(page, 'WEXO Drive', 'Open the charger’s breaker');
  // The grid was also the last device asked for, but the user has moved on to the charger since.
  // An app that reacted only to a change of the requested device would stay on the charger here.
  await askFor('grid');
  await expectPage(page, 'Main panel', 'Open the panel');

  await askFor('solar');
  await expectPage(page, 'Enphase', 'Open the solar data');
  // Now the user's own step to the battery is the latest wish. It has to outlast both new data
  // from the home and a change of tabs, which the following lines try in turn.
  await carousel(page).press('ArrowLeft');
  await expectBattery();
  await simulator.setClock(NIGHT);
  // The solar page is out of view, so the picture is only required to exist. It proves that
  // nightfall has reached the carousel; without this wait, the battery check could pass before
  // anything had changed.
  await expect(page.getByTestId('picture-idle-solar')).toBeAttached();
  await expectBattery();
  await openTab(page, 'Home');
  await openTab(page, 'Hardware');
  await expectBattery();
});

test('of two panels, each page tells of its own and opens its own', async ({ page, simulator }) => {
  const account = 'gen3-two-homes@example.com';
  await simulator.setClock(NOON);
  // Panels count from 0, so this is the second one, which appears as "Guest panel".
  await simulator.steer('draw', { account, panel: 1, name: 'Sauna', watts: 7000 });
  await simulator.steer('draw', { account, panel: 1, name: 'EV charger', watts: 3000 });
  await signIn(page, account);
  await openTab(page, 'Hardware');
  await expectPage(page, 'Main panel', 'Open the panel');

  await carousel(page).press('ArrowRight');
  await expectPage(page, 'Guest panel', 'Open the panel');
  const guestPanel = page.getByTestId('panel-page').nth(1);
  // The two loads make 7000 + 3000 = 10,000 W. The pattern accepts 10 up to 11.9 kW, which leaves
  // room for small loads on the same panel.
  await expect(guestPanel).toHaveText(/Panel power1[01](\.\d)?kWSauna7kWEV charger3kW/);
  await button(page, 'Open the panel').click();
  await expect(page.getByTestId('panel-view')).toContainText('Sauna');
  await goBack(page, 'panel-view');

  // The Home key jumps to the first page, whichever one is showing.
  await carousel(page).press('Home');
  await expectPage(page, 'Main panel', 'Open the panel');
  await button(page, 'Open the panel').click();
  await expect(page.getByTestId('panel-view')).toContainText('Heat pump');
  await goBack(page, 'panel-view');

  // The first panel is the selected one now, and its heat pump has the same space number as the
  // charger on the second.
  await carousel(page).press('ArrowRight');
  await expectPage(page, 'Guest panel', 'Open the panel');
  await carousel(page).press('ArrowRight');
  await expectPage(page, 'WEXO Drive', 'Open the charger’s breaker');
  // Looking up the breaker by space number in the selected panel would open the heat pump, so the
  // text below must name the charger.
  await button(page, 'Open the charger’s breaker').click();
  await expect(page.getByTestId('breaker-details')).toContainText('EV charger');
});

test('after a look at the second panel the app is about the whole home again', async ({
  page,
  simulator,
}) => {
  const account = 'gen3-two-homes@example.com';
  await simulator.setClock(NOON, 0);
  await simulator.steer('draw', { account, panel: 1, name: 'Sauna', watts: 7000 });
  // Each panel gets a fault of its own, so that the alerts counted at the end show whether both
  // panels are still covered.
  await simulator.steer('raise-fault', { account, panel: 0, code: 'mainsModulePowerSupplyFault' });
  await simulator.steer('raise-fault', { account, panel: 1, code: 'unconfiguredLoad' });
  await signIn(page, account);
  // Used before and after the visit to the second panel: the same sentence must come back,
  // counting appliances of the whole home.
  const expectAllInUse = () =>
    expect(page.getByTestId('home-state')).toContainText('Heat pump & 5 other large appliances');
  await expectAllInUse();

  await openTab(page, 'Hardware');
  await expectPage(page, 'Main panel', 'Open the panel');
  await carousel(page).press('ArrowRight');
  await expectPage(page, 'Guest panel', 'Open the panel');
  await button(page, 'Open the panel').click();
  await expect(page.getByTestId('panel-view')).toContainText('Sauna');
  await goBack(page, 'panel-view');

  await openTab(page, 'Home');
  await expectAllInUse();
  await page.getByTestId('energy-flow-diagram-home-icon-touchable').click();
  const [home] = await simulator.state(account);
  // The model's watts are turned into kilowatts with one decimal, so 12,340 W is expected as
  // "12.3". Had the app stayed with the guest panel, its smaller sum would show here.
  await expect(page.getByTestId('energy-consumption-total-in-kw')).toHaveText(
    ((home?.homePower ?? 0) / 1000).toFixed(1),
  );
  await page
    .getByTestId(/breaker-cards-section/)
    .filter({ hasText: 'Sauna' })
    .click();
  await expect(page.getByTestId('breaker-details')).toContainText('Sauna');
  await goBack(page, 'breaker-details');
  await page.getByTestId('energy-consumption-header-close-icon-touchable').click();

  await openSettings(page, 'Critical breakers');
  // A list with one entry also demands that there is just one critical breaker.
  await expect(page.getByTestId(/^critical-breaker-\d+$/)).toHaveText(['Internet']);
  await goBack(page, 'critical-breakers');
  await page.getByRole('button', { name: 'System alerts' }).click();
  // One alert comes from each of the two faults raised above.
  await expect(page.getByTestId('system-alert-card')).toHaveCount(2);
});

test('what a home lacks is advertised', async ({ page, context }) => {
  // Answers the advertised address inside the browser context, so the test needs no network. The
  // route is set on the context because the link opens in a new tab, which a route on the page
  // wouldn't cover.
  await context.route('https://www.wexo.example/', (route) => route.fulfill({ body: 'WEXO' }));
  await signIn(page, 'gen3-plain@example.com');
  await openTab(page, 'Hardware');
  await expectPage(page, 'Panel', 'Open the panel');

  await carousel(page).press('End');
  await expectPage(page, 'Solar system', 'UPGRADE');
  await expect(page.getByText('Upgrade to solar')).toBeInViewport();
  // The wait starts before the click, as an event that fires earlier would be missed.
  const opened = context.waitForEvent('page');
  await button(page, 'UPGRADE').click();
  await expect(await opened).toHaveURL('https://www.wexo.example/');
  await expect(title(page)).toHaveText('Solar system');
});

test('a panel that has lost its connection leads to help, until it is back', async ({
  page,
  context,
}) => {
  await signIn(page, 'gen3-offline@example.com');
  await openTab(page, 'Hardware');
  const panelPage = page.getByTestId('panel-page');
  await expect(panelPage.getByText('WEXO connectivity lost')).toBeVisible();

  await panelPage.getByRole('button', { name: 'Troubleshoot' }).click();
  await expect(
    page.getByRole('heading', { name: 'WEXO is not connected to internet' }),
  ).toBeVisible();
  await expect(page.getByRole('img', { name: /lights on the panel/ })).toBeVisible();
  // This opens a sheet on top of the help, so going back must lead to the help and not out of it.
  await button(page, 'Reset all breakers to on').click();
  await goBack(page, 'reset-breakers');
  await expect(page.getByText(/join the panel’s own Wi-Fi network, Wexo-\w{5}\./)).toBeVisible();
  const opened = context.waitForEvent('page');
  await button(page, 'Connect to WEXO to setup Wi-Fi').click();
  const setUpPage = await opened;
  await setUpPage.getByLabel('Password').fill('Simulated-Wifi-1');
  await setUpPage.getByRole('button', { name: 'Connect' }).click();
  await expect(setUpPage.getByText('The panel is connected.')).toBeVisible();
  await setUpPage.close();
  // The set-up happened in another tab. The app has to notice by itself that the panel is back:
  // nothing is reloaded before the power figures are expected.
  await goBack(page, 'troubleshoot');

  await expect(page.getByText('Panel power')).toBeVisible();
  await expect(page.getByTestId('top-breaker')).toHaveCount(3);
});
