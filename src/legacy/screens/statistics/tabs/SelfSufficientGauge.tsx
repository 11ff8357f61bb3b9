/*
 * Draws a percentage as a dial that is open at the bottom: a gradient arc over a gray track, a
 * dotted line inside it and the number in the middle. `Arc` animates its own fill when the
 * percentage changes, and `ValueUnit` animates the number separately. The dotted line runs from
 * -0.25π to 1.25π, which is three quarters of a turn, so it must change together with `ARC` and
 * the rotation.
 */
import { useEffect, useId } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedProps, useSharedValue, withTiming } from 'react-native-reanimated';
import Svg, { Circle, Defs, G, LinearGradient, Stop } from 'react-native-svg';
import { CustomLinearGradient } from '@/legacy/components/CustomLinearGradient';
import { animationParameters } from '@/legacy/components/cards/animationParameters';
import { ValueUnit } from '@/legacy/components/cards/ValueUnit';
import { Text } from '@/legacy/components/Text';
import { FontsTavelin, PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { i18n } from '@/texts/legacy';
import { DottedCurvedLine } from './DottedCurvedLine';

const SIZE = 152;
/**
 * The arc is drawn in these units and scaled to `SIZE`, so `CENTRE`, `RADIUS` and the stroke's
 * width aren't in screen points.
 */
const VIEW_BOX = 158.5;
const CENTRE = VIEW_BOX / 2;
/**
 * With half the stroke, 3.25, the ring reaches 76 from a centre at 79.25, so it stays inside the
 * view box.
 */
const RADIUS = 72.75;
const CIRCUMFERENCE = 2 * Math.PI * RADIUS;
/** The arc takes this part of the circle, and leaves it open at the bottom. */
const ARC = 0.75;

/**
 * A single dash as long as the circle makes the visible length depend on the offset alone:
 * whatever the offset amounts to is missing from the end.
 */
const ring = {
  cx: CENTRE,
  cy: CENTRE,
  r: RADIUS,
  fill: 'none',
  strokeWidth: 6.5,
  strokeLinecap: 'round',
  strokeDasharray: [CIRCUMFERENCE, CIRCUMFERENCE] as number[],
} as const;

const AnimatedCircle = Animated.createAnimatedComponent(Circle);

/** How much of what the home used was its own energy. */
export const SelfSufficientGauge = ({ percentage }: { percentage: number }) => (
  <View
    accessible
    role="img"
    aria-label={i18n.t('common.percent', { percent: Math.round(percentage) })}
    style={styles.gauge}
    testID="self-sufficient-gauge"
  >
    <Text style={[styles.end, styles.start]}>0%</Text>
    <View style={styles.dial}>
      <Arc percentage={percentage} />
      <DottedCurvedLine
        size={109.44}
        initialAngle={-0.25 * Math.PI}
        endAngle={1.25 * Math.PI}
        numberOfDots={18}
      />
      <CustomLinearGradient
        colors={[PaletteTavelin.gray2300, PaletteTavelin.black500]}
        angle={135}
        style={styles.disc}
      >
        <ValueUnit
          animated
          value={percentage}
          unit="%"
          valueStyles={styles.number}
          unitStyles={styles.sign}
        />
      </CustomLinearGradient>
    </View>
    <Text style={styles.end}>100%</Text>
  </View>
);

function Arc({ percentage }: { percentage: number }) {
  // The id ties the stroke to its own gradient if several gauges are on screen. Characters other
  // than letters, digits and underscores are removed because it is used inside `url(#…)`.
  const gradient = useId().replace(/\W/g, '');
  // Starts at the first percentage, so the arc sweeps only when a later one arrives, and then from
  // wherever it stands.
  const filled = useSharedValue(percentage);
  useEffect(() => {
    filled.set(withTiming(percentage, animationParameters));
  }, [filled, percentage]);
  // At 50 the arc covers 0.375 of the circle, so the offset is 0.625 of about 457, or 286. At 100
  // it equals the track's offset, and the two end at the same point.
  const fill = useAnimatedProps(() => ({
    strokeDashoffset: CIRCUMFERENCE * (1 - (filled.get() / 100) * ARC),
  }));

  return (
    <View style={styles.arc}>
      <Svg width={SIZE} height={SIZE} viewBox={`0 0 ${VIEW_BOX} ${VIEW_BOX}`}>
        <Defs>
          <LinearGradient
            id={gradient}
            gradientUnits="userSpaceOnUse"
            x1={35}
            y1={160}
            x2={0}
            y2={0}
          >
            <Stop offset={0.15} stopColor={PaletteTavelin.yellow100} />
            <Stop offset={0.58} stopColor={PaletteTavelin.orange100} />
            <Stop offset={0.75} stopColor={PaletteTavelin.orange300} />
          </LinearGradient>
        </Defs>
        {/* A circle's line begins at its right; the gauge's at the lower left. */}
        <G transform={`rotate(135 ${CENTRE} ${CENTRE})`}>
          <Circle
            {...ring}
            stroke={PaletteTavelin.black200}
            strokeDashoffset={CIRCUMFERENCE * (1 - ARC)}
          />
          <AnimatedCircle {...ring} stroke={`url(#${gradient})`} animatedProps={fill} />
        </G>
      </Svg>
    </View>
  );
}

/**
 * The arc and the disc are positioned absolutely so that they lie over each other, centred by the
 * dial.
 */
const styles = StyleSheet.create({
  gauge: { flexDirection: 'row', alignItems: 'flex-end' },
  end: { ...TextStyles.label, width: 60, color: '#707070' },
  start: { textAlign: 'right' },
  dial: { width: SIZE, height: SIZE, alignItems: 'center', justifyContent: 'center' },
  arc: { position: 'absolute' },
  disc: {
    position: 'absolute',
    width: 79.04,
    height: 79.04,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 41.8,
  },
  number: { fontSize: 24, textAlign: 'right' },
  sign: { fontFamily: FontsTavelin.regular, fontSize: 15 },
});
