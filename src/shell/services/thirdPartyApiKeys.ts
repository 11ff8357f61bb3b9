import { AppStorage, StorageKeys } from './storage';

type StoredKey = { provider: string; apiKey?: string };

/** The stored key of an outside service, or "" without one. */
export async function getThirdPartyApiKey(provider: string): Promise<string> {
  try {
    const stored = await AppStorage.get(StorageKeys.THIRD_PARTY_API_KEYS);
    const keys: StoredKey[] = JSON.parse(stored ?? '[]');
    return keys.find((key) => key.provider === provider)?.apiKey ?? '';
  } catch {
    return '';
  }
}
