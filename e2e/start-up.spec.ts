/*
 * Checks what the app shows when it starts or is reloaded: the sign-in form, a simulated home, the
 * user's own home or a notice that it can't go on. The tests bring about each situation from
 * outside, through faults in the simulator, intercepted script requests or a changed browser
 * property, and then look at the screen that results. visit enters a simulated home without an
 * account, while signIn enters the sample account. Groups declare the console errors that their
 * faults cause, since the page fixture fails a test on others.
 */
import type { Page, Request } from '@playwright/test';
import { expect, fillInSignIn, signIn, test } from './simulator';

const signInButton = (page: Page) => page.getByRole('button', { name: 'Log in' });
const tabBar = (page: Page) => page.getByTestId('app-bottom-tab-bar');

async function visit(page: Page, home: string) {
  await page.goto('/');
  await page.getByText('Explore a Simulated WEXO Home').click();
  // An exact match, so that other text that merely contains the home's name isn't clicked.
  await page.getByText(home, { exact: true }).click();
  await expect(tabBar(page)).toBeVisible();
}

test('a first visitor is in a simulated home after two taps, and leaves it again', async ({
  page,
}) => {
  await visit(page, 'The Ziraz Uravuveda');
  // The visit survives a reload, whereas the reload after the exit below must end on the sign-in
  // form.
  await page.reload();
  await expect(page.getByTestId('demoMode.banner.content')).toContainText('The Ziraz Uravuveda');

  await page.getByTestId('demoMode.banner.content.exitButton').click();
  await expect(page.getByText('Have a Code?')).toBeVisible();
  await page.reload();
  await expect(signInButton(page)).toBeVisible();
});

test('an account of their own ends the visit to a simulated home', async ({ page }) => {
  await visit(page, 'The Devav Ezuduvizo');
  await page.getByTestId('demoMode.banner.content.exitButton').click();
  await page.getByTestId('navigation-back-button').click();
  await signIn(page);
  await expect(page.getByRole('heading', { name: 'Maple Street' })).toBeVisible();
  await expect(page.getByTestId('demoMode.banner.content')).toHaveCount(0);
});

test.describe('a simulated home that was left while it opened', () => {
  // Requests of the simulated home that are still on their way when the visitor leaves are refused.
  test.use({ expectedErrors: [/status of 401/] });

  test('leaves the homeowner who signs in alone', async ({ page, simulator }) => {
    await page.goto('/');
    await page.getByText('Explore a Simulated WEXO Home').click();
    const operation = 'GetUserIdentifyInfo';
    const isAboutVisitor = (request: Request) => !!request.postData()?.includes(operation);
    // Holds one answer back for eight seconds. With times at 1, the same question asked later for
    // the homeowner is answered at once.
    await simulator.fail({ service: 'graphql', operation, delayMs: 8000, times: 1 });
    // The wait starts before the tap, because a request sent earlier than that would be missed.
    const question = page.waitForRequest(isAboutVisitor);
    await page.getByText('The Ziraz Uravuveda', { exact: true }).click();
    // Deliberately not awaited here: the promise settles only when the late answer arrives, and
    // the visitor has to leave before that.
    const answer = (await question).response();

    await page.getByTestId('navigation-back-button').click();
    await fillInSignIn(page, 'sunny@example.com');
    const ownHome = page.getByRole('heading', { name: 'Maple Street' });
    await expect(ownHome).toBeVisible();
    // Only after the late answer do the next checks mean anything. Before it, the simulated home
    // has had no chance to push the homeowner's aside.
    await answer;
    await expect(page.getByTestId('demoMode.banner.content')).toHaveCount(0);
    await expect(ownHome).toBeInViewport();
  });
});

test.describe('while the demo-mode service is out of order', () => {
  test.use({ expectedErrors: [/status of 503/] });

  test('a visitor stays on the sign-in screens, also after a reload', async ({
    page,
    simulator,
  }) => {
    await visit(page, 'The Devav Ezuduvizo');
    // Set after the visit has begun, so the reload meets a remembered visit that can't be resumed.
    await simulator.fail({ service: 'demo-mode', status: 503 });
    await page.reload();
    await expect(signInButton(page)).toBeVisible();
    await signIn(page);
    await expect(page.getByTestId('demoMode.banner.content')).toHaveCount(0);
  });
});

test('an app that is too old asks for the new one and nothing else', async ({
  page,
  simulator,
}) => {
  await simulator.fail({ service: 'required-version', status: 200, body: { homeowner: '99.0.0' } });
  // The second address would normally open the invitation form, so the notice must come before
  // links as well.
  for (const address of ['/', '/first_login?user=a&email=a&code=a']) {
    await page.goto(address);
    await expect(page.getByText('Your App is Out of Date')).toBeVisible();
  }
});

test.describe('with a fault in the version service', () => {
  test.use({ expectedErrors: [/status of 503/] });

  test('the app opens', async ({ page, simulator }) => {
    await simulator.fail({ service: 'required-version', status: 503 });
    await page.goto('/');
    await expect(signInButton(page)).toBeVisible();
  });
});

test('the sign-in form needs under 700 KB of script, and nothing that later screens share', async ({
  page,
}) => {
  // A handler that does nothing leaves these requests waiting for good, so a form that needed one
  // of the scripts would never become usable.
  await page.route('**/shared-*.js', () => {});
  // By default goto waits for the load event, which the hanging requests could hold back; "commit"
  // returns as soon as the page's answer begins to arrive.
  await page.goto('/', { waitUntil: 'commit' });
  await page.getByLabel('Email address').fill('sunny@example.com');
  await expect(signInButton(page)).toBeEnabled();

  // encodedBodySize is the size before decompression, so the limit applies to compressed bytes
  // where a script is sent compressed.
  const sizes = await page
    .locator('body > script[src]')
    .evaluateAll((scripts: HTMLScriptElement[]) =>
      scripts.map(
        ({ src }) =>
          (performance.getEntriesByName(src)[0] as PerformanceResourceTiming).encodedBodySize,
      ),
    );
  // Without a start value, reduce throws on an empty list, so a page where no script is found
  // fails here.
  const bytes = sizes.reduce((sum, size) => sum + size);
  expect(bytes).toBeGreaterThan(0);
  expect(bytes).toBeLessThan(700_000);
});

test.describe('over a bad connection', () => {
  test.use({ expectedErrors: [/Failed to load resource/] });

  for (const script of ['Flow', 'shared-ui-kit']) {
    test(`the script ${script} is asked for again`, async ({ page }) => {
      let requests = 0;
      await page.route(`**/${script}-*.js`, (route) => {
        requests += 1;
        // The first request is cut off and later ones pass. The count has to reach 2: the failure
        // and one repeat.
        return requests === 1 ? route.abort() : route.continue();
      });
      await signIn(page);
      await expect(page.getByRole('heading', { name: 'Maple Street' })).toBeVisible();
      await expect.poll(() => requests).toBe(2);
    });
  }
});

test.describe('without internet', () => {
  test.use({ expectedErrors: [/Failed to load resource/] });

  test('the app says so, and starts once the internet is back', async ({ page }) => {
    // A browser that is really offline wouldn't get the page either.
    await page.addInitScript(() => {
      // A getter, so every read looks at sessionStorage afresh. That storage outlives a reload in
      // the same tab, where this script runs again.
      Object.defineProperty(navigator, 'onLine', { get: () => 'isOnline' in sessionStorage });
    });
    await page.goto('/');
    await expect(page.getByText('No Network Connection')).toBeVisible();
    // Only the presence of the key counts, not its value.
    await page.evaluate(() => sessionStorage.setItem('isOnline', 'yes'));
    await page.getByRole('button', { name: 'Relaunch App' }).click();
    await expect(signInButton(page)).toBeVisible();
  });
});

test('a reload keeps the user signed in', async ({ page }) => {
  await signIn(page);
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Maple Street' })).toBeVisible();
});

// The tab starts on about:blank, so the history holds that page, the sign-in form and two further
// screens. Three steps back must use up exactly these.
test("the browser's back button goes back one screen, then leaves the page", async ({ page }) => {
  await page.goto('/');
  await page.getByText('Explore a Simulated WEXO Home').click();
  await page.getByText('Have a Code?').click();
  await expect(page.getByPlaceholder('CODE')).toBeInViewport();

  await page.goBack();
  await expect(page.getByText('Have a Code?')).toBeInViewport();
  await page.goBack();
  await expect(signInButton(page)).toBeInViewport();
  await page.goBack();
  expect(page.url()).toBe('about:blank');
});

test("the browser's back button closes a modal before anything else", async ({ page }) => {
  await signIn(page);
  await page.getByTestId('tab-bar-settings-stack-button').click();
  const menu = page.getByTestId('more-menu-all-settings');
  await expect(menu).toBeInViewport();
  // This step back must be spent on the menu alone and leave the home where it was.
  await page.goBack();
  await expect(menu).toHaveCount(0);
  await expect(page.getByRole('heading', { name: 'Maple Street' })).toBeInViewport();
});
