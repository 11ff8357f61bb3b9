/*
 * Checks the page where breakers are dragged into a custom priority order: moving rows by finger,
 * mouse and keyboard, warnings about invalid orders, saving, resetting and leaving with unsaved
 * changes. The tests open the page through openOrder, move rows, and compare the screen through
 * expectRows. What the panel has really stored is read separately through panelOf, because screen
 * and panel may differ, as after a refused save.
 */
import type { Page } from '@playwright/test';
import { LATE_MORNING } from '../simulator/remoteControl';
import { dragBy } from './drag';
import { holdCommands } from './gen3';
import { expect, type Simulator, signIn, test } from './simulator';

test.beforeEach(({ simulator }) => simulator.setClock(LATE_MORNING, 1));

const account = 'gen3-trouble@example.com';
/**
 * The height of a row in pixels. It serves both as the drag distance per place and as the expected
 * distance between rows, so a changed row height needs a change here.
 */
const ROW = 64;
/**
 * Only the first five rows of the default order; the list goes on below them.
 */
const DEFAULT = ['Water heater', 'Heat strip', 'Air handler', 'Heat pump', 'EV charger'];

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
/**
 * A string name matches any part of the accessible name. The comma ends the breaker's name, so a
 * longer name with the same beginning doesn't match.
 */
const handle = (page: Page, name: string) => page.getByRole('button', { name: `Move ${name},` });
const saveButton = (page: Page) => button(page, 'Save custom order');
const resetButton = (page: Page) => button(page, 'Reset to default and save');
/**
 * Positive rows move down and negative ones up: -6 drags by -384 pixels.
 */
const move = (page: Page, name: string, rows: number, tool: 'finger' | 'mouse' = 'finger') =>
  dragBy(tool, handle(page, name), { y: rows * ROW });

const panelOf = async (simulator: Simulator, whose: object = { account }) =>
  (await simulator.steer('panel', whose)) as { order: string[]; held: string[] };

async function openOrder(page: Page, email = account, rows = DEFAULT) {
  await signIn(page, email);
  await page.getByRole('tab', { name: 'Control' }).click();
  await button(page, 'Learn more').click();
  await button(page, 'Custom priority order').click();
  await expectRows(page, rows);
}

/** Expects these names in the first rows, from the top down, once the rows have come to rest. */
async function expectRows(page: Page, names: string[]) {
  // Sorts by the position on screen, as the order in the document may differ from what is seen.
  // Positions are relative to the top row, which makes them independent of scrolling, and the
  // label is cut before " of ", so the length of the list doesn't matter.
  const rows = () =>
    page.getByRole('button', { name: /^Move / }).evaluateAll((handles) =>
      handles
        .map((one) => ({ name: one.ariaLabel, y: Math.round(one.getBoundingClientRect().y) }))
        .sort((a, b) => a.y - b.y)
        .map(({ name, y }, _, [first]) => `${y - (first?.y ?? 0)} ${name?.split(' of ')[0]}`),
    );
  // Compares only as many rows as there are names. "Heat strip" as the second name expects "64
  // Move Heat strip, place 2", so a row must be in the right spot and also announce the right
  // place.
  await expect
    .poll(async () => (await rows()).slice(0, names.length))
    .toEqual(names.map((name, place) => `${place * ROW} Move ${name}, place ${place + 1}`));
}

async function answer(page: Page, question: string, choice: string) {
  const sheet = page.getByRole('dialog');
  await expect(sheet).toContainText(question);
  await sheet.getByRole('button', { name: choice, exact: true }).last().click();
  // Waits until the dialog is gone, as it could otherwise catch the next click or drag.
  await expect(sheet).toHaveCount(0);
}

test('the next event obeys a saved order, until it is reset', async ({ page, simulator }) => {
  await simulator.steer('draw', { account, name: 'Garage', watts: 900 });
  await openOrder(page);
  await expect(handle(page, 'Refrigerator')).toHaveCount(0);
  await expect(saveButton(page)).toBeDisabled();
  await expect(resetButton(page)).toBeDisabled();

  // Drags a row up from the end of the list, which scrolls while the row is held at its top edge.
  const list = page.getByTestId('priority-order');
  // Hovering scrolls the row into view, so the list is now scrolled down by more than two rows.
  // The later return to 0 can then only come from the drag.
  await handle(page, 'Garage').hover();
  expect(await list.evaluate((view) => view.scrollTop)).toBeGreaterThan(2 * ROW);
  await page.mouse.down();
  await page.mouse.move(330, (await list.boundingBox())?.y ?? 0, { steps: 10 });
  await expect.poll(() => list.evaluate((view) => view.scrollTop)).toBe(0);
  // Lets go only once the list has reached its top; an earlier release would drop the row
  // somewhere in the middle.
  await page.mouse.up();
  await expectRows(page, ['Garage', ...DEFAULT]);
  // Water heater is second, below Garage. Three rows down make it fifth, and Heat strip, Air
  // handler and Heat pump each move up by one.
  await move(page, 'Water heater', 3);
  const chosen = ['Garage', 'Heat strip', 'Air handler', 'Heat pump', 'Water heater'];
  await expectRows(page, chosen);

  await saveButton(page).click();
  await expect(resetButton(page)).toBeEnabled();
  await expect(saveButton(page)).toBeDisabled();
  await expectRows(page, chosen);
  await simulator.steer('load-management', { account, isActive: true });
  // The event holds the first three of the saved order: Garage, Heat strip and Air handler. Both
  // lists are sorted because only membership counts here.
  expect((await panelOf(simulator)).held.sort()).toEqual(chosen.slice(0, 3).sort());

  await resetButton(page).click();
  await expectRows(page, DEFAULT);
  await expect(resetButton(page)).toBeDisabled();
  await expect(saveButton(page)).toBeDisabled();
});

test('heating and cooling out of order is warned of, and can’t be saved', async ({ page }) => {
  await openOrder(page);
  await move(page, 'Heat strip', 1);
  await answer(page, 'Invalid heat strip order', 'Close');
  // Closing the warning doesn't undo the move: the invalid order stays on screen, and only saving
  // is blocked.
  await expectRows(page, ['Water heater', 'Air handler', 'Heat strip', 'Heat pump']);
  await expect(saveButton(page)).toBeDisabled();

  await move(page, 'Air handler', 2, 'mouse');
  await answer(page, 'Invalid air handler order', 'Close');
  await expectRows(page, ['Water heater', 'Heat strip', 'Heat pump', 'Air handler']);
  // One step up puts Air handler back in third place, which is the default again. Saving stays
  // disabled, now because nothing has changed.
  await handle(page, 'Air handler').press('ArrowUp');
  await expectRows(page, DEFAULT);
  await expect(saveButton(page)).toBeDisabled();

  // With the keyboard, only the first wrong move opens a warning, the focus stays with the row, and
  // the list scrolls along.
  await handle(page, 'Heat pump').press('ArrowUp');
  await answer(page, 'Invalid A/C or heat pump compressor order', 'Close');
  await expect(handle(page, 'Heat pump')).toBeFocused();
  await page.keyboard.press('ArrowUp');
  await expectRows(page, ['Water heater', 'Heat pump', 'Heat strip', 'Air handler']);
  // Heat pump stands in second place, so ten steps down take it to place 12. It is then below Heat
  // strip and Air handler again, which makes the order valid and lets it be saved.
  for (let step = 0; step < 10; step++) await page.keyboard.press('ArrowDown');
  await expect(handle(page, 'Heat pump')).toHaveAccessibleName(/place 12 of/);
  await expect(handle(page, 'Heat pump')).toBeInViewport({ ratio: 1 });
  await expect(saveButton(page)).toBeEnabled();
});

test('a refused order stays on show for another try', async ({ page, simulator }) => {
  await openOrder(page);
  await move(page, 'Water heater', 1);
  await simulator.nextCommand('refused', { name: 'SiteTrait' });
  await saveButton(page).click();
  await answer(page, 'Something went wrong', 'Close');
  await expectRows(page, ['Heat strip', 'Water heater']);
  // The panel still has the default order, although the screen keeps the refused one.
  expect((await panelOf(simulator)).order.slice(0, 5)).toEqual(DEFAULT);

  // Commands are held before the click, so that the skeleton stays long enough to be seen.
  const letThrough = await holdCommands(page);
  await saveButton(page).click();
  await expect(page.getByTestId('priority-order-skeleton')).toBeVisible();
  letThrough();
  await expect(resetButton(page)).toBeEnabled();
  expect((await panelOf(simulator)).order.slice(0, 2)).toEqual(['Heat strip', 'Water heater']);
  // After a successful save, leaving asks no question.
  await button(page, 'Back').click();
  await expect(page.getByTestId('custom-priority-kindra')).toHaveCount(0);
});

test('an order that isn’t saved is not left without a question', async ({ page, simulator }) => {
  await openOrder(page);
  await move(page, 'Water heater', 1);
  await button(page, 'Back').click();
  await answer(page, 'Changes will not be saved', 'Cancel');
  await expectRows(page, ['Heat strip', 'Water heater']);

  // The browser's back button asks as well, like that of a phone.
  await page.goBack();
  await answer(page, 'Changes will not be saved', 'Continue without saving');
  await button(page, 'Custom priority order').click();
  // Opening the page again shows the default, so the discarded move has left no trace.
  await expectRows(page, DEFAULT);
  expect((await panelOf(simulator)).order.slice(0, 5)).toEqual(DEFAULT);
});

test('each panel has its own order, which no breaker leaves', async ({ page, simulator }) => {
  const account = 'gen3-two-homes@example.com';
  // Reads both panels and shortens each order to its first two names, such as "Sauna,EV charger".
  const heads = async () => {
    const panels = [0, 1].map((panel) => panelOf(simulator, { account, panel }));
    return (await Promise.all(panels)).map(({ order }) => order.slice(0, 2).join());
  };
  await openOrder(page, account, ['Heat pump', 'Refrigerator']);
  await move(page, 'Heat pump', 1);
  // Sauna is fourth of five by default, so three rows up would do. Six go beyond the top of its
  // own list, and it has to stop at place 1 there instead of joining the other panel.
  await move(page, 'Sauna', -6, 'mouse');
  await expect(handle(page, 'Sauna')).toHaveAccessibleName('Move Sauna, place 1 of 5');
  await saveButton(page).click();
  await expect(resetButton(page)).toBeEnabled();
  expect(await heads()).toEqual(['Refrigerator,Heat pump', 'Sauna,EV charger']);

  // A single reset restores the orders of both panels.
  await resetButton(page).click();
  await expect(handle(page, 'Sauna')).toHaveAccessibleName('Move Sauna, place 4 of 5');
  expect(await heads()).toEqual(['Heat pump,Refrigerator', 'EV charger,Guest house']);
});
