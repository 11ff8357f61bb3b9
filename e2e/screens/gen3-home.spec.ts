/*
 * Looks at the home tab at noon, in an outage and on the grid alone, and at the insights and
 * consumption views that open from it. Clock, draws and outage are set before signing in, so the
 * first screen already reflects them. The live figure for the home is awaited as the sign that the
 * diagram has been drawn.
 */
import type { Page } from '@playwright/test';
import { look } from '../look';
import { expect, signIn, test } from '../simulator';

const NOON = '2026-12-26T12:30:00-08:00';
const AFTERNOON = '2026-12-26T15:30:00-08:00';
const account = 'gen3@example.com';

const homeFigure = (page: Page) =>
  page.getByTestId('energy-flow-diagram-home-icon-live-power-text');

test('the home tab, its insights and what’s on now', async ({ page, simulator }) => {
  await simulator.setClock(NOON, 0);
  await simulator.steer('draw', { account, name: 'EV charger', watts: 7200 });
  await simulator.steer('draw', { account, name: 'Oven', watts: 2400 });
  await signIn(page, account);
  await expect(homeFigure(page)).toBeVisible();
  await look(page, 'gen3-home-noon');

  await page.getByRole('button', { name: 'Insights', exact: true }).click();
  // An item can count as visible while its sheet is still sliding in. Asking for 90 percent of it
  // on screen makes the look wait for the movement.
  await expect(page.getByTestId('insights-item-0')).toBeInViewport({ ratio: 0.9 });
  await look(page, 'gen3-home-insights');
  await page.getByRole('button', { name: 'Hide insights' }).click();

  await page.getByTestId('energy-flow-diagram-home-icon-touchable').click();
  await expect(page.getByTestId('energy-consumption-total-in-kw')).toBeVisible();
  await look(page, 'gen3-home-consumption');
  // The ids share a beginning and differ after it, so the pattern finds every section and last()
  // takes the lowest one in the document.
  await page
    .getByTestId(/^energy-consumption-breaker-cards-section/)
    .last()
    .scrollIntoViewIfNeeded();
  await look(page, 'gen3-home-consumption-others');
});

test('the home tab in an outage, with a second home', async ({ page, simulator }) => {
  const twoHomes = 'gen3-two-homes@example.com';
  await simulator.setClock(AFTERNOON, 0);
  // The outage names its account, which has to be the one that signs in below.
  await simulator.setOutage(true, { account: twoHomes, batteryPercent: 46 });
  await signIn(page, twoHomes);
  await expect(homeFigure(page)).toBeVisible();
  await look(page, 'gen3-home-outage');
});

test('the home tab on the grid alone, without insights', async ({ page, simulator }) => {
  await simulator.setClock(NOON, 0);
  await signIn(page, 'gen3-plain@example.com');
  await expect(homeFigure(page)).toBeVisible();
  await look(page, 'gen3-home-plain');
  await page.getByRole('button', { name: 'Insights', exact: true }).click();
  await expect(page.getByTestId('empty-insight-container')).toBeInViewport({ ratio: 1 });
  await look(page, 'gen3-home-no-insights');
});
