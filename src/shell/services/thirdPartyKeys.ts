import { Platform } from 'react-native';
import { call, takeLatest } from 'typed-redux-saga';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import { gql } from '@/shell/graphql/gql';
import { makeRequestSaga, type Saga } from '@/shell/graphql/request';
import { CustomerIOService } from './customerMessaging';
import { parseCustomerIOApiKey, type ThirdPartyApiKey, ThirdPartyProvider } from './providerKeys';
import { AppStorage, StorageKeys } from './storage';
import { ZendeskMessagingService } from './supportChat';

export * from './providerKeys';

type KeysByProvider = Partial<Record<ThirdPartyProvider, string>>;

const GET_THIRD_PARTY_API_KEY = gql<
  { data: ThirdPartyApiKey[] },
  { providers: ThirdPartyProvider[] }
>`
  query getThirdPartyApiKey($providers: [ThirdPartyProvider!]!) {
    data: getThirdPartyApiKey(providers: $providers) {
      provider
      ttl
      apiKey
    }
  }
`;

const ALL_PROVIDERS = {
  providers: [
    ThirdPartyProvider.CUSTOMER_IO_APP,
    ThirdPartyProvider.CUSTOMER_IO_TRACKING,
    ThirdPartyProvider.IOS_ZENDESK,
    ThirdPartyProvider.ANDROID_ZENDESK,
  ],
};

interface KeysRequest {
  variables?: { providers: ThirdPartyProvider[] };
  onSuccess?: () => unknown;
  onError?: () => unknown;
}

/** Asks for the outside services' keys and starts the services with them. */
export const getThirdPartyApiKeys = (payload: KeysRequest = {}) => ({
  type: apiActionsTypes.getThirdPartyApiKeys,
  payload,
});

export const parseProviderApiKeys = (keys: ThirdPartyApiKey[]): KeysByProvider =>
  Object.fromEntries(keys.map(({ provider, apiKey }) => [provider, apiKey]));

const obtainZendeskChannelKeyFromProviders = (keys: KeysByProvider): string | undefined =>
  keys[Platform.OS === 'ios' ? ThirdPartyProvider.IOS_ZENDESK : ThirdPartyProvider.ANDROID_ZENDESK];

export async function initializeServicesWithThirdPartyApiKeys(keys: KeysByProvider): Promise<void> {
  const trackingKey = keys[ThirdPartyProvider.CUSTOMER_IO_TRACKING];
  if (trackingKey) await CustomerIOService.setup(parseCustomerIOApiKey(trackingKey));
  const channelKey = obtainZendeskChannelKeyFromProviders(keys);
  if (channelKey) await ZendeskMessagingService.initialize(channelKey);
}

async function keepAndUse(keys: ThirdPartyApiKey[]): Promise<void> {
  await initializeServicesWithThirdPartyApiKeys(parseProviderApiKeys(keys));
  if (keys.length) await AppStorage.set(StorageKeys.THIRD_PARTY_API_KEYS, JSON.stringify(keys));
}

export function* getThirdPartyApiKeysWorker({
  type,
  payload: { variables = ALL_PROVIDERS, onSuccess, onError },
}: ReturnType<typeof getThirdPartyApiKeys>): Saga {
  try {
    const keys = yield* makeRequestSaga({
      document: GET_THIRD_PARTY_API_KEY,
      variables,
      // The user hasn't asked for the keys, and the app asks again at each sign-in.
      context: { alerts: 'never' },
      actionType: type,
    });
    yield* call(keepAndUse, keys);
    if (onSuccess) yield* call(onSuccess);
  } catch (error) {
    console.error(error);
    try {
      if (onError) yield* call(onError);
    } catch (errorInHandler) {
      console.error(errorInHandler);
    }
  }
}

export function* getThirdPartyApiKeysWatcher(): Saga {
  yield* takeLatest(apiActionsTypes.getThirdPartyApiKeys, getThirdPartyApiKeysWorker);
}
