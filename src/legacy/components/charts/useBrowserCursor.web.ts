/*
 * Gives the plot's element keyboard control in a browser, and keeps moves from the page while the
 * cursor is shown. The effect adds attributes and listeners once the cursor is enabled and removes
 * them on cleanup. The handlers are effect events, so they see the latest cursor without being
 * attached again at each render.
 */
import { useEffect, useEffectEvent } from 'react';
import { i18n } from '@/texts/legacy';
import type * as phone from './useBrowserCursor';

const keyboardStop = Object.entries({
  tabindex: '0',
  role: 'group',
  'aria-label': i18n.t('screens.DiveDeeper.chart.keys'),
});

/** Keys move the cursor too, and a finger that holds it doesn't scroll the page or pull it to refresh. */
export const useBrowserCursor: typeof phone.useBrowserCursor = (plot, cursor) => {
  const onKeyDown = useEffectEvent((event: KeyboardEvent) => {
    if (event.key === 'Escape') return cursor.release();
    const last = cursor.spacing.count - 1;
    // With no cursor shown, ArrowRight enters at bar 0 and ArrowLeft at the last one. Among 24
    // bars, ArrowRight at 23 stays at 23.
    const at = cursor.isShown.get() ? cursor.index.get() : undefined;
    const bars: Partial<Record<string, number>> = {
      ArrowRight: at === undefined ? 0 : Math.min(at + 1, last),
      ArrowLeft: at === undefined ? last : Math.max(at - 1, 0),
      Home: 0,
      End: last,
    };
    const bar = bars[event.key];
    // Compared with undefined because bar 0 is a valid target. Other keys, such as Tab, keep their
    // usual effect.
    if (bar === undefined) return;
    event.preventDefault();
    cursor.holdAt(bar);
  });
  const onBlur = useEffectEvent(() => cursor.release());
  const onMove = useEffectEvent((event: Event) => {
    if (!cursor.isShown.get()) return;
    if (event.cancelable) event.preventDefault();
    event.stopPropagation();
  });

  const { isEnabled } = cursor;
  useEffect(() => {
    if (!isEnabled) return;
    const element = plot.current as unknown as HTMLElement;
    const listening = new AbortController();
    // A passive listener can't call preventDefault with effect, so it is turned off here. The
    // shared signal lets one abort remove all four listeners.
    const options = { signal: listening.signal, passive: false };
    for (const [name, value] of keyboardStop) element.setAttribute(name, value);
    element.addEventListener('keydown', (event) => onKeyDown(event), options);
    element.addEventListener('blur', () => onBlur(), options);
    element.addEventListener('touchmove', (event) => onMove(event), options);
    element.addEventListener('mousemove', (event) => onMove(event), options);
    return () => {
      for (const [name] of keyboardStop) element.removeAttribute(name);
      listening.abort();
    };
  }, [plot, isEnabled]);
};
