/*
 * Drives the circuit, appliance and battery screens through a simulated home and hands the states
 * it reaches to look, under a name for each. Every test signs in to a different account, so the
 * state a walk needs comes from its account and not from an earlier test. Within a test the steps
 * build on one another: a click opens a screen, an expect waits for something that proves it is
 * there, and then look is called. Dialogs and alerts are closed and waited out where they would
 * get in the way of what follows.
 */
import type { Page } from '@playwright/test';
import { look } from '../look';
import { expect, type Simulator, signIn, test } from '../simulator';

/**
 * Returns a locator, which is looked up afresh at each use, so it can be made before the button
 * exists. The exact flag makes a string match the whole name, case included; Playwright ignores
 * the flag for a regular expression, so patterns here anchor themselves with ^ where the start
 * matters.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true });
/**
 * Limits the search to the open dialog, so a button of the same name on the screen behind cannot
 * be matched as well, which would fail the click for being ambiguous.
 */
const inDialog = (page: Page, name: string) =>
  page.getByRole('dialog').getByRole('button', { name, exact: true });
/**
 * Unlike button, this performs the click and returns its promise, so callers have to await it.
 */
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).click();
/**
 * Retries until no dialog is left in the page. Without the wait, the next look could catch a
 * dialog that is still closing.
 */
const dialogIsGone = (page: Page) => expect(page.getByRole('dialog')).toHaveCount(0);

// Each walk passes many screens.
test.describe.configure({ timeout: 180_000 });

/**
 * The offset is part of the string, so the instant is the same whatever time zone the tests run
 * in: 11:00 at -07:00 is 18:00 UTC.
 */
const LATE_MORNING = '2026-06-21T11:00:00-07:00';

/** Signs in on a summer's day, with the simulated clock stopped. */
async function enter(page: Page, simulator: Simulator, account: string) {
  // The clock is set before signing in, so that the first data the app loads already belongs to
  // the fixed time.
  await simulator.setClock(LATE_MORNING, 0);
  await signIn(page, account);
}

/**
 * Filtering by text accepts part of a label and ignores case, and first() settles for the earliest
 * match, so a search for Cellar could also open a circuit called Wine cellar. The check of the
 * name field demands the exact value and so fails the test if the wrong circuit opened. It also
 * serves as the wait for the circuit's screen.
 */
async function openCircuit(page: Page, name: string) {
  await page
    .getByTestId(/^space-status-button-/)
    .filter({ hasText: name })
    .first()
    .click();
  await expect(page.getByRole('textbox', { name: 'Name' })).toHaveValue(name);
}

/**
 * A click on the alert itself closes it. The wait for it to be hidden keeps it out of the next
 * look and off the controls beneath it.
 */
async function dismissNotice(page: Page) {
  await page.getByTestId('dropdown-alert').click();
  await expect(page.getByTestId('dropdown-alert')).toBeHidden();
}

/**
 * Waits for the screen to be removed and not merely covered. If the old circuit stayed in the
 * page, the Name field that openCircuit checks next could match twice.
 */
async function leave(page: Page, screen: string) {
  await page.getByTestId('navigation-back-button').click();
  await expect(page.getByTestId(screen)).toHaveCount(0);
}

test('circuits, Areas and panels', async ({ page, simulator }) => {
  await enter(page, simulator, 'breakers@example.com');
  await tab(page, 'Circuits');
  await look(page, 'circuits-by-activity');
  await page.getByRole('searchbox').fill('cottage');
  await expect(page.getByRole('heading', { name: 'Results for cottage' })).toBeVisible();
  await look(page, 'circuits-search');
  await button(page, 'Go Back').click();

  await button(page, 'Send breaker map').click();
  await look(page, 'circuits-breaker-map');
  // Turns the offer down, so the walk goes on without sending the map.
  await inDialog(page, 'Not right now').click();
  await dialogIsGone(page);

  await tab(page, 'By Area');
  await expect(button(page, 'Add an Area')).toBeVisible();
  await look(page, 'circuits-no-areas');
  await button(page, 'Add an Area').click();
  await look(page, 'circuits-new-area');
  // Two circuits are ticked and no name is typed, yet the saved Area is expected to be called Area
  // 1: the default name is part of what is checked here.
  for (const name of ['Kitchen', 'Laundry']) {
    await page.getByRole('checkbox', { name, exact: true }).click();
  }
  await button(page, 'Save Changes').click();
  await dismissNotice(page);
  await expect(page.getByTestId('room-name-info')).toHaveText('Area 1');
  await look(page, 'circuits-by-area');
  await page.getByRole('link', { name: 'Edit Area 1' }).click();
  await look(page, 'circuits-edit-area');
  await button(page, 'Delete Area').click();
  await look(page, 'circuits-delete-area');
  // Cancelling keeps the Area, which the next steps still need: they change it to provoke the
  // warning about unsaved changes.
  await inDialog(page, 'Cancel').click();
  // Laundry was ticked when the Area was made, so this click takes it out again. That pending
  // change is what makes Close ask before leaving.
  await page.getByRole('checkbox', { name: 'Laundry', exact: true }).click();
  await button(page, 'Close').click();
  await look(page, 'circuits-unsaved-area');
  await inDialog(page, "Don't Save Changes").click();

  await tab(page, 'In Panel');
  await expect(page.getByText('Panel Breakers')).toBeVisible();
  await look(page, 'circuits-in-panel');
  await button(page, 'Select a panel view').click();
  await look(page, 'circuits-choose-panel');
  await page.getByRole('dialog').getByText('House').click();
  await dialogIsGone(page);
  await button(page, 'Edit').click();
  await page.getByRole('textbox', { name: 'Name' }).fill('Cottage');
  await button(page, 'Save').click();
  await look(page, 'circuits-panel-name-taken');
});

test('one circuit and its appliances', async ({ page, simulator }) => {
  await enter(page, simulator, 'switches@example.com');
  await openCircuit(page, 'Television');
  await expect(page.getByText('Of your total home consumption')).toBeVisible();
  await look(page, 'circuit-with-appliances');
  await button(page, 'View History').scrollIntoViewIfNeeded();
  await look(page, 'circuit-history');
  await button(page, 'Add').click();
  await look(page, 'circuit-appliances');
  await page.getByRole('searchbox').fill('lamp');
  await look(page, 'circuit-appliances-search');
  await button(page, 'Change the icon of lamp').click();
  await look(page, 'circuit-appliances-icons');
  // Picking an icon leaves a change that has not been saved, so Close is answered by a dialog. The
  // change is then thrown away, and the walk can go back to the list of circuits.
  await page.getByRole('radio', { name: 'lamp', exact: true }).click();
  await button(page, 'Close').click();
  await look(page, 'circuit-appliances-unsaved');
  await inDialog(page, "Don't Save Changes").click();
  await leave(page, 'circuit-dashboard-scroll-view');

  await openCircuit(page, 'Pool pump');
  await look(page, 'circuit-without-appliances');
  // The switch does not act at once: a dialog comes first, and the state label is expected to read
  // Off after I Understand has been pressed.
  await page.getByRole('switch').click();
  await look(page, 'circuit-safety');
  await inDialog(page, 'I Understand').click();
  await expect(page.getByTestId('circuit-dashboard-state-label')).toHaveText('Off');
  await button(page, 'Dismiss').click();
  await look(page, 'circuit-off');
  await leave(page, 'circuit-dashboard-scroll-view');

  await openCircuit(page, 'Cellar');
  // The same switch is met by an alert here and not by the safety dialog. The alert is awaited
  // before the look and left open, as the test ends with it.
  await page.getByRole('switch').click();
  await expect(page.getByTestId('dropdown-alert')).toBeVisible();
  await look(page, 'circuit-locked');
});

test("a charger's circuit", async ({ page, simulator }) => {
  await enter(page, simulator, 'two-chargers@example.com');
  await tab(page, 'Circuits');
  // The search narrows the list before openCircuit picks from it. With more than one match
  // openCircuit takes the first, so the order of the results decides which charger is shown.
  await page.getByRole('searchbox').fill('EV charger');
  await openCircuit(page, 'EV charger');
  await look(page, 'circuit-charger');
});

test('appliance monitoring', async ({ page, simulator }) => {
  // One locator serves three different screens, since it is resolved again at each click. Its
  // exact name also keeps it from matching the dialog's Continue editing button.
  const next = button(page, 'Continue');
  await enter(page, simulator, 'monitoring@example.com');
  await page.getByRole('button', { name: /^Enroll/ }).click();
  await look(page, 'monitoring-list');
  await button(page, 'Fridge').click();
  await look(page, 'monitoring-form');
  await page.getByRole('radio', { name: 'None of these' }).click();
  await page.getByRole('textbox').first().fill('2a');
  // Filling a field leaves the focus in it. Blurring it lets the form react to a finished entry,
  // and the look is taken after that.
  await page.getByRole('textbox').first().blur();
  await look(page, 'monitoring-by-hand');
  await button(page, 'Close').click();
  await look(page, 'monitoring-exit');
  await inDialog(page, 'Continue editing').click();
  await dialogIsGone(page);

  await page.getByRole('radio', { name: 'Fridge with just 2 doors' }).click();
  // The answer is sought inside its own question, because Yes is a name that other groups of radio
  // buttons on the form may share.
  await page
    .getByRole('radiogroup', { name: /make ice/ })
    .getByRole('radio', { name: 'Yes' })
    .click();
  await page.getByRole('textbox', { name: /How old/i }).fill('12');
  await look(page, 'monitoring-answered');
  await next.click();
  await look(page, 'monitoring-brands');
  await page.getByRole('radio', { name: 'Other' }).click();
  await page.getByRole('textbox', { name: 'Brand Name' }).fill('North Wind');
  await look(page, 'monitoring-other-brand');
  await next.click();
  await expect(button(page, 'Fridge, enrolled')).toBeVisible();
  // The enrolled entry may show while the question about the brand is still on its way out, so
  // both conditions are awaited before the look.
  await expect(page.getByText(/Select the brand/)).toHaveCount(0);
  await look(page, 'monitoring-enrolled');
  await next.click();
  await look(page, 'monitoring-thanks');
});

test('backup priorities', async ({ page, simulator }) => {
  await enter(page, simulator, 'priorities@example.com');
  await page.getByTestId('battery-backup-flow-card').click();
  const pager = page.getByTestId('backup-priorities-modal-pager');
  await page.getByTestId('backup-priorities-first-touch').click();
  await expect(pager).toBeVisible();
  // Each round looks first and turns the page afterwards, so the key is pressed four times for
  // four looks. The press after the fourth look moves on from that page, and Exit is clicked next.
  for (const number of [1, 2, 3, 4]) {
    await look(page, `backup-tutorial-${number}`);
    await pager.press('ArrowRight');
  }
  await inDialog(page, 'Exit').click();
  await dialogIsGone(page);
  await look(page, 'backup-must-have');
  await button(page, /^right now at/).click();
  await look(page, 'backup-charge');
  // The choice itself closes the dialog; no further button is pressed, and the next line waits for
  // it to go.
  await page.getByRole('radio', { name: 'With a full battery' }).click();
  await dialogIsGone(page);

  const carousel = page.getByTestId('bucket-carousel');
  await carousel.press('ArrowRight');
  await button(page, /^Move Laundry to Must have/).click();
  await look(page, 'backup-brownout');
  await page.keyboard.press('Escape');
  await dialogIsGone(page);
  // The carousel ignores the key until it has come to rest, and a busy browser may turn it back
  // even after that, so the key may be needed again.
  await expect(async () => {
    // A failure at any step of this block starts it again from the key press. The limits of 1
    // second for the view and 5 seconds each for the click and the dialog keep one bad attempt
    // short. Without them, a click on a page that was turned back could use up the time meant for
    // another try.
    await carousel.press('ArrowRight');
    const last = page.getByRole('group', { name: 'Non essential circuits' });
    await expect(last).toBeInViewport({ ratio: 0.9, timeout: 1000 });
    await button(page, /^Move Driveway charger to Nice/).click({ timeout: 5000 });
    await expect(inDialog(page, 'Cancel')).toBeVisible({ timeout: 5000 });
  }).toPass();
  await look(page, 'backup-swap-chargers');
  await inDialog(page, 'Cancel').click();
  await dialogIsGone(page);
  await look(page, 'backup-non-essential');
});

test('a battery to calibrate', async ({ page, simulator }) => {
  await enter(page, simulator, 'calibrating@example.com');
  await page.getByTestId('battery-backup-flow-card').click();
  await page.getByTestId('backup-priorities-first-touch').click();
  await inDialog(page, 'Exit').click();
  await dialogIsGone(page);
  await look(page, 'backup-calibrating');
  await page.getByRole('link', { name: /is calibrating with your battery/ }).click();
  await look(page, 'battery-calibration');
  await page.getByTestId('calibrate-battery-charge').click();
  // This entry is there for the look at the open form; the 42 filled in further down replaces it,
  // since fill clears the field first.
  await page.getByTestId('calibrate-battery-charge-input').fill('150');
  await page.getByTestId('calibrate-battery-mode').click();
  await look(page, 'battery-calibration-open');
  await page.getByRole('radio', { name: 'Full backup' }).click();
  await page.getByTestId('calibrate-battery-charge-input').fill('42');
  // The save button is brought into view but not pressed. The charge and the mode therefore stay
  // unsaved, which the last step of this test depends on.
  await page.getByTestId('calibrate-battery-save-button').scrollIntoViewIfNeeded();
  await look(page, 'battery-calibration-end');
  await page.getByRole('link', { name: 'How do I find this information?' }).click();
  await look(page, 'battery-information');
  await page.getByTestId('calibrate-battery-information-back-button').scrollIntoViewIfNeeded();
  await look(page, 'battery-information-end');
  await page.getByTestId('calibrate-battery-information-back-button').click();
  // The button before this returns from the information page to the form. Going back in the
  // browser then tries to leave the form itself, with its changes still pending.
  await page.goBack();
  await look(page, 'battery-calibration-unsaved');
});

test('the gateway of a battery', async ({ page, simulator }) => {
  // Triples the time limit set for this file, from 180 seconds to 540, for this test alone.
  test.slow();
  await enter(page, simulator, 'gateway@example.com');
  await button(page, /Your battery needs its password/).click();
  await look(page, 'battery-gateway');
  await button(page, 'Change or forgot password').click();
  await look(page, 'battery-gateway-help');
  await button(page, 'Done').click();
  await page.getByTestId('powerwall-password-input').fill('Gateway-Local-1');
  await button(page, 'Update').click();
  await expect(page.getByText('Thanks for updating your password!')).toBeVisible();
  await look(page, 'battery-gateway-verifying');
});

test('a connected gateway', async ({ page, simulator }) => {
  await enter(page, simulator, 'first-gateway@example.com');
  // This account's gateway is reached by way of the settings, while the previous test starts from
  // a button that asks for the password.
  await page.getByTestId('tab-bar-settings-stack-button').click();
  await page.getByTestId('more-menu-all-settings').click();
  await page.getByTestId('tesla-powerwall').click();
  await look(page, 'battery-gateway-connected');
});

test('a battery out of reach', async ({ page, simulator }) => {
  await enter(page, simulator, 'lost-battery@example.com');
  await page.getByTestId('battery-backup-flow-card').click();
  await page.getByTestId('backup-priorities-first-touch').click();
  await inDialog(page, 'Exit').click();
  await dialogIsGone(page);
  await look(page, 'backup-lost');
  await page.getByRole('link', { name: /We lost communication/ }).click();
  await look(page, 'battery-lost');
  await button(page, 'Go off-grid').click();
  // Going off-grid takes two steps: the button opens a choice, and the text picked here answers
  // it. The last known state is then expected to follow the answer.
  await page.getByText('Your home is off-grid').click();
  await expect(page.getByTestId('last-known-state')).toHaveText('Off-grid');
  await look(page, 'battery-lost-off-grid');
});
