import { type RefObject, useEffect, useRef } from 'react';
import { Keyboard, type KeyboardEvent, type ScrollView } from 'react-native';
import {
  Easing,
  type SharedValue,
  useAnimatedScrollHandler,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { keyboardEvents } from '@/core/utilities';

/** Counts quick calls, such as the taps of a hidden gesture. */
export function useTimeoutCount(
  target: number,
  onReached: () => void,
  resetAfter = 1000,
): () => void {
  const count = useRef(0);
  return () => {
    count.current += 1;
    if (count.current === 1) {
      setTimeout(() => {
        count.current = 0;
      }, resetAfter);
    }
    if (count.current === target) onReached();
  };
}

const KEYBOARD_SLIDE = { duration: 500, easing: Easing.bezier(0, 1, 1, 1) };

/** Lifts a view by the keyboard's height plus the offset while the keyboard is shown. */
export function useKeyboardAnimation(offset = 0) {
  const lift = useSharedValue(0);
  useEffect(() => {
    const [shownEvent, hiddenEvent] = keyboardEvents;
    const shown = Keyboard.addListener(shownEvent, ({ endCoordinates }: KeyboardEvent) =>
      lift.set(withTiming(-endCoordinates.height - offset, KEYBOARD_SLIDE)),
    );
    const hidden = Keyboard.addListener(hiddenEvent, () => lift.set(withTiming(0, KEYBOARD_SLIDE)));
    return () => {
      shown.remove();
      hidden.remove();
    };
  }, [lift, offset]);
  return useAnimatedStyle(() => ({ transform: [{ translateY: lift.get() }] }));
}

/** Each tab keeps its own scroll position; the common one follows the tab that is shown. */
export function useTabsScrollHandler(
  scrollRef: RefObject<Pick<ScrollView, 'scrollTo'> | null>,
  localScrollValue?: SharedValue<number>,
  commonScrollValue?: SharedValue<number>,
) {
  useEffect(() => {
    const y = localScrollValue?.get() ?? 0;
    commonScrollValue?.set(y);
    scrollRef.current?.scrollTo({ y, animated: false });
  }, [scrollRef, localScrollValue, commonScrollValue]);

  return useAnimatedScrollHandler(({ contentOffset }) => {
    localScrollValue?.set(contentOffset.y);
    commonScrollValue?.set(contentOffset.y);
  });
}

type AnimationPlayer = { resume: () => void };

/** Resumes the animations when the inputs change, because a player stops when its drawing changes. */
export function useResumeAnimation(
  inputs: readonly unknown[] = [],
  players: readonly RefObject<AnimationPlayer | null>[],
): void {
  useEffect(
    () => {
      for (const player of players) player.current?.resume();
    },
    // biome-ignore lint/correctness/useExhaustiveDependencies: the caller names what changes.
    inputs,
  );
}
