/*
 * Runs AppStorage over mocked platform storage to check what a logout removes and which of the two
 * stores holds a key.
 */
import { protectedStorage } from '@/platform/protectedStorage';
import { storage } from '@/platform/storage';
import { AppStorage, StorageKeys } from './storage';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');

test('a logout forgets the token and keeps what belongs to the phone', async () => {
  for (const key of Object.values(StorageKeys)) await AppStorage.set(key, 'text');
  await AppStorage.clear();
  const kept = await Promise.all(
    Object.values(StorageKeys).map(async (key) => ((await AppStorage.get(key)) ? key : undefined)),
  );
  // A removed entry reads as undefined, which the filter drops. The order is that of the enum, so
  // a new key that outlives a logout belongs here at its place.
  expect(kept.filter(Boolean)).toEqual([
    '@wexo_SELECTED_VEHICLE_ID',
    '@wexo_DEEPLINK_CACHED_URI',
    '@wexo_FROM_DEEPLINK_CODEPUSH',
    '@wexo_THIRD_PARTY_API_KEYS',
    '@wexo_LEFT_PUSH_TOKEN',
    'PREVIOUS_ENV',
  ]);
});

test.each([StorageKeys.DEEPLINK_CACHED_URI, StorageKeys.THIRD_PARTY_API_KEYS])(
  '%s never lies in plain storage',
  async (key) => {
    await AppStorage.set(key, 'secret');
    expect(await storage.getItem(key)).toBeNull();
    expect(await protectedStorage.getItem(key)).toBe('secret');
    // An empty text reads back as undefined, the same as a missing entry.
    await AppStorage.set(key, '');
    expect(await AppStorage.get(key)).toBeUndefined();
  },
);
