import { useEffect, useEffectEvent } from 'react';
import { View, type ViewStyle } from 'react-native';
import { followDrags } from '@/platform/browserDrag';
import { nearestPage } from './pageOffsets';
import type { Paging, Snapping } from './useSnapping';

/** The shortest drag with the mouse that turns the page. */
const SHORTEST_TURN = 40;
/** How long the pager waits after a glide was cut short: a browser ignores one that begins sooner. */
const SETTLE_AFTER = 100;
const SNAP_TYPE = 'x mandatory';
const KEYS: Record<string, number> = {
  ArrowLeft: -1,
  ArrowRight: 1,
  Home: Number.NEGATIVE_INFINITY,
  End: Number.POSITIVE_INFINITY,
};

const mark = {
  position: 'absolute',
  top: 0,
  width: 1,
  height: 1,
  scrollSnapAlign: 'start',
  scrollSnapStop: 'always',
} as ViewStyle;

/** A browser snaps to marks in the content after a touch or the wheel. This adds mouse drags and keys. */
export function useSnapping(paging: Paging): Snapping {
  const { scroller, offsets, name, isEnabled, turn, goToPage, settle } = paging;
  const turnPages = useEffectEvent(turn);
  const showPage = useEffectEvent(goToPage);
  const settleFrom = useEffectEvent(settle);
  const endDrag = useEffectEvent((start: number, distance: number) => {
    const direction = Math.abs(distance) < SHORTEST_TURN ? 0 : -Math.sign(distance);
    const from = nearestPage(offsets, start);
    const reached = nearestPage(offsets, start - distance);
    goToPage(reached === from ? from + direction : reached);
  });

  useEffect(() => {
    const element: HTMLElement | undefined = scroller.current?.getScrollableNode();
    if (!element || !isEnabled) return;
    const listening = new AbortController();
    const { signal } = listening;
    const snapAgain = () => element.style.setProperty('scroll-snap-type', SNAP_TYPE);
    let start = 0;
    let isDragged = false;
    let settling: ReturnType<typeof setTimeout> | undefined;

    snapAgain();
    // Around a pager as wide as the screen, the ring of the focus would lie outside.
    element.style.outlineOffset = '-2px';
    followDrags(
      element,
      {
        axis: 'x',
        begins() {
          start = element.scrollLeft;
          isDragged = true;
          // Snapping would pull the page back from under the mouse. The next touch, wheel or key
          // turns it on again: any sooner, it would cut the glide to the page short.
          element.style.setProperty('scroll-snap-type', 'none');
          return true;
        },
        // The element's `scrollTo` is the scroll view's own, which knows no `left`.
        onMove(distance) {
          element.scrollLeft = start - distance;
        },
        onEnd(distance) {
          isDragged = false;
          endDrag(start, distance);
        },
      },
      signal,
    );
    for (const type of ['touchstart', 'wheel', 'keydown']) {
      window.addEventListener(type, snapAgain, { signal, passive: true, capture: true });
    }

    const onKeyDown = (event: KeyboardEvent) => {
      const pages = KEYS[event.key];
      const isForAnother = (event.target as Element).closest('input, textarea, [role=slider]');
      if (!pages || isForAnother || event.altKey || event.metaKey) return;
      event.preventDefault();
      turnPages(pages);
    };
    // The keyboard or a screen reader has gone to something on another page: show all of that page.
    const onFocus = ({ target }: FocusEvent) => {
      const pages = [...(element.firstElementChild?.children ?? [])];
      const page = pages.findIndex((one) => one.contains(target as Node));
      if (page >= 0 && (target as Element).matches(':focus-visible')) showPage(page);
    };
    // A scroll that brings an element into view cuts a glide short, and the browser doesn't snap
    // after that. So the pager moves on to a page by itself.
    const onScrollEnd = () => {
      const x = element.scrollLeft;
      clearTimeout(settling);
      settling = setTimeout(() => {
        if (!isDragged && element.clientWidth && element.scrollLeft === x) settleFrom(x);
      }, SETTLE_AFTER);
    };
    element.addEventListener('scrollend', onScrollEnd, { signal });
    element.addEventListener('keydown', onKeyDown, { signal });
    element.addEventListener('focusin', onFocus, { signal });
    return () => {
      listening.abort();
      clearTimeout(settling);
    };
  }, [scroller, isEnabled]);

  return {
    scrollerProps: { role: 'group', 'aria-label': name, tabIndex: isEnabled ? 0 : -1 },
    // biome-ignore lint/suspicious/noArrayIndexKey: a mark stands for its place in the row.
    marks: offsets.map((left, page) => <View key={page} style={[mark, { left }]} />),
  };
}
