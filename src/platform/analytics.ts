/*
 * Defines what the app needs of an analytics client and creates one on Segment's React Native
 * library, with the Amplitude session plugin added before the client is handed out.
 */
import type { JsonMap } from '@segment/analytics-react-native';

export interface AnalyticsClient {
  identify(userId: string, traits: JsonMap): Promise<unknown>;
  track(event: string, properties: JsonMap): Promise<unknown>;
  screen(name: string, properties: JsonMap): Promise<unknown>;
  getAnonymousId(): string | undefined;
  flush(): Promise<unknown>;
  reset(): Promise<unknown>;
}

export type AnalyticsProperties = JsonMap;

export async function createAnalyticsClient(writeKey: string): Promise<AnalyticsClient> {
  // Both packages load in parallel, and only when a client is asked for. If either import fails,
  // the promise rejects and there is no client.
  const [{ createClient }, { AmplitudeSessionPlugin }] = await Promise.all([
    import('@segment/analytics-react-native'),
    import('@segment/analytics-react-native-plugin-amplitude-session'),
  ]);
  const client = createClient({
    writeKey,
    trackAppLifecycleEvents: true,
    collectDeviceId: true,
    // The automatic event would carry the whole link, with its temporary password or reset code.
    trackDeepLinks: false,
    debug: false,
  });
  client.add({ plugin: new AmplitudeSessionPlugin() });
  return {
    identify: (userId, traits) => client.identify(userId, traits),
    track: (event, properties) => client.track(event, properties),
    screen: (name, properties) => client.screen(name, properties),
    // Read from the client's state at each call, so an ID that changed since, as after a `reset`,
    // isn't returned stale.
    getAnonymousId: () => client.userInfo.get().anonymousId,
    flush: () => client.flush(),
    reset: () => client.reset(),
  };
}
