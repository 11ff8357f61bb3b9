import { createContext, use, useEffect } from 'react';
import Animated, {
  cancelAnimation,
  Easing,
  type SharedValue,
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { type LoopClockProps, type LoopProps, poseAfter } from './poses';

const ENDLESS = 1e10;

/** Milliseconds for which the clock has run. */
const Time = createContext<SharedValue<number> | null>(null);

/** The one clock of all loops inside it. It stands still when the system asks for less motion. */
export function LoopClock({ isRunning, children }: LoopClockProps) {
  const time = useSharedValue(0);
  const isStill = useReducedMotion() || !isRunning;
  useEffect(() => {
    if (isStill) return;
    time.set(withTiming(time.get() + ENDLESS, { duration: ENDLESS, easing: Easing.linear }));
    return () => cancelAnimation(time);
  }, [time, isStill]);
  return <Time value={time}>{children}</Time>;
}

/** A view that goes through its poses, round after round, for as long as its `LoopClock` runs. */
export function Loop({ poses, duration, start = 0, rate = 1, style, children }: LoopProps) {
  const time = use(Time);
  const course = useSharedValue({ rate, roundsAtZero: start });

  useEffect(() => {
    course.modify((last) => {
      'worklet';
      const lead = ((last.rate - rate) * (time?.get() ?? 0)) / duration;
      last.roundsAtZero += lead;
      last.rate = rate;
      return last;
    });
  }, [course, time, rate, duration]);

  const movement = useAnimatedStyle(() => {
    const now = course.get();
    const rounds = now.roundsAtZero + (now.rate * (time?.get() ?? 0)) / duration;
    const { x, y, degrees, scale, opacity } = poseAfter(poses, rounds);
    return {
      opacity,
      transform: [{ translateX: x }, { translateY: y }, { rotate: `${degrees}deg` }, { scale }],
    };
  });

  return <Animated.View style={[style, movement]}>{children}</Animated.View>;
}
