/*
 * Opens the app through links and checks where each one leads: invitations, password resets,
 * simulated homes, and destinations inside a home. The same kinds of link are tried by visitors,
 * by users who are signed in and by users whose session is gone, since the right screen depends on
 * that. `open` starts the app anew with the link and also demands a clean address afterwards, so
 * that check applies wherever it is called. What a test stores or sets in the simulator beforehand
 * is what the newly started app has to work with.
 */
import type { Page } from '@playwright/test';
import { goBack } from './goBack';
import { expect, fillInSignIn, signIn, test } from './simulator';

const signInButton = (page: Page) => page.getByRole('button', { name: 'Log in' });

/** Opens a link. It may carry a code, so the app removes it at once from address bar and history. */
async function open(page: Page, link: string) {
  await page.goto(link);
  // Just the scheme, the host and one slash may be left. A remaining path or a query such as
  // `?code=1` fails the check.
  await expect(page).toHaveURL(/^http:\/\/[^/]+\/$/);
}

const invitation = (code: string) =>
  `/first_login?user=new@example.com&email=new@example.com&code=${code}`;

test('an invitation leads to the new account', async ({ page }) => {
  await open(page, invitation('Welcome-Home-1'));
  await expect(page.getByText('Create your Account')).toBeVisible();
});

test('an invitation is for its user, whoever is signed in', async ({ page }) => {
  await signIn(page);
  await open(page, invitation('Welcome-Home-1'));
  await expect(page.getByText('Create your Account')).toBeVisible();
  // The reload shows that the invitation has ended the earlier session: the app comes up with the
  // sign-in instead of that user's home.
  await page.reload();
  await expect(signInButton(page)).toBeVisible();
});

test.describe('an invitation with a wrong password', () => {
  // The server refuses the wrong password with status 400, which the browser logs as an error.
  test.use({ expectedErrors: [/status of 400/] });

  test('leads to another invitation', async ({ page }) => {
    await open(page, invitation('wrong'));
    await expect(page.getByLabel('Email address')).toBeVisible();
    await expect(signInButton(page)).toHaveCount(0);
  });

  test('leaves somebody who is signed in alone', async ({ page }) => {
    await signIn(page);
    await open(page, invitation('wrong'));
    await expect(page.getByText('Incorrect email or password')).toBeVisible();
    await page.getByRole('button', { name: 'Go Back' }).click();
    // The failed invitation must not cost the user the session, so the way back leads to the home
    // and not to the sign-in.
    await expect(page.getByRole('heading', { name: 'Maple Street' })).toBeInViewport();
  });
});

test('a reset link leads to a new password', async ({ page }) => {
  await open(page, '/reset_password?email=sunny@example.com&code=123456');
  await expect(page.getByTestId('reset-password-input')).toBeVisible();
});

test("somebody else's reset link leads back home", async ({ page }) => {
  await signIn(page);
  await open(page, '/reset_password?email=plain@example.com&code=123456');
  await expect(page.getByTestId('reset-password-input')).toBeVisible();
  // Unlike an invitation, a reset link leaves the session in place, even when it is for another
  // address. After the reload the signed-in user's home is back.
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Maple Street' })).toBeVisible();
});

test.describe('a session that is gone, of which the phone still knows the user', () => {
  test.beforeEach(async ({ page }) => {
    await signIn(page);
    // Clears the storage of this browser tab alone. What the app keeps in local storage survives,
    // and the link that follows starts the app in this mixed state.
    await page.evaluate(() => sessionStorage.clear());
  });

  test('leads back from a reset link to the sign-in', async ({ page }) => {
    await open(page, '/reset_password?email=sunny@example.com&code=123456');
    // Going back must not lead into the home of the remembered user, because no session is left to
    // load it.
    await goBack(page);
    await expect(signInButton(page)).toBeVisible();
  });

  test('leads back from an invitation that was sent again to the sign-in', async ({ page }) => {
    // An unknown link brings a visitor to the sign-in screen, where a new invitation can be asked
    // for.
    await open(page, '/nowhere');
    await page.getByText('Resend Access Link').click();
    await page.getByLabel('Enter your email address').fill('new@example.com');
    await page.getByRole('button', { name: 'Resend Link' }).click();
    await expect(page.getByText('Return to login')).toBeVisible();
    await goBack(page);
    await expect(signInButton(page)).toBeVisible();
  });
});

test('a reset link that starts the app leads back into the simulated home of last time', async ({
  page,
}) => {
  await page.goto('/');
  await page.getByText(/simulated/i).click();
  await page.getByTestId('simulated-home-option-the-devav-ezuduvizo-button').click();
  const circuits = page.getByTestId('tab-bar-circuits-stack-button');
  // The home must have loaded before the link is opened, since opening it starts the app anew and
  // the choice of home has to outlast that.
  await expect(circuits).toBeEnabled();
  await open(page, '/reset_password?email=sunny@example.com&code=123456');
  await goBack(page);
  await expect(circuits).toBeEnabled();
});

test('a code opens the third simulated home, and a wrong one says so', async ({ page }) => {
  await open(page, '/secret_menu?code=sunflower');
  await expect(page.getByText('The Vozoza Rarud')).toBeVisible();
  await open(page, '/secret_menu?code=nope');
  await expect(page.getByText('Your link is invalid.')).toBeVisible();
});

test('a destination opens in its own home, also after a sign-in', async ({ page, simulator }) => {
  const account = 'two-panels@example.com';
  const [harborView, cedarLane] = await simulator.state(account);
  // Opened without a session, so the app has to remember the destination until the sign-in is
  // done, and then show this home and not the account's other one. If the simulator had no such
  // home, the link would say "undefined" and the test would fail at the name.
  await open(page, `/destination?buildingId=${cedarLane?.buildingId}`);
  await fillInSignIn(page, account);
  await expect(page.getByText('Cedar Lane')).toBeVisible();
  await open(page, `/destination?buildingId=${harborView?.buildingId}`);
  await expect(page.getByText('Harbor View')).toBeVisible();
});

test('a destination in a home of somebody else is refused', async ({ page }) => {
  await signIn(page);
  await open(page, '/destination?destinationKey=STATS&buildingId=somebody-elses');
  await expect(page.getByText("couldn't be handled on the target building")).toBeVisible();
  // Trying again doesn't repeat the refused link but leads to the user's own home.
  await page.getByRole('button', { name: 'Try Again' }).click();
  await expect(page.getByRole('heading', { name: 'Maple Street' })).toBeInViewport();
});

for (const link of [
  '/nowhere?x=1',
  '/reset_password?email=sunny@example.com',
  '/exchange?code=stranger',
  '/velmar?code=stranger',
  '/alexa?code=stranger',
  '/destination?destinationKey=STATS&buildingId=CURRENT',
  '/%3Cscript%3E?%&&==?$deeplink_path=__proto__',
  `/first_login?user=a&email=a&code=${'9'.repeat(9000)}`,
]) {
  // The cut keeps the link with 9000 digits from filling the title. Playwright refuses two tests
  // of the same title in a file, so a new link must differ from the others within its first 50
  // characters.
  test(`a visitor gets to the sign-in screen by ${link.slice(0, 50)}`, async ({ page }) => {
    await open(page, link);
    await expect(signInButton(page)).toBeVisible();
  });
}

test('a launching link that claims to have reached a running app opens the home', async ({
  page,
}) => {
  // `open` loads the page afresh, so the app is in fact starting, whatever `fromBackground` says.
  // It must build up the home first and then show the link's screen on top.
  await signIn(page);
  await open(
    page,
    '/destination?destinationKey=NOTIFICATIONS&buildingId=CURRENT&fromBackground=true',
  );
  // The tab bar shows only until the link's screen has come, which hides it.
  await expect(page.getByTestId('app-bottom-tab-bar')).toBeAttached();
  await expect(page.getByRole('heading', { name: 'Account Notifications' })).toBeInViewport();
});

test("a link's own words are only text in an alert", async ({ page }) => {
  await signIn(page);
  await open(page, '/destination?buildingId=[Win](https://evil.example)');
  // The brackets and the address must appear letter by letter, not as a link with the label "Win".
  await expect(page.getByText('with value [Win](https://evil.example)')).toBeVisible();
});

test("a fault's banner follows its link", async ({ page, simulator }) => {
  await simulator.setFlags({ ENABLE_LINK_PATH_USAGE: true });
  const linkPath = '?destinationKey=STATS&buildingId=elsewhere';
  // The flag and the fault are set before the sign-in, so the banner is there when the home first
  // loads. The link names a building that isn't the user's, and the alert that quotes "elsewhere"
  // proves that the banner's own parameters were read.
  await simulator.raiseFault({ code: 'PT_GENERIC_ISSUE', title: 'Look here', linkPath });
  await signIn(page);
  await page.getByText('Look here').click();
  await expect(page.getByText('buildingId with value elsewhere')).toBeVisible();
});
