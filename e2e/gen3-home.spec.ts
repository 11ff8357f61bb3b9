/*
 * Compares the energy diagram of the Home tab with the simulator's model of the same home. A test
 * sets the hour, a load, an outage or a fault in the connection, and expectFigures then reads the
 * model, turns its flows into one signed number per node and waits until the diagram shows the
 * same. The motion of the light is judged through the browser's running animations, since no text
 * tells of it. Other tests change what lies behind the figures, such as the chosen home, a joined
 * home or a second panel, and check that the app still speaks of the right one.
 */
import type { Page } from '@playwright/test';
import { expect, type HomeState, type Simulator, signIn, test } from './simulator';

const ACCOUNT = 'gen3@example.com';
/** Late enough for the battery to be full, so that the sun feeds the grid. */
const NOON = '2026-06-21T14:00:00-07:00';
const NIGHT = '2026-06-22T01:00:00-07:00';

const node = (page: Page, name: string) => page.getByTestId(`energy-flow-diagram-${name}-icon`);
const figure = (page: Page, name: string) =>
  page.getByTestId(`energy-flow-diagram-${name}-icon-live-power-text`);
const words = (page: Page) => page.getByTestId('home-state');
const title = (page: Page) => page.getByTestId('home-tab-header-text');

/** The watts of the model, by the diagram's name for them. */
function powersOf({ flows, homePower, circuits }: HomeState) {
  // A flow that the model doesn't list counts as 0, so homes without sun or battery need no
  // special case.
  const sum = (...names: string[]) => names.reduce((total, name) => total + (flows[name] ?? 0), 0);
  const drive = circuits.find(({ name }) => name === 'EV charger')?.power ?? 0;
  // Each number is what a node gives, less what it takes. If 3000 W of sun go to the grid and
  // nothing comes from there, the grid stands at 0 - 3000 = -3000. The charger is part of
  // homePower, so it is taken off the home and appears only under drive.
  return {
    solar: sum('solarToHome', 'solarToBattery', 'solarToGrid'),
    grid: sum('gridToHome', 'gridToBattery') - sum('solarToGrid', 'batteryToGrid'),
    'home-battery': sum('batteryToHome', 'batteryToGrid') - sum('solarToBattery', 'gridToBattery'),
    drive,
    home: homePower - drive,
  };
}

async function expectFigures(page: Page, simulator: Simulator, account = ACCOUNT, home = 0) {
  // The model is read once, and the assertions then wait for these very numbers. A model that kept
  // moving would leave them behind, so callers pass 0 as the second argument of setClock first.
  const powers = powersOf((await simulator.state(account))[home] as HomeState);
  for (const [name, watts] of Object.entries(powers)) {
    // Rounds to whole watts first and then to tenths of a kilowatt, which matters at the edge:
    // 7249.6 W becomes 7250 and so 7.3kW, where a single rounding would give 7.2kW. Whole
    // kilowatts have no decimal, and the minus sign is kept.
    const text = `${Math.round(Math.round(watts) / 100) / 10}kW`;
    // Below 2.5 W in either direction there must be no figure at all, which is what the empty list
    // asks for. From there up to 50 W the text is "0kW". The name goes along as the message, so a
    // failure tells which node was wrong.
    await expect(figure(page, name), name).toHaveText(Math.abs(watts) < 2.5 ? [] : [text]);
  }
}

/**
 * These are the direction values of the Web Animations API. The streams are laid out from the home
 * outwards, so "normal" runs away from it.
 */
const OUTWARDS = 'normal';
const INWARDS = 'reverse';

/** The directions in which a part of the diagram is animated; "resting" for a paused animation. */
const motionOf = (page: Page, testID: string) => () =>
  page.getByTestId(testID).evaluate((part) => {
    const ways = part
      .getAnimations({ subtree: true })
      .map(({ playState, effect }) =>
        playState === 'running' ? effect?.getTiming().direction : 'resting',
      );
    // Many dots that run the same way become one entry. Two entries mean that the dots disagree,
    // and an empty list means that nothing is animated.
    return [...new Set(ways)];
  });

test('the home at noon, at night and in an outage, as the model has it', { tag: '@tour' }, async ({
  page,
  simulator,
}) => {
  await simulator.setClock(NOON, 0);
  await signIn(page, ACCOUNT);
  await expect(page.getByRole('heading', { name: 'Maple Street' })).toBeVisible();
  await expectFigures(page, simulator);
  await expect(words(page)).toContainText('large appliances in use.');
  await expect.poll(motionOf(page, 'energy-flow-solar-producing')).toEqual([INWARDS]);

  // When the home begins to take power from the grid, the grid's dots turn round where they are.
  const dot = await page
    .getByTestId('energy-flow-grid-consuming')
    .evaluateHandle((stream) => stream.getAnimations({ subtree: true })[0]);
  // The load is large enough to use up the sun's surplus, so the grid has to change from taking to
  // giving.
  await simulator.steer('draw', { account: ACCOUNT, name: 'EV charger', watts: 15_000 });
  await expect.poll(motionOf(page, 'energy-flow-grid-producing')).toEqual([INWARDS]);
  // The handle was taken before the turn. Had the stream been drawn anew instead of turned, its
  // old animation would have ended with the removed element and would no longer be running.
  expect(await dot.evaluate((loop) => loop?.playState)).toBe('running');

  await simulator.setClock(NIGHT, 0);
  await expectFigures(page, simulator);
  await expect(words(page)).toContainText('high usage');
  await expect(words(page)).toContainText('Powered by the grid electricity');
  await expect(node(page, 'solar')).toBeDisabled();
  await expect(page.getByTestId(/^energy-flow-solar/)).toHaveCount(0);
  // The car takes power, so its light runs away from the home.
  await expect.poll(motionOf(page, 'energy-flow-drive-consuming')).toEqual([OUTWARDS]);

  await simulator.setOutage(true, { account: ACCOUNT, batteryPercent: 80 });
  await expect(words(page)).toContainText('Powered by battery');
  await expectFigures(page, simulator);
  await expect(node(page, 'grid')).toBeDisabled();
  await expect(node(page, 'home-battery')).toContainText('80%');
});

test.describe('with a channel that breaks', () => {
  test.use({ expectedErrors: [/WebSocket/] });

  test('the figures carry on when it is back, also if the service forgot the phone', async ({
    page,
    simulator,
  }) => {
    await simulator.setClock(NOON, 0);
    await signIn(page, ACCOUNT);
    await expectFigures(page, simulator);

    await simulator.fail({ service: 'realtime', drop: true, lose: true });
    // The hour changes only after the channel has been cut. The night's figures can therefore
    // appear only if the app connects again and gets fresh states.
    await simulator.setClock(NIGHT, 0);
    await expectFigures(page, simulator);
  });
});

test.describe('while the states of a home are refused', () => {
  test.use({ expectedErrors: [/status of 400|Bad Request|WebSocket/] });
  const states = { service: 'mobile-frontend', operation: 'SubscribeAndGetTraits' };

  test('they are asked for again, at the start and after a gap', async ({ page, simulator }) => {
    await simulator.setClock(NOON, 0);
    // Only the first request is refused, so the app must ask a second time by itself to show the
    // home at all.
    await simulator.fail({ ...states, status: 400, times: 1 });
    await signIn(page, ACCOUNT);
    await expect(title(page)).toHaveText('Maple Street', { timeout: 30_000 });
    await expectFigures(page, simulator);

    await page.getByRole('tab', { name: 'Hardware' }).click();
    await page.getByRole('button', { name: 'Open the panel' }).click();
    const oven = page.getByTestId(/^panel-breaker-\d+$/).filter({ hasText: 'Oven' });
    await expect(oven).toHaveText(/On$/);

    // The outage begins while the phone has no subscription, so the service doesn't report it.
    await simulator.fail({ ...states, status: 400 });
    // Starts listening before the channel is cut, since the request may follow at once.
    const refused = page.waitForResponse(/SubscribeAndGetTraits/);
    await simulator.fail({ service: 'realtime', drop: true, lose: true });
    // The outage may begin only after a refusal has been seen; otherwise the app could still learn
    // of it through a successful request, and the retry would go untested.
    await refused;
    await simulator.setOutage(true, { account: ACCOUNT, batteryPercent: 80 });
    // Ends the refusals, so that the next try gets through and brings the outage that the app has
    // missed.
    await simulator.fail({ ...states, times: 0 });
    await expect(oven).toHaveText(/Paused$/, { timeout: 30_000 });
  });
});

test('a home that the user joins elsewhere does not come under an open breaker', async ({
  page,
  simulator,
}) => {
  const account = 'gen3-member@example.com';
  await signIn(page, account);
  await expect(title(page)).toHaveText('Maple Street');
  await page.getByRole('tab', { name: 'Hardware' }).click();
  await page.getByRole('button', { name: 'Open the panel' }).click();
  await page
    .getByTestId(/^panel-breaker-\d+$/)
    .filter({ hasText: 'Oven' })
    .click();
  const breaker = page.getByTestId('breaker-details');
  await expect(breaker).toContainText('Oven');

  // The new home comes first in the user's list of homes, which the app fetches when it returns to
  // the foreground.
  await simulator.steer('accept-invitation', { account, home: 0 });
  // Set up before the event, so that the answer can't slip by unseen.
  const answered = page.waitForResponse(/GetSitesForUser/);
  // The page never really went to the background; the event alone makes the app behave as if it
  // had come back.
  await page.evaluate(() => window.dispatchEvent(new Event('visibilitychange')));
  // Waits for the whole body and not just the headers, as the new list must have arrived before
  // the switch is used.
  await (await answered).finished();
  await page.getByRole('switch').click();
  await page.getByRole('button', { name: 'I understand' }).click();
  await expect(page.getByTestId('breaker-status')).toHaveText('Off');
  await expect(breaker).toContainText('Oven');
  // Asks the model, too, as the screen alone couldn't show which home got the command. The joined
  // home has taken place 0, so the one with the open breaker is now at 1.
  const { breakers } = await simulator.steer<{ breakers: Record<string, { isOn: boolean }> }>(
    'panel',
    { account, home: 1 },
  );
  expect(breakers.Oven?.isOn).toBe(false);
});

test('another home brings its own name and figures', async ({ page, simulator }) => {
  const account = 'gen3-two-homes@example.com';
  await simulator.setClock(NOON, 0);
  await signIn(page, account);
  await expectFigures(page, simulator, account);

  await page.getByRole('button', { name: 'Harbor View' }).click();
  await page.getByTestId('home-selector-sheet').getByText('Cedar Lane', { exact: true }).click();
  await expect(title(page)).toHaveText('Cedar Lane');
  // The second home of the account is at index 1 of the model's list.
  await expectFigures(page, simulator, account, 1);
});

test('what a further panel draws counts once, though a breaker of the first feeds it', async ({
  page,
  simulator,
}) => {
  const account = 'gen3-fed-panel@example.com';
  await simulator.setClock(NIGHT, 0);
  await simulator.steer('draw', { account, panel: 1, name: 'Sauna', watts: 7500 });
  await signIn(page, account);
  await expectFigures(page, simulator, account);
  // Read after expectFigures has confirmed it, as innerText doesn't wait for the right value.
  const used = await figure(page, 'home').innerText();
  await node(page, 'home').click();
  // Only the number is compared: "12.3kW" is looked for as "12.3".
  await expect(page.getByTestId('pie-chart-view')).toContainText(used.replace(/\s*kW/, ''));
  await expect(page.getByRole('button', { name: /^Sauna/ })).toBeVisible();
  // The second panel's loads are listed one by one, so a row for the breaker that feeds it would
  // count them twice.
  await expect(page.getByText('Guest panel')).toHaveCount(0);
});

test('a home on the grid alone; its light rests while another tab is shown', async ({
  page,
  simulator,
}) => {
  const account = 'gen3-plain@example.com';
  await simulator.setClock(NOON, 0);
  await signIn(page, account);
  await expectFigures(page, simulator, account);
  await expect(words(page)).toContainText('Powered by the grid electricity');
  for (const name of ['solar', 'home-battery', 'drive']) {
    await expect(node(page, name)).toBeDisabled();
    // A node for something the home lacks stays in the diagram but has neither figure nor charge.
    await expect(node(page, name)).toHaveText('');
  }

  await node(page, 'grid').click();
  await expect(page.getByRole('tab', { name: 'Hardware' })).toHaveAttribute(
    'aria-selected',
    'true',
  );
  // Expecting just "resting" means that there are animations and that all of them are paused, not
  // that they were removed.
  await expect.poll(motionOf(page, 'energy-flow-animations')).toEqual(['resting']);
  await page.getByRole('tab', { name: 'Home' }).click();
  await expect.poll(motionOf(page, 'energy-flow-grid-producing')).toEqual([INWARDS]);
});

test('a home that is offline says so and shows no figures, and nothing moves for who asks for that', async ({
  page,
  simulator,
}) => {
  const account = 'gen3-offline@example.com';
  // Set before sign-in, so that the app finds the preference when it starts.
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await signIn(page, account);
  await expect(title(page)).toHaveText('Maple Street');
  await expect(words(page)).toHaveText('WEXO connectivity lost');
  // Bringing the home back for a moment proves that figures would show, so their absence further
  // down is due to the lost connection.
  await simulator.steer('offline', { account, isOffline: false });
  await expect(words(page)).toContainText('in use.');
  await expect(figure(page, 'home')).toBeVisible();

  await simulator.steer('offline', { account, isOffline: true });
  await expect(words(page)).toHaveText('WEXO connectivity lost');
  await expect(page.getByTestId(/-live-power-text$/)).toHaveCount(0);
  await expect(node(page, 'grid')).toBeDisabled();
  await expect.poll(motionOf(page, 'energy-flow-animations')).toEqual(['resting']);

  await page.getByRole('button', { name: 'System alerts' }).click();
  await page.getByRole('button', { name: 'Back' }).click();
  // Back from the alerts leads to the settings, although they were opened from the Home tab.
  await expect(page.getByTestId('settings-dashboard')).toBeVisible();
});
