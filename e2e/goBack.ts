import type { Page } from '@playwright/test';

/** Presses "Back" on the screen in front. `page.goBack()` is the back button of the browser, or of Android. */
export const goBack = (page: Page) =>
  page.getByRole('button', { name: 'Back', exact: true }).filter({ visible: true }).last().click();
