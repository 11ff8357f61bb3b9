import { expect, type Page } from '@playwright/test';

/** A dialog is drawn a moment before it takes the keyboard. */
export async function pressEscape(page: Page): Promise<void> {
  await expect(page.locator('[role=dialog]:focus-within').first()).toBeAttached();
  await page.keyboard.press('Escape');
}
