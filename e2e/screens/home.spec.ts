/*
 * Walks through the home screen and the screens of its chargers, with a `look` at each state worth
 * keeping. Most of the variety comes from the account that signs in: two panels, monitoring,
 * several chargers, a vehicle with errors, a charger in an outage. What an account does not bring
 * by itself is steered through the simulator, before the step that has to meet it. The clock
 * starts at a summer morning for each test, and the test of the ways of charging moves it to the
 * evening. Small helpers open a charger or a menu, or follow a long page downwards.
 */
import type { Page } from '@playwright/test';
import { openChargerDemo } from '../chargerDemo';
import { look } from '../look';
import { notice } from '../notice';
import { outsidePage, pressOutside } from '../outsidePage';
import { scrollOn } from '../scrollOn';
import { expect, signIn, test } from '../simulator';

const SUMMER_DAY = '2026-06-17T11:35:00-07:00';
/** The vehicles have just come home with room in their batteries. */
const SUMMER_EVENING = '2026-06-17T17:35:00-07:00';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const card = (page: Page, type: string) => page.getByTestId(`charge-option-${type}`);

test.beforeEach(({ simulator }) => simulator.setClock(SUMMER_DAY, 0));

/**
 * The first look keeps the plain name and later ones are numbered from 2. If `scrollOn` succeeds
 * twice and then reports nothing further, 'home-flow' gives home-flow, home-flow-2 and
 * home-flow-3. `within` is the area to scroll, by default the panel picture.
 */
async function lookDown(page: Page, name: string, within = page.getByTestId('panel-picture')) {
  await look(page, name);
  for (let place = 2; await scrollOn(within); place += 1) await look(page, `${name}-${place}`);
}

/**
 * The clicks run one after another, and each waits for its button. A list may therefore name a
 * button that appears only after the one before it was pressed, as 'Done' after 'Continue'.
 */
async function press(page: Page, ...names: string[]) {
  for (const name of names) await button(page, name).click();
}

async function openMenu(page: Page, entry: string) {
  await page.getByTestId('tab-bar-settings-stack-button').click();
  await page.getByText(entry, { exact: true }).click();
}

async function openCharger(page: Page, account?: string) {
  await signIn(page, account);
  await page.goto('/destination?destinationKey=WEXO_DRIVE&buildingId=CURRENT');
  await expect(card(page, 'dynamically')).toBeVisible();
}

/** Opens a way of charging, and goes back. */
async function lookAtMode(page: Page, type: string, name: string, given?: string[]) {
  await card(page, type).click();
  await expect(page.getByRole('dialog')).toBeVisible();
  await look(page, name, { given });
  await page.getByRole('dialog').getByRole('button', { name: 'Back' }).click();
  // The dialog has to be gone before this returns, as the next call looks for a card on the page
  // beneath it and then for a dialog of its own.
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

test('the home from top to bottom, and its assistant', async ({ page, simulator }) => {
  test.slow();
  // Each GraphQL answer is held for 1.5 seconds, long enough to catch the loading state after the
  // sign-in. The delay goes back to 0 before the figures are awaited.
  await simulator.fail({ service: 'graphql', delayMs: 1500 });
  await signIn(page, 'assistant@example.com');
  await look(page, 'home-loading');
  await simulator.fail({ service: 'graphql', delayMs: 0 });
  // The live figures and the week's come in separate answers, so this waits for each.
  await expect(page.getByTestId('source-button-home')).toContainText('kW');
  await expect(page.getByText('% - Heating & Cooling')).toBeAttached();
  await expect(page.getByText('Explore Grid Stats')).toBeAttached();
  await lookDown(page, 'home-flow');

  await page.getByText('WEXO Enlumen™ beta').click();
  await pressOutside(page, 'What uses the most?');
  await expect(outsidePage(page).getByText(/, with [\d.]+ kW/)).toBeVisible();
  await look(page, 'home-assistant');
});

test('an outage and a new charger', async ({ page, simulator }) => {
  const account = 'kindra@example.com';
  await simulator.setOutage(true, { account });
  await signIn(page, account);
  await expect(page.getByText('Power Outage!')).toBeVisible();
  await look(page, 'home-banners');
});

test('two panels, and another home', async ({ page }) => {
  await signIn(page, 'two-panels@example.com');
  await expect(page.getByText('x2')).toBeVisible();
  await look(page, 'home-two-panels');
  await openMenu(page, 'Switch panel');
  await expect(page.getByRole('radio').first()).toBeVisible();
  await look(page, 'home-selector');
});

test('appliances to enrol, and enrolled ones', async ({ page }) => {
  await signIn(page, 'monitoring@example.com');
  const enrol = page.getByRole('button', { name: /^Enroll/ });
  await enrol.scrollIntoViewIfNeeded();
  await look(page, 'home-appliances');

  await enrol.click();
  await press(page, 'Dishwasher');
  await page.getByRole('radio', { name: 'None of these' }).click();
  await page.getByRole('textbox').first().fill('3');
  // `all()` takes the radios present at that moment and does not wait for more. Filling the text
  // box just before has already waited for the form, so its questions are there to be answered.
  for (const answer of await page.getByRole('radio', { name: 'Yes' }).all()) await answer.click();
  await press(page, 'Continue');
  await page.getByRole('radio', { name: 'Bosch' }).click();
  await page.getByRole('textbox', { name: 'Model' }).fill('S4');
  await press(page, 'Continue');
  // Two steps in a row have a 'Continue' button. Waiting for the brand question to go keeps the
  // next press from landing on the step that is just closing.
  await expect(page.getByText(/Select the brand/)).toHaveCount(0);
  await press(page, 'Continue', 'Done');
  await page.getByRole('link', { name: /FAQ/ }).scrollIntoViewIfNeeded();
  await look(page, 'home-appliances-enrolled', { given: ['#707070 on #1f1f1f'] });
});

test('a charger, its vehicle and its ways of charging', async ({ page, simulator }) => {
  test.slow();
  // Replaces the morning that `beforeEach` has set. It comes before the sign-in, so the app starts
  // out in the evening.
  await simulator.setClock(SUMMER_EVENING, 0);
  await openCharger(page, 'two-chargers@example.com');
  await look(page, 'home-charger');
  await lookAtMode(page, 'dynamically', 'home-charge-now');
  await lookAtMode(page, 'schedule', 'home-charge-schedule');
  await lookAtMode(page, 'sunshine', 'home-charge-sunshine', ['#858585 on #1f1f1f']);
  await button(page, 'About WEXO Drive').click();
  await lookDown(page, 'home-about-charger', page.getByTestId('need-help-section'));
  await press(page, 'Back');

  // End moves the group on to the charger without a vehicle. The line about charge and range
  // belongs to the vehicle, so its absence shows that the move is complete.
  await page.getByRole('group', { name: 'Chargers' }).press('End');
  await expect(page.getByText(/Battery charge and range updated/)).toBeHidden();
  await look(page, 'home-charger-without-vehicle');
  // The refusal is for the next command of this name, so it has to be in place before the button
  // is pressed.
  await simulator.nextCommand('refused', { name: 'setDriveHardwareState' });
  await button(page, 'Lock the charger').last().click();
  await expect(page.getByText("Can't Lock Drive Right Now")).toBeVisible();
  await look(page, 'home-charger-lock-refused');
});

test('a vehicle that has to be connected anew', async ({ page }) => {
  test.slow();
  await openCharger(page, 'vehicle-errors@example.com');
  await notice(page, 'signed you out').waitFor();
  await look(page, 'home-vehicle-error');

  await page.getByRole('group', { name: 'Chargers' }).press('ArrowRight');
  await notice(page, 'no longer shares').click();
  await expect(button(page, 'Reconnect vehicle')).toBeVisible();
  await look(page, 'home-vehicle-reconnect');
  await press(page, 'Reconnect vehicle');
  await expect(outsidePage(page).getByRole('button', { name: 'Deny' })).toBeVisible();
  await look(page, 'home-vehicle-sign-in');
  // Refusing access on the outside page leads back into the app, which then offers to connect
  // again instead of showing a vehicle.
  await pressOutside(page, 'Deny');
  await expect(button(page, 'Connect and allow access')).toBeVisible();
  await look(page, 'home-vehicle-denied');
});

test('a charger in an outage, with nothing to charge from', async ({ page }) => {
  await openCharger(page, 'dark-charger@example.com');
  await look(page, 'home-charger-outage');
});

test('two questions about the sunshine', async ({ page, simulator }) => {
  await simulator.steer('visitor-flags', { flags: { DRIVE_ON_SUNSHINE_ENABLED: false } });
  // Only the simulated home with several chargers asks the two questions. This first visit creates
  // that home, so that its charger can get a vehicle.
  await page.request.post('/demo/demo-mode-start', {
    headers: { 'x-api-key': 'simulated' },
    data: { virtualDataType: 'MULTI_DRIVE_EV_SIMULATED_HOME_PANEL' },
  });
  // The address is the home type requested above in lower case, at the visitors' domain. If the
  // type changes there, this has to follow, or the vehicle goes to another account.
  const account = 'multi_drive_ev_simulated_home_panel@visitors.example.com';
  await simulator.steer('vehicle', { account });
  await openChargerDemo(page);
  await page.getByText('Manage Charge').click();
  await expect(card(page, 'sunshine')).toBeVisible();
  await look(page, 'home-demo-charger');
  await card(page, 'sunshine').click();
  await expect(page.getByRole('dialog')).toBeVisible();
  await look(page, 'home-sunshine-priority');
  // Answers the first question, which brings up the second. The grid option is then chosen before
  // the look, so the picture has it selected.
  await page.getByRole('button', { name: 'My Home' }).click();
  await page.getByRole('radio', { name: /^Don't use the Grid/ }).click();
  await look(page, 'home-sunshine-grid');
});
