import type { Page } from '@playwright/test';
import { expect } from './simulator';

/** Opens the simulated home that has three chargers, which a visitor needs the sales team's code for. */
export async function openChargerDemo(page: Page): Promise<void> {
  await page.goto('/');
  await page.getByText('Explore a Simulated WEXO Home').click();
  await page.getByText('Have a Code?').click();
  await page.getByPlaceholder('CODE').fill('SUNFLOWER');
  await page.getByPlaceholder('CODE').press('Enter');
  await page.getByText('The Vozoza Rarud', { exact: true }).click();
  // With the last card and the notice above them, no card moves away under a finger any more.
  await expect(page.getByText('Explore Grid Stats')).toBeAttached();
  await expect(page.getByText('New WEXO Drive', { exact: true })).toBeAttached();
  await expect(page.getByRole('link', { name: 'Manage Charge' })).toBeEnabled();
}
