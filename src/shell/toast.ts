import { EventEmitter } from 'eventemitter3';

export const toasts = new EventEmitter<{ show: [text: string] }>();

/** Shows a short text at the bottom of the screen, which disappears by itself. */
export const showToast = (text: string): void => void toasts.emit('show', text);
