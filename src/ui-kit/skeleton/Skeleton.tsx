/*
 * Draws a block with a band of light that glides across it from left to right, over and over. The
 * block's measured width sits in state and the glide in a shared value; the animated style
 * multiplies the two, so the band fits a block of any width.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useState } from 'react';
import {
  type DimensionValue,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  ReduceMotion,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { HexToRgb } from '../theme/blending';
import { PaletteTavelin } from '../theme/palette';

export interface SkeletonProps {
  width?: DimensionValue;
  height?: DimensionValue;
  borderRadius?: number;
  /** Both as "#RRGGBB". */
  backgroundColor?: string;
  highlightColor?: string;
  /**
   * Styles the outer view. A width given as its own prop wins over one in here.
   */
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

/**
 * Milliseconds for one pass of the band.
 */
const SHIMMER_DURATION = 1400;

/** Stands where something is still loading, in its shape. */
export function Skeleton({
  width,
  height,
  borderRadius = 0,
  backgroundColor = PaletteTavelin.black500,
  highlightColor = PaletteTavelin.black200,
  containerStyle,
  testID,
}: SkeletonProps) {
  // Stays 0 until the first layout, and the band doesn't move until then.
  const [blockWidth, setBlockWidth] = useState(0);
  const progress = useSharedValue(-1);
  // In a block 200 wide, progress of -1, 0 and 1 shifts the band by -200, 0 and 200. At both ends
  // it lies outside the block, whose hidden overflow cuts it off, so the jump back to the start
  // isn't seen.
  const glide = useAnimatedStyle(() => ({
    transform: [{ translateX: progress.get() * blockWidth }],
  }));

  useEffect(() => {
    // A count of -1 repeats without end, and false starts each pass from the left instead of
    // running back. The last argument follows the device's setting for reduced motion.
    progress.set(
      withRepeat(
        withTiming(1, { duration: SHIMMER_DURATION, easing: Easing.inOut(Easing.quad) }),
        -1,
        false,
        undefined,
        ReduceMotion.System,
      ),
    );
    // The repeat has no end of its own, so unmounting has to stop it.
    return () => cancelAnimation(progress);
  }, [progress]);

  const clear = HexToRgb(highlightColor, 0.001);
  return (
    <View testID={testID} style={[containerStyle, { width }]} aria-hidden>
      <View
        onLayout={({ nativeEvent }) => setBlockWidth(nativeEvent.layout.width)}
        style={{ width: '100%', height, borderRadius, backgroundColor, overflow: 'hidden' }}
      >
        <Animated.View style={[StyleSheet.absoluteFill, glide]}>
          <LinearGradient
            colors={[clear, highlightColor, clear]}
            start={{ x: 0, y: 0.5 }}
            end={{ x: 1, y: 0.5 }}
            style={StyleSheet.absoluteFill}
          />
        </Animated.View>
      </View>
    </View>
  );
}
