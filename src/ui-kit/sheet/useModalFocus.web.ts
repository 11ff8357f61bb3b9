/*
 * Holds the keyboard's focus in an open panel. Opening remembers the focused element and moves the
 * focus to the panel; Tab then wraps at both ends, Escape calls onClose, and closing or unmounting
 * gives the focus back.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import type { View } from 'react-native';

const FOCUSABLE = 'a[href], input:not([disabled]), textarea, [tabindex="0"]';

/** Keeps the keyboard's focus in the panel while it is open, and closes it with Escape. */
export const useModalFocus = (isOpen: boolean, onClose: () => void) => {
  const ref = useRef<View>(null);
  // Calls the latest onClose without making it a dependency, so a new callback doesn't rerun the
  // effect and move the focus.
  const close = useEffectEvent(onClose);

  useEffect(() => {
    const panel = ref.current as unknown as HTMLElement | null;
    if (!isOpen || !panel) return;
    const focusedBefore = document.activeElement as HTMLElement | null;
    panel.tabIndex = -1;
    // The panel is hidden until its slide begins, and what is hidden takes no focus.
    let nextFrame = 0;
    const takeFocus = () => {
      panel.focus({ preventScroll: true });
      if (!panel.contains(document.activeElement)) nextFrame = requestAnimationFrame(takeFocus);
    };
    takeFocus();

    const onKeyDown = (event: KeyboardEvent) => {
      if (event.key === 'Escape') close();
      if (event.key !== 'Tab') return;
      const stops = [...panel.querySelectorAll<HTMLElement>(FOCUSABLE)];
      const end = event.shiftKey ? stops[0] : stops.at(-1);
      // The panel itself counts as an end for Shift+Tab, which goes to the last stop. A plain Tab
      // from there is left to the browser.
      const isAtEnd = document.activeElement === end || document.activeElement === panel;
      if (!isAtEnd || (document.activeElement === panel && !event.shiftKey)) return;
      event.preventDefault();
      (event.shiftKey ? stops.at(-1) : stops[0])?.focus();
    };
    panel.addEventListener('keydown', onKeyDown);
    return () => {
      // A retry still waiting would otherwise pull the focus back into the closed panel.
      cancelAnimationFrame(nextFrame);
      panel.removeEventListener('keydown', onKeyDown);
      focusedBefore?.focus({ preventScroll: true });
    };
  }, [isOpen]);

  return ref;
};
