import type { Page } from '@playwright/test';

/** A page of another service, over the app. */
export const outsidePage = (page: Page) => page.frameLocator('iframe');

/** Waits until it has slid in. Before, a press on it or on its close button may miss. */
export const seeOutsidePage = (page: Page) =>
  page.waitForFunction(() => {
    const frame = document.querySelector('iframe');
    const isMoving = document
      .getAnimations()
      .some(({ effect }) => (effect as KeyframeEffect).target?.contains(frame));
    // The frame is first drawn invisibly in its final place, and only then begins to slide in.
    return frame?.checkVisibility({ opacityProperty: true }) && !isMoving;
  });

export async function pressOutside(page: Page, name: string) {
  await seeOutsidePage(page);
  await outsidePage(page).getByRole('button', { name }).click();
}
