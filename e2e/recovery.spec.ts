/*
 * Takes away the connection, a service, the panel or the session, and checks what the app shows
 * meanwhile and how it comes back. Most tests install a fake clock in the page, and `hurry` moves
 * it on so that polls and pauses pass quickly while requests still get real time. A usual path is
 * `openHome`, then `failFiveTimes` around a fault, then `tryAgain` or a returning connection, then
 * `expectLiveHome`. That last step changes the simulator's state, so figures left over from before
 * the fault can't pass.
 */
import type { Page } from '@playwright/test';
import { expect, fillInSignIn, type Simulator, signIn, test } from './simulator';

/** Includes the trait client's error if the connection fails while it reads the panel's states. */
const FAILED_CALL = /Failed to load resource|GRPC status code|^TraitService error/;

test.use({ expectedErrors: [FAILED_CALL] });

const POLL_INTERVAL = 5000;
const MINUTE = 60 * 1000;
const DAY = 24 * 60 * MINUTE;

const alert = (page: Page) => page.getByText('Sorry, there was an error.');
const sentence = (page: Page) => page.getByTestId('panel-status-text');
const signInButton = (page: Page) => page.getByRole('button', { name: 'Log in' });

/** Opens the home by day, in a page whose clock the test can move on. */
async function openHome(page: Page, simulator: Simulator) {
  await simulator.setClock('2026-06-21T11:00:00-07:00', 0);
  // The clock has to be in place before the app loads, or the app's timers would run on real time.
  await page.clock.install();
  // The last request that the home screen makes only once.
  const settled = page.waitForResponse((response) =>
    Boolean(response.request().postData()?.includes('SetNotificationPreferences')),
  );
  await signIn(page);
  // Without this wait, a fault set up by the test could hit that request too, which isn't repeated
  // like a poll.
  await settled;
  await expect(sentence(page)).toContainText('Currently powered by solar.');
}

/** Moves the page's time on, step by step, until something has come about. */
async function hurry(page: Page, step: number, hasHappened: () => boolean | Promise<boolean>) {
  // Each try jumps by one step and then looks. With 250 ms between tries, requests can be
  // answered; a single big jump would leave them no time, and would fire a repeating timer just
  // once.
  const move = async () => {
    await page.clock.fastForward(step);
    return hasHappened();
  };
  await expect.poll(move, { intervals: [250], timeout: 30_000 }).toBe(true);
}

/** Cuts off only the services: the app's own scripts, which a phone has installed, still load. */
async function setOnline(page: Page, isOnline: boolean) {
  let probes = 0;
  page.on('requestfailed', (request) => {
    if (request.url().endsWith('/reachability')) probes += 1;
  });
  // This removes all routes of the page, including those that a test has added itself.
  if (isOnline) await page.unrouteAll();
  else await page.route('**/{graphql,reachability}', (route) => route.abort());
  // Overriding the property raises no event, so one is sent by hand. It must stay configurable,
  // since the same page is later switched back.
  await page.evaluate((value) => {
    Object.defineProperty(navigator, 'onLine', { value, configurable: true });
    window.dispatchEvent(new Event(value ? 'online' : 'offline'));
  }, isOnline);
  if (isOnline) return;
  // The app treats the phone as offline only after four failed tries, each with a second's pause.
  await hurry(page, 1000, () => probes >= 4);
  // Lets the pause after the fourth try run out too, with half a second to spare.
  await page.clock.runFor(1500);
}

/**
 * Reloads the app, and waits until it has checked its version: the steps before that have time
 * limits, which a jump of the page's clock would exceed.
 */
async function restart(page: Page) {
  // Listens before the reload, as the answer could otherwise come before anyone waits for it.
  const started = page.waitForResponse('**/version/required');
  await page.reload();
  await (await started).finished();
}

/** Lets each of these polls fail five times, after which the app shows an alert. */
async function failFiveTimes(page: Page, operations: string[], cutOff: () => Promise<unknown>) {
  // Counts per operation, because the polls fail independently and each has to reach five.
  // Requests with other names are ignored.
  const tries = new Map(operations.map((name) => [name, 0]));
  page.on('requestfailed', (request) => {
    if (!request.url().endsWith('/graphql')) return;
    const name = request.postDataJSON()?.operationName;
    const count = tries.get(name);
    // The comparison is with `undefined` because a count of 0 is valid: otherwise the first
    // failure would never be counted.
    if (count !== undefined) tries.set(name, count + 1);
  });
  // The counter is already listening, so the first failed request is counted as well. `cutOff` may
  // also be the step that opens a screen, if the connection is already gone.
  await cutOff();
  await hurry(page, POLL_INTERVAL, () => [...tries.values()].every((count) => count >= 5));
}

/** Ends what made the polls fail, and presses the alert's button. */
async function tryAgain(page: Page, endFault: () => Promise<unknown>) {
  await expect(alert(page)).toBeInViewport();
  // The page's clock stands still, so that no successful poll closes the alert before the press. It
  // can't stop at a time that has passed, and a busy machine may take seconds to get here.
  await page.clock.pauseAt((await page.evaluate(() => Date.now())) + MINUTE);
  // The fault ends before the press, so that the retry it starts can succeed.
  await endFault();
  await page.getByRole('button', { name: 'Try Again' }).click();
  await page.clock.resume();
}

async function expectLiveHome(page: Page, simulator: Simulator) {
  // The home was opened at 11:00 on solar power. At 22:30 it must run on battery, a sentence that
  // only a fresh poll can bring.
  await simulator.setClock('2026-06-21T22:30:00-07:00', 0);
  await page.clock.fastForward(POLL_INTERVAL);
  await expect(sentence(page)).toHaveText('Currently powered by battery.');
  // The faults come from a poll of their own, so they need their own proof that they are alive.
  await simulator.raiseFault({ code: 'PT_GENERIC_ISSUE', title: 'Something new' });
  await page.clock.fastForward(POLL_INTERVAL);
  await expect(page.getByText('Something new')).toBeVisible();
  await expect(alert(page)).toHaveCount(0);
}

const FIGURES = 'CurrentUser';
const FAULTS = 'getSoeStateAndFaultMessages';

test.describe('after five failed polls', () => {
  test('"Try Again" brings the figures and the faults back to life', async ({
    page,
    simulator,
  }) => {
    await openHome(page, simulator);
    // Only the GraphQL calls break here. The reachability address still answers and the browser
    // stays online, unlike in the next test.
    await failFiveTimes(page, [FIGURES, FAULTS], () =>
      page.route('**/graphql', (route) => route.abort()),
    );
    await tryAgain(page, () => page.unroute('**/graphql'));
    await expectLiveHome(page, simulator);
  });

  test('the returning connection does so by itself', async ({ page, simulator }) => {
    await openHome(page, simulator);
    await failFiveTimes(page, [FIGURES, FAULTS], () => setOnline(page, false));
    // The app says that its figures are no longer current.
    const notice = page.getByRole('alert').getByText('No Network Connection');
    await expect(notice).toBeVisible();
    await setOnline(page, true);
    // Nothing is pressed here: the notice has to go, and the polls have to resume, on the
    // connection's return alone.
    await expect(notice).toHaveCount(0);
    await expectLiveHome(page, simulator);
  });
});

test("on the panel's own Wi-Fi, without internet, nothing covers the emergency instructions", async ({
  page,
  simulator,
}) => {
  await openHome(page, simulator);
  await page.getByTestId('tab-bar-settings-stack-button').click();
  await page.getByTestId('more-menu').getByText('All settings').click();
  await page.getByTestId('emergency-reconnect').click();
  await failFiveTimes(page, [FAULTS], () => setOnline(page, false));
  // Six more intervals give the app ample time to raise the alert that must not appear here.
  await page.clock.runFor(6 * POLL_INTERVAL);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.getByRole('alert')).toHaveText('No Network Connection');
  // A trial click presses nothing, but fails if something lies over the button.
  await page.getByRole('button', { name: 'Reactivate All Circuits' }).click({ trial: true });
});

test('a circuit is called off only while that is heard of', async ({ page, simulator }) => {
  const account = 'switches@example.com';
  await page.clock.install();
  await signIn(page, account);
  await page.getByRole('tab', { name: 'Circuits' }).click();
  const row = page.getByTestId('activities-screen-scroll-view').getByRole('button').first();
  const cell = page.getByTestId(/^panel-breaker-/).filter({ hasText: 'Pool pump' });
  const pump = page.getByRole('switch', { name: 'Pool pump' });
  const label = page.getByTestId('circuit-dashboard-state-label');

  const view = (name: string) => page.getByRole('tab', { name }).click();

  await view('In Panel');
  await cell.click();
  await pump.click();
  await page.getByRole('button', { name: 'I Understand' }).click();
  // Shows that the circuit is known to be off before the first loss. Each round below must hide
  // this and bring it back.
  await expect(label).toHaveText('Off');

  // Each pair takes away the news of the circuit in another way and restores it: no connection, a
  // panel that is offline, and a service that answers with an error.
  const losses: [lose: () => Promise<unknown>, end: () => Promise<unknown>][] = [
    [() => setOnline(page, false), () => setOnline(page, true)],
    [
      () => simulator.raiseFault({ account, code: 'PT_OFFLINE' }),
      () => simulator.clearFault({ account }),
    ],
    [
      () => page.route('**/graphql', (route) => route.fulfill({ status: 503 })),
      () => page.unroute('**/graphql'),
    ],
  ];
  for (const [lose, end] of losses) {
    await lose();
    await hurry(page, 1000, async () => !(await pump.isVisible()));
    await expect(label).toHaveCount(0);
    await page.getByTestId('navigation-back-button').click();
    // The circuit is still off, but without news the app must not claim so. The same holds for the
    // row in the other view, which shows the bare name.
    await expect(cell).not.toContainText('Off');
    await view('By Activity');
    await expect(row).toHaveText('Pool pump');
    await end();
    // The name and the state are separate elements, so their texts run together without a space.
    await hurry(page, 1000, async () => (await row.textContent()) === 'Pool pumpOff');
    await view('In Panel');
    await expect(cell).toContainText('Off');
    // Opens the circuit again, because the next round starts from its screen.
    await cell.click();
    await expect(pump).not.toBeChecked();
  }
});

test.describe('a screen that is opened without a connection', () => {
  // A request without an answer is logged with its message, which is empty.
  test.use({ expectedErrors: [RegExp(`${FAILED_CALL.source}|^$`)] });

  async function openCircuits(page: Page) {
    await page.getByRole('tab', { name: 'Circuits' }).click();
  }
  async function openCircuit(page: Page) {
    await openCircuits(page);
    await page.getByTestId('activities-screen-scroll-view').getByRole('button').first().click();
  }
  async function openCharger(page: Page) {
    await page.getByTestId('tab-bar-settings-stack-button').click();
    await page.getByTestId('more-menu-wexo-drive').click();
  }
  const openStatistics = (page: Page) => page.getByTestId('tab-bar-stats-stack-button').click();

  for (const [name, open, operation] of [
    ['the circuits', openCircuits, 'UserBranches'],
    ['a circuit', openCircuit, 'GetSpace'],
    ['the charger', openCharger, 'UserBranches'],
  ] as const) {
    test(`${name}: goes on by itself when the connection returns`, async ({ page, simulator }) => {
      await openHome(page, simulator);
      await setOnline(page, false);
      // The connection is already lost, so opening the screen is what makes its requests start and
      // fail.
      await failFiveTimes(page, [operation], () => open(page));
      let answers = 0;
      page.on('response', (response) => {
        // The quotes make the match exact: "GetSpace" must not count an operation whose name
        // merely begins like that.
        if (response.request().postData()?.includes(`"operationName":"${operation}"`)) answers += 1;
      });
      await setOnline(page, true);
      // An answer needs some real time too.
      await hurry(page, 1000, () => answers >= 3);
      await expect(alert(page)).toHaveCount(0);
    });
  }

  for (const [name, open, chart] of [
    ["a circuit's history", openCircuit, 'circuit-dashboard-bar-chart-container'],
    ['the statistics', openStatistics, 'history-card'],
  ] as const) {
    test(`${name}: says so, and loads when the connection returns`, async ({ page, simulator }) => {
      await openHome(page, simulator);
      await setOnline(page, false);
      await open(page);
      // These screens report the failure in place, and must load later without a press.
      await expect(page.getByText('could not be loaded')).toBeVisible();
      await setOnline(page, true);
      // Another screen kept in the page may hold the same element, so only a visible one counts.
      await expect(page.getByTestId(chart).filter({ visible: true })).toBeVisible();
    });
  }
});

test.describe('a session', () => {
  test('whose token has run out is renewed once, unnoticed', async ({ page, simulator }) => {
    await openHome(page, simulator);
    await simulator.steer('expire-tokens');
    await expectLiveHome(page, simulator);
    // Figures and faults are both polled with the expired token, yet they must share one renewal
    // within the same session.
    expect(await simulator.steer('sessions')).toEqual([{ renewals: 1 }]);
  });

  test('that was revoked leads to sign-in, without an alert', async ({ page, simulator }) => {
    await openHome(page, simulator);
    let renewals = 0;
    page.on('request', (request) => {
      if (request.headers()['x-amz-target']?.endsWith('.InitiateAuth')) renewals += 1;
    });
    await simulator.steer('revoke-sessions');
    await hurry(page, 1000, () => signInButton(page).isVisible());
    // A refused renewal must not be repeated. The count is read before the new sign-in, which may
    // send such requests itself.
    expect(renewals).toBe(1);
    await expect(alert(page)).toHaveCount(0);
    await signIn(page);
  });

  test('that was revoked while the app was closed does too', async ({ page, simulator }) => {
    await openHome(page, simulator);
    await simulator.steer('revoke-sessions');
    await restart(page);
    await hurry(page, 500, () => signInButton(page).isVisible());
    // Gives the app time to show its tabs or an alert by mistake, since the two checks for absence
    // would pass at once.
    await page.clock.runFor(2000);
    await expect(page.getByTestId('app-bottom-tab-bar')).toHaveCount(0);
    await expect(alert(page)).toHaveCount(0);
  });

  test('that was revoked keeps the destination of a link for after the sign-in', async ({
    page,
    simulator,
  }) => {
    await signIn(page);
    await simulator.steer('revoke-sessions');
    await page.goto('/destination?destinationKey=NOTIFICATIONS&buildingId=CURRENT');
    // Fills in the form on the page that the link led to, so that its destination is still known
    // afterwards.
    await fillInSignIn(page, 'sunny@example.com');
    await expect(page.getByRole('heading', { name: 'Account Notifications' })).toBeInViewport();
  });

  test('outlasts an identity provider that is out of reach', async ({ page, simulator }) => {
    await openHome(page, simulator);
    // Blocked before the tokens expire, so that no renewal can slip through.
    await page.route('**/cognito', (route) => route.abort());
    await simulator.steer('expire-tokens');
    await hurry(page, 2 * POLL_INTERVAL, () => alert(page).isVisible());
    await page.unroute('**/cognito');
    await page.reload();
    // The home appears again without a sign-in: a provider that can't be reached is no reason to
    // drop the session.
    await expect(sentence(page)).toContainText('Currently powered by solar.');
  });

  test.describe(() => {
    // Without a new token, the app can't load the keys of outside services either, and logs that.
    test.use({ expectedErrors: [RegExp(`${FAILED_CALL.source}|^RequestError`)] });

    test('whose token ran out while the app was closed opens without the provider', async ({
      page,
      simulator,
    }) => {
      await openHome(page, simulator);
      await page.route('**/cognito', (route) => route.abort());
      // Moves the date without firing timers. The restarted app then finds its tokens two days old
      // and can't renew them.
      await page.clock.setSystemTime(Date.now() + 2 * DAY);
      await restart(page);
      await hurry(page, 2 * POLL_INTERVAL, () => alert(page).isVisible());
      await expect(signInButton(page)).toHaveCount(0);
      await tryAgain(page, async () => {
        await page.unroute('**/cognito');
        // The date returns to real time together with the provider, before the retry is pressed.
        await page.clock.setSystemTime(Date.now());
      });
      await expectLiveHome(page, simulator);
    });
  });

  test('ends at the provider with a logout', async ({ page, simulator }) => {
    await signIn(page);
    // Without this check, the empty list at the end would also pass if no session had ever been
    // recorded.
    expect(await simulator.steer('sessions')).toHaveLength(1);
    await page.getByTestId('tab-bar-settings-stack-button').click();
    await page.getByText('All settings').click();
    await page.getByText('Log out').click();
    await expect.poll(() => simulator.steer('sessions')).toEqual([]);
  });
});

test('a reachability address that the page may not read locks nobody out', async ({ page }) => {
  await page.route('**/reachability', (route) => route.abort('accessdenied'));
  await signIn(page);
});

test('a damaged flag cache does no harm', async ({ page }) => {
  // Runs before the app's own scripts, so even their first read gets the damaged value. Other keys
  // still reach the real storage, with `this` telling which one was asked.
  await page.addInitScript(() => {
    const { getItem } = Storage.prototype;
    Storage.prototype.getItem = function (key) {
      return key.startsWith('LaunchDarkly') ? '{}' : getItem.call(this, key);
    };
  });
  await signIn(page);
});

test('a panel without a network says so on the home screen', async ({ page }) => {
  await signIn(page, 'offline@example.com');
  await expect(page.getByText('Your panel has lost its Wi-Fi')).toBeVisible();
});
