import { Linking, Platform } from 'react-native';
import { appStoreId } from '@/shell/environment';
import { deviceInformation } from './deviceInformation';

/** Opens the app's own page in the store app. */
export function openAppStore(): void {
  Linking.openURL(
    Platform.OS === 'ios'
      ? `itms-apps://apps.apple.com/app/id${appStoreId}`
      : `market://details?id=${deviceInformation.applicationId}`,
  );
}
