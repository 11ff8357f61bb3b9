/*
 * Plays load-management events in simulated homes and checks how the page follows them: the
 * banner, the chart and breaker cards on the Control tab, and the ways on to a breaker's details
 * and the battery priorities. Draws, events, outages and lost connections are steered from
 * outside, many of them while the page is open, so the checks also show that it updates by itself.
 * Expected texts run together without spaces because they join the texts of neighbouring elements;
 * "Dryer(15A)Oven(10A)" therefore fixes the order as well as the values.
 */
import type { Page } from '@playwright/test';
import { LATE_MORNING } from '../simulator/remoteControl';
import { expect, type Simulator, signIn, test } from './simulator';

// Runs before the body of a test, so a test that needs another hour sets the clock again.
test.beforeEach(({ simulator }) => simulator.setClock(LATE_MORNING, 1));

const account = 'gen3@example.com';
const NIGHT = '2026-06-22T01:00:00-07:00';

const tab = (page: Page, name: string) => page.getByRole('tab', { name });
/**
 * A string matches any part of the name here, so it has to be distinctive enough to fit a single
 * button.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const banner = (page: Page) => page.getByTestId('banner');
const chart = (page: Page) => page.getByTestId('kindra-electricity-flow');
const cards = (page: Page) => page.getByTestId('kindra-event-breakers').getByRole('button');

/** At 240 V: 30, 15 and 10 A. */
async function drawHeavily(simulator: Simulator) {
  await simulator.setClock(NIGHT, 0);
  // Three different draws give the chart a definite order, the largest first.
  for (const [name, watts] of Object.entries({ 'EV charger': 7200, Dryer: 3600, Oven: 2400 })) {
    await simulator.steer('draw', { account, name, watts });
  }
}

test('an event from its banner to its end', async ({ page, simulator }) => {
  const hold = (name: string, isHeld: boolean) =>
    simulator.steer('held-circuit', { account, name, isHeld });
  await drawHeavily(simulator);
  await signIn(page, account);

  await simulator.steer('load-management', { account, isActive: true, names: ['EV charger'] });
  await button(page, 'EV charger throttled').click();
  await expect(tab(page, 'Control')).toHaveAttribute('aria-selected', 'true');
  await expect(chart(page)).toContainText('Main panel: Active event');
  // Throttling brings the charger from 30 A down to 6 A and so from first place to last. Its card
  // below shows the same draw in watts: 6 A × 240 V = 1,440 W.
  await expect(chart(page)).toContainText('Dryer(15A)Oven(10A)EV charger(6A)');

  await hold('Dryer', true);
  // Each banner is awaited before the next change, so that every change is seen by itself.
  await expect(banner(page)).toHaveText('Dryer paused');
  await hold('Oven', true);
  await expect(banner(page)).toHaveText('Oven paused');
  // The cards stand in the order in which the breakers joined the event; the chart names the two
  // paused ones the other way round.
  await expect(cards(page)).toHaveText(['EV charger1,440WThrottled', 'DryerPaused', 'OvenPaused']);
  await expect(chart(page)).toContainText('Paused breakersOven(0A)Dryer(0A)');

  await hold('Dryer', false);
  await expect(banner(page)).toHaveText('Dryer unpaused');
  // The wording follows what was done to the breaker: a throttled one is "unthrottled", a paused
  // one "unpaused".
  await hold('EV charger', false);
  await expect(banner(page)).toHaveText('EV charger unthrottled');
  await expect(cards(page)).toHaveText(['OvenPaused']);

  await hold('Oven', false);
  // Releasing the last breaker ends the event, so the banner speaks of all breakers and not of
  // "Oven".
  await expect(banner(page)).toHaveText('All breakers available');
  await expect(cards(page)).toHaveCount(0);
  await expect(chart(page)).toContainText('EV charger(30A)Dryer(15A)Oven(10A)');
  // The line above has waited for the chart without an event, so this can't pass on an outdated
  // one.
  await expect(chart(page)).not.toContainText(/Active event|Paused breakers/);
});

test('a paused breaker opens from its card', async ({ page, simulator }) => {
  const account = 'gen3-trouble@example.com';
  await simulator.steer('load-management', { account, isActive: true, names: ['Water heater'] });
  await signIn(page, account);
  await button(page, 'Water heater paused').click();
  await simulator.steer('held-circuit', { account, name: 'Kitchen', isHeld: true });
  // "Kitchen" and "Pantry" share a breaker: holding one pauses both, which the banner counts as
  // "+1" and the list shows as a single card.
  await expect(banner(page)).toHaveText('Kitchen +1 paused');
  await expect(cards(page)).toHaveText(['Water heaterPaused', 'KitchenPantryPaused']);

  await cards(page).last().click();
  const details = page.getByTestId('breaker-details');
  await expect(details.getByTestId('breaker-circuit')).toContainText(['Kitchen', 'Pantry']);
  await expect(details.getByTestId('breaker-status')).toContainText('Paused');

  // Released while the details cover the list, which has to be up to date on the way back.
  await simulator.steer('held-circuit', { account, name: 'Kitchen', isHeld: false });
  await button(page, 'Back').click();
  await expect(cards(page)).toHaveText(['Water heaterPaused']);
});

test('a second panel is followed and set up like the first', async ({ page, simulator }) => {
  const account = 'gen3-two-homes@example.com';
  // Asks the simulator for the state of the second panel, as `panel` counts from zero. The result
  // is undefined for an unknown breaker, hence the `?.` at the calls.
  const guest = async (name: string) => {
    type Panel = { breakers: Record<string, { priority: string; isCritical: boolean }> };
    return (await simulator.steer<Panel>('panel', { account, panel: 1 })).breakers[name];
  };
  await simulator.steer('load-management', { account, panel: 1, isActive: true, names: ['Sauna'] });
  await signIn(page, account);
  await button(page, 'Sauna paused (Guest panel)').click();
  await expect(chart(page)).toContainText(/Main panelKindra.*Guest panel: Active eventKindra/);
  // The card opens the second panel's sauna, not the first one's oven with the same space number.
  await cards(page).click();
  await expect(page.getByTestId('breaker-details')).toContainText('Sauna');
  await button(page, 'Back').click();

  await button(page, 'Open Battery Priority').click();
  await button(page, /^Move Guest house to Available in an outage/).click();
  // Polled, because the click returns before the change has necessarily reached the panel.
  await expect.poll(async () => (await guest('Guest house'))?.priority).toBe('HIGH');
  await page.getByRole('link', { name: 'Edit these critical breakers' }).click();
  await button(page, 'Add critical breakers').click();
  await button(page, 'Guest house').click();
  await expect(page.getByTestId(/^critical-breaker-\d+$/)).toHaveText(['Internet', 'Guest house']);
  expect((await guest('Guest house'))?.isCritical).toBe(true);
});

test('after a change of home nothing of the old one is shown', async ({ page, simulator }) => {
  const account = 'gen3-two-homes@example.com';
  await simulator.setClock(NIGHT, 0);
  // Belongs to the second home, "Cedar Lane": 4800 W at 240 V are the 20 A that its chart shows at
  // the end.
  await simulator.steer('draw', { account, home: 1, name: 'Laundry', watts: 4800 });
  await simulator.steer('load-management', { account, isActive: true, names: ['Heat pump'] });
  await signIn(page, account);
  await button(page, 'Heat pump paused').click();
  await expect(chart(page)).toContainText('Main panel: Active eventKindra setpoint: 80A');

  // The new home is offline, so it has no chart that could replace one left over from the old home.
  await simulator.steer('offline', { account, home: 1, isOffline: true });
  await tab(page, 'Home').click();
  await button(page, 'Harbor View').click();
  await page.getByTestId('home-selector-sheet').getByText('Cedar Lane', { exact: true }).click();
  await expect(banner(page)).toBeEmpty();
  await tab(page, 'Control').click();
  await expect(button(page, 'Learn more')).toBeVisible();
  // "Learn more" has shown that the tab is drawn; only then does a count of zero mean something.
  await expect(chart(page)).toHaveCount(0);
  await expect(cards(page)).toHaveCount(0);

  await simulator.steer('offline', { account, home: 1, isOffline: false });
  // The setpoint tells the homes apart: 40A here, 80A in the one left behind.
  await expect(chart(page)).toContainText('PanelKindra setpoint: 40A');
  await expect(chart(page)).toContainText('Top 3 breakersLaundry(20A)');
});

test('what an outage turns off is no event of Kindra', async ({ page, simulator }) => {
  await drawHeavily(simulator);
  await signIn(page, account);
  await tab(page, 'Control').click();
  await expect(chart(page)).toContainText('EV charger(30A)Dryer(15A)Oven(10A)');

  await simulator.setOutage(true, { account, batteryPercent: 80 });
  await simulator.steer('draw', { account, name: 'Freezer', watts: 600 });
  // 600 W shown as 5 A means that this breaker is counted at 120 V, not at the 240 V of the three
  // before. Its arrival also proves that the chart is newer than the outage, which the checks for
  // no cards and no banner need.
  await expect(chart(page)).toContainText('Top 3 breakersFreezer(5A)');
  await expect(chart(page)).toContainText('Main panelKindra setpoint: 60A');
  await expect(cards(page)).toHaveCount(0);
  await expect(banner(page)).toBeEmpty();

  await button(page, 'Open Battery Priority').click();
  await expect(page.getByTestId('battery-priorities')).toBeVisible();
});

test('a home on the grid alone has neither chart nor battery, but About Kindra plays an example', async ({
  page,
}) => {
  // Installed before signing in, so that the page's timers are under control from the start and
  // the example needn't be watched in real time.
  await page.clock.install();
  await signIn(page, 'gen3-unmanaged@example.com');
  await expect(page.getByTestId('energy-flow-diagram-home-icon-live-power-text')).toBeVisible();
  await tab(page, 'Control').click();
  await expect(button(page, 'Learn more')).toBeVisible();
  await expect(chart(page)).toHaveCount(0);
  await expect(button(page, 'Open Battery Priority')).toHaveCount(0);

  await button(page, 'Learn more').click();
  const example = page.getByTestId('kindra-example');
  await expect(example).toContainText('Example: WEXO panelKindra setpoint: 100A');
  // Each round jumps three seconds ahead and looks briefly for the event. One long jump wouldn't
  // do, since `fastForward` fires a due timer at most once and the example has several steps to go
  // through. `toPass` sets no limit of its own, so the time limit of the test ends a vain search.
  await expect(async () => {
    await page.clock.fastForward(3000);
    await expect(example).toContainText(
      /WEXO panel: Active event.*Paused breakersWEXO Drive\(0A\)/,
      { timeout: 200 },
    );
  }).toPass({ intervals: [0] });

  await button(page, 'Back').click();
  await expect(example).toHaveCount(0);
  await expect(button(page, 'Learn more')).toBeVisible();
});
