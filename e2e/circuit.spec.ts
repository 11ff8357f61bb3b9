import type { Page } from '@playwright/test';
import { expect, type Simulator, signIn, test } from './simulator';

const account = 'switches@example.com';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const stateLabel = (page: Page) => page.getByTestId('circuit-dashboard-state-label');

async function inModel(simulator: Simulator, name: string) {
  const [home] = await simulator.state(account);
  return home?.circuits.find((circuit) => circuit.name === name);
}

/** From the home screen. Gives the circuit's switch. */
async function open(page: Page, name: string) {
  await page
    .getByTestId(/^space-status-button-/)
    .filter({ hasText: name })
    .click();
  await expect(page.getByRole('textbox', { name: 'Name' })).toHaveValue(name);
  return page.getByRole('switch', { name });
}

async function leave(page: Page) {
  await page.getByTestId('navigation-back-button').click();
  await expect(stateLabel(page)).toHaveCount(0);
}

test('a circuit is turned off and on, and the home follows', async ({ page, simulator }) => {
  await signIn(page, account);
  const pump = await open(page, 'Pool pump');
  const power = page.getByTestId('circuit-dashboard-measurement-value');
  await expect(power).toHaveText(/^\d+W$/);
  await expect(page.getByText('Of your total home consumption')).toBeVisible();

  await pump.click();
  await expect(page.getByText('For your safety')).toBeVisible();
  expect((await inModel(simulator, 'Pool pump'))?.on).toBe(true);
  await button(page, "Don't Remind me Again").click();
  await expect.poll(() => inModel(simulator, 'Pool pump')).toMatchObject({ on: false, power: 0 });
  await expect(stateLabel(page)).toHaveText('Off');
  await expect(power).toHaveCount(0);

  await pump.click();
  await expect.poll(() => inModel(simulator, 'Pool pump')).toMatchObject({ on: true });
  await expect(power).toHaveText(/^[1-9]\d+W$/);

  // No warning any more. The service says yes, but the panel does nothing.
  await simulator.nextCommand('ignored', { name: 'setSpaceState' });
  const answer = page.waitForResponse(
    (one) => !!one.request().postData()?.includes('setSpaceState'),
  );
  await pump.click();
  await answer;
  await expect(pump).toBeEnabled();
  await expect(pump).toBeChecked();
});

test.describe('when switching fails', () => {
  test.use({ expectedErrors: [/Failed to load resource/] });

  test('the switch shows what the panel has', async ({ page, simulator }) => {
    await signIn(page, account);
    const pump = await open(page, 'Pool pump');

    await simulator.nextCommand('refused', { name: 'setSpaceState' });
    await pump.click();
    await button(page, 'I Understand').click();
    await page
      .getByRole('button', { name: /Try Again|Go Back|Okay/ })
      .first()
      .waitFor();
    await page.keyboard.press('Escape');
    await expect(pump).toBeChecked();
    await expect(stateLabel(page)).toHaveText('On');
    expect((await inModel(simulator, 'Pool pump'))?.on).toBe(true);

    // This time the panel switches, and its answer gets lost.
    await page.route('**/graphql', async (route) => {
      if (!route.request().postData()?.includes('setSpaceState')) return route.fallback();
      await route.fetch();
      await route.abort();
    });
    const loss = page.waitForEvent(
      'requestfailed',
      (one) => !!one.postData()?.includes('setSpaceState'),
    );
    await pump.click();
    await button(page, 'I Understand').click();
    await loss;
    await expect(pump).toBeEnabled();
    await expect(pump).not.toBeChecked();
  });
});

test('a switch that stands still says why', async ({ page, simulator }) => {
  test.slow();
  await signIn(page, account);
  const expectReason = async (name: string, reason: RegExp) => {
    await page.getByRole('switch', { name }).click();
    await page.getByText(reason).click();
    await expect(page.getByText(reason)).toBeHidden();
    expect((await inModel(simulator, name))?.on).toBe(true);
  };

  for (const [name, reason] of [
    ['Internet', /contains a router or modem/],
    ['Barn', /cannot be controlled by this WEXO panel/],
    ['Cellar', /bottom four tabs/],
  ] as const) {
    await open(page, name);
    await expectReason(name, reason);
    await leave(page);
  }

  // These two begin while the dashboard is open.
  await open(page, 'Pool pump');
  await simulator.steer('load-management', { account, isActive: true });
  await expect(stateLabel(page)).toHaveText('Paused');
  await expectReason('Pool pump', /until Kindra event has ended/);
  await simulator.steer('load-management', { account, isActive: false });
  await simulator.setOutage(true, { account });
  await expect(stateLabel(page)).toHaveText('Off');
  await page.getByRole('switch').click();
  await expect(page.getByText(/cannot be turned on during an outage/)).toBeVisible();
});

test('a circuit is renamed, and its appliances are changed', async ({ page, simulator }) => {
  await signIn(page, account);
  await open(page, 'Television');
  const name = page.getByRole('textbox', { name: 'Name' });
  await button(page, 'Edit').click();
  await name.fill('Barn');
  await name.press('Enter');
  await expect(page.getByText('This name already exists')).toBeVisible();
  await name.fill('  Den ');
  await button(page, 'Save').click();
  await expect(name).toHaveValue('Den');
  await expect.poll(() => inModel(simulator, 'Den')).toBeDefined();

  await button(page, 'Add').click();
  await expect(button(page, 'Save Changes')).toBeDisabled();
  await page.getByRole('checkbox', { name: 'Television' }).click();
  await page.getByRole('searchbox').fill('proj');
  await page.getByRole('checkbox', { name: 'Projector' }).click();
  await expect(page.getByText('1 appliance selected')).toBeVisible();
  await page.getByRole('searchbox').fill('Lava lamp');
  await button(page, 'Change the icon of Lava lamp').click();
  await page.getByRole('radio', { name: 'lamp', exact: true }).click();

  await button(page, 'Close').click();
  await page.getByTestId('alert-modal-button-save').click();
  await expect(page.getByText('Den appliances have been updated.')).toBeVisible();
  await expect(page.getByTestId(/^appliance-button-/)).toHaveText(['Projector', 'Lava lamp']);
});
