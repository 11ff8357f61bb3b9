import './browserConstants';
import {
  AutoEnvAttributes,
  type LDClient,
  ReactNativeLDClient,
} from '@launchdarkly/react-native-client-sdk';

export type FlagClient = Pick<
  LDClient,
  'identify' | 'allFlags' | 'boolVariation' | 'stringVariation' | 'on' | 'off' | 'close'
>;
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

function openClient(settings: FlagServiceSettings): LDClient {
  const { mobileKey, baseUri, streamUri, eventsUri, polling } = settings;
  return new ReactNativeLDClient(mobileKey, AutoEnvAttributes.Disabled, {
    ...(baseUri && { baseUri }),
    ...(streamUri && { streamUri }),
    ...(eventsUri && { eventsUri }),
    // A flag service at a configured address gets usage events only if `eventsUri` is configured too.
    sendEvents: !baseUri || Boolean(eventsUri),
    diagnosticOptOut: true,
    // Every start waits for the service's own flags, and the client throws on a damaged cache.
    disableCache: true,
    initialConnectionMode: polling ? 'polling' : 'streaming',
    logger: silent,
  });
}

/** The flag client, which also works in a browser. It has no flags before its first `identify`. */
export async function createFlagClient(settings: FlagServiceSettings): Promise<FlagClient> {
  const listeners = new Map<Parameters<LDClient['on']>[1], string>();
  let client = openClient(settings);
  let isWaiting = false;

  // The library asks for one user's flags at a time: a missing answer would hold up the next user.
  function replaceClient() {
    client.close();
    client = openClient(settings);
    for (const [listener, event] of listeners) client.on(event, listener);
  }

  return {
    async identify(context, options) {
      if (isWaiting) replaceClient();
      isWaiting = true;
      const asked = client;
      try {
        await asked.identify(context, options);
        if (asked === client) isWaiting = false;
      } catch (error) {
        // Once the flags of another user are asked for, nothing needs this user's.
        if (asked === client) throw error;
      }
    },
    allFlags: () => client.allFlags(),
    boolVariation: (key, fallback) => client.boolVariation(key, fallback),
    stringVariation: (key, fallback) => client.stringVariation(key, fallback),
    on(event, listener) {
      listeners.set(listener, event);
      client.on(event, listener);
    },
    off(event, listener) {
      listeners.delete(listener);
      client.off(event, listener);
    },
    close: () => client.close(),
  };
}
