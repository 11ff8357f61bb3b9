// biome-ignore lint/correctness/useReactNativePlatformComponents: one walk serves both phones.
import { Linking, PermissionsAndroid } from 'react-native';
import { LATE_MORNING } from '../../simulator/remoteControl';
import {
  eventually,
  expectErrors,
  fire,
  gone,
  host,
  press,
  see,
  signIn,
  simulator,
  startApp,
  type,
} from '..';
import { goBack, logOut, openSettings } from '../gen3';

const account = 'gen3@example.com';

/**
 * Both phones' answers read this flag at each call, so a test can grant the permission midway. It
 * starts as refused.
 */
let isAllowed = false;
/**
 * Firebase's messaging answers with a number, where 0 means denied and 1 authorized; Number turns
 * the flag into just these.
 */
const iPhonesAnswer = async () => Number(isAllowed);
// Replaces two functions on the existing mock and leaves its others as they are.
Object.assign(jest.requireMock('@react-native-firebase/messaging'), {
  hasPermission: iPhonesAnswer,
  requestPermission: iPhonesAnswer,
});
// Android is asked with a plain boolean.
PermissionsAndroid.check = async () => isAllowed;

test('help leads to the web, and an alert to the chat', async () => {
  startApp({ keys: { GOOGLE_SERVICES_IOS: 'x', GOOGLE_SERVICES_ANDROID: 'x' } });
  await simulator.setClock(LATE_MORNING, 1);
  await signIn(account);
  await openSettings('Help and support');
  await press('WEXO owner documents');
  expect(host.openedOutside).toEqual(['https://documents.wexo.example/s/']);
  await goBack();

  const { ZendeskMessagingService } = require('@/shell/services/supportChat');
  // The chat is replaced by an empty answer, so only the call is counted and no native screen is
  // needed.
  const openChat = jest
    .spyOn(ZendeskMessagingService, 'openMessagingViewForGen3')
    .mockResolvedValue(undefined);
  await press('System alerts');
  await see('WEXO is working well');
  // The page is already open and content, so the fault has to appear on it without a reload by
  // hand.
  await simulator.raiseFault({ account, code: 'mainsModulePowerSupplyFault' });
  await press('WEXO support chat');
  expect(openChat).toHaveBeenCalledTimes(1);
  await goBack();
});

test('a serial number is copied, and the members are listed', async () => {
  await press('Device serial & version');
  await see(/America\/Los_Angeles - \d+:\d\d [AP]M/);
  await see('WEXO Drive');
  await press('Copy Serial number');
  await eventually(() => expect(host.clipboard).toBeTruthy());
  // The text on the clipboard must be one that the page shows. The empty default is there for the
  // type: the line above has already waited for a value.
  await see(host.clipboard ?? '');
  await goBack();

  await press('Home members');
  await see('Sam Rivera');
  await see('Invite pending');
  await goBack();
});

test('the password is changed', async () => {
  await press('Password, notifications');
  await see(account);
  await press('Update password');
  await type('currentPassword', 'Simulated-Home-1');
  await type('newPassword', 'Another-Home-2');
  // Leaves the first field as a user would before filling in the second.
  await fire('newPassword-text-input', 'blur');
  await type('retypeNewPassword', 'Another-Home-2');
  await press('Save');
  // The page closes by itself after saving, which leads back to the account settings where the
  // next test begins.
  await gone('password-settings');
});

test('notifications are turned on in the phone’s settings, then chosen', async () => {
  expectErrors(/Failed to open device settings/);
  // Refuses to open the phone's settings, so the app has to report the error and show its message.
  Linking.openSettings = () => Promise.reject(new Error('No settings'));
  await press('Push notifications');
  await press('Turn on notifications');
  await see('Something went wrong');
  await press('Close');

  // Stands for a user who has allowed notifications outside the app. The page is then left and
  // opened again, and must now offer the choices instead of the button.
  isAllowed = true;
  await goBack();
  await press('Push notifications');
  await press('Paused breakers');
  await press('Done');
  // The service keeps what is not wanted, so pressing "Paused breakers" puts its type on the list
  // of opt-outs. The saving may still be under way, hence the repeated question.
  await eventually(async () =>
    expect(await simulator.steer('notification-preference', { account })).toMatchObject({
      updatesOptOutTypes: ['UPDATE_DISPATCH_TYPE_POWER_LOAD_MANAGEMENT'],
    }),
  );
});

test('the way back leads home, and from there out', async () => {
  // From the innermost screen outwards; the previous test has to end on the notification settings.
  // Each screen is awaited before the step back, so two steps can't run into each other.
  for (const screen of ['notification-settings', 'account-settings', 'settings-dashboard']) {
    await see(screen);
    await goBack();
  }
  await logOut();
});
