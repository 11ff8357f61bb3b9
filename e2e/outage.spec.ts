/*
 * Begins and ends a simulated outage under a signed-in app and checks that screens already open
 * follow without a reload. The begin is watched on the battery tab, the end on the charger's
 * options, so both changes must arrive through polling.
 */
import { expect, signIn, test } from './simulator';

/** The time between two polls, and some for the answer. */
const POLL = { timeout: 12_000 };

test('an outage that begins and ends is noticed on the other tabs', async ({ page, simulator }) => {
  await simulator.setClock('2026-06-21T13:00:00-07:00', 0);
  await signIn(page);
  await page.getByTestId('tab-bar-stats-stack-button').click();
  await page.getByTestId('quantified-home-tab-battery').click();
  const frame = page.getByTestId('off-grid-frame');
  await expect(frame).toHaveCSS('opacity', '0');
  await simulator.steer('outage', { isActive: true, batteryPercent: 53 });
  await expect(frame).toHaveCSS('opacity', '1', POLL);
  const battery = page.getByTestId('quantified-home-battery-stats');
  await expect(battery.getByTestId('remaining-battery-percentage-text')).toHaveText('53%');

  await page.getByTestId('tab-bar-settings-stack-button').click();
  await page.getByTestId('more-menu-wexo-drive').click();
  const options = page.getByTestId('wexo-drive-charge-options');
  await expect(options).toBeVisible();
  // The text during the outage is the baseline for the end, so it must be read before the outage
  // is over.
  const inOutage = await options.innerText();
  await simulator.setOutage(false);
  await expect(options).not.toHaveText(inOutage, { useInnerText: true, ...POLL });
  await expect(frame).toHaveCSS('opacity', '0');
});
