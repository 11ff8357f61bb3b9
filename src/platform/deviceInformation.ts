import * as Application from 'expo-application';
import Constants from 'expo-constants';
import { Platform } from 'react-native';

/** The installed app's own data, or the manifest's where the phone gives none. */
export const deviceInformation = {
  applicationId: Application.applicationId ?? Constants.expoConfig?.slug ?? '',
  appVersion: Application.nativeApplicationVersion ?? Constants.expoConfig?.version ?? '',
  buildNumber: Application.nativeBuildVersion ?? '0',
};

/** An id that this installation of the app keeps. */
export const getDeviceId = async (): Promise<string> =>
  Platform.OS === 'android'
    ? Application.getAndroidId()
    : ((await Application.getIosIdForVendorAsync()) ?? '');
