import type { CustomerIO, InAppMessageEvent } from 'customerio-reactnative';

export type CustomerMessagingClient = Pick<
  typeof CustomerIO,
  | 'identify'
  | 'clearIdentify'
  | 'setProfileAttributes'
  | 'setDeviceAttributes'
  | 'registerDeviceToken'
  | 'screen'
  | 'track'
  | 'inAppMessaging'
>;

export type InAppEvent = Omit<InAppMessageEvent, 'eventType'> & {
  eventType: `${InAppMessageEvent['eventType']}`;
};

interface CustomerMessagingSettings {
  siteId: string;
  apiKey: string;
  isDebug: boolean;
  hasInAppMessages: boolean;
}

export const isCustomerMessagingSupported: boolean = true;

export async function startCustomerMessaging({
  siteId,
  apiKey,
  isDebug,
  hasInAppMessages,
}: CustomerMessagingSettings): Promise<CustomerMessagingClient> {
  const { CioLogLevel, CustomerIO } = await import('customerio-reactnative');
  await CustomerIO.initialize({
    cdpApiKey: apiKey,
    migrationSiteId: siteId,
    logLevel: isDebug ? CioLogLevel.Debug : CioLogLevel.Error,
    flushInterval: 1,
    autoTrackDeviceAttributes: false,
    trackApplicationLifecycleEvents: false,
    ...(hasInAppMessages && { inApp: { siteId } }),
  });
  return CustomerIO;
}
