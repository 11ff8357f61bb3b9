/*
 * Moves the home screen's charger pager by mouse drag, finger drag and key press, and checks after
 * each input that it settles on the expected page. A second test walks from the settings tab to a
 * page about the charger, and leaves it through another tab.
 */
import { openChargerDemo } from './chargerDemo';
import { dragBy } from './drag';
import { expect, signIn, test } from './simulator';

test('the chargers of the home screen are paged by finger, mouse and key', async ({ page }) => {
  await openChargerDemo(page);

  const chargers = page.getByRole('group', { name: 'WEXO Drive' });
  // The scroll offset in units of the pager's width is the page number: with a width of 400, an
  // offset of 400 is page 1, and 200 is 0.5, halfway through a swipe.
  const shownPage = () => chargers.evaluate((pager) => pager.scrollLeft / pager.clientWidth);
  await expect(page.getByTestId('pagination-dots')).toBeVisible();
  await chargers.evaluate((pager) => pager.scrollIntoView({ block: 'center' }));

  await dragBy('mouse', chargers, { x: -100 });
  await expect.poll(shownPage).toBeCloseTo(1);
  await dragBy('finger', chargers, { x: -230 });
  await expect.poll(shownPage).toBeCloseTo(2);
  await chargers.press('Home');
  await expect.poll(shownPage).toBeCloseTo(0);
});

test('the tabs lead away from the page about the charger', async ({ page }) => {
  await signIn(page);
  await expect(page.getByText('Manage Charge')).toBeAttached();
  await page.getByTestId('tab-bar-settings-stack-button').click();
  await page.getByTestId('more-menu-wexo-drive').click();
  await page.getByRole('button', { name: 'About WEXO Drive' }).click();
  await expect(page.getByText('Which charging mode is right for me?')).toBeInViewport();
  await page.getByTestId('tab-bar-circuits-stack-button').click();
  await expect(page.getByPlaceholder('Search for circuits')).toBeInViewport();
});
