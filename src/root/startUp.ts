import { Platform } from 'react-native';
import { SentryService } from '@/core/crashReports';
import { LaunchDarklyService, LDFlags } from '@/core/featureFlags';
import { ENV, getSelectedEnvironment, isCodePushEnabled } from '@/platform/environment';
import { AuthService, setupAmplify } from '@/shell/services/auth';
import { PushNotificationService } from '@/shell/services/push';
import { CodePushService } from '@/shell/services/updates';
import { store } from '@/store';
import { updateCodePushData } from '@/store/app';
import { TraitService } from '@/trait-client/legacy';
import { loadFonts } from '@/ui-kit/fonts';
import { followConnectivity } from './connectivity';
import { followAppState } from './foreground';

/** Starts the app's services, one after the other; returns a function that stops `followAppState`. */
export async function startUp(onOfflineStart: () => void): Promise<() => void> {
  // Without its typeface the app is still of use.
  const fonts = loadFonts().catch((error) => SentryService.captureException(error));
  const environment = getSelectedEnvironment();
  let version = 'native';
  let stopFollowingAppState: () => void;
  try {
    followConnectivity(onOfflineStart);
    if (isCodePushEnabled) {
      const { IOS, ANDROID } = environment.CODEPUSH_KEYS;
      CodePushService.init(Platform.OS === 'ios' ? IOS : ANDROID, store);
    }
    version = (await CodePushService.getUpdateMetadata())?.label ?? version;
    AuthService.init(store.dispatch, store);
    setupAmplify();
    store.dispatch(updateCodePushData({ version }));
    stopFollowingAppState = followAppState();
    PushNotificationService.setup(store.dispatch);
    await setUpFlags();
  } finally {
    // Crash reports are set up even if the start fails, so that this failure is reported too.
    SentryService.init({
      dsn: environment.SENTRY_DSN,
      environment: ENV,
      codePushVersion: version,
      tracesPerformance: LaunchDarklyService.getFlagValue(LDFlags.SENTRY_METRICS_ENABLED),
    });
  }
  TraitService.setup(store.dispatch);
  await fonts;
  return stopFollowingAppState;
}

async function setUpFlags(): Promise<void> {
  try {
    await LaunchDarklyService.setup();
  } catch (error) {
    // The app starts anyway, with the flags' last known or default values.
    console.error(error);
    SentryService.captureExceptionWithScope(error, { action: 'Init LaunchDarkly client' });
  }
}
