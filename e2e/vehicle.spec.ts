/*
 * Drives the charger and vehicle screens and then asks the simulator, through chargersOf, what was
 * really saved. The helpers carry the shared steps: openCharger signs in and goes through the
 * menu, press walks along a row of buttons, enter fills one step of the typed form, and
 * answerSignIn deals with the outside sign-in page. To see a failure, a test first tells the
 * simulator which command to refuse and then presses the button that sends it, so that order must
 * stay.
 */
import type { Page } from '@playwright/test';
import { dragBy } from './drag';
import { notice } from './notice';
import { pressOutside, seeOutsidePage } from './outsidePage';
import { pressEscape } from './pressEscape';
import { expect, type Simulator, signIn, test } from './simulator';

const TWO_CHARGERS = 'two-chargers@example.com';
/** The vehicles have just come home, with room in their batteries. */
const EVENING = '2026-12-16T17:35:00-08:00';

/**
 * The name must match exactly: otherwise "Connect vehicle" would also find "Disconnect vehicle",
 * as Playwright looks for a part of the name and ignores case. Of several matches the last in the
 * page is taken, since a click on more than one is an error.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();
const heading = (page: Page, name: string) => page.getByRole('heading', { name });
const chargerScreen = (page: Page) => page.getByTestId('drive-page');
const banner = (page: Page) => page.getByTestId('dropdown-alert');

const chargersOf = (simulator: Simulator, account?: string) =>
  simulator.steer<object[]>('chargers', { account });

/**
 * Each click waits until its button is there, so one call can lead through several screens.
 */
async function press(page: Page, ...names: string[]) {
  for (const name of names) await button(page, name).click();
}

/**
 * Returns only when the sign-in browser is gone, so that the next step acts on the app again.
 */
async function answerSignIn(page: Page, name: 'Allow' | 'Deny') {
  await pressOutside(page, name);
  await expect(page.getByTestId('smartcar-browser')).toHaveCount(0);
}

async function openFromMenu(page: Page, entry: string) {
  await page.getByTestId('tab-bar-settings-stack-button').click();
  await page.getByTestId(`more-menu-${entry}`).click();
}

async function openCharger(page: Page, account?: string) {
  await signIn(page, account);
  await expect(page.getByText('Manage Charge')).toBeAttached();
  await openFromMenu(page, 'wexo-drive');
  await expect(chargerScreen(page)).toBeVisible();
}

/** Types into a step of the form, whose field takes the focus by itself. */
async function enter(page: Page, field: string, keys: string) {
  // The keys go to whatever has the focus. Without this wait they could land in the step before.
  await expect(page.getByTestId(`vehicle-${field}-input`)).toBeFocused();
  await page.keyboard.type(keys);
  await page.keyboard.press('Enter');
}

test('the padlock locks the charger that is shown, and a refusal leaves it as it was', async ({
  page,
  simulator,
}) => {
  await simulator.setClock(EVENING, 0);
  await openCharger(page, TWO_CHARGERS);
  await expect(page.getByText(/Battery charge and range updated 5:\d\d PM/)).toBeVisible();
  // Swipes to the second charger. The line about battery and range belongs to the first one's
  // vehicle, so its absence shows that the swipe is done.
  await dragBy('finger', page.getByRole('group', { name: 'Chargers' }), { x: -230 });
  await expect(page.getByText(/Battery charge and range updated/)).toBeHidden();

  await press(page, 'Lock the charger');
  await expect(page.getByTestId('charge-option-dynamically')).toContainText('Currently locked');
  await expect(chargerScreen(page).getByTestId('wexo-drive-power-value').last()).toHaveText('0');
  // The lists must have the same length and order, so this also shows that the first charger
  // stayed unlocked.
  expect(await chargersOf(simulator, TWO_CHARGERS)).toMatchObject([
    { isLocked: false },
    { isLocked: true },
  ]);

  await simulator.nextCommand('refused', { name: 'setDriveHardwareState' });
  // Waits until the lock command is over, so that the press below starts a new command, the one to
  // be refused.
  await expect(button(page, 'Unlock the charger')).toHaveAttribute('aria-busy', 'false');
  await press(page, 'Unlock the charger');
  await expect(heading(page, "Can't Lock Drive Right Now")).toBeVisible();
  // The refusal was meant for one command, so the second try unlocks.
  await press(page, 'Go Back', 'Unlock the charger');
  await expect(page.getByTestId('charge-option-dynamically')).not.toContainText('locked');
});

test('a link to the charger shows its vehicle without a minute of waiting', async ({ page }) => {
  await signIn(page, TWO_CHARGERS);
  await page.goto('/destination?destinationKey=WEXO_DRIVE&buildingId=CURRENT');
  await expect(page.getByText(/Battery charge and range updated \d/)).toBeVisible();
});

test('a new charger is told its vehicle from the lists, and later a typed one', async ({
  page,
  simulator,
}) => {
  await signIn(page);
  await page.getByText('New WEXO Drive', { exact: true }).click();
  await press(page, 'Add vehicle');
  await page.getByRole('searchbox').fill('TES');
  await expect(button(page, 'Audi')).toBeHidden();
  await press(page, 'Tesla', 'Continue without connecting', 'Model 3');
  // One digit isn't a year yet: Enter leaves the form at this step, and the 4 joins the 2 to make
  // 24, saved as 2024.
  await enter(page, 'year', '2');
  await enter(page, 'year', '4');

  await simulator.nextCommand('refused', { name: 'createWexoDrivePersonalization' });
  await press(page, 'Long Range');
  // After the refusal this leads back to the list of versions, where the choice has to be made
  // again.
  await press(page, 'Try Again');
  await expect(banner(page)).toHaveCount(0);
  await press(page, 'Long Range');
  await expect(chargerScreen(page).getByTestId('wexo-drive-model')).toHaveText('Model 3');
  expect(await chargersOf(simulator)).toMatchObject([
    { name: 'EV charger', make: 'Tesla', model: 'Model 3', year: 2024, version: 'Long Range' },
  ]);

  await press(page, 'Connect vehicle', 'Other', 'Enter details manually');
  await enter(page, 'make', 'Garage');
  await enter(page, 'model', 'Special');
  await simulator.nextCommand('refused', { name: 'updateWexoDrivePersonalization' });
  await enter(page, 'year', '19');
  await press(page, 'Try Again');
  // The refused update must leave the old vehicle in place. The typed 19 is still in the field, so
  // Enter alone sends it again.
  expect(await chargersOf(simulator)).toMatchObject([{ name: 'EV charger', make: 'Tesla' }]);
  await page.getByTestId('vehicle-year-input').press('Enter');
  await expect(chargerScreen(page).getByTestId('wexo-drive-model')).toHaveText('Special');
  // Polls because the screen may show the new model before the simulator has stored it. The
  // version of the old vehicle must be gone, not kept beside the new make.
  await expect
    .poll(() => chargersOf(simulator))
    .toMatchObject([{ name: 'Garage Special', make: 'Garage', year: 2019, version: null }]);

  await press(page, 'Connect vehicle', 'Tesla', 'Continue without connecting', 'Model 3');
  await enter(page, 'year', '21');
  await press(page, 'Long Range');
  await expect(chargerScreen(page).getByTestId('wexo-drive-model')).toHaveText('Model 3');
  await expect
    .poll(() => chargersOf(simulator))
    .toMatchObject([{ name: 'Tesla Model 3', year: 2021 }]);
});

test('a vehicle at the second panel shows its charge and its range', async ({
  page,
  simulator,
}) => {
  const account = 'guest-charger@example.com';
  await simulator.steer('vehicle', { account });
  await openCharger(page, account);
  await expect(page.getByText(/Battery charge and range updated \d/)).toBeVisible();
  await expect(chargerScreen(page).getByText(/^\d+ ?mi/)).toBeVisible();
});

test('the funnel is backed out of, by its arrow and by the back key, and saves nothing', async ({
  page,
  simulator,
}) => {
  await openCharger(page);
  await press(page, 'Connect vehicle', 'Kia', 'Enter details manually');
  await expect(button(page, 'EV6')).toBeVisible();
  await press(page, 'Other');
  await enter(page, 'model', 'Soul');
  await expect(heading(page, 'Select Vehicle Year')).toBeVisible();
  await press(page, 'Back');
  await expect(heading(page, 'Enter Vehicle Model')).toBeVisible();
  // The browser's own way back must go one step, from the typed model to the list, just as the
  // arrow does.
  await page.goBack();
  await expect(heading(page, 'Select Vehicle Model')).toBeVisible();
  await press(page, 'Back');
  await expect(heading(page, 'Select Vehicle Make')).toBeVisible();
  await press(page, 'Back');
  await expect(button(page, 'Lock the charger')).toBeVisible();
  expect((await chargersOf(simulator))[0]).not.toHaveProperty('make');
});

test('a vehicle is denied, connected and disconnected', async ({ page, simulator }) => {
  await signIn(page);
  await expect(page.getByText('Manage Charge')).toBeAttached();
  await openFromMenu(page, 'all-settings');
  await page.getByTestId('vehicle-account').click();
  await press(page, 'Add vehicle', 'Ford', 'Connect vehicle');
  await seeOutsidePage(page);
  await press(page, 'Close');
  // Closing the sign-in page leads back to the list of makes, so Ford is chosen a second time.
  await press(page, 'Ford', 'Connect vehicle');
  await answerSignIn(page, 'Deny');
  await press(page, 'Connect and allow access');
  await answerSignIn(page, 'Allow');
  await expect(page.getByText(/Keep your vehicle connected/)).toBeVisible();
  expect(await chargersOf(simulator)).toMatchObject([{ isConnected: true }]);

  await simulator.nextCommand('refused', { name: 'smartcarDisconnect' });
  await press(page, 'Disconnect vehicle');
  // The button on the page and the one in the dialog have the same name, so the search is limited
  // to the dialog.
  await page.getByRole('dialog').getByRole('button', { name: 'Disconnect vehicle' }).click();
  await expect(heading(page, 'Trouble disconnecting vehicle')).toBeVisible();
  await press(page, 'Try again');
  await expect(page.getByTestId('add-or-connect-vehicle-button')).toHaveText('Connect vehicle');
  expect(await chargersOf(simulator)).toMatchObject([{ isConnected: false }]);
});

test('a vehicle that another charger has is refused, and another one is taken', async ({
  page,
}) => {
  await openCharger(page, TWO_CHARGERS);
  await dragBy('mouse', page.getByRole('group', { name: 'Chargers' }), { x: -150 });
  await expect(page.getByText(/Battery charge and range updated/)).toBeHidden();
  await press(page, 'Connect vehicle', 'Tesla', 'Connect vehicle');
  await answerSignIn(page, 'Allow');
  await expect(heading(page, 'Vehicle connected to a different WEXO Drive')).toBeVisible();

  // Escape closes the message and leaves the list of makes open for another choice.
  await pressEscape(page);
  await press(page, 'Nissan', 'Connect vehicle');
  await answerSignIn(page, 'Allow');
  await expect(chargerScreen(page).getByText('Ariya')).toBeInViewport();
});

test('each error of a connection has its banner, which starts its repair', async ({ page }) => {
  await openCharger(page, 'vehicle-errors@example.com');
  const chargers = page.getByRole('group', { name: 'Chargers' });

  await notice(page, 'signed you out').click();
  await answerSignIn(page, 'Allow');

  // Goes through the chargers from the last to the left, because each has a different error.
  await chargers.press('End');
  await expect(banner(page).last()).toContainText('asleep');
  await chargers.press('ArrowLeft');
  await notice(page, 'Renew them').click();
  await expect(banner(page)).toHaveCount(0);

  await chargers.press('ArrowLeft');
  await notice(page, 'no longer shares').click();
  await press(page, 'Reconnect vehicle');
  await answerSignIn(page, 'Deny');
  await press(page, 'Connect and allow access');
  await answerSignIn(page, 'Allow');
  await expect(page.getByText(/Battery charge and range updated \d/)).toBeVisible();
  await expect(banner(page)).toHaveCount(0);

  // The sleeping vehicle has no repair to start, so its banner is still there, while the first
  // charger's stays away after the new sign-in.
  await chargers.press('End');
  await expect(banner(page).last()).toContainText('asleep');
  await chargers.press('Home');
  await expect(banner(page)).toHaveCount(0);
});
