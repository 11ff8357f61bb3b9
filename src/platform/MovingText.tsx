import { useEffect, useState } from 'react';
import { Animated, type TextProps } from 'react-native';

export interface MovingTextProps extends TextProps {
  fontSize: number;
  translateY: number;
  duration: number;
}

/** A text that grows and moves to where it is told. */
export function MovingText({ fontSize, translateY, duration, style, ...text }: MovingTextProps) {
  const place = {
    fontSize: useMoving(fontSize, duration),
    transform: [{ translateY: useMoving(translateY, duration) }],
  };
  return <Animated.Text {...text} style={[style, place]} />;
}

/** The number on its way to where it last changed to. */
function useMoving(toValue: number, duration: number): Animated.Value {
  const [value] = useState(() => new Animated.Value(toValue));
  useEffect(() => {
    Animated.timing(value, { toValue, duration, useNativeDriver: false }).start();
  }, [value, toValue, duration]);
  return value;
}
