/*
 * Covers the settings around the forms: logging out, the way to each listed row and back,
 * switching homes, losing the connection and trying out an outage. The tests reach these through
 * openMoreMenu, which waits until the menu has nearly arrived. What a home should show is read
 * from the simulator, so the checks compare the screen with the service's own data.
 */
import type { Page } from '@playwright/test';
import { expect, signIn, test } from './simulator';

const home = (page: Page) => page.getByTestId('ordered-spaces-flow-card');

async function openMoreMenu(page: Page) {
  await page.getByTestId('tab-bar-settings-stack-button').click();
  // Being visible is not enough, since that also holds for a menu outside the viewport. Nine
  // tenths of it must be on the screen before a test presses anything in it.
  await expect(page.getByTestId('more-menu')).toBeInViewport({ ratio: 0.9 });
}

test('a homeowner logs out and stays logged out', async ({ page }) => {
  await signIn(page, 'sunny@example.com');
  await openMoreMenu(page);
  await page.getByText('All settings').click();
  await page.getByText('Log out').click();
  await expect(page.getByLabel('Email address')).toBeVisible();

  // A reload clears what the page held in memory, so a session left in storage would show itself
  // here.
  await page.reload();
  await expect(page.getByLabel('Email address')).toBeVisible();
});

test('every row of the settings leads somewhere, and back', { tag: '@tour' }, async ({ page }) => {
  await signIn(page, 'sunny@example.com');
  await openMoreMenu(page);
  await page.getByText('All settings').click();
  // The last row to join the list, which then stays as it is.
  await expect(page.getByText('Backup overload protection')).toBeVisible();
  for (const row of [
    'notifications',
    '2-step-verification',
    'alexa',
    'backup',
    'always-on-circuits',
    'internet-connection',
    'support',
  ]) {
    await page.getByTestId(row).click();
    // The list may stay in the document behind the new screen, so the test asks whether the row is
    // in view and not whether it exists.
    await expect(page.getByTestId(row)).not.toBeInViewport();
    await page.goBack();
    // The row must be in view again without scrolling, so the list has to come back at the place
    // where it was left.
    await expect(page.getByTestId(row)).toBeInViewport();
  }
});

test('switching homes leaves nothing of the old one on the screen', async ({ page, simulator }) => {
  const [first, second] = await simulator.state('two-panels@example.com');
  await signIn(page, 'two-panels@example.com');
  await expect(page.getByRole('heading', { name: first?.name })).toBeVisible();
  // Scrolls the first home's name out of view on purpose. The second home must then start at its
  // top, with its own name on the screen.
  await page.getByText('View All Circuits').scrollIntoViewIfNeeded();
  await expect(page.getByRole('heading', { name: first?.name })).not.toBeInViewport();

  await openMoreMenu(page);
  await page.getByText('Switch panel').click();
  await page.getByText(second?.name ?? '').click();
  await expect(page.getByRole('heading', { name: second?.name })).toBeInViewport();
  // Asks for no match at all, so the old name may not even remain hidden in the document.
  await expect(page.getByText(first?.name ?? '')).toHaveCount(0);

  const itsCircuits = second?.circuits.map(({ name }) => name) ?? [];
  const rows = home(page).getByTestId(/^space-status-button-/);
  // allInnerTexts does not wait. Without a first row it could return an empty list, and the loop
  // below would check nothing.
  await expect(rows.first()).toBeVisible();
  const shown = await rows.allInnerTexts();
  for (const text of shown) {
    // A row may show more than the circuit's name, so only the start of its text is compared.
    expect(itsCircuits.some((name) => text.startsWith(name))).toBe(true);
  }
});

test.describe(() => {
  test.use({ expectedErrors: [/INTERNET_DISCONNECTED|WebSocket|GRPC status|^TraitService error/] });

  test('an offline panel leads to its connections; an offline phone can only call support', async ({
    page,
    simulator,
  }) => {
    // Raised before the sign-in, so the home screen finds the panel offline from the start.
    await simulator.raiseFault({ account: 'plain@example.com', code: 'PT_OFFLINE' });
    await signIn(page, 'plain@example.com');
    await page.getByText('Your panel is offline').click();
    await expect(page.getByTestId('cellular-connection')).toBeInViewport();
    await page.goBack();

    await openMoreMenu(page);
    await page.getByText('Get help').click();
    const ways = page.getByRole('button', { name: /Call us|Email us|Support Website|Documents/ });
    await expect(ways).toHaveCount(4);
    await page.context().setOffline(true);
    // The app treats the phone as offline only after a few failed tries.
    await expect(ways).toHaveCount(1, { timeout: 20_000 });
    // A call needs no internet connection, so it is the one way that remains. The other three
    // return with the connection.
    await expect(ways).toHaveAccessibleName(/Call us/);
    await page.context().setOffline(false);
    await expect(ways).toHaveCount(4);
  });
});

test('an outage can be tried in a simulated home, and ended', async ({ page }) => {
  await page.goto('/');
  await page.getByText('Explore a Simulated WEXO Home').click();
  await page.getByText('The Devav Ezuduvizo', { exact: true }).click();
  await expect(home(page)).toBeVisible();

  await openMoreMenu(page);
  await page.getByText('Initiate Outage').click();
  await expect(page.getByText('Power Outage!')).toBeVisible();
  // Starting the outage closes the menu, so it has to be opened again to end it.
  await expect(page.getByTestId('more-menu')).toHaveCount(0);

  await openMoreMenu(page);
  await page.getByText('End Outage').click();
  await expect(page.getByText('Power Outage!')).toHaveCount(0);
});
