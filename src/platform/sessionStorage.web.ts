import type { openSessionStorage as openOnPhone } from './sessionStorage';

/**
 * A reload of the page must not sign the user out. It empties the memory, but not the browser's
 * session storage, which belongs to this tab alone and is gone when the tab is closed.
 */
export const openSessionStorage: typeof openOnPhone = async () => window.sessionStorage;
