/*
 * Tests which breakers keep their power in an outage, how long the battery lasts for them, and
 * what the app advises when a battery or panel is out of reach. The simulator plays the home:
 * tests change it on one side and read the page on the other. The page can show a change before
 * the panel has agreed to it, so what was really done is asked of the simulator. Most tests begin
 * by signing in and going to the screen with the three buckets, which are pages to be turned.
 */
import type { Page } from '@playwright/test';
import { LATE_MORNING } from '../simulator/remoteControl';
import { dragBy } from './drag';
import { openDevEntry, openSettings } from './gen3';
import { expect, type Simulator, signIn, test } from './simulator';

// Gives the tests a common starting time, which openPriorities() replaces with its own.
test.beforeEach(({ simulator }) => simulator.setClock(LATE_MORNING, 1));

const account = 'gen3@example.com';
const NOON = '2026-06-21T11:00:00-07:00';

/**
 * These are the buckets' titles on the grid, and also parts of the names of arrows and entries, as
 * in "Move Oven to Available until 50% battery". In an outage the titles can change.
 */
const AVAILABLE = 'Available in an outage';
const UNTIL_HALF = 'Available until 50% battery';
const UNAVAILABLE = 'Unavailable in an outage';

const bucket = (page: Page, name: string) => page.getByTestId(`bucket-${name}`);
const titleOf = (page: Page, name: string) => bucket(page, name).getByRole('heading');
/**
 * The entries come in the order of the page. The tests count on a moved breaker being put last.
 */
const entriesOf = (page: Page, name: string) => bucket(page, name).getByRole('group');
const arrow = (page: Page, name: string, to: string) =>
  page.getByRole('button', { name: `Move ${name} to ${to}` });
/**
 * A bucket is in view when its left edge is less than 10 points from 23, so between 13 and 33. A
 * missing box counts as 0, which is 23 away, and the poll goes on.
 */
const expectInView = (page: Page, name: string) =>
  expect
    .poll(async () => Math.abs(((await bucket(page, name).boundingBox())?.x ?? 0) - 23) < 10)
    .toBe(true);

/**
 * Returns a function, so that a poll can ask the panel anew at each try. An unknown breaker gives
 * undefined.
 */
const priorityOf = (simulator: Simulator, name: string) => async () => {
  type Panel = { breakers: Record<string, { priority: string }> };
  return (await simulator.steer<Panel>('panel', { account })).breakers[name]?.priority;
};

/**
 * Sets the clock before signing in, so that the app starts with that time, and waits for the
 * battery's percentage before going on from its icon.
 */
async function openPriorities(page: Page, simulator: Simulator) {
  await simulator.setClock(NOON, 0);
  await signIn(page, account);
  await expect(page.getByTestId('energy-flow-diagram-home-battery-icon')).toContainText('%');
  await page.getByTestId('energy-flow-diagram-home-battery-icon').click();
  await page.getByTestId('battery-overview').click();
  await expect(titleOf(page, 'available')).toHaveText(AVAILABLE);
}

test('breakers move between the buckets, by finger and by keyboard', async ({
  page,
  simulator,
}) => {
  await openPriorities(page, simulator);
  const note = page.getByTestId('battery-bucket-description');
  await expect(note).toContainText('Certain breakers cannot be moved.');
  await expect(entriesOf(page, 'available').last()).toHaveText('Smoke detectors');
  // A breaker that can't be moved is still listed, but has no arrow.
  await expect(arrow(page, 'Smoke detectors', UNTIL_HALF)).toHaveCount(0);

  // A drag that begins on an arrow only turns the page.
  await dragBy('finger', arrow(page, 'Freezer', UNTIL_HALF), { x: -300 });
  await expectInView(page, 'partiallyAvailable');
  await expect(note).toHaveText('');
  // The page has turned and yet the breaker is where it was.
  await expect(bucket(page, 'available')).toContainText('Freezer');
  // The second half of a double tap moves no other breaker.
  await arrow(page, 'Heat pump', UNAVAILABLE).dblclick();
  await expectInView(page, 'unavailable');
  await expect(entriesOf(page, 'unavailable').last()).toHaveText('Heat pump');
  await expect(note).toContainText('Your installer may indicate');
  // Polled, because the page moves the breaker without waiting for the panel.
  await expect.poll(priorityOf(simulator, 'Heat pump')).toBe('NON_ESSENTIAL');

  // The focus moves along with the breaker. Shift+Tab leads from there to the arrow on its left.
  await arrow(page, 'Oven', UNTIL_HALF).press('Enter');
  // The entry's name contains its bucket, so this matches only once the breaker has arrived there.
  await expect(page.getByRole('group', { name: `Oven: ${UNTIL_HALF}` })).toBeFocused();
  await page.keyboard.press('Shift+Tab');
  // Goes to whatever has the focus. That must be the arrow back to the left, or the breaker
  // wouldn't return.
  await page.keyboard.press('Enter');
  const oven = page.getByRole('group', { name: `Oven: ${AVAILABLE}` });
  await expect(oven).toBeFocused();
  await expect(oven).toBeInViewport({ ratio: 1 });
  await expect.poll(priorityOf(simulator, 'Oven')).toBe('HIGH');

  await page.getByRole('link', { name: 'Edit these critical breakers' }).press('Enter');
  await expect(page.getByRole('heading', { name: 'Critical breakers', exact: true })).toBeVisible();
});

test('the backup times on the grid, and in an outage above and below half a battery', async ({
  page,
  simulator,
}) => {
  await openPriorities(page, simulator);
  // Fits "1 hr 1 min" as well as "12 hrs 5 mins". It is also used below to make sure that no time
  // is shown.
  const time = String.raw`\d+ hrs? \d+ mins?`;
  const onGrid = new RegExp(`${time} available if battery is fully charged`);
  await expect(page.getByTestId('grid-status')).toHaveText('Grid status: Normal');
  await expect(bucket(page, 'available')).toContainText(onGrid);
  await expect(bucket(page, 'partiallyAvailable')).toContainText(onGrid);

  // At 80% both upper buckets still have power. At 30%, below the limit of 50%, only the first one
  // does, and the second takes the title of the third.
  await simulator.setOutage(true, { account, batteryPercent: 80 });
  await expect(page.getByTestId('grid-status')).toHaveText('Grid status: Outage');
  await expect(page.getByTestId('battery-percentage')).toHaveText('80%');
  await expect(titleOf(page, 'available')).toHaveText('Available until battery is empty');
  await expect(bucket(page, 'available')).toContainText(new RegExp(`have ${time} power remaining`));
  await expect(titleOf(page, 'partiallyAvailable')).toHaveText(UNTIL_HALF);
  await expect(bucket(page, 'partiallyAvailable')).toContainText(new RegExp(`turn off in ${time}`));
  await expect(titleOf(page, 'unavailable')).toHaveText('Unavailable now');

  await simulator.setOutage(true, { account, batteryPercent: 30 });
  await expect(page.getByTestId('battery-percentage')).toHaveText('30%');
  await expect(titleOf(page, 'partiallyAvailable')).toHaveText('Unavailable now');
  await expect(bucket(page, 'partiallyAvailable')).toContainText('Battery below 50%');

  // The last reported charge of a lost battery may be old, so the app stops showing it. Which
  // breakers are off is still reported.
  await simulator.steer('reachable', { account, battery: false });
  await expect(page.getByTestId('battery-percentage')).toHaveText('Not connected');
  // Without a known charge there is nothing to reckon a time from.
  await expect(bucket(page, 'available')).not.toContainText(new RegExp(time));
  await expect(bucket(page, 'partiallyAvailable')).not.toContainText('Battery below 50%');
  await expect(titleOf(page, 'partiallyAvailable')).toHaveText('Unavailable now');
  // The battery is still out of reach. The new charge isn't shown, but it turns the breakers of
  // the second bucket on again, and the title has to follow that.
  await simulator.setOutage(true, { account, batteryPercent: 80 });
  await expect(titleOf(page, 'partiallyAvailable')).toHaveText(UNTIL_HALF);

  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await expect(page.getByTestId(/^bucket-item/)).toHaveCount(0);
  // A dot doesn't match a line break, so the `\s*` between lets the pattern go over one.
  await expect(page.getByTestId('battery-overview')).toContainText(
    /Battery charge\s*Not connected.*\s*.*Unknown/,
  );
  await page.getByRole('tab', { name: 'Home' }).click();
  await expect(page.getByTestId('energy-flow-diagram-home-battery-icon')).toContainText(
    'Not connected',
  );
});

test.describe('with a panel that refuses', () => {
  // The refusals that these tests provoke lead to this error in the app.
  test.use({ expectedErrors: [/TraitResponseError/] });

  test('a moved breaker comes back', async ({ page, simulator }) => {
    await openPriorities(page, simulator);
    // A promise runs its function at once, so letThrough already is the real resolve when the
    // lines below use it.
    let letThrough = () => {};
    const moved = new Promise<void>((resolve) => {
      letThrough = resolve;
    });
    // Holds the app's commands back until letThrough() is called, and lets later ones pass at
    // once. Meanwhile the test can see that the page moves the breaker without an answer.
    await page.route('**/SendMessages', (route) => moved.then(() => route.continue()));
    await simulator.nextCommand('refused', { name: 'SwitchLoadManagementTrait' });

    await arrow(page, 'Refrigerator', UNTIL_HALF).click();
    await expect(entriesOf(page, 'partiallyAvailable').last()).toHaveText('Refrigerator');
    await expectInView(page, 'partiallyAvailable');

    letThrough();
    await page.getByTestId('error-sheet').getByRole('button', { name: 'Continue' }).click();
    await expect(entriesOf(page, 'available').last()).toHaveText('Refrigerator');
    await expectInView(page, 'available');
    await expect(bucket(page, 'partiallyAvailable')).not.toContainText('Refrigerator');
    // Needs no poll: the command was refused, so the panel has kept the priority it had before.
    expect(await priorityOf(simulator, 'Refrigerator')()).toBe('HIGH');
  });

  test('the grid status is overridden at the second try, and back', async ({ page, simulator }) => {
    // Done before signing in, so that the app finds the battery missing from the start.
    await simulator.steer('reachable', { account, battery: false });
    await signIn(page, account);
    await openSettings(page, 'Connectivity');
    await page.getByText(/Please ensure the .+ is powered on/).click();
    await expect(page.getByText('Confirm the Tesla Powerwall 3 is powered on')).toBeVisible();
    await page.getByRole('button', { name: 'Override grid status' }).click();
    const status = page.getByTestId('assumed-grid-status');
    // Asks the panel itself, as the text on the page is only what the app assumes.
    const isIslanded = async () => (await simulator.state(account))[0]?.islanded;
    await expect(status).toHaveText('Assumed grid status: Normal');

    await simulator.nextCommand('refused', { name: 'SiteTrait' });
    await page.getByRole('button', { name: 'Switch to outage status' }).click();
    await page.getByTestId('error-sheet').getByRole('button', { name: 'Continue' }).click();
    await expect(status).toHaveText('Assumed grid status: Normal');

    // The refusal was for one command only, so the same button works now.
    await page.getByRole('button', { name: 'Switch to outage status' }).click();
    await expect(status).toHaveText('Assumed grid status: Outage');
    await expect(page.getByText(/could overload your battery/)).toBeVisible();
    expect(await isIslanded()).toBe(true);

    await page.getByRole('button', { name: 'Switch to normal status' }).click();
    await expect(status).toHaveText('Assumed grid status: Normal');
    expect(await isIslanded()).toBe(false);

    // Without the panel there is no status to assume, and so nothing to override.
    await simulator.steer('offline', { account, isOffline: true });
    await expect(status).toHaveText('We can’t tell your grid status right now.');
    await expect(page.getByTestId('override-grid-status-button')).toHaveCount(0);

    await page.getByRole('button', { name: 'Back', exact: true }).click();
    await expect(page.getByTestId('battery-connectivity-lost')).toBeVisible();
  });
});

test('what to do about a lost battery, and about a panel without internet', async ({
  page,
  context,
}) => {
  // Answers for the support site, so the test needs no connection to it. The route is set on the
  // context, as the link opens a page of its own, which a route on the first page wouldn't cover.
  await context.route('https://support.wexo.example/**', (route) => route.fulfill({ body: '' }));
  await signIn(page, 'gen3-offline@example.com');
  await openDevEntry(page, 'navigate to battery lost connection');
  await expect(page.getByText('Confirm the Battery backup is powered on')).toBeVisible();
  // Starts to wait before the click and is awaited only after it, so the new page can't be missed.
  const opened = context.waitForEvent('page');
  await page.getByRole('button', { name: 'See wiring diagram at support.wexo.example' }).click();
  await expect(await opened).toHaveURL(/Adding-Battery-Backup/);
  await (await opened).close();
  await page.getByRole('button', { name: 'Close' }).click();

  await page.getByRole('tab', { name: 'Hardware' }).click();
  await page.getByTestId('panel-page').getByRole('button', { name: 'Troubleshoot' }).click();
  await page.getByRole('button', { name: 'Reset all breakers to on' }).click();
  const reset = page.getByTestId('reset-breakers');
  await expect(reset.getByRole('heading')).toContainText('holding the config button');
  await expect(reset.getByRole('img', { name: /The config button/ })).toBeVisible();
  await reset.getByRole('button', { name: 'Back' }).click();
  await expect(
    page.getByRole('heading', { name: 'WEXO is not connected to internet' }),
  ).toBeVisible();
});
