/*
 * Enrols appliances in a monitoring program: from a list to a form of questions, then to the brand
 * and model, and back to the list once they are saved. Nearly all elements are found by role and
 * accessible name, so the tests also hold the screens to the names that a screen reader speaks. To
 * lose, delay or inspect what the app asks for, they step in between it and the server at the
 * GraphQL requests.
 */
import type { Page } from '@playwright/test';
import { loseRequests } from './loseRequests';
import { expect, signIn, test } from './simulator';

const account = 'monitoring@example.com';

/**
 * The exact match keeps "Fridge" apart from "Garage Fridge" and from "Fridge, enrolled".
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const radio = (page: Page, name: string) => page.getByRole('radio', { name, exact: true });
const field = (page: Page, name: string | RegExp) => page.getByRole('textbox', { name });
/**
 * Several questions offer "Yes" and "No", so the answer is looked up within its own question.
 */
const answer = (page: Page, question: RegExp, name: string) =>
  page.getByRole('radiogroup', { name: question }).getByRole('radio', { name });
const next = (page: Page) => button(page, 'Continue');

async function openList(page: Page) {
  await signIn(page, account);
  await page.getByRole('button', { name: /^Enroll/ }).click();
}

/**
 * Pass a text that only the screen being left shows. Until it is gone, a button such as "Continue"
 * could match on two screens, and Playwright refuses to click an ambiguous match.
 */
async function goBack(page: Page, from: RegExp) {
  await button(page, 'Back').click();
  await expect(page.getByText(from)).toHaveCount(0);
}

test('a fridge is enrolled, opens with its answers, and stays on its circuit', async ({ page }) => {
  test.slow();
  await openList(page);
  await expect(button(page, 'Garage Fridge')).toBeVisible();
  await expect(button(page, 'Microwave')).toHaveCount(0);
  await expect(next(page)).toHaveCount(0);

  await button(page, 'Fridge').click();
  await radio(page, 'Fridge with just 2 doors').click();
  await answer(page, /make ice/, 'Yes').click();
  await field(page, /How old/i).fill('12a');
  // The complaint about "12a" is expected once the field has lost the focus.
  await field(page, /How old/i).blur();
  await expect(page.getByText('Invalid value. Must be a number')).toBeVisible();
  await expect(next(page)).toBeDisabled();
  await field(page, /How old/i).fill('12');
  await expect(page.getByText('Invalid value')).toHaveCount(0);
  await next(page).click();

  await radio(page, 'Other').click();
  await expect(next(page)).toBeDisabled();
  await field(page, 'Brand Name').fill('North Wind');
  await field(page, 'Model').fill('NW 2');
  // The wait starts before the click, since a request that is sent earlier would be missed.
  const save = page.waitForRequest((one) => !!one.postData()?.includes('updateAppliance'));
  await next(page).click();
  // The form's texts arrive as typed values: "12" becomes the number 12 and "Yes" becomes true.
  // Further fields in the data don't fail the match.
  expect((await save).postDataJSON().variables.appliancesInput.programEnrollmentData).toMatchObject(
    {
      type: 'FRIDGE',
      brand: 'North Wind',
      model: 'NW 2',
      additionalInfo: { doors: 2, hasFreezer: false, hasIceMaker: true, age: 12 },
    },
  );

  await button(page, 'Fridge, enrolled').click();
  await expect(radio(page, 'Fridge with just 2 doors')).toBeChecked();
  await expect(field(page, /How old/i)).toHaveValue('12');
  await next(page).click();
  await expect(field(page, 'Brand Name')).toHaveValue('North Wind');
  // A newly chosen brand is kept when the user goes back to the form.
  await radio(page, 'Miele').click();
  await goBack(page, /Select the brand/);
  await next(page).click();
  await expect(radio(page, 'Miele')).toBeChecked();
  await next(page).click();

  // Once the form is gone, "Continue" is the list's own button, which wasn't there before an
  // appliance was enrolled.
  await expect(page.getByText(/Select the brand/)).toHaveCount(0);
  await next(page).click();
  await button(page, 'Done').click();
  await expect(page.getByText('Thank you for enrolling')).toHaveCount(0);
  await expect(page.getByRole('link', { name: /FAQ/ })).toBeVisible();

  await page
    .getByTestId(/^space-status-button-/)
    .filter({ hasText: 'Kitchen' })
    .click();
  await button(page, 'Add').click();
  // The click on an enrolled appliance is answered with a message and changes nothing, so there is
  // nothing to save.
  await page.getByRole('checkbox', { name: 'Fridge', exact: true }).click();
  await expect(page.getByText('Appliance enrolled in a program')).toBeVisible();
  await expect(button(page, 'Save Changes')).toBeDisabled();
});

test.describe('without a connection', () => {
  test.use({ expectedErrors: [/Failed to load resource/] });

  test('the form gives way to the list, and the next tap asks again', async ({ page }) => {
    await openList(page);
    await loseRequests(page, 'GetApplianceMonitoringEnrollmentQuestions');
    await button(page, 'Dryer').click();
    await button(page, 'Try Again').click();
    await expect(page.getByText(/matches your dryer/)).toHaveCount(0);

    // Lifts the block, so the second tap passes only if the app asks for the questions again after
    // the failure.
    await page.unrouteAll();
    await button(page, 'Dryer').click();
    await expect(radio(page, 'Dryer with top load')).toBeVisible();
  });
});

test('late questions, a refused save and an exit in the middle', async ({ page, simulator }) => {
  test.slow();
  await openList(page);

  // The dryer's questions arrive when the dishwasher's form is open.
  let release = () => {};
  // The promise runs its callback at once, so `release` is the real function before any request
  // can wait for it.
  const held = new Promise<void>((resolve) => {
    release = resolve;
  });
  // Holds back the dryer's request alone. The others pass straight on, or the dishwasher's form
  // couldn't open.
  await page.route('**/graphql', async (route) => {
    if (route.request().postData()?.includes('"applianceType":"DRYER"')) await held;
    await route.fallback();
  });
  await button(page, 'Dryer').click();
  await expect(page.getByRole('progressbar')).toBeVisible();
  await goBack(page, /matches your dryer/);
  await button(page, 'Dishwasher').click();
  await radio(page, 'None of these').click();
  // Set up before the release, so that the end of the held request can't slip by. The steps after
  // it show that the dishwasher's form is still in place.
  const late = page.waitForEvent('requestfinished', (one) => !!one.postData()?.includes('"DRYER"'));
  release();
  await late;
  await field(page, /How many doors/).fill('3');
  await answer(page, /built in/, 'No').click();
  await answer(page, /dry with heat/, 'Yes').click();
  await next(page).click();

  await radio(page, 'Bosch').click();
  await field(page, 'Model').fill('S4');
  await simulator.nextCommand('refused', {
    name: 'updateAppliance',
    message: 'Enrollment is paused.',
  });
  await next(page).click();
  await expect(page.getByText('Enrollment is paused.')).toBeVisible();
  await button(page, 'Try Again').click();
  // A refused save brings the user back to the form with the entries kept.
  await expect(field(page, 'Model')).toHaveValue('S4');

  await button(page, 'Close').click();
  await button(page, 'Continue editing').click();
  // The question has to be gone before "Close" is clicked again, as it would still cover that
  // button.
  await expect(page.getByText('Are you sure?')).toHaveCount(0);
  await button(page, 'Close').click();
  await button(page, 'Exit').click();
  await expect(page.getByText(/Select the brand/)).toHaveCount(0);
  await expect(page.getByRole('button', { name: /^Enroll/ })).toBeVisible();
});
