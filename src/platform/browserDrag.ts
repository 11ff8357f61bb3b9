const LONGEST_CLICK = 10;

/** A dragged button stays under the mouse, so the browser takes the end of the drag for a click. */
export function ignoreDraggedClicks(element: HTMLElement, signal: AbortSignal): void {
  let start = { x: 0, y: 0 };
  const onPointerDown = ({ clientX: x, clientY: y }: PointerEvent) => {
    start = { x, y };
  };
  const onClick = (event: MouseEvent) => {
    // A key press clicks too, with no pointer and a detail of 0.
    const way = Math.hypot(event.clientX - start.x, event.clientY - start.y);
    if (event.detail && way > LONGEST_CLICK) event.stopPropagation();
  };
  element.addEventListener('pointerdown', onPointerDown, { signal, capture: true });
  element.addEventListener('click', onClick, { signal, capture: true });
}

interface Drag {
  axis: 'x' | 'y';
  /** Whether a finger drags too. If not, the browser scrolls by touch as usual. */
  byTouch?: boolean;
  /** Called once for each drag along the axis, with its distance so far. False ignores the drag. */
  begins: (distance: number, target: Element) => boolean;
  onMove: (distance: number) => void;
  /** The distance is 0 when the browser has cancelled the drag. */
  onEnd: (distance: number) => void;
}

type Point = { clientX: number; clientY: number };

/** Follows drags that begin on the element, until the signal aborts. */
export function followDrags(element: HTMLElement, drag: Drag, signal: AbortSignal): void {
  let press: { start: Point; target: Element; distance?: number } | undefined;

  const begin = (start: Point | undefined, { target }: Event) => {
    const isOurs = target instanceof Element && !target.closest('input, textarea, [role=slider]');
    press = start && isOurs ? { start, target } : undefined;
  };
  const move = (point: Point | undefined, event: Event) => {
    if (!press || !point) return;
    const x = point.clientX - press.start.clientX;
    const y = point.clientY - press.start.clientY;
    const [along, across] = drag.axis === 'x' ? [x, y] : [y, x];
    if (press.distance === undefined) {
      if (Math.hypot(x, y) <= LONGEST_CLICK) return;
      if (Math.abs(across) > Math.abs(along) || !drag.begins(along, press.target)) {
        press = undefined;
        return;
      }
    }
    if (event.cancelable) event.preventDefault();
    window.getSelection()?.removeAllRanges();
    press.distance = along;
    drag.onMove(along);
  };
  const end = ({ type }: Event) => {
    const distance = press?.distance;
    press = undefined;
    if (distance !== undefined) drag.onEnd(type === 'touchcancel' ? 0 : distance);
  };

  const options = { signal, passive: false };
  element.addEventListener(
    'mousedown',
    (event) => begin(event.button === 0 ? event : undefined, event),
    options,
  );
  // The mouse may leave the element on its way.
  window.addEventListener('mousemove', (event) => move(event, event), options);
  window.addEventListener('mouseup', end, options);
  // Otherwise the browser would start a drag of its own with a picture or a selected text.
  element.addEventListener('dragstart', (event) => event.preventDefault(), options);
  ignoreDraggedClicks(element, signal);

  if (!drag.byTouch) return;
  element.addEventListener(
    'touchstart',
    (event) => event.touches.length === 1 && begin(event.touches[0], event),
    { signal, passive: true },
  );
  element.addEventListener('touchmove', (event) => move(event.touches[0], event), options);
  element.addEventListener('touchend', end, options);
  element.addEventListener('touchcancel', end, options);
}
