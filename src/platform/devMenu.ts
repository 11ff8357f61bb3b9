import { DevSettings } from 'react-native';

/**
 * Offers an entry in the developer menu, until the returned function is called. Only a development
 * build has the menu. The menu can't drop an entry, so a withdrawn entry stays and does nothing.
 */
export function addDevMenuEntry(title: string, callback: () => void): () => void {
  let isOffered = true;
  DevSettings.addMenuItem(title, () => isOffered && callback());
  return () => {
    isOffered = false;
  };
}
