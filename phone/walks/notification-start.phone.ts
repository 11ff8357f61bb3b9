/*
 * Starts the app from a notification, and signs in while the log-out before it is unfinished. In
 * both tests a delayed answer of the cloud arrives after the app has moved on, and it must not
 * undo what is on screen. The second test logs out of the session that the first one opened.
 */
import { appLink, enterPassword, logOut, press, see, simulator, startApp } from '..';

const account = 'two-panels@example.com';

test('a notification that starts the app opens its destination, in its home', async () => {
  const [, cedarLane] = await simulator.state(account);
  const destination = appLink(
    `destination?destinationKey=NOTIFICATIONS&buildingId=${cedarLane?.buildingId}`,
  );
  // The start also asks which home to open. A late answer must not replace the notification's home.
  await simulator.fail({ service: 'graphql', operation: 'GetUserIdentifyInfo', delayMs: 4000 });
  // The destination is a whole link with a query of its own, so it is encoded once to travel as a
  // single value.
  await startApp({
    keys: { GOOGLE_SERVICES_IOS: 'x', GOOGLE_SERVICES_ANDROID: 'x' },
    notification: { destination: encodeURIComponent(destination) },
    account,
  });
  await see('Account Notifications');
  // The notifications don't tell which home is open; this tab does.
  await press('tab-bar-flow-stack-button');
  await see('Cedar Lane');
});

test('who signs in while the last log-out is still at work stays signed in', async () => {
  await simulator.steer('reset');
  // Five seconds keep the log-out's request open beyond the next sign-in, whose session its late
  // answer must not end.
  await simulator.fail({ service: 'graphql', operation: 'DeregisterDevice', delayMs: 5000 });
  await logOut();
  await enterPassword(account);
  await see('Harbor View');
  await press('tab-bar-circuits-stack-button');
  await see('Refrigerator');
});
