import type { ExpoConfig } from 'expo/config';
import { type ConfigPlugin, withInfoPlist, withStringsXml } from 'expo/config-plugins';
import type { BuildKeys } from './buildKeys';

type Plugins = NonNullable<ExpoConfig['plugins']>;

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

/** With the public key in the app, the updates' client refuses packages that aren't signed for it. */
const withUpdateSignatures: ConfigPlugin<string> = (config, publicKey) =>
  withInfoPlist(withAndroidTexts(config, { CodePushPublicKey: publicKey }), (mod) => {
    mod.modResults.CodePushPublicKey = publicKey;
    return mod;
  });

function updates(keys: BuildKeys): Plugins {
  const { CODEPUSH_KEY_IOS, CODEPUSH_KEY_ANDROID, CODEPUSH_PUBLIC_KEY, CODEPUSH_SERVER_URL } = keys;
  const isOn = keys.CODEPUSH_DISABLED !== 'true' && CODEPUSH_PUBLIC_KEY;
  // The client's library is linked in every case and looks this text up when the app starts.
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

/** What the outside services' clients need in the native projects that `expo prebuild` writes. */
export function nativeServices(keys: BuildKeys): Pick<ExpoConfig, 'ios' | 'android' | 'plugins'> {
  const { GOOGLE_SERVICES_IOS, GOOGLE_SERVICES_ANDROID, BRANCH_KEY, DEEPLINK_HANDLE } = keys;
  const linkHost = DEEPLINK_HANDLE && new URL(DEEPLINK_HANDLE).host;
  return {
    ios: { googleServicesFile: GOOGLE_SERVICES_IOS || undefined },
    android: { googleServicesFile: GOOGLE_SERVICES_ANDROID || undefined },
    plugins: [
      // The push client's library takes no other linking.
      ['expo-build-properties', { ios: { useFrameworks: 'dynamic' } }],
      ...(GOOGLE_SERVICES_IOS || GOOGLE_SERVICES_ANDROID
        ? ['@react-native-firebase/app', '@react-native-firebase/messaging']
        : []),
      ...(BRANCH_KEY
        ? ([
            [
              '@config-plugins/react-native-branch',
              { apiKey: BRANCH_KEY, iosUniversalLinkDomains: linkHost ? [linkHost] : [] },
            ],
          ] as Plugins)
        : []),
      ...updates(keys),
    ],
  };
}
