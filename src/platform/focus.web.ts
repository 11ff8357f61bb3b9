import type { View } from 'react-native';

/** The keyboard and a screen reader go on from this view. `reveals` scrolls to it, for the keyboard only. */
export function moveFocusTo(view: View | null, { reveals = false } = {}): void {
  const element = view as unknown as HTMLElement | null;
  element?.focus({ preventScroll: true });
  if (reveals && element?.matches(':focus-visible')) element.scrollIntoView({ block: 'center' });
}
