import { expect, type Page } from '@playwright/test';

/** A page of another service, over the app. */
export const outsidePage = (page: Page) => page.frameLocator('iframe');

/** Waits until it has slid in. Before, a press on it or on its close button may miss. */
export const seeOutsidePage = (page: Page) =>
  expect(page.locator('iframe')).toBeInViewport({ ratio: 0.99 });

export async function pressOutside(page: Page, name: string) {
  await seeOutsidePage(page);
  await outsidePage(page).getByRole('button', { name }).click();
}
