/*
 * Turns a pan on one row into a drag, through shared values that every row of the list reads. The
 * gesture writes `hold`, each move goes on to `follow`, which sets `heldTop` and reorders `slots`,
 * and a reaction in each row turns these into its own `top`. The drawn style depends on `top` and
 * `isHeld`, so a move needs no render.
 */
import type { PanGesture } from 'react-native-gesture-handler';
import {
  useAnimatedReaction,
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { placeOf, type Slot, topOf } from './places';
import type { ListDrag } from './useListDrag';

const MAKE_WAY = { duration: 200 };
const AT_THE_TOP = { position: 'absolute', top: 0, left: 0, right: 0 } as const;

export type Row = {
  slot: Slot;
  /** Where the row is drawn before anything has moved. */
  firstTop: number;
  heldScale?: number;
  onLift?: () => void;
  /** Called without a place when the system has cancelled the drag. */
  onDrop: (place?: number) => void;
};

/** Lets a row follow the finger, in gestures that went through `dragging`, and make way for other rows. */
export function useRowDrag(
  { slots, hold, heldTop, scrolled, follow, setIsDragging }: ListDrag,
  { slot: { key, span }, firstTop, heldScale = 1, onLift, onDrop }: Row,
) {
  const top = useSharedValue(firstTop);
  const pressedAt = useSharedValue(0);
  const isHeld = useDerivedValue(() => hold.get()?.key === key);

  // The held row takes its height from `heldTop`, the others from the spans above them. On release
  // the source changes: with spans of 60, a row let go at 75 in place 1 glides to 60.
  useAnimatedReaction(
    () => (hold.get()?.key === key ? heldTop.get() : topOf(slots.get(), key)),
    (next, before) => {
      // No timing here, or the row would lag behind the finger.
      if (hold.get()?.key === key) top.set(next);
      else if (next !== before) top.set(withTiming(next, MAKE_WAY));
    },
  );

  const lift = () => {
    setIsDragging(true);
    onLift?.();
  };
  const drop = (place?: number) => {
    // Both updates belong in one callback, so that React can batch them and `slots` is reset to
    // the order after the drop, not the one before it.
    setIsDragging(false);
    onDrop(place);
  };

  const dragging = (pan: PanGesture) =>
    pan
      .onBegin(({ absoluteY }) => {
        'worklet';
        // Taken at the first touch, so the distance covered before the pan starts counts too.
        pressedAt.set(absoluteY);
      })
      .onStart(() => {
        'worklet';
        // A second finger lifts no second row.
        if (hold.get()) return;
        // Set before `hold`, because the row reads `heldTop` as soon as it is held and would
        // otherwise jump to where the last drag ended.
        heldTop.set(top.get());
        // Kept without the scroll offset: a row at 180 in a list scrolled by 100 gets 80, and
        // after scrolling to 130 `follow` adds the 130 back.
        hold.set({ key, span, from: top.get() - scrolled.get(), way: 0 });
        scheduleOnRN(lift);
      })
      .onUpdate(({ absoluteY }) => {
        'worklet';
        const held = hold.get();
        // A pan that lifted nothing must not move the row that another finger holds.
        if (held?.key !== key) return;
        hold.set({ ...held, way: absoluteY - pressedAt.get() });
        follow();
      })
      .onEnd((_event, isReleased) => {
        'worklet';
        if (hold.get()?.key !== key) return;
        hold.set(undefined);
        // `follow` has already reordered `slots`, so the row's place there is where it was
        // dropped.
        scheduleOnRN(drop, isReleased ? placeOf(slots.get(), key) : undefined);
      });

  const place = useAnimatedStyle(() => ({
    zIndex: isHeld.get() ? 1 : 0,
    transform: [{ translateY: top.get() }, { scale: isHeld.get() ? heldScale : 1 }],
  }));

  return { dragging, isHeld, rowStyle: [AT_THE_TOP, place] };
}
