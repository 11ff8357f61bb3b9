/*
 * Checks that links to the listed destinations show the expected text. The first account covers an
 * app that a notification starts before anybody has signed in. The other accounts use that same
 * app while it runs, and their destinations take the three ways of arrival in turn.
 */
import { destinationLink, destinations } from '../../e2e/destinations';
import {
  appLink,
  enterPassword,
  eventually,
  host,
  logOut,
  openLink,
  see,
  simulator,
  startApp,
} from '..';

const DEEP_LINK_SERVICE = 'https://example.app.link';
const keys = {
  GOOGLE_SERVICES_IOS: 'GoogleService-Info.plist',
  GOOGLE_SERVICES_ANDROID: 'google-services.json',
  DEEPLINK_HANDLE: DEEP_LINK_SERVICE,
  BRANCH_KEY: 'key',
};

const HOME = 'source-button-home';

/**
 * Encoded, so that a link with its own "?" and "&" stays one value.
 */
const notificationOf = (destination: string) => ({ destination: encodeURIComponent(destination) });
const tap = (destination: string) =>
  eventually(() => host.tapNotification?.(notificationOf(destination)));

/** How a destination reaches an app that runs. */
const ways = [
  openLink,
  (path: string) => tap(appLink(path)),
  (path: string) => tap(`${DEEP_LINK_SERVICE}/${path}`),
];

const [[firstAccount, firstShown], ...others] = Object.entries(destinations) as [
  [string, Record<string, string>],
  ...[string, Record<string, string>][],
];

test('the destination of a notification that starts the app waits for the sign-in', async () => {
  const [[key, text]] = Object.entries(firstShown) as [[string, string]];
  const path = await destinationLink(simulator, firstAccount, key);
  startApp({ keys, notification: notificationOf(appLink(path)) });
  await enterPassword(firstAccount);
  await see(text);
});

test.each(others)('%s gets to each destination while the app runs', async (account, shown) => {
  // The previous account may have ended on any screen; this link leads home before the logout.
  await openLink('destination?buildingId=CURRENT');
  await see(HOME);
  await logOut();
  await enterPassword(account);
  await see(HOME);
  for (const [place, [key, text]] of Object.entries(shown).entries()) {
    // Place 3 gives 3 % 3 = 0, so the fourth destination arrives by openLink again.
    await ways[place % ways.length]?.(await destinationLink(simulator, account, key));
    await see(text);
  }
});
