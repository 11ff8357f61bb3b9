import './browserConstants';
import {
  AutoEnvAttributes,
  type LDClient,
  ReactNativeLDClient,
} from '@launchdarkly/react-native-client-sdk';

export type FlagClient = LDClient;
export type FlagContext = Parameters<LDClient['identify']>[0] & { key: string };

interface FlagServiceSettings {
  mobileKey: string;
  baseUri?: string;
  streamUri?: string;
  eventsUri?: string;
  polling: boolean;
}

// Failures are reported by the service that calls this client.
const silent = { error() {}, warn() {}, info() {}, debug() {} };

/** The flag client, which also works in a browser. It has no flags before its first `identify`. */
export async function createFlagClient(settings: FlagServiceSettings): Promise<FlagClient> {
  const { mobileKey, baseUri, streamUri, eventsUri, polling } = settings;
  return new ReactNativeLDClient(mobileKey, AutoEnvAttributes.Disabled, {
    ...(baseUri && { baseUri }),
    ...(streamUri && { streamUri }),
    ...(eventsUri && { eventsUri }),
    // A flag service at an address of its own takes no usage events unless it says where.
    sendEvents: !baseUri || Boolean(eventsUri),
    diagnosticOptOut: true,
    // Every start waits for the service's own flags, and the client throws on a damaged cache.
    disableCache: true,
    initialConnectionMode: polling ? 'polling' : 'streaming',
    logger: silent,
  });
}
