/*
 * Draws the spinner from one shared clock, `time`, which counts cycles from 0 to the number of
 * colours and then starts again. The rotation and the length of the arc are both worked out from
 * it on the UI thread, so they can't drift apart. React renders again just when the colour
 * changes.
 */
import { useEffect, useState } from 'react';
import Animated, {
  Easing,
  interpolate,
  ReduceMotion,
  useAnimatedProps,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import Svg, { Circle } from 'react-native-svg';
import { scheduleOnRN } from 'react-native-worklets';

const CYCLE_DURATION = 700;
const SHORTEST_ARC = 0.04;
/**
 * Both lengths are shares of the full circle.
 */
const LONGEST_ARC = 0.74;
const AnimatedCircle = Animated.createAnimatedComponent(Circle);

export type SpinnerProps = { size: number; thickness: number; colors: string[] };

/** An arc that grows and shrinks while it turns, each time in the next colour. */
export const Spinner = ({ size, thickness, colors }: SpinnerProps) => {
  const [cycle, setCycle] = useState(0);
  const time = useSharedValue(0);
  // A stroke lies half inside and half outside its circle, so this keeps the outer edge within
  // `size`.
  const radius = (size - thickness) / 2;
  const circumference = 2 * Math.PI * radius;
  const count = colors.length;

  useEffect(() => {
    // A repeat starts over from the value it began with. Without this reset, a change of `count`
    // would make it start from the middle of a cycle.
    time.set(0);
    time.set(
      withRepeat(
        withTiming(count, {
          duration: count * CYCLE_DURATION,
          easing: Easing.linear,
          // Without its motion a spinner says nothing.
          reduceMotion: ReduceMotion.Never,
        }),
        -1,
      ),
    );
  }, [time, count]);

  useAnimatedReaction(
    () => Math.floor(time.get()) % count,
    (current, previous) => {
      // The first run has no previous value and needs no update. State can't be set from the UI
      // thread, hence the scheduling.
      if (previous !== null && current !== previous) scheduleOnRN(setCycle, current);
    },
  );

  // In the first half of a cycle the head runs ahead, in the second the tail catches up.
  const turn = useAnimatedStyle(() => {
    const tail = Easing.inOut(Easing.quad)(Math.max(0, (time.get() % 1) * 2 - 1));
    // The tail moves on by 0.7 of a turn in each cycle, and `drift` adds the other 0.3. A cycle is
    // thus one whole turn, and the jump of `time` back to 0 can't be seen.
    const travelled = Math.floor(time.get()) + tail;
    const drift = time.get() * (1 - LONGEST_ARC + SHORTEST_ARC);
    return {
      transform: [{ rotate: `${360 * (travelled * (LONGEST_ARC - SHORTEST_ARC) + drift)}deg` }],
    };
  });
  const arc = useAnimatedProps(() => {
    const phase = (time.get() % 1) * 2;
    // Rises from 0 to 1 and falls again: a quarter into the cycle `phase` is 0.5, at three
    // quarters 1.5, and both give a growth of 0.5 and an arc of 0.39.
    const growth = Easing.inOut(Easing.quad)(phase < 1 ? phase : 2 - phase);
    const length = interpolate(growth, [0, 1], [SHORTEST_ARC, LONGEST_ARC]);
    // The dash is as long as the circle, and the offset hides the rest of it. At a length of 0.74,
    // 26% is hidden.
    return { strokeDashoffset: circumference * (1 - length) };
  });

  return (
    <Animated.View style={[{ width: size, height: size }, turn]}>
      <Svg width={size} height={size}>
        <AnimatedCircle
          animatedProps={arc}
          cx={size / 2}
          cy={size / 2}
          r={radius}
          fill="none"
          stroke={colors[cycle % count]}
          strokeWidth={thickness}
          strokeLinecap="round"
          strokeDasharray={[circumference, circumference]}
        />
      </Svg>
    </Animated.View>
  );
};
