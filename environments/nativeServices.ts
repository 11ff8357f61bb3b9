import { cpSync } from 'node:fs';
import { join } from 'node:path';
import type { ExpoConfig } from 'expo/config';
import {
  type ConfigPlugin,
  withDangerousMod,
  withInfoPlist,
  withStringsXml,
} from 'expo/config-plugins';
import type { BuildKeys } from './buildKeys';
import { withOtherApps } from './otherApps';
import { withPhoneNetwork } from './phoneNetwork';

type Plugins = NonNullable<ExpoConfig['plugins']>;
type NativeSettings = Pick<ExpoConfig, 'ios' | 'android' | 'plugins'>;

const BUILD_PROPERTIES = {
  // The push client's library can only be linked dynamically.
  ios: { useFrameworks: 'dynamic' },
  // Every build links the support chat's library, which only its maker's repository has.
  android: { extraMavenRepos: ['https://zendesk.jfrog.io/artifactory/repo'] },
};

const NOTIFICATION_ICON = './assets/notification.png';

/** Texts that the Android app's libraries look up by name. */
const withAndroidTexts: ConfigPlugin<Record<string, string>> = (config, texts) =>
  withStringsXml(config, (mod) => {
    const { resources } = mod.modResults;
    const others = (resources.string ?? []).filter(({ $ }) => !(($.name as string) in texts));
    const added = Object.entries(texts).map(([name, text]) => ({
      $: { name, translatable: 'false' as const },
      _: text,
    }));
    resources.string = [...others, ...added];
    return mod;
  });

/** With the public key in the app, the update client refuses packages whose signature doesn't fit it. */
const withUpdateSignatures: ConfigPlugin<string> = (config, publicKey) =>
  withInfoPlist(withAndroidTexts(config, { CodePushPublicKey: publicKey }), (mod) => {
    mod.modResults.CodePushPublicKey = publicKey;
    return mod;
  });

function updates(keys: BuildKeys): Plugins {
  const { CODEPUSH_KEY_IOS, CODEPUSH_KEY_ANDROID, CODEPUSH_PUBLIC_KEY, CODEPUSH_SERVER_URL } = keys;
  const isOn = keys.CODEPUSH_DISABLED !== 'true' && CODEPUSH_PUBLIC_KEY;
  // Every build links the update client's library, which looks this text up when the app starts.
  if (!isOn) return [[withAndroidTexts, { CodePushDeploymentKey: '' }] as never];
  const platform = (key?: string) =>
    key && { CodePushDeploymentKey: key, CodePushServerURL: CODEPUSH_SERVER_URL };
  return [
    [
      '@code-push-next/react-native-code-push/expo',
      { ios: platform(CODEPUSH_KEY_IOS), android: platform(CODEPUSH_KEY_ANDROID) },
    ],
    [withUpdateSignatures, CODEPUSH_PUBLIC_KEY] as never,
  ];
}

/** Android draws a notification's icon in one colour, and would make a blot of the app's own. */
const withNotificationIcon: ConfigPlugin = (config) =>
  withDangerousMod(config, [
    'android',
    (mod) => {
      const { projectRoot, platformProjectRoot } = mod.modRequest;
      cpSync(
        join(projectRoot, NOTIFICATION_ICON),
        join(platformProjectRoot, 'app/src/main/res/drawable-xxxhdpi/notification_icon.png'),
      );
      return mod;
    },
  ]);

function push({ GOOGLE_SERVICES_IOS, GOOGLE_SERVICES_ANDROID }: BuildKeys): NativeSettings {
  if (!GOOGLE_SERVICES_IOS && !GOOGLE_SERVICES_ANDROID) return {};
  return {
    ios: GOOGLE_SERVICES_IOS
      ? {
          googleServicesFile: GOOGLE_SERVICES_IOS,
          // Xcode makes it "production" when it signs for the store.
          entitlements: { 'aps-environment': 'development' },
          infoPlist: { UIBackgroundModes: ['remote-notification'] },
        }
      : {},
    android: { googleServicesFile: GOOGLE_SERVICES_ANDROID || undefined },
    plugins: [
      '@react-native-firebase/app',
      ['@react-native-firebase/messaging', { android: { notificationIcon: NOTIFICATION_ICON } }],
      withNotificationIcon as never,
    ],
  };
}

function linkHosts(handle?: string): string[] {
  if (!handle) return [];
  const { hostname } = new URL(handle);
  // The deep-link service's own pages link to a twin host, since a link within one host opens no app.
  const twin = hostname.replace(/(\.(test-)?app\.link)$/, '-alternate$1');
  return [...new Set([hostname, twin])];
}

function links({ BRANCH_KEY, DEEPLINK_HANDLE }: BuildKeys): NativeSettings {
  const hosts = linkHosts(DEEPLINK_HANDLE);
  const plugins: Plugins = BRANCH_KEY
    ? [
        [
          '@config-plugins/react-native-branch',
          { apiKey: BRANCH_KEY, iosUniversalLinkDomains: hosts },
        ],
      ]
    : [];
  if (hosts.length === 0) return { plugins };
  return {
    ios: { associatedDomains: hosts.map((host) => `applinks:${host}`) },
    android: {
      intentFilters: hosts.map((host) => ({
        action: 'VIEW',
        autoVerify: true,
        category: ['BROWSABLE', 'DEFAULT'],
        data: { scheme: 'https', host },
      })),
    },
    plugins,
  };
}

/** What the services and their clients need in the native projects that `expo prebuild` writes. */
export function nativeServices(keys: BuildKeys): Required<NativeSettings> {
  const forPush = push(keys);
  const forLinks = links(keys);
  return {
    ios: { ...forPush.ios, ...forLinks.ios },
    android: { ...forPush.android, ...forLinks.android },
    plugins: [
      ['expo-build-properties', BUILD_PROPERTIES],
      [withPhoneNetwork, keys] as never,
      withOtherApps as never,
      ...(forPush.plugins ?? []),
      ...(forLinks.plugins ?? []),
      ...updates(keys),
    ],
  };
}
