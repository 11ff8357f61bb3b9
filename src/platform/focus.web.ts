import { type FocusEvent, useEffect, useRef } from 'react';
import type { View } from 'react-native';

/** Moves the focus to this view. `reveals` also scrolls to it, but only for a user at the keyboard. */
export function moveFocusTo(view: View | null, { reveals = false } = {}): void {
  const element = view as unknown as HTMLElement | null;
  element?.focus({ preventScroll: true });
  if (reveals && element?.matches(':focus-visible')) element.scrollIntoView({ block: 'center' });
}

/**
 * When a screen goes inert or closes, the browser drops the focus in it. Once this screen is in
 * front again, the element that had the focus here last gets it back.
 */
export function useReturningFocus(isInFront: boolean) {
  const last = useRef<HTMLElement>(null);
  useEffect(() => {
    const { activeElement, body } = document;
    const isLost = activeElement === body || activeElement?.closest('[inert]');
    if (isInFront && isLost) last.current?.focus({ preventScroll: true });
  }, [isInFront]);
  return {
    onFocus: ({ target }: FocusEvent<HTMLElement>) => {
      last.current = target;
    },
  };
}
