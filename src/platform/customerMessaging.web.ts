import type { startCustomerMessaging as startOnPhone } from './customerMessaging';

export const isCustomerMessagingSupported = false;

export const startCustomerMessaging: typeof startOnPhone = async () => {
  throw new Error('Customer messaging reaches phones only');
};
