/*
 * Walks the feed, the notification settings, the linking of Alexa and the support page in a single
 * session. The tests share the running app, the Alexa flag and the list of links opened outside,
 * and they rely on the screen that the previous test left open. Calls that would leave the app are
 * caught by the host or by mocks, and answers are fed back in as links or device events.
 */
import { act } from '@testing-library/react-native';
import { DeviceEventEmitter, Linking, NativeModules, Platform } from 'react-native';
import {
  all,
  eventually,
  goBack,
  gone,
  host,
  logOut,
  openSettings,
  press,
  see,
  setAppState,
  signIn,
  simulator,
} from '..';
import { answerInBrowser, answerSignInPage } from '../signInPage';

/**
 * Jest lifts the mock below above the other code and lets its factory use an outer variable only
 * if the name starts with "mock". The value is read at each call, so a test can change it halfway
 * through the walk.
 */
let mockHasAlexaApp = false;
jest.mock('expo-intent-launcher', () => ({
  async getApplicationIconAsync(name: string) {
    if (mockHasAlexaApp && name === 'com.amazon.dee.app') return 'icon';
    throw new Error('Package not found');
  },
}));
// One flag decides both checks: the lookup of the package above and the question whether the app's
// own link can be opened.
Linking.canOpenURL = async (link) => mockHasAlexaApp && link === 'alexa://';

const chat = Object.assign(NativeModules.ZendeskMessaging, {
  openMessagingView: jest.fn(async () => {}),
  reset: jest.fn(),
});

const account = 'feed@example.com';
/**
 * Takes the link out of the list as well as returning it, so the next call again waits for exactly
 * one. A link that nobody fetched would make the following call fail, since the list would then
 * hold two.
 */
const nextLinkOutside = () =>
  eventually(() => {
    expect(host.openedOutside).toHaveLength(1);
    return host.openedOutside.pop() ?? '';
  });

test('the settings open while two other tabs rest', async () => {
  await signIn(account);
  await press('tab-bar-feed-stack-button');
  await see('feed-list', /Power outage/);
  await openSettings('notifications');
  await see('Account Notifications');
  await goBack();
});

test('the feed is refreshed, and an entry opens its screen', async () => {
  await press('tab-bar-feed-stack-button');
  await see('feed-list', /Power outage/);

  const linkPath = '?destinationKey=NOTIFICATIONS&buildingId=CURRENT';
  await simulator.steer('notify', { account, text: 'Choose what you hear of', linkPath });
  // No finger pulls the list here, so the handler of its refresh control is called directly,
  // inside act because it changes state. The new entry is created first, or the refresh would have
  // nothing to bring.
  await act(async () => all('feed-list')[0]?.props.refreshControl.props.onRefresh());
  await press('Choose what you hear of');
  await see('Account Notifications');
  await goBack();
});

test('a preference is saved', async () => {
  await openSettings('notifications');
  await press('Monthly report');
  // While nothing matches, the chain yields undefined, the check fails and eventually tries again.
  await eventually(() =>
    expect(all('Monthly report').at(-1)?.props.accessibilityState.checked).toBe(true),
  );
  await goBack();
});

test("Alexa is linked on Amazon's page, and unlinked", async () => {
  await press('alexa');
  await press('Connect to Alexa');
  // Without the Alexa app both steps happen in the browser inside this app: first the
  // authorization, then the page whose address has via=web.
  await answerInBrowser('alexa-browser', true, '/oauth2/authorize');
  await answerInBrowser('alexa-browser', true, 'via=web');
  await press('Disconnect Alexa');
});

test('with the Alexa app the answer counts even after a look back into this one', async () => {
  mockHasAlexaApp = true;
  await press('Connect to Alexa');
  await answerInBrowser('alexa-browser', true, '/oauth2/authorize');
  // With the Alexa app the second step leaves this one, so its address turns up among the links
  // opened outside.
  const address = await nextLinkOutside();
  expect(address).toContain('via=app');
  await gone('alexa-browser-close-button');
  // The user looks back before answering. The button must still offer to connect, since nothing
  // has been agreed to yet.
  setAppState('background');
  setAppState('active');
  await see('Connect to Alexa');

  // The answer returns as a link into the app, and has to count although the app was active again
  // in between.
  await Linking.openURL(await answerSignInPage(address, true));
  await see('Disconnect Alexa');
  await goBack();
});

test('support is called and written to', async () => {
  await press('tab-bar-settings-stack-button');
  await press('Get help');
  // The panel's support number arrives together with the details that the mail below has to list.
  await see('+18005550100');
  await press('support-call');
  // The dot after the colon demands at least one more character, so a call without a number fails
  // here.
  expect(await nextLinkOutside()).toMatch(Platform.OS === 'ios' ? /^telprompt:./ : /^tel:./);

  await press('support-email');
  const mail = new URL(await nextLinkOutside());
  expect(mail.pathname).toBe('support@wexo.example');
  expect(mail.searchParams.get('subject')).toBe('Home App Support');
  // The whole list of lines has to match, so a line that is added, lost or moved in the mail fails
  // the test. The empty lines at the top come before the divider.
  expect(mail.searchParams.get('body')?.split('\r\n')).toEqual([
    '',
    '',
    '',
    '----------',
    expect.stringMatching(/^Time: [\d-]+T[\d:]+\.\d{3}Z$/),
    expect.stringMatching(`^App: ${Platform.OS},Home,[^,]+, [^,]+, , Unknown$`),
    expect.stringMatching(/^Panel Serial Number: \S+$/),
    'Panel Software: 1.6.4',
    'Wifi: Maple-5G',
    expect.stringMatching(/^Cell: (C|Disc)onnected$/),
    'Ethernet: Disconnected',
    '',
  ]);
});

test('the chat leaves its button behind, and ends with the logout', async () => {
  await press('support-chat');
  await see('support-chat-widget');
  // Sends the event for unread messages by hand; the widget must then show its count.
  await act(async () => DeviceEventEmitter.emit('unreadMessageCountChanged', { unreadCount: 3 }));
  await see('support-chat-widget', '3');
  await press('support-chat-widget');
  // The first call came from the support page, the second from the widget.
  expect(chat.openMessagingView).toHaveBeenCalledTimes(2);

  await goBack();
  await logOut();
  await eventually(() => expect(chat.reset).toHaveBeenCalled());
});
