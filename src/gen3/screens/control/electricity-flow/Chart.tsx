import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { AnimatedBox, Box, type ColorToken, Text } from '@/ui-kit';
import {
  type ElectricityFlowData,
  EVERYTHING_ELSE_COLOR,
  rankBreakers,
  sumAmperage,
} from './flowData';

const TRACK_HEIGHT = 10;
const MARKER_WIDTH = 2;
/** How far left of the marker the total's text begins, in percent of the track. */
const TEXT_MARGIN = 2;

type Activity = { isKindraActive: boolean };

/** A bar whose full width is the setpoint. The breaker that draws most is its rightmost segment. */
export function Chart({ data, isKindraActive }: Activity & { data: ElectricityFlowData }) {
  const { setpoint, topBreakers, remainingAmperage } = data;
  const [chartWidth, setChartWidth] = useState(0);
  const scale = { setPoint: setpoint, chartWidth, isKindraActive };
  return (
    <Box height={40}>
      <Box
        height={TRACK_HEIGHT}
        flexDirection="row"
        borderRadius={TRACK_HEIGHT / 2}
        backgroundColor="neutral.1000"
        overflow="hidden"
        onLayout={({ nativeEvent: { layout } }) => {
          // In a browser a hidden screen has a width of 0, from which the bar would grow on return.
          if (layout.width) setChartWidth(layout.width);
        }}
      >
        <BackgroundBar isKindraActive={isKindraActive} />
        <Segment
          variant="outer-left"
          color={EVERYTHING_ELSE_COLOR}
          amperage={remainingAmperage}
          {...scale}
        />
        {rankBreakers(topBreakers)
          .reverse()
          .map(({ place, color, amperage }) => (
            <Segment
              key={place}
              variant={place === 0 ? 'outer-right' : 'inner'}
              color={color}
              amperage={amperage}
              {...scale}
            />
          ))}
      </Box>
      <SetpointIndicator
        setpoint={setpoint}
        chartWidth={chartWidth}
        totalAmperage={sumAmperage(topBreakers) + remainingAmperage}
      />
    </Box>
  );
}

/** A value that glides to each new target from wherever it is. */
function useGlidingValue(target: number) {
  const value = useSharedValue(target);
  useEffect(() => value.set(withTiming(target)), [value, target]);
  return value;
}

const GRADIENTS = {
  calm: { colors: ['#13181A', '#D76700', '#FFA800'], locations: [0.8, 0.85, 1] },
  active: { colors: ['#13181A', '#960048', '#FF005C'], locations: [0.43, 0.5, 1] },
} as const;

const BackgroundBar = ({ isKindraActive }: Activity) => (
  <LinearGradient
    {...GRADIENTS[isKindraActive ? 'active' : 'calm']}
    start={{ x: 0, y: 0.5 }}
    end={{ x: 1, y: 0.5 }}
    style={StyleSheet.absoluteFill}
  />
);

type SegmentProps = Activity & {
  variant: 'outer-left' | 'inner' | 'outer-right';
  color: ColorToken;
  amperage: number;
  setPoint: number;
  chartWidth: number;
};

function Segment({ variant, color, amperage, setPoint, chartWidth, isKindraActive }: SegmentProps) {
  const width = useGlidingValue((amperage * chartWidth) / setPoint);
  const opacity = useGlidingValue(isKindraActive && variant === 'outer-right' ? 0.5 : 1);
  const style = useAnimatedStyle(() => ({ width: width.get(), opacity: opacity.get() }));
  // A segment of 0 amps has no edges, or it would still be as wide as they are.
  const edge = amperage > 0 ? 1 : 0;
  return (
    <AnimatedBox
      backgroundColor={color}
      borderColor="neutral.1000"
      borderLeftWidth={variant === 'outer-left' ? 0 : edge}
      borderRightWidth={variant === 'outer-right' ? 0 : edge}
      style={style}
    />
  );
}

type IndicatorProps = { setpoint: number; chartWidth: number; totalAmperage: number };

/** Marks the total on the track. A total above the setpoint stays at the track's end. */
function SetpointIndicator({ setpoint, chartWidth, totalAmperage }: IndicatorProps) {
  const [textWidth, setTextWidth] = useState(0);
  const share = totalAmperage / setpoint;
  const marker = useShift(Math.min(share * chartWidth, chartWidth - MARKER_WIDTH));
  const text = useShift(Math.min((share - TEXT_MARGIN / 100) * chartWidth, chartWidth - textWidth));
  return (
    <>
      <AnimatedBox
        position="absolute"
        top={-5}
        width={MARKER_WIDTH}
        height={20}
        backgroundColor="neutral.000"
        style={marker}
      />
      <AnimatedBox
        position="absolute"
        top={20}
        onLayout={({ nativeEvent }) => setTextWidth(nativeEvent.layout.width)}
        style={text}
      >
        <Text variant="finePrint" color="primaryText" style={{ fontVariant: ['tabular-nums'] }}>
          {`${totalAmperage}A`}
        </Text>
      </AnimatedBox>
    </>
  );
}

function useShift(distance: number) {
  const shift = useGlidingValue(distance);
  return useAnimatedStyle(() => ({ transform: [{ translateX: shift.get() }] }));
}
