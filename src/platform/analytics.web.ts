/*
 * Creates the browser's analytics client on Segment's browser library, with the same interface as
 * the phone's. A plugin passes track, screen and identify events through `withoutQuery` on their
 * way out.
 */
import type { Context } from '@segment/analytics-next';
import type { createAnalyticsClient as createPhoneClient } from './analytics';

/** The page's address may carry a temporary password or a reset code. */
function withoutQuery(context: Context): Context {
  const page = context.event.context?.page;
  if (page) {
    page.search = '';
    // Cuts at the first question mark: `/start?code=7` becomes `/start`. A missing address stays
    // undefined.
    page.url = page.url?.split('?')[0];
    page.referrer = page.referrer?.split('?')[0];
  }
  return context;
}

export const createAnalyticsClient: typeof createPhoneClient = async (writeKey) => {
  const { AnalyticsBrowser } = await import('@segment/analytics-next');
  const [client] = await AnalyticsBrowser.load({ writeKey });
  // Awaited so that the plugin is registered before the caller gets the client and can send events
  // through it.
  await client.register({
    name: 'Page address without its query',
    type: 'enrichment',
    version: '1',
    isLoaded: () => true,
    load: async () => {},
    track: withoutQuery,
    screen: withoutQuery,
    identify: withoutQuery,
  });
  return {
    identify: (userId, traits) => client.identify(userId, traits),
    track: (event, properties) => client.track(event, properties),
    screen: (name, properties) => client.screen(name, properties),
    // The library answers null when it has no ID, but the interface promises undefined.
    getAnonymousId: () => client.user().anonymousId() ?? undefined,
    // The browser's client sends every event at once.
    flush: async () => {},
    reset: async () => client.reset(),
  };
};
