import { type PropsWithChildren, useEffect, useState } from 'react';
import { Animated, type StyleProp, type ViewStyle } from 'react-native';

export interface EntranceProps extends PropsWithChildren {
  /** How far below its place it starts. */
  lowered?: number;
  /** Whether it starts invisible. */
  transparent?: boolean;
  duration: number;
  delay?: number;
  /** When it began elsewhere, if it did: then it goes on from there. */
  startedAt?: number;
  style?: StyleProp<ViewStyle>;
}

/** Moves and fades its children in when they first appear. */
export function Entrance({
  lowered = 0,
  transparent = false,
  duration,
  delay = 0,
  style,
  children,
}: EntranceProps) {
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => {
    Animated.timing(progress, { toValue: 1, duration, delay, useNativeDriver: true }).start();
  }, [progress, duration, delay]);
  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [lowered, 0] });
  const moving = { transform: [{ translateY }], opacity: transparent ? progress : 1 };
  return <Animated.View style={[style, moving]}>{children}</Animated.View>;
}
