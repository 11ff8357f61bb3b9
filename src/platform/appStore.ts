import { Linking, Platform } from 'react-native';
import { deviceInformation } from './deviceInformation';
import { appStoreId } from './environment';

/** Opens the app's own page in the store app. */
export function openAppStore(): void {
  Linking.openURL(
    Platform.OS === 'ios'
      ? `itms-apps://apps.apple.com/app/id${appStoreId}`
      : `market://details?id=${deviceInformation.applicationId}`,
  );
}
