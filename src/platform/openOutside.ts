import { Linking } from 'react-native';

/** Hands an address to the browser, the dialer or another app. If none takes it, nothing happens. */
export const openOutside = (address: string): void => void Linking.openURL(address).catch(() => {});
