/*
 * Carries a copy of the tapped card to the top of its destination column and then saves the move.
 * The board's move mounts the flight, whose steps follow each other by timers and animation
 * callbacks: take-off, carry, landing, zoom back, save. The tilt belongs to the flight alone, but
 * the zoom and the card's height are shared values of the animation context, so the columns shrink
 * along with it. Leaving early skips the remaining steps except the save.
 */
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { haptics } from '@/platform/haptics';
import { ModalHandler } from '@/shell/modals';
import { useAnimationContext, useBoard } from '../animationContext';
import type { Move } from '../board';
import { CircuitCard } from '../cards/CircuitCard';
import { FIRST_SLOT_Y, utilsObject } from '../layout';
import { useMutationContext } from '../mutationContext';
import { changePriorityPositions, columnToIndex } from '../positions';
import {
  ON_ANIMATION_SCALE,
  ON_ANIMATION_SCALE_DELAY,
  ON_ANIMATION_SCALE_DURATION,
  ON_HORIZONTAL_SCROLL_DELAY,
  ON_TRANSLATION_ANIMATION_DELAY,
  ON_TRANSLATION_ANIMATION_DURATION,
  SAFETY_ANIMATION_DELAY,
} from '../timing';
import { ownLayer } from './ownLayer';

const TILT_DEGREES = 6;
const TILT = { delay: utilsObject.animationsTiming.scaleAnimationDelay, duration: 150 };
const ZOOM = { delay: ON_ANIMATION_SCALE_DELAY, duration: ON_ANIMATION_SCALE_DURATION };
const CARRY = {
  delay: ON_TRANSLATION_ANIMATION_DELAY,
  duration: ON_TRANSLATION_ANIMATION_DURATION,
};

/**
 * `onEnd` is skipped if the animation is cancelled, for example by a newer value, so a broken-off
 * step doesn't start the next one. The callback of withTiming runs on the UI thread, hence the hop
 * back to the React Native thread.
 */
const glide = (to: number, { delay, duration }: typeof ZOOM, onEnd?: () => void) =>
  withDelay(
    delay,
    withTiming(to, { duration }, (finished) => {
      if (finished && onEnd) scheduleOnRN(onEnd);
    }),
  );

/** The copy of a tapped card that is carried to the top of its new column. */
export function FloatingSpace() {
  const move = useBoard((state) => state.move);
  return move && <Flight move={move} />;
}

function Flight({ move }: { move: Move }) {
  const { board, horizontalScrollViewRef, columns, scaleAnimatedValue, modalPositionY } =
    useAnimationContext();
  const mutations = useMutationContext();
  const visible = useBoard((state) => state.modalVisible);
  const modalRotation = useSharedValue(0);
  const { spaceId, destinationPriority, positionsBefore } = move;
  const { verticalScrollViewRef } = columns[destinationPriority];

  // This is called after the zoom and again on unmount. The first check drops a move that the
  // board no longer holds, the second one that is already being saved, so the same move isn't sent
  // twice.
  const save = () => {
    const { move: current, isLoading } = board.getState();
    if (current === move && !isLoading) mutations.updatePriority(move);
  };
  const showDestination = () =>
    horizontalScrollViewRef.current?.goToPage(columnToIndex[destinationPriority]);

  // The real card takes its new place at the moment the copy arrives above it. Positions are
  // computed from `positionsBefore`, as in the mutation, so both arrive at the same board. The
  // save waits for the end of the zoom.
  const land = () => {
    const spacesPosition = changePriorityPositions(positionsBefore, spaceId, destinationPriority);
    board.setState({ spacesPosition });
    modalRotation.set(glide(0, TILT));
    scaleAnimatedValue.set(glide(1, ZOOM, save));
  };
  const takeOff = () => {
    // The brownout warning may still be open: its buttons start a move, too.
    ModalHandler.close();
    // Shows the copy, which is transparent until now, and locks the pager.
    board.setState({ modalVisible: true });
    haptics.impactMedium();
    // The card lands in the first slot. If the destination column stayed scrolled down, that slot
    // would not be at FIRST_SLOT_Y, where the carry ends.
    verticalScrollViewRef.current?.scrollTo({ y: 0, animated: true });
    modalRotation.set(glide(1, TILT));
    scaleAnimatedValue.set(glide(ON_ANIMATION_SCALE, ZOOM));
    modalPositionY.set(glide(FIRST_SLOT_Y, CARRY, land));
  };

  // As an effect event, this can use the current props and values without being a dependency, so a
  // later render doesn't restart the flight.
  const fly = useEffectEvent(() => {
    const timers = [
      setTimeout(takeOff, SAFETY_ANIMATION_DELAY),
      setTimeout(showDestination, SAFETY_ANIMATION_DELAY + ON_HORIZONTAL_SCROLL_DELAY),
    ];
    // The timers go first, so no take-off can follow the unmount. Saving before the landing is
    // fine, as the mutation works out the new positions itself.
    return () => {
      for (const timer of timers) clearTimeout(timer);
      // If the user leaves the screen during the animation, the move is saved all the same.
      save();
    };
  });
  useEffect(() => fly(), []);

  // The rotation value runs from 0 to 1 and is a share of the full tilt: 0.5 gives 3 degrees.
  const flight = useAnimatedStyle(() => ({
    transform: [
      { translateX: -1 },
      { translateY: modalPositionY.get() },
      { rotate: `${modalRotation.get() * TILT_DEGREES}deg` },
    ],
  }));
  return (
    <Animated.View
      aria-hidden
      style={[styles.card, ownLayer, { opacity: visible ? 1 : 0 }, flight]}
      testID="floating-space"
    >
      <CircuitCard {...move.currentAnimatedSpace} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  card: { position: 'absolute', top: 0, alignSelf: 'center', pointerEvents: 'none' },
});
