/*
 * Checks that the app admits it when a change fails, for changes made all over the app. The
 * makeInVain fixture does the work: it has a change made once while it is refused and once while
 * no answer comes, and looks for one message each time, with words of doubt only in the second
 * case. The tests walk to each screen and pass the name of the command or call together with the
 * clicks that send it. The page's clock is installed before sign-in, so that the fixture can jump
 * over the app's timeouts.
 */
import type { Page } from '@playwright/test';
import { LATE_MORNING } from '../simulator/remoteControl';
import { openDevEntry, openSettings } from './gen3';
import { test as base, expect, signIn } from './simulator';

type Change = {
  /** The trait that gets the command, or the operation of the service that is called. */
  to: string;
  /**
   * Runs twice, so it must work again from the screen that is left once the first message has been
   * closed.
   */
  make: () => Promise<void>;
  /** The button that closes the message about the failure. */
  close?: string;
};

/**
 * A sheet can lie over a page that has a button of the same name, so the last match in the
 * document is taken. With a regular expression, exact has no effect.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).last();

/**
 * Leaves by the browser's own history, not by a button in the sheet.
 */
async function leaveSheet(page: Page) {
  await page.goBack();
  await expect(page.getByTestId('sheet-host')).toHaveCount(0);
}

const test = base.extend<{ makeInVain: (change: Change) => Promise<void> }>({
  /** Makes a change twice, first refused and then unanswered. Each time shows exactly one message. */
  makeInVain: async ({ page, simulator }, use) => {
    const words = page.getByText(/went wrong|sorry|not saved/i);
    const doubt = page.getByText('this may or may not have been done');
    const service = 'mobile-frontend';
    const ofTrait = {
      refused: (name: string) => simulator.nextCommand('refused', { name }),
      unanswered: (name: string) => simulator.nextCommand('ignored', { name }),
    };
    const ofCall = {
      // Refuses every try, not only the first: the hurried clock can time out a call that is on its
      // way, and the app then makes it again.
      refused: (operation: string) => simulator.fail({ service, operation, status: 400 }),
      // The route stays in place for the rest of the test, so later calls of this operation are
      // aborted, too. That is why the refused round has to come first.
      unanswered: (name: string) => page.route(`**/${name}`, (route) => route.abort()),
    };
    await use(async ({ to, make, close = 'Continue' }) => {
      // The name decides the path: "PanelTrait" is sent as a command, while "SendBreakerMap" is a
      // service call with a request of its own name.
      const failures = to.endsWith('Trait') ? ofTrait : ofCall;
      for (const [outcome, prepare] of Object.entries(failures)) {
        await test.step(`${to}: ${outcome}`, async () => {
          await prepare(to);
          // The clock may be hurried only once the change has gone out: before, it is in no doubt.
          const sent = page.waitForRequest(`**/${failures === ofTrait ? 'SendMessages' : to}`);
          await make();
          await sent;
          const isInDoubt = outcome === 'unanswered';
          await expect(async () => {
            // A refusal arrives by itself, but silence shows only when the app's timeout runs out.
            // Each round jumps 4 seconds ahead in the page and then gives the message 200 ms of
            // real time to appear.
            if (isInDoubt) await page.clock.fastForward(4000);
            await expect(words).toBeVisible({ timeout: 200 });
          }).toPass({ intervals: [0] });
          // After a refusal it is certain that nothing was done, so the message must not express
          // doubt.
          await expect(doubt).toHaveCount(isInDoubt ? 1 : 0);
          await button(page, close).click();
          // Jumps far enough ahead for a late retry or timeout to show itself: a second message
          // for the same change would be caught in the next line.
          await page.clock.fastForward(20_000);
          await expect(words).toHaveCount(0);
        });
      }
    });
  },
});

test.use({ expectedErrors: [/Error|Timed out|status of 400|ERR_FAILED/] });

test.beforeEach(async ({ page, simulator }) => {
  // Triples the time limit, as every change is made twice and waits for its failure.
  test.slow();
  await simulator.setClock(LATE_MORNING, 1);
  // The clock has to be in place before the app loads, or timers that the app had already set
  // would run on real time and fastForward wouldn't move them.
  await page.clock.install();
  await signIn(page, 'gen3@example.com');
});

test('each change to the panel and to what stays on', async ({ page, makeInVain }) => {
  await page.getByRole('tab', { name: 'Hardware' }).click();
  await button(page, 'Open the panel').click();
  await button(page, 'More').click();
  await button(page, 'Edit panel name').click();
  await page.getByRole('textbox').fill('Garage panel');
  // Only Save is repeated, so the form must stay open with its text after a failure.
  await makeInVain({ to: 'PanelTrait', make: () => button(page, 'Save').click() });
  await leaveSheet(page);

  await button(page, 'More').click();
  await button(page, 'Send breaker map').click();
  await makeInVain({
    to: 'SendBreakerMap',
    make: () => button(page, 'Send breaker map').click(),
  });
  await leaveSheet(page);

  await page.getByTestId('panel-breaker-6').click();
  await makeInVain({
    to: 'SwitchLoadManagementTrait',
    // Each attempt flips the switch and confirms anew. The second one finds the same question only
    // if the failed first one has left the breaker on.
    async make() {
      await page.getByRole('switch').click();
      await button(page, 'I understand').click();
    },
  });
  await makeInVain({
    to: 'CircuitBreakerTrait',
    // Here the editor is opened and filled in again for each attempt.
    async make() {
      await button(page, 'More').click();
      await page.getByLabel(/^Original/).fill('Stove');
      await button(page, 'Save').click();
    },
  });

  await openDevEntry(page, 'navigate to battery lost connection');
  await button(page, 'Override grid status').click();
  await makeInVain({
    to: 'SiteTrait',
    make: () => button(page, 'Switch to outage status').click(),
  });

  await openDevEntry(page, 'navigate to custom priority order');
  // The row is moved once, before the attempts, so both of them save the same new order.
  await page.getByRole('button', { name: /^Move Dryer,/ }).press('ArrowUp');
  await makeInVain({
    to: 'SiteTrait',
    make: () => button(page, 'Save custom order').click(),
    close: 'Close',
  });
});

test('each change to the home and its settings', async ({ page, context, makeInVain }) => {
  await button(page, 'Insights').click();
  await makeInVain({ to: 'DismissDispatch', make: () => button(page, 'Dismiss').click() });

  await page.getByRole('tab', { name: 'Control' }).click();
  await button(page, 'Open Battery Priority').click();
  await makeInVain({
    to: 'SwitchLoadManagementTrait',
    // The pattern leaves the end of the name open. After the refusal, the refrigerator must be
    // back in its old group, or the second attempt would find no such button.
    make: () => button(page, /^Move Refrigerator to Available until/).click(),
  });
  await button(page, 'Back').click();

  await page.getByRole('tab', { name: 'Home' }).click();
  await openSettings(page, 'Critical breakers');
  await makeInVain({
    to: 'SwitchLoadManagementTrait',
    make: () => button(page, 'Remove Smoke detectors').click(),
  });
  await makeInVain({
    to: 'SwitchLoadManagementTrait',
    async make() {
      await button(page, 'Add critical breakers').click();
      await button(page, 'Garage').click();
    },
  });
  await button(page, 'Back').click();

  await button(page, 'Home members').click();
  await button(page, 'Add a home member').click();
  await page.getByRole('textbox', { name: 'Email address' }).fill('kim@example.com');
  await makeInVain({ to: 'InviteUserForSite', make: () => button(page, 'Send invite').click() });
  await leaveSheet(page);
  await button(page, 'Back').click();

  // Granted in advance, because nobody could answer the browser's prompt during the test.
  await context.grantPermissions(['notifications']);
  await button(page, 'Password, notifications').click();
  await button(page, 'Push notifications').click();
  // The switch stays outside make: flipped once per attempt, it would be back at its old value the
  // second time, with nothing left to save.
  await page.getByRole('switch', { name: 'Weekly comparison' }).click();
  await makeInVain({
    to: 'UpdateUserNotificationPreference',
    make: () => button(page, 'Done').click(),
  });
});
