import { Linking } from 'react-native';

/** Opens one of the app's own links. It comes back to those who listen; nobody waits for it. */
export const openAppLink = (link: string): void => void Linking.openURL(link).catch(() => {});

export function listenToAppLinks(listener: (link: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
  return () => subscription.remove();
}

/** The link that started the app, if one did. */
export const getLaunchingLink = (): Promise<string | null> => Linking.getInitialURL();
