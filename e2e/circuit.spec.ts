/*
 * Checks the screen of a single circuit against a simulated home: switching, renaming, its
 * appliances, its history and its charger card. Most tests sign in, reach the circuit through the
 * home screen, the Circuits tab or a link, act on it, and compare what the page shows with what
 * the simulator holds. Several tests hold back, lose or refuse a request on purpose, to see what
 * the screen says when the outcome is uncertain. Such a disturbance has to be set up before the
 * click that sends the request.
 */
import type { Page } from '@playwright/test';
import { loseAnswers, loseRequests } from './loseRequests';
import { pressEscape } from './pressEscape';
import { expect, type Simulator, signIn, test } from './simulator';

const account = 'switches@example.com';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const nameField = (page: Page) => page.getByRole('textbox', { name: 'Name' });
const stateLabel = (page: Page) => page.getByTestId('circuit-dashboard-state-label');

/**
 * Reads the simulator's own record of the account's first home, so a test can tell a real change
 * from one that merely shows on the screen. The result is undefined when no circuit has this name,
 * which the wait for a new name relies on.
 */
async function inModel(simulator: Simulator, name: string) {
  const [home] = await simulator.state(account);
  return home?.circuits.find((circuit) => circuit.name === name);
}

/**
 * Matches a part of the text, so it fits the whole dialog as well as a single paragraph in it.
 */
const DOUBT = /may or may not have been done/;

/** Closes the alert that a circuit may or may not have been switched. No second one may follow. */
async function closeDoubt(page: Page) {
  await expect(page.getByRole('dialog')).toHaveText(DOUBT);
  await button(page, 'Okay').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

/** Opens a circuit from the home screen, and returns its switch. */
async function open(page: Page, name: string) {
  await page
    .getByTestId(/^space-status-button-/)
    .filter({ hasText: name })
    .click();
  // The name in the field proves that the circuit's screen has arrived, so the caller doesn't act
  // on the home screen by mistake.
  await expect(nameField(page)).toHaveValue(name);
  return page.getByRole('switch', { name });
}

/**
 * Returns as soon as Enter is pressed. Whether the name is kept, refused or taken back is for the
 * caller to wait for.
 */
async function rename(page: Page, name: string) {
  await button(page, 'Edit').click();
  await nameField(page).fill(name);
  await nameField(page).press('Enter');
}

async function leave(page: Page) {
  await page.getByTestId('navigation-back-button').click();
  // Waits until the circuit's screen is gone, so that the next click lands on the screen below it.
  await expect(stateLabel(page)).toHaveCount(0);
}

test('a circuit is turned off and on, and the home follows', { tag: '@tour' }, async ({
  page,
  simulator,
}) => {
  await signIn(page, account);
  const pump = await open(page, 'Pool pump');
  const power = page.getByTestId('circuit-dashboard-measurement-value');
  // Takes digits and thousands commas, as in "1,250W". "0W" would pass here too, while the check
  // after switching on again demands a first digit from 1 to 9.
  await expect(power).toHaveText(/^[\d,]+W$/);
  await expect(page.getByText('Of your total home consumption')).toBeVisible();

  await pump.click();
  await expect(page.getByText('For your safety')).toBeVisible();
  // The warning comes before the command: until the user confirms, the circuit in the model must
  // still be on.
  expect((await inModel(simulator, 'Pool pump'))?.on).toBe(true);
  // This button confirms and also silences the warning, so the later clicks in this test switch at
  // once. "I Understand" confirms just the one time, which is why other tests press it again for a
  // second switching.
  await button(page, "Don't Remind me Again").click();
  await expect.poll(() => inModel(simulator, 'Pool pump')).toMatchObject({ on: false, power: 0 });
  await expect(stateLabel(page)).toHaveText('Off');
  // A circuit that is off has no reading at all, not a reading of zero.
  await expect(power).toHaveCount(0);

  await pump.click();
  await expect.poll(() => inModel(simulator, 'Pool pump')).toMatchObject({ on: true });
  await expect(power).toHaveText(/^[1-9][\d,]*W$/);

  // No safety warning any more. The service accepts this command, but the panel ignores it.
  await simulator.nextCommand('ignored', { name: 'setSpaceState' });
  await pump.click();
  await closeDoubt(page);
  // The ignored command was to turn the pump off. The switch must return to on and be usable
  // again, not stay at the state that was asked for.
  await expect(pump).toBeEnabled();
  await expect(pump).toBeChecked();
});

test('a list that asked before the panel has switched asks again', async ({ page }) => {
  await signIn(page, account);
  await page.getByRole('tab', { name: 'Circuits' }).click();
  const row = page.getByTestId('activities-screen-scroll-view').getByRole('button', {
    name: 'Pool pump',
  });
  await row.click();

  // The empty function is a placeholder. A promise runs its executor at once, so the real resolver
  // is in place before a request can reach the route below.
  let letSwitch = () => {};
  const hasLeft = new Promise<void>((resolve) => {
    letSwitch = resolve;
  });
  let questions = 0;
  // Puts two requests in a fixed order: the switch command waits for `letSwitch`, and the list's
  // questions are counted as they pass. The counter goes up only for `UserBranches`, because `&&`
  // stops before it for other requests. A handler that returns without settling its route leaves
  // that request pending.
  await page.route('**/graphql', async (route) => {
    const request = route.request().postData() ?? '';
    if (request.includes('mutation setSpaceState')) await hasLeft;
    // The list's first request gets no answer.
    if (request.includes('query UserBranches') && ++questions === 1) return;
    await route.fallback();
  });
  await page.getByRole('switch', { name: 'Pool pump' }).click();
  await button(page, 'I Understand').click();
  await leave(page);
  // The list must have asked while the command was still held, otherwise the test would prove
  // nothing. After the release the count has to go from 1 to at least 2. The first question stays
  // unanswered, so "Off" can't come from its answer.
  await expect.poll(() => questions).toBe(1);
  letSwitch();
  await expect.poll(() => questions).toBeGreaterThan(1);
  await expect(row).toContainText('Off');
});

test.describe('when switching fails', () => {
  // The browser logs this message for a request that is refused or aborted, and both happen here
  // on purpose.
  test.use({ expectedErrors: [/Failed to load resource/] });

  test('the switch shows what the panel has', async ({ page, simulator }) => {
    await signIn(page, account);
    const pump = await open(page, 'Pool pump');

    await simulator.nextCommand('refused', { name: 'setSpaceState' });
    await pump.click();
    await button(page, 'I Understand').click();
    // The alert may offer one or more of these buttons. `first()` is needed because waiting on a
    // locator that matches several elements is an error.
    await page
      .getByRole('button', { name: /Try Again|Go Back|Okay/ })
      .first()
      .waitFor();
    await pressEscape(page);
    // The switch, the label and the model must agree that the refused command changed nothing.
    await expect(pump).toBeChecked();
    await expect(stateLabel(page)).toHaveText('On');
    expect((await inModel(simulator, 'Pool pump'))?.on).toBe(true);

    // This time the panel switches, and its answer gets lost.
    await loseAnswers(page, 'setSpaceState');
    // The wait starts before the click and is awaited after it. Started later, it could miss a
    // request that fails quickly.
    const loss = page.waitForEvent(
      'requestfailed',
      (one) => !!one.postData()?.includes('setSpaceState'),
    );
    await pump.click();
    await button(page, 'I Understand').click();
    await loss;
    await closeDoubt(page);
    await expect(pump).toBeEnabled();
    // Here the command did reach the panel, so the switch must settle on off, although the app got
    // no answer to tell it so.
    await expect(pump).not.toBeChecked();
  });

  test('whoever has looked away finds the word about it', async ({ page }) => {
    await signIn(page, 'breakers@example.com');
    await page.getByRole('tab', { name: 'Circuits' }).click();
    // This circuit is on the second panel.
    const name = 'Cottage kitchen';
    const row = page.getByTestId('activities-screen-scroll-view').getByRole('button', { name });
    await row.click();

    let lose = () => {};
    const hasLeft = new Promise<void>((resolve) => {
      lose = resolve;
    });
    // Holds the switch command until the user has left the circuit, then aborts it. It doesn't get
    // to the panel, so the circuit is still on when its screen is opened again at the end.
    await page.route('**/graphql', async (route) => {
      if (!route.request().postData()?.includes('setSpaceState')) return route.fallback();
      await hasLeft;
      await route.abort();
    });
    await page.getByRole('switch', { name }).click();
    await button(page, 'I Understand').click();
    // While the command is under way the switch is locked, and the label keeps the last known
    // state instead of the one asked for.
    await expect(page.getByRole('switch', { name })).toBeDisabled();
    await expect(stateLabel(page)).toHaveText('On');
    await leave(page);
    lose();
    // The alert has to appear over the list, although the screen that sent the command is gone.
    await closeDoubt(page);
    await row.click();
    await expect(page.getByRole('switch', { name })).toBeChecked();
  });
});

test.describe('without a connection', () => {
  test.use({ expectedErrors: [/Failed to load resource/] });

  test('a new name is taken back', async ({ page }) => {
    await signIn(page, account);
    await open(page, 'Television');
    await loseRequests(page, 'mutation updateSpace');
    await rename(page, 'Den');
    await expect(page.getByText(DOUBT)).toBeVisible();
    // The save itself was lost, so the field falls back to the old name. In the next test just the
    // answer is lost, and the field must end with the new name without a reload.
    await expect(nameField(page)).toHaveValue('Television');
  });

  test('a new name that was saved all the same is shown by itself', async ({ page }) => {
    await signIn(page, account);
    await open(page, 'Television');
    await loseAnswers(page, 'mutation updateSpace');
    await rename(page, 'Den');
    await closeDoubt(page);
    await expect(nameField(page)).toHaveValue('Den');
  });
});

test("a link opens a circuit of the second panel, at that circuit's history", async ({
  page,
  simulator,
}) => {
  // Set before the sign-in, at one in the afternoon, so that the bar for 1am already belongs to
  // the past of that day.
  await simulator.setClock('2026-06-21T13:00:00-07:00');
  await signIn(page, 'breakers@example.com');
  const [home] = await simulator.state('breakers@example.com');
  // The fallback keeps the destructuring from throwing when the circuit isn't found. `spaceId` is
  // then undefined, `JSON.stringify` drops it, and the test fails at the check of the name.
  const { spaceId } = home?.circuits.find(({ name }) => name === 'Cottage kitchen') ?? {};
  // JSON's braces, quotes and colons must be escaped in a query: `{"spaceId":"a"}` becomes
  // `%7B%22spaceId%22%3A%22a%22%7D`.
  const filters = encodeURIComponent(JSON.stringify({ spaceId }));
  const follow = (key: string) =>
    page.goto(`/destination?destinationKey=${key}&buildingId=CURRENT&filters=${filters}`);

  await follow('CIRCUIT_ITEM.GRAPH');
  await expect(nameField(page)).toHaveValue('Cottage kitchen');
  await expect(button(page, 'View History')).toBeInViewport();
  // Going back from a circuit that a link opened leads to the list of circuits.
  await leave(page);
  await expect(page.getByRole('tab', { name: 'By Activity' })).toBeVisible();

  // A steady 120 W makes 0.12 kWh in an hour. The pattern takes 0.1 and 0.10 to 0.13, which leaves
  // room for rounding.
  await follow('CIRCUIT_CONSUMPTION');
  // Only this circuit draws a steady 120 W.
  await expect(
    page.getByTestId('dive-deeper').getByRole('img', { name: /^1am: 0\.1[0-3]? kWh/ }),
  ).toBeAttached();
  // The link went straight to the history, yet "Back" must lead to the circuit's own screen.
  await button(page, 'Back').click();
  await expect(nameField(page)).toHaveValue('Cottage kitchen');
});

test("a charger's circuit tells of its own vehicle, and leads to it", async ({ page }) => {
  test.slow();
  await signIn(page, 'two-chargers@example.com');
  await expect(page.getByText('Manage Charge').first()).toBeAttached();
  await page.getByRole('tab', { name: 'Circuits' }).click();
  const card = page.getByTestId('circuit-dashboard-wexo-drive-space-card');
  const openCharger = async (name: string) => {
    await page.getByRole('searchbox').fill(name);
    const rows = page.getByTestId('activities-screen-scroll-view').getByRole('button');
    // An array demands exactly one row with this name. It makes the click wait until the search
    // has narrowed the list, and `rows` would be ambiguous with more than one match.
    await expect(rows).toHaveText([new RegExp(name)]);
    await rows.click();
  };

  await openCharger('EV charger');
  await expect(card).toContainText('Drive is connected to your vehicle account');
  await card.getByRole('link', { name: 'Vehicle account' }).click();
  await expect(button(page, 'Disconnect vehicle')).toBeVisible();
  await page.goBack();
  await card.getByRole('button', { name: /^Tesla/ }).click();
  await expect(page.getByTestId('drive-page')).toBeVisible();
  await page.goBack();
  // The drive page must be gone before `leave` looks for the back button, so that the press acts
  // on the circuit's screen.
  await expect(page.getByTestId('drive-page')).toHaveCount(0);
  await leave(page);

  // A new charger asks for its vehicle first.
  await openCharger('Driveway charger');
  for (const name of ['Add vehicle', 'Other', 'Enter details manually']) {
    await button(page, name).click();
  }
  // The entries come in the order they are written: make, model, year. Enter must move the focus
  // to the next field, since the keys go to whatever has the focus. The year typed as 19 shows up
  // on the card as 2019.
  for (const [field, keys] of Object.entries({ make: 'Garage', model: 'Special', year: '19' })) {
    await expect(page.getByTestId(`vehicle-${field}-input`)).toBeFocused();
    await page.keyboard.type(keys);
    await page.keyboard.press('Enter');
  }
  await expect(card).toContainText('Special 2019');
  await card.getByRole('button', { name: 'Connect vehicle' }).click();
  await expect(button(page, 'Ford')).toBeVisible();
});

test('a switch that stands still says why', async ({ page, simulator }) => {
  test.slow();
  await signIn(page, account);
  // Clicks the switch, finds the reason and closes it with a click on its text. The last check
  // shows that the attempt left the circuit on in the model.
  const expectReason = async (name: string, reason: RegExp) => {
    await page.getByRole('switch', { name }).click();
    await page.getByText(reason).click();
    await expect(page.getByText(reason)).toBeHidden();
    expect((await inModel(simulator, name))?.on).toBe(true);
  };

  // `as const` keeps each pair a tuple. Without it, `name` and `reason` would both have the type
  // string or RegExp, and neither call below would compile.
  for (const [name, reason] of [
    ['Internet', /contains a router or modem/],
    ['Barn', /cannot be controlled by this WEXO panel/],
    ['Cellar', /bottom four tabs/],
  ] as const) {
    await open(page, name);
    await expectReason(name, reason);
    await leave(page);
  }

  // Load management and an outage begin while the circuit's screen is open.
  await open(page, 'Pool pump');
  await simulator.steer('load-management', { account, isActive: true });
  await expect(stateLabel(page)).toHaveText('Paused');
  // "Paused" is a matter of the label: `expectReason` still demands a circuit that is on in the
  // model.
  await expectReason('Pool pump', /until Kindra event has ended/);
  // Load management ends before the outage begins, so the label and the reason that follow belong
  // to the outage alone.
  await simulator.steer('load-management', { account, isActive: false });
  await simulator.setOutage(true, { account });
  await expect(stateLabel(page)).toHaveText('Off');
  await page.getByRole('switch').click();
  await expect(page.getByText(/cannot be turned on during an outage/)).toBeVisible();
});

test('a circuit is renamed, and its appliances are changed', async ({ page, simulator }) => {
  await signIn(page, account);
  await open(page, 'Television');
  const name = nameField(page);
  // "Barn" is another circuit of this account, so the name is taken.
  await rename(page, 'Barn');
  await expect(page.getByText('This name already exists')).toBeVisible();
  // A name of nothing but spaces counts as empty, and spaces around a name are cut off: "  Den "
  // is saved as "Den".
  await name.fill(' ');
  await name.press('Enter');
  await expect(page.getByText("This field can't be empty")).toBeVisible();
  await name.fill('  Den ');
  await button(page, 'Save').click();
  await expect(name).toHaveValue('Den');
  await expect.poll(() => inModel(simulator, 'Den')).toBeDefined();

  await button(page, 'Add').click();
  // A look at an appliance's icons doesn't deselect the appliance.
  await button(page, 'Change the icon of Television').click();
  await expect(page.getByRole('radio', { name: 'tv', exact: true })).toBeChecked();
  await expect(button(page, 'Save Changes')).toBeDisabled();
  await page.getByRole('searchbox').fill('');
  await expect(page.getByText('1 appliance selected')).toBeVisible();
  // One is deselected and one selected, so the count is 1 again: 1 - 1 + 1.
  await page.getByRole('checkbox', { name: 'Television' }).click();
  await page.getByRole('searchbox').fill('proj');
  await page.getByRole('checkbox', { name: 'Projector' }).click();
  await expect(page.getByText('1 appliance selected')).toBeVisible();
  await page.getByRole('searchbox').fill('Lava lamp');
  // No checkbox is clicked for the lava lamp. Picking an icon is enough to have it among the saved
  // appliances at the end.
  await button(page, 'Change the icon of Lava lamp').click();
  await page.getByRole('radio', { name: 'lamp', exact: true }).click();

  // Closing with unsaved changes brings up an alert, and the changes are saved from there.
  await button(page, 'Close').click();
  await page.getByTestId('alert-modal-button-save').click();
  await expect(page.getByText('Den appliances have been updated.')).toBeVisible();
  await expect(page.getByTestId(/^appliance-button-/)).toHaveText(['Projector', 'Lava lamp']);
});
