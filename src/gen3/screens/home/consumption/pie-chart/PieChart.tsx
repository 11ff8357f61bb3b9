/*
 * Draws the shares as arcs around the total and reports which one was tapped. The geometry helpers
 * turn the percentages into angles for drawing, and the same data and ring turn a tapped point
 * back into a share, so the two must stay in step. The arcs lie in a layer of their own beneath
 * the view that holds the total and receives the taps.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Svg, { Circle } from 'react-native-svg';
import { useTranslation } from '@/texts/gen3';
import { Box, Text } from '@/ui-kit';
import { type PieChartSegment, ringOf, STROKE_WIDTH, segmentAt, withAngles } from './geometry';
import { Segment } from './Segment';
import { SEGMENT_COLORS, SegmentColorsEnum } from './segmentColors';

const LARGEST_SIZE = 440;
const TOUCH_SLOP = 10;
const LONGEST_TAP = 10_000;

interface Props {
  data: readonly PieChartSegment[];
  totalInKW: string;
  onSegmentPress: (key: string) => void;
}

/** A ring of shares around their total, in a square as wide as the phone. */
export function PieChart({ data, totalInKW, onSegmentPress }: Props) {
  const { t } = useTranslation();
  // A window 390 wide gives a ring of radius 130 around 195; from 440 upwards the chart stops
  // growing.
  const size = Math.min(useWindowDimensions().width, LARGEST_SIZE);
  const ring = ringOf(size);
  // A share of 0% has no room of its own in the ring, and would be drawn over its neighbour.
  const segments = withAngles(data).filter(({ percentage }) => percentage > 0);

  // The callback has to run on the JS thread, since segmentAt is no worklet and onSegmentPress is
  // an ordinary function.
  const tap = Gesture.Tap()
    .withTestId('pie-chart-tap')
    .runOnJS(true)
    .maxDistance(TOUCH_SLOP)
    .maxDuration(LONGEST_TAP)
    .onEnd((point, isLifted) => {
      // A gesture that ends without success gives false here, and a tap off the ring gives
      // undefined; neither is reported.
      const segment = isLifted && segmentAt(data, ring, point);
      if (segment) onSegmentPress(segment.key);
    });

  return (
    <Box width={size} height={size} alignSelf="center">
      <View testID="energy-pie-chart" aria-hidden style={StyleSheet.absoluteFill}>
        {segments.length === 0 && (
          <Svg width={size} height={size}>
            <Circle
              cx={ring.center}
              cy={ring.center}
              r={ring.radius}
              fill="none"
              stroke={SEGMENT_COLORS[SegmentColorsEnum.OTHER][0]}
              strokeWidth={STROKE_WIDTH}
            />
          </Svg>
        )}
        {segments.map(({ key, ...segment }, index) => (
          <Segment key={key} ring={ring} index={index} {...segment} />
        ))}
      </View>
      <GestureDetector gesture={tap} touchAction="pan-y">
        <View collapsable={false} style={styles.middle}>
          <Text
            testID="energy-consumption-total-in-kw"
            variant="header1"
            color="primaryText"
            maxFontSizeMultiplier={1.1}
            style={styles.figure}
          >
            {totalInKW}
          </Text>
          <Text variant="primaryContentText" color="primaryText">
            {t('energyConsumption.chart.kwTotal')}
          </Text>
        </View>
      </GestureDetector>
    </Box>
  );
}

/**
 * Digits of equal width keep the total from shifting sideways when its figures change.
 */
const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  figure: { fontVariant: ['tabular-nums'] },
});
