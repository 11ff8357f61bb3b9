import { useEffect } from 'react';
import { type DimensionValue, StyleSheet, View } from 'react-native';
import Animated, {
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { PaletteTavelin } from '@/legacy/components/theme';
import { animationParameters } from './animationParameters';

interface BarProps<Width> {
  width: Width;
  color?: string;
  height?: number;
  /** The bar grows from the right end. */
  revert?: boolean;
}

/** A bar that moves to its new width in an animation. */
export function BarHorizontal({ width = '100%', ...bar }: Partial<BarProps<DimensionValue>>) {
  const current = useSharedValue(width);
  useEffect(() => {
    current.set(withTiming(width as number, animationParameters));
  }, [current, width]);
  return <SharedBarHorizontal {...bar} width={current} />;
}

/** The same bar with a width that its parent animates. */
export function SharedBarHorizontal({
  width,
  color = PaletteTavelin.white100,
  height = 20,
  revert = false,
}: BarProps<SharedValue<DimensionValue>>) {
  const length = useAnimatedStyle(() => ({ width: width.get() }));
  return (
    <View style={revert && styles.reverted}>
      <Animated.View style={[styles.bar, { height, backgroundColor: color }, length]} />
    </View>
  );
}

const styles = StyleSheet.create({
  reverted: { alignItems: 'flex-end' },
  bar: { borderRadius: 6 },
});
