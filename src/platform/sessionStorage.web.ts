import type { openSessionStorage as openOnPhone } from './sessionStorage';

/**
 * A reload of the page must not sign anybody out, and memory doesn't outlive one. The browser's
 * session storage does; it belongs to this tab alone and is gone when the tab is closed.
 */
export const openSessionStorage: typeof openOnPhone = async () => window.sessionStorage;
