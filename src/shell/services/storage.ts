import { protectedStorage } from '@/platform/protectedStorage';
import { storage } from '@/platform/storage';

export enum StorageKeys {
  TOKEN = '_token',
  ENVIRONMENT = '@wexo_ENVIRONMENT',
  SCHEDULES_DEMO_MODE = '@wexo_SCHEDULES_DEMO_MODE',
  NO_SCHEDULE_MODE = '@wexo_NO_SCHEDULES_MODE',
  MOCK_SETTINGS_MODE = '@wexo_MOCK_SETTINGS_MODE',
  SELECTED_BUILDING_ID = '@wexo_SELECTED_BUILDING_ID',
  SELECTED_VEHICLE_ID = '@wexo_SELECTED_VEHICLE_ID',
  DEEPLINK_CACHED_URI = '@wexo_DEEPLINK_CACHED_URI',
  FROM_DEEPLINK_CODEPUSH = '@wexo_FROM_DEEPLINK_CODEPUSH',
  THIRD_PARTY_API_KEYS = '@wexo_THIRD_PARTY_API_KEYS',
  /** Set while the conversation stored by the support chat belongs to the signed-in user. */
  OWNS_SUPPORT_CHAT = '@wexo_OWNS_SUPPORT_CHAT',
  /** Set from a log-out until this phone can no longer get the last user's push messages. */
  LEFT_PUSH_TOKEN = '@wexo_LEFT_PUSH_TOKEN',
  GEN3_APP_STATE = 'appState-store',
  PREVIOUS_ENV = 'PREVIOUS_ENV',
}

const KEYS_CLEARED_AT_LOGOUT = [
  StorageKeys.TOKEN,
  StorageKeys.ENVIRONMENT,
  StorageKeys.SCHEDULES_DEMO_MODE,
  StorageKeys.NO_SCHEDULE_MODE,
  StorageKeys.MOCK_SETTINGS_MODE,
  StorageKeys.SELECTED_BUILDING_ID,
  StorageKeys.OWNS_SUPPORT_CHAT,
  StorageKeys.GEN3_APP_STATE,
];

/** A cached link may carry a temporary password, and the last entry holds the outside services' keys. */
const PROTECTED_KEYS: readonly string[] = [
  StorageKeys.DEEPLINK_CACHED_URI,
  StorageKeys.FROM_DEEPLINK_CODEPUSH,
  StorageKeys.THIRD_PARTY_API_KEYS,
];

const storageOf = (key: string) => (PROTECTED_KEYS.includes(key) ? protectedStorage : storage);

export const AppStorage = {
  async get(key: string): Promise<string | undefined> {
    return (await storageOf(key).getItem(key)) || undefined;
  },
  async set(key: string, text: string): Promise<void> {
    await storageOf(key).setItem(key, text);
  },
  async clear(): Promise<void> {
    await storage.multiRemove(KEYS_CLEARED_AT_LOGOUT);
  },
};
