/*
 * Tests single components in a browser, in a gallery that this code serves itself on a port of its
 * own. The server is started once, made to build its bundle, and stopped after the last test. A
 * test opens an entry by the hash in the address, works on it by mouse, finger or keyboard, and
 * then reads positions, focus and texts. As animations and answers take time, results are mostly
 * polled for, and a step that needs a component at rest waits for that first.
 */
import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { expect, type Page } from '@playwright/test';
import { dragBy } from './drag';
import { openDevEntry } from './gen3';
import { test } from './page';

/**
 * The server's arguments, the base URL and the warm-up requests must agree on this port.
 */
const PORT = 8109;

// One gallery serves every test of this file.
test.describe.configure({ mode: 'default' });
// Lets the tests open paths like `/#sheet` without naming the server.
test.use({ baseURL: `http://localhost:${PORT}` });

/**
 * Set before the first test and kept here, so that the last hook can stop the same process.
 */
let gallery: ChildProcess;

// Starts the server, asks for its page until that names a bundle, and then loads the bundle to its
// end.
test.beforeAll(async () => {
  // Polling may take 60 of these 180 seconds. The rest is for starting and bundling.
  test.setTimeout(180_000);
  // Node runs the command line tool directly, without a shell between, so that kill() later
  // reaches the server itself. The tool's path is relative, so the tests must be run from the
  // project's folder. The output is ignored, as a pipe that nobody reads could fill up and stall
  // the server.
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
  // text() waits for the whole body, so a request for the bundle ends only when the bundle is
  // complete.
  const load = async (path: string) => (await fetch(`http://localhost:${PORT}${path}`)).text();
  // Until the server listens, fetch rejects. The empty text makes the poll take that for "not
  // ready yet" and try again.
  const page = () => load('/').catch(() => '');
  await expect.poll(page, { timeout: 60_000 }).toContain('.bundle');
  // Bundles the gallery before the first test, whose time limit doesn't allow for that.
  const bundle = /src="([^"]+\.bundle[^"]*)"/.exec(await page())?.[1] ?? '';
  // In the HTML an `&` between two parameters is written as `&amp;`. Left like that, the request
  // would carry wrong parameter names and ask for another bundle than the browser does.
  await load(bundle.replaceAll('&amp;', '&'));
});

test.afterAll(async () => {
  // Listens before the kill, so that the exit can't be missed. Waiting for it makes sure that the
  // port is free again when the hook ends.
  const isOver = once(gallery, 'exit');
  gallery.kill();
  await isOver;
});

/**
 * Returns a locator, which is looked up only when it is used. So this doesn't wait for the entry
 * to be drawn: the first action or expectation does.
 */
const open = async (page: Page, name: string) => {
  await page.goto(`/#${name}`);
  return page.getByTestId('dark');
};

test.describe('the sheet', () => {
  // Opens the short sheet and returns once it rests at the bottom and takes gestures, together
  // with the measures and the drag that the tests build on.
  const openSheet = async (page: Page) => {
    const dark = await open(page, 'sheet');
    await dark.getByRole('button', { name: 'Short sheet' }).click();
    const sheet = dark.getByTestId('sheet-root');
    // Without a box this gives NaN, which is close to no number, so a poll goes on instead of
    // passing by accident.
    const top = async () => (await sheet.boundingBox())?.y ?? Number.NaN;
    const height = (await sheet.boundingBox())?.height ?? 0;
    // Takes the viewport to be 844 points high: a sheet of 300 points comes to rest with its top
    // at 544.
    const openedTop = 844 - height;
    await expect.poll(top).toBeCloseTo(openedTop, 0);
    // In its first moment the sheet takes no gestures.
    await sheet.hover({ trial: true });

    // Grips the sheet 20 points below its top edge and leaves the button down, so that a test can
    // look at the sheet in the middle of a drag. Letting go is up to the test.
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
    // The bounds of 75 and 90 admit a sheet that lags behind by those 10 points as well as one
    // that makes up for them.
    expect(await top()).toBeLessThanOrEqual(openedTop + 90);
    await page.mouse.up();
    await expect.poll(top).toBeCloseTo(openedTop, 0);
  });

  test('can be pulled up by 20 points only', async ({ page }) => {
    const { top, openedTop, drag } = await openSheet(page);
    // The finger goes far beyond the limit and isn't lifted, so what is measured is the limit and
    // not the way back.
    await drag(-200, 5);
    await expect.poll(top).toBeCloseTo(openedTop - 20, 0);
  });

  test('closes when it is dragged down by more than a third', async ({ page }) => {
    const { sheet, height, drag } = await openSheet(page);
    // Half the height is more than a third even without the 10 points that begin the drag, if the
    // sheet is over 60 points high: of 300 points, 140 remain, and a third is 100.
    await drag(height / 2);
    await page.mouse.up();
    await expect(sheet).toBeHidden();
  });

  test('closes by a tap beside it and by Escape, which gives the focus back', async ({ page }) => {
    const { dark, sheet } = await openSheet(page);
    // The spot has to lie above the sheet. On the sheet, the click would wait in vain for the
    // backdrop to receive it.
    await page.getByTestId('sheet-backdrop').click({ position: { x: 195, y: 300 } });
    await expect(sheet).toBeHidden();

    const opener = dark.getByRole('button', { name: 'Short sheet' });
    await opener.press('Enter');
    await expect(sheet).toBeVisible();
    // Waits until the focus has gone into the dialog. Otherwise the last check could pass because
    // the focus had never left the button.
    await expect(page.locator('[role=dialog]:focus')).toBeVisible();
    await page.keyboard.press('Escape');
    await expect(sheet).toBeHidden();
    await expect(opener).toBeFocused();
  });
});

test('a toggle shows at once that it was pressed and waits for its owner', async ({ page }) => {
  // Has to come before the page is opened, so that the app's timers run on this clock from the
  // start.
  await page.clock.install();
  const dark = await open(page, 'toggle');
  const toggle = dark.getByTestId('slow');
  const thumb = dark.getByTestId('slow-thumb');
  const before = (await thumb.boundingBox())?.x ?? 0;

  // The owner answers after three seconds, of which the test lets only one pass at first.
  await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 60_000);
  // The clock stands still now, so the three seconds count from this click. After runFor(1000) two
  // of them are left.
  await toggle.click();
  await page.clock.runFor(1000);
  await expect(dark.getByTestId('slow-loading-indicator')).toBeVisible();
  // The thumb has already gone all the way, by 26 points, while the switch still reports its old
  // state.
  await expect.poll(async () => (await thumb.boundingBox())?.x).toBeCloseTo(before + 26, 0);
  await expect(toggle).not.toBeChecked();
  await page.clock.resume();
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
  // A label is otherwise matched by a part of it in any case, which "Show password" could fulfil
  // too.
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
  // One press of the tab key must lead straight here, so nothing between the two may take the
  // focus.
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

test('a sheet goes by its title, and what lies behind it is out of reach', async ({ page }) => {
  const dark = await open(page, 'sheet');
  await dark.getByRole('button', { name: 'Short sheet' }).click();
  await expect(page.getByRole('dialog', { name: 'Battery reserve' })).toBeVisible();
  // What is behind stays in the page and is only made inert. Once the sheet has closed, nothing
  // inert may be left, or the page would take no input.
  await expect(page.locator('[inert]').getByText('Long sheet')).toHaveCount(1);
  await page.keyboard.press('Escape');
  await expect(page.locator('[inert]')).toHaveCount(0);
});

for (const tool of ['finger', 'mouse'] as const) {
  test(`every kind of list is pulled to refresh with the ${tool}`, async ({ page }) => {
    const dark = await open(page, 'pull-to-refresh');
    for (const name of ['ScrollView', 'FlatList', 'SectionList', 'Animated']) {
      const example = dark.getByTestId(name);
      const list = example.getByTestId('list');
      const spinner = example.getByRole('progressbar', { name: 'Refreshing' });

      // A pull of 50 points is too short and isn't counted, one of 130 is. The second long pull
      // comes while the list is still refreshing and mustn't count again.
      await dragBy(tool, list, { y: 50 });
      await expect(example).toContainText('0 pulled');
      await dragBy(tool, list, { y: 130 });
      await expect(spinner).toBeVisible();
      await dragBy(tool, list, { y: 130 });
      await example.getByRole('button', { name: 'Done' }).press('Enter');
      await expect(spinner).toBeHidden();

      // Away from its top the list mustn't refresh: after scrolling by 400 points, a pull of 130
      // doesn't reach the top. So of four pulls just one is counted in the end.
      await list.evaluate((element) => element.scrollBy(0, 400));
      await dragBy(tool, list, { y: 130 });
      await expect(example).toContainText('1 pulled, 0 pressed');
    }
  });

  test(`the ${tool} turns pages, which come to rest in their place`, async ({ page }) => {
    const dark = await open(page, 'pager');
    // The order matters: the third drag starts from where the second has left the same pager. A
    // negative way drags to the left and so turns to a later page.
    for (const [name, way, rest, offset] of [
      ['Given offsets', -230, 'Driveway', 357],
      ['Narrow pages', 180, 'Garage', 0],
      ['Narrow pages', -180, 'Driveway', 280],
    ] as const) {
      const pager = dark.getByRole('group', { name });
      await dragBy(tool, pager, { x: way });
      await expect(dark.getByText(`${name}:`)).toHaveText(`${name}: At ${rest}`);
      await expect
        .poll(() => pager.evaluate(({ scrollLeft }) => scrollLeft))
        .toBeCloseTo(offset, 0);
    }

    // A browser that scrolls something into view can leave the pager between two pages, like this.
    const pager = dark.getByRole('group', { name: 'Narrow pages' });
    // Moves the pager from 280 to 340, from where it must return to 280 without any gesture.
    await pager.evaluate((element) => {
      element.scrollLeft += 60;
    });
    await expect.poll(() => pager.evaluate(({ scrollLeft }) => Math.round(scrollLeft))).toBe(280);
  });
}

test('pages open at the first one asked for, and turn by key, focus and code', async ({ page }) => {
  const example = (await open(page, 'pager')).getByTestId('Narrow pages');
  const pager = example.getByRole('group');
  await expect(example.getByRole('button', { name: 'Driveway' })).toBeInViewport({ ratio: 1 });
  // Opening at a page other than the first isn't reported as a move.
  await expect(example).toContainText('Not moved');

  await pager.press('ArrowLeft');
  await expect(example).toContainText('At Garage');
  await page.keyboard.press('Tab');
  // With the second press the focus arrives on the next page, and that alone turns the pager.
  await page.keyboard.press('Tab');
  await expect(example).toContainText('At Driveway');
  await example.getByRole('button', { name: 'To the last' }).click();
  await expect(example).toContainText('At Barn');
  await example.getByRole('button', { name: 'Barn' }).click();
  await expect(example).toContainText('Barn pressed');
});

test('the embedded browser has a name, covers the page and closes with Escape', async ({
  page,
}) => {
  await (await open(page, 'embedded-browser')).getByText('Open a page').click();
  const browser = page.getByRole('dialog', { name: 'Web page' });
  await expect(browser).toBeVisible();
  await expect(page.locator('#root')).toHaveAttribute('inert');
  await browser.getByText('Close', { exact: true }).focus();
  await page.keyboard.press('Escape');
  await expect(browser).toHaveCount(0);
  await expect(page.locator('[inert]')).toHaveCount(0);
});

test.describe('the second generation', () => {
  for (const tool of ['finger', 'mouse'] as const) {
    test(`the ${tool} pulls the upper panel in and pushes it away, pressing nothing`, async ({
      page,
    }) => {
      const dark = await open(page, 'gen3-tab-screen');
      const button = dark.getByRole('button', { name: '0 pressed' });
      const footer = dark.getByRole('button', { name: 'Hide insights' });
      await dragBy(tool, button, { y: 350 });
      await expect(button).toBeHidden();
      // hover() waits until the footer stands still, so the drag back doesn't start from a place
      // that it is just leaving.
      await footer.hover();
      await dragBy(tool, footer, { y: -350 });
      await expect(footer).toBeHidden();
      // The button is looked up by "0 pressed". Had one of the drags pressed it, its name would
      // have changed and this would find nothing.
      await expect(button).toBeVisible();
    });

    test(`the ${tool} drags a breaker past a taller one`, async ({ page }) => {
      const dark = await open(page, 'gen3-draggable-list');
      await dragBy(tool, dark.getByRole('button', { name: 'Move Heat pump' }), { y: 100 });
      await expect(dark).toContainText('Order: 1 0 2 3 4 5 6');
    });
  }

  test('a breaker held at the end of the list scrolls it, and the arrow keys move it', async ({
    page,
  }) => {
    const dark = await open(page, 'gen3-draggable-list');
    const handle = dark.getByRole('button', { name: 'Move Heat pump' });
    await dark.getByText('Heat pump').hover();
    await page.mouse.down();
    // The mouse stops here, near the lower end of the list, and the list has to go on scrolling
    // although no more moves come.
    await page.mouse.move(150, 435, { steps: 10 });
    const scrollLeftOver = () =>
      dark
        .getByTestId('breakers')
        .evaluate((list) => list.scrollHeight - list.clientHeight - list.scrollTop);
    // Scroll positions can be fractions, so a rest of less than 2 counts as the end.
    await expect.poll(scrollLeftOver).toBeLessThan(2);
    await page.mouse.up();
    await expect(dark).toContainText('Order: 1 2 3 4 5 6 0');

    // Up, down, up and up again make two places up: from the seventh place to the fifth. Only the
    // first press puts the focus on the handle, so the handle must keep it while its row moves.
    await handle.press('ArrowUp');
    await page.keyboard.press('ArrowDown');
    await page.keyboard.press('ArrowUp');
    await page.keyboard.press('ArrowUp');
    await expect(dark).toContainText('Order: 1 2 3 4 0 5 6');
  });

  test('the developer menu shows and clears a banner, and closes with Escape', async ({ page }) => {
    const dark = await open(page, 'gen3-tab-screen');
    await expect(dark.getByTestId('slider')).toBeVisible();
    await openDevEntry(page, 'Show Kindra banner');
    await expect(dark.getByRole('button', { name: 'Kindra event 1' })).toBeVisible();
    await openDevEntry(page, 'Clear last banner');
    await expect(page.getByText('Kindra event 1')).toHaveCount(0);
    await page.keyboard.press('F2');
    await expect(page.getByRole('dialog')).toBeVisible();
    await page.keyboard.press('Escape');
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });
});
