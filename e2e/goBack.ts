import type { Page } from '@playwright/test';

/**
 * Presses "Back" and waits until the screen has slid away. The tab bar slides as well: on a busy
 * machine, a press on it would begin on one tab and end on another, which presses neither.
 */
export async function goBack(page: Page) {
  const button = page
    .getByRole('button', { name: 'Back', exact: true })
    .filter({ visible: true })
    .last();
  const left = await button.elementHandle();
  await button.click();
  await left?.waitForElementState('hidden');
}
