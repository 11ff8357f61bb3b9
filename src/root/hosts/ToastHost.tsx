/*
 * Listens for toast events and shows the latest text for two seconds; a newer toast replaces the
 * current one.
 */
import { useEffect, useState } from 'react';
import { useEventListener } from '@/shell/hooks/eventListener';
import { lazyComponent } from '@/shell/lazyComponent';
import { toasts } from '@/shell/toast';

const SHOWN_FOR = 2000;

const Banner = lazyComponent(async () => (await import('./ToastBanner')).ToastBanner);

export function ToastHost() {
  // The text is wrapped in an object, so that the same text shown again is a new value and
  // restarts the timer.
  const [toast, setToast] = useState<{ text: string }>();
  useEventListener(toasts, 'show', (text) => setToast({ text }));
  useEffect(() => {
    if (!toast) return;
    // The timer calls `setToast` without an argument, which sets undefined and removes the banner.
    const timer = setTimeout(setToast, SHOWN_FOR);
    return () => clearTimeout(timer);
  }, [toast]);
  return toast && <Banner text={toast.text} />;
}
