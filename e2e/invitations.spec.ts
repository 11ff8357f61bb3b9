/*
 * Takes invited people from the invitation to a home that is named and set up, starting either
 * from an account that is signed in or from the link of an invitation. The steps keep one order:
 * accept, name the home, choose its always-on circuits, save. Around that path the tests check
 * that the first home keeps its own choices, that the invitation can be put off, and that a
 * simulated home ends when a real invitation is opened.
 */
import type { Page } from '@playwright/test';
import { expect, signIn, test } from './simulator';

const INVITATION = '/first_login?user=new@example.com&email=new@example.com&code=Welcome-Home-1';
const circuit = (page: Page, name: string) => page.getByRole('checkbox', { name });
/**
 * A part of the name is enough to match, which lets the test of the very long name look for its
 * beginning only.
 */
const homeName = (page: Page, name: string) => page.getByRole('heading', { name });

async function openMenu(page: Page, entry: string) {
  await page.getByRole('tab', { name: 'Settings' }).click();
  await page.getByTestId('more-menu').getByText(entry).click();
}

async function openAlwaysOnCircuits(page: Page) {
  await openMenu(page, 'All settings');
  await page.getByTestId('always-on-circuits').click();
}

/**
 * Stops at the choice of circuits, and leaves it to the caller to change them and save.
 */
async function acceptAs(page: Page, name: string) {
  await page.getByText('You have been invited to access').click();
  await page.getByTestId('name-your-home-input').fill(name);
  await page.getByText('Next').click();
}

test("a second home is named and set up, and the first one's circuits stay as they were", async ({
  page,
}) => {
  await signIn(page, 'invited@example.com');
  await acceptAs(page, 'The Boathouse');
  await expect(circuit(page, 'Well pump')).toContainText('Guest panel');
  await circuit(page, 'Well pump').click();
  // The furnace fan belongs to the first home. The well pump was found just before, so the list is
  // loaded and the missing entry means something.
  await expect(circuit(page, 'Furnace fan')).toHaveCount(0);
  await page.getByText('Save circuits').click();
  await expect(homeName(page, 'The Boathouse')).toBeVisible();
  await expect(page.getByText('You have been invited to access')).toHaveCount(0);

  await openAlwaysOnCircuits(page);
  await expect(circuit(page, 'Well pump')).toBeChecked();
  // Nobody clicked this one: it was already chosen when the circuits were saved.
  await expect(circuit(page, 'Internet')).toBeChecked();

  await page.goBack();
  await openMenu(page, 'Switch panel');
  await page.getByRole('radio', { name: 'Cedar Lane' }).click();
  await expect(homeName(page, 'Cedar Lane')).toBeVisible();
  await openAlwaysOnCircuits(page);
  // The choice made for the new home must not show up here.
  await expect(circuit(page, 'Furnace fan')).not.toBeChecked();
  await expect(circuit(page, 'Internet')).toBeChecked();
});

test('an invitation can wait: the way back leads to the own home', async ({ page }) => {
  await signIn(page, 'invited@example.com');
  const invitation = page.getByText('You have been invited to access');
  // The two ways back are functions, so that each runs only once the form is open. After the
  // first, the invitation has to be there again for the second round.
  for (const leave of [
    () => page.getByRole('button', { name: 'Back' }).click(),
    () => page.goBack(),
  ]) {
    await invitation.click();
    await expect(page.getByTestId('name-your-home-input')).toBeVisible();
    await leave();
    await expect(homeName(page, 'Cedar Lane')).toBeVisible();
    await expect(invitation).toBeVisible();
  }
});

test('a very long name keeps to one line of the home screen', async ({ page }) => {
  await signIn(page, 'invited@example.com');
  // Twelve times 21 characters make a name of 252, far more than one line holds.
  await acceptAs(page, 'The house by the sea '.repeat(12));
  await page.getByText('Save circuits').click();
  const box = await homeName(page, 'The house by the sea').boundingBox();
  // More than one line of the heading would be higher than this. Without a box the value is
  // undefined, and the check fails.
  expect(box?.height).toBeLessThan(30);
  expect(box?.width).toBeLessThan(390);
});

test('an invitation ends the simulated home that the app was left in', async ({ page }) => {
  await page.goto('/');
  await page.getByText('Explore a Simulated WEXO Home').click();
  await page.getByText('The Devav Ezuduvizo', { exact: true }).click();
  const exit = page.getByTestId('demoMode.banner.content.exitButton');
  // Hovering waits until the button can be reached but doesn't press it, so the simulated home is
  // still running when the link is opened.
  await exit.hover();

  await page.goto(INVITATION);
  await page.getByTestId('create-account-name-input').fill('Alex Rivera');
  await page.getByTestId('create-account-phone-input').fill('4155550132');
  await page.getByTestId('create-account-password-input').fill('My-New-Home-42');
  await page.getByTestId('create-account-repeat-password-input').fill('My-New-Home-42');
  await page.getByRole('checkbox').press('Space');
  await page.getByRole('button', { name: 'Save Changes' }).click();
  await expect(page.getByTestId('name-your-home-input')).toHaveValue('14 Maple Street');
  // The name is left as suggested, and is the one that the home then carries.
  await page.getByText('Next').click();
  await page.getByText('Save circuits').click();
  await expect(homeName(page, '14 Maple Street')).toBeVisible();
  await expect(exit).toHaveCount(0);
});

test("no request names an invitation's password as its referrer", async ({ page }) => {
  const headers: Promise<object>[] = [];
  // Listening starts before the page is opened, so the first request counts too. The headers come
  // as promises, which are collected here and awaited together at the end.
  page.on('request', (request) => headers.push(request.allHeaders()));
  await page.goto(INVITATION);
  await expect(page.getByText('Create your Account')).toBeVisible();
  // Ends the collecting before the list is awaited, so that no request is added while it is being
  // checked.
  page.removeAllListeners('request');
  expect(JSON.stringify(await Promise.all(headers))).not.toContain('Welcome-Home-1');
});
