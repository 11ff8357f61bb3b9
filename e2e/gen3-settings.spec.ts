/*
 * Checks the settings pages: inviting members, changing the password, choosing notifications,
 * system alerts, and what a logout leaves behind. The tests sign in, open a page through
 * openSettings, and act on controls found by their exact names. Where the screen alone proves too
 * little, they read what the simulator has stored. Failures and delays are arranged before the
 * click that meets them, since a request may go out at once. The tests with two sessions use
 * signInAgain, so the page isn't reloaded between them.
 */
import type { Page, Route } from '@playwright/test';
import { LATE_MORNING } from '../simulator/remoteControl';
import { dragBy } from './drag';
import { logOut, openSettings } from './gen3';
import { holdBack } from './holdBack';
import { pressEscape } from './pressEscape';
import { expect, signIn, test } from './simulator';

test.beforeEach(({ simulator }) => simulator.setClock(LATE_MORNING, 1));

const account = 'gen3@example.com';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
const field = (page: Page, name: string) => page.getByLabel(name, { exact: true });

/** Uses the form that is already shown: a reload would by itself clear the last user's data. */
async function signInAgain(page: Page, email: string, password = 'Simulated-Home-1') {
  await field(page, 'Email address').fill(email);
  await field(page, 'Password').fill(password);
  await button(page, 'Log in').click();
  await expect(page.getByTestId('app-bottom-tab-bar')).toBeVisible();
}

test('a member is invited, and invited again until they accept', async ({ page, simulator }) => {
  const pending = page.getByTestId('home-member-card').filter({ hasText: 'Invite pending' });
  async function send(email: string) {
    await page.getByRole('textbox', { name: 'Email address' }).fill(email);
    await button(page, 'Send invite').click();
  }
  async function close(title: string) {
    await expect(page.getByText(title)).toBeVisible();
    await button(page, 'Close').last().click();
    await expect(page.getByRole('dialog')).toHaveCount(0);
  }
  await signIn(page, account);
  await openSettings(page, 'Home members');
  // Given a list, toHaveText also checks the number of cards and their order, so exactly one
  // invitation is pending at the start.
  await expect(pending).toHaveText([/robin@example.com/]);

  await button(page, 'Add a home member').click();
  // Without an "@" the address is refused in the form, which stays open: the next send fills the
  // same field again.
  await send('kim.example.com');
  await expect(page.getByText('Please format as an email')).toBeVisible();
  await send('kim@example.com');
  await close('Home member invite sent');
  await expect(pending).toHaveText([/robin@example.com/, /kim@example.com/]);

  await button(page, 'Add a home member').click();
  await send('kim@example.com');
  await close('Home member invite sent');

  await button(page, 'Add a home member').click();
  await send('gen3-member@example.com');
  await close('Home member already exists');
  // The second invitation to the same address adds no card, and an existing member gets none
  // either: robin and kim remain.
  await expect(pending).toHaveCount(2);
  // Both invitations to kim were sent. The malformed address and the existing member are missing
  // from the list, so neither led to an invitation.
  expect(await simulator.steer('invitations', { account })).toEqual([
    'kim@example.com',
    'kim@example.com',
  ]);
});

test('a notice that comes late is dragged away from what is typed beneath', async ({ page }) => {
  const email = page.getByRole('textbox', { name: 'Email address' });
  // Keeps the answer to the first invitation waiting while its dialog is closed and a second one
  // is opened and filled in.
  const answer = await holdBack(page, '**/InviteUserForSite');
  await signIn(page, account);
  await openSettings(page, 'Home members');
  await button(page, 'Add a home member').click();
  await email.fill('kim@example.com');
  await button(page, 'Send invite').click();
  await pressEscape(page);
  await expect(page.getByRole('dialog')).toHaveCount(0);

  await button(page, 'Add a home member').click();
  await email.fill('sam@example.com');
  answer();
  // The late notice now lies above the new form. Dragging it down by its heading must close only
  // the notice and leave the typed address as it is.
  await dragBy('finger', heading(page, 'Home member invite sent'), { y: 260 });
  await expect(email).toHaveValue('sam@example.com');
  await expect(email).toBeInViewport();
});

test.describe(() => {
  test.use({ expectedErrors: [/status of 400/] });

  test('the password is changed, once the old one is right and the new one typed twice', async ({
    page,
  }) => {
    await signIn(page, account);
    await openSettings(page, 'Password, notifications');
    await button(page, 'Update password').click();

    await field(page, 'Current password').fill('Not-The-One-1');
    // Five characters are too few, and Enter has to bring up the message just as a click on Save
    // would.
    await field(page, 'New password').fill('short');
    await field(page, 'New password').press('Enter');
    await expect(page.getByText('Password must contain at least 10')).toBeVisible();
    await field(page, 'New password').fill('Another-Home-2');
    await field(page, 'Re-type new password').fill('Another-Home-2');
    // The new password is long enough and typed the same twice, so only the wrong current password
    // is left to be refused.
    await button(page, 'Save').click();
    await expect(page.getByText('Password is incorrect')).toBeVisible();

    await field(page, 'Current password').fill('Simulated-Home-1');
    // Editing the field is enough to remove the message; no further attempt to save is needed.
    await expect(page.getByText('Password is incorrect')).toBeHidden();
    // The second field still holds "Another-Home-2", so changing only the first one to "-3"
    // creates the mismatch.
    await field(page, 'New password').fill('Another-Home-3');
    await field(page, 'New password').press('Enter');
    await expect(page.getByText('Passwords do not match')).toBeVisible();
    await expect(button(page, 'Save')).toBeDisabled();
    await field(page, 'Re-type new password').fill('Another-Home-3');
    await button(page, 'Save').click();
    await expect(heading(page, 'Account')).toBeVisible();

    await button(page, 'Back').click();
    await button(page, 'Log out').click();
    // Signing in with the new password proves that it was stored, which the return to the Account
    // page alone would not.
    await signInAgain(page, account, 'Another-Home-3');
  });
});

test.describe(() => {
  test.use({ expectedErrors: [/status of 400|GrpcError: Bad Request/] });

  test('notifications are chosen once the browser allows them', async ({
    page,
    context,
    simulator,
  }) => {
    const stored = () => simulator.steer('notification-preference', { account });
    const weekly = page.getByRole('switch', { name: 'Weekly comparison' });
    const biggest = page.getByRole('switch', { name: 'Biggest energy user' });
    await signIn(page, account);
    await openSettings(page, 'Password, notifications');
    await button(page, 'Push notifications').click();
    await expect(heading(page, 'Push notifications off')).toBeVisible();

    // The permission is granted while the page is open, so the test goes back and opens it again
    // to have it checked anew.
    await context.grantPermissions(['notifications']);
    await button(page, 'Back').click();
    // The promise's resolve function serves as the route handler: the request is caught and hangs
    // until continue is called below, which keeps the skeleton visible. With times set to 1, later
    // requests for the preferences pass freely, such as the one after the failed save.
    const asked = new Promise<Route>((hold) =>
      page.route('**/GetDispatchTypeDescriptionsAndPreferences', hold, { times: 1 }),
    );
    await button(page, 'Push notifications').click();
    await expect(page.getByTestId('notification-settings-skeleton')).toBeVisible();
    await expect(button(page, 'Done')).toBeDisabled();
    await (await asked).continue();
    await expect(biggest).not.toBeChecked();
    // Loading has finished, but nothing has been changed yet, so there is still nothing to save.
    await expect(button(page, 'Done')).toBeDisabled();

    await weekly.click();
    // Weekly comparison was just switched off, and the reset has to switch it on again, which is
    // its default.
    await button(page, 'Reset to default').click();
    await expect(weekly).toBeChecked();

    await weekly.click();
    await biggest.click();
    const operation = 'UpdateUserNotificationPreference';
    // Only the first attempt to save fails; the second click on Done goes through with the same
    // choices.
    await simulator.fail({ service: 'mobile-frontend', operation, status: 400, times: 1 });
    // Set up before the click, or a quick response could be missed. The preferences are loaded
    // again after the failed save.
    const renewed = page.waitForResponse('**/GetDispatchTypeDescriptionsAndPreferences');
    await button(page, 'Done').click();
    await renewed;
    await expect(page.getByRole('dialog')).toContainText('Something went wrong');
    await button(page, 'Continue').click();
    await expect(button(page, 'Done')).toBeEnabled();
    // The reloaded preferences still have Weekly comparison on. They must not overwrite the user's
    // unsaved choice, which is needed for the second attempt.
    await expect(weekly).not.toBeChecked();
    expect(await stored()).toMatchObject({ insightsOptOutTypes: [] });

    await button(page, 'Done').click();
    // Polls because the save may still be under way. Weekly comparison, on by default, is stored
    // as an opt-out, and Biggest energy user, off by default, as an opt-in.
    await expect.poll(stored).toMatchObject({
      insightsOptOutTypes: ['INSIGHT_DISPATCH_TYPE_ENERGY_COMPARISON'],
      insightsOptInTypes: [expect.any(String)],
    });

    await button(page, 'Reset to default').click();
    await expect(weekly).toBeChecked();
    await expect(biggest).not.toBeChecked();
    // The values differ from those just saved, yet Done is disabled: the reset leaves nothing to
    // confirm.
    await expect(button(page, 'Done')).toBeDisabled();
  });
});

test.describe(() => {
  // The browser's time zone differs from the offset of the clock set below. 18:05 at -07:00 is
  // 01:05 UTC, which is 21:05 in New York in summer, so the alert has to say 09:05 PM. The pattern
  // accepts 09:00 to 09:09, as the clock may run on during the test.
  test.use({ timezoneId: 'America/New_York' });

  test('alerts come and go with their faults, the gravest first', async ({
    page,
    context,
    simulator,
  }) => {
    const cards = page.getByTestId('system-alert-card');
    // Answers the support page with an empty body, so the test needs no outside server. The route
    // is set on the context because it has to cover the popup as well, which is a page of its own.
    await context.route('https://support.wexo.example/**', (route) => route.fulfill({ body: '' }));
    await simulator.setClock('2026-06-21T18:05:00-07:00');
    await signIn(page, account);
    await openSettings(page, 'System alerts');
    await expect(page.getByText('WEXO is working well')).toBeVisible();

    await simulator.raiseFault({ account, code: 'mainsModulePowerSupplyFault' });
    await simulator.raiseFault({ account, code: 'unconfiguredLoad' });
    await expect(cards).toHaveText([
      /09:0\d PM.*Mains module power supply/,
      /Empty lugs are drawing power/,
    ]);

    const opened = page.waitForEvent('popup');
    await page.getByRole('button', { name: 'WEXO support chat' }).click();
    const support = await opened;
    await expect(support).toHaveURL(/requests\/new\?ticket_form$/);
    await support.close();

    await simulator.clearFault({ account, code: 'mainsModulePowerSupplyFault' });
    await expect(cards).toHaveText([/Empty lugs/]);
    // Without a code, this clears the fault that is left.
    await simulator.clearFault({ account });
    await expect(page.getByText('WEXO is working well')).toBeVisible();
  });
});

test.describe(() => {
  test.use({ expectedErrors: [/WebSocket|Ably|status of 503/] });

  test('a logout while the channel is down leaves the next session a living home', async ({
    page,
    simulator,
  }) => {
    // Two sign-ins, and a channel that has to come back.
    test.slow();
    const alert = page.getByText('Empty lugs are drawing power');
    await simulator.raiseFault({ account, code: 'unconfiguredLoad' });
    // The channel is opened during the sign-in, so the wait has to start before it. The same
    // promise later gives the socket whose closing is awaited.
    const connected = page.waitForEvent('websocket');
    await signIn(page, account);
    await openSettings(page, 'System alerts');
    await expect(alert).toBeVisible();
    await button(page, 'Back').click();

    const dropped = (await connected).waitForEvent('close');
    await simulator.fail({ service: 'realtime', status: 503, drop: true });
    // The logout must happen while the channel is really down, so the test waits for the socket to
    // close first.
    await dropped;
    await button(page, 'Log out').click();
    await expect(button(page, 'Log in')).toBeVisible();

    // Ends the failure before the second session starts, so that its channel can connect.
    await simulator.fail({ service: 'realtime' });
    await signInAgain(page, account);
    await openSettings(page, 'System alerts');
    await expect(alert).toBeVisible();
    // The alert shown above could come from the first load alone. Only its disappearance proves
    // that changes reach the second session live.
    await simulator.clearFault({ account });
    await expect(page.getByText('WEXO is working well')).toBeVisible();
  });
});

test('the next user sees nothing of the first', async ({ page }) => {
  await signIn(page, account);
  await openSettings(page, 'Home members');
  await expect(page.getByText('Sam Rivera')).toBeVisible();
  await button(page, 'Back').click();
  await button(page, 'Device serial & version').click();
  // The first user's members and serial number are opened on purpose: once loaded, they could
  // linger in memory and turn up for the next user.
  await expect(page.getByText('nt-2143-c1akc')).toBeVisible();
  await button(page, 'Back').click();
  // The first step back leads from the device page to the settings, the second one out of them.
  await button(page, 'Back').click();
  await logOut(page);

  await signInAgain(page, 'gen3-plain@example.com');
  await openSettings(page, 'Password, notifications');
  await expect(page.getByText('gen3-plain@example.com')).toBeVisible();
  await button(page, 'Back').click();
  await expect(heading(page, 'Cedar Lane settings')).toBeVisible();
  await button(page, 'Home members').click();
  // A single pattern allows a single card, so a member left over from the first home would fail
  // the test.
  await expect(page.getByTestId('home-member-card')).toHaveText([/gen3-plain@example.com/]);
  await button(page, 'Back').click();
  await button(page, 'Device serial & version').click();
  // Waits for the second user's own data first. On a page that is still empty, the check below for
  // the first user's data would pass too early.
  await expect(page.getByTestId('section-container')).toHaveText([/America\/Denver/]);
  await expect(page.getByText(/Maple Street|nt-2143-c1akc/)).toHaveCount(0);
});
