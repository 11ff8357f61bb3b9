/*
 * Checks that the app stops showing live values as soon as the home or the phone loses its
 * connection, and shows them again only after fresh data has come. The first tests walk through
 * the breaker, panel, Hardware, Control and Home views in both kinds of outage. The other two drop
 * the realtime channel and hold back the answer to SubscribeAndGetTraits, which keeps the app in
 * the state between reconnecting and knowing.
 */
import type { Page } from '@playwright/test';
import { LATE_MORNING } from '../simulator/remoteControl';
import { goBack } from './goBack';
import { holdBack } from './holdBack';
import { expect, signIn, test } from './simulator';

const account = 'gen3@example.com';

// Without a network, every request and every attempt to open the realtime channel logs an error.
test.use({ expectedErrors: [/ERR_INTERNET_DISCONNECTED|WebSocket|Ably/] });

test.beforeEach(({ simulator }) => simulator.setClock(LATE_MORNING, 1));

const tab = (page: Page, name: string) => page.getByRole('tab', { name });

for (const [who, reason] of [
  ['a home', 'WEXO connectivity lost'],
  ['a phone', 'Your phone is offline'],
] as const) {
  test(`${who} without internet: nothing is shown as live, until it is back`, async ({
    page,
    context,
    simulator,
  }) => {
    // The same steps run for two outages: for the phone the browser context loses its network,
    // while for the home the browser stays online and the simulator reports the home as offline.
    const setOffline = (isOffline: boolean) =>
      who === 'a phone'
        ? context.setOffline(isOffline)
        : simulator.steer('offline', { account, isOffline });
    const breaker = page.getByTestId('panel-breaker-6');
    const words = page.getByTestId('home-state');
    const priorities = page.getByRole('button', { name: 'Open Battery Priority' });

    await signIn(page, account);
    // Opens the Control tab ahead: without a network its script can't be fetched.
    await tab(page, 'Control').click();
    await expect(page.getByTestId('kindra-electricity-flow')).toBeVisible();
    // Noted while the flow diagram is live, and compared once the notice has taken its place: the
    // button below must not move by a pixel.
    const place = await priorities.boundingBox();
    await tab(page, 'Hardware').click();
    await page.getByRole('button', { name: 'Open the panel' }).click();
    await breaker.click();
    await expect(page.getByRole('switch')).toBeChecked();

    await setOffline(true);
    await expect(page.getByTestId('breaker-details')).toContainText(reason);
    // The status has to become empty, as the last known one would pass for a live value.
    await expect(page.getByTestId('breaker-status')).toHaveText('');
    await expect(page.getByRole('switch')).toHaveCount(0);
    await goBack(page);
    await expect(page.getByTestId('panel-view')).toContainText(reason);
    // A string is compared with the whole text, so the name and the number stay but nothing else
    // may stand beside them.
    await expect(breaker).toHaveText('Oven40');
    await expect(page.getByTestId('panel-totals')).toHaveText('');
    await goBack(page);
    await expect(page.getByTestId('panel-page')).toHaveText(new RegExp(`^${reason}`));
    await tab(page, 'Control').click();
    await expect(page.getByTestId('control-screen-scroll-view')).toContainText(reason);
    await expect(page.getByTestId('kindra-electricity-flow')).toHaveCount(0);
    // This comparison isn't retried. The two expectations before it wait until the notice is shown
    // and the diagram is gone.
    expect(await priorities.boundingBox()).toEqual(place);
    await tab(page, 'Home').click();
    await expect(words).toHaveText(reason);
    await expect(page.getByTestId(/-live-power-text$/)).toHaveCount(0);

    await setOffline(false);
    await expect(words).toContainText('in use.');
    await expect(page.getByTestId('energy-flow-diagram-home-icon-live-power-text')).toBeVisible();
  });
}

test('the Control tab keeps its place while the cards of an event are in doubt', async ({
  page,
  simulator,
}) => {
  const names = ['Dryer', 'Oven', 'Heat pump', 'Water heater'];
  const cards = page.getByTestId('kindra-event-breakers');
  const priorities = page.getByRole('button', { name: 'Open Battery Priority' });
  await simulator.steer('load-management', { account, isActive: true, names });
  await signIn(page, account);
  await tab(page, 'Control').click();
  await expect(cards.getByRole('button')).toHaveCount(4);
  await priorities.scrollIntoViewIfNeeded();

  // Must be in place before the channel drops, or the new answer could arrive before the missing
  // cards are noticed.
  const answer = await holdBack(page, '**/SubscribeAndGetTraits');
  await simulator.fail({ service: 'realtime', drop: true, lose: true });
  await expect(cards).toHaveCount(0);
  answer();
  // Counts the container that holds the cards, not its four buttons.
  await expect(cards).toHaveCount(1);
  await expect(priorities).toBeInViewport();
});

test('what has happened in a gap is not known before the panel has answered anew', async ({
  page,
  context,
  simulator,
}) => {
  const details = page.getByTestId('breaker-details');
  const status = page.getByTestId('breaker-status');
  await signIn(page, account);
  await tab(page, 'Hardware').click();
  await page.getByRole('button', { name: 'Open the panel' }).click();
  await page.getByTestId('panel-breaker-6').click();
  await expect(status).toHaveText(/On$/);

  // The phone goes offline before the oven is paused, so it can't hear of the change and still has
  // "On" as its last known status.
  await context.setOffline(true);
  await simulator.fail({ service: 'realtime', drop: true, lose: true });
  await simulator.steer('load-management', { account, isActive: true, names: ['Oven'] });
  await expect(details).toContainText('Your phone is offline');
  const answer = await holdBack(page, '**/SubscribeAndGetTraits');
  // Both the hold and this wait are set up before the network returns, as the request may follow
  // at once.
  const asked = page.waitForRequest('**/SubscribeAndGetTraits');
  await context.setOffline(false);
  await asked;
  // The phone is online again but has no answer yet. Showing the old "On" would be wrong here,
  // since the oven has been paused meanwhile.
  await expect(details).toContainText('We can’t load your home');
  await expect(status).toHaveText('');
  answer();
  await expect(status).toHaveText('Paused');
});
