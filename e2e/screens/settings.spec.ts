/*
 * Goes through the settings row by row, for an account, a home, its equipment and several panels,
 * and looks at each screen along with the errors it can show. Tests usually sign in through
 * `openSettings`, enter a row with `open` and leave it with `goBack`, so one session serves
 * several screens. The Alexa link passes through pages outside the app. The feed, a home without a
 * battery and a simulated home have tests of their own, and the failing feed is arranged in the
 * simulator.
 */
import type { Page } from '@playwright/test';
import { LATE_MORNING } from '../../simulator/remoteControl';
import { goBack } from '../goBack';
import { look } from '../look';
import { outsidePage, pressOutside } from '../outsidePage';
import { expect, type Simulator, signIn, test } from '../simulator';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const field = (page: Page, name: string) => page.getByLabel(name, { exact: true });
/**
 * Counts elements whose test id contains 'loading'. It passes at once if none has appeared yet, so
 * `open` first waits for the new screen's back button.
 */
const loaded = (page: Page) => expect(page.getByTestId(/loading/)).toHaveCount(0);

const openMenu = (page: Page) => page.getByTestId('tab-bar-settings-stack-button').click();

/**
 * The clock is set before the sign-in, so the app never loads its data under another time.
 */
async function openSettings(page: Page, simulator: Simulator, account: string) {
  await simulator.setClock(LATE_MORNING, 0);
  await signIn(page, account);
  await openMenu(page);
  await page.getByTestId('more-menu').getByText('All settings').click();
}

/**
 * Expects the list of settings to be on the screen. After a first row, `goBack` has to come before
 * the next call.
 */
async function open(page: Page, row: string) {
  await button(page, row).click();
  await expect(page.getByTestId('navigation-back-button')).toBeInViewport();
  await loaded(page);
}

test('the settings of an account', async ({ page, simulator }) => {
  await simulator.setClock(LATE_MORNING, 0);
  await signIn(page);
  await openMenu(page);
  await look(page, 'settings-more-menu');
  await page.getByTestId('more-menu').getByText('All settings').click();
  await look(page, 'settings-all');
  await button(page, 'Software and Serial').scrollIntoViewIfNeeded();
  await look(page, 'settings-all-middle');
  await page.getByText(/^Version/).scrollIntoViewIfNeeded();
  await look(page, 'settings-all-end', { given: ['#ffffff on #787aff'] });

  await open(page, 'Profile');
  const readOnly = { given: ['#6c6c6c on #272727'] };
  await look(page, 'settings-profile', readOnly);
  // An empty name and an unacceptable phone number give two errors in one look. As neither is
  // saved, going back then brings up the question about unsaved changes.
  await field(page, 'Name').fill('');
  await field(page, 'Phone').fill('4150000000');
  await look(page, 'settings-profile-errors', readOnly);
  await goBack(page);
  await look(page, 'settings-unsaved-changes');
});

test('notifications, password and Alexa', async ({ page, simulator }) => {
  await openSettings(page, simulator, 'sunny@example.com');
  await open(page, 'Notifications');
  await look(page, 'settings-notifications');
  await goBack(page);

  await open(page, 'Update Password');
  await look(page, 'settings-password');
  // The new password is too short and the repeated one differs from it, so both show an error.
  // Moving the focus back to the first field leaves the last one, so that it too counts as
  // finished.
  await field(page, 'Current Password').fill('Simulated-Home-1');
  await field(page, 'New Password').fill('short');
  await field(page, 'Repeat Password').fill('other');
  await field(page, 'Current Password').focus();
  await look(page, 'settings-password-errors');
  await field(page, 'New Password').fill('');
  await field(page, 'Repeat Password').fill('');
  await goBack(page);

  await open(page, 'Alexa');
  await look(page, 'settings-alexa');
  await button(page, 'Connect to Alexa').click();
  await expect(outsidePage(page).getByRole('button', { name: 'Allow' })).toBeVisible();
  await look(page, 'settings-alexa-browser');
  // Two pages ask for consent one after the other, each with an 'Allow' button. Checking the
  // heading first keeps the second press from landing on the page that was just answered.
  for (const title of ['Wexo Account', 'Alexa']) {
    await expect(outsidePage(page).getByRole('heading', { name: title })).toBeVisible();
    await pressOutside(page, 'Allow');
  }
  await expect(button(page, 'Disconnect Alexa')).toBeVisible();
  await look(page, 'settings-alexa-linked');
});

test('the settings of a home', async ({ page, simulator }) => {
  await openSettings(page, simulator, 'sunny@example.com');
  await open(page, 'Name of Home');
  await look(page, 'settings-home-name');
  await goBack(page);

  await open(page, 'Home members');
  await look(page, 'settings-members');
  await button(page, 'Add a Member').click();
  // The address has no ending after 'example', so sending it brings out the form's error instead
  // of an invitation.
  await page.getByTestId('add-member-email-input').fill('kim@example');
  await button(page, 'Send invite').click();
  await look(page, 'settings-members-add');
  await page.keyboard.press('Escape');
  await goBack(page);

  await open(page, 'Support');
  await look(page, 'settings-support');
});

test("the home's equipment", async ({ page, simulator }) => {
  await openSettings(page, simulator, 'sunny@example.com');
  await open(page, 'Internet Connection');
  await look(page, 'settings-internet');
  await goBack(page);

  await open(page, 'Emergency Reconnect');
  await look(page, 'settings-reconnect');
  await goBack(page);

  await open(page, 'Software and Serial');
  await look(page, 'settings-about');
});

test('the settings of several panels', async ({ page, simulator }) => {
  await openSettings(page, simulator, 'two-panels@example.com');
  await open(page, 'Internet Connection');
  await look(page, 'settings-lobby');
  await goBack(page);

  await open(page, 'Software and Serial');
  // The ids count from 0, so 1 is the second panel. Searching within it keeps 'Edit' and the text
  // box from matching those of the first panel.
  const second = page.getByTestId('panel-name-1');
  await second.getByText('Edit').click();
  await second.getByRole('textbox').fill('Main panel');
  await second.getByRole('textbox').press('Enter');
  await look(page, 'settings-about-panels');
});

test('the notification feed', async ({ page, simulator }) => {
  await simulator.setClock(LATE_MORNING, 0);
  await signIn(page, 'feed@example.com');
  await page.getByTestId('tab-bar-feed-stack-button').click();
  await expect(page.getByTestId('feed-notification').first()).toBeVisible();
  // The service sends the text colours along with the notifications.
  await look(page, 'settings-feed', { given: ['#f72a63 on #1f1f1f'] });
});

test.describe(() => {
  // Applies to the one test in this group, which breaks the feed and then cuts the connection on
  // purpose.
  test.use({
    expectedErrors: [/503|INTERNET_DISCONNECTED|WebSocket|GRPC status|^TraitService error/],
  });

  test('a home without a battery, a feed that failed, and a phone without a connection', async ({
    page,
    simulator,
  }) => {
    await simulator.setClock(LATE_MORNING, 0);
    await signIn(page, 'plain@example.com');
    // Names the one operation to break, so the rest of GraphQL keeps answering. Sending the same
    // fault later without a status takes the 503 back, and 'Try Again' then gets an empty feed.
    const fault = { service: 'graphql', operation: 'getNotifications' };
    await simulator.fail({ ...fault, status: 503 });
    await page.getByTestId('tab-bar-feed-stack-button').click();
    await expect(button(page, 'Try Again')).toBeVisible();
    await look(page, 'settings-feed-failed');
    await simulator.fail(fault);
    await button(page, 'Try Again').click();
    await expect(button(page, 'Refresh Feed')).toBeVisible();
    await look(page, 'settings-feed-empty');

    await openMenu(page);
    await look(page, 'settings-more-menu-plain');
    await page.getByTestId('more-menu').getByText('All settings').click();
    await button(page, 'Always-on circuits').scrollIntoViewIfNeeded();
    await look(page, 'settings-all-plain');

    await open(page, 'Support');
    // Goes offline after the page has loaded, as it could not be fetched any more otherwise. The
    // address then stops being a button, and the check is retried until that has happened.
    await page.context().setOffline(true);
    await expect(page.getByTestId('support-email')).not.toHaveRole('button');
    await look(page, 'settings-support-offline');
  });
});

// Needs no account: the home is picked from the list offered at the sign-in, and the menu is
// opened from there. It has a 'Rename Home' entry of its own, so the way through all the settings
// is not needed.
test('a simulated home', async ({ page }) => {
  await page.goto('/');
  await page.getByText('Explore a Simulated WEXO Home').click();
  await page.getByText('The Devav Ezuduvizo', { exact: true }).click();
  await openMenu(page);
  await look(page, 'settings-more-menu-demo');
  await page.getByTestId('more-menu').getByText('Rename Home').click();
  await expect(field(page, 'Home name')).toBeInViewport();
  await look(page, 'settings-home-name-demo');
});
