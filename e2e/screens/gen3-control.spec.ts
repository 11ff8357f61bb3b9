/*
 * Looks at the control tab at night: first calm and then during a load event, and after that at
 * the battery's groups of breakers before and during an outage. Steering the simulator while the
 * app is open moves it from one state to the next, and a visible text is awaited after each
 * change. Both tests use the same account, and both set the stopped clock before signing in.
 */
import type { Page } from '@playwright/test';
import { openDevEntry } from '../gen3';
import { look } from '../look';
import { expect, signIn, test } from '../simulator';

const NIGHT = '2026-06-22T01:00:00-07:00';
const account = 'gen3@example.com';

/**
 * Without the exact flag a string matches part of a name and ignores case.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const chart = (page: Page) => page.getByTestId('kindra-electricity-flow');

test('the control tab at rest and in an event, what Kindra is, and its order', async ({
  page,
  simulator,
}) => {
  await simulator.setClock(NIGHT, 0);
  // The three draws add up to 13,200 watts and are in place before signing in, so the first chart
  // can already contain them.
  for (const [name, watts] of Object.entries({ 'EV charger': 7200, Dryer: 3600, Oven: 2400 })) {
    await simulator.steer('draw', { account, name, watts });
  }
  await signIn(page, account);
  await page.getByRole('tab', { name: 'Control' }).click();
  await expect(chart(page)).toContainText('EV charger');
  await look(page, 'gen3-control-calm');

  await simulator.steer('load-management', { account, isActive: true, names: ['EV charger'] });
  // The event and the paused breaker are steered separately, and each has its own sign on the
  // screen: the banner for the breaker, the chart for the event.
  await simulator.steer('held-circuit', { account, name: 'Dryer', isHeld: true });
  await expect(page.getByTestId('banner')).toHaveText('Dryer paused');
  await expect(chart(page)).toContainText('Active event');
  await look(page, 'gen3-control-event');
  await button(page, 'Open Battery Priority').scrollIntoViewIfNeeded();
  await look(page, 'gen3-control-event-breakers');

  await button(page, 'Learn more').click();
  await expect(page.getByTestId('kindra-example')).toBeVisible();
  await look(page, 'gen3-control-about');
  await button(page, 'Custom priority order').click();
  await expect(button(page, /^Move /).first()).toBeVisible();
  await look(page, 'gen3-control-order');
});

test('which breakers the battery powers, and how a lost battery is made up for', async ({
  page,
  simulator,
}) => {
  await simulator.setClock(NIGHT, 0);
  await signIn(page, account);
  await page.getByRole('tab', { name: 'Control' }).click();
  await button(page, 'Open Battery Priority').click();
  // Pressing a key focuses the carousel first; the blur takes the focus away again, so that it
  // does not show in the look that follows.
  const turnPage = async () => {
    const carousel = page.getByTestId('battery-priorities-bucket-carousel');
    await carousel.press('ArrowRight');
    await carousel.blur();
  };
  const note = page.getByTestId('battery-bucket-description');
  await expect(note).toContainText('Certain breakers');
  await look(page, 'gen3-control-buckets-available');
  await turnPage();
  await expect(note).toHaveText('');
  await look(page, 'gen3-control-buckets-partly');
  await turnPage();
  await expect(note).toContainText('Your installer');
  // The outage begins while the third group is open, so the look shows how that page changes
  // without being opened anew.
  await simulator.setOutage(true, { account, batteryPercent: 30 });
  await expect(page.getByTestId('grid-status')).toContainText('Outage');
  await look(page, 'gen3-control-buckets-outage');

  await openDevEntry(page, 'navigate to battery lost connection');
  await expect(page.getByTestId('battery-connectivity-lost')).toBeVisible();
  await look(page, 'gen3-control-battery-lost');
  await button(page, 'Override grid status').click();
  await expect(page.getByTestId('assumed-grid-status')).toContainText('Outage');
  await look(page, 'gen3-control-override');
});
