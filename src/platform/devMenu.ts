import { DevSettings } from 'react-native';

/**
 * Offers an entry in the developer menu, until the returned function is called. Only a development
 * build has the menu. It can't drop an entry, so one that is withdrawn stays and does nothing.
 */
export function addDevMenuEntry(title: string, callback: () => void): () => void {
  let isOffered = true;
  DevSettings.addMenuItem(title, () => isOffered && callback());
  return () => {
    isOffered = false;
  };
}
