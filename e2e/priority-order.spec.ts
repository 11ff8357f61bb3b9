/*
 * Drives the list of priority rows by mouse, finger and keyboard, and checks both the rows on
 * screen and what the simulator then does with them. Helpers address a row by its slider handle
 * and measure order by position, and `signInAndOpen` brings a test to a loaded list. Changes stay
 * local until "Save Changes", so the tests leave, switch panels or fail a request in between and
 * check which order survives. Failures and held requests are set up before the step that sends the
 * request.
 */
import type { Page, Route } from '@playwright/test';
import { dragBy } from './drag';
import { notice } from './notice';
import { expect, signIn, test } from './simulator';

const account = 'kindra@example.com';
/**
 * The distance in pixels between two neighbouring rows. Drags are measured with it and positions
 * are checked against it, so a new row height has to be changed here.
 */
const ROW = 87;
/**
 * The first six rows as the default account loads them. Slots count from 0: the water heater is in
 * slot 1, the heat pump in slot 4.
 */
const LOADED = [
  'EV charger',
  'Water heater',
  'Heat Strip',
  'Air Handler',
  'Heat Pump (HP)',
  'Pool pump',
];

const handle = (page: Page, name: string) =>
  page.getByRole('slider', { name: `Priority of ${name}`, exact: true });
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const saveButton = (page: Page) => button(page, 'Save Changes');
/**
 * Positive slots go down and negative ones up: -3 drags the handle by -261 pixels.
 */
const move = (page: Page, name: string, slots: number, tool: 'finger' | 'mouse' = 'finger') =>
  dragBy(tool, handle(page, name), { y: slots * ROW });

/**
 * Waits until the dialog is gone, so that the next step neither meets it nor takes it for a new
 * one.
 */
async function answer(page: Page, name: string) {
  await page.getByRole('dialog').getByRole('button', { name, exact: true }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

/**
 * The water heater's row stands for a loaded list. Where loading is meant to fail, the button has
 * to be pressed directly instead.
 */
async function openKindra(page: Page) {
  await button(page, 'Kindra').click();
  await expect(handle(page, 'Water heater')).toBeVisible();
}

async function signInAndOpen(page: Page, email = account) {
  await signIn(page, email);
  await page.getByTestId('tab-bar-settings-stack-button').click();
  await page.getByText('All settings').click();
  await openKindra(page);
}

/** Holds an operation's next request back until the returned function lets it through. */
async function holdNext(page: Page, operation: string) {
  let held: Route | undefined;
  await page.route('**/graphql', async (route) => {
    // `held` stays set after its release, so one request at most is caught and later ones of the
    // same operation pass.
    if (!held && route.request().postData()?.includes(operation)) held = route;
    else await route.continue();
  });
  // The request may not have been sent yet when this is called, hence the poll. It returns only
  // once the server has responded, so the caller can go on to check the effect.
  return async () => {
    await expect.poll(() => Boolean(held)).toBe(true);
    await held?.continue();
    await held?.request().response();
  };
}

/** Expects these names in the first rows, from the top down, once the rows have come to rest. */
async function expectRows(page: Page, names: string[]) {
  // Rows are sorted by where they stand on screen, as their order in the document need not match.
  // Heights are relative to the top handle, which makes scrolling irrelevant.
  const rows = () =>
    page.getByRole('slider').evaluateAll((handles) =>
      handles
        .map((one) => ({ name: one.ariaLabel, y: Math.round(one.getBoundingClientRect().y) }))
        .sort((a, b) => a.y - b.y)
        .map(({ name, y }, _, [first]) => `${y - (first?.y ?? 0)} ${name}`),
    );
  // Position and name are compared together: the second of the names must read "87 Priority of …".
  // A row still in motion has another offset, so the poll goes on until it has settled.
  await expect
    .poll(async () => (await rows()).slice(0, names.length))
    .toEqual(names.map((name, slot) => `${slot * ROW} Priority of ${name}`));
}

test('the next event pauses by the order that was saved', async ({ page, simulator }) => {
  await signInAndOpen(page);
  await expectRows(page, LOADED);
  await expect(handle(page, 'Internet and alarm')).toHaveCount(0);
  await expect(handle(page, 'Well house')).toHaveCount(0);
  // The charger is dragged two slots down, yet no save button may appear: it goes back to its
  // place, and nothing counts as changed.
  await move(page, 'EV charger', 2, 'mouse');
  await expect(saveButton(page)).toHaveCount(0);

  // The charger stays first, even if another row is dragged to the very top.
  await move(page, 'Pool pump', -5);
  // The pool pump was dragged from slot 5 to slot 0, but ends in slot 1, under the charger.
  await expectRows(page, ['EV charger', 'Pool pump', 'Water heater', 'Heat Strip', 'Air Handler']);
  // Each press moves the row by one slot. It starts seventh, just below the loaded six, and four
  // presses make it third.
  for (let step = 0; step < 4; step++) await handle(page, 'Studio mini-split').press('ArrowUp');
  await expect(handle(page, 'Studio mini-split')).toHaveAttribute('aria-valuetext', '3 of 11');
  await saveButton(page).click();
  // The notice would take the next press while it slides in, so it is dismissed first.
  await notice(page, 'Managed appliances/circuits updated.').click();
  await expect(saveButton(page)).toHaveCount(0);

  await simulator.steer('load-management', { account, isActive: true });
  const [home] = await simulator.state(account);
  const powerOf = (name: string) => home?.circuits.find((one) => one.name === name)?.power;
  // In the loaded order the heat strip stood above both of these. That they are paused while it
  // still runs shows that the saved order is the one in use.
  expect(['Pool pump', 'Studio mini-split'].map(powerOf)).toEqual([0, 0]);
  expect(powerOf('Heat Strip')).toBeGreaterThan(0);

  await button(page, 'Back').click();
  await openKindra(page);
  await expectRows(page, ['EV charger', 'Pool pump', 'Studio mini-split', 'Water heater']);
});

test('a move against the HVAC rules is taken back', async ({ page }) => {
  await signInAndOpen(page);
  // From slot 2 to slot 5, which puts the heat strip below the air handler and the heat pump.
  await move(page, 'Heat Strip', 3, 'mouse');
  await expect(page.getByText('Heat strip priority error')).toBeVisible();
  await answer(page, 'Close & Reset');
  await expectRows(page, LOADED);

  await move(page, 'Heat Pump (HP)', -3);
  await expect(page.getByText(/^Outdoor compressor circuits cannot/)).toBeInViewport();
  // Going back in the browser must close the dialog and undo the move, just as its button does.
  await page.goBack();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expectRows(page, LOADED);
  await expect(saveButton(page)).toHaveCount(0);

  // The focus stays on the handle while it travels, down and up again.
  await handle(page, 'Heat Pump (HP)').focus();
  // The heat pump goes from slot 4 to 6 and back, which is allowed. Only the last press, into slot
  // 3 above the air handler, breaks a rule.
  for (const key of ['ArrowDown', 'ArrowDown', 'ArrowUp', 'ArrowUp', 'ArrowUp']) {
    await page.keyboard.press(key);
  }
  await expect(page.getByText('HVAC priority error')).toBeVisible();
  await answer(page, 'Close & Reset');
  await expectRows(page, LOADED);
  await expect(saveButton(page)).toHaveCount(0);
});

test.describe(() => {
  test.use({ expectedErrors: [/503/] });

  test('an order that isn’t saved is not left without a question', async ({ page, simulator }) => {
    const operation = 'updatePlmSettings';
    await signInAndOpen(page);
    await move(page, 'Water heater', 1);
    await button(page, 'Back').click();
    await answer(page, 'Continue without saving');
    await openKindra(page);
    await expectRows(page, LOADED);

    await move(page, 'Water heater', 1);
    // Only the next save fails. The order then still counts as unsaved, which is why "Back" asks
    // again below.
    await simulator.fail({ service: 'graphql', operation, status: 503, times: 1 });
    await saveButton(page).click();
    await answer(page, 'Try Again');

    // A row that is moved during a save isn't part of it, and still has to be saved afterwards.
    const letThrough = await holdNext(page, operation);
    await button(page, 'Back').click();
    await answer(page, 'Save changes');
    await expect(page.getByTestId('kindra-settings-saving-indicator')).toBeVisible();
    // The water heater was in slot 2 when the save began, and goes on to slot 3 while the answer
    // is held back.
    await move(page, 'Water heater', 1);
    await letThrough();
    await expect(saveButton(page)).toBeVisible();

    await page.getByRole('link', { name: 'Manage Always-on Circuits' }).click();
    await answer(page, 'Continue without saving');
    await expect(page.getByRole('heading', { name: /^Always-on circuits$/i })).toBeVisible();
    await button(page, 'Back').click();
    // The first move was saved and the second dropped, so the water heater is in slot 2, not in 1
    // or 3.
    await expectRows(page, ['EV charger', 'Heat Strip', 'Water heater', 'Air Handler']);
    await expect(saveButton(page)).toHaveCount(0);
  });

  test('a list that fails or comes empty can be tried again', async ({ page, simulator }) => {
    await signInAndOpen(page);
    // An answer that succeeds but holds no panel must offer the same retry as a failed one, not an
    // empty list.
    for (const reply of [
      { status: 503 },
      { status: 200, body: { data: { data: { spaces: [] } } } },
    ]) {
      await button(page, 'Back').click();
      await expect(page.getByTestId('kindra-settings-container')).toHaveCount(0);
      await simulator.fail({
        service: 'graphql',
        operation: 'getKindraLoadData',
        times: 1,
        ...reply,
      });
      await button(page, 'Kindra').click();
      await expect(page.getByText('Event preferences')).toBeVisible();
      await expect(page.getByRole('slider')).toHaveCount(0);
      await button(page, 'Try Again').click();
      await expect(handle(page, 'Water heater')).toBeVisible();
    }

    const operation = 'GetPanelSpacesAlwaysOnData';
    await simulator.fail({ service: 'graphql', operation, status: 503, times: 1 });
    await page.getByRole('link', { name: 'Manage Always-on Circuits' }).click();
    await expect(page.getByText('Your circuits could not be loaded.')).toBeVisible();
    await button(page, 'Try Again').click();
    await expect(button(page, 'Save circuits')).toBeVisible();
  });
});

test('each panel has its own order, and one without Kindra can’t be chosen', async ({ page }) => {
  await signInAndOpen(page, 'kindra-panels@example.com');
  await move(page, 'Water heater', 1);
  await button(page, 'Select a panel view').click();
  await expect(page.getByTestId('modal-selector-item-cottage')).toBeDisabled();
  await page.getByTestId('modal-selector-item-barn').click();
  // Turning back from the switch must keep both the panel and its unsaved move, as the rows show.
  await answer(page, 'Go back');
  await expectRows(page, ['EV charger', 'Heat Strip', 'Water heater']);

  await button(page, 'Select a panel view').click();
  await page.getByTestId('modal-selector-item-barn').click();
  await answer(page, 'Continue without saving');
  await expectRows(page, ['Trough heater', 'Workbench', 'Barn lights']);
  await expect(saveButton(page)).toHaveCount(0);
});

test('a late answer for one panel never shows under another', async ({ page }) => {
  await signInAndOpen(page, 'kindra-panels@example.com');
  // Set up before the save, so that the held request is the first panel's reload. The barn's own
  // request comes later and passes.
  const letThrough = await holdNext(page, 'getKindraLoadData');
  // Saving the always-on circuits loads the list again.
  await page.getByRole('link', { name: 'Manage Always-on Circuits' }).click();
  await button(page, 'Save circuits').click();
  await button(page, 'Select a panel view').click();
  await page.getByTestId('modal-selector-item-barn').click();
  // The barn's rows must be there before the old answer is released, or it wouldn't be a late one.
  await expect(handle(page, 'Workbench')).toBeVisible();

  await letThrough();
  // The app shows new rows a moment after their answer. This waits longer, on the page's own timer.
  await page.evaluate(() => new Promise((resolve) => setTimeout(resolve, 600)));
  await expectRows(page, ['Trough heater', 'Workbench', 'Barn lights']);
});

test('the banner of a new mini-split leads to its row, and back home', async ({ page }) => {
  await signIn(page, account);
  await page.getByText('Mini-split detected').click();
  await expect(page.getByText('Connect to WEXO')).toBeInViewport();
  // The charger's row at the top is out of view, so the list has scrolled down to the mini-split.
  await expect(handle(page, 'EV charger')).not.toBeInViewport();

  // The banner opens the list above the tabs. There, too, the app asks before it drops a change.
  await handle(page, 'Oven').press('ArrowDown');
  await button(page, 'Back').click();
  await answer(page, 'Continue without saving');
  await expect(page.getByTestId('kindra-settings-container')).toHaveCount(0);
  await expect(page.getByTestId('source-button-home')).toBeVisible();
});
