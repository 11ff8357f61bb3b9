import type { Page } from '@playwright/test';
import { expect, signIn, test } from './simulator';

const home = (page: Page) => page.getByTestId('ordered-spaces-flow-card');

async function openMoreMenu(page: Page) {
  await page.getByTestId('tab-bar-settings-stack-button').click();
  await expect(page.getByTestId('more-menu')).toBeInViewport({ ratio: 0.9 });
}

test('a homeowner logs out and stays logged out', async ({ page }) => {
  await signIn(page, 'sunny@example.com');
  await openMoreMenu(page);
  await page.getByText('All settings').click();
  await page.getByText('Log out').click();
  await expect(page.getByLabel('Email address')).toBeVisible();

  await page.reload();
  await expect(page.getByLabel('Email address')).toBeVisible();
});

test('every row of the settings leads somewhere, and back', async ({ page }) => {
  await signIn(page, 'sunny@example.com');
  await openMoreMenu(page);
  await page.getByText('All settings').click();
  for (const row of [
    'notifications',
    '2-step-verification',
    'alexa',
    'backup',
    'always-on-circuits',
    'internet-connection',
    'support',
  ]) {
    await page.getByTestId(row).click();
    await expect(page.getByTestId(row)).not.toBeInViewport();
    await page.goBack();
    await expect(page.getByTestId(row)).toBeInViewport();
  }
});

test('switching homes leaves nothing of the old one on the screen', async ({ page, simulator }) => {
  const [first, second] = await simulator.state('two-panels@example.com');
  await signIn(page, 'two-panels@example.com');
  await expect(page.getByRole('heading', { name: first?.name })).toBeVisible();

  await openMoreMenu(page);
  await page.getByText('Switch panel').click();
  await page.getByText(second?.name ?? '').click();
  await expect(page.getByRole('heading', { name: second?.name })).toBeVisible();
  await expect(page.getByText(first?.name ?? '')).toHaveCount(0);

  const itsCircuits = second?.circuits.map(({ name }) => name) ?? [];
  const rows = home(page).getByTestId(/^space-status-button-/);
  await expect(rows.first()).toBeVisible();
  const shown = await rows.allInnerTexts();
  for (const text of shown) {
    expect(itsCircuits.some((name) => text.startsWith(name))).toBe(true);
  }
});

test('an outage can be tried in a simulated home, and ended', async ({ page }) => {
  await page.goto('/');
  await page.getByText('Explore a Simulated WEXO Home').click();
  await page.getByText('The Devav Ezuduvizo', { exact: true }).click();
  await expect(home(page)).toBeVisible();

  await openMoreMenu(page);
  await page.getByText('Initiate Outage').click();
  await expect(page.getByText('Power Outage!')).toBeVisible();
  await expect(page.getByTestId('more-menu')).toHaveCount(0);

  await openMoreMenu(page);
  await page.getByText('End Outage').click();
  await expect(page.getByText('Power Outage!')).toHaveCount(0);
});
