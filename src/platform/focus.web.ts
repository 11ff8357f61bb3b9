import type { View } from 'react-native';

/** The keyboard and a screen reader go on from this view. */
export function moveFocusTo(view: View | null): void {
  (view as unknown as HTMLElement | null)?.focus({ preventScroll: true });
}
