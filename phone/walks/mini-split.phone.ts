/*
 * Connects a mini-split through a sign-in in a browser inside the app. The simulator decides what
 * is found: first nothing, later a unit that stops answering. The tests are one story, in which
 * the dialog that reports no unit leads to the troubleshooting, and the connection made there is
 * the one that is lost in the end.
 */
import { gone, openLink, press, see, signIn, simulator } from '..';
import { answerInBrowser } from '../signInPage';

const account = 'kindra@example.com';
const CLOSE = 'kumo-cloud-browser-header-close-button';

const allow = () => answerInBrowser('kumo-cloud-browser', true);

test('a sign-in is left, and then finds no mini-split', async () => {
  await simulator.steer('mini-split-search', { account, outcome: 'none' });
  await signIn(account);
  await press('Mini-split detected');
  await press('Connect to WEXO');
  await press('Model MUZ-GS');
  // The sign-in is left once and opened again from the same model, so leaving it must not block a
  // second try.
  await press(CLOSE);
  await press('Exit');
  await press('Model MUZ-GS');
  // The close button shows that the browser is open again before the foreign code arrives.
  await see(CLOSE);
  // A stranger's code must not use up the sign-in.
  await openLink('velmar?code=stranger');
  await allow();
  await see('kindra-settings-non-detected-modal');
});

test('troubleshooting connects it', async () => {
  await press('Troubleshoot');
  await see('Troubleshoot compatibility');
  await press('Retry connection');
  await gone('Troubleshoot compatibility');
  await see('Connected to WEXO');
});

test('once it stops answering, its card leads to advice', async () => {
  // This needs the connection from the test before; only then is there something to reconnect.
  await simulator.steer('mini-split', { account, state: 'no-response' });
  await press('Reconnect to WEXO');
  await see('troubleshoot-reconnect-container');
  await press('mini-split-troubleshoot-close-button');
  await see('Reconnect to WEXO');
});
