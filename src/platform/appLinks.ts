import { EventEmitter } from 'eventemitter3';
import { Linking } from 'react-native';
import { openOutside } from './openOutside';

const handedOver = new EventEmitter<{ link: [link: string] }>();

/** Opens a link. The system hands the app's own links back to `listenToAppLinks`. */
export const openAppLink = (link: string): void => openOutside(link);

/** For a link that holds a secret: bypasses the system, where another app could claim the link. */
export const handOverAppLink = (link: string): void => void handedOver.emit('link', link);

export function listenToAppLinks(listener: (link: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
  handedOver.on('link', listener);
  return () => {
    subscription.remove();
    handedOver.off('link', listener);
  };
}

/** The link that started the app, if one did. */
export const getLaunchingLink = (): Promise<string | null> => Linking.getInitialURL();
