/*
 * Drives the battery screens against a simulator: calibrating an estimated charge, entering a
 * gateway's password, and switching a panel by hand while its battery is out of reach. A hook
 * fixes the simulator's clock before each test, and the test then signs in with an account whose
 * home is already in the state it needs. From there, steps in the page alternate with calls on the
 * simulator that refuse a command, change a fault or move the time. Waits for an answer are set up
 * before the step that triggers it, so a fast answer isn't missed.
 */
import type { Page } from '@playwright/test';
import { expect, signIn, test } from './simulator';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
/**
 * Hidden copies of the same text are left out, because an action or a visibility check on a
 * locator that matches several elements fails in Playwright.
 */
const shown = (page: Page, text: string) =>
  page.getByText(text, { exact: true }).filter({ visible: true });
const calibrationBanner = (page: Page) => button(page, /Battery calibration in progress/);
const save = (page: Page) => page.getByTestId('calibrate-battery-save-button');

/**
 * The text box is looked up after the click on the field's button. Filling replaces the whole
 * content, so the digits of the estimate don't mix with the typed ones.
 */
async function typeCharge(page: Page, text: string) {
  await button(page, /Current charge level/).click();
  await page.getByRole('textbox', { name: 'Current charge level' }).fill(text);
}

async function openSettings(page: Page) {
  await page.getByTestId('tab-bar-settings-stack-button').click();
  await page.getByTestId('more-menu-all-settings').click();
}

/**
 * Returns when the answer has arrived, whatever it says. The caller still has to deal with the
 * dialog that follows.
 */
async function update(page: Page) {
  const saved = page.waitForResponse((answer) =>
    Boolean(answer.request().postData()?.includes('UpdateTeslaGatewayPassword')),
  );
  await button(page, 'Update').click();
  await saved;
}

/**
 * Resolves at the first fault reading that no longer mentions the code. The request is checked
 * first, so the bodies of unrelated answers aren't read.
 */
const readingWithout = (page: Page, code: string) =>
  page.waitForResponse(
    async (answer) =>
      Boolean(answer.request().postData()?.includes('getSoeStateAndFaultMessages')) &&
      !(await answer.text()).includes(code),
  );

test.beforeEach(({ simulator }) => simulator.setClock('2026-06-21T13:00:00-07:00', 0));

test('a calibration is checked, survives a refusal, and tells the panel the charge', async ({
  page,
  simulator,
}) => {
  await signIn(page, 'calibrating@example.com');
  await expect(calibrationBanner(page)).toBeVisible();
  // Status 200 with null data is a request that succeeds but finds no battery. It happens once, so
  // "Try Again" gets the real hardware.
  const nothing = { status: 200, body: { data: { data: null } }, times: 1 };
  await simulator.fail({ service: 'graphql', operation: 'getHardware', ...nothing });
  await calibrationBanner(page).click();
  await expect(page.getByText('Your battery could not be loaded.')).toBeVisible();
  await button(page, 'Try Again').click();
  await expect(shown(page, 'Enphase IQ Battery 10')).toBeVisible();
  // The field holds an estimate. The user can save that as it is, or leave without a question.
  await expect(save(page)).toBeEnabled();
  await page.goBack();
  await expect(save(page)).toHaveCount(0);
  await calibrationBanner(page).click();

  await typeCharge(page, '150');
  await button(page, /Current charge level/).click();
  await expect(page.getByText('Must be between 0% and 100%')).toBeVisible();
  await expect(save(page)).toBeDisabled();
  // The letter is dropped: "4a2" counts as 42, which lies within 0 to 100 and comes back as "42%"
  // on the home screen at the end.
  await page.getByRole('textbox', { name: 'Current charge level' }).fill('4a2');
  // The battery's own charge goes on changing, and doesn't replace the typed one.
  await simulator.setClock('2026-06-21T18:00:00-07:00', 0);
  // Waits for a request sent after the clock has moved. An answer to an earlier request could
  // still carry the old charge and would prove nothing about the typed one.
  const reading = await page.waitForRequest((request) =>
    Boolean(request.postData()?.includes('getSoeStateAndFaultMessages')),
  );
  await reading.response();

  const reserve = page.getByTestId('calibrate-battery-reserve');
  await page.getByTestId('calibrate-battery-mode').click();
  await page.getByRole('radio', { name: 'Full backup' }).click();
  // Full backup fixes the reserve at 100% and locks it. Savings mode, chosen with the keyboard,
  // brings it to 30%.
  await expect(reserve).toContainText('100%');
  await expect(reserve).toBeDisabled();
  await page.getByTestId('calibrate-battery-mode').click();
  await page.getByRole('radio', { name: 'Savings mode' }).press('Space');
  await expect(reserve).toContainText('30%');

  await simulator.nextCommand('refused', { name: 'updateBatterySettings' });
  await save(page).click();
  await button(page, 'Try Again').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);

  // The refused save has left the edits unsaved, so going back now raises a question, unlike
  // before with the untouched estimate. The question's own button sends the calibration again, and
  // no refusal is waiting this time.
  await page.goBack();
  await page.getByRole('dialog').getByRole('button', { name: 'Calibrate WEXO' }).click();
  await expect(page.getByText('Battery Calibration Complete')).toBeVisible();
  await expect(save(page)).toHaveCount(0);
  await expect(calibrationBanner(page)).toHaveCount(0);
  await expect(shown(page, '42%').first()).toBeVisible();
});

test('a slow panel finishes the calibration after the screen has closed', async ({ page }) => {
  // Triples the time limit, as the wait for the completion alone may take 40 seconds.
  test.slow();
  await signIn(page, 'slow-calibration@example.com');
  await page.getByTestId('calibration-button').first().click();
  await typeCharge(page, '42');
  // The second click comes while the first save is under way and must not disturb it. The screen
  // then closes before the panel is done, so the completion is reported elsewhere.
  await save(page).dblclick();
  await expect(page.getByText('Almost there')).toBeVisible();
  await expect(save(page)).toHaveCount(0);
  await expect(page.getByText('Battery Calibration Complete')).toBeVisible({ timeout: 40_000 });
  await expect(calibrationBanner(page)).toHaveCount(0);
});

test('only the right password connects the gateway', async ({ page, simulator }) => {
  test.slow();
  const password = page.getByTestId('powerwall-password-input');
  await signIn(page, 'gateway@example.com');
  await button(page, /Your battery needs its password/).click();
  await expect(page.getByText('Not connected to Tesla')).toBeVisible();

  await button(page, 'Change or forgot password').click();
  await expect(page.getByText('TEG-4K7 enter the Wi-Fi password: MAPLELABEL')).toBeVisible();
  await button(page, 'Done').click();

  // A lone space counts as no password: the field gets the focus back and no dialog opens.
  await password.fill(' ');
  await button(page, 'Update').click();
  await expect(password).toBeFocused();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await password.fill('a guess');
  await simulator.nextCommand('refused', { name: 'updateTeslaGatewayPassword' });
  await password.press('Enter');
  await button(page, 'Try Again').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);

  // Sends "a guess" again, which the refusal left in the field. This time the command is accepted,
  // though the password is still wrong.
  await update(page);
  await button(page, 'Go to settings').click();
  await expect(password).toHaveCount(0);
  await page.getByTestId('tesla-powerwall').click();
  await expect(password).toHaveValue('a guess');
  await expect(page.getByText('Password does not match')).toBeVisible();

  // The panel withdraws its fault while it tries the password, and then raises it again.
  const fault = { code: 'PT_BATTERY_TESLA_AUTH_ERROR_V2_RESET', account: 'gateway@example.com' };
  await update(page);
  // The wait is listed first, so it is already listening when the fault is cleared. The fault may
  // be raised again only after the app has read a state without it; otherwise the app could miss
  // the gap.
  await Promise.all([readingWithout(page, fault.code), simulator.clearFault(fault)]);
  await expect(page.getByText('Thanks for updating your password!')).toBeVisible();
  await simulator.raiseFault(fault);
  // The limit of 25 seconds is shorter than the app's own wait of 35, so the dialog has to close
  // because the fault is back, not because the time is up.
  await expect(page.getByRole('dialog')).toHaveCount(0, { timeout: 25_000 });
  await expect(page.getByText('Password does not match')).toBeVisible();

  await password.fill('Gateway-Local-1');
  await button(page, 'Update').click();
  await expect(page.getByText('Thanks for updating your password!')).toBeVisible();
  // The app waits 35 seconds for the fault to come back before it calls the password right.
  await expect(shown(page, 'Connected to Tesla')).toBeVisible({ timeout: 60_000 });
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('without its battery the panel is switched by hand, until the connection is back', async ({
  page,
  simulator,
}) => {
  const state = page.getByTestId('last-known-state');
  const banner = button(page, /No connection to your battery/);
  await signIn(page, 'lost-battery@example.com');
  await openSettings(page);
  await expect(page.getByTestId('tesla-powerwall')).toBeDisabled();
  await page.getByTestId('backup-communication-lost').click();
  await expect(state).toHaveText('On-grid');
  await expect(page.getByText('running off-grid from your Tesla app')).toBeVisible();

  await simulator.nextCommand('refused', { name: 'setPanelState' });
  await button(page, 'Go off-grid').click();
  await button(page, 'Try Again').click();
  // The refusal applied to one command, so this attempt goes through, and the double click must
  // still end in a single switch to off-grid.
  await button(page, 'Go off-grid').dblclick();
  await page.getByText('Your home is off-grid').click();
  await expect(state).toHaveText('Off-grid');
  await expect(page.getByText('Caution:')).toBeVisible();
  // Asks the simulator as well, because the text on the screen alone wouldn't show that the panel
  // has really switched.
  expect((await simulator.state('lost-battery@example.com'))[0]?.islanded).toBe(true);

  await page.goBack();
  await expect(state).toHaveCount(0);
  await banner.click();
  await expect(state).toBeVisible();
  // The fault is cleared while the manual screen is open, so that screen has to close by itself
  // and take the banner with it.
  await simulator.clearFault({ account: 'lost-battery@example.com' });
  await expect(page.getByText('Backup communication restored')).toBeVisible();
  await expect(state).toHaveCount(0);
  await expect(banner).toHaveCount(0);
});
