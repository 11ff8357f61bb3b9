import { Platform } from 'react-native';
import { deviceInformation } from './deviceInformation';
import { appStoreId } from './environment';
import { openOutside } from './openOutside';

/** Opens the app's own page in the store app. */
export function openAppStore(): void {
  openOutside(
    Platform.OS === 'ios'
      ? `itms-apps://apps.apple.com/app/id${appStoreId}`
      : `market://details?id=${deviceInformation.applicationId}`,
  );
}
