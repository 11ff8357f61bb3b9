import { EventEmitter } from 'eventemitter3';

export const toasts = new EventEmitter<{ show: [text: string] }>();

/** Says something in passing at the bottom of the screen. */
export const showToast = (text: string): void => void toasts.emit('show', text);
