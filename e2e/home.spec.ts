/*
 * Compares the home screen with the state that the simulator reports: by day and night, in an
 * outage, after a switch of home and while the server fails. A test sets the simulator's clock,
 * reads the state for that moment, and writes its flows the way the screen does to get the
 * expected texts. Where the moments in between matter, a script or the answers of the server are
 * held back in the browser until the test has looked at the page.
 */
import type { Page } from '@playwright/test';
import { holdBack } from './holdBack';
import { pressEscape } from './pressEscape';
import { expect, type HomeState, signIn, test } from './simulator';

const source = (page: Page, name: string) => page.getByTestId(`source-button-${name}`);
const sentence = (page: Page) => page.getByTestId('panel-status-text');

/** Power as the home screen writes it. */
const kilowatts = (watts = 0) => `${Math.round(Math.abs(watts) / 100) / 10}kW`;

/** Solar, grid and home as the model has them. */
function figuresOf({ flows, homePower }: HomeState) {
  // A flow that the model doesn't list counts as 0, so homes without some of the flows can be
  // summed as well.
  const sum = (...names: string[]) => names.reduce((total, name) => total + (flows[name] ?? 0), 0);
  // The sign is dropped when the figure is written. With 200 W from the grid and 1460 W to it, the
  // sum is -1260 W: 12.6 hundreds round to 13, which gives "1.3kW".
  return {
    solar: kilowatts(sum('solarToHome', 'solarToBattery', 'solarToGrid')),
    grid: kilowatts(sum('gridToHome', 'gridToBattery') - sum('solarToGrid', 'batteryToGrid')),
    home: kilowatts(homePower),
  };
}

/**
 * Each check is repeated until the text fits or time runs out, so it also waits for the next poll.
 * Without a home it fails at once, in figuresOf.
 */
async function expectFigures(page: Page, home?: HomeState) {
  for (const [name, figure] of Object.entries(figuresOf(home as HomeState))) {
    await expect(source(page, name)).toHaveText(figure);
  }
}

test('the home at noon and at night, as the model has it', { tag: '@tour' }, async ({
  page,
  simulator,
}) => {
  await simulator.setClock('2026-06-21T11:00:00-07:00', 0);
  await signIn(page);
  await expect(page.getByRole('heading', { name: 'Maple Street' })).toBeVisible();
  await expectFigures(page, (await simulator.state())[0]);
  await expect(sentence(page)).toContainText('Currently powered by solar.');

  await simulator.setClock('2026-06-21T22:30:00-07:00', 0);
  // The state is read after the clock has moved, and the page is not reloaded: it has to get the
  // new figures by itself.
  await expectFigures(page, (await simulator.state())[0]);
  await expect(sentence(page)).toHaveText('Currently powered by battery.');
});

test('in an outage the grid is off and the home knows how long it lasts', async ({ page }) => {
  await signIn(page, 'outage@example.com');
  await expect(page.getByText('Power Outage!')).toBeVisible();
  // Days are optional, hours and minutes are not: "1d 3h 20m" and "3h 20m" both fit.
  await expect(page.getByText(/^(\d+d )?\d+h \d+m$/)).toBeVisible();
  await expect(source(page, 'grid')).toHaveText('Off');
  await expect(sentence(page)).toHaveCount(0);
});

test('a switch of home lands on the home screen, also if another tab was there first', async ({
  page,
  simulator,
}) => {
  await simulator.setClock('2026-06-21T13:00:00-07:00', 0);
  // The second home of the account, which is the one switched to below.
  const [, cedarLane] = await simulator.state('two-panels@example.com');
  let deliverHomeScreen = () => {};
  const delivery = new Promise<void>((resolve) => (deliverHomeScreen = resolve));
  // Holds the script of the home screen, so that another tab can be opened before that screen has
  // ever been there. The route has to be set before signing in, which would otherwise load the
  // script.
  await page.route('**/Flow-*.js', (route) => delivery.then(() => route.continue()));
  await signIn(page, 'two-panels@example.com');
  await page.getByTestId('tab-bar-feed-stack-button').click();
  await expect(page.getByTestId('feed-list')).toBeVisible();
  deliverHomeScreen();
  // The screen only has to be in the page, not visible, because the feed is still in front.
  await expect(source(page, 'home')).toBeAttached();

  await page.getByTestId('tab-bar-settings-stack-button').click();
  await page.getByText('Switch panel').click();
  await page.getByRole('radio').filter({ hasText: 'Cedar Lane' }).click();
  await expect(page.getByRole('tab', { selected: true })).toContainText('Flow');
  await expect(source(page, 'home')).toHaveText(figuresOf(cedarLane as HomeState).home);
});

test('another home opens at its top, also from a screen above a list that was scrolled', async ({
  page,
}) => {
  await signIn(page, 'two-panels@example.com');
  const circuit = page.getByTestId(/^space-status-button-/).first();
  // The wheel acts on whatever is under the mouse, so the mouse is put on the list first.
  await circuit.hover();
  await page.mouse.wheel(0, 900);
  await expect(circuit).not.toBeInViewport();
  const menu = page.getByTestId('tab-bar-settings-stack-button');
  await menu.click();
  await page.getByRole('dialog').getByText('Backup', { exact: true }).click();
  await page.getByTestId('backup-priorities-first-touch').click();
  await pressEscape(page);
  await menu.click();
  await page.getByText('Switch panel').click();
  await page.getByRole('radio').filter({ hasText: 'Cedar Lane' }).click();
  // Being in the viewport is the point here: the heading would also exist in a list that was still
  // scrolled down.
  await expect(page.getByRole('heading', { name: 'Cedar Lane' })).toBeInViewport();
});

test('another home shows nothing of the last one while it loads', async ({ page, simulator }) => {
  await simulator.setClock('2026-06-21T13:00:00-07:00', 0);
  // Both states are read beforehand at one set time, so the expected figures are known before any
  // answer is held back.
  const [harborView, cedarLane] = await simulator.state('two-panels@example.com');
  await signIn(page, 'two-panels@example.com');
  await expectFigures(page, harborView);
  await expect(page.getByText('x2')).toBeVisible();

  await page.getByTestId('tab-bar-settings-stack-button').click();
  await page.getByText('Switch panel').click();
  const row = page.getByRole('radio').filter({ hasText: 'Cedar Lane' });
  // Waits until the sheet has nearly come to rest. Only then are the answers held, so that the
  // sheet itself doesn't depend on them.
  await expect(row).toBeInViewport({ ratio: 0.9 });
  const answer = await holdBack(page, '**/graphql');
  await row.click();
  // Until the answers are released, the name, the figures and the circuits of the last home all
  // have to be gone.
  await expect(page.getByText('Harbor View')).toHaveCount(0);
  await expect(page.getByText('kW')).toHaveCount(0);
  await expect(page.getByTestId(/^space-status-button/)).toHaveCount(0);
  answer();

  const { grid, home } = figuresOf(cedarLane as HomeState);
  await expect(source(page, 'grid')).toHaveText(grid);
  await expect(source(page, 'home')).toHaveText(home);
  // This home shows no solar figure at all. figuresOf always writes a number, so solar is checked
  // here by hand.
  await expect(source(page, 'solar')).toHaveText('');
  await expect(page.getByText('x2')).toHaveCount(0);
});

test.describe('while the server fails', () => {
  test.use({ expectedErrors: [/Failed to load resource/] });

  test('the figures stay, and go on by themselves afterwards', async ({ page, simulator }) => {
    await simulator.setClock('2026-06-21T11:00:00-07:00', 0);
    // The last request that the home screen makes only once. Unlike polls, such requests may open
    // an alert at their first failure.
    const settled = page.waitForResponse((response) =>
      Boolean(response.request().postData()?.includes('SetNotificationPreferences')),
    );
    await signIn(page);
    await settled;
    await expectFigures(page, (await simulator.state())[0]);

    await simulator.fail({ service: 'graphql', status: 503, times: 2 });
    await simulator.setClock('2026-06-21T19:00:00-07:00', 0);
    // The model is now at 19:00, so these figures can only come from a request that got through
    // after the failures.
    await expectFigures(page, (await simulator.state())[0]);
    await expect(page.getByText('Sorry, there was an error.')).toHaveCount(0);
  });
});
