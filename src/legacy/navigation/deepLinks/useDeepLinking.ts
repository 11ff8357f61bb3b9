import { useEffect } from 'react';
import { SentryService } from '@/core/crashReports';
import { getLaunchingLink, listenToAppLinks } from '@/platform/appLinks';
import {
  clearLastDeepLink,
  type DeepLinkEvent,
  hasDeepLinkService,
  subscribeToDeepLinks,
} from '@/platform/deepLinks';
import {
  branchToNonBranchParser,
  getAlexaNonBranchLink,
  isAlexaLinkAllowed,
  isBranchLink,
  isNonBranchLinkAllowed,
  type LinkParams,
  NonBranchBaseLinks,
  readLink,
} from '@/shell/deepLinkFormats';
import { BRANCH_IO_API_URL, checkNetworkReachability } from '@/shell/reachability';
import { store } from '@/store';
import { setDeeplinkingInitialized } from '@/store/app';
import { isConnectedToNetworkSelector } from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import { checkEnvChanged } from '../environmentChange';
import { takeCachedLink } from './cachedLink';

export type LinkHandler = (
  params: LinkParams,
  isOpeningLink: boolean,
  url: string,
) => Promise<void>;

/** In characters. The app's own links are far shorter, and reading a huge one would block the app. */
const LONGEST_LINK = 8192;

interface Delivery {
  url: string;
  params: LinkParams;
}

const read = (url: string): Delivery => ({
  url,
  params: url.length > LONGEST_LINK ? {} : readLink(url),
});

/** Reads a link from the operating system. A deep-link service's link needs no request to the service. */
function readFromSystem(link: string): Delivery | null {
  if (isBranchLink(link)) return read(branchToNonBranchParser(link));
  return isNonBranchLinkAllowed(link) ? read(link) : null;
}

/** The link that the deep-link service delivers: its own, or one that it passes on unchanged. */
function findDelivered({ error, params, uri }: DeepLinkEvent, isFirst: boolean): Delivery | null {
  if (error || !params) {
    // The operating system delivers the app's own links itself, so only the service's count here.
    return uri && isBranchLink(uri) ? readFromSystem(uri) : null;
  }
  const referring = '~creation_source' in params && params['~referring_link'];
  if (referring) {
    const path = params.$deeplink_path;
    return read(path ? `${referring}&$deeplink_path=${path}` : referring);
  }
  const unchanged = params['+non_branch_link'];
  if (typeof unchanged !== 'string') return null;
  if (isAlexaLinkAllowed(unchanged)) return read(getAlexaNonBranchLink(unchanged));
  return isFirst && isNonBranchLinkAllowed(unchanged) ? read(unchanged) : null;
}

/** The link that started the app, from the operating system. A browser gives the page's address. */
async function findLaunching(): Promise<Delivery | null> {
  const link = await getLaunchingLink();
  if (!link) return null;
  return readFromSystem(link.startsWith('/') ? NonBranchBaseLinks.DEEP_BASE_URL + link : link);
}

async function findCached(): Promise<Delivery | null> {
  const link = await takeCachedLink();
  return link ? read(link) : null;
}

/** Receives links until the returned function is called. */
function followLinks(
  handler: LinkHandler,
  onNoLink: () => void,
  onError?: (error: string) => void,
): () => void {
  const ends: (() => void)[] = [];
  let isOver = false;
  const keep = (end: () => void) => (isOver ? end() : ends.push(end));

  function open({ url, params }: Delivery, isOpeningLink: boolean) {
    handler(params, isOpeningLink, url).catch((error) => SentryService.captureException(error));
    clearLastDeepLink().catch((error) => SentryService.captureException(error));
  }

  /** The first event after a start says whether a link started the app. Later events bring further links. */
  async function receive(event?: DeepLinkEvent) {
    const state = store.getState();
    if (event?.error) {
      if (!isConnectedToNetworkSelector(state)) return;
      onError?.(event.error);
      SentryService.captureMessage(i18n.t('errors.branchMetrics', { error: event.error }));
    }
    const isFirst = !state.app.deeplinkingInitialized.branch;
    const delivered = event ? findDelivered(event, isFirst) : null;
    if (!isFirst) {
      if (delivered) open(delivered, false);
      return;
    }
    const needsSystem = !event || event.error;
    const link = (await findCached()) ?? delivered ?? (needsSystem ? await findLaunching() : null);
    store.dispatch(setDeeplinkingInitialized({ branch: true }));
    if (link) open(link, true);
    else onNoLink();
  }

  let last = Promise.resolve();
  const receiveInTurn = (event?: DeepLinkEvent) => {
    last = last.then(() => receive(event)).catch((error) => SentryService.captureException(error));
    return last;
  };

  function receiveAppLink(link: string) {
    if (!isNonBranchLinkAllowed(link)) return;
    const url = link.includes('fromBackground') ? link : `${link}&fromBackground=true`;
    open(read(url), false);
  }

  async function setUp() {
    await checkEnvChanged().catch((error) => SentryService.captureException(error));
    keep(await subscribeToDeepLinks(receiveInTurn));
    const isServiceThere =
      hasDeepLinkService && (await checkNetworkReachability(BRANCH_IO_API_URL));
    if (!isServiceThere) await receiveInTurn();
    keep(listenToAppLinks(receiveAppLink));
    store.dispatch(setDeeplinkingInitialized({ linking: true }));
  }

  setUp().catch((error) => SentryService.captureException(error));
  return () => {
    isOver = true;
    for (const end of ends) end();
  };
}

/**
 * Hands every link that opens or reaches the app to the handler while the screen is mounted.
 * `onNoLink` is called when the app started without one.
 */
export function useDeepLinking(
  handler: LinkHandler,
  onNoLink: () => void,
  onError?: (error: string) => void,
): void {
  useEffect(() => followLinks(handler, onNoLink, onError), [handler, onNoLink, onError]);
}
