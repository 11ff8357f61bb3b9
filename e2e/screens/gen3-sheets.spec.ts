/*
 * Opens the sheets of the panel, the priority order, the settings and the home members, checks
 * each by its title and closes it again. The closing helper waits until no dialog is left, so the
 * next sheet cannot be confused with the previous one. Some sheets need a certain state first,
 * such as a paused breaker, a refused command or a full list, and the steps before them bring it
 * about.
 */
import type { Page } from '@playwright/test';
import { LATE_MORNING } from '../../simulator/remoteControl';
import { openSettings } from '../gen3';
import { goBack } from '../goBack';
import { look } from '../look';
import { expect, signIn, test } from '../simulator';

test.beforeEach(({ simulator }) => simulator.setClock(LATE_MORNING, 1));

const account = 'gen3-trouble@example.com';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/**
 * Leaves the sheet open, for cases where the next step presses something inside it.
 */
async function lookAt(page: Page, title: string, name: string) {
  await expect(page.getByRole('dialog', { name: title })).toBeVisible();
  await look(page, `gen3-sheets-${name}`);
}

/**
 * The last button of that name is taken, because screens beneath the sheet may have their own. The
 * name of the button can be passed in for a sheet that is closed by another one, as the error is
 * with Continue.
 */
async function lookAndClose(page: Page, title: string, name: string, close = 'Close') {
  await lookAt(page, title, name);
  await button(page, close).last().click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

/**
 * Takes the last match, so that the menu of the screen on top is opened when an earlier screen is
 * still in the page.
 */
const openMenu = (page: Page) => button(page, 'More').last().click();

test('the sheets of a panel and its breakers', async ({ page, simulator }) => {
  await signIn(page, account);
  await page.getByRole('tab', { name: 'Hardware' }).click();
  await expect(page.getByTestId('top-breaker').first()).toBeVisible();
  await button(page, 'Open the panel').click();

  await openMenu(page);
  await lookAt(page, 'Edit House panel', 'panel-menu');
  await button(page, 'Edit panel name').click();
  await lookAndClose(page, 'Edit panel name', 'panel-name');
  await openMenu(page);
  await button(page, 'Send breaker map').click();
  await lookAt(page, 'Send breaker map PDF', 'breaker-map');
  // The menu entry and the sheet's own button share this name; last() picks the one that comes
  // later in the document.
  await button(page, 'Send breaker map').last().click();
  await lookAndClose(page, 'Breaker map sent', 'breaker-map-sent');

  // Breakers 13 and 1 lead to sheets with the same title but different contents, hence the two
  // looks.
  await page.getByTestId('panel-breaker-13').click();
  await openMenu(page);
  await lookAndClose(page, 'Rename these breakers', 'three-circuits');
  await goBack(page);
  await page.getByTestId('panel-breaker-1').click();
  await openMenu(page);
  await lookAndClose(page, 'Rename these breakers', 'one-circuit');
  await page.getByRole('switch').click();
  await lookAndClose(page, 'For your safety', 'safety');
  await simulator.steer('load-management', { account, isActive: true, names: ['Water heater'] });
  // The pause has to show before the switch is pressed again. Otherwise the press could bring up
  // the safety sheet a second time instead of the one about the pause.
  await expect(page.getByTestId('breaker-status')).toHaveText('Paused');
  await page.getByRole('switch').click();
  await lookAndClose(page, 'Kindra has paused this breaker', 'paused-breaker');
});

test('the sheets of the priority order', async ({ page }) => {
  await signIn(page, account);
  await page.getByRole('tab', { name: 'Control' }).click();
  await button(page, 'Learn more').click();
  await button(page, 'Custom priority order').click();
  // The comma ends the name, so Heat pump is not mistaken for a longer name such as Heat pump 2.
  // The arrow keys move the entry that has the focus, and press sets that focus.
  const move = (name: string, key: string) =>
    page.getByRole('button', { name: `Move ${name},` }).press(key);
  await move('Heat pump', 'ArrowUp');
  await lookAndClose(page, 'Invalid A/C or heat pump compressor order', 'invalid-order');
  await move('Heat pump', 'ArrowDown');
  await move('Water heater', 'ArrowDown');
  // None of the moves has been saved, so going back is met by the warning.
  await goBack(page);
  await lookAndClose(page, 'Changes will not be saved', 'unsaved-order');
});

test.describe(() => {
  // Declares the error that the refused command causes. It stands inside this describe block so
  // that the other tests do not expect it as well.
  test.use({ expectedErrors: [/SendTraitCommandRequest/] });

  test('the sheets of the settings', async ({ page, simulator }) => {
    await signIn(page, account);
    await openSettings(page, 'Critical breakers');
    // The refusal is arranged before the click that sends the command. As it is meant for the next
    // command, adding Bedrooms further down can succeed.
    await simulator.nextCommand('refused', { name: 'SwitchLoadManagementTrait' });
    await button(page, 'Remove Sump pump').click();
    await lookAndClose(page, 'Something went wrong', 'error', 'Continue');
    await button(page, 'Add critical breakers').click();
    await button(page, 'Bedrooms').click();
    await expect(button(page, 'Remove Bedrooms')).toBeVisible();
    // By the title of the sheet the limit is five, so Bedrooms has to be the fifth. This relies on
    // the refused removal: had Sump pump gone, Bedrooms would be the fourth and there would still
    // be room.
    await button(page, 'Add critical breakers').click();
    await lookAndClose(page, 'Maximum of five critical breakers reached', 'critical-breakers');
    await goBack(page);

    await button(page, 'Device serial & version').click();
    await button(page, 'Edit House panel').click();
    await lookAndClose(page, 'Edit name', 'device-name');
    await goBack(page);
  });
});

test('the sheets of members and homes', async ({ page }) => {
  // Expects the sheet for a new member to be open already. As fill replaces the old text, it can
  // be called again after a rejected address.
  const invite = async (email: string) => {
    await page.getByRole('textbox', { name: 'Email address' }).fill(email);
    await button(page, 'Send invite').click();
  };
  await signIn(page, 'gen3-two-homes@example.com');
  await page.getByTestId('home-tab-header-touchable').click();
  await expect(page.getByTestId('home-details-card-1')).toBeVisible();
  await look(page, 'gen3-sheets-homes');
  // Choosing the first home closes the sheet, and the settings opened next belong to that home.
  await page.getByTestId('home-details-card-0').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);

  await openSettings(page, 'Home members');
  await button(page, 'Add a home member').click();
  // This address has no @ and is rejected while the sheet stays open, so the next invite goes into
  // the same sheet. A successful invite closes it, and it is opened again for the last case, which
  // invites the account that is signed in.
  await invite('kim.example.com');
  await expect(page.getByText('Please format as an email')).toBeVisible();
  await lookAt(page, 'Add a home member', 'add-member');
  await invite('kim@example.com');
  await lookAndClose(page, 'Home member invite sent', 'invite-sent');
  await button(page, 'Add a home member').click();
  await invite('gen3-two-homes@example.com');
  await lookAndClose(page, 'Home member already exists', 'existing-member');
});
