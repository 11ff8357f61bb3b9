/*
 * Enters electricity prices in the statistics and compares the cost on the screen with the
 * simulator's own energy totals times those prices. askForCosts signs in and opens the cost view,
 * where an account without a rate plan gets the form; after a save, bought supplies the energy and
 * expectCost checks the amount. The other tests make the save or the reading back fail, or hold
 * the save while the user moves on. The clock is set before every test, so the totals cover a
 * known day.
 */
import type { Page } from '@playwright/test';
import type { Simulator } from '../simulator/remoteControl';
import type { Totals } from '../simulator/steering/totals';
import { dragBy } from './drag';
import { expect, signIn, test } from './simulator';

/** A home without a rate plan, which takes all its energy from the grid. */
const account = 'grid-charger@example.com';
/**
 * The operation names serve twice: to set faults in the simulator and to recognise the requests by
 * their body.
 */
const SAVE = { service: 'graphql', operation: 'setBuildingUtilityRatePlan' };
const RELOAD = { service: 'graphql', operation: 'getBuildingUtilityRatePlan' };
const at = (hour: string) => `2026-06-18T${hour}:00-07:00`;

test.use({ expectedErrors: [/503/] });
// Late on a Thursday: the evening hours priced below are already over, and a rate for weekdays
// applies.
test.beforeEach(({ simulator }) => simulator.setClock('2026-06-18T23:30:00-07:00', 0));

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const chip = (page: Page, name: string) => page.getByRole('checkbox', { name });
const saveButton = (page: Page) => button(page, 'Simulate cost');
const editPlan = (page: Page) =>
  page.getByRole('link', { name: 'Edit plan details' }).press('Enter');

const bought = async (simulator: Simulator, since: string, until?: string) =>
  (await simulator.steer<Totals>('totals', { account, since, until })).gridToHome;

/**
 * Above 100 dollars the amount is in whole dollars with separators, so 1234.56 reads "$1,235
 * total"; 8.5 reads "$8.50 total".
 */
const expectCost = (page: Page, dollars: number) =>
  expect(page.getByTestId('energy-cost')).toHaveText(
    `$${dollars > 100 ? Math.round(dollars).toLocaleString('en-US') : dollars.toFixed(2)} total`,
  );

async function askForCosts(page: Page) {
  await signIn(page, account);
  await expect(page.getByRole('heading', { name: 'Maple Street' })).toBeVisible();
  await page.getByTestId('tab-bar-stats-stack-button').click();
  await page.getByRole('tab', { name: 'Cost ($)' }).click();
}

test('the cost is the energy times a flat rate, then times the rate of each hour', async ({
  page,
  simulator,
}) => {
  // Triples the time limit for this long journey.
  test.slow();
  await askForCosts(page);
  await expect(saveButton(page)).toBeDisabled();
  await chip(page, 'Flat rate').click();
  const flat = page.getByTestId('flat-rate-form-text-input');
  await flat.click();
  // Digits fill the amount from the cents up: 2, 20 and 201 give $0.02, $0.20 and $2.01, and the 5
  // is not taken. That is one cent over the limit, and Backspace then leaves $0.20.
  await flat.pressSequentially('2015');
  await expect(flat).toHaveValue('$2.01');
  await expect(page.getByText('Must be between $0.01 and $2.00')).toBeVisible();
  await expect(saveButton(page)).toBeDisabled();
  await flat.press('Backspace');
  await saveButton(page).click();
  const today = await bought(simulator, at('00:00'));
  await expectCost(page, today * 0.2);

  await editPlan(page);
  await expect(flat).toHaveValue('$0.20');
  await expect(saveButton(page)).toBeDisabled();
  // This edit is never saved, because the form is switched to the other kind of rate next; 0.25
  // must not turn up in a cost.
  await flat.fill('25');
  await chip(page, 'Time of use').click();
  await expect(saveButton(page)).toBeDisabled();
  await page.getByTestId('off-peak-rate-input').fill('10');
  // Equal rates are refused too: on-peak has to be strictly higher.
  await page.getByTestId('on-peak-rate-input').fill('10');
  await expect(page.getByText('On-peak rate must be higher than the off-peak rate')).toBeVisible();
  await page.getByTestId('on-peak-rate-input').fill('50');
  await chip(page, 'Weekdays').click();

  await button(page, 'End time').click();
  await page.getByText('8 pm', { exact: true }).click();
  await expect(page.getByRole('slider')).toHaveAttribute('aria-valuetext', '8 pm');
  await button(page, 'Done').click();
  await expect(page.getByRole('slider')).toBeHidden();
  await button(page, 'Start time').click();
  // Four presses, from 4 pm to 8 pm. The start then equals the end, which must be refused as well.
  for (let hour = 16; hour < 20; hour++) await page.getByRole('slider').press('ArrowUp');
  await button(page, 'Done').click();
  await expect(page.getByText('End time must be after the start time')).toBeVisible();
  await expect(saveButton(page)).toBeDisabled();
  await expect(page.getByRole('slider')).toBeHidden();
  await button(page, 'Start time, 8:00 pm').click();
  // Two hours down from 8 pm makes the start 6 pm, the window that onPeak is measured over.
  await page.getByRole('slider').press('ArrowDown');
  await page.getByRole('slider').press('ArrowDown');
  await button(page, 'Done').click();
  await saveButton(page).click();
  const onPeak = await bought(simulator, at('18:00'), at('20:00'));
  // If 30 units were bought today and 5 of them on-peak, the cost is 25 × 0.1 + 5 × 0.5 = 5.00
  // dollars.
  await expectCost(page, (today - onPeak) * 0.1 + onPeak * 0.5);

  await editPlan(page);
  await expect(chip(page, 'Weekdays')).toBeChecked();
  await expect(page.getByTestId('selected-text')).toHaveText(['6:00 pm', '8:00 pm']);
  await button(page, 'End time, 8:00 pm').click();
  await page.getByRole('slider').press('ArrowDown');
  await expect(page.getByRole('slider')).toHaveAttribute('aria-valuetext', '7 pm');
  await dragBy('finger', page.getByRole('slider'), { y: -100 });
  // The slider stood at 19. How far a drag carries it may vary, so any later hour of the day will
  // do.
  await expect(page.getByRole('slider')).toHaveAttribute('aria-valuenow', /^2[0-3]$/);
});

test('a refused save can be tried again, and a saved rate holds though it is not read back', async ({
  page,
  simulator,
}) => {
  await askForCosts(page);
  await chip(page, 'Flat rate').click();
  await page.getByTestId('flat-rate-form-text-input').fill('30');
  await simulator.fail({ ...SAVE, status: 503, times: 1 });
  await saveButton(page).click();
  await button(page, 'Try Again').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);

  // Set without a count, unlike the fault above, so that reading the plan keeps failing. The cost
  // and the form must then rely on the rate that was just saved.
  await simulator.fail({ ...RELOAD, status: 503 });
  await expect(page.getByTestId('flat-rate-form-text-input')).toHaveValue('$0.30');
  await saveButton(page).click();
  await expectCost(page, (await bought(simulator, at('00:00'))) * 0.3);
  await editPlan(page);
  await expect(page.getByTestId('flat-rate-form-text-input')).toHaveValue('$0.30');
});

test('who leaves while it saves stays where they went, and the cost follows', async ({
  page,
  simulator,
}) => {
  await askForCosts(page);
  await chip(page, 'Flat rate').click();
  await page.getByTestId('flat-rate-form-text-input').fill('40');
  // The promise's function runs at once and replaces this empty one, so letThrough can release the
  // save from outside.
  let letThrough = () => {};
  const held = new Promise<void>((resolve) => {
    letThrough = resolve;
  });
  await page.route('**/graphql', async (route) => {
    // Only the save waits; other requests to the same address pass, or the screens visited
    // meanwhile would get no data.
    if (route.request().postData()?.includes(SAVE.operation)) await held;
    await route.continue();
  });
  await saveButton(page).click();
  await expect(saveButton(page)).toBeDisabled();
  await button(page, 'Back').click();
  await button(page, 'View History').click();
  await expect(page.getByTestId('app-bottom-tab-bar')).toBeHidden();

  // Starts listening before the save is released, so that the answer to the reload can't slip by.
  const reloaded = page.waitForResponse(
    (response) => !!response.request().postData()?.includes(RELOAD.operation),
  );
  letThrough();
  await reloaded;
  // Another tab named "Year" may be in the page but out of sight, so only the visible one is
  // taken.
  await page.getByRole('tab', { name: 'Year' }).filter({ visible: true }).click();
  await button(page, 'Back').click();
  // The chosen year also applies after going back, so the energy counts from 1 January, when the
  // offset is -08:00 and not the -07:00 of June.
  await expectCost(page, (await bought(simulator, '2026-01-01T00:00-08:00')) * 0.4);
});
