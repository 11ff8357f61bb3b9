/*
 * Pages through the devices of several homes and opens the panel, its breakers and the help for an
 * offline home. The tests of the carousel enter through openHardware and move with turnTo, which
 * goes one page to the right, so the order of the calls has to follow the order of the pages. The
 * offline test takes its own way, because it stops at the home tab first.
 */
import type { Page } from '@playwright/test';
import { LATE_MORNING } from '../../simulator/remoteControl';
import { look } from '../look';
import { expect, signIn, test } from '../simulator';

test.beforeEach(({ simulator }) => simulator.setClock(LATE_MORNING, 0));

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

async function openHardware(page: Page, account: string) {
  await signIn(page, account);
  await page.getByRole('tab', { name: 'Hardware' }).click();
  // Being in the page is not enough, as a carousel can hold pages that are out of sight; the panel
  // has to be on screen before a key is pressed.
  await expect(page.getByTestId('panel-page').first()).toBeInViewport();
}

/** Turns to the next page and waits until it has come to rest, which is when its button shows. */
async function turnTo(page: Page, title: string, itsButton: string) {
  const carousel = page.getByRole('group', { name: 'Devices' });
  await carousel.press('ArrowRight');
  await carousel.blur();
  await expect(page.getByTestId('carousel-title')).toHaveText(title);
  // The inner check gives up after its own time limit, and toPass then starts it again. A ratio of
  // 1 asks for the whole button, so a page that is still sliding in does not count.
  await expect(() => expect(button(page, itsButton)).toBeInViewport({ ratio: 1 })).toPass();
}

test('every device of a home, and a breaker of its panel', async ({ page, simulator }) => {
  const account = 'gen3@example.com';
  await simulator.steer('draw', { account, name: 'EV charger', watts: 7200 });
  await openHardware(page, account);
  await expect(page.getByTestId('top-breaker')).toHaveCount(3);
  await look(page, 'gen3-devices-panel');
  await turnTo(page, 'WEXO Drive', 'Open the charger’s breaker');
  await look(page, 'gen3-devices-charger');
  await turnTo(page, 'Tesla Powerwall 3', 'Open the battery’s data');
  await look(page, 'gen3-devices-battery');
  await turnTo(page, 'Enphase', 'Open the solar data');
  await expect(page.getByTestId('solar-energy')).toHaveCount(4);
  await look(page, 'gen3-devices-solar');

  // The carousel stands on its fourth page by now. Home takes it back to the first, where the
  // button that opens the panel is.
  await page.getByRole('group', { name: 'Devices' }).press('Home');
  await button(page, 'Open the panel').click();
  await expect(page.getByTestId('panel-breaker-1')).toBeVisible();
  await look(page, 'gen3-devices-panel-view');
  await page.getByTestId('feed-thru-lugs').scrollIntoViewIfNeeded();
  await look(page, 'gen3-devices-panel-view-end');
  await page.getByTestId('panel-breaker-6').click();
  // This check accepts exactly one circuit, since Playwright rejects a locator that matches two.
  // The shared breaker in the next test is therefore counted instead.
  await expect(page.getByTestId('breaker-circuit')).toBeVisible();
  await look(page, 'gen3-devices-breaker');
});

test('a panel with shared and paused breakers, and a charger out of reach', async ({
  page,
  simulator,
}) => {
  const account = 'gen3-trouble@example.com';
  // The event is started before signing in, so the panel is paused from the first time it is
  // drawn.
  await simulator.steer('load-management', { account, isActive: true, names: ['Water heater'] });
  await openHardware(page, account);
  await turnTo(page, 'WEXO Drive', 'Open the charger’s breaker');
  await look(page, 'gen3-devices-charger-out-of-reach');

  await page.getByRole('group', { name: 'Devices' }).press('Home');
  await button(page, 'Open the panel').click();
  await expect(page.getByTestId('panel-breaker-1')).toBeVisible();
  await look(page, 'gen3-devices-panel-view-shared');
  await page.getByTestId('solar-battery-feeder').scrollIntoViewIfNeeded();
  await look(page, 'gen3-devices-panel-view-feeder');
  await page.getByTestId('panel-breaker-10').click();
  await expect(page.getByTestId('breaker-circuit')).toHaveCount(2);
  await look(page, 'gen3-devices-breaker-shared');
});

test('what a home lacks', async ({ page }) => {
  await openHardware(page, 'gen3-plain@example.com');
  // All three pages offer a button of the same name, so the title that turnTo checks is what tells
  // them apart.
  await turnTo(page, 'WEXO Drive', 'UPGRADE');
  await look(page, 'gen3-devices-no-charger');
  await turnTo(page, 'Battery backup', 'UPGRADE');
  await look(page, 'gen3-devices-no-battery');
  await turnTo(page, 'Solar system', 'UPGRADE');
  await look(page, 'gen3-devices-no-solar');
});

test('a home that is offline', async ({ page }) => {
  await signIn(page, 'gen3-offline@example.com');
  await expect(page.getByTestId('home-tab-header-text')).toHaveText('Maple Street');
  await look(page, 'gen3-home-offline');
  await page.getByTestId('energy-flow-diagram-home-icon-touchable').click();
  await expect(button(page, 'Troubleshoot')).toBeVisible();
  await look(page, 'gen3-home-consumption-offline');
  await button(page, 'Close').click();

  await page.getByRole('tab', { name: 'Hardware' }).click();
  // The consumption view had a Troubleshoot button too. Searching inside the panel's page makes
  // sure that this one is meant.
  const troubleshoot = page.getByTestId('panel-page').getByRole('button', { name: 'Troubleshoot' });
  await expect(troubleshoot).toBeVisible();
  await look(page, 'gen3-devices-offline');
  await troubleshoot.click();
  await expect(page.getByTestId('troubleshoot')).toBeVisible();
  await look(page, 'gen3-devices-troubleshoot');
  // This opens a further screen, and the test ends there without confirming the reset.
  await button(page, 'Reset all breakers to on').click();
  await expect(page.getByTestId('reset-breakers')).toBeVisible();
  await look(page, 'gen3-control-reset-breakers');
});
