import { useEffect, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import type Animated from 'react-native-reanimated';
import {
  type AnimatedRef,
  scrollTo,
  useAnimatedReaction,
  useAnimatedScrollHandler,
  useFrameCallback,
  useSharedValue,
} from 'react-native-reanimated';
import { moveTo, placeAt, placeOf, reachOf, type Slot, topOf } from './places';

/** A row held this near to an end of the visible list scrolls it, faster the nearer it is. */
const SCROLL_ZONE = 50;
const TOP_SCROLL_SPEED = 0.6; // points a millisecond

type Hold = {
  key: string;
  span: number;
  /** The row's upper edge when it was lifted, less what the list had been scrolled by then. */
  from: number;
  /** How far the finger has moved since then. */
  way: number;
};

type List = {
  scrollView: AnimatedRef<Animated.ScrollView>;
  /** The rows in their order before a drag. They return to it unless the drop changes this list. */
  slots: Slot[];
};

/** What the rows of a list share on the UI thread. */
export type ListDrag = ReturnType<typeof useListDrag>['drag'];

const spanOf = (slots: Slot[]) => slots.reduce((sum, { span }) => sum + span, 0);

function clamp(value: number, least: number, most: number): number {
  'worklet';
  return Math.max(least, Math.min(value, most));
}

/**
 * A scrolling list whose rows are put in order by dragging; only lifting and dropping reach React.
 * `scrollProps` go on the scroll view, `rowsProps` on a child of it that holds the rows, and `drag`
 * to each row's `useRowDrag`.
 */
export function useListDrag({ scrollView, slots: restingSlots }: List) {
  const [isDragging, setIsDragging] = useState(false);
  const slots = useSharedValue(restingSlots);
  const hold = useSharedValue<Hold | undefined>(undefined);
  const heldTop = useSharedValue(0);
  const scrolled = useSharedValue(0);
  const visibleHeight = useSharedValue(0);
  const contentHeight = useSharedValue(0);
  const rowsTop = useSharedValue(0);
  const totalSpan = spanOf(restingSlots);

  useEffect(() => {
    if (!isDragging) slots.set(restingSlots);
  }, [restingSlots, isDragging, slots]);

  const onScroll = useAnimatedScrollHandler(({ contentOffset }) => {
    if (!hold.get()) scrolled.set(contentOffset.y);
  });

  /** Puts the held row under the finger, and the others out of its way. */
  const follow = () => {
    'worklet';
    const held = hold.get();
    if (!held) return;
    const reach = reachOf(slots.get(), held.key);
    const wanted = held.from + held.way + scrolled.get();
    const top = clamp(wanted, reach.top, reach.bottom - held.span);
    heldTop.set(top);
    const from = placeOf(slots.get(), held.key);
    const to = placeAt(slots.get(), held.key, top);
    if (from !== to) slots.set(moveTo(slots.get(), from, to));
  };
  useAnimatedReaction(() => scrolled.get(), follow);

  const scrolling = useFrameCallback(({ timeSincePreviousFrame }) => {
    const held = hold.get();
    if (!held?.way) return;
    const top = rowsTop.get() + held.from + held.way;
    const room = held.way < 0 ? top : visibleHeight.get() - top - held.span;
    if (room >= SCROLL_ZONE) return;
    const speed = Math.sign(held.way) * TOP_SCROLL_SPEED * Math.min(1, 1 - room / SCROLL_ZONE);
    const end = contentHeight.get() - visibleHeight.get();
    scrolled.set(clamp(scrolled.get() + speed * (timeSincePreviousFrame ?? 0), 0, end));
    scrollTo(scrollView, 0, scrolled.get(), false);
  }, false);
  useEffect(() => scrolling.setActive(isDragging), [scrolling, isDragging]);

  /** Scrolls to a row that a key or a screen reader moves, with room for one more row below it. */
  const scrollAlong = (from: number, to: number) => {
    const row = restingSlots[from];
    if (!row) return;
    const top = rowsTop.get() + topOf(moveTo(restingSlots, from, to), row.key);
    const y = clamp(scrolled.get(), top + 2 * row.span - visibleHeight.get(), top);
    // Not animated: a browser ends a smooth scroll when the focused row moves among its siblings.
    scrollView.current?.scrollTo({ y, animated: false });
  };

  return {
    isDragging,
    scrollAlong,
    drag: { slots, hold, heldTop, scrolled, follow, setIsDragging },
    scrollProps: {
      onScroll,
      scrollEventThrottle: 16,
      onLayout: ({ nativeEvent }: LayoutChangeEvent) =>
        visibleHeight.set(nativeEvent.layout.height),
      onContentSizeChange: (_width: number, height: number) => contentHeight.set(height),
    },
    rowsProps: {
      style: { height: totalSpan },
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => rowsTop.set(nativeEvent.layout.y),
    },
  };
}
