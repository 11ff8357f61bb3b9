/*
 * Follows a load management event through the app, from the banner to the event's page and on to
 * its recap, and then checks the welcome and the overload protection setting. The tests steer the
 * simulator and leave it to the app to notice: starting and ending an event, holding or releasing
 * a circuit, and moving the clock that gives the event its duration. The groups that provoke
 * failures declare the errors they expect.
 */
import type { Page } from '@playwright/test';
import { expect, signIn, test } from './simulator';

const account = 'kindra@example.com';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
const sentence = (page: Page) => page.getByTestId('kindra-event-sentence');
const figures = (page: Page) => page.getByTestId('kindra-event-details');
const cards = (page: Page) => page.getByTestId('managed-appliance-item-card');

async function openSetting(page: Page, name: string) {
  await page.getByTestId('tab-bar-settings-stack-button').click();
  await page.getByTestId('more-menu-all-settings').click();
  await page.getByText(name, { exact: true }).click();
}

test('an event is followed from its banner to its recap', async ({ page, simulator }) => {
  // The event starts at 13:00 and is ended at 13:07 below, which is where the recap's 7 minutes
  // come from.
  await simulator.setClock('2026-06-21T13:00:00-07:00', 0);
  await signIn(page, account);
  await simulator.steer('load-management', { account, isActive: true });
  await button(page, /WEXO Kindra™ event/).click();

  await expect(heading(page, 'Kindra Event')).toBeVisible();
  await expect(sentence(page)).toContainText(
    'WEXO is temporarily power limiting EV charger, Water heater and Heat Strip in order to power your Heat Pump (HP), Studio mini-split and Pool pump circuits.',
  );
  await expect(page.getByText('Kindra setpoint: 80 A')).toBeVisible();
  // The text of neighbouring elements is read without spaces between them, so a figure and its
  // caption run together here.
  await expect(figures(page)).toContainText(/1 \/ yearEvent frequency4 minutesAverage duration/);

  // One circuit is released and another one held while the page is open. The list has to follow,
  // with exactly these three cards in this order.
  await simulator.steer('held-circuit', { account, name: 'Heat Strip', isHeld: false });
  await simulator.steer('held-circuit', { account, name: 'Air Handler', isHeld: true });
  await expect(cards(page)).toHaveText([
    /EV charger.*throttled/i,
    /Water heater.*paused/i,
    /Air Handler.*paused/i,
  ]);

  // The clock has to move before the event ends, or the recap would not show 7 minutes.
  await simulator.setClock('2026-06-21T13:07:00-07:00', 0);
  await simulator.steer('load-management', { account, isActive: false });
  await expect(heading(page, 'Kindra Event Recap')).toBeVisible();
  // The heat strip was released before the end but is still named: the recap counts each circuit
  // that was limited at some time, four in all.
  await expect(sentence(page)).toHaveText(
    'WEXO temporarily limited power to EV charger, Water heater, Heat Strip and Air Handler.',
  );
  await expect(figures(page)).toContainText('4Circuits managed7 minutesDuration');
  await expect(cards(page).filter({ hasText: /paused|throttled/i })).toHaveCount(0);
  // The recap took the place of the event's page, and offers only a way to close it.
  await expect(button(page, 'Back')).toHaveCount(0);
  await button(page, 'Close').click();
  await expect(sentence(page)).toHaveCount(0);
  await expect(button(page, /WEXO Kindra™ event/)).toHaveCount(0);
});

test('a link shows the most recent recap, which leads to the circuits', async ({ page }) => {
  await signIn(page, account);
  // No event was started in this test, so the link has to find one that is already in the
  // account's history.
  await page.goto('/destination?destinationKey=KINDRA_EVENT_INFO&buildingId=CURRENT');
  await expect(sentence(page)).toHaveText(
    'WEXO temporarily limited power to EV charger and Water heater.',
  );
  await expect(figures(page)).toContainText('2Circuits managed12 minutesDuration');
  await page.getByRole('link', { name: 'Visit Kindra settings' }).click();
  await expect(page.getByTestId('kindra-settings-list')).toBeVisible();
  // Leads back to the recap, whose second link is tried next.
  await button(page, 'Back').click();
  await page.getByRole('link', { name: 'See all circuits' }).click();
  await expect(heading(page, 'Circuits')).toBeVisible();
  await expect(sentence(page)).toHaveCount(0);
  // The circuits are still polled after the recap has closed.
  await page.waitForRequest((request) => Boolean(request.postData()?.includes('UserBranches')));
});

test.describe(() => {
  test.use({ expectedErrors: [/503|UNAVAILABLE|gRPC/i] });

  test('an event that fails to load is tried again, and without a recap nothing stays paused', async ({
    page,
    simulator,
  }) => {
    const account = 'kindra-panels@example.com';
    await signIn(page, account);
    await simulator.steer('load-management', { account, isActive: true });
    const history = { service: 'mobile-frontend', operation: 'GetKindraHistory', status: 503 };
    // Set before the banner is clicked, because opening the page starts the load. No number of
    // times is given, so that the failure outlasts the app's own attempts.
    await simulator.fail(history);
    await button(page, /WEXO Kindra™ event/).click();
    const alert = page.getByTestId('generic-error-alert-modal');
    await alert.getByRole('button').click();
    await expect(alert).toBeHidden();
    await expect(heading(page, 'Kindra Event')).toBeVisible();
    // The app also tries again by itself, and would then take the button away.
    await expect(button(page, 'Try Again')).toBeVisible();
    // With 0 times the failure is over, and the button's attempt can succeed.
    await simulator.fail({ ...history, times: 0 });
    await button(page, 'Try Again').click();
    await expect(page.getByRole('heading', { name: /^Managed circuits on \w/ })).toBeVisible();
    // At least one paused card has to be seen during the event, otherwise finding none after it
    // would prove nothing.
    await expect(cards(page).filter({ hasText: /paused/i })).not.toHaveCount(0);

    // The history fails again before the event ends, so the recap has to do without it: the cards
    // remain, but none may still say paused or throttled.
    await simulator.fail(history);
    await simulator.steer('load-management', { account, isActive: false });
    await alert.getByRole('button').click();
    await expect(heading(page, 'Kindra Event Recap')).toBeVisible();
    await expect(cards(page)).not.toHaveCount(0);
    await expect(cards(page).filter({ hasText: /paused|throttled/i })).toHaveCount(0);
  });
});

test('the welcome comes until every panel has heard "Get Started"', async ({ page }) => {
  const banner = button(page, /Welcome to WEXO Kindra™/);
  await signIn(page, 'kindra-welcome@example.com');
  await banner.click();
  await expect(heading(page, 'Welcome to Kindra')).toBeVisible();
  // Leaving by "Back" doesn't count as having heard it, so the banner has to be there for the
  // second click.
  await button(page, 'Back').click();

  await banner.click();
  await button(page, 'Get Started').click();
  await button(page, 'About Kindra').click();
  await expect(page.getByText('Appliances with internal clocks')).toBeVisible();
  await expect(page.getByText('Welcome to WEXO Kindra™')).toHaveCount(0);
});

test.describe(() => {
  test.use({ expectedErrors: [/Trait command refused|Failed to toggle EMS backup/] });

  test('overload protection survives a refusal, and is saved', async ({ page, simulator }) => {
    const save = button(page, 'Save Changes');
    await signIn(page, account);
    await openSetting(page, 'Backup overload protection');
    // There is nothing to save until the switch is changed.
    await expect(save).toBeDisabled();
    await page.getByRole('switch', { name: 'Overload protection enabled' }).press('Space');

    // Refuses the next command of this name only. The second save is pressed without touching the
    // switch again, so the change must have been kept after the refusal.
    await simulator.nextCommand('refused', { name: 'KindraTrait' });
    await save.click();
    await expect(page.getByText('Changes not saved. Please try again.')).toBeVisible();
    await save.click();
    await expect(page.getByText('Your change has been saved.')).toBeVisible();
    await expect(save).toBeDisabled();

    // A reload drops what the page remembers, so the setting shown afterwards has to come from
    // what was saved.
    await page.reload();
    await openSetting(page, 'Backup overload protection');
    // The name of the switch carries its state, which is why it is now looked up as disabled.
    await expect(
      page.getByRole('switch', { name: 'Overload protection disabled' }),
    ).not.toBeChecked();
  });
});
