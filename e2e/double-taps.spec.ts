import { expect, signIn, test } from './simulator';

test('the second tap on "All settings" presses nothing of the screen that arrives', async ({
  page,
}) => {
  await signIn(page);
  await expect(page.getByRole('heading', { name: 'Maple Street' })).toBeVisible();
  const openMenu = () => page.getByRole('tab', { name: 'Settings' }).click();
  await openMenu();
  // In the first frame with the row, the page itself checks whether a tap would press the row: on a
  // busy machine a tap by Playwright would come too late.
  const isTargetAtOnce = page.evaluate(
    () =>
      new Promise((resolve) => {
        new MutationObserver(() => {
          const row = document.querySelector('[data-testid="always-on-circuits"]');
          if (!row) return;
          requestAnimationFrame(() => {
            const { x, y, width, height } = row.getBoundingClientRect();
            resolve(row.contains(document.elementFromPoint(x + width / 2, y + height / 2)));
          });
        }).observe(document.body, { childList: true, subtree: true });
      }),
  );
  await page.getByText('All settings').click();
  expect(await isTargetAtOnce).toBe(false);
  await page.getByTestId('always-on-circuits').click();
  await expect(page.getByText('Save circuits')).toBeVisible();
});
