/*
 * Follows a rate plan from zip code to utility to plan, and on to the charging hours that come
 * from it. One account has no plan and enters through the charger's welcome step; the tests from
 * the settings use the default account, which has one already. Small helpers press buttons in
 * sequence and close alerts, while the simulator fails, delays or refuses single operations. The
 * results are read from the dial, the saved plan and, in the first test, the charger's power.
 */
import type { Locator, Page } from '@playwright/test';
import { goBack } from './goBack';
import { notice } from './notice';
import { pressEscape } from './pressEscape';
import { expect, type Simulator, signIn, test } from './simulator';
import { tapAtOnce } from './tapAtOnce';

const WITHOUT_PLAN = 'grid-charger@example.com';
const WEEKDAY_PLAN = 'TOU-D (Weekday Nights)';

/**
 * The exact match applies to strings. Playwright ignores it for a pattern, so /^Rate Plan/ also
 * finds a button whose name goes on after these words.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true });
const dialog = (page: Page) => page.getByRole('dialog');
const expectStep = (page: Page, name: string) =>
  expect(page.getByRole('tab', { selected: true })).toHaveText(name);

/**
 * The account has no rate plan, so choosing the schedule leads to the welcome step instead of
 * straight to the dial.
 */
async function openWelcome(page: Page) {
  await signIn(page, WITHOUT_PLAN);
  await page.goto('/destination?destinationKey=WEXO_DRIVE&buildingId=CURRENT');
  await page.getByTestId('charge-option-schedule').click();
}

async function openFromSettings(page: Page, account?: string) {
  await signIn(page, account);
  await page.getByTestId('tab-bar-settings-stack-button').click();
  await page.getByText('All settings').click();
  await page.getByTestId('utility-rate-plan').click();
}

/**
 * Each click waits for its button, so one call can run through several steps: "Next" opens the
 * list in which "Bay Electric" is then found.
 */
async function choose(page: Page, ...options: string[]) {
  for (const option of options) await button(page, option).click();
}

/** Both taps land before the first is answered, as on a busy phone. */
const tapTwice = (target: Locator) =>
  target.evaluate((element: HTMLElement) => {
    // Both clicks run in one go inside the page, so it can't redraw between them, and the second
    // reaches the same element even if the first has begun to close it.
    element.click();
    element.click();
  });

/**
 * The text is checked before Escape is pressed, so an unexpected alert isn't closed unnoticed. The
 * wait at the end keeps the next click from landing on a dialog that is still closing.
 */
async function dismiss(page: Page, text: string) {
  await expect(dialog(page)).toContainText(text);
  await pressEscape(page);
  await expect(dialog(page)).toHaveCount(0);
}

/**
 * More than 1000 W counts as charging. A missing charger would read as not charging, which is why
 * a check for false goes together with one for true.
 */
async function isChargingAt(simulator: Simulator, now: string) {
  await simulator.setClock(now, 0);
  const [home] = await simulator.state(WITHOUT_PLAN);
  return (home?.circuits.find(({ name }) => name === 'EV charger')?.power ?? 0) > 1000;
}

test('a zip code leads to a rate plan, and the vehicle charges in its off-peak hours', async ({
  page,
  simulator,
}) => {
  await simulator.setClock('2026-12-16T17:35:00-08:00', 0);
  await openWelcome(page);
  await choose(page, 'Find Your Rate Plan');
  await expect(page.getByTestId('zipcode-input')).toHaveValue('94901');
  await choose(page, 'Next', 'Bay Electric');
  // The search ignores case: "weekday" finds "TOU-D (Weekday Nights)" and hides the plans without
  // that word.
  await page.getByRole('searchbox').fill('weekday');
  await expect(button(page, 'EV2-A (Home charging)')).toHaveCount(0);
  await choose(page, WEEKDAY_PLAN);
  const schedule = page.getByTestId('recommended-schedule');
  // The parts stand in separate elements, and their texts are joined without spaces when compared.
  await expect(schedule).toContainText('Weekdays9 pm - 7 amWeekendAnytime');

  // Going back to the list empties the search but keeps the chosen plan marked. Picking it again
  // leads forward to the step with the save button.
  await button(page, /^Rate Plan/).click();
  await expect(page.getByRole('searchbox')).toHaveValue('');
  await expect(button(page, WEEKDAY_PLAN)).toHaveAttribute('aria-current', 'true');
  await choose(page, WEEKDAY_PLAN, 'Save Rate Plan');

  await expect(notice(page, 'Rate Plan Saved')).toBeVisible();
  await expect(page.getByRole('slider', { name: 'To:' })).toHaveAttribute('aria-valuetext', '7am');
  await expect(page.getByText('Select Rate Plan')).toHaveCount(0);
  // The date is a Wednesday, so the weekday hours apply: ten minutes before 9pm the vehicle waits,
  // and ten minutes after it charges.
  expect(await isChargingAt(simulator, '2026-12-16T20:50:00-08:00')).toBe(false);
  expect(await isChargingAt(simulator, '2026-12-16T21:10:00-08:00')).toBe(true);
});

test('dead ends offer the dial, a late answer is dropped, and leaving asks first', async ({
  page,
  simulator,
}) => {
  await openWelcome(page);
  await choose(page, 'Find Your Rate Plan');
  const zipcode = page.getByTestId('zipcode-input');
  // Four digits disable the button, but Enter is a second way to submit and has to answer with the
  // message. "00000" has the right length and fails later, at the look-up.
  await zipcode.fill('9490');
  await expect(button(page, 'Next')).toBeDisabled();
  await zipcode.press('Enter');
  await expect(page.getByText('Invalid zipcode')).toBeVisible();
  await zipcode.fill('00000');
  await zipcode.press('Enter');
  await dismiss(page, 'We do not yet support rate plans for your zip code.');

  // An alert leaves the user on the same step, so after "Valley Cooperative" the next utility can
  // be picked at once, without going back.
  await zipcode.fill('80205');
  await choose(page, 'Next', 'Valley Cooperative');
  await dismiss(page, 'We do not yet support your utility.');
  await choose(page, 'Bay Electric', 'E-6');
  await dismiss(page, 'We do not yet support your rate plan.');
  await choose(page, 'E-1 (Flat Rate)');
  await dismiss(page, 'We do not yet support your rate plan.');

  // The answer takes five seconds, which leaves time to go back and choose another utility before
  // it arrives. The wait for it is set up before the plan is picked.
  await simulator.fail({ service: 'graphql', operation: 'getRatePlanDetails', delayMs: 5000 });
  const lateAnswer = page.waitForResponse((answer) =>
    Boolean(answer.request().postData()?.includes('getRatePlanDetails')),
  );
  await choose(page, WEEKDAY_PLAN);
  await goBack(page);
  await choose(page, 'Mountain Power');
  await (await lateAnswer).finished();
  // Hovering waits until the second utility's plan is in place and can be reached, now that the
  // late answer is complete. Had that answer been used, the form would have moved on from the
  // "Plan" step.
  await button(page, 'RE-TOU (Off-peak nights)').hover();
  await expectStep(page, 'Plan');

  await page.getByRole('tab', { name: 'Zip code' }).click();
  await expect(zipcode).toHaveValue('80205');
  // Leaving the form raises a question with two ways out: "Select Rate Plan" stays, and "Back"
  // leaves with the zip code discarded.
  await page.goBack();
  await choose(page, 'Select Rate Plan');
  await expect(dialog(page)).toHaveCount(0);
  await goBack(page);
  // The double tap must go back one screen, not two: the welcome step and its "Find Your Rate
  // Plan" are needed right after.
  await tapTwice(dialog(page).getByRole('button', { name: 'Back' }));
  await expect(zipcode).toHaveCount(0);

  await choose(page, 'Find Your Rate Plan', 'Next', 'Bay Electric', "I Don't Know");
  await dialog(page).getByRole('button', { name: 'Schedule Manually' }).click();
  await expect(button(page, 'Set Schedule')).toBeVisible();
  await expect(page.getByTestId('find-your-rate-plan-button')).toHaveCount(0);
});

test('the dial leads to the rate plan, and a saved plan back to the dial', async ({ page }) => {
  await openWelcome(page);
  // Two taps must open the dial once, with the charger's page still in view behind it.
  await tapTwice(button(page, 'Schedule Manually'));
  await expect(page.getByTestId('find-your-rate-plan-button')).toHaveCount(0);
  await expect(page.getByTestId('drive-page')).toBeInViewport();
  await choose(page, 'Add your rate plan to see off-peak time', 'Find Your Rate Plan', 'Next');
  await choose(page, 'Bay Electric', WEEKDAY_PLAN, 'Save Rate Plan');

  // The end dot can be moved once it has swept to its hour.
  await expect(page.getByRole('slider', { name: 'To:' })).toBeEnabled();
  await expect(page.getByTestId('drive-page')).toBeInViewport();
  // With a plan saved, the dial's link has a new text and opens that plan instead of the search
  // for one.
  await choose(page, 'Off-peak window for your rate plan');
  await expect(page.getByTestId('saved-rate-plan')).toContainText(WEEKDAY_PLAN);
});

test.describe('from the settings', () => {
  test.use({ expectedErrors: [/Failed to load resource/] });

  test('a plan is changed, after a failed look-up and a refused save', async ({
    page,
    simulator,
  }) => {
    await openFromSettings(page);
    const saved = page.getByTestId('saved-rate-plan');
    await expect(saved).toHaveText('Zipcode94901UtilityBay ElectricRate PlanEV2-A (Home charging)');
    await choose(page, 'Edit');
    await page.getByTestId('zipcode-input').fill('80205');
    const operation = 'getUtilitiesByZipcode';
    // Fails once: the first "Next" ends in an alert, and the second finds the utilities. The zip
    // code typed before the failure is kept.
    await simulator.fail({ service: 'graphql', operation, status: 503, times: 1 });
    await choose(page, 'Next');
    await dismiss(page, 'Sorry, there was an error.');
    await choose(page, 'Next');
    // The saved utility also serves the new zip code, so it is marked as the current one.
    await expect(button(page, 'Bay Electric')).toHaveAttribute('aria-current', 'true');

    await simulator.nextCommand('refused', { name: 'updateBuilding' });
    await choose(page, 'Mountain Power', 'RE-TOU (Off-peak nights)', 'Save Rate Plan');
    await dismiss(page, 'Sorry, there was an error.');
    await expect(notice(page, 'Changes not saved')).toHaveCount(0);
    // The refusal left the form open with its choices, so the same button sends them again.
    await choose(page, 'Save Rate Plan');
    await expect(saved).toContainText('Zipcode80205UtilityMountain Power');
    await expect(notice(page, 'Updated')).toBeVisible();
    await notice(page, 'Updated').click();
    // Once the notice has been tapped, the dial shows the end of the new plan's off-peak hours.
    await expect(page.getByRole('slider', { name: 'To:' })).toHaveAttribute(
      'aria-valuetext',
      '1pm',
    );
  });

  test('details that could not be loaded are asked for again, and a plan may have none', async ({
    page,
    simulator,
  }) => {
    const operation = 'getRatePlanDetails';
    // The home screen asks for the details, too, but can do without them, so it opens no alert.
    await simulator.fail({ service: 'graphql', operation, status: 503 });
    await openFromSettings(page);
    await expect(page.getByText('Your rate plan could not be loaded.')).toBeVisible();
    const body = { data: { data: null } };
    // Replaces the lasting 503 with an answer that succeeds but is empty. That isn't an error, so
    // the page states that there are no details instead of offering another try.
    await simulator.fail({ service: 'graphql', operation, status: 200, body });
    await choose(page, 'Try Again');
    await expect(page.getByTestId('saved-rate-plan')).toHaveText(
      'Zipcode94901There are no details for your rate plan.',
    );
  });

  test('a refused removal keeps the plan; once removed, another can be added', async ({
    page,
    simulator,
  }) => {
    await openFromSettings(page);
    const saved = page.getByTestId('saved-rate-plan');
    const remove = async () => {
      // The question's button appears under the finger, but the second half of a double tap doesn't
      // press it.
      const secondTap = tapAtOnce(page, 'Remove Rate Plan');
      await choose(page, 'Remove Rate Plan');
      await secondTap;
      // The button that asked the question has the same name, so the search is limited to the
      // dialog.
      await dialog(page).getByRole('button', { name: 'Remove Rate Plan' }).click();
    };
    // One refusal is set, so the first removal fails and keeps the plan, and the second goes
    // through.
    await simulator.nextCommand('refused', { name: 'updateBuilding' });
    await remove();
    await dismiss(page, 'Sorry, there was an error.');
    await expect(notice(page, 'Changes not saved')).toHaveCount(0);
    await expect(saved).toContainText('EV2-A');

    await remove();
    await expect(page.getByRole('heading', { name: 'Add your rate plan' })).toBeInViewport();
    // Opened from the settings, the welcome step doesn't offer the dial, as it does when opened
    // from the charger.
    await expect(button(page, 'Schedule Manually')).toHaveCount(0);
    await choose(page, 'Find Your Rate Plan');
    await expectStep(page, 'Zip code');
    // Nothing has been entered yet, so going back leads to the settings without a question.
    await goBack(page);
    await page.getByTestId('utility-rate-plan').click();
    await choose(page, 'Find Your Rate Plan', 'Next', 'Other', 'Back to settings');
    await page.getByTestId('utility-rate-plan').click();

    await choose(page, 'Find Your Rate Plan', 'Next', 'Bay Electric', WEEKDAY_PLAN);
    await choose(page, 'Save Rate Plan');
    await expect(saved).toContainText(WEEKDAY_PLAN);
    await expect(page.getByTestId('find-your-rate-plan-button')).toHaveCount(0);
    // One step back reaches the settings, so the finished steps of the form are no longer in the
    // history.
    await page.goBack();
    await expect(page.getByTestId('utility-rate-plan')).toBeInViewport();
  });
});
