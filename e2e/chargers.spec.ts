import { openChargerDemo } from './chargerDemo';
import { dragBy } from './drag';
import { expect, test } from './simulator';

test('the chargers of the home screen are paged by finger, mouse and key', async ({ page }) => {
  await openChargerDemo(page);

  const chargers = page.getByRole('group', { name: 'WEXO Drive' });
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
