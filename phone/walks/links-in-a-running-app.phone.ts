/*
 * Sends links to an app that is already running, in the two forms in which they can arrive late or
 * without saying so: as an event of the deep-link service and as the link of a notification. Each
 * test checks that the right home opens and that the app stays usable afterwards. The app is
 * started and signed in only once, in the first row of the first test, and the later tests build
 * on the home and the tab that are open by then.
 */
import { DeviceEventEmitter } from 'react-native';
import {
  appLink,
  enterPassword,
  expectErrors,
  goBack,
  gone,
  openLink,
  press,
  see,
  simulator,
  startApp,
  TAB_BAR,
} from '..';

const account = 'two-panels@example.com';
const service = 'https://example.app.link';

/**
 * The deep-link service delivers its links by an event of its own. They lack `fromBackground`, which
 * would say that the app was already running.
 */
const deliver = (query: string) =>
  DeviceEventEmitter.emit('branch.success', {
    error: null,
    uri: `${service}/x1`,
    params: {
      '~creation_source': 3,
      '~referring_link': `${service}/x1?${query}`,
      $deeplink_path: 'destination',
    },
  });

/** Sends the link of a notification that started the app. It comes late if the app can't follow links yet. */
const comeLate = (query: string) =>
  DeviceEventEmitter.emit('url', {
    url: `${appLink(`destination?${query}`)}&fromBackground=false`,
  });

/**
 * Gives only the query, so that a caller can add a destinationKey. A name that the account doesn't
 * have yields buildingId=undefined instead of an error.
 */
const linkTo = async (name: string) => {
  const homes = await simulator.state(account);
  return `buildingId=${homes.find((home) => home.name === name)?.buildingId}`;
};

const openTab = (name: string) => press(`tab-bar-${name}-stack-button`);

// The rows depend on their order, since only the first starts the app. It leads to Cedar Lane, the
// second asks for that same home from another tab, and the third changes back to Harbor View.
test.each([
  ['circuits', deliver, 'Cedar Lane'],
  ['stats', deliver, 'Cedar Lane'],
  ['feed', comeLate, 'Harbor View'],
])('from the tab %s a link leads to its home, and every tab works', async (tab, follow, home) => {
  if (tab === 'circuits') {
    // The handle is the same address from which deliver builds its links.
    await startApp({ keys: { DEEPLINK_HANDLE: service, BRANCH_KEY: 'key' } });
    await enterPassword(account);
    await see(TAB_BAR);
  }
  await openTab(tab);
  follow(await linkTo(home));
  await see(home);
  await openTab('circuits');
  await see('By Activity');
});

test('the menu and the list of homes give way to a link', async () => {
  // The test before ended in Harbor View. The first round therefore links to the home that is
  // already open, and the second begins with a link to another one.
  for (const home of ['Harbor View', 'Cedar Lane']) {
    await openTab('settings');
    await see('more-menu');
    deliver(await linkTo(home));
    await gone('more-menu');
    await openTab('settings');
    await press('Switch panel');
    await see('panel-selector-close');
    deliver(await linkTo(home));
    await gone('panel-selector-close');
    await see(home);
  }
});

test('back from a reset link is the screen before it, however slow the cloud', async () => {
  await openTab('circuits');
  await see('By Activity');
  await openLink('reset_password?email=plain@example.com&code=1');
  await see('reset-password-input');
  // The delay is set only once the form is open. With a minute to wait for each answer, going back
  // can pass only if it needs none.
  await simulator.fail({ service: 'graphql', delayMs: 60_000 });
  await goBack();
  await see('By Activity');
  // Zero times takes the delay away again, or the next test would inherit it.
  await simulator.fail({ service: 'graphql', times: 0 });
});

test('whom a link has led away from a home that never loaded gets back to it', async () => {
  expectErrors(/status 503/);
  const home = { service: 'graphql', operation: 'CurrentUser' };
  await simulator.fail({ ...home, status: 503 });
  const link = await linkTo('Harbor View');
  deliver(link);
  await press('Try Again');
  // The current user still can't be loaded here, so this link has to open its screen without the
  // home.
  deliver(`${link}&destinationKey=NOTIFICATIONS`);
  await see('Account Notifications');
  // The fault ends while the notifications are open, so the home has to load on the way back from
  // them, without another press on 'Try Again'.
  await simulator.fail({ ...home, times: 0 });
  await press('navigation-back-button');
  await openTab('flow');
  await see('Harbor View');
});
