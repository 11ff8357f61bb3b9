/*
 * Runs the worker saga outside a store, with the request and both services mocked but the storage
 * wrapper real. Each test supplies the server's answer and checks what was started, what was
 * stored and which callback ran.
 */
import { runSaga } from 'redux-saga';
import { call } from 'typed-redux-saga';
import { makeRequestSaga } from '@/shell/graphql/request';
import { CustomerIOService } from './customerMessaging';
import { AppStorage, StorageKeys } from './storage';
import { ZendeskMessagingService } from './supportChat';
import { getThirdPartyApiKeys, getThirdPartyApiKeysWorker } from './thirdPartyKeys';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/shell/graphql/request', () => ({ makeRequestSaga: jest.fn() }));
jest.mock('./customerMessaging', () => ({ CustomerIOService: { setup: jest.fn() } }));
jest.mock('./supportChat', () => ({ ZendeskMessagingService: { initialize: jest.fn() } }));

const onSuccess = jest.fn();
const onError = jest.fn();

/**
 * The answer runs inside the mocked request saga, so an error that it throws reaches the worker
 * like a failed request.
 */
const ask = (answer: () => unknown) => {
  jest.mocked(makeRequestSaga).mockImplementation(function* () {
    return (yield* call(answer)) as never;
  });
  return runSaga(
    {},
    getThirdPartyApiKeysWorker,
    getThirdPartyApiKeys({ onSuccess, onError }),
  ).toPromise();
};

beforeEach(() => jest.clearAllMocks());

test('the keys are kept and start the services of this platform', async () => {
  // The provider map keeps the last entry of a duplicate, so "site:key" replaces "old:old" and is
  // split at the colon. Only the Zendesk key of the running platform is used, here "ios".
  const keys = [
    { provider: 'CUSTOMER_IO_TRACKING', apiKey: 'old:old' },
    { provider: 'CUSTOMER_IO_TRACKING', apiKey: 'site:key' },
    { provider: 'ANDROID_ZENDESK', apiKey: 'android' },
    { provider: 'IOS_ZENDESK', apiKey: 'ios' },
  ];
  await ask(() => keys);
  expect(CustomerIOService.setup).toHaveBeenCalledWith({ siteId: 'site', apiKey: 'key' });
  expect(jest.mocked(ZendeskMessagingService.initialize).mock.calls).toEqual([['ios']]);
  expect(JSON.parse((await AppStorage.get(StorageKeys.THIRD_PARTY_API_KEYS)) ?? '')).toEqual(keys);
  expect(onSuccess).toHaveBeenCalled();

  // An empty answer must not overwrite the keys stored above.
  await ask(() => []);
  expect(await AppStorage.get(StorageKeys.THIRD_PARTY_API_KEYS)).toBeDefined();
});

test('a failed query is told to who asked', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  await ask(() => {
    throw new Error('offline');
  });
  expect(onError).toHaveBeenCalled();
  expect(onSuccess).not.toHaveBeenCalled();
});
