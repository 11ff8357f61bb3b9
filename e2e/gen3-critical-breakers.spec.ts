/*
 * Adds and removes critical breakers in the settings and compares the list on the page with what
 * the simulated panel holds. Each test starts signed in, on a list of four, one short of the limit
 * of five. `nextCommand` makes the panel refuse a change and `holdCommands` delays its answers,
 * which shows what the page does before and without a success.
 */
import type { Page } from '@playwright/test';
import { LATE_MORNING } from '../simulator/remoteControl';
import { holdCommands, openSettings } from './gen3';
import { expect, type Simulator, signIn, test } from './simulator';

test.beforeEach(({ simulator }) => simulator.setClock(LATE_MORNING, 1));

const account = 'gen3-trouble@example.com';
const CRITICAL = ['Refrigerator', 'Internet and alarm', 'Smoke detectors', 'Sump pump'];
/**
 * Additions and removals go out as the same command, so this one filter serves to refuse either.
 */
const SWITCH = { name: 'SwitchLoadManagementTrait' };

/**
 * Exact, because "Sump pump" would otherwise also find "Remove Sump pump".
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
/**
 * The `^` matters: without it the pattern would also find the "add-critical-breaker-" entries of
 * the next line.
 */
const listed = (page: Page) => page.getByTestId(/^critical-breaker-\d+$/);
const offered = (page: Page) => page.getByTestId(/^add-critical-breaker-\d+$/);

/**
 * Gives the names in the panel's own order. A shared breaker goes by one name here, "Kitchen",
 * where the page shows "KitchenPantry".
 */
async function criticalOnPanel(simulator: Simulator) {
  const { breakers } = (await simulator.steer('panel', { account })) as {
    breakers: Record<string, { isCritical: boolean }>;
  };
  return Object.keys(breakers).filter((name) => breakers[name]?.isCritical);
}

// Hooks run in the order they are written, so the clock is set before anyone signs in.
test.beforeEach(async ({ page }) => {
  await signIn(page, account);
  await openSettings(page, 'Critical breakers');
  await expect(listed(page)).toHaveText(CRITICAL);
});

test('a fifth breaker is added, and a sixth only after one is removed', async ({
  page,
  simulator,
}) => {
  await button(page, 'Add critical breakers').click();
  await expect(page.getByPlaceholder('Search breakers')).toBeFocused();
  // A breaker that is critical already is offered but can't be chosen; "Water heater" isn't
  // offered at all.
  await expect(button(page, 'Sump pump')).toBeDisabled();
  await expect(button(page, 'Water heater')).toHaveCount(0);
  // Typed without choosing a field, which works only because the search has the focus. Spaces
  // around the word and capitals don't matter, and the second name of a shared breaker is found
  // too.
  await page.keyboard.type(' PANTRY ');
  await expect(offered(page)).toHaveText(['KitchenPantry']);
  await offered(page).click();
  // A new breaker isn't simply put last: this one comes first, while "Bedrooms" in the last test
  // ends up after the others.
  await expect(listed(page)).toHaveText(['KitchenPantry', ...CRITICAL]);
  expect(await criticalOnPanel(simulator)).toEqual(['Kitchen', ...CRITICAL]);

  await button(page, 'Add critical breakers').click();
  await expect(page.getByRole('dialog')).toContainText('Maximum of five critical breakers reached');
  await button(page, 'Close').last().click();

  await button(page, 'Remove Sump pump').click();
  await expect(listed(page)).toHaveCount(4);
  expect(await criticalOnPanel(simulator)).not.toContain('Sump pump');
  await button(page, 'Add critical breakers').click();
  await expect(button(page, 'Sump pump')).toBeEnabled();
});

test.describe(() => {
  test.use({ expectedErrors: [/SendTraitCommandRequest/] });

  test('a refused addition or removal is told, and leaves the list as it was', async ({
    page,
    simulator,
  }) => {
    await button(page, 'Add critical breakers').click();
    // Set right before the choice, so that the refusal meets this command and no earlier one. It
    // is used up by it, and the removal below needs its own.
    await simulator.nextCommand('refused', SWITCH);
    await button(page, 'Bedrooms').click();
    await expect(page.getByRole('dialog')).toContainText('Something went wrong');
    await button(page, 'Continue').click();
    await expect(page.getByTestId('add-critical-breakers')).toHaveCount(0);
    await expect(listed(page)).toHaveText(CRITICAL);

    await simulator.nextCommand('refused', SWITCH);
    await button(page, 'Remove Refrigerator').click();
    await expect(page.getByRole('dialog')).toContainText('Something went wrong');
    await button(page, 'Continue').click();
    await expect(button(page, 'Remove Refrigerator')).toBeVisible();
    expect(await criticalOnPanel(simulator)).toEqual(CRITICAL);
  });
});

test('a late answer closes no other screen than the one that asked', async ({
  page,
  simulator,
}) => {
  // Holding starts only now, after the hooks have signed in, and lasts until `letThrough` is
  // called.
  const letThrough = await holdCommands(page);
  await button(page, 'Add critical breakers').click();
  await button(page, 'Bedrooms').click();
  await expect(page.getByTestId('breaker-card-loading-indicator')).toBeVisible();
  // While one addition is under way, no other can be chosen.
  await expect(button(page, 'Garage')).toBeDisabled();

  await button(page, 'Back').click();
  await expect(page.getByTestId('add-critical-breakers')).toHaveCount(0);
  // "Bedrooms" already counts as the fifth, although the panel hasn't answered yet.
  await button(page, 'Add critical breakers').click();
  await expect(page.getByRole('dialog')).toContainText('Maximum of five critical breakers reached');
  await button(page, 'Close').last().click();
  // Released while the list is open. If the answer closed whatever screen is in front, the list
  // would go and the next check would fail.
  letThrough();
  await expect(listed(page)).toHaveText([...CRITICAL, 'Bedrooms']);
  await button(page, 'Remove Bedrooms').click();
  await expect(listed(page)).toHaveText(CRITICAL);
  expect(await criticalOnPanel(simulator)).toEqual(CRITICAL);
});
