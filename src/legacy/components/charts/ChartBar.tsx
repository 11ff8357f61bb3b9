import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { animationParameters } from '@/legacy/components/cards/animationParameters';
import { BAR_X_AXIS_PADDING, shownOfBar } from './layout';
import type { BarChartVariants } from './options';

interface BarProps {
  /** How far the bar reaches towards the top line, from 0 to 1. */
  value: number;
  /** The height of the bar's box. */
  height: number;
  width: number;
  backgroundColor?: string;
  /** The bar hangs from the top of its box. */
  inverted?: boolean;
  testID?: string;
}

interface ChartBarProps extends BarProps {
  variant: BarChartVariants;
  spokenName?: string;
}

/** A bar that moves to its new value. When the kind of chart changes, it grows from zero again. */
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
    // Hides an empty bar, which would show as a hairline if its box ended between two pixels.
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

/** The same bar without an animation, cheap enough for a chart with hundreds of bars. */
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
