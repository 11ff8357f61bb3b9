/*
 * Tests the screen on which circuits are sorted into three columns by how long a battery should
 * feed them. The helpers find columns, cards and buttons by their accessible names and turn the
 * displayed backup times into minutes. The tests prepare the simulator's clock, outage or next
 * refusal before the step that depends on it. They then check the screen and, in an outage, also
 * the power that the simulated circuits draw. The carousel has one column at its centre, and after
 * a successful move it follows the card.
 */
import type { Page } from '@playwright/test';
import { dragBy } from './drag';
import { notice } from './notice';
import { expect, type Simulator, signIn, test } from './simulator';

const EVENING = '2026-12-16T18:30:00-08:00';
const [MUST, NICE, NON] = ['Must have circuits', 'Nice to have circuits', 'Non essential circuits'];

const column = (page: Page, name: string) => page.getByRole('group', { name, exact: true });
/**
 * The name matches as part of the label, which may go on with the time that the move gains.
 */
const half = (page: Page, name: string, to: string) =>
  page.getByRole('button', { name: `Move ${name} to ${to}` });
const cards = (page: Page, name: string) =>
  column(page, name).getByTestId('backup-priorities-card-tap-gesture-handler');
const dialogButton = (page: Page, name: string) =>
  page.getByRole('dialog').getByRole('button', { name, exact: true });

async function openBackup(page: Page, account?: string) {
  await signIn(page, account);
  await page.getByTestId('battery-backup-flow-card').click();
  await skipTutorial(page);
}

/**
 * The dialog may take a while to come. Waiting until it has gone keeps it from covering what the
 * test presses next.
 */
async function skipTutorial(page: Page) {
  await dialogButton(page, 'Exit').click({ timeout: 20_000 });
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

async function expectInView(page: Page, name: string) {
  // The distance between the centres of the column and the screen. A column at x = 20 that is 350
  // wide has its centre at 195, which is exactly the middle of a screen 390 wide.
  const offCentre = async () => {
    const box = await column(page, name).boundingBox();
    return box && Math.abs(box.x + box.width / 2 - (page.viewportSize()?.width ?? 0) / 2);
  };
  await expect.poll(offCentre).toBeLessThan(2);
}

/**
 * One drag to the left moves on by one column, so `name` must be the next one to the right.
 */
async function turnTo(page: Page, name: string) {
  await dragBy('finger', page.getByTestId('bucket-carousel'), { x: -220 });
  await expectInView(page, name);
}

/**
 * '1d 2h 5m' gives (1 × 24 + 2) × 60 + 5 = 1565. A unit that isn't in the text counts as 0, and so
 * does a missing text.
 */
const minutesOf = (text: string | null) => {
  const part = (unit: string) => Number(text?.match(new RegExp(`(\\d+)${unit}`))?.[1] ?? 0);
  return (part('d') * 24 + part('h')) * 60 + part('m');
};

/**
 * The clocks' texts run together, so the part before the first 'Must' holds the time of the
 * must-have circuits.
 */
const mustHaveMinutes = async (page: Page) =>
  minutesOf((await page.getByTestId('prediction-clocks').textContent())?.split('Must')[0] ?? '');

const powerOf = async (simulator: Simulator, name: string) =>
  (await simulator.state())[0]?.circuits.find((one) => one.name === name)?.power;

test('a circuit moved in an outage goes dark, and the clock gains what its card promised', async ({
  page,
  simulator,
}) => {
  // With time at rest the battery doesn't drain by itself, so the backup times before and after
  // the move can be compared.
  await simulator.setClock(EVENING, 0);
  await simulator.setOutage(true, { batteryPercent: 90 });
  await signIn(page);
  await page.getByText('Power Outage').first().click();
  await skipTutorial(page);
  await expect(page.getByTestId('backup-statement')).toHaveText('Power Outage. Battery at 90%');
  expect(await powerOf(simulator, 'Heat pump')).toBeGreaterThan(0);

  await turnTo(page, NICE);
  // A card can be moved before the panel has reported what that gains.
  await expect(half(page, 'Heat pump', NON)).toHaveAccessibleName(/gains/);
  const before = await mustHaveMinutes(page);
  // Has to be read before the move, because the button with this label disappears along with the
  // old place.
  const promised = minutesOf(await half(page, 'Heat pump', NON).getAttribute('aria-label'));
  expect(promised).toBeGreaterThan(30);
  // Pressed twice in quick succession, the card must still end up one column further.
  await half(page, 'Heat pump', NON).dblclick();

  await expect.poll(() => powerOf(simulator, 'Heat pump')).toBe(0);
  // Both times are shown in whole minutes, so they may differ by one: 300 before and 45 promised
  // accept 344 to 346.
  await expect
    .poll(async () => Math.abs((await mustHaveMinutes(page)) - before - promised))
    .toBeLessThanOrEqual(1);
  // The floating card exists while a move is shown. Its absence means that the card has landed.
  await expect(page.getByTestId('floating-space')).toHaveCount(0);
  await expectInView(page, NON);
  await expect(cards(page, NON).first()).toContainText('Heat pump');

  // The move is saved even if the user leaves while the card still slides to its new column.
  await half(page, 'Heat pump', NICE).click();
  await page.goBack();
  // Asks the simulator, since the screen with the card has been left.
  await expect.poll(() => powerOf(simulator, 'Heat pump')).toBeGreaterThan(0);
});

test('a refused move comes back, and the next one is made by keyboard', async ({
  page,
  simulator,
}) => {
  await openBackup(page);
  await simulator.nextCommand('refused', { name: 'setSpacePriority' });
  // The position is checked before and after the refusal, to prove that the card returns to its
  // old place and not merely to its column.
  await expect(cards(page, MUST).nth(2)).toContainText('Home office');
  await half(page, 'Home office', NICE).click();
  await page.getByRole('dialog').getByRole('button').first().click({ timeout: 20_000 });
  await expectInView(page, MUST);
  await expect(cards(page, MUST).nth(2)).toContainText('Home office');
  await expect(page.getByTestId('floating-space')).toHaveCount(0);
  await expect(page.getByRole('dialog')).toHaveCount(0);

  await half(page, 'Home office', NICE).press('Enter');
  // The pressed button is gone after the move. Focus goes to the card's button for the way back,
  // so someone using the keyboard keeps their place.
  await expect(half(page, 'Home office', MUST)).toBeFocused({ timeout: 20_000 });
  await expectInView(page, NICE);
});

test.describe('without an answer', () => {
  // The aborted requests log this error in the browser. The setting holds for this group alone.
  test.use({ expectedErrors: [/Failed to load resource/] });

  test('a move is told, and its card stands where the panel has it', async ({ page }) => {
    await openBackup(page, 'two-panels@example.com');
    // First the request is lost before it reaches the simulator, then it is carried out and its
    // answer is lost. The app can't tell these apart, so the card's place has to come from the
    // panel. The second pass relies on the first leaving Study among the must-haves.
    for (const [hasArrived, place] of [
      [false, MUST],
      [true, NICE],
    ] as const) {
      await page.route('**/graphql', async (route) => {
        if (!route.request().postData()?.includes('mutation setSpacePriority')) {
          return route.fallback();
        }
        if (hasArrived) await route.fetch();
        await route.abort();
      });
      await half(page, 'Study', NICE).click();
      await expect(page.getByRole('dialog')).toContainText('may or may not have been done');
      await dialogButton(page, 'Okay').click();
      await expect(page.getByRole('dialog')).toHaveCount(0);
      await expect(column(page, place)).toContainText('Study');
      await expectInView(page, place);
      // Removes this pass's handler, so that the next pass starts with its own alone.
      await page.unrouteAll();
    }
  });
});

test('warnings: a locked card, a tenth must-have, a second charger', async ({
  page,
  simulator,
}) => {
  await openBackup(page, 'priorities@example.com');
  await page.getByRole('button', { name: 'Internet, can’t be moved' }).click();
  await expect(notice(page, 'contains a router or modem')).toBeVisible();

  await turnTo(page, NICE);
  await half(page, 'Laundry', MUST).click();
  await dialogButton(page, "Don't Remind me Again").click();
  // A button towards the nice-to-haves exists once the card is a must-have, so its focus proves
  // the move.
  await expect(half(page, 'Laundry', NICE)).toBeFocused({ timeout: 20_000 });
  await turnTo(page, NICE);
  // No dialog is answered this time, because the reminder was turned off with Laundry.
  await half(page, 'Television', MUST).click();
  await expect(half(page, 'Television', NICE)).toBeFocused({ timeout: 20_000 });

  await turnTo(page, NICE);
  await turnTo(page, NON);
  await half(page, 'Driveway charger', NICE).click();
  await dialogButton(page, 'Cancel').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // Set after the cancelled attempt, so the refusal meets the first swap that is really sent.
  await simulator.nextCommand('refused', { name: 'swapSpacePriorities' });
  await half(page, 'Driveway charger', NICE).click();
  await dialogButton(page, 'Yes').click();
  await dialogButton(page, 'Try Again').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // A list with one pattern demands exactly one card, so this also proves that the refused swap
  // hasn't added the second charger.
  await expect(cards(page, NICE)).toHaveText([/Garage charger/]);
  await half(page, 'Driveway charger', NICE).click();
  await dialogButton(page, 'Yes').click();
  // A swap changes both columns: the driveway charger takes the place, and the garage charger
  // moves down.
  await expect(cards(page, NICE)).toHaveText([/Driveway charger/]);
  await expect(cards(page, NON).first()).toContainText('Garage charger');
  await expect(page.getByTestId('bucket-carousel-loading-indicator')).toHaveCount(0);
});

test('the tutorial opens once by itself and then by its button; a full battery lasts longer', async ({
  page,
  simulator,
}) => {
  await simulator.setClock(EVENING, 0);
  await signIn(page);
  await page.getByTestId('battery-backup-flow-card').click();
  await expect(page.getByText('left to prioritize')).toBeInViewport({ timeout: 20_000 });
  await page.getByTestId('backup-priorities-modal-pager').press('End');
  await expect(page.getByText('are turned off when your battery reaches 50%')).toBeInViewport();
  await skipTutorial(page);

  await page.goto('/destination?destinationKey=BACKUP_PRIORITIES&buildingId=CURRENT');
  // Waits for the cards first. Otherwise the count of 0 below could be read before the screen is
  // drawn.
  await expect(half(page, 'Freezer', NICE)).toBeVisible();
  await expect(page.getByTestId('backup-priorities-first-touch')).toHaveCount(0);
  await page.getByRole('button', { name: 'How do I adjust backup priorities?' }).click();
  await skipTutorial(page);

  // The time at the present charge, which both later comparisons refer to: more with a full
  // battery, no more than this in an outage.
  const now = await mustHaveMinutes(page);
  await page.getByRole('button', { name: /^right now at \d+%/ }).click();
  await page.getByRole('radio', { name: 'With a full battery' }).click();
  await expect(page.getByTestId('backup-statement')).toContainText('with a full battery');
  await expect.poll(() => mustHaveMinutes(page)).toBeGreaterThan(now);

  // In an outage the user can't choose a full battery: the backup time follows the current charge.
  await simulator.setOutage(true);
  await expect(page.getByTestId('backup-statement')).toContainText('Power Outage');
  await expect.poll(() => mustHaveMinutes(page)).toBeLessThanOrEqual(now);
});
