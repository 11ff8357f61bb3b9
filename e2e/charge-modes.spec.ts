/*
 * Checks the charger's modes by what the vehicle then draws, not just by what the page shows. A
 * test fixes the simulator's clock where the hour matters, opens the charger's page, changes a
 * mode in its modal and waits for the confirmation. It then moves the clock to either side of an
 * expected start and reads the power from the simulator's state. The other tests cover refusals,
 * failed reads, an outage and the animation behind the modal.
 */
import type { Page } from '@playwright/test';
import { openChargerDemo } from './chargerDemo';
import { fingerOnDial } from './dial';
import { notice } from './notice';
import { expect, type Simulator, signIn, test } from './simulator';
import { tapAtOnce } from './tapAtOnce';

/** The vehicle has just come home with room in its battery: on a dark Wednesday, and in Sunday's sun. */
const WINTER_EVENING = '2026-12-16T17:35:00-08:00';
const SUMMER_NOON = '2026-06-21T11:35:00-07:00';

const CHARGER_LINK = '/destination?destinationKey=WEXO_DRIVE&buildingId=CURRENT';

const card = (page: Page, type: string) => page.getByTestId(`charge-option-${type}`);
const dot = (page: Page, name: 'From:' | 'To:') => page.getByRole('slider', { name });
/**
 * Searches inside the dialog, so a button of the same name on the page behind it can't match.
 */
const button = (page: Page, name: string) =>
  page.getByRole('dialog').getByRole('button', { name, exact: true });

/**
 * The link is opened after signing in, and the wait for a card keeps the next step from starting
 * on a half-loaded page. Without an account, signIn falls back on its own choice.
 */
async function openCharger(page: Page, account?: string) {
  await signIn(page, account);
  await page.goto(CHARGER_LINK);
  await expect(card(page, 'dynamically')).toBeVisible();
}

/**
 * Returns once the modal has stopped moving, since a drag on the dial would miss if its
 * coordinates were measured on the way. The sign is a bottom edge level with the viewport: a top
 * of 120.4 and a height of 599.6 round to 720 in a viewport 720 high. While there is no box the
 * value is null, and the poll goes on.
 */
async function openModal(page: Page, type: string) {
  await card(page, type).click();
  const bottom = async () => {
    const box = await page.getByRole('dialog').boundingBox();
    return box && Math.round(box.y + box.height);
  };
  await expect(button(page, 'Back')).toBeVisible();
  await expect.poll(bottom).toBe(page.viewportSize()?.height);
}

/**
 * Clicking the notice also waits for it to appear. When this returns, the change has been
 * confirmed and no dialog covers the page.
 */
async function send(page: Page, name: string, confirmation: string) {
  await button(page, name).click();
  await notice(page, confirmation).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

/** The kilowatts that the charger draws at an instant. */
async function drawAt(simulator: Simulator, now: string, account?: string) {
  // The clock stays at this instant afterwards, so later steps of the test run at the new time.
  await simulator.setClock(now, 0);
  const [home] = await simulator.state(account);
  // Watts become kilowatts: 7200 gives 7.2. A missing charger gives NaN, which fails a check for 0
  // instead of passing as an idle one.
  return (home?.circuits.find(({ name }) => name === 'EV charger')?.power ?? Number.NaN) / 1000;
}

test('hours set on the dial are the hours in which the vehicle charges', async ({
  page,
  simulator,
}) => {
  await simulator.setClock(WINTER_EVENING, 0);
  await openCharger(page);
  await openModal(page, 'schedule');
  const finger = await fingerOnDial(page);
  const timeCard = page.getByTestId('time-card');
  const warning = page.getByText('Energy may be more expensive during these hours');
  // The charger's hours begin at 10pm, the plan's off-peak hours at midnight.
  await expect(warning).toBeVisible();

  // The dial counts on past midnight: 25.3 is 1.3 hours into the next day and snaps to 1am. From
  // 1am to 6am lies within the off-peak hours, so the warning goes. The card with the hours shows
  // while the finger is down and fades when it lifts.
  await finger.drag(22, 25.3);
  await expect(timeCard).toHaveText('From:1amTo:6am');
  await expect(timeCard).toHaveCSS('opacity', '0.9');
  await expect(warning).toHaveCount(0);
  await finger.lift();
  await expect(timeCard).toHaveCSS('opacity', '0');

  // This drag goes down the dial. Anywhere else on the modal, a drag down closes it.
  await finger.drag(6, 9);
  await finger.lift();
  await expect(dot(page, 'To:')).toHaveAttribute('aria-valuetext', '9am');
  // The dots never share an hour.
  await finger.drag(9, 1);
  await finger.lift();
  await expect(dot(page, 'To:')).toHaveAttribute('aria-valuetext', '2am');
  await dot(page, 'To:').press('ArrowRight');
  await expect(timeCard).toHaveText('From:1amTo:3am');

  await page.getByRole('radio', { name: 'Weekdays' }).click();
  await expect(page.getByText('Not recommended as peak hours apply to every day')).toBeVisible();
  await send(page, 'Set Schedule', 'Drive is now set to Charge on schedule mode.');
  await expect(card(page, 'schedule')).toHaveAttribute('aria-current', 'true');

  // 17 December is a Thursday, so the weekday schedule applies: nothing five minutes before 1am,
  // and over 7 kW five minutes after.
  expect(await drawAt(simulator, '2026-12-17T00:55:00-08:00')).toBe(0);
  expect(await drawAt(simulator, '2026-12-17T01:05:00-08:00')).toBeGreaterThan(7);
  // The schedule is for weekdays only: on Saturday the vehicle charges as soon as it is home.
  expect(await drawAt(simulator, '2026-12-19T11:35:00-08:00')).toBeGreaterThan(7);
});

test('a top-up charges after midnight, and each mode keeps its own hours', async ({
  page,
  simulator,
}) => {
  await simulator.setClock(WINTER_EVENING, 0);
  await openCharger(page);
  await openModal(page, 'sunshine');
  await page.getByText('3hrs').click();
  await expect(page.getByText('Solar + overnight')).toBeVisible();
  // One step to the left turns the three hours into two, which the card repeats after saving. The
  // top-up starts at midnight, hence the readings at 23:55 and 00:05.
  await page.getByRole('slider').press('ArrowLeft');
  await send(page, 'Enable', 'WEXO Drive set to Charge with solar');
  await expect(card(page, 'sunshine')).toContainText('Solar + 2hrs overnight');
  expect(await drawAt(simulator, '2026-12-16T23:55:00-08:00')).toBe(0);
  expect(await drawAt(simulator, '2026-12-17T00:05:00-08:00')).toBeGreaterThan(9);

  await openModal(page, 'schedule');
  // The overnight hours just saved for solar charging haven't moved the schedule, which still
  // starts at 10pm.
  await expect(dot(page, 'From:')).toHaveAttribute('aria-valuetext', '10pm');
  await button(page, 'Back').click();

  await openModal(page, 'dynamically');
  await send(page, 'Enable', 'WEXO Drive set to Charge now');
  await expect(card(page, 'dynamically')).toContainText('Max possible speed');
});

test('without the top-up, two questions decide where the sunshine goes', async ({
  page,
  simulator,
}) => {
  const visitor = 'multi_drive_ev_simulated_home_panel@visitors.example.com';
  await simulator.setClock(WINTER_EVENING, 0);
  // The flag is switched off before the demo opens, so the modal comes up with the two questions
  // in place of the top-up.
  await simulator.steer('visitor-flags', { flags: { DRIVE_ON_SUNSHINE_ENABLED: false } });
  // Only the simulated home with several chargers asks the two questions. This first visit creates
  // that home, so that its charger can get a vehicle.
  await page.request.post('/demo/demo-mode-start', {
    headers: { 'x-api-key': 'simulated' },
    data: { virtualDataType: 'MULTI_DRIVE_EV_SIMULATED_HOME_PANEL' },
  });
  await simulator.steer('vehicle', { account: visitor });
  await openChargerDemo(page);
  await page.getByText('Manage Charge').click();

  await openModal(page, 'sunshine');
  await page.getByRole('button', { name: 'My Home' }).click();
  // One answer isn't enough: the button stays disabled until the second question is answered, too.
  await expect(button(page, 'Enable')).toBeDisabled();
  await page.getByRole('radio', { name: /^Use the Grid/ }).click();
  await send(page, 'Enable', 'WEXO Drives set to Charge with solar');
  // After dark there is no sun to charge from, so this draw follows from the answer to use the
  // grid. With 0 decimals, toBeCloseTo accepts a difference of less than 0.5, here from 0.9 to 1.9
  // kW.
  expect(await drawAt(simulator, WINTER_EVENING, visitor)).toBeCloseTo(1.4, 0);
});

test("the charger's lights rest behind the modal, and run on after it", async ({
  page,
  simulator,
}) => {
  await simulator.setClock(WINTER_EVENING, 0);
  await openCharger(page);
  const line = page.getByTestId('drive-page').getByTestId('wexo-drive-charging-animation');
  // The animation counts as running if its markup differs after five frames. The checks for a
  // start are polled because it may take a moment, while the check for rest is made once, after
  // the modal has settled.
  const isRunning = () =>
    line.evaluate(async (element) => {
      const before = element.innerHTML;
      for (let frame = 0; frame < 5; frame++) await new Promise(requestAnimationFrame);
      return element.innerHTML !== before;
    });
  await expect.poll(isRunning).toBe(true);
  await openModal(page, 'schedule');
  expect(await isRunning()).toBe(false);
  await button(page, 'Back').click();
  await expect.poll(isRunning).toBe(true);
});

test('a refused change says so and changes nothing', async ({ page, simulator }) => {
  await simulator.setClock(SUMMER_NOON, 0);
  await openCharger(page);
  // Measured at the same instant as the last reading, so a difference could come only from a
  // changed mode, not from the sun or the hour.
  const before = await drawAt(simulator, SUMMER_NOON);
  await simulator.nextCommand('refused', { name: 'setPanelDriveChargeConfig' });
  await openModal(page, 'sunshine');
  // The second half of a double tap doesn't close the alert before the user has read it.
  const secondTap = tapAtOnce(page, 'Try Again');
  // The second tap is started before this click and awaited after it, so that it is already
  // waiting when the alert appears.
  await button(page, 'Enable').click();
  await secondTap;
  await button(page, 'Try Again').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.getByTestId('dropdown-alert')).toHaveCount(0);
  await expect(card(page, 'dynamically')).toHaveAttribute('aria-current', 'true');
  expect(await drawAt(simulator, SUMMER_NOON)).toBe(before);
});

test.describe('with a charger on the second panel', () => {
  test.use({ expectedErrors: [/503/] });

  test('a change is told as made, also when the home cannot be read again', async ({
    page,
    simulator,
  }) => {
    await openCharger(page, 'guest-charger@example.com');
    await openModal(page, 'dynamically');
    // The failure is set after the modal has opened, because the page needs the home to get that
    // far. It has no limit on its count, so reading the home again keeps failing while the
    // charger's circuit can still be read.
    await simulator.fail({ service: 'graphql', operation: 'UserBranches', status: 503 });
    const circuit = page.waitForResponse((response) =>
      Boolean(response.request().postData()?.includes('query singleSpaceConsumption')),
    );
    await send(page, 'Enable', 'WEXO Drive set to Charge now');
    expect(await (await circuit).json()).toHaveProperty('data.data.category', 'car');
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });
});

test('in an outage without a battery nothing can be chosen', async ({ page }) => {
  await openCharger(page, 'dark-charger@example.com');
  await expect(card(page, 'dynamically')).toBeDisabled();
  await expect(card(page, 'schedule')).toBeDisabled();
  // Solar charging isn't merely disabled in this state, as the other two are: its card is missing.
  await expect(card(page, 'sunshine')).toHaveCount(0);
});
