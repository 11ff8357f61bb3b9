/*
 * Takes the linking with Alexa through its outcomes in one test: closed, denied, refused, granted,
 * and at last undone. `page` is the app, while `outside` is the page of another service that it
 * opens. The steps build on each other: a failed attempt has to leave the account unlinked, so
 * that the next can start from the same button.
 */
import { outsidePage, pressOutside, seeOutsidePage } from './outsidePage';
import { expect, signIn, test } from './simulator';

test('Alexa is denied, refused, linked and unlinked', async ({ page, simulator }) => {
  const outside = outsidePage(page);
  const connect = page.getByRole('button', { name: 'Connect to Alexa' });
  const disconnect = page.getByRole('button', { name: 'Disconnect Alexa' });
  const answer = async (title: string, button: string) => {
    await expect(outside.getByRole('heading', { name: title })).toBeVisible();
    await pressOutside(page, button);
  };
  // The account's page is allowed each time, so the button pressed on Alexa's page decides the
  // outcome.
  const goThrough = async (lastButton: string) => {
    await connect.click();
    await answer('Wexo Account', 'Allow');
    await answer('Alexa', lastButton);
  };
  await signIn(page);
  await page.getByTestId('tab-bar-settings-stack-button').click();
  await page.getByText('All settings').click();
  await page.getByTestId('alexa').click();

  await connect.click();
  await seeOutsidePage(page);
  await page.getByTestId('alexa-browser-close-button').click();

  await goThrough('Deny');
  await expect(page.getByText('The user denied access')).toBeVisible();

  await simulator.nextCommand('refused', { name: 'alexaEnable', message: 'Not in this region.' });
  await goThrough('Allow');
  await expect(page.getByText('Not in this region.')).toBeVisible();

  // A stranger's link can't know this linking's `state`, so it changes nothing, even halfway through.
  await connect.click();
  await answer('Wexo Account', 'Allow');
  // Runs inside the outside page, so `parent` is the window around it. Alexa's page must survive
  // the message, because 'Allow' is pressed on it next.
  await outside.getByRole('heading', { name: 'Alexa' }).evaluate(() => {
    parent.postMessage('vazadu-test://deep/alexa?code=AbcdeAbcdeAbcdeAbcde&state=other', '*');
  });
  await answer('Alexa', 'Allow');
  await expect(disconnect).toBeVisible();

  await simulator.nextCommand('refused', { name: 'alexaDisable' });
  await disconnect.click();
  await expect(page.getByText('There was an error.', { exact: true })).toBeVisible();
  // Works because the refused attempt has left the link, and with it this button, in place.
  await disconnect.click();
  await expect(connect).toBeEnabled();
});
