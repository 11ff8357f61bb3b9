/*
 * Follows a vehicle from its description to a refused disconnection, and a rate plan from the zip
 * code to its removal. The steps go through button and press, which find controls by their exact
 * names, and an expect before a picture waits for the new screen to arrive. The vehicle's sign-in
 * happens outside the app's page, so answerSignIn presses there and then waits until that browser
 * is gone.
 */
import type { Page } from '@playwright/test';
import { look } from '../look';
import { outsidePage, pressOutside } from '../outsidePage';
import { pressEscape } from '../pressEscape';
import { expect, signIn, test } from '../simulator';

// Triples the time limit, as each test here passes through many screens.
test.slow();
test.beforeEach(({ simulator }) => simulator.setClock('2026-12-16T17:35:00-08:00', 0));

/**
 * Takes the last match in document order, so a name that occurs more than once, as Back may when
 * earlier screens stay in the document, does not make the click fail as ambiguous.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).last();

/**
 * Presses the buttons strictly one after another. Each click waits until its button can be
 * pressed, so a chain across several screens needs no waits in between.
 */
async function press(page: Page, ...names: string[]) {
  for (const name of names) await button(page, name).click();
}

async function openFromSettings(page: Page, row: string) {
  await page.getByTestId('tab-bar-settings-stack-button').click();
  await page.getByTestId('more-menu-all-settings').click();
  await page.getByTestId(row).click();
}

/**
 * Returns only when the sign-in browser has left the page, so that the next press meets the app
 * and not what covers it.
 */
async function answerSignIn(page: Page, name: 'Allow' | 'Deny') {
  await pressOutside(page, name);
  await expect(page.getByTestId('smartcar-browser')).toHaveCount(0);
}

test('a vehicle is described, connected and disconnected', async ({ page, simulator }) => {
  await signIn(page);
  await expect(page.getByText('Manage Charge')).toBeAttached();
  await openFromSettings(page, 'vehicle-account');
  await expect(button(page, 'Add vehicle')).toBeVisible();
  await look(page, 'vehicle-welcome');
  await press(page, 'Add vehicle');
  await expect(button(page, 'Tesla')).toBeVisible();
  await look(page, 'vehicle-make');
  await press(page, 'Tesla');
  await look(page, 'vehicle-make-supported');
  await press(page, 'Continue without connecting');
  await expect(button(page, 'Model 3')).toBeVisible();
  await look(page, 'vehicle-model');
  await press(page, 'Model 3');
  // The typing below goes to whatever has the focus, so the field must have it first.
  await expect(page.getByTestId('vehicle-year-input')).toBeFocused();
  await look(page, 'vehicle-year', { given: ['#525252 on #1f1f1f'] });
  // Two digits are enough for the year: 24 and Enter lead on to the versions.
  await page.keyboard.type('24');
  await page.keyboard.press('Enter');
  await expect(button(page, 'Long Range')).toBeVisible();
  await look(page, 'vehicle-version');
  // The three steps back go from the version to the year, the model and the list of makes, where
  // Other is pressed.
  await press(page, 'Back', 'Back', 'Back', 'Other');
  await look(page, 'vehicle-make-unsupported');
  await press(page, 'Enter details manually');
  await expect(page.getByTestId('vehicle-make-input')).toBeFocused();
  await page.keyboard.type('Garage Built');
  await look(page, 'vehicle-typed-make');
  await press(page, 'Back', 'Ford', 'Connect vehicle');
  await expect(outsidePage(page).getByRole('button', { name: 'Deny' })).toBeVisible();
  await look(page, 'vehicle-sign-in');
  // Denying comes first, to show that the app then offers another try. The same sign-in is allowed
  // afterwards.
  await answerSignIn(page, 'Deny');
  await expect(button(page, 'Connect and allow access')).toBeVisible();
  await look(page, 'vehicle-denied');
  await press(page, 'Connect and allow access');
  await answerSignIn(page, 'Allow');
  await expect(page.getByText(/Keep your vehicle connected/)).toBeVisible();
  await look(page, 'vehicle-connected');
  await press(page, 'Disconnect vehicle');
  await look(page, 'vehicle-disconnect');
  // Set only now, with the question already open, so that the refusal meets the disconnection
  // confirmed below.
  await simulator.nextCommand('refused', { name: 'smartcarDisconnect' });
  // The button that opened the question has the same name, so the search is limited to the dialog.
  await page.getByRole('dialog').getByRole('button', { name: 'Disconnect vehicle' }).click();
  await expect(page.getByText('Trouble disconnecting vehicle')).toBeVisible();
  await look(page, 'vehicle-not-disconnected');
});

test('a rate plan is found, and removed', async ({ page }) => {
  await signIn(page, 'grid-charger@example.com');
  // Opens the screen by its address instead of through the tabs. This loads the app anew, and the
  // sign-in has to outlast that.
  await page.goto('/destination?destinationKey=WEXO_DRIVE&buildingId=CURRENT');
  await page.getByTestId('charge-option-schedule').click();
  await expect(button(page, 'Find Your Rate Plan')).toBeVisible();
  await look(page, 'vehicle-rate-plan-welcome');
  await press(page, 'Find Your Rate Plan');
  // A locator looks the field up at each use, so this one still works after the screen has been
  // left and opened again.
  const zipcode = page.getByTestId('zipcode-input');
  // Four digits are one short of a zip code. Enter does not lead on, and the same field is filled
  // again below.
  await zipcode.fill('9490');
  await zipcode.press('Enter');
  await look(page, 'vehicle-rate-plan-zipcode');
  // Five digits pass as a zip code, but no plan is found for this one.
  await zipcode.fill('00000');
  await zipcode.press('Enter');
  await expect(page.getByText('Rate plan unavailable')).toBeVisible();
  await look(page, 'vehicle-rate-plan-unavailable');
  // Closes the notice first, so that Back then leaves the zip code screen and brings up the
  // question.
  await pressEscape(page);
  await press(page, 'Back');
  await expect(page.getByText(/Are you sure/)).toBeVisible();
  await look(page, 'vehicle-rate-plan-leave');
  await press(page, 'Select Rate Plan');
  await zipcode.fill('94901');
  await press(page, 'Next');
  await expect(button(page, 'Bay Electric')).toBeVisible();
  await look(page, 'vehicle-rate-plan-utility');
  await press(page, 'Bay Electric');
  await expect(button(page, 'TOU-D (Weekday Nights)')).toBeVisible();
  await look(page, 'vehicle-rate-plan-plan');
  await press(page, "I Don't Know");
  await look(page, 'vehicle-rate-plan-unknown');
  // Returns from the help to the list of plans, where one is then chosen.
  await pressEscape(page);
  await press(page, 'TOU-D (Weekday Nights)');
  await expect(button(page, 'Save Rate Plan')).toBeVisible();
  await look(page, 'vehicle-rate-plan-review');
  await press(page, 'Save Rate Plan');
  await expect(page.getByRole('slider', { name: 'To:' })).toBeEnabled();
  await press(page, 'Off-peak window for your rate plan');
  await expect(page.getByTestId('saved-rate-plan')).toBeVisible();
  await look(page, 'vehicle-rate-plan-settings');
  await press(page, 'Remove Rate Plan');
  await look(page, 'vehicle-rate-plan-remove');
  await page.getByRole('dialog').getByRole('button', { name: 'Remove Rate Plan' }).click();
  // An element counts as visible even when it is scrolled away, so this asks for the viewport: the
  // heading must be on the screen after the removal.
  await expect(page.getByRole('heading', { name: 'Add your rate plan' })).toBeInViewport();
  await look(page, 'vehicle-rate-plan-add');
});
