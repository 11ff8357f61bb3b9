/*
 * Reads keys back through the real AppStorage, with only the platform modules beneath it mocked.
 * Nothing stored, an entry without a key and unreadable text give an empty string.
 */
import { AppStorage, StorageKeys } from './storage';
import { getThirdPartyApiKey } from './thirdPartyApiKeys';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');

test('the key of an outside service is read from what was stored', async () => {
  expect(await getThirdPartyApiKey('IOS_ZENDESK')).toBe('');

  const keys = [{ provider: 'IOS_ZENDESK', apiKey: 'abc' }, { provider: 'CUSTOMER_IO_APP' }];
  await AppStorage.set(StorageKeys.THIRD_PARTY_API_KEYS, JSON.stringify(keys));
  expect(await getThirdPartyApiKey('IOS_ZENDESK')).toBe('abc');
  expect(await getThirdPartyApiKey('CUSTOMER_IO_APP')).toBe('');

  // JSON.parse throws on this, and the reader catches it.
  await AppStorage.set(StorageKeys.THIRD_PARTY_API_KEYS, 'not JSON');
  expect(await getThirdPartyApiKey('IOS_ZENDESK')).toBe('');
});
