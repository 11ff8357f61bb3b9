import { EventEmitter } from 'eventemitter3';
import type {
  getLaunchingLink as getOnPhone,
  listenToAppLinks as listenOnPhone,
  openAppLink as openOnPhone,
} from './appLinks';

// No browser knows the app's own links, so they never leave the page.
const links = new EventEmitter<{ opened: [link: string] }>();

export const openAppLink: typeof openOnPhone = (link) => void links.emit('opened', link);

export const handOverAppLink = openAppLink;

export const listenToAppLinks: typeof listenOnPhone = (listener) => {
  links.on('opened', listener);
  return () => void links.off('opened', listener);
};

/**
 * In a browser, the link that starts the app is the page's address. It may carry a code, so this
 * removes it from the address bar and the history as soon as the app asks for its links.
 */
function takeAddress(): string | null {
  const { pathname, search, hash } = window.location;
  if (pathname === '/' && !search && !hash) return null;
  window.history.replaceState(null, '', '/');
  return pathname === '/' && !search ? null : pathname + search;
}

let launchingLink = takeAddress();

/** The page's address without its host. Only the first call gets it, so the app follows it once. */
export const getLaunchingLink: typeof getOnPhone = async () => {
  const link = launchingLink;
  launchingLink = null;
  return link;
};
