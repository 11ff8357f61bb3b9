import { AccessibilityInfo, type View } from 'react-native';

/** A screen reader goes on from this view. */
export function moveFocusTo(view: View | null, _options?: { reveals?: boolean }): void {
  if (view) AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
}

/** Props of the view around a screen. In a browser they bring the focus back to what was left there. */
export const useReturningFocus = (_isInFront: boolean): object => ({});
