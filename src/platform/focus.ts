import { AccessibilityInfo, type View } from 'react-native';

/** Moves the screen reader to this view. */
export function moveFocusTo(view: View | null, _options?: { reveals?: boolean }): void {
  if (view) AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
}

/** Props for the view around a screen. In a browser they restore the focus when the user comes back. */
export const useReturningFocus = (_isInFront: boolean): object => ({});
