import { type FocusEvent, useEffect, useRef } from 'react';
import type { View } from 'react-native';

/** The keyboard and a screen reader go on from this view. `reveals` scrolls to it, for the keyboard only. */
export function moveFocusTo(view: View | null, { reveals = false } = {}): void {
  const element = view as unknown as HTMLElement | null;
  element?.focus({ preventScroll: true });
  if (reveals && element?.matches(':focus-visible')) element.scrollIntoView({ block: 'center' });
}

/** A screen that goes inert loses the focus, and a screen that closes takes it along. */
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
