import type * as phone from './deepLinks';

// The deep-link service hands links to installed apps; in a browser they simply open the page.
export const hasDeepLinkService: typeof phone.hasDeepLinkService = false;
export const subscribeToDeepLinks: typeof phone.subscribeToDeepLinks = async () => () => {};
export const clearLastDeepLink: typeof phone.clearLastDeepLink = async () => {};
