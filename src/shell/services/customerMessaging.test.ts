/*
 * Runs the messaging service against a fake client and checks what reaches that client, the crash
 * reports, `Linking` and `fetch`. The service is a single object that keeps its started client
 * from test to test, so the first test, which starts it, has to stay first. Most service calls
 * wait for the client before they act, which is why the tests let pending promises finish before
 * they check.
 */
import { Linking } from 'react-native';
import { SentryService } from '@/core/crashReports';
import { startCustomerMessaging } from '@/platform/customerMessaging';
import { AppStorage, StorageKeys } from '@/shell/services/storage';
import { CustomerIOService, replaceUrlParams } from './customerMessaging';
import { sendApplianceMonitoringInAppGetStartedButtonPressedAnalytics as countStart } from './inAppMessageAnalytics';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/platform/customerMessaging', () => ({
  isCustomerMessagingSupported: true,
  startCustomerMessaging: jest.fn(),
}));
jest.mock('./inAppMessageAnalytics', () => ({
  sendApplianceMonitoringInAppGetStartedButtonPressedAnalytics: jest.fn(),
}));
jest.mock('@/core/crashReports');
jest.mock('./updates', () => ({
  CodePushService: { checkUpdateAvailability: async () => false },
}));

/**
 * Holds the listeners that are registered and not yet removed, so its size shows whether one was
 * left behind.
 */
const listeners = new Set<object>();
const client = {
  identify: jest.fn(),
  setDeviceAttributes: jest.fn(),
  registerDeviceToken: jest.fn(),
  clearIdentify: jest.fn(),
  screen: jest.fn(),
  inAppMessaging: {
    dismissMessage: jest.fn(),
    registerEventsListener: (listener: object) => {
      listeners.add(listener);
      return { remove: () => listeners.delete(listener) };
    },
  },
};
/**
 * Lets the promise callbacks that are already queued run, so that `use` gets past its wait for the
 * client.
 */
const settled = () => new Promise(process.nextTick);
const press = (actionName: string, actionValue: string) =>
  CustomerIOService.handleInAppMessageActionTaken({ actionName, actionValue, deliveryId: '1' });

beforeEach(() => {
  // Forgets the recorded calls but not the state of the service: its client, listener and stored
  // link carry over.
  jest.clearAllMocks();
  jest.mocked(startCustomerMessaging).mockResolvedValue(client as never);
});

test('without keys nothing starts; keys that come later do start it, once', async () => {
  await CustomerIOService.setup();
  expect(startCustomerMessaging).not.toHaveBeenCalled();
  CustomerIOService.trackScreen('Flow');
  await settled();
  expect(SentryService.captureException).toHaveBeenLastCalledWith(
    new Error('CustomerIO SDK not initialized'),
  );

  // The stored key is one string; the part before the colon becomes `siteId`, the rest `apiKey`.
  const keys = [{ provider: 'CUSTOMER_IO_TRACKING', apiKey: 'site:key' }];
  await AppStorage.set(StorageKeys.THIRD_PARTY_API_KEYS, JSON.stringify(keys));
  await CustomerIOService.setup();
  // These keys are ignored, because the client from the set-up before is kept.
  await CustomerIOService.setup({ siteId: 'other', apiKey: 'other' });
  expect(startCustomerMessaging).toHaveBeenCalledTimes(1);
  expect(startCustomerMessaging).toHaveBeenCalledWith(
    expect.objectContaining({ siteId: 'site', apiKey: 'key', hasInAppMessages: true }),
  );
});

test('a device that registers again still has one listener', async () => {
  CustomerIOService.registerInAppMessaging();
  CustomerIOService.registerInAppMessaging();
  await settled();
  expect(listeners.size).toBe(1);
  // The listener is removed synchronously, before the client is asked to forget the user, so no
  // wait is needed here.
  CustomerIOService.clearIdentify();
  expect(listeners.size).toBe(0);
});

test('a screen is reported without its passwords', async () => {
  CustomerIOService.trackScreen('MFA', { _email: 'a@example.com', _password: 'secret' });
  await settled();
  expect(client.screen).toHaveBeenCalledWith('MFA', {
    _email: 'a@example.com',
    _password: '<REDACTED>',
  });
});

// Columns: button name, button value, expected number of closings. "Next" leads to another in-app
// message, so closing would end the sequence; "In-App Services" closes whatever its value is.
test.each([
  ['Later', 'done', 1],
  ['Next', 'engine://router-change-route/two', 0],
  ['In-App Services', 'anything', 1],
])(
  'the button "%s" with the value "%s" closes the message %s times',
  async (name, value, times) => {
    press(name, value);
    await settled();
    expect(client.inAppMessaging.dismissMessage).toHaveBeenCalledTimes(times);
  },
);

test.each([
  ['QUALIFIED_APPLIANCES_LIST', 1],
  ['STATS', 0],
])('a link to %s counts as a start of appliance monitoring %s times', (key, times) => {
  const link = `vazadu://deep?destinationKey=${key}&buildingId=CURRENT&$deeplink_path=destination`;
  // Encoded as a whole, because the service decodes the value before it reads the parameters.
  press('Deep Link', encodeURIComponent(link));
  expect(countStart).toHaveBeenCalledTimes(times);
});

test('a link put together from one message is opened by the next', async () => {
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const url = 'https://a.test/<home>';
  const params = { home: 'two panels' };
  // Stores the filled-in link, with the space as `%20`, and opens nothing yet.
  press(JSON.stringify({ eventType: 'Link With Params', url, params }), 'next');
  press('In-App Services', 'Restore Calculated URL');
  expect(openURL).toHaveBeenCalledWith('https://a.test/two%20panels');

  // The first use emptied the stored link, so this press opens nothing and the count stays at one.
  press('In-App Services', 'Restore Calculated URL');
  expect(openURL).toHaveBeenCalledTimes(1);
});

test('only a button name that the service cuts off has its click posted by the app', async () => {
  const keys = [{ provider: 'CUSTOMER_IO_APP', apiKey: 'app-key' }];
  await AppStorage.set(StorageKeys.THIRD_PARTY_API_KEYS, JSON.stringify(keys));
  const post = jest.fn(async (_url: string, _request: RequestInit) => new Response());
  globalThis.fetch = post as never;
  // Builds a JSON button name of exactly the given length. With an empty option it has 55
  // characters, so 45 times "x" makes 100 and 46 makes 101, one on each side of the limit.
  const nameOf = (length: number) => {
    const name = JSON.stringify({ eventType: 'Link With Params', params: { option: '' } });
    return name.replace('""', `"${'x'.repeat(length - name.length)}"`);
  };
  press(nameOf(100), 'short');
  press(nameOf(101), 'long');
  // The post comes after several awaits, for the client and for the stored key, so this waits for
  // a timer and not just for one tick.
  await new Promise((resolve) => setTimeout(resolve));
  expect(post).toHaveBeenCalledTimes(1);
  const [, request] = post.mock.calls[0] ?? [];
  expect(request?.headers).toMatchObject({ Authorization: 'Bearer app-key' });
  expect(JSON.parse(String(request?.body))).toMatchObject({
    payload: { delivery_id: '1', event: 'clicked', metadata: { action_value: 'long' } },
    type: 'in_app',
  });
});

test('a link with a placeholder left is no link', () => {
  // As a plain replacement string, `$&` would put the matched placeholder back; the test expects
  // it literally, in both places.
  expect(replaceUrlParams('https://a.test/<one>/<one>', { one: '$&' })).toBe(
    'https://a.test/$&/$&',
  );
  // Fails on both counts: `two` has no placeholder and `<one>` gets no value.
  expect(replaceUrlParams('https://a.test/<one>', { two: 'x' })).toBe('');
});
