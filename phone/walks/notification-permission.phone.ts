// biome-ignore lint/correctness/useReactNativePlatformComponents: one walk serves both phones.
import { Linking, PermissionsAndroid, Platform } from 'react-native';
import { eventually, gone, openSettings, press, see, setAppState, signIn, startApp } from '..';

const NOTICE = 'Enable your notifications';

/**
 * The answers below read this when they are called, so changing it during the walk acts like a
 * change in the phone's settings.
 */
let isAllowed = false;
/**
 * Gives 0 for a refusal and 1 for permission. It serves for both the check and the request, so
 * asking the user changes nothing.
 */
const iPhonesAnswer = async () => Number(isAllowed);
Object.assign(jest.requireMock('@react-native-firebase/messaging'), {
  hasPermission: iPhonesAnswer,
  requestPermission: iPhonesAnswer,
});
// An Android version that asks the user before an app may notify.
Object.assign(Platform.constants, { Release: '15' });
PermissionsAndroid.check = async () => isAllowed;
// A refusal comes as never_ask_again, so another request can't help and the settings remain the
// only way.
PermissionsAndroid.request = async () => (isAllowed ? 'granted' : 'never_ask_again');
Linking.openSettings = jest.fn(async () => {});

test('a phone that lets no notification through is told so, until that has changed', async () => {
  startApp({
    keys: {
      GOOGLE_SERVICES_IOS: 'GoogleService-Info.plist',
      GOOGLE_SERVICES_ANDROID: 'google-services.json',
    },
  });
  await signIn('plain@example.com');
  await openSettings('notifications');
  await see(NOTICE);
  await press('Go to settings');
  await eventually(() => expect(Linking.openSettings).toHaveBeenCalled());

  setAppState('background');
  // The permission changes while the app is in the background. The notice can go only if the app
  // checks again when it becomes active.
  isAllowed = true;
  setAppState('active');
  await gone(NOTICE);
});
