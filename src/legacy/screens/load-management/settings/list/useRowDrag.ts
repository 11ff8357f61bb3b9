/*
 * Lets a row be dragged by a pan gesture while other rows slide aside, with the state in shared
 * values. The held row writes the new slots into kizItemPositions, and the reaction in each other
 * row sees its own slot change there and animates its top. onBegin must come first, since onUpdate
 * and onFinalize rely on the grip, the starting slot and the selection that it stores.
 */
import { Gesture } from 'react-native-gesture-handler';
import type Animated from 'react-native-reanimated';
import {
  type AnimatedRef,
  type SharedValue,
  scrollTo,
  useAnimatedReaction,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { COMPONENT_HEIGHT } from '../constants';
import type { Positions } from '../priorities';
import {
  clamp,
  type Geometry,
  moveRow,
  placeOfDraggedRow,
  scrollStep,
  topOfSlot,
} from './geometry';

const FOLLOW = { mass: 0.05 };
const MAKE_WAY = { duration: 200 };

/** What the rows of a list share on the UI thread. */
export interface AnimatedProps {
  kizItemPositions: SharedValue<Positions>;
  breakerSelected: SharedValue<string>;
  scrollY: SharedValue<number>;
  listHeight: SharedValue<number>;
  scrollViewRef: AnimatedRef<Animated.ScrollView>;
}

interface Row {
  spaceId: string;
  position: number;
  enableGesture: boolean;
  geometry: Geometry;
  onDrop: (spaceId: string) => void;
}

/** A row follows the finger on its handle, or makes way for another. Only the drop reaches React. */
export function useRowDrag(
  { spaceId, position, enableGesture, geometry, onDrop }: Row,
  { kizItemPositions, breakerSelected, scrollY, listHeight, scrollViewRef }: AnimatedProps,
) {
  const top = useSharedValue(topOfSlot(position, geometry));
  const isSelected = useSharedValue(false);
  const initialPosition = useSharedValue(0);
  /** Where in the row the finger holds it, and where on the screen the list begins. */
  const grip = useSharedValue({ inRow: 0, listTop: 0 });

  useAnimatedReaction(
    () => kizItemPositions.get()[spaceId],
    (slot, before) => {
      // The held row gets its top from onUpdate, so a change of its own slot mustn't start a
      // second animation against the finger.
      if (slot === undefined || slot === before || isSelected.get()) return;
      const place = topOfSlot(slot, geometry);
      // On the first run before is null, and a row that already stands in its place has nothing to
      // animate.
      if (place !== top.get() || before !== null) top.set(withTiming(place, MAKE_WAY));
    },
  );

  const gesture = Gesture.Pan()
    .enabled(enableGesture)
    // Before the list takes the finger for scrolling.
    .minDistance(1)
    .onBegin(({ y, absoluteY }) => {
      // The bracket is the finger's height within the visible list. With top 300, y 20 and scrollY
      // 100 that is 220, so an absoluteY of 370 puts the list's start at 150.
      grip.set({ inRow: y, listTop: absoluteY - (top.get() + y - scrollY.get()) });
      initialPosition.set(kizItemPositions.get()[spaceId] ?? 0);
      isSelected.set(true);
      breakerSelected.set(spaceId);
    })
    .onUpdate(({ absoluteY }) => {
      const from = kizItemPositions.get()[spaceId];
      if (breakerSelected.get() !== spaceId || from === undefined) return;
      const { inRow, listTop } = grip.get();
      const finger = absoluteY - listTop;

      const step = scrollStep(finger, listHeight.get());
      if (step !== 0) {
        // The further the finger is past an edge, the bigger the step. If the content is shorter
        // than the list, the upper bound is negative and clamp gives 0.
        scrollY.set(clamp(scrollY.get() + step, 0, geometry.contentHeight - listHeight.get()));
        scrollTo(scrollViewRef, 0, scrollY.get(), false);
      }

      // Uses scrollY after the step above, so the row stays under the finger while the list
      // scrolls.
      const place = placeOfDraggedRow(scrollY.get() + finger - inRow + COMPONENT_HEIGHT, geometry);
      top.set(withSpring(place.top, FOLLOW));
      if (place.slot !== from) {
        kizItemPositions.set(moveRow(kizItemPositions.get(), from, place.slot));
      }
    })
    .onFinalize(() => {
      // A touch that never became a drag ends here too; its slot is unchanged, so onDrop isn't
      // called.
      if (!isSelected.get()) return;
      const slot = kizItemPositions.get()[spaceId] ?? 0;
      top.set(topOfSlot(slot, geometry));
      isSelected.set(false);
      breakerSelected.set('');
      if (slot !== initialPosition.get()) scheduleOnRN(onDrop, spaceId);
    });

  return { gesture, top, isSelected };
}
