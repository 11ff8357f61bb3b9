/*
 * Runs one endless pulse from two shared values, drift and scale, and turns them into an animated
 * style. The pulse follows the focus of the surrounding screen: it starts afresh on focus and
 * stops on blur and on unmount. The context lets one pulse be handed down together with a
 * container and its size, and holds undefined where no provider is above.
 */
import { NavigationContext } from '@react-navigation/native';
import { createContext, type RefObject, use, useEffect } from 'react';
import { useWindowDimensions, type View } from 'react-native';
import {
  cancelAnimation,
  interpolateColor,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { useTheme } from '@/ui-kit';

const PULSE_ANIMATION_DURATION = 1500;
const LARGEST = 1.4;
const SMALLEST = 0.8;

/**
 * Repeats without end (-1), and backwards every other time, so the value swings to and fro instead
 * of jumping back.
 */
const swingTo = (value: number, duration: number) =>
  withRepeat(withTiming(value, { duration }), -1, true);

/** A circle larger than the window, which swells and brightens as it drifts down and across. */
export function usePulse() {
  const { width, height } = useWindowDimensions();
  const { 'neutral.800': first, 'neutral.850': last } = useTheme().colors;
  // Undefined in a sheet, since sheets lie outside the navigators.
  const screen = use(NavigationContext);
  const drift = useSharedValue(0);
  const scale = useSharedValue(LARGEST);

  useEffect(() => {
    // Both values are reset first, since a repeat swings between its target and wherever it began.
    // After a blur halfway, drift would otherwise swing between 0.5 and 1.
    const start = () => {
      drift.set(0);
      scale.set(LARGEST);
      drift.set(swingTo(1, PULSE_ANIMATION_DURATION));
      // Half the duration lets the scale go down and back up during one crossing, so the circle is
      // largest at both ends.
      scale.set(swingTo(SMALLEST, PULSE_ANIMATION_DURATION / 2));
    };
    const rest = () => {
      cancelAnimation(drift);
      cancelAnimation(scale);
    };
    if (screen?.isFocused() ?? true) start();
    // The listeners report only later changes of focus, hence the direct start above. Their
    // unsubscribe functions and the final rest all run on cleanup.
    const endings = [screen?.addListener('focus', start), screen?.addListener('blur', rest), rest];
    return () => {
      for (const end of endings) end?.();
    };
  }, [screen, drift, scale]);

  const motion = useAnimatedStyle(() => ({
    opacity: drift.get(),
    backgroundColor: interpolateColor(drift.get(), [0, 1], [first, last]),
    transform: [
      { translateX: drift.get() * width },
      { translateY: drift.get() * height },
      { scale: scale.get() },
    ],
  }));

  return { radius: Math.hypot(width, height), motion };
}

type Pulse = ReturnType<typeof usePulse> & {
  container: RefObject<View | null>;
  size: { width: number; height: number };
};

export const SkeletonPulse = createContext<Pulse | undefined>(undefined);
