/*
 * Opens an error sheet through a link that can't succeed, then closes it in several ways and
 * checks that sheet and backdrop are gone and the home shows again. openErrorSheet returns the
 * sheet's top edge, from which the ways out work out where to click or drag. A last test clicks
 * while the sheet is still new and expects it to stay.
 */
import type { Page } from '@playwright/test';
import { expect, signIn, test } from './simulator';

/** This account's home has no assistant, so a link to the assistant's chat fails. */
async function openErrorSheet(page: Page) {
  await signIn(page);
  await page.goto('/destination?destinationKey=WEXO_CHAT&buildingId=CURRENT');
  const sheet = page.getByRole('dialog', { name: 'Something went wrong' });
  await expect(sheet.getByText('Please try again')).toBeVisible();
  const bottom = page.viewportSize()?.height ?? 0;
  // Polled because the box may be missing or still moving; only a sheet at rest on the bottom edge
  // gives a top that the gestures can rely on.
  await expect.poll(() => sheet.boundingBox()).toMatchObject({ y: bottom - 337, height: 337 });
  return bottom - 337;
}

const waysOut: Record<string, (page: Page, top: number) => Promise<unknown>> = {
  Continue: (page) => page.getByRole('button', { name: 'Continue' }).click(),
  'its backdrop': (page, top) =>
    page.getByTestId('back-drop-screen').click({ position: { x: 200, y: top - 50 } }),
  'the back button': (page) => page.goBack(),
  'a drag down': async (page, top) => {
    // In its first moment the sheet takes no gestures.
    await page.getByRole('dialog').hover({ trial: true });
    await page.mouse.move(200, top + 12);
    await page.mouse.down();
    // From 12 to 220 pixels below the top edge, in steps, so that the page sees a movement and not
    // a jump.
    await page.mouse.move(200, top + 220, { steps: 10 });
    await page.mouse.up();
  },
};

for (const [way, leave] of Object.entries(waysOut)) {
  test(`a chat that can't open says so in a sheet, closed by ${way}`, async ({ page }) => {
    await leave(page, await openErrorSheet(page));
    await expect(page.getByTestId('generic-error-sheet')).toHaveCount(0);
    await expect(page.getByTestId('back-drop-screen')).toHaveCount(0);
    await expect(page.getByRole('heading', { name: 'Maple Street' })).toBeInViewport();
  });
}

test('the second half of a double tap leaves a sheet open that has just come', async ({ page }) => {
  await page.addInitScript(() => {
    // Installed before the page's own scripts run. It disconnects at the first backdrop, so only
    // one click follows, 100 ms later.
    new MutationObserver((_, observer) => {
      if (!document.querySelector('[data-testid="back-drop-screen"]')) return;
      observer.disconnect();
      setTimeout(() => (document.elementFromPoint(200, 100) as HTMLElement).click(), 100);
    }).observe(document, { childList: true, subtree: true });
  });
  await openErrorSheet(page);
});
