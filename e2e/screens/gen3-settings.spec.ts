/*
 * Walks through the settings of an account and then of a home, going back to the dashboard or the
 * account page between visits. The way back matters: each button is looked for on the page that
 * goBack is expected to reach. Notifications and alerts are shown in two states each, by granting
 * a permission or raising faults in the middle of a test.
 */
import type { Page } from '@playwright/test';
import { LATE_MORNING } from '../../simulator/remoteControl';
import { openSettings } from '../gen3';
import { goBack } from '../goBack';
import { look } from '../look';
import { expect, signIn, test } from '../simulator';

test.beforeEach(({ simulator }) => simulator.setClock(LATE_MORNING, 0));

const TOGGLED_OFF = { given: ['#ff9900 on #964800'] };

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
/**
 * Exact matching keeps a label from being found inside a longer one.
 */
const field = (page: Page, name: string) => page.getByLabel(name, { exact: true });

test('the account, its password and its notifications', async ({ page, context }) => {
  await signIn(page, 'gen3@example.com');
  await openSettings(page);
  await look(page, 'gen3-settings-dashboard');

  await button(page, 'Help and support').click();
  await expect(page.getByRole('link', { name: 'Close your WEXO account' })).toBeVisible();
  await look(page, 'gen3-settings-help');
  await goBack(page);

  await button(page, 'Password, notifications').click();
  await expect(page.getByText('gen3@example.com')).toBeVisible();
  await look(page, 'gen3-settings-account');
  await button(page, 'Update password').click();
  await expect(field(page, 'Current password')).toBeVisible();
  await look(page, 'gen3-settings-password');
  await field(page, 'Current password').fill('Simulated-Home-1');
  // Five characters are fewer than the ten the message asks for, so Enter is answered with the
  // refusal and the password stays as it was.
  await field(page, 'New password').fill('short');
  await field(page, 'New password').press('Enter');
  await expect(page.getByText('Password must contain at least 10')).toBeVisible();
  await look(page, 'gen3-settings-password-refused');
  await goBack(page);

  await button(page, 'Push notifications').click();
  await expect(button(page, 'Turn on notifications')).toBeVisible();
  await look(page, 'gen3-settings-notifications-off');
  await goBack(page);
  // The page is left before the permission is granted and opened again afterwards, so it reads the
  // new state on entry. Granting it earlier would lose the look at the page with notifications
  // off.
  await context.grantPermissions(['notifications']);
  await button(page, 'Push notifications').click();
  await expect(page.getByRole('switch').first()).toBeVisible();
  await look(page, 'gen3-settings-notifications', TOGGLED_OFF);
});

test('the settings of a home', async ({ page, simulator }) => {
  const account = 'gen3@example.com';
  await signIn(page, account);
  await openSettings(page, 'System alerts');
  await expect(page.getByText('WEXO is working well')).toBeVisible();
  await look(page, 'gen3-settings-no-alerts');
  // The faults are raised after the look at the page without alerts, and while it is open. Two
  // different codes are expected to give two cards, without a reload.
  await simulator.raiseFault({ account, code: 'mainsModulePowerSupplyFault' });
  await simulator.raiseFault({ account, code: 'unconfiguredLoad' });
  await expect(page.getByTestId('system-alert-card')).toHaveCount(2);
  await look(page, 'gen3-settings-alerts', { given: ['#7f8c97 on #20252d'] });
  await goBack(page);

  await button(page, 'Device serial & version').click();
  await expect(page.getByTestId('section-container')).toHaveCount(2);
  await look(page, 'gen3-settings-devices');
  await goBack(page);

  await button(page, 'Home members').click();
  await expect(page.getByTestId('home-member-card').first()).toBeVisible();
  await look(page, 'gen3-settings-members');
  await goBack(page);

  await button(page, 'Critical breakers').click();
  // The anchors matter: without the ^ this pattern would also match the ids that begin with
  // add-critical-breaker, used for the list of candidates below.
  await expect(page.getByTestId(/^critical-breaker-\d+$/).first()).toBeVisible();
  await look(page, 'gen3-settings-critical-breakers');
  await button(page, 'Add critical breakers').click();
  await expect(page.getByTestId(/^add-critical-breaker-\d+$/).first()).toBeVisible();
  await look(page, 'gen3-settings-add-critical-breakers');
});
