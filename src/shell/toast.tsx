/*
 * Passes texts through an emitter to a mounted ToastHost, which shows the latest one for two
 * seconds. The emitter stores nothing, so a text sent while no host listens is lost.
 */
import { EventEmitter } from 'eventemitter3';
import { useEffect, useState } from 'react';
import { lazyComponent } from './lazyComponent';
import { useEventListener } from './useEventListener';

const SHOWN_FOR = 2000;

const Banner = lazyComponent(async () => (await import('./ToastBanner')).ToastBanner);

const toasts = new EventEmitter<{ show: [text: string] }>();

/** Says something in passing at the bottom of the screen. */
export const showToast = (text: string): void => void toasts.emit('show', text);

export function ToastHost() {
  const [toast, setToast] = useState<{ text: string }>();
  // A new object even for a repeated text, so the effect restarts the timer.
  useEventListener(toasts, 'show', (text) => setToast({ text }));
  useEffect(() => {
    if (!toast) return;
    // Called without an argument, setToast stores undefined, which removes the banner.
    const timer = setTimeout(setToast, SHOWN_FOR);
    return () => clearTimeout(timer);
  }, [toast]);
  return toast && <Banner text={toast.text} />;
}
