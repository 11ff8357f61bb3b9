import Constants from 'expo-constants';
import { randomUUID } from 'expo-crypto';
import type {
  getDeviceId as getPhoneId,
  deviceInformation as phoneInformation,
} from './deviceInformation';
import { storage } from './storage';

export const deviceInformation: typeof phoneInformation = {
  applicationId: Constants.expoConfig?.slug ?? '',
  appVersion: Constants.expoConfig?.version ?? '',
  buildNumber: '0',
};

const DEVICE_ID = 'deviceId';

async function findOrMakeId(): Promise<string> {
  const known = await storage.getItem(DEVICE_ID);
  if (known) return known;
  const made = randomUUID();
  await storage.setItem(DEVICE_ID, made);
  return made;
}

let deviceId: Promise<string> | undefined;

/** An id that this browser keeps. */
export const getDeviceId: typeof getPhoneId = () => {
  deviceId ??= findOrMakeId();
  return deviceId;
};
