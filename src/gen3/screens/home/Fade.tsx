import { useEffect } from 'react';
import type { ViewProps } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

interface FadeProps extends ViewProps {
  opacity: number;
  duration: number;
}

/** Fades in from an opacity of 0, and glides to each new one that it is given. */
export function Fade({ opacity, duration, style, ...view }: FadeProps) {
  const shown = useSharedValue(0);
  const fade = useAnimatedStyle(() => ({ opacity: shown.get() }));
  useEffect(() => {
    shown.set(withTiming(opacity, { duration }));
  }, [shown, opacity, duration]);
  return <Animated.View {...view} style={[style, fade]} />;
}
