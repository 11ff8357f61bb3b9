/** The outside services whose keys the app asks the API for. */
export enum ThirdPartyProvider {
  CUSTOMER_IO_APP = 'CUSTOMER_IO_APP',
  CUSTOMER_IO_TRACKING = 'CUSTOMER_IO_TRACKING',
  ANDROID_ZENDESK = 'ANDROID_ZENDESK',
  IOS_ZENDESK = 'IOS_ZENDESK',
}

export interface ThirdPartyApiKey {
  provider: `${ThirdPartyProvider}`;
  ttl?: number | null;
  apiKey: string;
}

export interface CustomerIOKeys {
  siteId: string;
  apiKey?: string;
}

/** The tracking key names the site, then its key: "site:key". */
export function parseCustomerIOApiKey(text = ''): CustomerIOKeys {
  if (!text) return { siteId: '', apiKey: '' };
  const [siteId = '', apiKey] = text.split(':');
  return { siteId, apiKey };
}
