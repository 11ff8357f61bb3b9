import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { StyleSheet } from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  interpolate,
  ReduceMotion,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { useIsCovered } from '@/platform/Covered';

const DOT = 6;
const ENDLESS = 100_000;

/**
 * How many lengths of a line its lights have run while the screen was in front. After a change of
 * speed they carry on from the same place; at speed 0 they rest.
 */
export function useTravelled(linesPerSecond: number): SharedValue<number> {
  const travelled = useSharedValue(0);
  // If anything moves behind a modal, the whole screen has to be blurred again for every frame.
  const isCovered = useIsCovered();
  useFocusEffect(
    useCallback(() => {
      if (!linesPerSecond || isCovered) return;
      travelled.set(
        withTiming(travelled.get() + ENDLESS, {
          duration: (ENDLESS / linesPerSecond) * 1000,
          easing: Easing.linear,
          reduceMotion: ReduceMotion.System,
        }),
      );
      return () => cancelAnimation(travelled);
    }, [travelled, linesPerSecond, isCovered]),
  );
  return travelled;
}

/** Places at equal distances along a line, from its start to its end. */
export interface Places {
  x: number[];
  y: number[];
}

export interface RunningLightProps {
  places: Places;
  color: string;
  isReversed?: boolean;
  /** How much of the line the light has behind it at first, from 0 to 1. */
  start: number;
  travelled: SharedValue<number>;
}

/** A glowing dot that runs along a line, and fades in and out at its ends. */
export function RunningLight({
  places: { x, y },
  color,
  isReversed = false,
  start,
  travelled,
}: RunningLightProps) {
  const steps = x.map((_, index) => index / (x.length - 1));
  const movement = useAnimatedStyle(() => {
    const done = (travelled.get() + start) % 1;
    const at = isReversed ? 1 - done : done;
    return {
      opacity: interpolate(done, [0, 0.12, 0.88, 1], [0, 1, 1, 0]),
      transform: [
        { translateX: interpolate(at, steps, x) - DOT / 2 },
        { translateY: interpolate(at, steps, y) - DOT / 2 },
      ],
    };
  });
  return (
    <Animated.View
      style={[
        styles.light,
        { backgroundColor: color, boxShadow: `0 0 8px 2px ${color}99` },
        movement,
      ]}
    />
  );
}

const styles = StyleSheet.create({
  light: { position: 'absolute', width: DOT, height: DOT, borderRadius: DOT / 2 },
});
