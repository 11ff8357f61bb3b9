/*
 * Starts the app with keys for the services around it and checks what is sent to them, beside what
 * the user sees. The first test opens the app from a notification; going back from its screen
 * leaves the app ready for the sign-in of the second.
 */
import { appLink, enterPassword, eventually, goBack, host, see, startApp, TAB_BAR } from '..';

const keys = {
  SENTRY_DSN: 'https://key@reports.example.com/1',
  SEGMENT_WRITE_KEY: 'key',
  GOOGLE_SERVICES_IOS: 'GoogleService-Info.plist',
  GOOGLE_SERVICES_ANDROID: 'google-services.json',
  DEEPLINK_HANDLE: 'https://example.app.link',
  BRANCH_KEY: 'key',
  CODEPUSH_DISABLED: 'false',
  CODEPUSH_KEY_IOS: 'key',
  CODEPUSH_KEY_ANDROID: 'key',
  CODEPUSH_PUBLIC_KEY: 'key',
  IOS_ZENDESK_CHANNEL_KEY: 'key',
  ANDROID_ZENDESK_CHANNEL_KEY: 'key',
};

/**
 * Looks for a part of the address, so a path and a host name both work. The list is read again on
 * each call, which lets eventually see requests that come later.
 */
const sentTo = (path: string) => host.sentOutside.filter(({ url }) => url.includes(path));

test('the notification that starts the app leads to its screen, and is counted', async () => {
  const link = appLink('reset_password?email=sunny@example.com&code=123456');
  startApp({
    keys,
    notification: { destination: encodeURIComponent(link), 'CIO-Delivery-ID': 'd-1' },
  });
  // An array has to match in length and order: one delivery, then one opening. Further fields in a
  // body are ignored.
  await eventually(() =>
    expect(sentTo('/push/events').map(({ body }) => JSON.parse(body))).toMatchObject([
      { delivery_id: 'd-1', event: 'delivered' },
      { delivery_id: 'd-1', event: 'opened' },
    ]),
  );
  await see('Save Password');
  await goBack();
});

test('with updates on and none waiting, a sign-in leads to the home', async () => {
  await enterPassword('sunny@example.com');
  await see(TAB_BAR);
  await eventually(() => expect(sentTo('updates.example.com')).not.toEqual([]));
});
