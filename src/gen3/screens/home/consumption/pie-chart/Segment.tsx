import { useEffect, useId } from 'react';
import { StyleSheet } from 'react-native';
import Animated, {
  type SharedValue,
  useAnimatedProps,
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import Svg, { Defs, LinearGradient, Path, Stop } from 'react-native-svg';
import { useTranslation } from '@/texts/gen3';
import { Text } from '@/ui-kit';
import { arcPath, pointAt, type Ring, STROKE_WIDTH } from './geometry';
import type { Gradient } from './segmentColors';

/** All arcs set off at once, and each takes a little longer than the one before. */
const BASE_DELAY = 400;
const EXTRA_DELAY = 100;
const FONT_SIZE = 10;
const LABEL = { width: 40, height: 14 };

const AnimatedPath = Animated.createAnimatedComponent(Path);

interface Props {
  ring: Ring;
  index: number;
  startAngle: number;
  sweepAngle: number;
  colors: Gradient;
  percentage: number;
}

/** One arc, which grows from its start and glides to each new place. */
export function Segment({ ring, index, startAngle, sweepAngle, colors, percentage }: Props) {
  const gradient = useId();
  const start = useSharedValue(startAngle);
  const sweep = useSharedValue(0);
  useEffect(() => {
    const timing = { duration: BASE_DELAY + EXTRA_DELAY * index };
    start.set(withTiming(startAngle, timing));
    sweep.set(withTiming(sweepAngle, timing));
  }, [start, sweep, index, startAngle, sweepAngle]);

  const arc = useAnimatedProps(() => ({ d: arcPath(ring, start.get(), sweep.get()) }));
  // A little short of the end, where the round cap is still wide enough for the label.
  const end = useDerivedValue(() =>
    pointAt(ring, start.get() + sweep.get() - Math.min(sweep.get() / 2, 2)),
  );

  return (
    <>
      <Svg width={2 * ring.center} height={2 * ring.center} style={StyleSheet.absoluteFill}>
        <Defs>
          <LinearGradient
            id={gradient}
            gradientUnits="userSpaceOnUse"
            x1={0}
            y1={0}
            x2={ring.radius}
            y2={0}
          >
            <Stop offset={0} stopColor={colors[0]} />
            <Stop offset={1} stopColor={colors[1]} />
          </LinearGradient>
        </Defs>
        <AnimatedPath
          animatedProps={arc}
          fill="none"
          stroke={`url(#${gradient})`}
          strokeWidth={STROKE_WIDTH}
          strokeLinecap="round"
        />
      </Svg>
      <Percentage percentage={percentage} center={end} />
    </>
  );
}

type PercentageProps = {
  percentage: number;
  center: Readonly<SharedValue<{ x: number; y: number }>>;
};

function Percentage({ percentage, center }: PercentageProps) {
  const { t } = useTranslation();
  const place = useAnimatedStyle(() => ({
    transform: [{ translateX: center.get().x }, { translateY: center.get().y }],
  }));
  return (
    <Animated.View style={[styles.label, place]}>
      <Text
        testID="pie-chart-percentage"
        color="neutral.000"
        fontSize={FONT_SIZE}
        lineHeight={LABEL.height}
        fontWeight="600"
        letterSpacing={-0.3}
        textAlign="center"
        // The label has to fit on its arc. The cards below show the same in the user's text size.
        maxFontSizeMultiplier={1}
      >
        {t('energyConsumption.share', { percentage })}
      </Text>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  label: { position: 'absolute', left: -LABEL.width / 2, top: -LABEL.height / 2, ...LABEL },
});
