/*
 * Checks what screens show when a load is refused, and that they recover once the service answers.
 * The tests set faults on the simulator by operation: a fault with times 1 hits one request, one
 * without it lasts, and a further call without a status lifts it. A fault is set before its screen
 * is opened, since the screen's first request has to meet it.
 */
import type { Page } from '@playwright/test';
import { openSettings } from './gen3';
import { expect, signIn, test } from './simulator';

// A screen logs only the message of a refused request's error, and that message is empty.
test.use({ expectedErrors: [/status of 503|Bad Request|^$/] });

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

test('a settings screen that failed to load is asked for again', async ({ page, simulator }) => {
  // Six loads fail, and each is tried again.
  test.slow();
  await signIn(page);
  // The settings list makes this request by itself, so a failure opens no alert over the list.
  const operation = 'getBuildingHasWexoDriveData';
  await simulator.fail({ service: 'graphql', operation, status: 503 });
  await page.getByTestId('tab-bar-settings-stack-button').click();
  await page.getByTestId('more-menu').getByText('All settings').click();

  const failOnce = async (row: string, operation: string) => {
    await simulator.fail({ service: 'graphql', operation, status: 503, times: 1 });
    await button(page, row).click();
    await button(page, 'Try Again').click();
  };
  const back = () => button(page, 'Back').click();

  await failOnce('Profile', 'GetAccountInformation');
  await expect(page.getByLabel('Name', { exact: true })).not.toHaveValue('');
  await back();
  // The screen needs both requests, so each is refused in a round of its own while the other
  // succeeds.
  for (const operation of ['GetNotificationCategories', 'getUserNotifications']) {
    await failOnce('Notifications', operation);
    await expect(page.getByRole('switch', { name: 'Monthly report' })).toBeVisible();
    await back();
  }
  await failOnce('Home members', 'getPanel');
  await expect(page.getByRole('listitem').first()).toContainText('sunny@example.com');
  await back();
  await failOnce('Internet Connection', 'getPanelNetworkConnectivity');
  await expect(page.getByTestId('wifi-connection')).toBeVisible();
  await back();
  await failOnce('Alexa', 'getAlexaUrl');
  await expect(button(page, 'Connect to Alexa')).toBeEnabled();
});

test("the home's card doesn't wait for circuits that failed", async ({ page, simulator }) => {
  const operation = 'AllSpacesConsumption';
  await simulator.fail({ service: 'graphql', operation, status: 503 });
  const alert = page.getByRole('dialog', { name: 'Sorry, there was an error.' });
  // The alert may cover the page at more than one step while the fault lasts, so Playwright
  // presses its button whenever it is in the way of an action or a check.
  await page.addLocatorHandler(alert, () => button(page, 'Try Again').last().click());
  await signIn(page);
  await page.getByTestId('tab-bar-stats-stack-button').click();
  const statistics = page.getByTestId('quantified-home');
  await expect(statistics.getByText('Your stats could not be loaded.')).toBeVisible();
  await simulator.fail({ service: 'graphql', operation });
  await statistics.getByRole('button', { name: 'Try Again' }).click();
  await expect(statistics.getByTestId('energy-used')).toBeVisible();
  await expect(statistics.getByTestId('loading-indicator')).toBeHidden();
});

test('what is unknown about a charger or a circuit is no zero', async ({ page, simulator }) => {
  const fail = (operation: string, status?: number) =>
    simulator.fail({ service: 'graphql', operation, status });
  await signIn(page);
  await fail('getWexoDriveStats', 503);
  await fail('AllSpacesConsumptionCircuitDashboard', 503);
  const filters = JSON.stringify({ category: 'Drive' });
  const query = new URLSearchParams({ destinationKey: 'STATS', buildingId: 'CURRENT', filters });
  await page.goto(`/destination?${query}`);
  const statistics = page.getByTestId('quantified-home');
  await expect(statistics.getByText('Your stats could not be loaded.')).toBeVisible();
  // An unknown value must not be shown as zero miles, so the label stays away until the second
  // load succeeds.
  await expect(statistics.getByText('Miles added')).toBeHidden();
  await fail('getWexoDriveStats');
  await statistics.getByRole('button', { name: 'Try Again' }).click();
  await expect(statistics.getByText('Miles added')).toBeVisible();

  await page.getByTestId('tab-bar-flow-stack-button').click();
  // While the charger draws the most, it comes first, and leads to a page of its own.
  await page
    .getByTestId(/^space-status-button-/)
    .filter({ hasNotText: 'EV charger' })
    .first()
    .click();
  await expect(page.getByTestId('circuit-dashboard-bar-chart-container')).toBeVisible();
  // The fault on the circuit dashboard's operation is still in force, so the chart's container is
  // there while the sentence about usage stays away.
  await expect(page.getByText('How much energy this circuit used')).toBeHidden();
});

test.describe('on a hurried clock', () => {
  // The hurried clock also times out other requests that are on their way.
  test.use({ expectedErrors: [/Bad Request|Timed out/] });

  test('a second-generation list comes by itself once the service answers again', async ({
    page,
    simulator,
  }) => {
    // Installed before the sign-in, so the timers the app starts run on the clock that the test
    // moves.
    await page.clock.install();
    const fault = { service: 'mobile-frontend', operation: 'GetUsersForSite' };
    await simulator.fail({ ...fault, status: 400 });
    // Counts the responses of the refused operation. One for the settings and four for the list
    // make 5, so a sixth is the first that the list asked for by itself.
    let refusals = 0;
    page.on('response', (response) => {
      if (response.url().endsWith(fault.operation)) refusals += 1;
    });
    await signIn(page, 'gen3@example.com');
    await openSettings(page, 'Home members');
    const members = page.getByTestId('home-member-card');
    const wait = async () => {
      // Each poll jumps 5 seconds ahead, which lets retry timers fire without real waiting.
      await page.clock.fastForward(5000);
      return refusals;
    };
    // The settings ask for the members once, and the list four times at first. After that, the list
    // asks again by itself.
    await expect.poll(wait).toBeGreaterThan(5);

    await simulator.fail(fault);
    // The count from wait is above 5 by now, so it is truthy and the expression gives the number
    // of cards. Calling wait here keeps the clock moving until the list asks again.
    await expect.poll(async () => (await wait()) && members.count()).toBeGreaterThan(1);
  });
});
