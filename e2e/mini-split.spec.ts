/*
 * Connects a mini-split the way a user does: from the home's banner to its card, through the
 * choice of a brand and an outside sign-in page, to a search that the panel carries out. The tests
 * pick the outcome of a search with `simulator.steer` before the step that starts it. They stop
 * the simulator's clock with a second argument of 0 and let it run with 1, so that a passing state
 * can be seen without a race. Steering and signing in use the same account, or the outcome would
 * belong to another home.
 */
import type { Page } from '@playwright/test';
import { LATE_MORNING } from '../simulator/remoteControl';
import { pressOutside, seeOutsidePage } from './outsidePage';
import { expect, signIn, test } from './simulator';

const account = 'kindra@example.com';
/** A search takes some seconds. */
const SEARCH = { timeout: 30_000 };

/**
 * A screen beneath the front one can hold a button of the same name. The last match is the one
 * latest in the document.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last();
/**
 * The test id ends in the card's position, which changes, so the card is picked out by its text.
 */
const card = (page: Page) =>
  page.getByTestId(/appliance-card-position/).filter({ hasText: 'Studio mini-split' });
const genericAlert = (page: Page) => page.getByTestId('generic-error-alert-modal');

async function openFromBanner(page: Page, banner = 'Mini-split detected') {
  await signIn(page, account);
  await page.getByText(banner).click();
}

/**
 * Both answers close the outside page. Waiting for that keeps the next step from acting while it
 * still covers the app.
 */
async function answer(page: Page, name: 'Allow' | 'Deny') {
  await pressOutside(page, name);
  await expect(page.getByTestId('kumo-cloud-browser')).toHaveCount(0);
}

async function connect(page: Page) {
  await card(page).getByText('Connect to WEXO').click();
  await button(page, /^Mitsubishi/).click();
  await answer(page, 'Allow');
  // While this screen slides away, the one beneath has the same loading indicator.
  await expect(page.getByTestId('connect-to-mini-split')).toHaveCount(0);
}

async function expectConnected(page: Page) {
  // Only this first wait has the long timeout, because it spans the search. The checks after it
  // expect a result that is already there.
  await expect(page.getByText('Your mini-split is connected to WEXO')).toBeVisible(SEARCH);
  await expect(card(page)).toContainText('Connected to WEXO');
  await expect(button(page, 'Back')).toBeVisible();
}

test('a mini-split is connected, and its circuit goes to the end of the order', async ({
  page,
  simulator,
}) => {
  // The clock stands still until the search has been seen.
  await simulator.setClock(LATE_MORNING, 0);
  await openFromBanner(page);
  await connect(page);
  // With the clock stopped the search can't end, so the missing back button is checked while the
  // search is surely still on.
  await expect(page.getByTestId('kindra-settings-loading-indicator')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Back' })).toHaveCount(0);
  await simulator.setClock(LATE_MORNING, 1);

  await expectConnected(page);
  // Positions count from zero: with five cards, the last one's test id ends in "-4".
  const rows = await page.getByTestId(/appliance-card-position/).count();
  await expect(card(page)).toHaveAttribute('data-testid', new RegExp(`-${rows - 1}$`));
  await expect(card(page)).toBeInViewport();
  await button(page, 'Back').click();
  await expect(page.getByText('Mini-split detected')).toHaveCount(0);
});

test('each search that fails says why, and leads on', async ({ page, simulator }) => {
  test.slow();
  const nextSearch = (outcome: string) =>
    simulator.steer('mini-split-search', { account, outcome });

  await simulator.setClock(LATE_MORNING);
  await nextSearch('several');
  await openFromBanner(page);
  await connect(page);
  await expect(page.getByText('WEXO found multiple compatible mini-splits')).toBeVisible(SEARCH);
  // This link goes with a search that found nothing, which is the last outcome of the loop below.
  await expect(page.getByRole('link', { name: 'Troubleshoot' })).toHaveCount(0);

  for (const [hour, outcome, kind] of [
    [12, 'time-out', 'ad-error'],
    [13, 'unknown-error', 'ad-error'],
    [14, 'none', 'non-detected'],
  ] as const) {
    // The clock stands still until the search has been seen.
    const now = `2026-12-26T${hour}:00:00-08:00`;
    // The order matters: the clock stops and the outcome is set before "Try Again" starts the
    // search. Each round is an hour later than the one before, from 12 to 14.
    await simulator.setClock(now, 0);
    await nextSearch(outcome);
    await button(page, 'Try Again').click();
    // The alert before this one slides away first, and may be of the same kind.
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expect(page.getByTestId('kindra-settings-loading-indicator')).toBeVisible(SEARCH);
    await simulator.setClock(now, 1);
    await expect(page.getByTestId(`kindra-settings-${kind}-modal`)).toBeVisible(SEARCH);
  }

  await page.getByRole('link', { name: 'Troubleshoot' }).click();
  await expect(page.getByText('Troubleshoot compatibility')).toBeVisible();
  // No outcome is steered for this search. It succeeds because the one set before was used up by
  // the search before.
  await button(page, 'Retry connection').click();
  await expectConnected(page);
});

test.describe('with refusals', () => {
  test.use({ expectedErrors: [/503|UNAVAILABLE|gRPC/i] });

  test('a mini-split whose brand was not saved can be reconnected, and is no new one', async ({
    page,
    simulator,
  }) => {
    test.slow();
    await simulator.fail({ service: 'graphql', operation: 'updateAppliance', status: 503 });
    await simulator.steer('mini-split-search', { account, outcome: 'no-response' });
    await openFromBanner(page);
    await connect(page);
    await button(page, 'Exit enrollment').click(SEARCH);
    await expect(card(page)).toContainText('Reconnect to WEXO');
    await button(page, 'Back').click();
    await expect(page.getByText('Mini-split lost connection')).toBeVisible();
    // The mini-split already counts as known although its brand wasn't saved, so the banner speaks
    // of a lost connection and not of a new device.
    await expect(page.getByText('Mini-split detected')).toHaveCount(0);

    await page.getByText('Mini-split lost connection').click();
    await card(page).click();
    await button(page, 'Retry connection').click();
    await expectConnected(page);
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });

  test('a sign-in that is closed, denied or refused leads back to the choice', async ({
    page,
    simulator,
  }) => {
    await openFromBanner(page);
    await card(page).click();
    const mitsubishi = button(page, /^Mitsubishi/);

    await mitsubishi.click();
    await seeOutsidePage(page);
    const close = page.getByTestId('kumo-cloud-browser-header-close-button');
    await close.click();
    await button(page, 'Continue sign in').click();

    // The question takes the focus, and Escape closes only the question, not the sign-in beneath.
    await close.press('Enter');
    await expect(page.getByRole('dialog', { name: 'Are you sure?' })).toBeFocused();
    // The focus starts on the dialog itself, so the first Tab reaches its first button. The third
    // brings that button up again, which shows that the focus goes round inside the question.
    for (const name of ['Continue sign in', 'Exit', 'Continue sign in']) {
      await page.keyboard.press('Tab');
      await expect(button(page, name)).toBeFocused();
    }
    await page.keyboard.press('Escape');
    await expect(close).toBeFocused();
    await close.click();
    await button(page, 'Exit').click();

    await mitsubishi.click();
    await answer(page, 'Deny');

    // Only one call fails. The user has allowed the access by then, so the refusal comes after the
    // outside page has closed.
    await simulator.fail({
      service: 'mobile-frontend',
      operation: 'GenerateTokenAndSyncZones',
      status: 503,
      times: 1,
    });
    await mitsubishi.click();
    await answer(page, 'Allow');
    await genericAlert(page).getByRole('button').click();

    // After a closed, a denied and a refused sign-in the choice still works, here with another
    // brand.
    await button(page, /^Other mini-split/).click();
    await expect(card(page)).toContainText('Not yet compatible with WEXO');
  });
});

test('a refused token and a silent panel free the screen', async ({ page, simulator }) => {
  const outlastTheWait = async () => {
    // Jumps 91 seconds ahead in the browser's own timers, past the app's wait for the panel. The
    // simulator's clock is a separate one and isn't moved by this.
    await page.clock.fastForward('01:31');
    await genericAlert(page).getByRole('button').click();
    await expect(button(page, 'Back')).toBeVisible();
    await expect(card(page)).toContainText('Connect to WEXO');
  };

  // Has to come before the app loads, so that the timers it sets are the ones that can be moved
  // ahead.
  await page.clock.install();
  await simulator.setClock(LATE_MORNING);
  await simulator.steer('mini-split-search', { account, outcome: 'token-refused' });
  await openFromBanner(page);
  await connect(page);
  await genericAlert(page).getByRole('button').click(SEARCH);

  // While the panel's clock stands still, it doesn't begin to search.
  const noon = '2026-12-26T12:00:00-08:00';
  await simulator.setClock(noon, 0);
  await simulator.steer('mini-split-search', { account, outcome: 'silence' });
  await connect(page);
  await outlastTheWait();

  // When it reports its search after all, the wait begins anew.
  await simulator.setClock(noon, 1);
  await expect(page.getByTestId('kindra-settings-loading-indicator')).toBeVisible();
  await outlastTheWait();
});

test('a panel that is signed in already needs no page', async ({ page, simulator }) => {
  await simulator.steer('mini-split', { account, state: 'signed-in' });
  await openFromBanner(page);
  await card(page).click();
  // No answer on an outside page follows: with the panel signed in, choosing the brand leads
  // straight to the search.
  await button(page, /^Mitsubishi/).click();
  await expectConnected(page);
});

test('a lost mini-split is signed in again, or found again', async ({ page, simulator }) => {
  test.slow();
  await simulator.steer('mini-split', { account, state: 'sign-in-lost' });
  await simulator.steer('mini-split-search', { account, outcome: 'no-response' });
  await openFromBanner(page, 'Mini-split lost connection');
  await card(page).getByText('Reconnect to WEXO').click();
  await answer(page, 'Allow');
  await button(page, 'Exit enrollment').click(SEARCH);

  // The same words on the card now lead elsewhere. The sign-in has been renewed but the device
  // didn't respond, so the app offers a retry instead of the sign-in page.
  await card(page).getByText('Reconnect to WEXO').click();
  await expect(page.getByText('Mitsubishi lost connection')).toBeVisible();
  await button(page, 'Retry connection').click();
  await expectConnected(page);
});
