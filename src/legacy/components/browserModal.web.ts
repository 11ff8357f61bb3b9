import { type RefObject, useEffect, useEffectEvent } from 'react';
import type { View } from 'react-native';

const FOCUSABLE = 'a[href], button, input, select, textarea, [tabindex]';
const LONGEST_CLICK = 10;

const focusableIn = (drawer: HTMLElement) =>
  [...drawer.querySelectorAll<HTMLElement>(FOCUSABLE)].filter(
    (element) => element.tabIndex >= 0 && !element.hasAttribute('disabled'),
  );

/** Keeps the keyboard inside an open modal, lets Escape leave it, and hands the focus back. */
export function useBrowserModal(
  drawerRef: RefObject<View | null>,
  visible: boolean,
  onEscape: () => void,
) {
  const leave = useEffectEvent(onEscape);

  useEffect(() => {
    const drawer = drawerRef.current as HTMLElement | null;
    if (!visible || !drawer) return;
    const before = document.activeElement as HTMLElement | null;
    if (!drawer.contains(before)) drawer.focus({ preventScroll: true });

    const onKeyDown = (event: KeyboardEvent) => {
      if (event.key === 'Escape') leave();
      if (event.key !== 'Tab') return;
      const elements = focusableIn(drawer);
      const first = elements[0] ?? drawer;
      const last = elements.at(-1) ?? drawer;
      const focused = document.activeElement;
      const leaving =
        !drawer.contains(focused) ||
        (event.shiftKey ? focused === first || focused === drawer : focused === last);
      if (!leaving) return;
      event.preventDefault();
      (event.shiftKey ? last : first).focus();
    };

    const stopListening = ignoreDraggedClicks(drawer);
    document.addEventListener('keydown', onKeyDown);
    return () => {
      stopListening();
      document.removeEventListener('keydown', onKeyDown);
      before?.focus({ preventScroll: true });
    };
  }, [drawerRef, visible]);
}

/**
 * The drag gesture captures the mouse, so a button on which a drag began would count as clicked
 * wherever the drag ends.
 */
function ignoreDraggedClicks(drawer: HTMLElement) {
  let start = { x: 0, y: 0 };
  const onPointerDown = ({ clientX: x, clientY: y }: PointerEvent) => {
    start = { x, y };
  };
  const onClick = (event: MouseEvent) => {
    // A key press clicks too, with no pointer and a detail of 0.
    const way = Math.hypot(event.clientX - start.x, event.clientY - start.y);
    if (event.detail && way > LONGEST_CLICK) event.stopPropagation();
  };
  drawer.addEventListener('pointerdown', onPointerDown, true);
  drawer.addEventListener('click', onClick, true);
  return () => {
    drawer.removeEventListener('pointerdown', onPointerDown, true);
    drawer.removeEventListener('click', onClick, true);
  };
}
