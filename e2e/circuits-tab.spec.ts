/*
 * Checks the Circuits tab with its views by activity, by Area and by panel, and the search that
 * runs across them. The tests edit Areas and panel names, and often delay the server's answer to
 * see what happens to input that arrives during a save. Others lose requests or take a panel
 * offline, to see what the lists say without data. The helpers at the top open a view or start an
 * edit, and leave it to the test to wait for the outcome.
 */
import type { Page } from '@playwright/test';
import { holdBack } from './holdBack';
import { loseRequests } from './loseRequests';
import { expect, signIn, test } from './simulator';

const breakers = 'breakers@example.com';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const view = (page: Page, name: string) => page.getByRole('tab', { name }).click();
const activityList = (page: Page) => page.getByTestId('activities-screen-scroll-view');
/**
 * Limited to the list, so that buttons elsewhere on the page aren't counted as circuits.
 */
const rows = (page: Page) => activityList(page).getByRole('button');
const nameField = (page: Page) => page.getByRole('textbox', { name: 'Name' });
const duplicateError = (page: Page) => page.getByText('This name already exists');

async function openCircuits(page: Page, account: string) {
  await signIn(page, account);
  // The home screen must have its circuits before the tab is opened, so that the tests start from
  // a loaded home and not from one that is still arriving.
  await expect(page.getByTestId(/^space-status-button-/).first()).toBeVisible();
  await page.getByRole('tab', { name: 'Circuits' }).click();
  await expect(rows(page).first()).toBeVisible();
}

/**
 * Leaves the name typed but not saved. The caller decides whether it goes out by Enter, by a save
 * button or by the question on closing.
 */
async function typeName(page: Page, name: string) {
  await button(page, 'Edit').click();
  await nameField(page).fill(name);
}

test('an Area is made, renamed and deleted', async ({ page }) => {
  await signIn(page, breakers);
  await page.getByRole('link', { name: 'View All Circuits' }).click();
  await view(page, 'By Area');
  await expect(page.getByText('Areas make energy personal')).toBeVisible();
  // `exact` matters, because names match by part and without regard to case: "Kitchen" would also
  // find "Cottage kitchen".
  const choose = (name: string) => page.getByRole('checkbox', { name, exact: true }).click();
  const areas = page.getByTestId('room-name-info');

  await button(page, 'Add an Area').click();
  await expect(nameField(page)).toHaveValue('Area 1');
  // The proposed name alone is no reason to save: the button stays disabled until a circuit is
  // chosen.
  await expect(button(page, 'Save Changes')).toBeDisabled();
  // An absence is proved only once the editor is there, which the two checks before this one make
  // sure of.
  await expect(page.getByRole('checkbox', { name: 'Cottage lights' })).toHaveCount(0);
  await choose('Kitchen');
  await expect(page.getByText('1 circuit selected')).toBeVisible();
  await button(page, 'Save Changes').click();
  await expect(areas).toHaveText(['Area 1']);

  await button(page, 'Add an Area').click();
  await expect(nameField(page)).toHaveValue('Area 2');
  await choose('Laundry');
  // The spaces are cut off before names are compared, so this counts as a second "Area 1". The
  // refused save keeps the editor open with the choice of Laundry, and the next try saves both.
  await typeName(page, ' Area 1 ');
  await button(page, 'Save Changes').click();
  await expect(duplicateError(page)).toBeVisible();
  await nameField(page).fill('Cellar');
  await button(page, 'Save Changes').click();
  await expect(areas).toHaveText(['Area 1', 'Cellar']);

  // A name that is still being typed is saved with the circuits.
  await page.getByRole('link', { name: 'Edit Area 1' }).click();
  await choose('Television');
  await typeName(page, 'Ground floor ');
  await button(page, 'Close').click();
  // The editor behind the dialog has a button of the same name, so the search is limited to the
  // dialog.
  await page.getByRole('dialog').getByRole('button', { name: 'Save Changes', exact: true }).click();
  await expect(areas).toHaveText(['Ground floor', 'Cellar']);
  // The array fixes number and order: Kitchen and Television stand under the first Area, Laundry
  // under the second.
  await expect(page.getByTestId(/^room-.*-space-/)).toHaveText([
    /Kitchen/,
    /Television/,
    /Laundry/,
  ]);

  await page.getByRole('link', { name: 'Edit Cellar' }).click();
  await typeName(page, 'Utility room');
  // Enter saves the name by itself and leaves the editor open, so the Area can be deleted from the
  // same screen.
  await nameField(page).press('Enter');
  await expect(page.getByText('Utility room have been updated.')).toBeVisible();
  await button(page, 'Delete Area').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Delete Area' }).click();
  await expect(page.getByText('Utility room have been deleted.')).toBeVisible();
  await expect(areas).toHaveText(['Ground floor']);

  // An Area needs a name, and the app offers to save a change of the name alone.
  await page.getByRole('link', { name: 'Edit Ground floor' }).click();
  await typeName(page, ' ');
  await button(page, 'Save Changes').click();
  await expect(page.getByText("This field can't be empty")).toBeVisible();
  await nameField(page).fill('Downstairs');
  await button(page, 'Close').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Save Changes', exact: true }).click();
  await expect(areas).toHaveText(['Downstairs']);

  // The editor must have closed before the back button is pressed, so that the press leaves the
  // list of Areas.
  await expect(page.getByTestId('rooms-dashboard')).toHaveCount(0);
  await page.getByTestId('navigation-back-button').click();
  await expect(page.getByTestId('circuits-dashboard')).toHaveCount(0);
});

test('an Area that is being saved is left without a question', async ({ page }) => {
  await openCircuits(page, 'sunny@example.com');
  await view(page, 'By Area');
  const choose = (name: string) => page.getByRole('checkbox', { name, exact: true }).click();
  // Opens the editor, chooses a circuit and starts a save whose answer is held back. It returns
  // the function that lets the answer through. The hold is in place before the click, otherwise
  // the request could slip past it.
  const change = async (name: string) => {
    await page.getByRole('link', { name: 'Edit Kitchen' }).click();
    await choose(name);
    const answer = await holdBack(page, '**/graphql', 'mutation updateRoom');
    await button(page, 'Save Changes').click();
    return answer;
  };
  let answer = await change('Washer');
  await button(page, 'Close').click();
  // The editor must close while the answer is still held, which shows that it doesn't wait for the
  // save. The message about the update follows once the answer is in.
  await expect(page.getByTestId('rooms-dashboard')).toHaveCount(0);
  answer();
  await expect(page.getByText('Kitchen have been updated.')).toBeVisible();

  // A circuit that is chosen during the save isn't part of it, so the app asks whether to save it.
  answer = await change('Media wall');
  await choose('Dryer');
  await button(page, 'Close').click();
  // "Close" was pressed during the save, so the question can settle only after the answer. The
  // loading indicator must be gone before the dialog's button is pressed.
  answer();
  await expect(page.getByTestId('rooms-dashboard-loading-indicator')).toHaveCount(0);
  await page.getByRole('dialog').getByRole('button', { name: 'Save Changes', exact: true }).click();
  await expect(page.getByTestId('rooms-dashboard')).toHaveCount(0);
  await expect(page.getByTestId(/^room-.*-space-/).filter({ hasText: 'Dryer' })).toBeVisible();
});

test('what is chosen while an Area is being made is saved too', async ({ page }) => {
  await openCircuits(page, 'breakers@example.com');
  await view(page, 'By Area');
  const choose = (name: string) => page.getByRole('checkbox', { name, exact: true }).click();
  // Works like `change` in the test above, but holds back the request that creates an Area, which
  // has no Area on the server to refer to yet.
  const make = async (name: string) => {
    await button(page, 'Add an Area').click();
    await choose(name);
    const answer = await holdBack(page, '**/graphql', 'mutation createRoom');
    await button(page, 'Save Changes').click();
    return answer;
  };
  let answer = await make('Kitchen');
  await choose('Television');
  answer();
  await expect(page.getByText('Area 1 have been added.')).toBeVisible();
  // The first save carried Kitchen alone. Television, chosen while it was under way, must still
  // count as unsaved, and this second save adds it to the same Area.
  await button(page, 'Save Changes').click();
  await expect(page.getByTestId(/^room-.*-space-/)).toHaveText([/Kitchen/, /Television/]);

  // The new Area is changed, not made twice.
  answer = await make('Laundry');
  await typeName(page, 'Cellar');
  answer();
  // The message names the Area as it was sent, "Area 2", although "Cellar" is already in the
  // field. The new name goes out with the save on closing, and two Areas in the final list mean
  // that no third was created.
  await expect(page.getByText('Area 2 have been added.')).toBeVisible();
  await button(page, 'Close').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Save Changes', exact: true }).click();
  await expect(page.getByTestId('room-name-info')).toHaveText(['Area 1', 'Cellar']);
});

test('the tab stays live when it follows the list on the home screen', async ({
  page,
  simulator,
}) => {
  const account = 'switches@example.com';
  await signIn(page, account);
  await page.getByRole('link', { name: 'View All Circuits' }).click();
  // A locator is looked up anew at each use, so this one serves the list opened from the home
  // screen and the one under the tab.
  const pump = rows(page).filter({ hasText: 'Pool pump' });
  await expect(pump).toContainText('On');
  await page.getByRole('tab', { name: 'Circuits' }).click();
  await expect(pump).toContainText('On');
  await simulator.steer('load-management', { account, isActive: true });
  // No click brings this change about, so the list has to pick it up by itself and gets up to 15
  // seconds for it.
  await expect(pump).toContainText('Paused', { timeout: 15_000 });
});

test('two panels are shown and renamed, each under its own name', async ({ page, simulator }) => {
  await openCircuits(page, breakers);
  await view(page, 'In Panel');
  await expect(page.getByTestId(/^outside-load-/)).toHaveText([/Well house/, /Cider barn/]);
  // A breaker's text runs together without spaces: name, rating, state and power, as in "Heat
  // pump40AOn1,250W". The anchors make sure that nothing else stands in it.
  await expect(page.getByTestId('panel-breaker-1')).toHaveText(/^Heat pump40AOn[\d,]+W$/);
  await expect(page.getByTestId('panel-breaker-9')).toHaveText('SolarIQ8');
  await expect(page.getByTestId('panel-breaker-12')).toHaveText('BatteryaPower');

  // "Cottage" is the other panel's name, and the space at the end doesn't make it a new one.
  await typeName(page, 'Cottage ');
  await button(page, 'Save').click();
  await expect(duplicateError(page)).toBeVisible();
  await nameField(page).fill('');
  await button(page, 'Save').click();
  await expect(page.getByText("This field can't be empty")).toBeVisible();

  // The answer to the new name waits until the other panel is shown.
  let letAnswer = () => {};
  const otherIsShown = new Promise<void>((resolve) => {
    letAnswer = resolve;
  });
  // Holds the renaming request itself, not just its answer, until the second panel is on the
  // screen. Other requests go on at once, otherwise that panel couldn't load.
  await page.route('**/graphql', async (route) => {
    if (route.request().postData()?.includes('mutation UpdatePanel')) await otherIsShown;
    await route.continue();
  });
  await nameField(page).fill('Farmhouse');
  await button(page, 'Save').click();
  await button(page, 'Select a panel view').click();
  await page.getByRole('dialog').getByText('Cottage').click();
  // Breaker 1 now belongs to the other panel, which proves the change of view. Only then is the
  // first panel's save let through.
  await expect(page.getByTestId('panel-breaker-1')).toContainText('Cottage kitchen');
  letAnswer();
  // "Save" is disabled until the other panel's new name is saved, so the click on it waits for that.
  await button(page, 'Edit').click();
  // Saves the second panel with its name untouched. The checks below show that "Farmhouse" went to
  // the first panel and didn't spill over into this one's field.
  await button(page, 'Save').click();
  await button(page, 'Select a panel view').click();
  await expect(page.getByRole('dialog').getByText('Farmhouse')).toBeVisible();
  await expect(page.getByRole('dialog').locator('[aria-current=true]')).toHaveText('Cottage');
  await expect(page.getByTestId('editable-text-input')).toHaveValue('Cottage');
  await page.getByRole('dialog').getByText('Farmhouse').click();
  await expect(nameField(page)).toHaveValue('Farmhouse');

  await button(page, 'Send breaker map').click();
  await expect(page.getByText(`your WEXO Panel to ${breakers}`)).toBeVisible();
  await button(page, 'Yes, send new breaker map').click();
  await expect(page.getByText('New breaker map sent')).toBeVisible();
  const maps = await simulator.steer<object[]>('breaker-maps', { account: breakers });
  // Sets make the order of the maps irrelevant, and their members are compared by content. Equal
  // objects aren't merged in a set, so a map that was sent twice would still make the sizes
  // differ.
  expect(new Set(maps)).toEqual(
    new Set(['Farmhouse', 'Cottage'].map((panel) => ({ panel, to: [breakers] }))),
  );
});

test.describe('without a connection', () => {
  test.use({ expectedErrors: [/Failed to load resource/] });

  test('no breaker is called empty before its hardware is known', async ({ page }) => {
    await openCircuits(page, breakers);
    // Set up after the tab has loaded and before the panel view is opened, so it hits the first
    // question about the panel. The bracket ends the query's name, so longer names that begin the
    // same way aren't caught.
    await loseRequests(page, 'query getPanel(');
    await view(page, 'In Panel');
    await expect(page.getByText('Your panel could not be loaded.')).toBeVisible();
    // Checked once the error is visible. Until the hardware is known, a breaker without a circuit
    // could still hold solar or a battery, as breaker 9 turns out to do.
    await expect(page.getByText('Empty')).toHaveCount(0);
    // Lets requests through again, so that the next try can succeed.
    await page.unrouteAll();
    await button(page, 'Try Again').click();
    await expect(page.getByTestId('panel-breaker-9')).toHaveText('SolarIQ8');
  });

  test('a panel that could not be loaded is there when the user comes back', async ({ page }) => {
    await openCircuits(page, breakers);
    await loseRequests(page, 'query getPanel(');
    await view(page, 'In Panel');
    await expect(page.getByText('Your panel could not be loaded.')).toBeVisible();
    await page.getByRole('tab', { name: 'Feed' }).click();
    await page.unrouteAll();
    // Nobody presses "Try Again" here: coming back to the tab must be enough to load the panel.
    await page.getByRole('tab', { name: 'Circuits' }).click();
    await expect(page.getByTestId('panel-breaker-9')).toHaveText('SolarIQ8');
  });

  test("a panel's new name is taken back", async ({ page }) => {
    await openCircuits(page, breakers);
    await view(page, 'In Panel');
    await loseRequests(page, 'mutation UpdatePanel');
    await typeName(page, 'Farmhouse ');
    await button(page, 'Save').click();
    await expect(page.getByRole('dialog')).toContainText('may or may not have been done');
    // The request was lost, so the field must return to "House", the name from before the edit.
    await expect(nameField(page)).toHaveValue('House');
  });
});

test('each view keeps its place, and the search looks through all panels', async ({ page }) => {
  await openCircuits(page, 'manor@example.com');
  const offset = () => activityList(page).evaluate((list) => list.scrollTop);
  await activityList(page).evaluate((list) => {
    // The browser limits `scrollTop` to the length of the content, so finding exactly 6000 again
    // later also shows that the list is that long.
    list.scrollTop = 6000;
  });
  await expect.poll(() => rows(page).count()).toBeGreaterThan(25);
  await view(page, 'By Area');
  await expect(page.getByTestId('room-name-info')).toHaveText('North kitchen');
  await view(page, 'By Activity');
  await expect.poll(offset).toBe(6000);
  // Choosing the view that is already shown scrolls it to the top, while coming from another view
  // restores its place.
  await view(page, 'By Activity');
  await expect.poll(offset).toBe(0);

  await view(page, 'In Panel');
  // Both words have to match, in either case: "STUDY fin" finds nothing, although "study" alone
  // would have hits, and "STUDY fan" finds "Lake study fan".
  await page.getByRole('searchbox').fill('STUDY fin');
  await expect(page.getByText('No circuits found')).toBeVisible();
  await page.getByRole('searchbox').fill('STUDY fan');
  await expect(page.getByRole('heading', { name: 'Results for STUDY fan' })).toBeVisible();
  // The results replace the views, so the tab of the panel view is gone for as long as the search
  // lasts.
  await expect(page.getByRole('tab', { name: 'In Panel' })).toHaveCount(0);
  await expect(rows(page)).toHaveCount(8);
  await rows(page).filter({ hasText: 'Lake wing' }).click();
  await expect(nameField(page)).toHaveValue('Lake study fan');

  await page.getByTestId('navigation-back-button').click();
  await expect(nameField(page)).toHaveCount(0);
  // Leaving the search clears its text and returns to the view it was started from, here the one
  // with the breakers.
  await page.getByTestId('circuits-dashboard').getByRole('button', { name: 'Go Back' }).click();
  await expect(page.getByRole('searchbox')).toHaveValue('');
  await expect(page.getByText('Panel Breakers')).toBeVisible();
});

test('an offline panel says once why its circuits have neither state nor switch', async ({
  page,
  simulator,
}) => {
  const account = 'two-panels@example.com';
  // Raised before the sign-in, so the app finds the panel offline at its first look.
  await simulator.raiseFault({ account, code: 'PT_OFFLINE', panel: 1 });
  await openCircuits(page, account);
  const note = page.getByText('We cannot connect to the panel');
  await expect(note).toHaveText('Guest panel: We cannot connect to the panel');
  const row = (name: string) => rows(page).filter({ hasText: name });
  await expect(row('Refrigerator')).toContainText('On');
  // A plain string has to match the whole text. The row is the circuit's name and its panel's,
  // with no state and no power between or after them.
  await expect(row('Guest heat')).toHaveText('Guest heatGuest panel');

  await row('Guest heat').click();
  await expect(nameField(page)).toHaveValue('Guest heat');
  // On the circuit's own screen the note doesn't name the panel. `last()` picks this one, since
  // the list's note may still be in the page below.
  await expect(note.last()).toHaveText('We cannot connect to the panel');
  await expect(page.getByRole('switch')).toHaveCount(0);
  await simulator.clearFault({ account });
  // The switch must come back without a reload, which may take a while.
  await expect(page.getByRole('switch', { name: 'Guest heat' })).toBeChecked({ timeout: 15_000 });
  await expect(note).toHaveCount(0);
});
