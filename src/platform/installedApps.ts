import { Linking, Platform } from 'react-native';

/**
 * An app's package on Android and its URL scheme on iOS. List each app in
 * `environments/otherApps.ts` too: of any other, a phone doesn't say whether it is installed.
 */
export interface OtherApp {
  android: string;
  ios: string;
}

export async function isAppInstalled({ android, ios }: OtherApp): Promise<boolean> {
  try {
    if (Platform.OS === 'ios') return await Linking.canOpenURL(ios);
    // Only an installed package has an icon.
    const { getApplicationIconAsync } = await import('expo-intent-launcher');
    return Boolean(await getApplicationIconAsync(android));
  } catch {
    return false;
  }
}
