import { type ChildProcess, spawn } from 'node:child_process';
import { expect, type Page, test } from '@playwright/test';

const PORT = 8109;

// One gallery serves every test of this file.
test.describe.configure({ mode: 'default' });
test.use({ baseURL: `http://localhost:${PORT}` });

let gallery: ChildProcess;

test.beforeAll(async () => {
  test.setTimeout(180_000);
  gallery = spawn(
    process.execPath,
    ['node_modules/expo/bin/cli', 'start', '--web', '--localhost', '--port', String(PORT)],
    {
      env: {
        ...process.env,
        ENTRY: './gallery/index',
        CI: '1',
        EXPO_OFFLINE: '1',
        BROWSER: 'none',
      },
      stdio: 'ignore',
    },
  );
  const load = async (path: string) => (await fetch(`http://localhost:${PORT}${path}`)).text();
  const page = () => load('/').catch(() => '');
  await expect.poll(page, { timeout: 60_000 }).toContain('.bundle');
  // Bundled once before the first test, whose time is for the components.
  const bundle = /src="([^"]+\.bundle[^"]*)"/.exec(await page())?.[1] ?? '';
  await load(bundle.replaceAll('&amp;', '&'));
});

test.afterAll(() => gallery.kill());

const open = async (page: Page, name: string) => {
  await page.goto(`/#${name}`);
  return page.getByTestId('dark');
};

test.describe('the sheet', () => {
  const openSheet = async (page: Page) => {
    const dark = await open(page, 'sheet');
    await dark.getByRole('button', { name: 'Short sheet' }).click();
    const sheet = dark.getByTestId('sheet-root');
    const top = async () => (await sheet.boundingBox())?.y ?? Number.NaN;
    const height = (await sheet.boundingBox())?.height ?? 0;
    const openedTop = 844 - height;
    await expect.poll(top).toBeCloseTo(openedTop, 0);

    const drag = async (distance: number, steps = 20) => {
      await page.mouse.move(195, openedTop + 20);
      await page.mouse.down();
      await page.mouse.move(195, openedTop + 20 + distance, { steps });
    };
    return { dark, sheet, top, height, openedTop, drag };
  };

  test('follows the finger and springs back from a short drag', async ({ page }) => {
    const { top, openedTop, drag } = await openSheet(page);
    await drag(90);
    // A drag begins after the finger has travelled 10 points.
    await expect.poll(top).toBeGreaterThan(openedTop + 75);
    expect(await top()).toBeLessThanOrEqual(openedTop + 90);
    await page.mouse.up();
    await expect.poll(top).toBeCloseTo(openedTop, 0);
  });

  test('can be pulled up by 20 points only', async ({ page }) => {
    const { top, openedTop, drag } = await openSheet(page);
    await drag(-200, 5);
    await expect.poll(top).toBeCloseTo(openedTop - 20, 0);
  });

  test('closes when it is dragged down by more than a third', async ({ page }) => {
    const { sheet, height, drag } = await openSheet(page);
    await drag(height / 2);
    await page.mouse.up();
    await expect(sheet).toBeHidden();
  });

  test('closes by a tap beside it and by Escape, which gives the focus back', async ({ page }) => {
    const { dark, sheet } = await openSheet(page);
    await page.mouse.click(195, 300);
    await expect(sheet).toBeHidden();

    const opener = dark.getByRole('button', { name: 'Short sheet' });
    await opener.press('Enter');
    await expect(sheet).toBeVisible();
    await expect(page.locator('[role=dialog]:focus')).toBeVisible();
    await page.keyboard.press('Escape');
    await expect(sheet).toBeHidden();
    await expect(opener).toBeFocused();
  });
});

test('a toggle shows at once that it was pressed and waits for its owner', async ({ page }) => {
  const dark = await open(page, 'toggle');
  const toggle = dark.getByTestId('slow');
  const thumb = dark.getByTestId('slow-thumb');
  const before = (await thumb.boundingBox())?.x ?? 0;

  await toggle.click();
  await expect(dark.getByTestId('slow-loading-indicator')).toBeVisible();
  await expect.poll(async () => (await thumb.boundingBox())?.x).toBeCloseTo(before + 26, 0);
  await expect(toggle).not.toBeChecked();
  await expect(toggle).toBeChecked();
  await expect(toggle).toHaveText('On');
});

test('the keyboard switches a toggle', async ({ page }) => {
  const dark = await open(page, 'toggle');
  const toggle = dark.getByRole('switch', { name: 'Kitchen' }).first();
  await expect(toggle).toBeChecked();
  await toggle.press('Space');
  await expect(toggle).not.toBeChecked();
});

test('fields can be emptied, shown and left with the return key', async ({ page }) => {
  const dark = await open(page, 'text-input');
  const name = dark.getByRole('textbox', { name: 'Circuit name' });
  const password = dark.getByLabel('Password', { exact: true });

  await name.fill('Kitchen');
  await dark.getByRole('button', { name: 'Clear text' }).click();
  await expect(name).toHaveValue('');
  await expect(name).toBeFocused();

  await name.press('Enter');
  await expect(password).toBeFocused();
  await expect(password).toHaveAttribute('type', 'password');
  await dark.getByRole('button', { name: 'Show password' }).click();
  await expect(password).not.toHaveAttribute('type', 'password');
});

test('the tab key goes past the button that empties a field', async ({ page }) => {
  const dark = await open(page, 'text-input');
  await dark.getByLabel('Password', { exact: true }).press('Tab');
  await expect(dark.getByRole('button', { name: 'Show password' })).toBeFocused();
});

test('a selector shows what was chosen from its sheet', async ({ page }) => {
  const dark = await open(page, 'sheet-selector');
  const selector = dark.getByTestId('rate').getByRole('combobox');
  await selector.click();
  await dark.getByRole('button', { name: 'Time of use' }).click();
  await expect(selector).toHaveText('Time of use');
  await expect(dark.getByTestId('sheet-header')).toBeHidden();
});
