/*
 * Draws a cable that runs down, round a quarter circle and on to the right, and moves a row of
 * glowing dots along it while an animation is given. One shared value counts the points travelled,
 * and each dot adds its own fixed offset to find its place. The drawn path and the dots'
 * arithmetic describe the same curve separately, so a change of shape must be made in both. The
 * count advances while the screen has focus.
 */
import { useFocusEffect } from '@react-navigation/native';
import { memo, useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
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
import Svg, { Path } from 'react-native-svg';
import { PaletteTavelin } from '@/legacy/components/theme';
import type { LineAnimation, LineSpeed } from './chargerLook';

const DOT = 6;
const DOT_DISTANCE = 34;
const BEND = 10;
/**
 * The points covered by one timing run, which at 80 points per second lasts 1250 seconds.
 */
const ENDLESS = 100_000;

/** In points per second. */
const speeds: Record<LineSpeed, number> = { slow: 18, fast: 42, superFast: 80 };

interface ChargingLineProps {
  width: number;
  height: number;
  /** None while no energy flows. */
  animation?: LineAnimation;
}

/** The cable from the panel to the vehicle, with light running along it while the vehicle charges. */
export const ChargingLine = memo(function ChargingLine({
  width,
  height,
  animation,
}: ChargingLineProps) {
  // The straight part, which leaves room for the bend and half a dot. At a height of 60 it is 60 -
  // 10 - 3 = 47, so the horizontal part lies at 57 and a dot centred on it ends exactly at 60.
  const drop = height - BEND - DOT / 2;
  // Straight part, quarter circle and horizontal part together. With width 50 and height 60 that
  // is 47 + 15.7 + 40, about 102.7, which gives round(102.7 / 34) = 3 dots.
  const length = drop + (Math.PI / 2) * BEND + (width - BEND);
  const travelled = useTravelled(animation ? speeds[animation.speed] : 0);
  const count = Math.round(length / DOT_DISTANCE);
  return (
    <View style={{ width, height }} aria-hidden testID="wexo-drive-charging-animation">
      <Svg width={width} height={height} style={styles.line}>
        <Path
          d={`M1 0V${drop}a${BEND} ${BEND} 0 0 0 ${BEND} ${BEND}H${width}`}
          stroke={animation?.color ?? PaletteTavelin.gray1600}
          strokeOpacity={animation ? 0.35 : 0.6}
          strokeWidth={1.5}
          fill="none"
        />
      </Svg>
      {animation &&
        Array.from({ length: count }, (_, index) => (
          <Light
            // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its place in the row.
            key={index}
            color={animation.color}
            drop={drop}
            length={length}
            start={(index + 0.5) / count}
            travelled={travelled}
          />
        ))}
    </View>
  );
});

/** How many points the light has run. Another speed carries on from the same place. */
function useTravelled(pointsPerSecond: number): SharedValue<number> {
  const travelled = useSharedValue(0);
  useFocusEffect(
    useCallback(() => {
      if (!pointsPerSecond) return;
      // The target is relative to the present value, so the distance left is the same at each
      // start and the duration yields the wanted speed. Linear easing keeps that speed constant.
      travelled.set(
        withTiming(travelled.get() + ENDLESS, {
          duration: (ENDLESS / pointsPerSecond) * 1000,
          easing: Easing.linear,
          reduceMotion: ReduceMotion.System,
        }),
      );
      // Runs on blur and before another speed starts. The value stays where it stopped, and the
      // next run reads it from there.
      return () => cancelAnimation(travelled);
    }, [travelled, pointsPerSecond]),
  );
  return travelled;
}

interface LightProps {
  color: string;
  drop: number;
  length: number;
  start: number;
  travelled: SharedValue<number>;
}

function Light({ color, drop, length, start, travelled }: LightProps) {
  const movement = useAnimatedStyle(() => {
    // The remainder sends a dot that reaches the end back to the start. With length 102.7,
    // travelled 60 and start 0.5, the sum 1.084 becomes 0.084, about 8.6 points down the cable.
    const share = (travelled.get() / length + start) % 1;
    const run = share * length;
    // Down from the panel, round the bend, on to the vehicle.
    const angle = Math.min(Math.max((run - drop) / BEND, 0), Math.PI / 2);
    const beyondBend = Math.max(run - drop - (Math.PI / 2) * BEND, 0);
    // Fading over the first and last 12 percent hides the jump from the end to the start. The
    // transform subtracts half a dot because it places the corner of the view, not its centre.
    return {
      opacity: interpolate(share, [0, 0.12, 0.88, 1], [0, 1, 1, 0]),
      transform: [
        { translateX: 1 + BEND * (1 - Math.cos(angle)) + beyondBend - DOT / 2 },
        { translateY: Math.min(run, drop) + BEND * Math.sin(angle) - DOT / 2 },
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
  line: { position: 'absolute' },
  light: { position: 'absolute', width: DOT, height: DOT, borderRadius: DOT / 2 },
});
