import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { animationParameters } from '@/legacy/components/cards/animationParameters';
import { BAR_X_AXIS_PADDING, shownOfBar } from './layout';
import type { BarChartVariants } from './options';

interface BarProps {
  /** Its share of the way to the top line, from 0 to 1. */
  value: number;
  /** Of its box. */
  height: number;
  width: number;
  backgroundColor?: string;
  /** Hangs from the top of its box. */
  inverted?: boolean;
  testID?: string;
}

interface ChartBarProps extends BarProps {
  variant: BarChartVariants;
  spokenName?: string;
}

/** A bar that moves to its new value, and grows anew in another kind of chart. */
export function ChartBar({
  value,
  height,
  width,
  backgroundColor,
  inverted = false,
  variant,
  spokenName,
  testID,
}: ChartBarProps) {
  const grown = useSharedValue(0);
  const kind = `${variant} ${width}`;
  const drawnKind = useRef(kind);

  useEffect(() => {
    if (drawnKind.current !== kind) grown.set(0);
    drawnKind.current = kind;
    grown.set(withTiming(value, animationParameters));
  }, [grown, value, kind]);

  const slide = useAnimatedStyle(() => {
    const hidden = height - shownOfBar(grown.get(), value, height);
    // A box whose edge lies between two pixels would leave a hairline of an empty bar.
    const opacity = hidden < height ? 1 : 0;
    return { opacity, transform: [{ translateY: inverted ? -hidden : hidden }] };
  });

  return (
    <View
      accessible={!!spokenName}
      role={spokenName ? 'img' : undefined}
      aria-label={spokenName}
      style={[inverted ? styles.hangingBox : styles.standingBox, { height, width }]}
      testID={testID}
    >
      <Animated.View style={[styles.bar, { height, backgroundColor }, slide]} />
    </View>
  );
}

/** The same bar at its final height, cheap enough to stand by the hundred. */
export function StaticChartBar({
  value,
  height,
  width,
  backgroundColor,
  inverted = false,
  testID,
}: BarProps) {
  const shown = Math.max(height * value - BAR_X_AXIS_PADDING, 0);
  const alignSelf = inverted ? 'flex-start' : 'flex-end';
  return (
    <View
      style={[styles.bar, { height: shown, width, backgroundColor, alignSelf }]}
      testID={testID}
    />
  );
}

const styles = StyleSheet.create({
  standingBox: { overflow: 'hidden', borderBottomLeftRadius: 2, borderBottomRightRadius: 2 },
  hangingBox: { overflow: 'hidden', borderTopLeftRadius: 2, borderTopRightRadius: 2 },
  bar: { borderRadius: 2 },
});
