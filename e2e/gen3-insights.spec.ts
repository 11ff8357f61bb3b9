/*
 * Covers the insights on the Home tab and the view of what is using power now. Insights are
 * created in the simulator and reach the app by fetching or by a push message, and the tests
 * follow their order and number, mostly by the pagination dots. For the consumption view, loadsOf
 * works out from the model's breakers the very texts that the total and the cards should have.
 * Reading the model must come after the loads are set, and openConsumption after that, so that
 * both sides speak of the same moment.
 */
import type { Page } from '@playwright/test';
import { dragBy } from './drag';
import { receivePush } from './gen3';
import { holdBack } from './holdBack';
import { expect, type Simulator, signIn, test } from './simulator';

const account = 'gen3@example.com';
const NOON = '2026-06-21T11:00:00-07:00';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const insight = (page: Page, index: number) => page.getByTestId(`insights-item-${index}`);
const badge = (page: Page) => page.getByTestId('insights-notification-button-alertWithBadge-icon');
/**
 * Counts direct children only. One dot stands for each insight, but a single insight has none.
 */
const dots = (page: Page) => page.getByTestId('pagination-dots').locator('> div');
const total = (page: Page) => page.getByTestId('energy-consumption-total-in-kw');
const cards = (page: Page) => page.getByTestId(/^energy-consumption-breaker-cards-section-/);

async function expectInsightShown(page: Page, index: number) {
  // Slightly less than 1, so that a fraction of a pixel left over from scrolling doesn't fail the
  // check.
  await expect(insight(page, index)).toBeInViewport({ ratio: 0.99 });
  // White marks the current dot, so the dots must agree with the insight in view.
  await expect(dots(page).nth(index)).toHaveCSS('background-color', 'rgb(255, 255, 255)');
}

async function openConsumption(page: Page, email: string) {
  await signIn(page, email);
  // The home's figure shows that live data has arrived before the node is pressed.
  await expect(page.getByTestId('energy-flow-diagram-home-icon-live-power-text')).toBeVisible();
  await page.getByTestId('energy-flow-diagram-home-icon-touchable').click();
}

/** Taps the ring chart at this angle, clockwise from the top. */
async function tapRing(page: Page, degrees: number) {
  // Takes the chart for a square as wide as the viewport, with the ring at a third of that width
  // from the centre. At 90 degrees in a viewport 390 wide, the tap lands at x = 390 × 5/6 = 325
  // and y = 195.
  const size = page.viewportSize()?.width ?? 0;
  const angle = (degrees * Math.PI) / 180;
  await page.getByTestId('pie-chart-view').click({
    position: { x: size * (1 / 2 + Math.sin(angle) / 3), y: size * (1 / 2 - Math.cos(angle) / 3) },
  });
}

/** The breakers that the model's first panel feeds, the largest first. */
async function loadsOf(simulator: Simulator, email: string) {
  type Panel = { breakers: Record<string, { watts: number }> };
  const { breakers } = await simulator.steer<Panel>('panel', { account: email });
  const loads = Object.entries(breakers).map(([name, { watts }]) => ({ name, watts }));
  const sum = loads.reduce((all, { watts }) => all + watts, 0);
  // The total always has one decimal, as in "12.0", and is rounded by way of whole watts. The
  // share is taken from the unrounded watts: an oven of 6000 W out of 24,000 W gives "Oven6.00
  // kW25 %". The sum must be above 0 for a share to exist.
  return {
    totalText: (Math.round(Math.round(sum) / 100) / 10).toFixed(1),
    cardTexts: loads
      .sort((one, other) => other.watts - one.watts)
      .map(({ name, watts }) => {
        // Hundredths of a kilowatt, again by way of whole watts: 1234.6 becomes 1235 and then
        // 1.24.
        const kilowatts = (Math.round(Math.round(watts) / 10) / 100).toFixed(2);
        return `${name}${kilowatts} kW${Math.round((watts * 100) / sum)} %`;
      }),
  };
}

test('the insights are paged through, and one leads to the control tab', async ({ page }) => {
  await signIn(page, account);
  await expect(badge(page)).toBeVisible();
  await button(page, 'Insights').click();
  await expect(dots(page)).toHaveCount(4);
  await expectInsightShown(page, 0);
  await expect(insight(page, 0)).toContainText(/^\d+% of your home’s energy came from .* ago/);

  await dragBy('mouse', page.getByTestId('insights-flat-list'), { x: -150 });
  await expectInsightShown(page, 1);
  await expect(insight(page, 1)).toContainText(/Your home used [\d,]+ kWh this week/);
  await page.getByRole('group', { name: 'Insights' }).press('End');
  await expectInsightShown(page, 3);

  await insight(page, 3).getByRole('button', { name: 'See energy use' }).click();
  await expect(page.getByRole('tab', { name: 'Control' })).toHaveAttribute('aria-selected', 'true');
  await page.getByRole('tab', { name: 'Home' }).click();
  // The carousel keeps its place while another tab is shown.
  await expectInsightShown(page, 3);
  await button(page, 'Hide insights').click();
  await expect(button(page, 'Insights')).toHaveAttribute('aria-expanded', 'false');
});

test('a push message brings a new insight, and the five newest are kept', async ({
  page,
  simulator,
}) => {
  await signIn(page, account);
  await button(page, 'Insights').click();
  await expect(dots(page)).toHaveCount(4);

  // The result isn't passed on as a push message, so the app hears of this insight only if it
  // fetches the list when the next one is announced.
  await simulator.steer('insight', { account });
  const message = await simulator.steer<object>('insight', {
    account,
    text: '**{{name}}** has finished.',
    parameters: { name: 'Sam’s [dryer](https://example.com) & co' },
  });
  await receivePush(page, message);
  // Markdown in a name is shown as plain text.
  await expect(insight(page, 0)).toContainText(
    'Sam’s [dryer](https://example.com) & co has finished.',
  );
  await expect(insight(page, 1)).toContainText('Your oven has been on for longer than usual.');
  // Four insights plus two new ones make six, so the oldest has been dropped.
  await expect(dots(page)).toHaveCount(5);
});

test('a home without insights says so, until its first arrives', async ({ page, simulator }) => {
  const plain = 'gen3-plain@example.com';
  const asked = page.waitForResponse(/ListDispatches/);
  await signIn(page, plain);
  // The text for an empty list might also show while the app is still waiting, so it is checked
  // only after the answer is in.
  await (await asked).finished();
  await button(page, 'Insights').click();
  await expect(page.getByRole('heading', { name: /working on energy insights/ })).toBeVisible();
  await expect(badge(page)).toHaveCount(0);

  await receivePush(page, await simulator.steer<object>('insight', { account: plain }));
  await expect(insight(page, 0)).toContainText('Your oven');
  await expect(badge(page)).toBeVisible();
  await expect(dots(page)).toHaveCount(0);
});

test.describe('dismissing', () => {
  test.use({ expectedErrors: [/400|GrpcError/] });

  test('a dismissed insight gives its place to the next, once the service knows', async ({
    page,
    simulator,
  }) => {
    await signIn(page, account);
    await button(page, 'Insights').click();
    await expect(dots(page)).toHaveCount(4);
    const dismiss = insight(page, 0).getByRole('button', { name: 'Dismiss' });

    const operation = 'DismissDispatch';
    // Refuses the first try only, so that the same button works on the second.
    await simulator.fail({ service: 'mobile-frontend', operation, status: 400, times: 1 });
    await dismiss.click();
    await page.getByTestId('error-sheet').getByRole('button', { name: 'Continue' }).click();
    // The insight must still be there after the failure, as the service never removed it.
    await expect(dots(page)).toHaveCount(4);

    // The next insight moves under the pointer at once. The second click must not dismiss that one
    // as well: three are to be left, not two.
    await dismiss.dblclick();
    await expect(insight(page, 0)).toHaveText(/^Your home used/);
    await expect(dots(page)).toHaveCount(3);
    // After a reload the list comes from the service, which shows that the dismissal was stored
    // there.
    await page.reload();
    await button(page, 'Insights').click();
    await expect(dots(page)).toHaveCount(3);
  });
});

test('another home shows nothing of the first one’s insights', async ({ page, simulator }) => {
  const twoHomes = 'gen3-two-homes@example.com';
  await simulator.steer('insight', { account: twoHomes, home: 0, text: 'At the harbor' });
  await simulator.steer('insight', { account: twoHomes, home: 1, text: 'Under the cedars' });
  await signIn(page, twoHomes);
  await button(page, 'Insights').click();
  await expect(insight(page, 0)).toContainText('At the harbor');

  // Set up only when the first home's insights are already on screen, so the answer held back is
  // the one for the second home.
  const answer = await holdBack(page, /ListDispatches/);
  await page.getByRole('button', { name: 'Harbor View' }).click();
  await page.getByTestId('home-selector-sheet').getByText('Cedar Lane', { exact: true }).click();
  // While that answer is missing, the place must be empty and not go on showing the insight of the
  // harbor.
  await expect(page.getByTestId('empty-insight-container')).toBeVisible();
  answer();
  await expect(insight(page, 0)).toContainText('Under the cedars');
});

test('what’s on now is what the model draws; a slice and a row open their breaker', async ({
  page,
  simulator,
}) => {
  await simulator.setClock(NOON, 0);
  await simulator.steer('draw', { account, name: 'EV charger', watts: 11_000 });
  await simulator.steer('draw', { account, name: 'Oven', watts: 6000 });
  // Read before the view opens; the texts are then fixed, and the page has to match them.
  const { totalText, cardTexts } = await loadsOf(simulator, account);
  await openConsumption(page, account);
  await expect(total(page)).toHaveText(totalText);
  // Compares number, order and text of all cards, with the largest load first.
  await expect(cards(page)).toHaveText(cardTexts);

  // The tabs are still drawn beneath, but screen readers and the keyboard don't reach them.
  await expect(page.getByRole('tab')).toHaveCount(0);
  // Close is the starting point for a step backwards, where the keyboard would get to the covered
  // tabs if they could still take the focus.
  await button(page, 'Close').focus();
  await page.keyboard.press('Shift+Tab');
  await expect(page.locator('[aria-hidden=true] :focus')).toHaveCount(0);

  // With the loads set above, this angle falls on the slice of the breaker in spaces 6 and 8.
  await tapRing(page, 200);
  await expect(page.getByRole('heading', { name: 'Space 6 & 8' })).toBeVisible();
  await button(page, 'Back').click();
  await cards(page).filter({ hasText: 'Freezer' }).click();
  await expect(page.getByRole('heading', { name: 'Space 16' })).toBeVisible();
  await button(page, 'Back').click();

  // The last slice stands for all the smaller breakers together, and opens none of them.
  await tapRing(page, 325);
  // Close can be pressed right after the tap only if no breaker has opened over the view.
  await button(page, 'Close').click();
  await expect(total(page)).toHaveCount(0);
  // The focus returns to the element that opened the view, so keyboard users carry on from where
  // they were.
  await expect(page.getByTestId('energy-flow-diagram-home-icon-touchable')).toBeFocused();
  await button(page, 'Insights').click();
  await expectInsightShown(page, 0);
});

test('a breaker that feeds in stands last, and takes nothing off the total', async ({
  page,
  simulator,
}) => {
  const twoHomes = 'gen3-two-homes@example.com';
  // Evening and an outage together leave the battery to supply the home, so its breaker feeds in.
  await simulator.setClock('2026-06-21T20:30:00-07:00', 0);
  await simulator.setOutage(true, { account: twoHomes, batteryPercent: 80 });
  const [home] = await simulator.state(twoHomes);
  await openConsumption(page, twoHomes);
  // The expected total is the home's whole use. Adding the battery's negative power to the loads
  // would give a smaller number.
  await expect(total(page)).toHaveText(((home?.homePower ?? 0) / 1000).toFixed(1));
  // The card has a minus sign and ends with the unit: a breaker that feeds in has no share of the
  // consumption.
  await expect(cards(page).last()).toHaveText(/^Battery-\d+\.\d\d kW$/);
  // The battery's breaker has no switch, and so no details to open.
  await expect(page.getByRole('button', { name: /^Battery/ })).toHaveCount(0);
});
