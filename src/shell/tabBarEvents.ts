import { EventEmitter } from 'eventemitter3';

/** The user pressed the tab that is already shown. */
export const SCROLL_TO_TOP_EVENT = 'SCROLL_TO_TOP_EVENT';

export const TabBarEventEmitter = new EventEmitter<typeof SCROLL_TO_TOP_EVENT>();
