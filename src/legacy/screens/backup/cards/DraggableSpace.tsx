/*
 * Places a circuit's card at its slot in a column and turns presses on its two halves into moves.
 * The outer part animates the vertical position whenever the index changes. The inner part reads
 * the card's content, draws it, and lays two pressable halves over it that hand their step to
 * `useTap`. It also follows the board: the card turns invisible while the floating card stands in
 * for it, and takes the focus once its change has been settled.
 */
import { type PropsWithChildren, useEffect, useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSequence,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { moveFocusTo } from '@/platform/focus';
import type { SpaceOffGridPriority } from '@/store/enums';
import { buildTranslate } from '@/texts/legacy';
import { useAnimationContext, useBoard } from '../animationContext';
import { BucketData } from '../bucketData';
import { CARD_RADIUS, utilsObject } from '../layout';
import { columnBeside, type Step } from '../positions';
import type { Charge } from '../scenario/charge';
import { CircuitCard } from './CircuitCard';
import { type Card, useCard } from './useCard';
import { useTap } from './useTap';

const SLIDE_DURATION = 400;
const JUMP_DELAY = 150;
/**
 * -1 is the left half and 1 the right; the halves are rendered in this order.
 */
const STEPS: Step[] = [-1, 1];

const translate = buildTranslate('screens.BackupPriorities.spoken');

interface CardProps {
  spaceId: string;
  column: SpaceOffGridPriority;
  selectedCharge: Charge;
}

/** A circuit's card in its column. A tap on one half moves it a column to that side. */
export const DraggableSpace = ({
  index,
  spaceId,
  column,
  selectedCharge,
}: CardProps & { index: number }) => (
  <Slot index={index}>
    <TappableCard spaceId={spaceId} column={column} selectedCharge={selectedCharge} />
  </Slot>
);

function Slot({ index, children }: PropsWithChildren<{ index: number }>) {
  const { board } = useAnimationContext();
  const { y } = utilsObject.circuitCardPosition.getPositionByOrder(index);
  // Starts at the slot itself, so a newly mounted card doesn't slide in from the top.
  const offset = useSharedValue(y);
  // The flag is read from the board when the effect runs, not subscribed to, so a change of the
  // flag alone starts no animation. A jump waits 150 ms and then takes no time; a slide takes 400
  // ms.
  useEffect(() => {
    offset.set(
      board.getState().disableAnimation
        ? withDelay(JUMP_DELAY, withTiming(y, { duration: 0 }))
        : withTiming(y, { duration: SLIDE_DURATION }),
    );
  }, [y, offset, board]);
  const place = useAnimatedStyle(() => ({ transform: [{ translateY: offset.get() }] }));
  return <Animated.View style={[styles.slot, place]}>{children}</Animated.View>;
}

function TappableCard({ spaceId, column, selectedCharge }: CardProps) {
  const card = useCard(spaceId, selectedCharge);
  // Only `opacity` is set to 0, so the card keeps its place in the layout while it can't be seen.
  const isFloating = useBoard((state) => state.modalVisible && state.move?.spaceId === spaceId);

  const opacity = useSharedValue(1);
  const sideways = useSharedValue(0);
  const feedback = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    transform: [{ translateX: sideways.get() }],
  }));
  // 5px to the right, 5px to the left, then a spring back to rest, which leaves the offset at 0
  // for the next shake.
  const shake = () => {
    const swing = { duration: 100 };
    sideways.set(withSequence(withTiming(5, swing), withTiming(-5, swing), withSpring(0)));
  };
  const tap = useTap(spaceId, card, shake);

  // The keyboard and a screen reader stop only at halves that lead somewhere, and once at a card
  // that can't be moved.
  const ways = STEPS.filter((step) => columnBeside(column, step));
  // A card in LOW has the ways -1 and 1; locked, it keeps only -1. In HIGH the single way is 1.
  const stops = isLocked(card) ? ways.slice(0, 1) : ways;
  const firstStop = useRef<View>(null);
  const wasLastMoved = useBoard((state) => state.lastMovedSpaceId === spaceId);
  // Runs when the card becomes the last moved one, and also on mount, which covers a card that is
  // mounted in its new column. `startMove` clears the id, so moving the same card twice focuses it
  // twice.
  useEffect(() => {
    if (wasLastMoved) moveFocusTo(firstStop.current);
  }, [wasLastMoved]);

  // The drawn card is hidden from screen readers, because the halves on top of it carry the spoken
  // labels.
  return (
    <View style={isFloating && styles.unseen} testID="backup-priorities-card-tap-gesture-handler">
      <Animated.View aria-hidden style={feedback}>
        <CircuitCard {...card} />
      </Animated.View>
      <View style={styles.halves}>
        {STEPS.map((step) => (
          <Pressable
            key={step}
            ref={step === stops[0] ? firstStop : undefined}
            {...(stops.includes(step)
              ? { role: 'button', 'aria-label': describe(card, column, step) }
              : unspoken)}
            onPressIn={() => opacity.set(0.8)}
            onPressOut={() => opacity.set(1)}
            onPress={() => tap(step)}
            style={styles.half}
          />
        ))}
      </View>
    </View>
  );
}

/**
 * Such a half still takes touches, so that a tap towards a missing column can be answered with a
 * shake.
 */
const unspoken = { accessible: false, 'aria-hidden': true, tabIndex: -1 } as const;

/**
 * Disabled without a reason doesn't count as locked: `answerTap` lets such a card move too.
 */
const isLocked = ({ enable, disabledReason }: Card) => !enable && Boolean(disabledReason);

/**
 * For a LOW card and step -1 with the time 2h 5m, this gives the move to the HIGH column's title,
 * then the loss of 2h 5m. An unknown time, or a disabled card, leaves just the move.
 */
function describe(card: Card, column: SpaceOffGridPriority, step: Step) {
  const name = card.spaceName;
  const target = columnBeside(column, step);
  if (!target || isLocked(card)) return translate('locked', { name });
  const move = translate('move', { name, column: BucketData[target].title });
  const time = step < 0 ? card.previousPriorityEstimation : card.nextPriorityEstimation;
  if (!time || !card.enable) return move;
  return `${move}, ${translate(step < 0 ? 'loss' : 'gain', { time })}`;
}

const styles = StyleSheet.create({
  slot: { position: 'absolute', top: 0 },
  unseen: { opacity: 0 },
  halves: { ...StyleSheet.absoluteFill, flexDirection: 'row' },
  half: { flex: 1, borderRadius: CARD_RADIUS },
});
