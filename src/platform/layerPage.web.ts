import { ignoreDraggedClicks } from './browserDrag';
import type * as phone from './layerPage';

const FOCUSABLE = 'a[href], button, input, select, textarea, [tabindex]';

const elementOf = ({ root }: phone.PageLayer) => (root instanceof HTMLElement ? root : undefined);

/** All that the page draws before an element. Toasts and banners come after, and stay in reach. */
function drawnBefore(element: Element | null): Element[] {
  if (!element?.parentElement || element === document.body) return [];
  const siblings = [...element.parentElement.children];
  return [...siblings.slice(0, siblings.indexOf(element)), ...drawnBefore(element.parentElement)];
}

let covered: Element[] = [];

export const coverPage: typeof phone.coverPage = (layers) => {
  for (const element of covered) element.removeAttribute('inert');
  covered = [];
  const blocking = layers.findLastIndex(({ blocks }) => blocks);
  if (blocking < 0) return;
  const below = layers.slice(0, blocking).flatMap((layer) => elementOf(layer) ?? []);
  const inReach = layers.slice(blocking).flatMap((layer) => elementOf(layer) ?? []);
  covered = [...below, ...drawnBefore(inReach[0] ?? null)].filter(
    (element) => !element.hasAttribute('inert') && !inReach.some((one) => element.contains(one)),
  );
  for (const element of covered) element.setAttribute('inert', '');
};

export const holdFocus: typeof phone.holdFocus = (layer, isTopmost) => {
  const dialog = elementOf(layer)?.querySelector<HTMLElement>('[role=dialog]');
  // A window is React Native's own modal, which sees to the keyboard itself.
  if (!dialog || layer.kind === 'window') return () => {};
  const focusedBefore = document.activeElement as HTMLElement | null;

  // A sheet is hidden until its slide begins, and what is hidden takes no focus.
  const takeFocus = () => {
    if (dialog.contains(document.activeElement)) return;
    if (isTopmost()) dialog.focus({ preventScroll: true });
    nextFrame = requestAnimationFrame(takeFocus);
  };
  let nextFrame = requestAnimationFrame(takeFocus);
  // The page gets the focus when the focused element goes, as when a sheet opens over another.
  const regainFocus = () => {
    cancelAnimationFrame(nextFrame);
    nextFrame = requestAnimationFrame(() => {
      if (document.activeElement === document.body) takeFocus();
    });
  };

  const onKeyDown = (event: KeyboardEvent) => {
    if (!isTopmost() || event.defaultPrevented) return;
    if (event.key === 'Tab' && layer.blocks) keepTabInside(dialog, event);
    if (event.key === 'Escape') {
      // Marks the press as used: the layer beneath hears it too, and is the topmost by then.
      event.preventDefault();
      // A window beneath would close at the release of the key.
      document.addEventListener('keyup', (up) => up.stopPropagation(), {
        capture: true,
        once: true,
      });
      layer.onEscape();
    }
  };
  const listening = new AbortController();
  const { signal } = listening;
  document.addEventListener('keydown', onKeyDown, { signal, capture: true });
  dialog.addEventListener('focusout', regainFocus, { signal });
  ignoreDraggedClicks(dialog, signal);
  nameAfterHeading(dialog, signal);

  return () => {
    cancelAnimationFrame(nextFrame);
    listening.abort();
    focusedBefore?.focus({ preventScroll: true });
  };
};

function keepTabInside(dialog: HTMLElement, event: KeyboardEvent) {
  const stops = [...dialog.querySelectorAll<HTMLElement>(FOCUSABLE)].filter(
    (element) => element.tabIndex >= 0 && !element.hasAttribute('disabled') && element.offsetParent,
  );
  const first = stops[0] ?? dialog;
  const last = stops.at(-1) ?? dialog;
  const focused = document.activeElement;
  const isLeaving =
    !dialog.contains(focused) ||
    (event.shiftKey ? focused === first || focused === dialog : focused === last);
  if (!isLeaving) return;
  event.preventDefault();
  (event.shiftKey ? last : first).focus();
}

let headings = 0;

/** A dialog that was given no name goes by its first heading, which may come late or be replaced. */
function nameAfterHeading(dialog: HTMLElement, signal: AbortSignal) {
  const name = () => {
    const heading = !dialog.ariaLabel && dialog.querySelector('[role=heading]');
    if (!heading) return dialog.removeAttribute('aria-labelledby');
    heading.id ||= `dialog-heading-${++headings}`;
    dialog.setAttribute('aria-labelledby', heading.id);
  };
  name();
  const changes = new MutationObserver(name);
  changes.observe(dialog, { childList: true, subtree: true, attributeFilter: ['aria-label'] });
  signal.addEventListener('abort', () => changes.disconnect());
}
