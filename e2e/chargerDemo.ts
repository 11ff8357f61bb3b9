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
  // The last of the home's cards: from now on none of them moves away under a finger.
  await expect(page.getByText('Explore Grid Stats')).toBeAttached();
  await expect(page.getByRole('link', { name: 'Manage Charge' })).toBeEnabled();
}
